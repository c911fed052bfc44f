import { isSensitiveMediaQueryKey } from "../../lib/isSensitiveMediaQueryKey";
import { DirectOperationError } from "../errors";
import type { MediaRequest } from "./MediaTarget";

/** Reads a ready media address into its path below the server's address and its query, without any token. */
export const parseStreamUrl = (streamUrl: string, serverUrl: string): MediaRequest => {
  const text = streamUrl.trim().replace(/^media:/i, "");
  const isRelative = text.startsWith("/");
  const server = new URL(serverUrl);
  const url = isRelative ? new URL(text, server) : new URL(text);
  if (url.origin !== server.origin) {
    throw new DirectOperationError("streamUrl must point at the configured Jellyfin server.");
  }
  const path = isRelative ? url.pathname : belowBase(url.pathname, server.pathname);
  if (!/^\/(videos|audio)\//i.test(path)) {
    throw new DirectOperationError("streamUrl must point at a Jellyfin media endpoint.");
  }
  const query = new URLSearchParams();
  for (const [name, value] of url.searchParams) {
    if (!isSensitiveMediaQueryKey(name)) query.set(name, value);
  }
  return { path, query };
};

/** A server may live under a path of its own, which an absolute address repeats. */
const belowBase = (path: string, base: string): string => {
  const prefix = base.replace(/\/+$/, "");
  return path.startsWith(`${prefix}/`) ? path.slice(prefix.length) : path;
};
