import { starCentre } from './centres'
import { CentreScreen } from './CentreScreen'

const StarCenter = () => <CentreScreen centre={starCentre} />

export default StarCenter
