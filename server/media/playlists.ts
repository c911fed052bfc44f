import type { FastifyRequest } from "fastify";

export const PLAYLIST = "application/vnd.apple.mpegurl";

/** Addresses in a playlist are relative and carry the query on, and with it the token. */
export const queryOf = ({ originalUrl }: FastifyRequest) => originalUrl.slice(originalUrl.indexOf("?"));
