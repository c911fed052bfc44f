import { fireEvent, screen } from "@testing-library/react";
import type { ComponentProps } from "react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import type { Episode, Version } from "../../source/contract/titles";
import { EpisodesPanel } from "./EpisodesPanel";
import { SpeedAndVersionPanel } from "./SpeedAndVersionPanel";
import { SubtitlesPanel } from "./SubtitlesPanel";
import { VolumePanel } from "./VolumePanel";
import { versionDetail, versionLabel } from "./versionLabels";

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

test.each([
  [hd, "1080p", "5.1"],
  [{ ...uhd, sizeGb: 12.5, atmos: true, hevc: true }, "4K · DV · REMUX", "12.5 GB · ATMOS · HEVC"],
  [{ ...uhd, dolbyVision: false, surround: false }, "4K · HDR · REMUX", ""],
])("a version is told in a few words", (version, label, detail) => {
  expect([versionLabel(version), versionDetail(version)]).toEqual([label, detail]);
});

const chosen = () => screen.getAllByRole("radio", { checked: true }).map((option) => option.getAttribute("aria-label"));

type SpeedAndVersionPanelProps = ComponentProps<typeof SpeedAndVersionPanel>;

const drawSettings = async (changes: Partial<SpeedAndVersionPanelProps>) => {
  const props = {
    anchor: null,
    titleId: "film",
    playback: { versionId: "uhd", quality: "10" },
    speed: 1,
    downloads: [],
    onSpeed: vi.fn(),
    onVersion: vi.fn(),
    onQuality: vi.fn(),
    ...changes,
  } as unknown as SpeedAndVersionPanelProps;
  const getVersions = vi.fn(async () => [uhd, hd]);
  return { getVersions, ...(await drawInApp(<SpeedAndVersionPanel {...props} />, { source: { getVersions } })) };
};

test("what plays is marked, and a press on another version asks for it", async () => {
  const onVersion = vi.fn();
  await drawSettings({ onVersion });
  expect(chosen()).toEqual(["Speed Normal", "Quality 10 Mbps: Up to 10 Mbps", "4K · DV · REMUX, 5.1"]);
  fireEvent.click(screen.getByRole("radio", { name: "1080p, 5.1" }));
  expect(onVersion.mock.calls).toEqual([["hd"]]);
});

test("a download that plays is the chosen version, and has no streaming quality", async () => {
  const downloads = [{ id: "d1", quality: "Original", sizeGb: 4.2 }];
  const playback = { versionId: "uhd", offlineSubtitles: { downloadId: "d1", tracks: [] } };
  await drawSettings({ downloads, playback: playback as never });
  expect(chosen()).toEqual(["Speed Normal", "On this device · ORIGINAL, 4.2 GB · OFFLINE"]);
  expect(screen.queryByTestId("player-quality")).toBeNull();
});

test("a quality that the server's admin has set can't be changed", async () => {
  const onQuality = vi.fn();
  await drawSettings({ onQuality, playback: { quality: "4", qualityLocked: true } as never });
  fireEvent.click(screen.getByRole("radio", { name: /^Quality Auto/ }));
  expect(onQuality).not.toHaveBeenCalled();
  expect(screen.getByTestId("player-quality-locked")).toBeTruthy();
});

test("a file of the device has a speed alone, and no server is asked", async () => {
  const { getVersions } = await drawSettings({ versions: false });
  expect(getVersions).not.toHaveBeenCalled();
  expect(screen.getByRole("dialog", { name: "Speed" })).toBeTruthy();
  expect(chosen()).toEqual(["Speed Normal"]);
});

const FOUND = [{ id: "en", index: 2, label: "English", language: "eng", detail: "SUBRIP" }];

test.each([
  [{ searching: true }, "FINDING SUBTITLES IN THE FILE AND ONLINE…"],
  [{}, "NO SUBTITLES FOUND FOR THIS VERSION"],
  [{ listFailed: true }, "COULDN'T LOAD THE SUBTITLE LIST"],
  [{ options: FOUND, trackFailed: true }, "This subtitle couldn't be loaded."],
  [{ options: FOUND, trackFailed: true, trackError: "The track is a picture." }, "The track is a picture."],
  [{ options: FOUND, listFailed: true }, undefined],
])("the subtitles with %o say %s", async (state, said) => {
  await drawInApp(
    <SubtitlesPanel
      anchor={null}
      subtitleId="off"
      options={[]}
      onChoose={() => {}}
      searching={false}
      listFailed={false}
      trackFailed={false}
      trackError={null}
      {...state}
    />,
  );
  const notes = [...screen.queryAllByRole("status"), ...screen.queryAllByRole("alert")];
  expect(notes.map(({ textContent }) => textContent)).toEqual(said ? [said] : []);
  expect(chosen()).toEqual(["Off"]);
});

test("a muted video's volume is 0, and its slider raises it from there", async () => {
  const onVolume = vi.fn();
  await drawInApp(<VolumePanel anchor={null} volume={0.6} muted onVolume={onVolume} onToggleMute={() => {}} />);
  const slider = screen.getByRole("slider", { name: "Volume level" });
  expect(slider.getAttribute("aria-valuenow")).toBe("0");
  expect(screen.getByRole("button", { name: "Unmute" })).toBeTruthy();
  fireEvent.keyDown(slider, { key: "ArrowUp" });
  fireEvent.keyDown(slider, { key: "ArrowDown" });
  expect(onVolume.mock.calls).toEqual([[0.1], [0]]);
});

test("an episode that isn't out yet can't be chosen", async () => {
  const episodes = [
    { id: "e1", number: 1, name: "One" } as Episode,
    { id: "e2", number: 2, upcoming: true } as Episode,
  ];
  await drawInApp(<EpisodesPanel anchor={null} titleId="show" episodeId="e1" episodes={episodes} />);
  expect(screen.getAllByRole("button").map((row) => row.getAttribute("aria-label"))).toEqual(["Play episode 1, One"]);
});
