/*
 * Follows one film of a network share from its listing to the player and back. The stores,
 * listings, items and opener are the real ones over storage in memory; only the calls to the share
 * are faked. The steps build on each other: listing makes the key known, playing saves a position,
 * and the second opening and listing read it.
 */
import { expect, test, vi } from "vitest";
import { memoryCredentials } from "../../../platform/testing/memoryCredentials";
import { memoryStorage } from "../../../platform/testing/memoryStorage";
import { createListings } from "../folders/createListings";
import { createSavedShares } from "../shares/createSavedShares";
import type { ShareFiles } from "../shares/createShareFiles";
import { createLocalPositions } from "../stores/createLocalPositions";
import { createNetworkShares } from "../stores/createNetworkShares";
import { createSecretStore } from "../stores/createSecretStore";
import { createFileOpener } from "./createFileOpener";
import { createLocalItems } from "./createLocalItems";

/**
 * The `uri` of an entry on a share is its path within that share, which becomes the last part of
 * its key.
 */
const entry = (name: string) => ({
  name,
  uri: `Kids/${name}`,
  isFolder: false,
  mimeType: "",
  sizeBytes: 9,
  modifiedMs: 0,
});

test("a share's film plays through a stream that ends with the player, from where it was left", async () => {
  const networkShares = createNetworkShares(memoryStorage(), createSecretStore(memoryCredentials()));
  const nas = { label: "", host: "nas", port: 445, share: "Films", path: "Kids", user: "ada", guest: false };
  const { id } = await networkShares.add(nas, "pw");
  // Closing rejects on purpose: `first.close()` further down must get by without throwing.
  const files = {
    listShareFolder: vi.fn(async () => [entry("My_Film.mkv"), entry("My_Film.en.srt")]),
    openShareFile: vi.fn(async () => ({ url: "http://127.0.0.1:7/1", sizeBytes: 9 })),
    closeShareFile: vi.fn(async () => Promise.reject(new Error("closed"))),
    readShareSubtitle: vi.fn(async () => "WEBVTT"),
  };
  const shares = createSavedShares(networkShares, files as unknown as ShareFiles);
  const positions = createLocalPositions(memoryStorage());
  // An empty device is enough, as a key that begins with "smb:" is never looked up there.
  const items = createLocalItems({} as never, shares);
  const open = createFileOpener(items, positions);
  const listings = createListings({ device: {} as never, folders: {} as never, shares, positions, items });

  const key = `smb:${id}:Kids/My_Film.mkv`;
  // Nothing has been listed yet, so even a correct key finds no file.
  await expect(open(key)).rejects.toThrow("The file isn't there any more, or the app can't open it.");

  const { name, rows } = await listings.loadShareFolder(id);
  // The subtitle file gets no row of its own; it is reached through the film.
  expect([name, rows.map((row) => row.id)]).toEqual(["Kids", [key]]);
  const first = await open(key);
  expect(first).toMatchObject({ title: { id: key, name: "My Film" }, playback: { url: "http://127.0.0.1:7/1" } });
  expect(first.playback.startSec).toBeUndefined();
  // The player's own length of 1200 seconds is used, so 600 is half of the film, the 0.5 that the
  // listing shows later.
  first.reporter.report("progress", { positionSec: 600 }, 1200);
  first.close();
  expect(files.closeShareFile).toHaveBeenCalledWith("http://127.0.0.1:7/1");

  const { playback } = await open(key);
  expect(playback.startSec).toBe(600);
  // The subtitle's `uri` has the form of a share's key, which is what sends the reading to the
  // share and not to the device.
  expect(await items.readSubtitleFile(playback.sideSubtitles![0]!.uri)).toBe("WEBVTT");
  expect(files.readShareSubtitle).toHaveBeenCalledWith(expect.objectContaining({ id }), "pw", "Kids/My_Film.en.srt");
  expect((await listings.loadShareFolder(id)).rows[0]).toMatchObject({ progress: 0.5 });

  await networkShares.remove(id);
  // The item is still remembered from the listing, so it is found; the failure comes only when its
  // share is to be opened, hence another error than at the start.
  await expect(open(key)).rejects.toMatchObject({ code: "E_REMOVED" });
});
