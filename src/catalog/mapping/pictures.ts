import { backdropOf, type ImageUrls } from "../../jellyfin/images";
import type { JellyfinItem } from "../../jellyfin/items";

/** The widths that pictures are asked for in. */
export const IMAGE = {
  poster: 400,
  thumb: 600,
  backdrop: 1920,
  logo: 600,
  still: 400,
  season: 280,
  person: 300,
  /** An episode that stands alone. */
  episode: 720,
} as const;

type Pictured = Pick<
  JellyfinItem,
  "Id" | "ImageTags" | "BackdropImageTags" | "ParentBackdropItemId" | "ParentBackdropImageTags"
>;

/** The addresses of items' pictures on one server. */
export type Pictures = {
  /** Empty where the item has none. */
  primary(item: Pictured, width: number): string;
  backdrop(item: Pictured, width: number): string | null;
  thumb(item: Pictured, width: number): string | null;
  logo(item: Pictured, width: number): string | null;
};

type Builder = "buildPrimaryImageUrl" | "buildBackdropImageUrl" | "buildThumbImageUrl" | "buildLogoImageUrl";

/**
 * A library's titles need four addresses each, thousands in all, which differ in nothing but an id and a tag. So each
 * form of address is built once, for a sample, and filled in from then on. The forms follow the session and what the
 * server offers: make them anew for each answer of the server.
 */
export const picturesFrom = (urls: Pick<ImageUrls, Builder>, { serverUrl }: { serverUrl: string }): Pictures => {
  const address = (builder: Builder) => {
    const build = urls[builder];
    const forms = { tagged: new Map<number, Form>(), untagged: new Map<number, Form>() };
    return (item: Pictured, width: number, id: string, tag?: string) => {
      if (ODD.test(id) || (tag && ODD.test(tag))) return build(serverUrl, item, width);
      const known = tag ? forms.tagged : forms.untagged;
      let form = known.get(width);
      if (!form) {
        form = toForm(build(serverUrl, sampleItem(tag && SAMPLE_TAG), width) ?? "");
        known.set(width, form);
      }
      return form(id, tag);
    };
  };
  const primary = address("buildPrimaryImageUrl");
  const backdrop = address("buildBackdropImageUrl");
  const thumb = address("buildThumbImageUrl");
  const logo = address("buildLogoImageUrl");

  return {
    primary(item, width) {
      const tag = item.ImageTags?.Primary;
      // Replies that name no pictures at all may come from a server that wasn't asked for them.
      return !item.ImageTags || tag ? (primary(item, width, item.Id, tag) ?? "") : "";
    },
    backdrop(item, width) {
      const found = backdropOf(item);
      return found && backdrop(item, width, found.itemId, found.tag);
    },
    thumb(item, width) {
      const tag = item.ImageTags?.Thumb;
      return tag ? thumb(item, width, item.Id, tag) : null;
    },
    logo(item, width) {
      const tag = item.ImageTags?.Logo;
      return tag ? logo(item, width, item.Id, tag) : null;
    },
  };
};

/** What keeps an id or a tag from standing in an address as it is. */
const ODD = /[^\w-]/;
const SAMPLE_ID = "sample-id";
const SAMPLE_TAG = "sample-tag";

const sampleItem = (tag = ""): Pictured => ({
  Id: SAMPLE_ID,
  ImageTags: { Primary: tag, Thumb: tag, Logo: tag },
  BackdropImageTags: [tag],
});

type Form = (id: string, tag?: string) => string;

const toForm = (sample: string): Form => {
  const [start, afterId = ""] = sample.split(SAMPLE_ID);
  const [middle, end] = afterId.split(SAMPLE_TAG);
  return end === undefined ? (id) => start + id + middle : (id, tag) => start + id + middle + tag + end;
};
