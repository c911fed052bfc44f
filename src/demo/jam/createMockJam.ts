/*
 * Holds one Jam at a time in a closure and plays its other members by timers. Starting or joining
 * goes through `begin`, which replaces any earlier Jam; later changes go through `change`, which
 * swaps in a new object and emits "jam". The position isn't ticked: `positionSec` holds for the
 * moment `updatedAt`, and the two must be renewed together. Leaving or disposing cancels the
 * guests still to come.
 */
import { EXAMPLE_CODE, readJamCode } from "../../features/music/jam/inviteCode";
import { jamPosition } from "../../features/music/jam/jamMessages";
import { steadyNow } from "../../lib/steadyNow";
import type { Jam, JamMember, JamOperations } from "../../source/contract/jam";
import type { DemoFrame } from "../frame/DemoFrame";

const OWN_CODE = "JAM-2718";
const JOINED_AT = { index: 1, positionSec: 12 };

const guest = (name: string, color: string): JamMember => ({
  id: name.toLowerCase(),
  name,
  color,
  isHost: false,
  isMe: false,
});
const MINA = guest("Mina", "#ff5fa2");
const THEO = guest("Theo", "#39ff9f");
const HOST = { ...guest("Juno", "#ffcf33"), isHost: true };

/** Jams that nobody else is in, but for guests who come by themselves. */
export const createMockJam = (
  { showcase, simulates, session, respond, emit, onDispose }: DemoFrame,
  songsOf: (playlistId: string) => readonly string[],
): JamOperations => {
  let jam: Jam | null = null;
  // Isn't reset between Jams, so entry ids stay unique for as long as this object lives, even when
  // a track is queued twice.
  let entries = 0;
  let timers: ReturnType<typeof setTimeout>[] = [];

  const setJam = (next: Jam | null) => {
    jam = next;
    emit("jam");
    return next;
  };
  // Does nothing without a Jam. With one, it emits even when `changes` returns an empty object.
  const change = (changes: (jam: Jam) => Partial<Jam>) => {
    if (jam) setJam({ ...jam, ...changes(jam) });
  };

  const nobodyComes = () => {
    for (const timer of timers) clearTimeout(timer);
    timers = [];
  };
  onDispose(nobodyComes);

  const me = (isHost: boolean): JamMember => ({
    id: "me",
    name: session()?.userName ?? "You",
    color: session()?.avatarColor ?? "#9d50bb",
    isHost,
    isMe: true,
  });
  // `addedBy` is a member's id, not a name.
  const entry = (trackId: string, addedBy = "me") => {
    entries += 1;
    return { entryId: `e${entries}`, trackId, addedBy };
  };
  const add = (trackIds: readonly string[], { next, by }: { next: boolean; by?: string }) =>
    change(({ queue, index }) => ({
      queue: queue.toSpliced(next ? index + 1 : queue.length, 0, ...trackIds.map((id) => entry(id, by))),
      // The first song begins now, and not when the Jam did.
      ...(queue.length === 0 && { positionSec: 0, updatedAt: steadyNow() }),
    }));

  const guestsCome = () => {
    // Reads the members when the timer fires, so whatever changed since the start is kept.
    const join = (member: JamMember) => change(({ members }) => ({ members: [...members, member] }));
    timers = [
      setTimeout(() => join(MINA), 2500),
      setTimeout(() => join(THEO), 5000),
      setTimeout(() => add([showcase?.music?.jamAddTrack ?? "driftway-t7"], { next: true, by: MINA.id }), 7000),
    ];
  };

  /** Everybody here is ready at once, and nobody has to wait. */
  const begin = (facts: Omit<Jam, "playing" | "waiting" | "updatedAt" | "guestsCanControl">): Jam => {
    // Guests of an earlier Jam must not turn up in this one.
    nobodyComes();
    const begun = { ...facts, playing: true, waiting: false, updatedAt: steadyNow(), guestsCanControl: true };
    setJam(begun);
    return begun;
  };

  return {
    getJam: () => jam,
    getJamAccess: async () => ({ start: true, join: true }),

    async startJam(trackIds, index, positionSec) {
      const owner = session()?.userName;
      const started = begin({
        id: `jam-${Date.now()}`,
        code: OWN_CODE,
        name: `${owner ? `${owner}'s` : "Your"} Jam`,
        members: [me(true)],
        queue: trackIds.map((id) => entry(id)),
        index,
        positionSec,
      });
      // Has to follow `begin`, which clears the timers that are set here.
      if (simulates) guestsCome();
      return respond(started);
    },

    async joinJam(typed) {
      // Lets a user type the code loosely: "4821" and " JAM-4821 " both become "JAM-4821".
      // Unreadable input fails before the current Jam is touched.
      const code = readJamCode(typed);
      if (!code) throw new Error(`That Jam code doesn't exist. Codes look like ${EXAMPLE_CODE}.`);
      const hosts = [HOST.id, MINA.id];
      return respond(
        begin({
          id: `jam-${code}`,
          code,
          name: `${HOST.name}'s Jam`,
          members: [HOST, MINA, me(false)],
          queue: songsOf("pl-drive").map((id, place) => entry(id, hosts[place % hosts.length])),
          ...JOINED_AT,
        }),
      );
    },

    async leaveJam() {
      nobodyComes();
      setJam(null);
    },

    jamAdd: async (trackIds, next = false) => add(trackIds, { next }),

    async jamRemove(entryId) {
      // An unknown entry, or no Jam at all, gives -1 and is ignored, as is the playing song.
      const place = jam?.queue.findIndex((one) => one.entryId === entryId) ?? -1;
      if (place < 0 || place === jam?.index) return;
      // Removing something ahead of the playing song moves that song down one place, so the index
      // follows: with index 2, removing place 0 leaves 1.
      change(({ queue, index }) => ({ queue: queue.toSpliced(place, 1), index: place < index ? index - 1 : index }));
    },

    async jamPlayback({ playing, index, positionSec, ended }) {
      change((now) => {
        // Somebody else has moved it on already.
        if (ended && now.queue[now.index]?.entryId !== ended) return {};
        // A song's end outranks a given index.
        const next = ended ? now.index + 1 : index;
        return {
          playing: playing ?? now.playing,
          index: next ?? now.index,
          positionSec: positionSec ?? (next === undefined ? jamPosition(now) : 0),
          updatedAt: steadyNow(),
        };
      });
    },

    jamSettings: async (settings) => change(() => settings),
    async jamReport() {
      // Nobody waits for this device.
    },
  };
};
