const EVERY_VERSION = [
  'audio/ogg; codecs="opus"',
  'audio/webm; codecs="opus"',
  'audio/ogg; codecs="vorbis"',
  "audio/wav",
];
const WITH_FLAC = [...EVERY_VERSION, "audio/flac", 'audio/ogg; codecs="flac"'];
const FIRST_WITH_FLAC = 27;

/** Android's player, by the system's API level. */
export const exoPlayerCanPlayAudio = (version: number) => {
  const types = version >= FIRST_WITH_FLAC ? WITH_FLAC : EVERY_VERSION;
  return (type: string) => types.includes(type);
};

/** Apple's player opens neither Ogg nor WebM. */
export const applePlayerCanPlayAudio = (type: string) => type === "audio/wav" || type === "audio/flac";
