/** The tune that all songs of an album are made of. */
export const tuneFile = (albumId: string) => `tune-${albumId}.mp3`;

/** Each second of a tune is as large as any other, so that it can be cut to a song's length. */
export const TUNE_BYTES_A_SECOND = 6000;
