const MEGA = 1_000_000;
/** What a connection brings varies. */
const SHARE = 0.8;
/** By then, people may sit elsewhere, or the others in the house have gone to bed. */
const REMEMBERED_MS = 10 * 60_000;
/** One weak minute may be over by now. */
const DOUBTFUL_MS = 60_000;
/** With this little, a picture is small enough for a server to make it twice as fast. */
export const SMALL_MBPS = 3;

/** `isServers`: the connection would bring more than the server makes. */
type Limit = { mbps: number; at: number; isServers: boolean };

/** `encodes`: the server makes the picture anew. Otherwise it sends so many bits per second, where anybody knows. */
type Stream = { encodes: boolean; bitrate?: number };

/** How much the quality "Auto" asks for, for a while after a film came slower than it plays. */
export const createAutoLimit = () => {
  let limit: Limit | undefined;
  const current = () => (limit && Date.now() - limit.at < REMEMBERED_MS ? limit : undefined);

  /** A server that makes streams too slowly begins each one anew, which takes its time: that is worth it once. */
  const bearable = (pace: number | undefined, mbps: number) => {
    if (pace === undefined) return current() ? mbps : SMALL_MBPS;
    return Math.max(1, Math.floor(SHARE * pace * mbps));
  };

  return {
    /** Absent while there is no reason to ask for less. A server too slow to convert still sends files as they are. */
    autoMbps({ encodes, bitrate }: Stream): number | undefined {
      const { mbps, isServers } = current() ?? {};
      if (mbps === undefined || encodes) return mbps;
      return isServers || (bitrate && bitrate <= mbps * MEGA) ? undefined : mbps;
    },
    /**
     * `pace` tells how much of a second came in each, at so many megabits per second. Without one, the server was too slow.
     * Answers whether there is less to ask for.
     */
    lowerAuto(pace: number | undefined, mbps = Infinity): boolean {
      const less = bearable(pace, mbps);
      if (less >= mbps) return false;
      limit = { mbps: less, at: Date.now(), isServers: pace === undefined };
      return true;
    },
    raiseAuto() {
      limit = undefined;
    },
    /** A stream of so many megabits per second begins anew: answers whether it had better be asked for in full again. */
    doubtAuto(mbps: number | undefined): boolean {
      const isDoubtful = limit !== undefined && limit.mbps === mbps && Date.now() - limit.at > DOUBTFUL_MS;
      if (isDoubtful) limit = undefined;
      return isDoubtful;
    },
  };
};

export type AutoMbps = ReturnType<typeof createAutoLimit>["autoMbps"];
