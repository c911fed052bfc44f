/*
 * Issues addresses that carry their own permission in the path, for requests that can't send a
 * header. The POST route picks a maker by `kind`; the maker works out which path to open, and
 * `issue` stores a ticket for it in `state.tickets`. `findSession` later looks the ticket up there
 * and lends the request the session of whoever asked for it.
 */
import type { FastifyRequest } from "fastify";
import { randomId } from "../formats";
import { itemOf } from "../items/itemOf";
import { bodyOf } from "../request/authorization";
import { badRequest } from "../request/failures";
import type { Fields } from "../request/fields";
import type { Server } from "../Server";
import { ticketPath } from "./ticketPath";

/**
 * One hour, counted from the issue; using a ticket doesn't extend it.
 */
const LIFETIME_MS = 60 * 60_000;
const MEDIA_PATH = /^\/(videos|audio|items)\/[^/]+\//i;

export const addTickets = ({ app, state }: Server) => {
  /** A ticket opens every address below `path`, such as all segments of one film. */
  const issue = ({ session }: FastifyRequest, path: string) => {
    const id = randomId();
    const expiresAt = Date.now() + LIFETIME_MS;
    // The route isn't public, so the authorization hook has already refused callers without a
    // session.
    state.tickets.set(id, { session: session!, path, expiresAt });
    return { expiresAt, address: (rest = "") => ticketPath(id, path + rest) };
  };

  const itemPath = (body: Fields, service: string) => {
    // Without a `mediaSourceId` the item's own id stands in both places of the path.
    const { Id } = itemOf(state, body.text("itemId") ?? "");
    return `/Velmoria/${service}/${Id}/${body.text("mediaSourceId") ?? Id}`;
  };

  const kinds: Readonly<Record<string, (request: FastifyRequest, body: Fields) => object>> = {
    media: (request, body) => {
      const path = body.text("path") ?? "";
      // The ticket covers the folder, not just the file: "/Videos/abc/main.m3u8" gives
      // "/Videos/abc/", so segments beside the playlist open too.
      const folder = MEDIA_PATH.exec(path)?.[0];
      if (!folder) throw badRequest("path", "Only media can have a ticket.");
      const { expiresAt, address } = issue(request, folder);
      const query = new URLSearchParams(Object.entries(body.value("query") ?? {}));
      // Only what follows the folder is added, since `address` already puts the folder first.
      return { url: `${address(path.slice(folder.length))}?${query}`, expiresAt };
    },
    socket: (request) => {
      const { expiresAt, address } = issue(request, "/socket");
      return { url: address(), expiresAt };
    },
    frames: (request, body) => {
      const { expiresAt, address } = issue(request, itemPath(body, "Frames"));
      return { url: address("?format=jpg"), expiresAt };
    },
    subtitles: (request, body) => {
      const { expiresAt, address } = issue(request, itemPath(body, "Subtitles"));
      return {
        url: address("/Tracks"),
        streamUrl: address("/Cues?format=ndjson"),
        prefetchUrl: address("/Prefetch"),
        expiresAt,
      };
    },
  };

  app.post("/Velmoria/MediaTicket", { config: { feature: "mediaTickets" } }, async (request) => {
    const body = bodyOf(request);
    const make = kinds[body.text("kind") ?? ""];
    if (!make) throw badRequest("kind", "There is no such kind of ticket.");
    return make(request, body);
  });
};
