import { idOf, toTicks } from "../formats";
import type { Server } from "../Server";
import type { Session, State } from "../state";
import { openSession } from "./signIn";
import { userNamed } from "./users";

type Viewer = {
  user: string;
  /** A word of the demo catalogue, such as "northlight". */
  item: string;
  client: Session["client"];
  atSec?: number;
  paused?: boolean;
  /** Why the server has to convert it; without a reason it is played as it is. */
  reasons?: string[];
  bitrate?: number;
  /** False for a device that takes no commands. */
  obeys?: boolean;
};

const AUDIENCE: readonly Viewer[] = [
  {
    user: "Ben",
    item: "northlight",
    client: { name: "VelmoriaNative", device: "Living Room TV", deviceId: "sample-tv", version: "0.28.0" },
    atSec: 412,
  },
  {
    user: "Cleo",
    item: "glasscity",
    client: { name: "Jellyfin Web", device: "Firefox", deviceId: "sample-firefox", version: "12.0.0" },
    atSec: 130,
    paused: true,
    reasons: ["VideoCodecNotSupported", "AudioCodecNotSupported"],
    bitrate: 6_500_000,
  },
  {
    user: "Cleo",
    item: "mistvale",
    client: { name: "Kodi", device: "Bedroom", deviceId: "sample-kodi", version: "21.1" },
    atSec: 700,
    obeys: false,
  },
];

const seat = (state: State, { user, item, client, atSec = 0, paused = false, reasons, bitrate, obeys }: Viewer) => {
  const { AccessToken } = openSession(state, userNamed(user), client);
  const session = state.sessions.get(AccessToken!)!;
  session.capabilities = { SupportsMediaControl: obeys !== false, PlayableMediaTypes: ["Video"] };
  session.isActed = true;
  session.playing = {
    itemId: idOf(item),
    reportedAt: Date.now(),
    state: { PositionTicks: toTicks(atSec), IsPaused: paused, PlayMethod: reasons ? "Transcode" : "DirectPlay" },
    ...(reasons && { conversion: { TranscodeReasons: reasons as never, Bitrate: bitrate } }),
  };
  return session;
};

/** People who watch something, for a server that would be empty otherwise. */
export const addAudience = ({ state }: Server) => ({
  /** Whoever is named, or a few of them. Who is named first was active last, and so is listed first. */
  gatherViewers: ({ viewers = AUDIENCE }: { viewers?: readonly Viewer[] } = {}) => {
    for (const [place, viewer] of viewers.entries()) seat(state, viewer).lastActivity -= place * 1000;
  },
});
