// What a phone lacks that was never updated; loaded through a file of ours, as the block cipher is.
import 'core-js/es'
import 'core-js/web/structured-clone'
