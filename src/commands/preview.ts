export { getPreviewDetail as preview_detail } from './templates'
