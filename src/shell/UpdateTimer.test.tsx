import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { UpdateTimer } from './UpdateTimer'

jest.mock('./update/UpdateCheck', () => {
  throw new Error('The connection was cut')
})

test('the home tab stands when the code of the check does not come', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  await render(
    <>
      <Text>首页</Text>
      <UpdateTimer />
    </>,
  )
  await act(() => new Promise((resolve) => setTimeout(resolve, 600)))
  screen.getByText('首页')
})
