/** A choice names its track by the track's own id, behind a mark for where it comes from. Other ids are the server's. */
const MARKS = { side: "side:", saved: "off:", streamed: "svc:" };

type Origin = keyof typeof MARKS;

export const choiceOf = (origin: Origin, trackId: string) => MARKS[origin] + trackId;

/** The id of the chosen track if it comes from there. */
export const trackIn = (origin: Origin, subtitleId: string) =>
  subtitleId.startsWith(MARKS[origin]) ? subtitleId.slice(MARKS[origin].length) : null;
