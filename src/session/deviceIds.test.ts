/*
 * Checks how an installation's device id is made, kept and replaced, and how a profile's id is
 * derived from it. Storage is in memory, and suffixes are fed in where the result must be exact.
 */
import { expect, test } from "vitest";
import { memoryStorage } from "../platform/testing/memoryStorage";
import { createInstallId } from "./createInstallId";
import { DEVICE_ID_STORAGE_KEY, deviceIdForNewProfile, isDeviceId } from "./deviceIds";

const createId = (storage: ReturnType<typeof memoryStorage>, prefix = "web-") => createInstallId({ storage, prefix });

test("an installation keeps its id", async () => {
  const storage = memoryStorage();
  const id = await createId(storage).restore();
  expect(id).toMatch(/^web-[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);

  const next = createId(storage);
  await next.restore();
  expect(next.current()).toBe(id);
});

// Seven characters are one too few, 129 are one too many, and a space is outside the allowed set.
test.each(["short-7", "x".repeat(129), "with a space"])("the stored id %j is replaced", async (stored) => {
  const storage = memoryStorage({ [DEVICE_ID_STORAGE_KEY]: stored });
  const id = await createId(storage).restore();
  expect(isDeviceId(id)).toBe(true);
  expect(storage.texts.get(DEVICE_ID_STORAGE_KEY)).toBe(id);
});

test("without its storage the id holds for the run", async () => {
  const storage = memoryStorage();
  storage.broken.reading = true;
  const installId = createId(storage);
  expect(await installId.restore()).toBe(installId.current());
});

test("a profile's id is the installation's with an end of its own", () => {
  // The first suffix gives an id that is taken, so the loop draws again and ends on the second.
  const suffixes = ["taken0", "free00"];
  expect(deviceIdForNewProfile("web-install", ["web-install-taken0"], () => suffixes.shift() ?? "")).toBe(
    "web-install-free00",
  );
  // The dash and six characters need 7 places, so 128 are cut to 121 and the whole stays at 128.
  expect(deviceIdForNewProfile("x".repeat(128), [])).toMatch(/^x{121}-[\da-z]{6}$/);
});
