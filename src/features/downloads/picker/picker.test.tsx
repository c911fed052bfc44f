/*
 * Renders the download picker in the app on top of a fake source, presses its controls as a user
 * would, and checks the texts on screen and the calls that reach the source. Tests begin with
 * openPicker, which returns the mocked operations and onClose, and then go on with press. The
 * numbers in the expected texts follow from the seasons, versions and held items that a test
 * passes in.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { episode, season } from "../../../cards/testing/episodes";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { DownloadItem, StorageInfo } from "../../../source/contract/downloads";
import type { Source } from "../../../source/contract/Source";
import type { Title, Version } from "../../../source/contract/titles";
import { defaultSettings } from "../../../source/defaultSettings";
import { DownloadsProvider } from "../../../source/deviceDownloads/DownloadsProvider";
import { title } from "../../../source/testing/titles";
import { version } from "../../../source/testing/version";
import { PortalHost, PortalLayer } from "../../../ui/overlays/Portal";
import { item } from "../testing/item";
import { DownloadPicker } from "./DownloadPicker";
import type { DownloadPickerTarget } from "./DownloadPickerProvider";

type Circumstances = {
  of: Title;
  target?: Partial<DownloadPickerTarget>;
  held?: DownloadItem[];
  versions?: Version[];
  freeGb?: number;
  source?: Partial<Source>;
};

const openPicker = async ({
  of,
  target,
  held = [],
  versions = [version("A")],
  freeGb = 100,
  source,
}: Circumstances) => {
  const onClose = vi.fn();
  // These mocks go into the source before the test's own overrides. A test that passes its own
  // startDownload must therefore check that one, since the mock returned from here is then unused.
  const operations = {
    startDownload: vi.fn(async () => {}),
    startDownloads: vi.fn(async () => {}),
    deleteDownload: vi.fn(async () => {}),
    saveSettings: vi.fn(async () => defaultSettings),
  };
  await drawInApp(
    <PortalHost>
      <DownloadsProvider>
        <DownloadPicker target={{ titleId: of.id, from: null, ...target }} onClose={onClose} />
        <PortalLayer />
      </DownloadsProvider>
    </PortalHost>,
    {
      features: { downloads: true },
      source: {
        getTitle: async () => of,
        getEpisode: async (id) => of.seasons.flatMap(({ episodes }) => episodes).find((one) => one.id === id) ?? null,
        // An empty list is enough for starting a batch: useStartDownload asks the source only for
        // seasons that arrive without episodes, and those of the show below have theirs.
        getSeasonEpisodes: async () => [],
        getVersions: async () => versions,
        getDownloads: async () => held,
        // Only freeGb is filled in, hence the cast.
        getStorage: async () => ({ freeGb }) as StorageInfo,
        ...operations,
        ...source,
      },
    },
  );
  // Lets the promises of the fake source settle and their state updates render, so that a test
  // doesn't look at a picker that is still loading.
  await act(async () => {});
  return { ...operations, onClose };
};

/**
 * Versions, qualities and scopes are radios, everything else here is a button. getByRole throws
 * unless exactly one element matches, so a press also checks that its control is there.
 */
const press = async (name: string | RegExp, role = "button") => {
  fireEvent.click(screen.getByRole(role, { name }));
  await act(async () => {});
};

/**
 * place starts at 0 and episode numbers at 1, so seasonOf(2, 10) holds episodes 1 to 10 of season
 * 2.
 */
const seasonOf = (number: number, length: number) =>
  season(
    number,
    Array.from({ length }, (_, place) => episode(number, place + 1)),
  );

/**
 * Season 0 holds two specials, which stay out of the totals: 2 seasons with 3 + 10 = 13 episodes.
 */
const show = title("show", {
  kind: "series",
  name: "Show",
  seasons: [seasonOf(0, 2), seasonOf(1, 3), seasonOf(2, 10)],
});

test("a film comes in the version and the quality that were picked, and the quality is remembered", async () => {
  const picker = await openPicker({
    of: title("film", { name: "Film" }),
    versions: [version("A", { resolution: "4K" }), version("B", { resolution: "720p" })],
  });
  // A 720p file can't be turned into 1080p, so that quality has to disappear once version B is
  // picked.
  await press(/^720p B/, "radio");
  expect(screen.queryByRole("radio", { name: "1080p" })).toBeNull();
  await press("Original", "radio");
  await press("Download");
  // The second argument is the episode's id, which a film doesn't have.
  expect(picker.startDownload).toHaveBeenCalledWith("film", undefined, { quality: "Original", versionId: "B" });
  expect(picker.saveSettings).toHaveBeenCalledWith({ downloadQuality: "Original" });
  expect(picker.onClose).toHaveBeenCalled();
});

