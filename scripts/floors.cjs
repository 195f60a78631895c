/**
 * Lint rule: the one direction of the code base.
 *
 * Code uses what stands before it in the line. A folder's top-level files are its offer to the others; its subfolders
 * are private. Only `src/assets/` and deferred imports (`import()`) are free.
 * `services/` has rooms of the same names in the same line; its tests start everything and are free.
 */
const path = require('node:path')

const ground = ['settings', 'platform', 'base', 'net', 'pictures', 'components', 'app']
const things = ['lottery', 'people', 'adverts', 'comments', 'newspaper', 'market', 'graphic', 'forum', 'expertforum', 'room']
const line = [...ground, ...things, 'places', 'shell'] // a folder that is not named is a place

const nestedFolders = /^src\/(components\/\w+|voice\/\w+|[^/]+)(\/|$)/
const folderOf = (file) => nestedFolders.exec(file)?.[1] ?? ''

const partOf = (file) => file.split('/')[1]
const rankOf = (part) => line.indexOf(line.includes(part) ? part : 'places')

/** Why one part of the code base can't use another. */
function findFault(file, target) {
  const [house, from] = file.split('/')
  const to = partOf(target)
  if (from === to) return undefined
  if (rankOf(to) > rankOf(from))
    return `${house}/${from} comes before ${house}/${to}, so it can't use it. Move the shared piece down, or let the lower part define a small source that the higher one fills in.`
  if (rankOf(to) === rankOf(from))
    return `${house}/${from} and ${house}/${to} are places, and no place uses another. Move the shared piece to the thing that it is about.`
  return undefined
}

module.exports = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const root = context.cwd
    const file = path
      .relative(root, context.filename)
      .split(path.sep)
      .join('/')
      .replace(/\.\w+$/, '')
    const inServices = file.startsWith('services/') && !file.includes('.test')
    if (!file.startsWith('src/') && !inServices) return {}

    const check = (node) => {
      if (!node.source) return
      const name = node.source.value
      if (typeof name !== 'string') return
      if (name.startsWith('../') && !inServices) {
        context.report({ node, message: `"${name}" climbs out of its folder: write it as "@/…".` })
        return
      }
      if (!/^(@|\.\.?)\//.test(name)) return
      const target = name.startsWith('@') ? `src/${name.slice(2)}` : path.posix.join(path.posix.dirname(file), name)
      if (target.startsWith('src/assets/') || target.split('/')[0] !== file.split('/')[0]) return
      const fault = findFault(file, target)
      if (fault) context.report({ node, message: fault })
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
