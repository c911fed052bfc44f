import { unique } from "../../../lib/lists";
import type { JamMember } from "../../../source/contract/jam";

const COLORS = ["#ff5fa2", "#39ff9f", "#ffcf33", "#00d2ff", "#9d50bb", "#ff8a3d"] as const;

/** Always the same one for a name, on every device. */
const colorOf = (name: string): string =>
  COLORS[[...name].reduce((sum, character) => sum + character.charCodeAt(0), 0) % COLORS.length] ?? COLORS[0];

/** The first is the host. A group that names nobody has at least this user. */
export const membersOf = (names: readonly string[], me: string): JamMember[] =>
  unique(names.length ? names : [me]).map((name, place) => ({
    id: name,
    name,
    color: colorOf(name),
    isHost: place === 0,
    isMe: name === me,
  }));
