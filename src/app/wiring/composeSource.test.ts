/*
 * Checks how the Source is put together from groups of operations, and how a group behaves whose
 * code comes later. Small objects with one method each stand for the groups.
 */
import { expect, test, vi } from "vitest";
import { loadedLater } from "../../lib/loadedLater";
import type { ProfileTile } from "../../source/contract/profiles";
import { composeSource } from "./composeSource";

const home = { getStorage: async () => "home" };
const naming = (userName: string) => ({ getProfiles: () => [{ userName } as ProfileTile] });

test("the Source has what each group brings, and no two may bring the same", () => {
  const source = composeSource(naming("Ana"), home);
  // The call below is for the type checker alone: if it were allowed, the expected error would be
  // missing and the check would fail.
  expect(source).toEqual({ getProfiles: expect.any(Function), getStorage: home.getStorage });
  // @ts-expect-error: two groups have "getProfiles"
  composeSource(naming("Ana"), home, naming("Ben"));
});

test("operations that come later are loaded once, and again after a failure; from then on they are asked at once", async () => {
  let loads = 0;
  const group = loadedLater<typeof home>({ getStorage: true }, async () => {
    loads += 1;
    // Only the first load fails, which shows that a failure isn't kept.
    if (loads === 1) throw new Error("no connection");
    return home;
  });
  expect(loads).toBe(0);
  await expect(group.getStorage()).rejects.toThrow("no connection");
  // Both calls come before the second load is done and share it, so the count is 2 and not 3.
  expect(await Promise.all([group.getStorage(), group.getStorage()])).toEqual(["home", "home"]);
  expect(loads).toBe(2);

  const asked = vi.spyOn(home, "getStorage");
  // Not awaited: the loaded group has to be asked within the call itself, not a promise later.
  void group.getStorage();
  expect(asked).toHaveBeenCalledOnce();
});
