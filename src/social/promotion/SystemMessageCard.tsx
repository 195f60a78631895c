import { StyleSheet, Text, View } from 'react-native'

type SystemMessageCardProps = { messageTitle: string; messageTime: string; message: string }

export const SystemMessageCard = ({ messageTitle, messageTime, message }: SystemMessageCardProps) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text style={styles.title}>{messageTitle}</Text>
      <Text style={styles.time}>{messageTime}</Text>
    </View>
    <Text style={styles.text}>{message}</Text>
  </View>
)

const styles = StyleSheet.create({
  card: { marginBottom: 4, paddingVertical: 12, paddingHorizontal: 20 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { color: '#434343', fontSize: 16, fontWeight: 'bold' },
  time: { color: '#aeaeb1', fontSize: 10, fontWeight: '500' },
  text: { marginTop: 8, color: '#656565', fontSize: 14, fontWeight: '500', lineHeight: 20 },
})