test("a quality that only this version forced on the user isn't remembered", async () => {
  // For SD there is no quality but "Original", so the user had no choice that could be remembered.
  const picker = await openPicker({ of: title("film"), versions: [version("A", { resolution: "SD" })] });
  await press("Download");
  expect(picker.startDownload).toHaveBeenCalledWith("film", undefined, { quality: "Original", versionId: "A" });
  expect(picker.saveSettings).not.toHaveBeenCalled();
});

test("a start that fails says why, and can be tried again", async () => {
  // Only the first call is rejected. The second falls back to the function that resolves, which
  // lets the retry succeed.
  const startDownload = vi.fn(async () => {}).mockRejectedValueOnce(new Error("The disk is full."));
  const { onClose } = await openPicker({ of: title("film"), source: { startDownload } });
  await press("Download");
  expect(screen.getByRole("alert").textContent).toBe("Couldn't start the download: The disk is full.");
  expect(onClose).not.toHaveBeenCalled();
  await press("Download");
  expect(onClose).toHaveBeenCalled();
});

test("from an episode to its season: what it takes, what is skipped, and what starts", async () => {
  const picker = await openPicker({
    of: show,
    target: { episodeId: "s2e4" },
    versions: [version("A", { sizeGb: 1.5 })],
    held: [item({ titleId: "show", episodeId: "s2e1" }), item({ titleId: "show", episodeId: "s2e2", state: "failed" })],
  });
  expect(screen.getByRole("heading", { name: "Download: Show · S2E4 · Part 4" })).toBeDefined();
  await press("Season 2", "radio");
  await press("Original", "radio");
  expect(screen.getByRole("heading", { name: "Download: Season 2 (10 episodes)" })).toBeDefined();
  // One of the ten episodes is held; the failed one still counts as missing. That leaves 9, and 9
  // × 1.5 GB = 13.5 GB.
  expect(screen.getByText("~13.5 GB FOR 9 EPISODES, FROM THE FIRST EPISODE'S SIZE")).toBeDefined();
  expect(screen.getByText(/1 already on this device or queued, skipped\.$/)).toBeDefined();
  await press("Download season");
  // All ten ids are sent, the held one included. The count of skipped episodes is only shown and
  // doesn't filter the request.
  const ids = show.seasons[2]!.episodes.map(({ id }) => id);
  expect(picker.startDownloads).toHaveBeenCalledWith("show", ids, { quality: "Original" });
});

test("a whole show leaves out its specials, and says when there is too little room", async () => {
  const picker = await openPicker({
    of: show,
    target: { scope: "show" },
    freeGb: 12.3,
    held: [item({ titleId: "show", episodeId: "s0e1", episodeLabel: "S00 · E01 · Extra" })],
  });
  await press("Original", "radio");
  expect(screen.getByRole("heading", { name: "Download: the whole show (2 seasons, 13 episodes)" })).toBeDefined();
  expect(screen.getByText("Specials aren't included. Every episode is saved in its best version.")).toBeDefined();
  // 104 GB is 13 episodes of 8 GB each. The held special doesn't lower the number, because
  // specials aren't part of the batch.
  expect(screen.getByText("About 104 GB, but only 12.3 GB is free on this device.")).toBeDefined();
  await press("Download whole show");
  // An object with a length is enough to check the number of ids without listing them.
  expect(picker.startDownloads.mock.lastCall).toMatchObject(["show", { length: 13 }, { quality: "Original" }]);
});

test("a series without a next episode is no file: all of it is offered", async () => {
  // The target names no episode, so the default scope "episode" turns into "show".
  await openPicker({ of: show });
  expect(screen.getByRole("button", { name: "Download whole show" })).toBeDefined();
});

test("copies are deleted at the second press, and only the one that was pressed last waits for it", async () => {
  const versions = [version("A"), version("B")];
  // Each version gets its own copy, so nothing is left to download and only deleting is offered.
  const held = versions.map(({ id }) => item({ id, titleId: "film", versionId: id }));
  const { deleteDownload } = await openPicker({ of: title("film"), versions, held });
  expect(screen.getByText("Every version is already on this device.")).toBeDefined();
  await press(/^Delete .* A /);
  // This press takes the confirmation over from A. If both were waiting, "Confirm delete" would
  // match two buttons and the next press would throw.
  await press(/^Delete .* B /);
  expect(deleteDownload).not.toHaveBeenCalled();
  await press("Confirm delete");
  expect(deleteDownload).toHaveBeenCalledExactlyOnceWith("B");
});

test("a film that didn't fit is offered again, also smaller", async () => {
  // A failed item doesn't count as a copy on the device, so its version stays on offer.
  const held = [item({ titleId: "film", versionId: "A", state: "failed", error: "There is no space left." })];
  const { startDownload } = await openPicker({ of: title("film"), held });
  await press("720p", "radio");
  await press("Download");
  expect(startDownload).toHaveBeenCalledExactlyOnceWith("film", undefined, { versionId: "A", quality: "720p" });
});
