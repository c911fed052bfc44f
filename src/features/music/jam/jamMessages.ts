import type { SocketMessage } from "../../../jellyfin/socket/messages";
import { isRecord } from "../../../lib/isRecord";
import { steadyNow } from "../../../lib/steadyNow";
import { ticksToSeconds } from "../../../lib/ticks";
import { asText } from "../../../lib/valueReaders";
import type { Jam } from "../../../source/contract/jam";
import { readJamName } from "./inviteCode";
import { membersOf } from "./members";

/** Where the group is in its song, in seconds. It stands still until the moment at which it begins together. */
export const jamPosition = ({ playing, positionSec, updatedAt }: Jam, now = steadyNow()): number =>
  positionSec + (playing ? Math.max(now - updatedAt, 0) / 1000 : 0);

type MessageFacts = {
  me: string;
  now: number;
  /** A moment of the server's clock by this device's, now when there is none. */
  toLocal(moment: unknown): number;
};

type Details = Record<string, unknown>;
type Change = (jam: Jam, data: Details, facts: MessageFacts) => Jam | null;

const detailsOf = (value: unknown): Details => (isRecord(value) ? value : {});
const recordsOf = (value: unknown): Details[] => (Array.isArray(value) ? value.map(detailsOf) : []);
const numberOf = (value: unknown, otherwise = 0) => (typeof value === "number" ? value : otherwise);
const secondsOf = (ticks: unknown) => ticksToSeconds(numberOf(ticks));

/** Changes of the queue after which everybody has to load a song before the group goes on. */
const ANOTHER_SONG = new Set(["NewPlaylist", "SetCurrentItem", "NextItem", "PreviousItem"]);

const joinedJam = (held: Jam | null, group: Details, { me, now }: MessageFacts): Jam => {
  const id = asText(group.GroupId);
  const same = held?.id === id ? held : null;
  const names = Array.isArray(group.Participants) ? group.Participants.map(asText) : [];
  return {
    id,
    ...readJamName(asText(group.GroupName)),
    members: membersOf(names, me),
    queue: same?.queue ?? [],
    index: same?.index ?? 0,
    playing: group.State === "Playing",
    waiting: group.State === "Waiting",
    positionSec: held?.positionSec ?? 0,
    updatedAt: now,
    guestsCanControl: true,
  };
};

const UPDATES: Record<string, Change | undefined> = {
  PlayQueue: (jam, data, { now }) => {
    const queue = recordsOf(data.Playlist).map((entry) => ({
      entryId: asText(entry.PlaylistItemId),
      trackId: asText(entry.ItemId),
      addedBy: "",
    }));
    // -1 is an answer of its own: nothing was chosen yet.
    const index = numberOf(data.PlayingItemIndex);
    const playing = data.IsPlaying === true;
    const goesOn = playing && jam.playing && queue[index]?.entryId === jam.queue[jam.index]?.entryId;
    return {
      ...jam,
      queue,
      index,
      playing,
      waiting: ANOTHER_SONG.has(asText(data.Reason)) || jam.waiting,
      // The message's own date is that of the queue's last change. Its position is that of this moment, and less exact
      // than what is known of a song that goes on.
      ...(!goesOn && { positionSec: secondsOf(data.StartPositionTicks), updatedAt: now }),
    };
  },
  StateUpdate: (jam, data, { now }) => {
    const playing = data.State === "Playing";
    // The message says nothing of the place: whoever stops stays where the group was.
    const stands = jam.playing && !playing && { positionSec: jamPosition(jam, now), updatedAt: now };
    return { ...jam, ...stands, playing, waiting: data.State === "Waiting" };
  },
  GroupLeft: () => null,
  GroupDoesNotExist: () => null,
  NotInGroup: () => null,
};

const COMMANDS: Record<string, Partial<Jam> | undefined> = {
  Unpause: { playing: true, waiting: false },
  Pause: { playing: false },
  Seek: { waiting: true },
  Stop: { playing: false, waiting: false, positionSec: 0 },
};

/** The Jam after a message of the server; the same one when the message changes nothing. */
export const jamAfter = (jam: Jam | null, { MessageType, Data }: SocketMessage, facts: MessageFacts): Jam | null => {
  const data = detailsOf(Data);
  if (MessageType === "SyncPlayCommand") {
    const change = COMMANDS[asText(data.Command)];
    if (!jam || !change) return jam;
    return { ...jam, positionSec: secondsOf(data.PositionTicks), updatedAt: facts.toLocal(data.When), ...change };
  }
  const type = asText(data.Type);
  if (type === "GroupJoined") return joinedJam(jam, detailsOf(data.Data), facts);
  if (!jam) return null;
  if (type === "UserJoined") {
    const names = [...jam.members.map(({ name }) => name), asText(data.Data)];
    return { ...jam, members: membersOf(names, facts.me) };
  }
  if (type === "UserLeft") return { ...jam, members: jam.members.filter(({ name }) => name !== data.Data) };
  const update = UPDATES[type];
  return update ? update(jam, detailsOf(data.Data), facts) : jam;
};
