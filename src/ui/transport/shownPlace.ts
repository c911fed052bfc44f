/** From this length on, a second is less of a bar than can be seen. */
const LONG_SEC = 300;

/** A place as a seek bar shows it, so that the bar isn't drawn anew more often than that can be seen. */
export const shownPlace = (sec: number, duration: number) => (duration < LONG_SEC ? sec : Math.floor(sec));
