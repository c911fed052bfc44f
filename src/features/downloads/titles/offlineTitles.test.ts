/*
 * Runs the offline titles against an in-memory IndexedDB and against in-memory files. The first
 * test starts from a database in the old layout and follows it through the upgrade, the second
 * takes the database away, and the last checks which texts are left alone as image addresses.
 */
import "fake-indexeddb/auto";
import { openDB } from "idb";
import { expect, test, vi } from "vitest";
import { createImageUrls } from "../../../jellyfin/images";
import { memoryFiles } from "../../../platform/testing/memoryFiles";
import { series, title } from "../../../source/testing/titles";
import { createDownloadStorage } from "../storage/createDownloadStorage";
import { createOfflineTitles, titleFileKey } from "./createOfflineTitles";
import { gatewayImageParts } from "./storedImages";

/**
 * One title with two owners, one with a single owner; "nobody's" is left out on purpose, so its
 * copy has nobody to go to.
 */
const OWNERS = new Map([
  ["shared", new Set(["home|ana", "home|ben"])],
  ["own", new Set(["home|ana"])],
]);

const open = () => {
  const { files, held } = memoryFiles();
  const titles = createOfflineTitles({
    getDownloadStorage: async () => createDownloadStorage(files),
    readOwners: async () => OWNERS,
    rebuildStoredImageUrl: createImageUrls({ gatesOf: () => ({ pluginImages: false }) }).rebuildStoredImageUrl,
  });
  return { titles, held };
};

/**
 * It names no kind, which means Primary, and its width of 0 gives way to the default of 400.
 */
const GATEWAY = "/api/jellyfin/image?itemId=abc&serverUrl=https%3A%2F%2Fmedia.example&maxWidth=0";

test("copies of the first release go to whoever has downloads of them, without what others watched", async () => {
  const personal = { favorite: true, progress: { positionSec: 60, durationSec: 120, label: "" } };
  // Version 1 with the former store must exist before open() is called, or there would be nothing
  // to upgrade.
  const first = await openDB("velmoria-offline-titles", 1, {
    upgrade: (database) => void database.createObjectStore("titles", { keyPath: "id" }),
  });
  for (const id of ["shared", "own", "nobody's"])
    await first.put("titles", { id, title: title(id, personal), savedAt: 1 });
  // A connection left open would block the upgrade to a higher version.
  first.close();

  const { titles } = open();
  for (const owner of ["home|ana", "home|ben"]) {
    const copy = await titles.get(owner, "shared");
    expect([copy?.id, copy?.favorite, copy?.progress]).toEqual(["shared", false, undefined]);
  }
  expect(await titles.get("home|ana", "own")).toMatchObject(personal);
  expect(await titles.get("home|ben", "own")).toBeNull();
  expect(await titles.get("home|ana", "nobody's")).toBeNull();

  // Ana's copy is replaced and Ben's removed under the same title, which shows that the two are
  // separate entries.
  await titles.save("home|ana", title("shared", { name: "New", poster: GATEWAY }));
  await titles.remove("home|ben", "shared");
  expect(await titles.get("home|ana", "shared")).toMatchObject({
    name: "New",
    poster: "https://media.example/Items/abc/Images/Primary?maxWidth=400&quality=88",
  });
});

test("phones keep one file for each owner and title", async () => {
  // Must come before open(), because createOfflineTitles settles at creation whether it has a
  // database.
  vi.stubGlobal("indexedDB", undefined);
  const { titles, held } = open();
  await titles.save("a:b|c", series("one"));
  expect([...held.keys()]).toEqual(["t-a_3a_b_7c_c-one.json"]);
  expect(await titles.get("a:b|c", "one")).toMatchObject({ id: "one", kind: "series" });
  expect(await titles.get("a:b|c", "other")).toBeNull();
  await titles.remove("a:b|c", "one");
  expect(await titles.get("a:b|c", "one")).toBeNull();
  // Hyphen and underscore are escaped inside the parts, so only the separators remain as bare
  // hyphens.
  expect(titleFileKey("a-b", "_")).toBe("t-a_2d_b-_5f_.json");
});

// Each text fails another condition. The last one does parse, as a relative path with an itemId,
// and is refused for lack of a serverUrl.
test.each([
  ["a user's picture", `${GATEWAY}&target=user`],
  ["a picture of another kind", `${GATEWAY}&kind=Banner`],
  ["a server's own address", "https://media.example/Items/abc/Images/Primary"],
  ["a text that speaks of one", "See /jellyfin/image?itemId=abc"],
])("%s stays as it is", (_what, text) => expect(gatewayImageParts(text)).toBeNull());
