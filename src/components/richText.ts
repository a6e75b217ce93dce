import createDOMPurify from 'dompurify'
import { fileAddress } from '@/platform/files'

const purifier = createDOMPurify(window)

// Pictures stand in the server's texts with or without its own host. What begins with "#" would be a page of the app.
purifier.addHook('afterSanitizeAttributes', (node) => {
  for (const name of ['src', 'href']) {
    const address = node.getAttribute(name)
    if (!address || address.startsWith('data:')) continue
    const url = address.startsWith('#') ? '' : fileAddress(address)
    if (url) node.setAttribute(name, url)
    else node.removeAttribute(name)
  }
})

/** What other companies write, fit to be shown: no scripts, no forms, only web addresses. */
export const sanitise = (html: string): string =>
  purifier.sanitize(html, {
    USE_PROFILES: { html: true },
    // The areas of a picture are links that no tap handler guards.
    FORBID_TAGS: ['style', 'form', 'input', 'textarea', 'select', 'button', 'map', 'area'],
    ALLOWED_URI_REGEXP: /^(?:https?:|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
  })
