/*
 * Checks the stores of folders, shares and positions against storage and credentials held in
 * memory. Failures come from switches on those fakes, or from a getItem that throws once. Several
 * cases look past the stores at the raw texts in the fakes, because that shows what was written
 * and where.
 */
import { expect, test } from "vitest";
import { memoryCredentials } from "../../../platform/testing/memoryCredentials";
import { memoryStorage } from "../../../platform/testing/memoryStorage";
import type { ShareFields } from "../shares/NetworkShare";
import { createLocalFolders, LOCAL_FOLDERS_KEY } from "./createLocalFolders";
import { createLocalPositions, MAX_LOCAL_POSITIONS, startedShare } from "./createLocalPositions";
import { createNetworkShares } from "./createNetworkShares";
import { createSecretStore } from "./createSecretStore";

const picked = (name: string) => ({ uri: `content://${name}`, name });

test("folders keep their ids and places, and each address is listed once", async () => {
  // Only f3 is whole: f4 lacks an address and a name, and the text is no record, so both are
  // dropped on reading.
  const stored = [{ id: "f3", ...picked("Films") }, { id: "f4" }, "broken"];
  const folders = createLocalFolders(memoryStorage({ [LOCAL_FOLDERS_KEY]: JSON.stringify(stored) }));
  // At the same moment: none of them is lost.
  await Promise.all(["Kids", "Camera"].map((name) => folders.add(picked(name))));
  // This address is known as f3, so the folder is renamed in its place and nothing is appended.
  await folders.add({ ...picked("Films"), name: "Movies" });
  const ids = async () => (await folders.list()).map(({ id, name }) => `${id} ${name}`);
  // A free number is sought from the length of the list plus one. With one folder, Kids gets f2;
  // with two, Camera would get f3, but that is taken, so it gets f4.
  expect(await ids()).toEqual(["f3 Movies", "f2 Kids", "f4 Camera"]);
  await folders.pickAgain("f2", picked("Cartoons"));
  expect(await ids()).toEqual(["f3 Movies", "f2 Cartoons", "f4 Camera"]);
  // Camera is listed as f4 already, so f2 disappears and f4 keeps its id and place.
  await folders.pickAgain("f2", picked("Camera"));
  expect(await ids()).toEqual(["f3 Movies", "f4 Camera"]);
});

test("a list that couldn't be read once isn't replaced by an empty one", async () => {
  const storage = memoryStorage({ [LOCAL_FOLDERS_KEY]: JSON.stringify([{ id: "f1", ...picked("Films") }]) });
  // The first read alone fails, and the document's second try gets the real list. Without that
  // try, the list would count as empty and Kids alone would be written.
  let fails = true;
  const getItem = async (key: string) => {
    if (fails) {
      fails = false;
      throw new Error("busy");
    }
    return storage.getItem(key);
  };
  const folders = createLocalFolders({ ...storage, getItem });
  await folders.add(picked("Kids"));
  expect(await folders.list()).toHaveLength(2);
});

/**
 * Has the same members as a listed share apart from the id, so that cases can compare the list
 * with { id, ...nas }.
 */
const nas: ShareFields = {
  label: "",
  host: "nas.local",
  port: 445,
  share: "Films",
  path: "",
  user: "ada",
  guest: false,
};

const openShares = () => {
  const storage = memoryStorage();
  const credentials = memoryCredentials();
  return { storage, credentials, shares: createNetworkShares(storage, createSecretStore(credentials)) };
};

test("a share's password lies in the credential store alone, and stays until it is replaced", async () => {
  const { storage, credentials, shares } = openShares();
  const { id } = await shares.add(nas, "secret");
  expect(id).toMatch(/^s[a-z\d]+$/);
  // The host differs in its capitals alone, which still counts as the same device, so null leaves
  // the password as it is.
  await shares.update(id, { ...nas, label: "Films", host: "NAS.local" }, null);
  expect(await shares.password(id)).toBe("secret");
  expect([...storage.texts.values()].join()).not.toContain("secret");
  await shares.remove(id);
  // Looks at the keys of the credential store, since a secret left behind wouldn't show in the
  // list of shares.
  expect([...credentials.texts.keys()]).toEqual([]);
});

