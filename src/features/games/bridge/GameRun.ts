import type { createQueue } from "../../../lib/createQueue";
import type { RomGame, WebGame } from "../../../source/contract/games";
import type { Source } from "../../../source/contract/Source";
import type { GameKind } from "./gameHostHtml";

/** What is told over the game for a while. */
export type SaveStatusLine = { text: string; warn?: boolean };

/** Whatever a game may send. Only its type and its mark have been looked at. */
export type GameMessage = { velmoria?: unknown; type?: unknown; requestId?: unknown; [field: string]: unknown };

/** One run of a game, as its messages see it. */
export type GameRun = {
  kind: GameKind;
  game: RomGame | WebGame;
  source: Source;
  /** The server keeps this game's saves. */
  cloud: boolean;
  userName?: string;
  accent: string;
  /** The slot of the snapshot to begin from. */
  startState?: number;
  /** Begins where the user left. */
  startResume?: boolean;
  post: (message: object) => void;
  started: () => void;
  /** Ends the run as if the page had broken down. */
  stopped: () => void;
  saveStatus: (line: SaveStatusLine) => void;
  score: (text: string) => void;
  exit: () => void;
  /** What waits for the game's replies, by the id of the request. */
  waiters: Map<unknown, (value: unknown) => void>;
  /** Saves reach the account in the order in which the game sent them. */
  uploads: ReturnType<typeof createQueue>;
};

/** Answers a request; without an answer the game gets none. */
export type MessageHandler = (message: GameMessage, run: GameRun) => unknown;
