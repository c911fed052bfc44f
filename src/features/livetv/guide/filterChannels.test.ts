/*
 * Runs typed text through toQuery and filterChannels together, as the two depend on each other,
 * and compares the channels found, in lineup order.
 */
import { expect, test } from "vitest";
import { channel } from "../testing/channel";
import { ALL, filterChannels, toQuery } from "./filterChannels";

const LINEUP = [
  channel("ČT1", { number: "1" }),
  channel("Télé 7", { number: "2.1" }),
  channel("DE: Sky | Ciné+ «FHD» ᴴᴰ", { number: "21" }),
  channel("قناة الجزيرة", { number: "300" }),
];

// Numbers are places in LINEUP. "2" finds two channels because both "2.1" and "21" begin with it.
test.each([
  ["ct1", [0]],
  ["CT 1", [0]],
  ["tele", [1]],
  ["cine sky", [2]],
  ["sky cine+ hd", [2]],
  ["2.1", [1]],
  ["2", [1, 2]],
  ["الجزيرة", [3]],
  ["  ", [0, 1, 2, 3]],
  ["zdf", []],
])("“%s” finds channels as people type them", (typed, places) => {
  expect(filterChannels(LINEUP, ALL, toQuery(typed))).toEqual(places.map((place) => LINEUP[place]));
});
