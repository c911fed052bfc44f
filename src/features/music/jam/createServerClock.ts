import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { parseInstant } from "../../../lib/instant";
import { steadyNow } from "../../../lib/steadyNow";

const MEASUREMENTS = 4;

type ServerTime = { RequestReceptionTime?: string; ResponseTransmissionTime?: string };

/** The server's clock beside this device's, which may be seconds off. */
export const createServerClock = () => {
  /** What to add to this device's time. */
  let offsetMs = 0;

  return {
    /** Answers how long a message takes to the server, in milliseconds. The quickest answer tells the time best. */
    async measure(client: Pick<JellyfinClient, "request">): Promise<number> {
      let quickest = Number.POSITIVE_INFINITY;
      for (let count = 0; count < MEASUREMENTS; count += 1) {
        const sent = steadyNow();
        const reply = await client.request<ServerTime>("/GetUtcTime");
        const received = steadyNow();
        const taken = received - sent;
        const reception = parseInstant(reply.RequestReceptionTime);
        const transmission = parseInstant(reply.ResponseTransmissionTime);
        if (reception === undefined || transmission === undefined || taken >= quickest) continue;
        quickest = taken;
        offsetMs = (reception - sent + transmission - received) / 2;
      }
      return Number.isFinite(quickest) ? quickest / 2 : 0;
    },
    toLocal(moment: unknown) {
      const time = typeof moment === "string" ? parseInstant(moment) : undefined;
      return time === undefined ? steadyNow() : time - offsetMs;
    },
    now: () => steadyNow() + offsetMs,
  };
};
