/*
 * Runs createDeviceFiles against small fake platforms, each with just the calls that its test
 * needs. The cases cover grouping the index on newer and older systems, telling folder errors
 * apart, finding a usable picker and keeping names within the app's folder. Grouping is tested
 * through listDeviceVideos, so the reading of raw answers is tested along with it.
 */
import { expect, test } from "vitest";
import type { LocalFilesModule } from "../../../platform/localFiles/types";
import { createDeviceFiles } from "./createDeviceFiles";
import { FolderUnavailableError } from "./FolderUnavailableError";

/**
 * The cast lets a test supply only some calls of the module. Members in `more` come last and so
 * replace the defaults, such as version 34.
 */
const deviceWith = (files: Partial<LocalFilesModule> | undefined, more = {}) =>
  createDeviceFiles({
    files: files as LocalFilesModule | undefined,
    systemVersion: 34,
    followLinks: () => () => {},
    openAppSettings: async () => {},
    ...more,
  });

/**
 * Cuts drives down to labels and video keys, so that a comparison shows grouping and order at
 * once.
 */
const brief = (drives: Awaited<ReturnType<ReturnType<typeof createDeviceFiles>["listDeviceVideos"]>>) =>
  drives.map(({ label, folders }) => [label, folders.map((folder) => [folder.label, folder.videos.map((v) => v.key)])]);

const video = (id: string, more: object) => ({ id, name: `${id}.mkv`, uri: `content://${id}`, ...more });

test("the platform's index becomes drives and folders, whatever it leaves out", async () => {
  // The first two rows are out of order on purpose. Row 3 names no volume and belongs to the
  // device itself, row 4 lies on a volume missing from the list, and the last two can't be used:
  // one has no id, the other is no record.
  const answer = {
    rows: [
      video("10", { volume: "1A2B-3C4D", relativePath: "Films/" }),
      video("2", { volume: "1A2B-3C4D", relativePath: "Films/" }),
      video("3", { durationMs: 5000, sizeBytes: "many" }),
      video("4", { volume: "ffff-0000", relativePath: "" }),
      video("", {}),
      "broken",
    ],
    volumes: [
      { uuid: null, primary: true, label: "Phone" },
      { uuid: "1a2b-3c4d", label: "Blue stick" },
    ],
    subtitles: [{ id: "5", name: "3.en.srt", uri: "content://5" }],
  };
  // The volume's uuid is in lower case while the rows have it in upper case; the label "Blue
  // stick" shows that they still meet.
  const drives = await deviceWith({ listVideos: async () => answer }).listDeviceVideos();
  expect(brief(drives)).toEqual([
    ["Internal storage", [["Top folder", ["ms:external_primary:3"]]]],
    ["Blue stick", [["Films", ["ms:1A2B-3C4D:2", "ms:1A2B-3C4D:10"]]]],
    ["Drive FFFF-0000", [["Top folder", ["ms:ffff-0000:4"]]]],
  ]);
  // 5000 ms become 5 seconds, and the size "many" becomes 0. The subtitle names no volume either,
  // so it shares a folder with 3.mkv and matches by name.
  expect(drives[0]?.folders[0]?.videos[0]).toMatchObject({
    durationSec: 5,
    sizeBytes: 0,
    subtitles: [{ id: "3.en.srt" }],
  });
});

test("older systems tell a file's drive by its path", async () => {
  const rows = [
    video("1", { bucketId: "7", bucketName: "Camera", path: "/storage/emulated/0/DCIM/Camera/1.mkv" }),
    video("2", { bucketId: "8", bucketName: "Films", path: "/storage/1A2B-3C4D/Films/2.mkv" }),
  ];
  // Version 28 is below 29, so buckets decide. The answer lists no volumes, which is why the
  // second drive is labelled by the id in its path.
  const drives = await deviceWith({ listVideos: async () => ({ rows }) }, { systemVersion: 28 }).listDeviceVideos();
  expect(brief(drives)).toEqual([
    ["Internal storage", [["Camera", ["ms:external:1"]]]],
    ["Drive 1A2B-3C4D", [["Films", ["ms:external:2"]]]],
  ]);
});

test("a folder that is gone is told apart from one that can't be read, and from a device without files", async () => {
  // Rejects with an error that carries a code, as the module's own errors do.
  const failing = (code: string) =>
    deviceWith({ listFolder: async () => Promise.reject(Object.assign(new Error("no"), { code })) }).listFolder("f");
  await expect(failing("E_NO_ACCESS")).rejects.toBeInstanceOf(FolderUnavailableError);
  // The original error has to come through with its code intact.
  await expect(failing("E_IO")).rejects.toMatchObject({ code: "E_IO" });
  await expect(deviceWith(undefined).listFolder("f")).rejects.toThrow("Files aren't available on this device.");
});

// In the second row the 7 must be dropped before the check, or it would count as an app other than
// the stub. The last row has a usable app, but the debug switch hides it.
test.each([
  [["com.google.android.documentsui"], {}, true],
  [["com.android.tv.frameworkpackagestubs", 7], {}, false],
  [[], {}, false],
  [["com.google.android.documentsui"], { debugFiles: { noPicker: async () => true } }, false],
])("of the picker apps %j with %j one can be used: %s", async (apps, more, usable) => {
  expect(await deviceWith({ pickerApps: async () => apps }, more).pickerAvailable()).toBe(usable);
});

test("a name that leads out of the app's own folder reaches no file", async () => {
  // This fake finds a file for whatever name it is given, so a null can only come from the check
  // of the name.
  const describe = async (name: string) => ({ uri: `file:///app/${name}`, sizeBytes: 1 });
  const device = deviceWith(undefined, { debugFiles: { describe } });
  expect(await device.describeAppFile("film.mkv")).toMatchObject({ key: "app-file:film.mkv" });
  for (const name of ["../secret", "a\\b", "..", ""]) expect(await device.describeAppFile(name)).toBeNull();
});
