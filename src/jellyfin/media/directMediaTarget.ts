/*
 * Turns a media target into the server path and query that fetch it, and on request into a
 * complete address. `directMediaTarget` checks the needed ids, then builds the request by kind,
 * leaving streams to `streamRequest`. `directMediaUrl` adds the token only at the end, so the
 * request itself can be passed on without one.
 */
import { DirectOperationError } from "../errors";
import { clampUnknownNumber, optionalStreamIndex, optionalString } from "../payloadRules";
import { serverPath } from "../request/serverPath";
import type { MediaRequest, MediaTarget } from "./MediaTarget";
import { streamRequest } from "./streamRequest";

/** The request that fetches a media file, without any token. */
export const directMediaTarget = (target: MediaTarget, serverUrl: string): MediaRequest => {
  // Needed for every kind, even for a stream whose ready address already names its item.
  const itemId = required(target.itemId, "itemId");
  switch (target.kind) {
    case "stream":
      return streamRequest(target, itemId, serverUrl);
    case "subtitle": {
      const sourceId = required(target.mediaSourceId, "mediaSourceId");
      // Index 0 is a valid track and passes, because `required` refuses only undefined.
      const index = required(optionalStreamIndex(target.subtitleStreamIndex), "subtitleStreamIndex");
      return {
        path: serverPath`/Videos/${itemId}/${sourceId}/Subtitles/${index}/Stream.${target.format ?? "vtt"}`,
        query: new URLSearchParams({ MediaSourceId: sourceId, CopyTimestamps: "true" }),
      };
    }
    case "download":
      return { path: serverPath`/Items/${itemId}/Download`, query: new URLSearchParams() };
    case "file":
      return { path: serverPath`/Items/${itemId}/File`, query: new URLSearchParams() };
    case "trickplay": {
      // A missing width becomes 320, and others are kept within 1 to 4096.
      const width = clampUnknownNumber(target.width, 1, 4096, 320);
      const index = clampUnknownNumber(target.index, 0, Number.MAX_SAFE_INTEGER, 0);
      const sourceId = optionalString(target.mediaSourceId);
      return {
        path: serverPath`/Videos/${itemId}/Trickplay/${width}/${index}.jpg`,
        query: new URLSearchParams(sourceId ? { MediaSourceId: sourceId } : {}),
      };
    }
    // Kinds without a case above, such as frames, have no plain address on the server.
    default:
      throw new DirectOperationError(`${target.kind} needs the Velmoria Companion plugin.`, 501);
  }
};

/**
 * Returns the value as it was given; an empty string counts as missing, the number 0 does not.
 */
const required = <Value extends string | number>(value: Value | undefined, field: string): Value => {
  const given = typeof value === "string" ? optionalString(value) : value;
  if (given === undefined) throw new DirectOperationError(`${field} is required.`);
  return given as Value;
};

/** The plain address of a media file. Players and images can't send headers, so the token stands in it. */
export const directMediaUrl = (target: MediaTarget, serverUrl: string, token?: string | null): string => {
  const { path, query } = directMediaTarget(target, serverUrl);
  // `set` replaces an ApiKey already in the query instead of adding a second.
  if (token) query.set("ApiKey", token);
  // An empty query stays an empty string, so no lone "?" ends the address.
  const text = query.toString();
  return serverUrl + path + (text && `?${text}`);
};
