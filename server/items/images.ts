/*
 * Answers requests for the pictures of items and users. A route turns its path or query into a
 * picture's file name; sendPicture then sets the caching headers, has the name drawn at the wished
 * size and format, and sends the bytes or a bare 304. The item routes find the name with pictureOf
 * and raise a 404 that tells the kind, while the user routes leave a missing name to sendPicture.
 */
import type { FastifyReply, FastifyRequest } from "fastify";
import { readId } from "../formats";
import type { PictureKind } from "../library/Library";
import { programmePictures } from "../livetv/guide";
import { PUBLIC_FILE } from "../request/authorization";
import { Failure, notFound } from "../request/failures";
import type { Server } from "../Server";
import { findUser } from "../sessions/users";
import type { State } from "../state";
import { drawPicture } from "./drawPicture";
import { itemOf } from "./itemOf";

/** Pictures never change, so that any date does. */
const DRAWN_AT = Date.UTC(2026, 0, 1);

export const sendPicture = async (request: FastifyRequest, reply: FastifyReply, fileName: string | undefined) => {
  if (!fileName) throw notFound();
  const { fields, headers } = request;
  // A header holds no letters but Latin ones.
  const tag = encodeURIComponent(fields.text("tag") ?? "");
  // The tag is part of the address, so a reply with one may be kept for a year. Vary is needed
  // because one address gives different formats, depending on Accept.
  reply
    .header("Cache-Control", tag ? "public, max-age=31536000, immutable" : "public")
    .headers(tag ? { ETag: `"${tag}"` } : {})
    .header("Vary", "Accept")
    .header("Last-Modified", new Date(DRAWN_AT).toUTCString());
  const { type, bytes } = await drawPicture(fileName, {
    width: fields.number("maxWidth") ?? fields.number("fillWidth") ?? fields.number("width"),
    quality: fields.number("quality"),
    acceptsWebp: /image\/webp/i.test(headers.accept ?? "") || fields.text("format")?.toLowerCase() === "webp",
  });
  // Either header is enough. Without a date, Date.parse gives NaN, and NaN compares as false, so
  // the bytes are sent.
  const isKnown =
    (tag && headers["if-none-match"] === `"${tag}"`) || Date.parse(headers["if-modified-since"] ?? "") >= DRAWN_AT;
  return isKnown ? reply.code(304).type(type).send() : reply.type(type).send(bytes);
};

/**
 * An index other than 0 gives undefined, and so does the NaN of an index that is no number. A
 * programme's own picture is looked for first and is used whatever the kind; itemOf throws if
 * neither knows the id.
 */
export const pictureOf = (state: State, itemId: string, kind: string, index = 0) =>
  index === 0
    ? (programmePictures(state).get(itemId) ?? itemOf(state, itemId).pictures[kind as PictureKind])
    : undefined;

export const userPicture = (userId: string | undefined) => findUser(readId(userId ?? "") ?? "")?.picture;

export const addImages = ({ app, state }: Server) => {
  type ImageRequest = FastifyRequest<{ Params: { itemId: string; kind: string; index?: string } }>;
  const answer = async (request: ImageRequest, reply: FastifyReply) => {
    const { itemId, kind, index } = request.params;
    const picture = pictureOf(state, itemId, kind, Number(index ?? 0));
    if (!picture) throw new Failure(404, `${itemOf(state, itemId).Name} does not have an image of type ${kind}`);
    return sendPicture(request, reply, picture);
  };
  app.get("/Items/:itemId/Images/:kind", PUBLIC_FILE, answer);
  app.get("/Items/:itemId/Images/:kind/:index", PUBLIC_FILE, answer);

  app.get<{ Params: { userId: string } }>("/Users/:userId/Images/Primary", PUBLIC_FILE, async (request, reply) =>
    sendPicture(request, reply, userPicture(request.params.userId)),
  );
  app.get("/UserImage", PUBLIC_FILE, async (request, reply) =>
    sendPicture(request, reply, userPicture(request.fields.text("userId"))),
  );
};
