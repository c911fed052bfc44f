/*
 * Holds the filled-in picture addresses against those that the image builders make directly, then
 * counts how often the builders are consulted for a large library. Together the tests guard both
 * sides of the shortcut: the same result, for far less work.
 */
import { describe, expect, test, vi } from "vitest";
import { gatesFor } from "../../jellyfin/capabilities/featureGates";
import { createImageUrls } from "../../jellyfin/images";
import type { JellyfinItem } from "../../jellyfin/items";
import { film } from "../testing/items";
import { mapTitle } from "./mapTitle";
import { picturesFrom } from "./pictures";

const session = { serverUrl: "https://media.example/jellyfin/" };
/**
 * Each picture gets its own letter, so a mixed-up tag changes the address.
 */
const tag = (letter: string) => letter.repeat(32);

/**
 * The last item's id and two of its tags hold characters outside `\w` and `-`, which sends them
 * past the stored forms to the builder itself.
 */
const items: JellyfinItem[] = [
  film("bare"),
  film("full", { ImageTags: { Primary: tag("a"), Logo: tag("b"), Thumb: tag("c") }, BackdropImageTags: [tag("d")] }),
  film("second", { ImageTags: { Primary: tag("e"), Logo: tag("f") }, BackdropImageTags: ["x"] }),
  film("episode", {
    ParentBackdropItemId: "series",
    ParentBackdropImageTags: [tag("1")],
    BackdropImageTags: [tag("2")],
  }),
  film("an odd/id", { ImageTags: { Primary: "odd tag&", Logo: "odd=tag" }, BackdropImageTags: [tag("3")] }),
];

describe.each([false, true])("with pictures from the plugin: %s", (pluginImages) => {
  const urls = createImageUrls({ gatesOf: () => ({ ...gatesFor(null), pluginImages }) });

  test("filled-in addresses are the very ones that the server is asked for otherwise", () => {
    // Shared by all items, so later ones are filled in from forms stored earlier.
    const pictures = picturesFrom(urls, session);
    for (const width of [400, 1920]) {
      for (const item of items) {
        const request = [session.serverUrl, item, width] as const;
        expect(pictures.primary(item, width)).toBe(urls.buildPrimaryImageUrl(...request));
        expect(pictures.backdrop(item, width)).toBe(urls.buildBackdropImageUrl(...request));
        expect(pictures.thumb(item, width)).toBe(urls.buildThumbImageUrl(...request));
        expect(pictures.logo(item, width)).toBe(urls.buildLogoImageUrl(...request));
      }
    }
  });
});

test("a large library doesn't build each address anew", () => {
  const gatesOf = vi.fn(() => gatesFor(null));
  const pictures = picturesFrom(createImageUrls({ gatesOf }), session);
  // This item has all four pictures, so 2000 titles ask for 8000 addresses, yet only four forms
  // need building.
  for (let index = 0; index < 2000; index++) mapTitle({ ...items[1]!, Id: `film-${index}` }, pictures);
  expect(gatesOf.mock.calls.length).toBeLessThan(10);
});
