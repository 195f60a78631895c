import { StyleSheet, Text } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { CommentPicture } from './CommentPicture'
import type { Comment } from './comments'

/** The words and the picture of a comment. */
export const Said = ({ by: { postContent, picture } }: { by: Comment }) => (
  <>
    {postContent.trim() !== '' && <Text style={styles.text}>{postContent}</Text>}
    {picture !== null && <CommentPicture path={picture} />}
  </>
)

const styles = StyleSheet.create({ text: { color: findColor('home_string_0'), fontSize: unit(30), lineHeight: unit(44) } })
