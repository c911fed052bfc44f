/** Whether something noted at a moment still counts. One that lies ahead is from before the clock was set back. */
export const isRecent = (at: number, forMs: number, now = Date.now()) => Math.abs(now - at) < forMs;
