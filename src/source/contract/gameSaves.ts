/** Which of a game's saves is meant. */
export type RomSaveTarget =
  /** What the game itself saved; `version` names an earlier one. */
  | { kind: "save"; version?: string }
  /** A snapshot that the user made, and its picture. */
  | { kind: "state" | "shot"; slot: number }
  /** The snapshot of where the user left the game, and its picture. */
  | { kind: "resume" | "resume-shot" };

type SavedGame = { updatedAt: number; size: number; name?: string };

export type RomSaveList = {
  save: SavedGame | null;
  history: (SavedGame & { version: string })[];
  resume: { updatedAt: number; shot: boolean } | null;
  states: { slot: number; updatedAt: number; size: number; shot: boolean }[];
  /** How many snapshots the server keeps. */
  slots: number;
};

/** A save that this device still owes the account. */
export type OwedRomSave = {
  data: Uint8Array;
  name?: string;
  /** When it was made. */
  at: number;
  /** What the account held when it was made: the save's bytes, or the time of its resume point. */
  follows?: Uint8Array | number;
};

export type GameSaveOperations = {
  listRomSaves(romId: string): Promise<RomSaveList>;
  readRomSave(romId: string, target: RomSaveTarget): Promise<Uint8Array>;
  /** "pending": there is no connection, and the device keeps it until there is one. */
  writeRomSave(romId: string, target: RomSaveTarget, data: Uint8Array, name?: string): Promise<"uploaded" | "pending">;
  pendingRomSave(romId: string, kind: "save" | "resume"): Promise<OwedRomSave | null>;
  /** Keeps a save of a running game that the account couldn't take, until it can. Answers whether that worked. */
  keepRomSave(romId: string, kind: "save" | "resume", data: Uint8Array, name?: string): Promise<boolean>;
  /** The pending in-game save has turned out older than the account's, and goes among the earlier ones. */
  setAsideRomSave(romId: string): Promise<void>;
  deleteRomSave(romId: string, target: RomSaveTarget): Promise<void>;
  restoreRomSave(romId: string, version: string): Promise<void>;
  /** Null also when it can't be read. */
  getGameSave(gameId: string, key: string): Promise<unknown>;
  /** The same, but fails when it can't be read: whoever takes that for "nothing saved" writes over what is there. */
  readGameSave(gameId: string, key: string): Promise<unknown>;
  setGameSave(gameId: string, key: string, value: unknown): Promise<void>;
};

declare module "./Source" {
  interface Source extends GameSaveOperations {}
}
