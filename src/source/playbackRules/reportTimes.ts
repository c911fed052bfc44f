/** How often the server hears where something plays. */
export const PROGRESS_MS = 10_000;
/** Systems hold timers back in an app that nobody looks at. Then what plays brings the report as it moves. */
export const LATE_MS = 11_000;
/** Further than it gets between two of its moves: somebody has sought. */
export const JUMP_SEC = 3;
