import { vi } from "vitest";

type SentRequest = {
  /** Method, host and path, as in "GET media.example/Users/Me". */
  line: string;
  /** The access token in its Authorization header. */
  token: string | null;
  deviceId: string | null;
  query: URLSearchParams;
  body: Record<string, unknown>;
};

type Answer = (request: SentRequest) => unknown;

const field = (headers: Headers, name: string) =>
  new RegExp(`\\b${name}="([^"]*)"`).exec(headers.get("Authorization") ?? "")?.[1] ?? null;

const refusal = (status: number) => new Response("", { status });

/**
 * Servers on any host, where everybody whose password is "secret" has an account of the same name. They take the
 * tokens that they have issued, each its own. Further routes, by method and path, answer for all of them.
 */
export const fakeServers = (routes: Record<string, Answer> = {}) => {
  const sent: SentRequest[] = [];
  /** Users by token, such as "media.example-1". */
  const tokens = new Map<string, string>();
  /** By secret: who approved the code, once somebody has. */
  const codes = new Map<string, string | null>();
  let issued = 0;

  const signIn = (host: string, user: string) => {
    issued += 1;
    const token = `${host}-${issued}`;
    tokens.set(token, user);
    return { AccessToken: token, User: { Id: user, Name: user } };
  };
  const approvedBy = (secret: unknown) => codes.get(String(secret));

  const answers: Record<string, (request: SentRequest, host: string) => unknown> = {
    "GET /System/Info/Public": () => ({
      Id: "server",
      ServerName: " Attic ",
      Version: "12.0",
      ProductName: "Jellyfin Server",
    }),
    "GET /QuickConnect/Enabled": () => true,
    "POST /QuickConnect/Initiate": () => {
      const Secret = `secret-${codes.size + 1}`;
      codes.set(Secret, null);
      return { Secret, Code: "123456" };
    },
    "GET /QuickConnect/Connect": ({ query }) =>
      codes.has(query.get("Secret") ?? "") ? { Authenticated: Boolean(approvedBy(query.get("Secret"))) } : refusal(404),
    "POST /Users/AuthenticateWithQuickConnect": ({ body }, host) => signIn(host, approvedBy(body.Secret) ?? ""),
    "POST /Users/AuthenticateByName": ({ body }, host) =>
      body.Pw === "secret" ? signIn(host, String(body.Username)) : refusal(401),
    "GET /Users/Me": ({ token }) => ({ Id: tokens.get(token ?? ""), Name: tokens.get(token ?? "") }),
    "POST /Sessions/Logout": ({ token }) => {
      tokens.delete(token ?? "");
      return undefined;
    },
    ...routes,
  };
  const isOpen = (route: string) => /QuickConnect|AuthenticateByName|System|Velmoria/.test(route);

  vi.stubGlobal("fetch", async (address: string, { method = "GET", headers, body }: RequestInit = {}) => {
    const { host, pathname, searchParams } = new URL(address);
    const given = new Headers(headers);
    const request: SentRequest = {
      line: `${method} ${host}${pathname}`,
      token: field(given, "Token"),
      deviceId: field(given, "DeviceId"),
      query: searchParams,
      body: JSON.parse(typeof body === "string" ? body : "{}"),
    };
    sent.push(request);
    const route = `${method} ${pathname}`;
    const isOwnToken = request.token?.startsWith(host) && tokens.has(request.token);
    if (!isOpen(route) && !isOwnToken) return refusal(401);
    const answer = answers[route];
    if (!answer) return refusal(404);
    const reply = await answer(request, host);
    if (reply instanceof Response) return reply;
    return reply === undefined ? new Response(null, { status: 204 }) : new Response(JSON.stringify(reply));
  });

  return {
    sent,
    lines: () => sent.map(({ line }) => line),
    /** The tokens that servers still take. */
    tokens,
    approve: (user: string) => {
      for (const [secret, approver] of codes) codes.set(secret, approver ?? user);
    },
  };
};
