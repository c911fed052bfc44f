import { isSensitiveMediaQueryKey } from "./isSensitiveMediaQueryKey";

/** For a picture whose address other apps and devices get to see. Servers show it without a token, too. */
export const withoutToken = (address: string | undefined): string | undefined => {
  if (!address) return undefined;
  try {
    const url = new URL(address);
    for (const name of [...url.searchParams.keys()]) if (isSensitiveMediaQueryKey(name)) url.searchParams.delete(name);
    return url.href;
  } catch {
    return undefined;
  }
};
