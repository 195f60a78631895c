import { PagedListView } from '@/components/widget/PagedListView'
import { useVisits, type Visit } from './useVisits'
import { VisitorRow } from './VisitorRow'

const visitKey = ({ userId, visitTime }: Visit) => `${userId} ${visitTime}`

export default function ViewMe() {
  return <PagedListView list={useVisits()} keyExtractor={visitKey} renderItem={({ item }) => <VisitorRow visit={item} />} />
}
