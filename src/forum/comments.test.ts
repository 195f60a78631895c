import { orderReplies, parsePostIdPath } from './comments'

test.each([
  [
    [10, 11],
    ['10', '11'],
  ],
  ['[10, 11,,12]', ['10', '11', '12']],
  ['  ', []],
  [7, []],
])('the path %j leads over %j', (path, ids) => expect(parsePostIdPath(path)).toEqual(ids))

test('answers stand under the reply that they belong to, the latest reply first', () => {
  const replies = [
    { postId: '11', postIdPath: '[10,11]', postTime: 1_000 },
    { postId: '12', postIdPath: '[10,11,12]', postTime: 9_000 },
    { postId: '14', postIdPath: '[10,13,14]', postTime: 3_000 },
    { postId: '15', postIdPath: '[10,11,15]', postTime: 9_500 },
    { postId: '13', postIdPath: '[10,13]', postTime: 2_000 },
    { postIdPath: '' },
  ]
  expect(orderReplies(replies).map(({ postId }) => postId)).toEqual(['13', '14', '11', '15', '12'])
})