test.each([
  ["another host", { host: "evil.local" }],
  ["another port", { port: 4450 }],
  ["guests", { guest: true }],
])("the password isn't kept for %s", async (_, changes) => {
  const { shares } = openShares();
  const { id } = await shares.add(nas, "secret");
  // Each row changes one thing, and null brings no new password, so the old one must go.
  await shares.update(id, { ...nas, ...changes }, null);
  expect(await shares.password(id)).toBeNull();
});

test("a share whose password can't be kept isn't saved, and one that was saved stays whole", async () => {
  const { shares, credentials } = openShares();
  const { id } = await shares.add(nas, "secret");
  // From here on no password can be set. Both calls below bring one, so they fail before the list
  // is written.
  credentials.state.refusing = true;
  await expect(shares.add(nas, "secret")).rejects.toThrow();
  await expect(shares.update(id, { ...nas, host: "other.local" }, "new")).rejects.toThrow();
  credentials.state.refusing = false;
  expect(await shares.list()).toEqual([{ id, ...nas }]);
  expect(await shares.password(id)).toBe("secret");
});

test.each([
  ["a new password", { host: "other.local" }, "new"],
  ["none", { guest: true }, null],
])("a share that can't be written has its old password, not %s", async (_, changes, password) => {
  const { shares, storage, credentials } = openShares();
  const { id } = await shares.add(nas, "secret");
  // Reading still works, so the update gets past the password and fails at the list. In the first
  // row the password has been replaced by then, in the second removed, and both must be undone.
  storage.broken.writing = true;
  await expect(shares.update(id, { ...nas, ...changes }, password)).rejects.toThrow();
  await expect(shares.add(nas, "another")).rejects.toThrow();
  expect(await shares.list()).toEqual([{ id, ...nas }]);
  // A single value also shows that the failed add left nothing: its id had no password before, so
  // "another" was removed again.
  expect([...credentials.texts.values()]).toEqual(["secret"]);
});

const film = { key: "saf:film", sizeBytes: 700 };

// The last column is the share seen, undefined where the file begins anew. The last row shows why
// 0 isn't the same: it resumes at 600 seconds, though no share can be told.
test.each([
  ["a minute into two hours", 60, 7200, undefined],
  ["half of it", 3600, 7200, 0.5],
  ["the credits", 7100, 7200, undefined],
  ["a while, of an unknown length", 600, 0, 0],
])("a file left after %s", async (_, positionSec, durationSec, share) => {
  const positions = createLocalPositions(memoryStorage());
  await positions.save(film, { positionSec, durationSec });
  expect(await positions.resumeSec(film)).toBe(share === undefined ? undefined : positionSec);
  expect(startedShare((await positions.all())[film.key], film.sizeBytes)).toBe(share);
  // Another file has taken its name.
  expect(await positions.resumeSec({ ...film, sizeBytes: 701 })).toBeUndefined();
});

test("of too many places, the one longest ago is forgotten", async () => {
  const position = { positionSec: 600, durationSec: 7200, sizeBytes: 1 };
  // The list is exactly full, and playedAt falls from 5000 to 3001, which makes saf:1999 the
  // oldest.
  const known = Array.from({ length: MAX_LOCAL_POSITIONS }, (_, at) => [
    `saf:${at}`,
    { ...position, playedAt: 5000 - at },
  ]);
  const storage = memoryStorage({ "velmoria-local-positions": JSON.stringify(Object.fromEntries(known)) });
  const positions = createLocalPositions(storage);
  // Saved with the present time, far above 5000, the film is the newest of 2001 entries, and one
  // has to go.
  await positions.save(film, position);
  const kept = Object.keys(await positions.all());
  expect([kept.length, kept.includes(film.key), kept.includes("saf:1999")]).toEqual([MAX_LOCAL_POSITIONS, true, false]);
});
