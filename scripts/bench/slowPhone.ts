import type { CDPSession, Frame, Page } from 'playwright-core'

const SLOWDOWN = 4
const WRITING_MS = 5000
/** 1.6 Mbit/s down and half of that up, in bytes; 150 ms to each answer. */
const phoneLine = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 100_000 }

/** Slows the processor of a page, or of a frame in it, down to that of a cheap phone, from now on. */
export async function slowProcessor(page: Page, frame?: Frame): Promise<CDPSession> {
  // The first question to a page brings a script of the driver's own, which would count as the app's time.
  await page.waitForFunction(() => true)
  const device = await page.context().newCDPSession(frame ?? page)
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  return device
}

/** Puts the page on a phone's line, from now on. */
export async function slowLine(device: CDPSession): Promise<void> {
  await device.send('Network.enable')
  await device.send('Network.emulateNetworkConditions', phoneLine)
}

/** Counts the bytes that come over the line for addresses with one of these parts. */
export function countBytes(device: CDPSession, parts: RegExp): () => number {
  const wanted = new Set<string>()
  let bytes = 0
  device.on('Network.requestWillBeSent', ({ requestId, request }) => void (parts.test(request.url) && wanted.add(requestId)))
  device.on('Network.dataReceived', ({ requestId, encodedDataLength }) => void (wanted.has(requestId) && (bytes += encodedDataLength)))
  return () => bytes
}

/**
 * A browser writes the code of a page down compiled in its second start, which takes a third of a second by itself. An
 * installed app comes with compiled code.
 */
export async function keepCompiledCode(page: Page, restart: () => Promise<unknown>): Promise<void> {
  await restart()
  await page.waitForTimeout(WRITING_MS)
}
