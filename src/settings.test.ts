import { buildSettings, isAllowedAddress } from '@/settings'

test.each([
  ['https://a.example', true],
  ['http://127.0.0.1:8080/x', true],
  ['http://localhost', true],
  ['ws://[::1]:9', true],
  ['http://a.example', false],
  ['http://localhost.evil.example', false],
  ['HTTP://127.0.0.1.evil.example/', false],
  ['ws://10.0.0.2/ws', false],
])('allows unencrypted addresses only on this device: %s', (address, allowed) => {
  expect(isAllowedAddress(address)).toBe(allowed)
})

test('throws for an unencrypted address of another host', () => {
  expect(() => buildSettings({ prod: { KV_URL: 'http://kv.example/dorvprd' } })).toThrow('https')
  expect(() => buildSettings({ socketScheme: 'ws://' })).toThrow('wss')
  expect(buildSettings({ socketScheme: 'ws://', prod: { WS_URL: '127.0.0.1:7089/ws' } }).socketScheme).toBe('ws://')
})
