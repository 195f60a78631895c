import type { Page } from 'playwright-core'

/** What runs in the page: a microphone with a tone in it, and an ear at whatever is played. */
function giveEars(tone: number): void {
  const sound = new AudioContext()
  const players = new Map<HTMLMediaElement, AnalyserNode>()
  const { play } = HTMLMediaElement.prototype

  HTMLMediaElement.prototype.play = function () {
    if (this.srcObject instanceof MediaStream && !players.has(this)) {
      const ear = new AnalyserNode(sound, { fftSize: 2048, smoothingTimeConstant: 0 })
      new MediaStreamAudioSourceNode(sound, { mediaStream: this.srcObject }).connect(ear)
      players.set(this, ear)
    }
    return play.call(this)
  }
  const loudness = (ear: AnalyserNode, frequency: number): number => {
    const spectrum = new Float32Array(ear.frequencyBinCount)
    ear.getFloatFrequencyData(spectrum)
    return spectrum[Math.round((frequency * ear.fftSize) / sound.sampleRate)]!
  }

  navigator.mediaDevices.getUserMedia = async () => {
    const destination = new MediaStreamAudioDestinationNode(sound)
    const oscillator = new OscillatorNode(sound, { frequency: tone })
    oscillator.connect(new GainNode(sound, { gain: 0.3 })).connect(destination)
    oscillator.start()
    return destination.stream
  }
  globalThis.hearing = (frequency) =>
    [...players].filter(([{ paused, srcObject }, ear]) => !paused && srcObject && loudness(ear, frequency) > -50).length
}

declare global {
  /** How many players give this tone now. */
  var hearing: (frequency: number) => number
}

export const giveTone = (page: Page, tone: number): Promise<unknown> => page.addInitScript(giveEars, tone)
