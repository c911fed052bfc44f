/** What a connection brings varies. */
const SHARE = 0.8;
/** By then, people may sit elsewhere, or the others in the house have gone to bed. */
const REMEMBERED_MS = 60 * 60_000;
/** Up to here a server makes the picture so small that it has the least work. */
const LEAST_WORK_MBPS = 3;

/** How much the quality "Auto" asks for, for a while after a film came slower than it plays. */
export const createAutoLimit = () => {
  let limit: { mbps: number; at: number } | undefined;

  return {
    /** `pace` tells how much of a second came in each, at so many megabits per second. Answers whether less is left. */
    lowerAuto(pace: number, mbps = Infinity): boolean {
      const bearable = pace > 0 ? Math.max(1, Math.floor(SHARE * pace * mbps)) : LEAST_WORK_MBPS;
      if (bearable >= mbps) return false;
      limit = { mbps: bearable, at: Date.now() };
      return true;
    },
    raiseAuto() {
      limit = undefined;
    },
    /** Absent while there is no reason to ask for less. */
    autoMbps: () => (limit && Date.now() - limit.at < REMEMBERED_MS ? limit.mbps : undefined),
  };
};
