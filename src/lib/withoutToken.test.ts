/*
 * Checks that a token goes however its name is spelt, that the other parameters keep their order,
 * and that a relative address gives undefined instead of throwing.
 */
import { expect, test } from "vitest";
import { withoutToken } from "./withoutToken";

test.each(["api_key", "ApiKey", "X-Emby-Token", "token"])("takes %s out of a picture's address", (name) => {
  expect(withoutToken(`https://server/cover?tag=1&${name}=secret&quality=90`)).toBe(
    "https://server/cover?tag=1&quality=90",
  );
});

test("an address that can't be read is none", () => {
  expect(withoutToken("cover?token=secret")).toBeUndefined();
});
