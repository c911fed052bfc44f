import { isRecord } from "../../lib/isRecord";
import type { BuiltRequest, Connection } from "../request/createConnection";

type Call = Connection["call"];

const isEmpty = (reply: unknown) => isRecord(reply) && Array.isArray(reply.Items) && reply.Items.length === 0;

/**
 * Servers look for their channels in a folder that they know by its name in the request's language. It was named in the
 * server's own, or in that of whoever set the channels up: most likely the one that this device speaks.
 */
export const createChannelCall = (call: Call): Call => {
  let languages = { usual: "*", other: new Intl.DateTimeFormat().resolvedOptions().locale };
  /** The last reply had something: an empty one then means what it says. */
  let isSure = false;
  const callIn = (language: string, { path, init }: BuiltRequest) => {
    const headers = new Headers(init?.headers);
    headers.set("Accept-Language", language);
    return call({ path, init: { ...init, headers } });
  };

  return async (request) => {
    const { usual, other } = languages;
    const reply = await callIn(usual, request);
    const wasSure = isSure;
    isSure = !isEmpty(reply);
    if (isSure || wasSure) return reply;
    const second = await callIn(other, request);
    if (!isEmpty(second)) languages = { usual: other, other: usual };
    return second;
  };
};
