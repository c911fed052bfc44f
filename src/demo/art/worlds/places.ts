/*
 * Expands a short table of titles into a World with six pictures for each: a poster, a backdrop
 * and four episodes. The sixteen titles give 96 keys, and each key holds a function that paints
 * nothing until it is called.
 */
import type { World } from "../scene";
import { type Landscape, landscape } from "./unnamed";

/** Where titles play that nobody has drawn a world for. */
const PLACES: Readonly<Record<string, readonly [Landscape, palette: number]>> = {
  lastferry: ["sea", 0],
  ferrymansdaughter: ["farm", 1],
  censoredhour: ["city", 8],
  saltandstatic: ["coast", 5],
  longtide: ["coast", 11],
  orchardstreet: ["city", 10],
  larkspur: ["farm", 3],
  millbrook: ["forest", 6],
  dunmore: ["city", 7],
  copperlane: ["city", 2],
  halden: ["mountains", 7],
  westmoor: ["mountains", 0],
  graybridge: ["forest", 8],
  moonlitkitchen: ["city", 10],
  tideracers: ["sea", 7],
  papermoon: ["planet", 9],
};

/**
 * "ep" is matched literally below to get four numbered suffixes; the other kinds get one empty
 * suffix.
 */
const PICTURES = ["poster", "backdrop", "ep"];

export const places: World = Object.fromEntries(
  Object.entries(PLACES).flatMap(([word, [kind, palette]]) =>
    PICTURES.flatMap((picture) =>
      (picture === "ep" ? ["-1", "-2", "-3", "-4"] : [""]).map((number) => {
        // The name, such as "ep-halden-3", is both the lookup key and the seed, so the episodes of
        // a title differ and renaming one redraws it.
        const name = `${picture}-${word}${number}`;
        return [name, (c) => landscape(c, kind, palette, name)] as const;
      }),
    ),
  ),
);
