import { observer } from 'mobx-react-lite'
import type { ReactElement } from 'react'
import { PagedListView } from '@/components/widget/PagedListView'
import { invitationInstead } from './LoginInvitation'

/** Rows that belong to the user. */
export const OwnListView = observer(function OwnListView(props: Parameters<typeof PagedListView>[0]) {
  return invitationInstead(props.list) ?? <PagedListView {...props} />
}) as <Row>(props: Parameters<typeof PagedListView<Row>>[0]) => ReactElement
