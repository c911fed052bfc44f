/*
 * Chooses a title's pictures at the widths in `IMAGE`, falling back from the specific to the
 * general and ending at the poster. That may itself be an empty text, so callers can't count on an
 * address.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import type { Title } from "../../source/contract/titles";
import { IMAGE, type Pictures } from "./pictures";

/** A title's pictures; where one is missing, the next best stands in for it. */
export const images = (
  item: JellyfinItem,
  pictures: Pictures,
): Pick<Title, "poster" | "backdrop" | "thumb"> & { logo: string | undefined; namedThumb: true | undefined } => {
  const poster = pictures.primary(item, IMAGE.poster);
  const thumb = pictures.thumb(item, IMAGE.thumb);
  return {
    poster,
    backdrop: pictures.backdrop(item, IMAGE.backdrop) ?? poster,
    thumb: thumb ?? pictures.backdrop(item, IMAGE.thumb) ?? poster,
    logo: pictures.logo(item, IMAGE.logo) ?? undefined,
    namedThumb: thumb ? true : undefined,
  };
};

/** The pictures of the series that an episode belongs to. */
export const seriesImages = (episode: JellyfinItem, pictures: Pictures): Pick<Title, "poster" | "backdrop"> => {
  const seriesId = episode.SeriesId || episode.Id;
  // `ImageTags` is present even if the tag is undefined, so `primary` answers with an empty text
  // rather than an untagged address.
  const series = { Id: seriesId, ImageTags: { Primary: episode.SeriesPrimaryImageTag } };
  const withBackdrop = {
    Id: seriesId,
    ParentBackdropItemId: episode.ParentBackdropItemId || seriesId,
    ParentBackdropImageTags: episode.ParentBackdropImageTags,
  };
  const poster = pictures.primary(series, IMAGE.poster);
  return { poster, backdrop: pictures.backdrop(withBackdrop, IMAGE.backdrop) ?? poster };
};
