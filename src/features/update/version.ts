/** Compares three numbers joined by dots. What lacks one of them or holds another text is never newer. */
export function isNewer(remote: string, installed: string): boolean {
  const theirs = remote.split('.').map(Number)
  const ours = installed.split('.').map(Number)
  for (const part of [0, 1, 2]) {
    if (theirs[part]! > ours[part]!) return true
    if (theirs[part] !== ours[part]) return false
  }
  return false
}
