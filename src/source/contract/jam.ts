export type JamMember = { id: string; name: string; color: string; isHost: boolean; isMe: boolean };

export type JamEntry = {
  entryId: string;
  trackId: string;
  /** The id of a member; empty while nobody knows. */
  addedBy: string;
};

/** People who hear the same song at the same moment, and share one queue. */
export type Jam = {
  id: string;
  /** What others type to join: "JAM-" and four digits. */
  code: string;
  name: string;
  members: JamMember[];
  queue: JamEntry[];
  /** The place of the playing entry in `queue`; -1 while none is chosen. */
  index: number;
  playing: boolean;
  /** The group stands still until every device has told that it is ready. */
  waiting: boolean;
  /** Where the song stood at `updatedAt`. */
  positionSec: number;
  /** When that was or will be, by `steadyNow`. */
  updatedAt: number;
  guestsCanControl: boolean;
};

export type JamPlayback = {
  index?: number;
  playing?: boolean;
  positionSec?: number;
  /** The entry that has ended: the group goes on to the next one, however many devices ask for it. */
  ended?: string;
};

export type JamReport = { positionSec: number; playing: boolean; buffering: boolean };

export type JamOperations = {
  /** The Jam that this device is in. */
  getJam(): Jam | null;
  startJam(trackIds: readonly string[], startIndex: number, startSec: number): Promise<Jam>;
  /** What the account is allowed: some may join Jams, but not start one. */
  getJamAccess(): Promise<{ start: boolean; join: boolean }>;
  /** Takes the code as people type it. */
  joinJam(code: string): Promise<Jam>;
  leaveJam(): Promise<void>;
  jamAdd(trackIds: readonly string[], next?: boolean): Promise<void>;
  jamRemove(entryId: string): Promise<void>;
  jamPlayback(wanted: JamPlayback): Promise<void>;
  jamSettings(settings: { guestsCanControl?: boolean }): Promise<void>;
  /** Tells the group how far this device is. */
  jamReport(report: JamReport): Promise<void>;
};

declare module "./Source" {
  interface Source extends JamOperations {}
}
