import { DEFAULT_SERVER } from "./runtimeConfig";

export const NO_SERVER_ADDRESS = "Enter your server's address.";

/** What the address of the server's own web pages has behind that of the server. */
const WEB_PAGE = /\/web(\/(index\.html)?)?$/i;

/** Turns what people type or copy from their browser into a server's URL. Empty only where there is no default either. */
export const serverAddressToUrl = (address: string, fallback = DEFAULT_SERVER): string => {
  const bare = address
    .trim()
    .replace(/[?#].*$/, "")
    .replace(WEB_PAGE, "")
    .replace(/\/+$/, "");
  if (bare) return /^https?:\/\//i.test(bare) ? bare : `https://${bare}`;
  return fallback.trim() ? serverAddressToUrl(fallback, "") : "";
};

/** The address as people read it, and as some of what the device keeps for them is named. */
export const withoutProtocol = (serverUrl: string) => serverUrl.replace(/^https?:\/\//i, "");

/** What the server field of the sign-in screen starts with. */
export const initialServerField = (address?: string | null, fallback = DEFAULT_SERVER) =>
  address?.trim() || fallback.trim();
