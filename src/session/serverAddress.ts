import { isHomeHost } from "./homeAddress";
import { DEFAULT_SERVER, hostOf } from "./runtimeConfig";

export const NO_SERVER_ADDRESS = "Enter your server's address.";

/** What the address of the server's own web pages has behind that of the server. */
const WEB_PAGE = /\/web(\/.*)?$/i;

/** Quotes, brackets and the end of a sentence come along when an address is copied from a message. */
const AROUND = /^["'“”„‘’«»<(]+|["'“”‘’«»>).,;:!]+$/g;

/** Typed by hand, the slashes may be too few, or the whole twice. */
const PROTOCOL = /^(?:(https?):[/\\\s]*)+/i;

/** The parts of what people type, or copy from their browser or a message. `protocol` only where it says one. */
const readAddress = (typed: string) => {
  const address = typed.normalize("NFKC").replace(/\s/g, "").replace(AROUND, "");
  const protocol = PROTOCOL.exec(address)?.[1];
  const bare = address
    .replace(PROTOCOL, "")
    .replace(/[?#].*$/, "")
    .replace(WEB_PAGE, "")
    .replace(/^\/+|\/+$/g, "");
  return { protocol, bare };
};

/** Turns a typed address into a server's URL. Empty only where there is no default either. */
export const serverAddressToUrl = (address: string, fallback = DEFAULT_SERVER): string => {
  const { protocol = "https", bare } = readAddress(address);
  if (bare) return `${protocol}://${bare}`;
  return fallback.trim() ? serverAddressToUrl(fallback, "") : "";
};

const PORT = ":8096";

/**
 * The URLs that somebody may have meant, the likeliest first. Few servers at home have a certificate, and most listen at a
 * port that nobody types; beyond the home network nothing is sent in the clear unless the address says so.
 */
export const urlsMeant = (address: string): string[] => {
  const url = serverAddressToUrl(address);
  const [secure, plain] = [url.replace(/^http:/i, "https:"), url.replace(/^https:/i, "http:")];
  const { protocol } = readAddress(address);
  const isPlain = /^http:/i.test(url);
  if (!isHomeHost(hostOf(url)) || (protocol && !isPlain)) return isPlain ? [plain, secure] : [secure];
  const atItsPort = /^http:\/\/[^/]*:\d+(\/|$)/i.test(plain) ? [] : [plain.replace(/^http:\/\/[^/]+/i, `$&${PORT}`)];
  return [...(isPlain ? [plain, secure] : [secure, plain]), ...atItsPort];
};

/** The address as people read it, and as some of what the device keeps for them is named. */
export const withoutProtocol = (serverUrl: string) => serverUrl.replace(/^https?:\/\//i, "");

/** What the server field of the sign-in screen starts with. */
export const initialServerField = (address?: string | null, fallback = DEFAULT_SERVER) =>
  address?.trim() || fallback.trim();
