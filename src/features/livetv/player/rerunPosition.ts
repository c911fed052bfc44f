/** So that no two channels show the same. */
const headStart = (channelId: string) =>
  [...channelId].reduce((sum, letter) => sum + letter.charCodeAt(0) * 37, 0) % 600;

/** Where a channel is in the file that it sends over and over, in seconds: whoever turns it on sees the same moment. */
export const rerunPosition = (channelId: string, durationSec: number) =>
  (Date.now() / 1000 + headStart(channelId)) % durationSec;
