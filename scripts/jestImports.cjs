/** Babel plugin for jest, which runs modules as scripts: there `import()` only works as a late `require()`. */
module.exports = ({ template }) => {
  const lateRequire = template.expression('Promise.resolve().then(() => require(MODULE))')
  return { visitor: { Import: ({ parentPath }) => void parentPath.replaceWith(lateRequire({ MODULE: parentPath.node.arguments[0] })) } }
}
