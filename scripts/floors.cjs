/**
 * Lint rule: the floors of the code base.
 *
 * Code uses what stands on its own floor or below. A folder's top-level files are its offer to the
 * others; its subfolders are private. Deferred imports (`import()`) and types may go anywhere.
 */
const path = require('node:path')

const floors = [
  [/^src\/(platform\/|settings$)/, 0, 'platform'],
  [/^src\/app\/base\//, 1, 'plain functions and tables'],
  [/^src\/net\//, 2, 'server access'],
  [/^src\/components\/(widget|drawing)\//, 3, 'UI kit'],
  [/^src\/app\/[^/]+$/, 4, 'stores that every screen reaches'],
  [/^src\/app\/shell\//, 6, 'shell'],
  [/^src\//, 5, 'features'],
]

const nestedFolders = /^src\/(app\/base|app\/shell|app|components\/\w+|voice\/\w+|[^/]+)(\/|$)/

const floorOf = (file) => floors.find(([pattern]) => pattern.test(file))
const folderOf = (file) => nestedFolders.exec(file)?.[1] ?? ''

/** Pictures stand below everything. */
const isFree = (file) => /^src\/assets\//.test(file)

module.exports = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const root = context.cwd
    const file = path
      .relative(root, context.filename)
      .split(path.sep)
      .join('/')
      .replace(/\.\w+$/, '')
    if (!file.startsWith('src/')) return {}

    const check = (node) => {
      if (!node.source || node.importKind === 'type' || node.exportKind === 'type') return
      const name = node.source.value
      if (typeof name !== 'string') return
      if (name.startsWith('../')) {
        context.report({ node, message: `"${name}" climbs out of its folder: write it as "@/…".` })
        return
      }
      if (!/^(@|\.)\//.test(name)) return
      const target = name.startsWith('@') ? `src/${name.slice(2)}` : path.posix.join(path.posix.dirname(file), name)
      if (isFree(target)) return
      const [, from, fromName] = floorOf(file) ?? []
      const [, to, toName] = floorOf(target) ?? []
      if (to > from) {
        context.report({
          node,
          message: `Floor ${from} (${fromName}) can't use floor ${to} (${toName}). Move the shared piece down, or let the lower floor define a small source that the higher one fills in.`,
        })
      }
      const folder = folderOf(target)
      const inside = target.slice(`src/${folder}/`.length)
      if (folder !== folderOf(file) && inside.includes('/')) {
        context.report({
          node,
          message: `"${name}" lies in a private subfolder of src/${folder}. Open its screen by route name, or offer the piece from the folder's top level.`,
        })
      }
    }

    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check }
  },
}
