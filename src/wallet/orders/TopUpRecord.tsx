import { observer } from 'mobx-react-lite'
import { TitledScreen } from '@/components/widget/TitledScreen'
import { OwnListView } from '@/market/OwnListView'
import { recordFaces } from '@/wallet/recordFaces'
import { TopUpOrderRow } from '@/wallet/TopUpOrderRow'
import { useTopUpOrders } from '@/wallet/useTopUpOrders'

/** All orders of points for money. Those that wait can be paid. */
export default observer(function TopUpRecord() {
  const { list, pay, canPay } = useTopUpOrders()
  return (
    <TitledScreen title="充值记录">
      <OwnListView
        list={list}
        {...recordFaces}
        empty="暂无充值记录"
        keyExtractor={(order, position) => order.payOrderId ?? String(position)}
        renderItem={({ item }) => <TopUpOrderRow order={item} onPress={canPay(item) ? pay : undefined} />}
        endsAtScreenEdge
      />
    </TitledScreen>
  )
})
