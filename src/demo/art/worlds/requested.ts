/*
 * Builds lookup keys such as "poster-dunmore" for thirteen titles, with a painting function behind
 * each of the 78. All thirteen also stand in places.ts with the same landscape and palette, so the
 * two tables give equal pictures for equal keys.
 */
import type { World } from "../scene";
import { type Landscape, landscape } from "./unnamed";

/** Where the titles play that people ask for. */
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
};

const PICTURES = ["poster", "backdrop", "ep"];

export const requested: World = Object.fromEntries(
  Object.entries(PLACES).flatMap(([word, [kind, palette]]) =>
    PICTURES.flatMap((picture) =>
      (picture === "ep" ? ["-1", "-2", "-3", "-4"] : [""]).map((number) => {
        // Seeds the landscape as well as naming the entry, so a poster and a backdrop of one title
        // get views of their own.
        const name = `${picture}-${word}${number}`;
        return [name, (c) => landscape(c, kind, palette, name)] as const;
      }),
    ),
  ),
);
