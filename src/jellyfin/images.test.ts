/*
 * Pins the exact picture addresses that createImageUrls makes, for a server whose gate opens the
 * plugin's picture routes and for one whose gate doesn't. Both sets of builders share one server
 * address and one tag, and the gate is a constant, so nothing here waits for a reply or depends on
 * the order of the tests. The closing table checks backdropWidth by itself.
 */
import { expect, test } from "vitest";
import { backdropWidth, createImageUrls } from "./images";

/**
 * The closing slash has to be gone from the addresses below: the paths begin with one of their
 * own, and both would stand side by side.
 */
const server = "https://media.example/jellyfin/";
/**
 * With 32 letters and digits this passes as a real tag; one shorter than 8 characters would be
 * dropped.
 */
const tag = "0123456789abcdef0123456789abcdef";
/**
 * No screen is given, so backdrops keep the width asked for.
 */
const urls = (pluginImages: boolean) => createImageUrls({ gatesOf: () => ({ pluginImages }) });
const plain = urls(false);
const plugin = urls(true);

test("pictures come from the plugin where there is one, else from the server itself", () => {
  expect(plain.buildPrimaryImageUrl(server, { Id: "abc" }, 300)).toBe(
    "https://media.example/jellyfin/Items/abc/Images/Primary?maxWidth=300&quality=88",
  );
  expect(plugin.buildPrimaryImageUrl(server, { Id: "abc", ImageTags: { Primary: tag } })).toBe(
    `https://media.example/jellyfin/Velmoria/Image/abc/Primary?maxWidth=640&quality=88&tag=${tag}`,
  );
});

test("a device that names no formats in its requests gets the one it wants by the address", () => {
  const { buildPrimaryImageUrl } = createImageUrls({ gatesOf: () => ({ pluginImages: false }), format: "Webp" });
  expect(buildPrimaryImageUrl(server, { Id: "abc" })).toBe(
    "https://media.example/jellyfin/Items/abc/Images/Primary?maxWidth=640&quality=88&format=Webp",
  );
});

test("logos and thumbs are asked for only where there are any", () => {
  const item = { Id: "abc", ImageTags: { Logo: tag } };
  expect(plain.buildLogoImageUrl(server, item)).toBe(
    `https://media.example/jellyfin/Items/abc/Images/Logo?maxWidth=900&quality=92&tag=${tag}`,
  );
  expect(plain.buildThumbImageUrl(server, item)).toBeNull();
  expect(plugin.buildLogoImageUrl(server, { Id: "abc" })).toBeNull();
});

// Quality 90 needs both a width of at least 1920 and a server without the plugin; each other row
// misses one of the two and gets 84.
test.each([
  [plain, 1920, 90],
  [plain, 1280, 84],
  [plugin, 1920, 84],
])("the server itself sends a large backdrop as it is, instead of drawing it anew", (builders, width, quality) => {
  const film = { Id: "film", BackdropImageTags: [tag] };
  expect(builders.buildBackdropImageUrl(server, film, width)).toContain(`?maxWidth=${width}&quality=${quality}&`);
});

test("an episode shows its series' backdrop", () => {
  // The episode's own tag is long enough to count as real, so only the series' id and tag in the
  // address prove that the parent wins.
  const episode = {
    Id: "episode",
    BackdropImageTags: ["another-real-tag"],
    ParentBackdropItemId: "series",
    ParentBackdropImageTags: [tag],
  };
  expect(plugin.buildBackdropImageUrl(server, episode)).toBe(
    `https://media.example/jellyfin/Velmoria/Image/series/Backdrop?maxWidth=1200&quality=84&tag=${tag}&index=0`,
  );
  // A tag as short as "x" is left out of the address, but the picture is still asked for. Only an
  // empty list without a parent gives null.
  expect(plain.buildBackdropImageUrl(server, { Id: "film", BackdropImageTags: ["x"] })).toBe(
    "https://media.example/jellyfin/Items/film/Images/Backdrop/0?maxWidth=1200&quality=84",
  );
  expect(plain.buildBackdropImageUrl(server, { Id: "film", BackdropImageTags: [] })).toBeNull();
});

test("users have pictures, too, and addresses can be made anew from what the device keeps", () => {
  // Slashes in an id are encoded, so it stays one segment of the path and can't lead to another
  // route.
  expect(plain.buildUserPrimaryImageUrl(server, "ana/../ben")).toBe(
    "https://media.example/jellyfin/Users/ana%2F..%2Fben/Images/Primary?maxWidth=96&quality=90",
  );
  expect(plugin.buildUserPrimaryImageUrl(server, "ana")).toBe(
    "https://media.example/jellyfin/Velmoria/UserImage/ana?maxWidth=96&quality=90",
  );

  const kept = { serverUrl: server, itemId: "abc", kind: "Backdrop" as const, maxWidth: 800, quality: 84, index: 2 };
  expect(plain.rebuildStoredImageUrl(kept)).toBe(
    "https://media.example/jellyfin/Items/abc/Images/Backdrop/2?maxWidth=800&quality=84",
  );
});

// The phone is small by its short side, 390, although 844 × 3 is 2532. The small TV is so by its
// long side, 1280, below 1440. The tablet passes with 1024 × 2 = 2048, and a screen without
// measures counts as large.
test.each([
  ["a phone", { width: 390, height: 844, pixelRatio: 3 }, 1280],
  ["a small TV", { width: 1280, height: 720 }, 1280],
  ["a monitor", { width: 1920, height: 1080, pixelRatio: 1 }, 1920],
  ["a sharp tablet", { width: 1024, height: 768, pixelRatio: 2 }, 1920],
  ["a screen that says nothing", {}, 1920],
  ["no page", undefined, 1920],
])("on %s a backdrop of 1920 is %j wide: %d", (_where, screen, width) => {
  expect(backdropWidth(1920, screen)).toBe(width);
});
