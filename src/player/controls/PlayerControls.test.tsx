/*
 * Checks which heading and keys the controls show for an episode, a film, a trailer and a file,
 * and what remains after a failure. Each test draws the controls through one helper that lays its
 * changes over shared defaults, then reads the result by role and accessible name.
 */
import { screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import type { Episode, Title, Trailer } from "../../source/contract/titles";
import { fakePlayhead } from "../testing/fakePlayhead";
import { PlayerControls } from "./PlayerControls";
import type { PlayerControlsProps } from "./PlayerControlsProps";

/**
 * The casts allow objects with only the fields these tests need.
 */
const series = { id: "show", kind: "series", name: "Ashgrove" } as Title;
const episode = { id: "e2", seasonNumber: 1, number: 2, name: "The Owl" } as Episode;
/**
 * With showPause true, the play key is expected under the name "Pause".
 */
const video = { playhead: fakePlayhead(65), duration: 600, showPause: true, volume: 1, muted: false, seek: vi.fn() };
const chrome = { panel: "none", keyRefs: {}, reveal: vi.fn(), setPanel: vi.fn() };

/**
 * The changes are spread last and replace whole values, not single fields within them. A test that
 * alters one field of the video must therefore spread the rest itself.
 */
const draw = (changes: Partial<PlayerControlsProps>) =>
  drawInApp(
    <PlayerControls
      {...({
        title: series,
        playback: { label: "4K" },
        video,
        chrome,
        screen: { fullscreen: false, pip: false, pipSupported: false },
        scrub: { scrubAt: null },
        seekBar: { barProps: {}, exitRef: { current: null } },
        speed: 1,
        ...changes,
      } as unknown as PlayerControlsProps)}
    />,
  );

/**
 * Lists the names in document order, taking the text of a key that has no aria-label.
 */
const keys = () => screen.getAllByRole("button").map((key) => key.getAttribute("aria-label") ?? key.textContent);
/**
 * The order counts, because the lists are compared with toEqual.
 */
const ALWAYS = ["Back", "Back 10 seconds", "Pause", "Forward 10 seconds", "Volume", "Audio", "Subtitles"];

// The last column holds only the keys particular to the case, expected between the common ones and
// "Full screen". For the trailer it is empty, so "Subtitles" is followed directly by "Full
// screen".
test.each<[string, Partial<PlayerControlsProps>, string, string[]]>([
  ["an episode", { episode }, "S1 E2 · The Owl", ["Episodes", "Speed and version"]],
  ["a film", { title: { ...series, kind: "movie" } }, "Ashgrove", ["Speed and version"]],
  ["a trailer", { trailer: { name: "Teaser" } as Trailer }, "Ashgrove · Teaser", []],
  ["a file", { title: { ...series, kind: "movie" }, file: true }, "Ashgrove", ["Speed"]],
])("%s has its name and the keys that make sense for it", async (_name, changes, name, own) => {
  await draw(changes);
  expect(screen.getByRole("heading", { level: 1 }).textContent).toBe(name);
  expect(keys()).toEqual([...ALWAYS, ...own, "Full screen"]);
});

// The heading holds the episode's own name, so the series has to appear in a text apart from it.
test("an episode is shown with the name of its series", async () => {
  await draw({ episode });
  expect(screen.getByText("Ashgrove")).toBeTruthy();
});

test("a notice with keys of its own takes the place of the play key", async () => {
  await draw({ video: { ...video, failed: "No stream" } as never });
  // queryByRole answers null where getByRole would throw, which makes an absence testable. A name
  // given as a string must match in full, so "Back" below isn't satisfied by "Back 10 seconds".
  expect(screen.queryByRole("button", { name: "Pause" })).toBeNull();
  expect(screen.getByRole("button", { name: "Back" })).toBeTruthy();
});
