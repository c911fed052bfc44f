/*
 * Checks the player's panels through what a user or screen reader finds: roles, names and checked
 * options. Each test draws a panel with drawInPlayer, overriding just the parts of the fake player
 * that matter, and then looks at the screen or at mocked callbacks. The version labels are tested
 * directly, as plain functions.
 */
import { fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { Playback } from "../../../source/contract/playback";
import type { Episode, Version } from "../../../source/contract/titles";
import type { SubtitleSelection } from "../subtitles/useSubtitles";
import { ALONE, PlayerSurroundingsContext } from "../surroundings";
import { drawInPlayer, fakePlayer } from "../testing/drawInPlayer";
import { EpisodesPanel } from "./EpisodesPanel";
import { SpeedAndVersionPanel } from "./SpeedAndVersionPanel";
import { SubtitlesPanel } from "./SubtitlesPanel";
import { VolumePanel } from "./VolumePanel";
import { versionDetail, versionLabel } from "./versionLabels";

/**
 * The plain case: no size, release or HDR, so its detail comes down to "5.1".
 */
const hd = {
  id: "hd",
  resolution: "1080p",
  dolbyVision: false,
  hdr10: false,
  release: "",
  sizeGb: 0,
  atmos: false,
  surround: true,
  hevc: false,
} as Version;
const uhd = { ...hd, id: "uhd", resolution: "4K", dolbyVision: true, hdr10: true, release: "REMUX" } as Version;

// The second row shows which mark wins: Dolby Vision hides HDR, and Atmos hides the 5.1 that uhd
// inherits from hd. The third takes Dolby Vision away, so HDR appears, and with no size or sound
// left the detail is empty.
test.each([
  [hd, "1080p", "5.1"],
  [{ ...uhd, sizeGb: 12.5, atmos: true, hevc: true }, "4K · DV · REMUX", "12.5 GB · ATMOS · HEVC"],
  [{ ...uhd, dolbyVision: false, surround: false }, "4K · HDR · REMUX", ""],
])("a version is told in a few words", (version, label, detail) => {
  expect([versionLabel(version), versionDetail(version)]).toEqual([label, detail]);
});

/**
 * Reads the marked options of all groups in screen order, so an extra or missing mark in one group
 * fails the comparison.
 */
const chosen = () => screen.getAllByRole("radio", { checked: true }).map((option) => option.getAttribute("aria-label"));

/**
 * Draws the settings with "uhd" as the playing version unless played says otherwise. The playback
 * is built from the fake player's own, because player.played replaces fields whole and a partial
 * playback would lose the rest.
 */
const drawSettings = async (played: Partial<Playback>, player: Parameters<typeof drawInPlayer>[1] = {}) => {
  const getVersions = vi.fn(async () => [uhd, hd]);
  const playback = { ...fakePlayer().played.playback, versionId: "uhd", ...played };
  const given = { ...player, played: { playback, ...player.played } };
  return { getVersions, ...(await drawInPlayer(<SpeedAndVersionPanel />, given, { source: { getVersions } })) };
};

test("what plays is marked, and a press on another version asks for it", async () => {
  const chooseVersion = vi.fn();
  await drawSettings({ quality: "10" }, { choices: { chooseVersion } });
  // One mark for each of the three groups: speed, quality and version.
  expect(chosen()).toEqual(["Speed Normal", "Quality 10 Mbps", "4K · DV · REMUX, 5.1"]);
  fireEvent.click(screen.getByRole("radio", { name: "1080p, 5.1" }));
  // The server's version is asked for by its plain id, exactly once.
  expect(chooseVersion.mock.calls).toEqual([["hd"]]);
});

test("a download that plays is the chosen version, and has no streaming quality", async () => {
  // The downloadId equals the id of the saved copy below; that match is what marks its row.
  const playback = { ...fakePlayer().played.playback, offlineSubtitles: { downloadId: "d1", tracks: [] } };
  const savedVersions = () => [{ id: "d1", quality: "Original", sizeGb: 4.2 }];
  const panel = (
    <PlayerSurroundingsContext value={{ ...ALONE, savedVersions }}>
      <SpeedAndVersionPanel />
    </PlayerSurroundingsContext>
  );
  await drawInPlayer(panel, { played: { playback } }, { source: { getVersions: async () => [uhd] } });
  // The server's version is listed too but stays unmarked, since a download is playing.
  expect(chosen()).toEqual(["Speed Normal", "On this device · ORIGINAL, 4.2 GB · OFFLINE"]);
  expect(screen.queryByTestId("player-quality")).toBeNull();
});

test("a quality that the server's admin has set can't be changed", async () => {
  const chooseQuality = vi.fn();
  await drawSettings({ quality: "4", qualityLocked: true }, { choices: { chooseQuality } });
  // Matched by its beginning, because a quality's detail may follow the label in the spoken name.
  fireEvent.click(screen.getByRole("radio", { name: /^Quality Auto/ }));
  expect(chooseQuality).not.toHaveBeenCalled();
  expect(screen.getByTestId("player-quality-locked")).toBeTruthy();
});

test("a file of the device has a speed alone, and no server is asked", async () => {
  // isFile keeps the version section from being mounted, and the request for versions is made
  // there.
  const { getVersions } = await drawSettings({}, { played: { isFile: true } });
  expect(getVersions).not.toHaveBeenCalled();
  expect(screen.getByRole("dialog", { name: "Speed" })).toBeTruthy();
  expect(chosen()).toEqual(["Speed Normal"]);
});

const FOUND = [{ id: "en", index: 2, label: "English", language: "eng", detail: "SUBRIP" }];

/**
 * A failed search; the table uses it once without options and once with them.
 */
const failed = { loading: false, error: "busy" };
const streamFailed = (error: string | null) => ({
  subtitleOptions: FOUND,
  cueStream: { status: "error" as const, error },
});

// The empty row relies on the fake player's defaults: nothing loading, no options and no error. A
// stream error without a text falls back to a general sentence, and the last row expects silence,
// since a track was found although the list failed.
test.each<[Partial<SubtitleSelection>, string | undefined]>([
  [{ service: { loading: true, error: null } }, "FINDING SUBTITLES IN THE FILE AND ONLINE…"],
  [{}, "NO SUBTITLES FOUND FOR THIS VERSION"],
  [{ service: failed }, "COULDN'T LOAD THE SUBTITLE LIST"],
  [streamFailed(null), "This subtitle couldn't be loaded."],
  [streamFailed("The track is a picture."), "The track is a picture."],
  [{ subtitleOptions: FOUND, service: failed }, undefined],
])("the subtitles with %o say %s", async (subtitles, said) => {
  await drawInPlayer(<SubtitlesPanel />, { subtitles });
  // Notes have the status role and stream errors the alert role, so both are gathered to prove
  // that no second message appears.
  const notes = [...screen.queryAllByRole("status"), ...screen.queryAllByRole("alert")];
  expect(notes.map(({ textContent }) => textContent)).toEqual(said ? [said] : []);
  // None of these states may move the choice away from "Off".
  expect(chosen()).toEqual(["Off"]);
});

test("a film whose subtitles nobody can show isn't said to have none", async () => {
  // The search found nothing to offer, yet otherSubtitles tells that the version does have some,
  // so the wording differs.
  await drawInPlayer(<SubtitlesPanel />, { played: { playback: { otherSubtitles: true } as Playback } });
  expect(screen.getByRole("status").textContent).toContain("CAN'T BE SHOWN");
});

test("a muted video's volume is 0, and its slider raises it from there", async () => {
  const setVolume = vi.fn();
  // The stored 0.6 must not shine through while the video is muted.
  await drawInPlayer(<VolumePanel />, { video: { volume: 0.6, muted: true, setVolume } });
  const slider = screen.getByRole("slider", { name: "Volume level" });
  expect(slider.getAttribute("aria-valuenow")).toBe("0");
  expect(screen.getByRole("button", { name: "Unmute" })).toBeTruthy();
  fireEvent.keyDown(slider, { key: "ArrowUp" });
  fireEvent.keyDown(slider, { key: "ArrowDown" });
  fireEvent.keyDown(slider, { key: "End" });
  // The mock changes no state, so each key starts again from 0: up gives 0.1, down is held at 0,
  // and End goes to 1.
  expect(setVolume.mock.calls).toEqual([[0.1], [0], [1]]);
});

test("where the system alone sets the volume, a video can be muted", async () => {
  // A volume that reads 1 whatever is written to it imitates a platform where a page can't set it.
  vi.spyOn(HTMLMediaElement.prototype, "volume", "get").mockReturnValue(1);
  await drawInPlayer(<VolumePanel />);
  expect(screen.queryByRole("slider")).toBeNull();
  expect(screen.getByRole("button", { name: "Mute" })).toBeTruthy();
});

test("an episode that isn't out yet can't be chosen", async () => {
  // The second episode is marked as upcoming, so no button for it is expected.
  const episodes = [
    { id: "e1", number: 1, name: "One" } as Episode,
    { id: "e2", number: 2, upcoming: true } as Episode,
  ];
  await drawInPlayer(<EpisodesPanel />, { played: { episodeId: "e1" }, seasonEpisodes: episodes });
  expect(screen.getAllByRole("button").map((row) => row.getAttribute("aria-label"))).toEqual(["Play episode 1, One"]);
});
