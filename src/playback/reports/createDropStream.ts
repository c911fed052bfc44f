import { wait } from "../../lib/wait";
import type { PlaybackOperations } from "../../source/contract/playback";
import type { SourceContext } from "../../source/SourceContext";

/** A request for a part may still wait at the server, which begins anew for it. */
const AGAIN_MS = [1000, 2000];

/** Ends what the server converts for a player that was left before its first picture, which tells of no stop. */
export const createDropStream =
  (context: Pick<SourceContext, "client">): PlaybackOperations["dropStream"] =>
  async ({ session }) => {
    const { playMethod, playSessionId } = session ?? {};
    if (playMethod !== "Transcode" || !playSessionId) return;
    const client = context.client();
    const end = () => client.endConversion(playSessionId).catch(() => {});
    await Promise.all([end(), ...AGAIN_MS.map((ms) => wait(ms).then(end))]);
  };
