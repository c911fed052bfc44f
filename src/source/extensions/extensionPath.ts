const MAX_LENGTH = 500;
const PATH = /^\/Velmoria\/[\w.~/-]+(\?[\w.~/?=&%+-]*)?$/;
const IMAGES = ["/Velmoria/Image/", "/Velmoria/UserImage/", "/Velmoria/games/igdb/image/"];
/** An image's address goes out without the app's headers, and must carry no secret instead. */
const SECRET = /[?&][^=]*(api_?key|token)=/i;

/** An address below the companion plugin's own, and no other. */
export const isExtensionPath = (value: unknown): value is string =>
  typeof value === "string" &&
  value.length <= MAX_LENGTH &&
  PATH.test(value) &&
  !value.includes("..") &&
  !value.includes("//");

export const isExtensionImage = (value: unknown): value is string =>
  isExtensionPath(value) && IMAGES.some((prefix) => value.startsWith(prefix)) && !SECRET.test(value);

/** Where a tab's content is read. */
export const extensionContentPath = (source: string, filter?: string) =>
  filter ? `${source}${source.includes("?") ? "&" : "?"}filter=${encodeURIComponent(filter)}` : source;
