import { findColor } from './ColorTheme'
import { templateColours, type ColorName } from './themeColours'

test('finds colours by their exact names, and black for any other', () => {
  const info = jest.spyOn(console, 'info').mockImplementation()
  const names = ['home_bg', 'lottery_ball_halfCircle', 'vchatRoom_heat_bg', 'Home_bg', 'toString'] as ColorName[]
  expect(names.map(findColor)).toEqual(['#FAFAFA', '#FFF', '#DB0057CC', '#000000', '#000000'])
  expect(info).toHaveBeenCalledTimes(2)
})

test('the colours of the current style win over the defaults', () => {
  const white = jest.replaceProperty(templateColours, 'A', [
    { name: 'black', components: [{ name: 'home_string_0', color: '#111' }] },
    { name: 'white', components: [{ name: 'home_bg', color: '#222' }] },
  ])
  expect([findColor('home_bg'), findColor('home_string_0')]).toEqual(['#222', '#434343'])
  white.restore()
})
