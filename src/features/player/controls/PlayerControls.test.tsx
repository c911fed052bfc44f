/*
 * Checks which keys and names the controls show for each kind of video. The controls are drawn
 * within a made-up player, of which a test replaces only the parts that matter to it, and are then
 * read by role and label as a screen reader would find them.
 */
import { screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { Episode, Trailer } from "../../../source/contract/titles";
import { series, title } from "../../../source/testing/titles";
import { drawInPlayer, fakePlayer } from "../testing/drawInPlayer";
import type { Played } from "../usePlayer";
import { PlayerControls } from "./PlayerControls";

const show = series("show", { name: "Ashgrove" });
const film = title("film", { name: "Ashgrove" });
/**
 * Cast, because only the fields that the title line reads are filled in.
 */
const episode = { id: "e2", seasonNumber: 1, number: 2, name: "The Owl" } as Episode;

/**
 * Keys in the order of the document, by label, or by their text where they have none.
 */
const keys = () => screen.getAllByRole("button").map((key) => key.getAttribute("aria-label") ?? key.textContent);
/**
 * In drawing order: the top, the middle, then the panels.
 */
const ALWAYS = ["Back", "Back 10 seconds", "Pause", "Forward 10 seconds", "Volume", "Subtitles"];

// The last column holds just the keys between the common ones and full screen.
test.each<[string, Partial<Played>, string, string[]]>([
  ["an episode", { title: show, episode }, "S1 E2 · The Owl", ["Episodes", "Speed and version"]],
  ["a film", { title: film }, "Ashgrove", ["Speed and version"]],
  ["a trailer", { title: film, trailerId: "t1", trailer: { name: "Teaser" } as Trailer }, "Ashgrove · Teaser", []],
  ["a file", { title: film, isFile: true }, "Ashgrove", ["Speed"]],
])("%s has its name and the keys that make sense for it", async (_name, played, name, own) => {
  await drawInPlayer(<PlayerControls />, { played });
  expect(screen.getByRole("heading", { level: 1 }).textContent).toBe(name);
  // Compares the whole list, so an extra key or a changed order fails too.
  expect(keys()).toEqual([...ALWAYS, ...own, "Full screen"]);
});

test("sound tracks have a key where there are any", async () => {
  const playback = { ...fakePlayer().played.playback, audioTracks: [{ id: "1", label: "English", detail: "AAC" }] };
  await drawInPlayer(<PlayerControls />, { played: { playback } });
  expect(keys()).toContain("Audio");
});

test("an episode is shown with the name of its series", async () => {
  await drawInPlayer(<PlayerControls />, { played: { title: show, episode } });
  expect(screen.getByText("Ashgrove")).toBeTruthy();
});

test("a notice with keys of its own takes the place of the play key", async () => {
  await drawInPlayer(<PlayerControls />, { video: { failed: "No stream" } });
  // A name given as a string has to match in full, so "Back" below can't be mistaken for "Back 10
  // seconds".
  expect(screen.queryByRole("button", { name: "Pause" })).toBeNull();
  expect(screen.getByRole("button", { name: "Back" })).toBeTruthy();
});
