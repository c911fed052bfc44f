const EVERYWHERE = ["mp3", "aac", "m4a|aac", "m4b|aac"];

const WHERE_PLAYED: [type: string, containers: string[]][] = [
  ['audio/ogg; codecs="opus"', ["opus", "ogg|opus"]],
  ['audio/webm; codecs="opus"', ["webm|opus"]],
  ['audio/ogg; codecs="vorbis"', ["ogg|vorbis"]],
  ['audio/ogg; codecs="flac"', ["ogg|flac"]],
  ["audio/flac", ["flac"]],
  ["audio/wav", ["wav"]],
];

/** What the server may send as it is, in its words: a container, or one and its codec. */
export const audioContainers = (canPlay: (type: string) => boolean): string =>
  [...EVERYWHERE, ...WHERE_PLAYED.flatMap(([type, containers]) => (canPlay(type) ? containers : []))].join(",");
