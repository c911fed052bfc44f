/*
 * Checks that an admin address comes only on the web, and only from an address that ends in
 * /account, with or without a slash.
 */
import { expect, test } from "vitest";
import { adminSiteUrl } from "./outsideLinks";

test.each([
  ["web", "https://join.example/account/", "https://join.example/admin"],
  ["web", "https://join.example/account", "https://join.example/admin"],
  ["web", "https://join.example/accounts", undefined],
  ["web", null, undefined],
  ["android", "https://join.example/account", undefined],
])("on %s, members of %s are administered at %s", (os, account, admin) => {
  expect(adminSiteUrl(os, account)).toBe(admin);
});
