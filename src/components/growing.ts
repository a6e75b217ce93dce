/**
 * The `autosize` of the kit's text areas: needed only where a text area does not grow with its text by itself, because the
 * kit measures one after another, and each time the phone lays out the whole page.
 */
export const autosize = !globalThis.CSS?.supports('field-sizing', 'content')
