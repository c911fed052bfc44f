/*
 * Brings skip segments from the server and from the companion plugin into one form. Each mapper
 * translates its own kinds and times, then `inOrder` drops incomplete entries and sorts by start.
 */
import { isRecord } from "../../lib/isRecord";
import { TICKS_PER_SECOND } from "../../lib/ticks";
import { recordsOf } from "../../lib/valueReaders";
import type { SkipSegment } from "./MediaTarget";

/**
 * Inclusive: a segment of exactly three seconds stays.
 */
const SHORTEST_SEC = 3;

/** The server names a kind by word or by number. */
const KINDS = new Map<string, SkipSegment["kind"]>([
  ["intro", "intro"],
  ["5", "intro"],
  ["outro", "credits"],
  ["4", "credits"],
  ["recap", "recap"],
  ["3", "recap"],
  ["preview", "preview"],
  ["2", "preview"],
]);

/**
 * The length is checked after `inOrder`, when both times are sure to be numbers. A `Type` of 5 and
 * "Intro" both find "intro".
 */
export const mapMediaSegments = (items: unknown[]): SkipSegment[] =>
  inOrder(
    items.filter(isRecord).map((item) => ({
      kind: KINDS.get(String(item.Type).toLowerCase()),
      startSec: seconds(item.StartTicks),
      endSec: seconds(item.EndTicks),
    })),
  ).filter((segment) => segment.endSec - segment.startSec >= SHORTEST_SEC);

/** The companion plugin measures in seconds already, and keeps short segments on purpose. */
export const mapPluginSegments = (segments: unknown): SkipSegment[] =>
  inOrder(
    recordsOf(segments).map((segment) => ({
      kind: PLUGIN_KINDS.find((kind) => kind === segment.kind),
      startSec: segment.startSec,
      endSec: segment.endSec,
    })),
  );

const PLUGIN_KINDS = ["intro", "credits", "recap", "preview"] as const;

/**
 * Undefined marks an unusable time, for which `inOrder` drops the segment.
 */
const seconds = (ticks: unknown) => (typeof ticks === "number" ? ticks / TICKS_PER_SECOND : undefined);

/**
 * `Number.isFinite` converts nothing, so "5" is refused like a missing time, which makes the casts
 * below hold.
 */
const inOrder = (segments: { kind?: SkipSegment["kind"]; startSec: unknown; endSec: unknown }[]): SkipSegment[] =>
  segments
    .flatMap(({ kind, startSec, endSec }) =>
      kind && Number.isFinite(startSec) && Number.isFinite(endSec)
        ? [{ kind, startSec: startSec as number, endSec: endSec as number, source: "jellyfin" as const }]
        : [],
    )
    .sort((a, b) => a.startSec - b.startSec);
