import { isPlainName } from "../device/isPlainName";

/** The file that a link such as "velmoria-debug://play-file/film.mkv" names; undefined for any other link. */
export const appFileOf = (link: string) => {
  const [, segment = ""] = /^velmoria-debug:\/\/play-file\/([^/?#]+)$/.exec(link) ?? [];
  try {
    const name = decodeURIComponent(segment);
    return isPlainName(name) ? name : undefined;
  } catch {
    return undefined;
  }
};
