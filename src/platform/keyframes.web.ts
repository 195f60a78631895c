const names = new Map<string, string>()

/**
 * Gives steps in CSS the name under which a style finds them. They stand in a sheet of their own: among the app's other
 * styles, new steps make the browser style the whole page anew.
 */
export function keyframes(steps: string): string {
  const known = names.get(steps)
  if (known) return known
  const name = `steps${names.size}`
  names.set(steps, name)
  const sheet = document.createElement('style')
  sheet.textContent = `@keyframes ${name} { ${steps} }`
  document.head.append(sheet)
  return name
}
