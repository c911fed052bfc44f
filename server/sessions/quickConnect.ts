/*
 * Signs a device in without a password. The device starts a request and is given a secret and a
 * six-digit code; a signed-in user approves the code, and the device then trades the secret for a
 * session through `openSession`. The requests lie in one map, looked up by `state`, and the `user`
 * of a request doubles as its mark of approval. Between start and trade, `/QuickConnect/Connect`
 * tells the device whether that mark is set.
 */
import { randomBytes, randomInt } from "node:crypto";
import type { QuickConnectResult } from "@jellyfin/sdk/lib/generated-client/models";
import { createMemory } from "../createMemory";
import { dateText } from "../formats";
import { bodyOf, PUBLIC, viewerOf } from "../request/authorization";
import { Failure, innerError } from "../request/failures";
import type { Server } from "../Server";
import type { Client, State } from "../state";
import { clientOf, openSession } from "./signIn";
import { findUser, type User, userNamed } from "./users";

/**
 * A request of exactly this age is still found; one millisecond later `find` treats it as unknown.
 */
const LIFETIME_MS = 10 * 60_000;

type QuickConnectRequest = { secret: string; code: string; client: Client; startedAt: number; user?: User };

/** By their secrets. */
const requests = createMemory(() => new Map<string, QuickConnectRequest>());

const toResult = ({ secret, code, client, startedAt, user }: QuickConnectRequest): QuickConnectResult => ({
  Authenticated: user !== undefined,
  Secret: secret,
  Code: code,
  DeviceId: client.deviceId,
  DeviceName: client.device,
  AppName: client.name,
  AppVersion: client.version,
  DateAdded: dateText(startedAt),
});

const approveCode = (state: State, code: string, user: User) => {
  // The map is keyed by secret, so a code has to be looked for among the values.
  const request = [...requests(state).values()].find((candidate) => candidate.code === code);
  if (!request) throw innerError(404);
  // An approval is never overwritten: whoever approved first stays the user that will be signed
  // in.
  if (request.user) throw innerError(500);
  request.user = user;
};

export const addQuickConnect = ({ app, state }: Server) => {
  const find = (secret: string | undefined) => {
    const request = requests(state).get(secret ?? "");
    return request && request.startedAt + LIFETIME_MS >= Date.now() ? request : undefined;
  };

  app.get("/QuickConnect/Enabled", PUBLIC, async (_request, reply) => reply.type("application/json").send("true"));

  app.post("/QuickConnect/Initiate", PUBLIC, async (request) => {
    // `randomInt` leaves out its upper bound, so codes run from "000000" to "999999". The code
    // stays a string, as 42 has to read "000042" to match in `approveCode`.
    const started: QuickConnectRequest = {
      secret: randomBytes(32).toString("hex"),
      code: String(randomInt(1_000_000)).padStart(6, "0"),
      client: clientOf(request),
      startedAt: Date.now(),
    };
    requests(state).set(started.secret, started);
    return toResult(started);
  });

  app.get("/QuickConnect/Connect", PUBLIC, async ({ fields }) => {
    const request = find(fields.text("secret"));
    if (!request) throw new Failure(404, "Unknown secret");
    return toResult(request);
  });

  app.post("/QuickConnect/Authorize", async (request, reply) => {
    approveCode(state, request.fields.text("code") ?? "", findUser(viewerOf(request))!);
    return reply.type("application/json").send("true");
  });

  app.post("/Users/AuthenticateWithQuickConnect", PUBLIC, async (request) => {
    // Unknown, expired and not yet approved requests all end in the same 404.
    const { secret = "", user, client } = find(bodyOf(request).text("Secret")) ?? {};
    if (!user || !client) throw innerError(404);
    // Deleted before the session opens, so that a secret is good for one sign-in.
    requests(state).delete(secret);
    return openSession(state, user, client);
  });

  return {
    /** Approves a Quick Connect code. */
    approve: ({ code, user }: { code: string; user: string }) => approveCode(state, code, userNamed(user)),
  };
};
