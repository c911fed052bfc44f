import { isSensitiveMediaQueryKey } from "../../lib/isSensitiveMediaQueryKey";

/**
 * One text for every way to write the address of a file: two servers of one name, in any case, with or without tokens.
 * A path on a disk stays what it is.
 */
export const canonicalSourcePath = (path = ""): string => {
  const text = path.trim();
  if (!/^[a-z][a-z\d+.-]*:\/\//i.test(text)) return text.toLowerCase();
  try {
    const { hostname, pathname, searchParams } = new URL(text);
    const parts = decodeURIComponent(pathname)
      .split("/")
      .map((part) => part.trim())
      .filter(Boolean);
    const query = [...searchParams]
      .filter(([name]) => !isSensitiveMediaQueryKey(name))
      .map(([name, value]) => `${name.toLowerCase()}=${value}`)
      .sort();
    const place = `${hostname}|${parts.join("/") || "/"}`.toLowerCase();
    return query.length > 0 ? `${place}?${query.join("&")}` : place;
  } catch {
    return text.toLowerCase();
  }
};
