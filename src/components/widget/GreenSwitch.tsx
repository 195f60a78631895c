import { Switch } from 'react-native'
import { findColor } from './ColorTheme'

type GreenSwitchProps = { label: string; isOn: boolean; isBusy?: boolean; onPress: () => void }

/** In a browser the knob of a switch that is on has a colour of its own. */
const browserColors = { activeThumbColor: '#fff' }

export const GreenSwitch = ({ label, isOn, isBusy, onPress }: GreenSwitchProps) => (
  <Switch
    accessibilityLabel={label}
    aria-busy={isBusy}
    value={isOn}
    onValueChange={onPress}
    trackColor={{ false: findColor('home_list_bg'), true: findColor('btn_border_chose') }}
    thumbColor="#fff"
    {...browserColors}
  />
)
