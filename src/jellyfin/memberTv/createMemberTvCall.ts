import { isRecord } from "../../lib/isRecord";
import type { PluginRoutes } from "../plugin/createPluginRoutes";
import { type PluginReply, pluginJson } from "../plugin/pluginJson";
import { FAILED, MemberTvError, UNREACHABLE } from "./MemberTvError";

const TIMEOUT_MS = 30_000;
const LONGEST_SENTENCE = 300;

export type MemberTvClient = Pick<PluginRoutes, "pluginFetch">;
export type MemberTvCallOptions = { timeoutMs?: number };

type Call = {
  method?: "POST" | "PUT" | "DELETE";
  body?: object;
  /** Whether a sentence of the plugin gives away what was entered: it isn't shown then. */
  repeats?: (sentence: string) => boolean;
};

/** Asks the plugin about members' television. `sentences` tell what a status means when the plugin says nothing. */
export const createMemberTvCall =
  (
    client: MemberTvClient,
    { timeoutMs = TIMEOUT_MS }: MemberTvCallOptions,
    sentences: Readonly<Record<number, string>> = {},
  ) =>
  async (path: string, { method, body, repeats = () => false }: Call = {}): Promise<PluginReply> => {
    const init = {
      method,
      headers: { Accept: "application/json", ...(body && { "Content-Type": "application/json" }) },
      body: body && JSON.stringify(body),
    };
    const reply = await pluginJson(client, path, init, timeoutMs).catch(() => {
      throw new MemberTvError(UNREACHABLE, { status: 0 });
    });
    if (reply.ok) return reply;

    const { status } = reply;
    const told = isRecord(reply.body) && typeof reply.body.error === "string" ? reply.body.error : "";
    const said = told && told.length <= LONGEST_SENTENCE && !repeats(told) ? told : null;
    const wait = status === 429 ? Number(reply.headers.get("Retry-After")) : 0;
    throw new MemberTvError(said ?? sentences[status] ?? FAILED, {
      status,
      said,
      retryAfterSec: Number.isFinite(wait) && wait > 0 ? wait : null,
    });
  };

/** What a good reply says; nothing for one without content. A page in its place, as a hotel's network sends, is none. */
export const contentOf = ({ status, json, body }: PluginReply): unknown => {
  if (!json && status !== 204) throw new MemberTvError(FAILED, { status });
  return body;
};

/** For an answer that has to be there. */
export const required = <Answer>(answer: Answer | null): Answer => {
  if (answer === null) throw new MemberTvError(FAILED, { status: 200 });
  return answer;
};
