import type { Settings } from "../../source/contract/settings";
import type { Title } from "../../source/contract/titles";
import type { Topic } from "../../source/contract/topics";
import type { DemoSession } from "./DemoSession";
import type { DemoShowcase } from "./DemoShowcase";

export type DemoOptions = {
  /** How long each answer takes, in milliseconds. */
  latencyMs?: number;
  /** Other data than the built-in one. */
  showcase?: DemoShowcase;
  /** The address of a picture, by its file name. */
  art(fileName: string): string;
  /** The address of a film, a song or a text, by its file name. */
  media?(fileName: string): string;
  /** Downloads advance, and guests join a Jam. */
  simulateDownloads?: boolean;
  /** The PIN of a stored profile that is locked but has none of its own. */
  demoPin?: string;
};

/** What all operations of the demo share. Its records are replaced, never changed: they may have been answered. */
export type DemoFrame = {
  showcase: DemoShowcase | undefined;
  simulates: boolean;
  art(fileName: string): string;
  media(fileName: string): string;

  /** Answers as late as a server would. */
  respond<Value>(value: Value): Promise<Value>;
  /** Without topics, anything may have changed. */
  emit(...topics: Topic[]): void;
  /** Runs when the demo ends. */
  onDispose(end: () => void): void;

  session(): DemoSession | null;
  /** Null signs out. */
  open(session: DemoSession | null): void;
  isAdmin(): boolean;
  user(): { id: string; name: string };

  settings(): Settings;
  changeSettings(changes: Partial<Settings>): Settings;

  /** By id, in the order in which lists show them. */
  titles: Record<string, Title>;
  /** Fails for one that isn't in the catalogue. */
  title(id: string): Title;
  update(id: string, changes: Partial<Title>): void;
};
