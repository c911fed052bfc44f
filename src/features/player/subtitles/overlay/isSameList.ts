/** Most frames have the very cues of the one before. */
export const isSameList = (a: readonly unknown[], b: readonly unknown[]) =>
  a.length === b.length && a.every((cue, index) => cue === b[index]);
