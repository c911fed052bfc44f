import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { JellyfinRequestError, JellyfinTimeoutError } from "../../../jellyfin/errors";
import { isRecord } from "../../../lib/isRecord";
import { withTimeout } from "../../../lib/withTimeout";
import type { SourceContext } from "../../../source/SourceContext";

/** Long enough for a search for releases, and for a large save over a slow line. */
const LONGEST_MS = 120_000;

const NOT_AVAILABLE = "Not available on this server.";

const isRequestsRoute = (path: string) => path.startsWith("/games/requests/");

/** `message` is for people; `status` is missing where the server wasn't asked. */
export const gamesError = (message: string, status?: number) => Object.assign(new Error(message), { status });

/** What a refusal says in the plugin's own words, where it has any. */
export const toldBy = async (response: Response, fields: readonly string[]): Promise<string | undefined> => {
  const body: unknown = await response.json().catch(() => null);
  const told = isRecord(body) ? fields.map((field) => body[field]).find(Boolean) : undefined;
  return typeof told === "string" ? told : undefined;
};

/** A refusal in the plugin's own words, or in ours for what it lacks. Otherwise people are told by its status. */
export const refusalOf = async (response: Response, path: string, whenMissing?: string) => {
  const { status } = response;
  const told = (await toldBy(response, ["error", "message"])) ?? (status === 404 ? whenMissing : undefined);
  return told ? gamesError(told, status) : new JellyfinRequestError(status, path, "");
};

const textOf = (body: unknown): RequestInit => ({
  headers: { "Content-Type": "application/json" },
  body: JSON.stringify(body),
});

/** A view sends exactly the bytes that it covers. */
const bytesOf = (body: Uint8Array): RequestInit => ({
  headers: { "Content-Type": "application/octet-stream" },
  body: body as Uint8Array<ArrayBuffer>,
});

/** Asks the companion plugin about games. */
export const createGamesTransport = (context: Pick<SourceContext, "client" | "gates">) => {
  /** What a refusal means is up to `read`. One answer that never comes must not hold up all later saves. */
  const gamesFetch = async <Reply>(
    path: string,
    body: unknown,
    read: (response: Response) => Promise<Reply>,
    client: Pick<JellyfinClient, "pluginFetch"> = context.client(),
  ): Promise<Reply> => {
    const { pluginRequests, pluginGames } = context.gates();
    if (!(isRequestsRoute(path) ? pluginRequests : pluginGames)) throw gamesError(NOT_AVAILABLE);
    const sent = body instanceof Uint8Array ? bytesOf(body) : textOf(body);
    return withTimeout(LONGEST_MS, async (signal) => {
      try {
        const address = isRequestsRoute(path) ? `/Sources${path}` : path;
        return await read(await client.pluginFetch(address, { method: "POST", ...sent, signal }));
      } catch (error) {
        throw signal.aborted ? new JellyfinTimeoutError(LONGEST_MS, path) : error;
      }
    });
  };

  const gamesPost = <Reply>(path: string, body: object = {}, client?: Pick<JellyfinClient, "pluginFetch">) =>
    gamesFetch(
      path,
      body,
      async (response): Promise<Reply> => {
        if (response.ok) return (await response.json()) as Reply;
        throw await refusalOf(response, path, NOT_AVAILABLE);
      },
      client,
    );

  return { gamesFetch, gamesPost };
};
