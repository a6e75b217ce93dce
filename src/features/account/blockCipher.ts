// Loaded through a file of ours, the package of the old module format brings its helpers along: the app's first file needs none.
import des from 'des.js'

export const { DES } = des
