import type { Connection } from "../request/createConnection";
import { jsonInit } from "../request/jsonInit";
import { withQuery } from "../request/serverPath";
import { directMediaTarget, directMediaUrl } from "./directMediaTarget";
import type { MediaTarget, MediaTicket } from "./MediaTarget";

const TICKET_TIMEOUT_MS = 20_000;
/** A plain address works as long as its token; this has callers ask again now and then. */
const PLAIN_MEDIA_MS = 12 * 60 * 60_000;
const PLAIN_SOCKET_MS = 5 * 60_000;

export const createTickets = (connection: Connection) => {
  const { request } = connection;
  const { serverUrl, deviceId, plugin } = connection.options;

  const requestTicket = (body: unknown) =>
    request<MediaTicket>("/Velmoria/MediaTicket", jsonInit(body), TICKET_TIMEOUT_MS);

  const absolute = (url: string) => (url?.startsWith("/") ? serverUrl + url : url);

  return {
    /** A short-lived address of a media file, from the companion plugin where it issues them. */
    createMediaTicket: async (wanted: MediaTarget): Promise<MediaTicket> => {
      const target = wanted.kind === "stream" ? { ...wanted, deviceId } : wanted;
      if (!plugin?.[gateOf(target)]) {
        return {
          url: directMediaUrl(target, serverUrl, connection.token),
          expiresAt: Date.now() + PLAIN_MEDIA_MS,
        };
      }
      const ticket = await requestTicket(ticketBody(target, serverUrl));
      return {
        ...ticket,
        url: absolute(ticket.url),
        ...(ticket.streamUrl && { streamUrl: absolute(ticket.streamUrl) }),
        ...(ticket.prefetchUrl && { prefetchUrl: absolute(ticket.prefetchUrl) }),
      };
    },
    /** The address of the server's session websocket. */
    createSocketTicket: async (): Promise<MediaTicket> => {
      if (plugin?.media) {
        const ticket = await requestTicket({ kind: "socket" });
        return { ...ticket, url: toWebSocketUrl(serverUrl) + ticket.url };
      }
      // A server that is starting greets sockets before it takes the requests that follow.
      await request("/GetUtcTime", undefined, TICKET_TIMEOUT_MS);
      const path = withQuery("/socket", { ApiKey: connection.token || undefined, deviceId });
      return { url: toWebSocketUrl(serverUrl + path), expiresAt: Date.now() + PLAIN_SOCKET_MS };
    },
  };
};

const gateOf = (target: MediaTarget) =>
  target.kind === "frames" || target.kind === "subtitles" ? target.kind : "media";

const ticketBody = (target: MediaTarget, serverUrl: string) => {
  if (target.kind === "frames" || target.kind === "subtitles") {
    return { kind: target.kind, itemId: target.itemId, mediaSourceId: target.mediaSourceId };
  }
  // The plugin knows a whole file by its download.
  const known = target.kind === "file" ? ({ ...target, kind: "download" } as const) : target;
  const { path, query } = directMediaTarget(known, serverUrl);
  return { kind: "media", path, query: Object.fromEntries(query) };
};

/** http becomes ws, and https wss. */
const toWebSocketUrl = (url: string) => url.replace(/^http/i, "ws");
