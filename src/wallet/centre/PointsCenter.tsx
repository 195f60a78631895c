import { pointsCentre } from './centres'
import { CentreScreen } from './CentreScreen'

const PointsCenter = () => <CentreScreen centre={pointsCentre} />

export default PointsCenter
