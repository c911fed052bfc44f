/*
 * Drives signing in, Quick Connect and changes of profile through a test account whose servers are
 * made up. The servers log each request with its token and device id, so a test can check what was
 * sent to whom as well as what the app ended up with. The main rules are that a token stays with
 * its own server, that a failed attempt leaves the open session alone, and that a profile opens to
 * its own user or after its PIN.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { memoryCredentials } from "../../platform/testing/memoryCredentials";
import { memoryStorage } from "../../platform/testing/memoryStorage";
import { RUNTIME_CONFIG, SERVER_NOT_ALLOWED } from "../../session/runtimeConfig";
import { createTestServices } from "../../session/testing/createTestServices";
import { profileScreen } from "../../source/profiles/pickerRules";
import { ANOTHER_ACCOUNT, LOCKED_HERE, PIN_FIRST } from "./createSignIn";
import { createTestAccount } from "./testing/createTestAccount";

beforeEach(() => localStorage.clear());
afterEach(() => vi.useRealTimers());

const home = "https://home.example";
const cabin = "https://cabin.example";

/** Ana's session on her home server is open; Ben has a profile on another one. */
const setUp = async (routes = {}) => {
  // `routes` replaces single answers of the made-up servers, by method and path.
  const account = await createTestAccount(routes);
  await account.source.signIn(cabin, "ben", "secret");
  await account.source.signIn(home, "ana", "secret");
  // Empties the log in place, so the tests see just what was sent after both sign-ins. Ana came
  // last, so hers is the open session.
  account.servers.sent.length = 0;
  // A profile's id joins its server's address and its user's id with a bar.
  const benId = `${cabin}|ben`;
  return { ...account, benId, anaToken: account.session().token };
};

/** What went to a host, with the tokens that it got. */
const seenBy = ({ servers }: Awaited<ReturnType<typeof setUp>>, host: string) =>
  servers.sent.filter(({ line }) => line.includes(` ${host}/`)).map(({ line, token }) => [line, token]);

test("a first sign-in opens the session of a new profile", async () => {
  const { source, session, servers } = await createTestAccount();
  expect(source.getSession()).toBeNull();
  const summary = await source.signIn("home.example/", "ana", "secret");
  expect(summary).toMatchObject({ userId: "ana", userName: "ana", server: "home.example", isAdmin: false });
  expect(source.getSession()).toEqual(summary);
  expect(source.getProfiles()).toMatchObject([{ id: `${home}|ana`, active: true, signedOut: false }]);
  expect(servers.tokens.has(session().token!)).toBe(true);
  expect(source.features.quickConnect).toBe(true);
});

test("a first sign-in is one step: nobody is asked in between who is watching", async () => {
  const { source, context } = await createTestAccount();
  // Collects the screen that each change of state would show, in order of first appearance. Were
  // the profile announced before its session, another screen would turn up between the two.
  const shown = new Set<string>();
  context.subscribe(() => {
    const profiles = source.getProfiles().length;
    shown.add(profileScreen({ signedIn: source.getSession() !== null, profiles, pickerOpen: false }));
  });
  await source.signIn(home, "ana", "secret");
  expect([...shown]).toEqual(["sign-in", "app"]);
});

test("a wrong password uses up no device, and leaves nobody signed in", async () => {
  const { source, servers } = await createTestAccount();
  await expect(source.signIn(home, "ana", "wrong")).rejects.toThrow("401");
  expect([source.getSession(), source.getProfiles()]).toEqual([null, []]);
  await source.signIn(home, "ana", "secret");
  const signIns = servers.sent.filter(({ line }) => line.endsWith("AuthenticateByName"));
  // The wrong and the right password were sent with one device id, so a retry doesn't register
  // another device. Ben, a second user, gets an id of his own.
  expect(new Set(signIns.map(({ deviceId }) => deviceId)).size).toBe(1);
  await source.signIn(home, "ben", "secret");
  expect(new Set(source.getProfiles().map(({ id }) => id)).size).toBe(2);
  expect(servers.sent.findLast(({ line }) => line.endsWith("AuthenticateByName"))?.deviceId).not.toBe(
    signIns[0]?.deviceId,
  );
});

test("while a session is open, its token goes to no other server, and a failed sign-in elsewhere leaves it alone", async () => {
  const account = await setUp();
  const { source, session, anaToken, context } = account;
  // Not awaited on purpose: the request below goes out while this sign-in is still under way, and
  // must use Ana's server and token.
  const signingIn = source.signIn(cabin, "ben", "wrong", account.benId);
  await context
    .client()
    .request("/Users/Me")
    .catch(() => {}); // a screen goes on reading
  await expect(signingIn).rejects.toThrow("401");
  await expect(source.signIn("tpyo.example", "ben", "wrong")).rejects.toThrow();

  expect(session()).toMatchObject({ serverUrl: home, userId: "ana", token: anaToken });
  expect(seenBy(account, "cabin.example").map(([, token]) => token)).not.toContain(anaToken);
  expect(seenBy(account, "tpyo.example").map(([, token]) => token)).not.toContain(anaToken);
  // The one request that reached home is the screen's own; neither failed sign-in sent anything
  // there.
  expect(seenBy(account, "home.example")).toEqual([["GET home.example/Users/Me", anaToken]]);
});

test("of two servers that are asked about, the later one counts, however slow the first is", async () => {
  const info = { Id: "server" };
  // A placeholder until the promise below hands over its `resolve`, which it does at once.
  let answerSlowly = (_info: typeof info) => {};
  const slow = new Promise((resolve) => {
    answerSlowly = resolve;
  });
  const { source, session } = await createTestAccount({
    "GET /System/Info/Public": ({ line }) => (line.includes("cabin") ? slow : info),
  });
  const first = source.checkServer(cabin);
  await source.checkServer(home);
  // The cabin answers last but was asked first. Its caller still gets its result, while the server
  // kept for the session stays the later one.
  answerSlowly(info);
  expect(await first).toMatchObject({ url: cabin });
  expect(session().serverUrl).toBe(home);
});

test("a code for a profile is asked of that profile's server, and its token stays there", async () => {
  const account = await setUp();
  const { source, servers, session, benId } = account;
  expect(await source.startQuickConnect(benId)).toEqual({ code: "123 456" });
  // Checking a third server changes the one in the form, but not the one that the waiting code
  // belongs to.
  await source.checkServer("third.example"); // typed while the code waits
  expect(await source.checkQuickConnect()).toBeNull();
  servers.approve("ben");
  expect(await source.checkQuickConnect()).toMatchObject({ userId: "ben", server: "cabin.example" });

  const { token } = session();
  // The made-up servers start their tokens with their own host, which shows who issued this one.
  expect(token).toMatch(/^cabin\.example/);
  // A line such as "GET home.example/Users/Me" splits at blanks and slashes, so the second piece
  // is the host.
  const hosts = servers.sent.filter((request) => request.token === token).map(({ line }) => line.split(/[ /]/)[1]);
  expect(new Set(hosts)).toEqual(new Set(["cabin.example"]));
  expect(seenBy(account, "home.example").filter(([line]) => line?.includes("QuickConnect/Initiate"))).toEqual([]);
});

test("a code for a new profile is asked of the server in the form, if the app may speak to that", async () => {
  const { source, servers } = await createTestAccount();
  await source.checkServer(home);
  await source.startQuickConnect(undefined, "cabin.example");
  expect(servers.lines().at(-1)).toBe("POST cabin.example/QuickConnect/Initiate");

  // The list is shared by the whole module, so the entry is taken out again below. With home as
  // the one allowed host, the cabin is turned down before any request: the log doesn't grow.
  RUNTIME_CONFIG.allowedHosts.push("home.example");
  const sent = servers.sent.length;
  await expect(source.startQuickConnect(undefined, "cabin.example")).rejects.toThrow(SERVER_NOT_ALLOWED);
  RUNTIME_CONFIG.allowedHosts.pop();
  expect(servers.sent).toHaveLength(sent);
});

test("a server at home is found without a certificate, one elsewhere only where its address says http", async () => {
  const { source, session } = await createTestAccount();
  // Taken after the account is set up, so that plain http requests still reach its made-up servers
  // while https fails.
  const answer = fetch;
  vi.stubGlobal("fetch", async (url: string, init?: RequestInit) => {
    if (url.startsWith("https:")) throw new TypeError("No certificate");
    return answer(url, init);
  });
  expect(await source.checkServer("attic:8096")).toMatchObject({ url: "http://attic:8096" });
  await source.signIn("attic:8096", "ana", "secret");
  expect(session()).toMatchObject({ serverUrl: "http://attic:8096", userId: "ana" });

  // Both ways in must refuse: a public name without a protocol isn't tried over http by itself, as
  // a bare name such as `attic` is.
  for (const ask of [source.checkServer, (server: string) => source.signIn(server, "ana", "secret")])
    await expect(ask("media.example")).rejects.toThrow();
  expect(await source.checkServer("http://media.example")).toMatchObject({ url: "http://media.example" });
});

test("a secure page reaches no server without encryption, and says so, but for one on the same device", async () => {
  const { source } = await createTestAccount();
  const answer = fetch;
  vi.stubGlobal("fetch", (url: string, init?: RequestInit) =>
    url.startsWith("https:") ? Promise.reject(new TypeError("No certificate")) : answer(url, init),
  );
  // Makes the page look as if it came over https, where a browser blocks plain http to other
  // hosts. The loopback address is the exception.
  vi.stubGlobal("location", { protocol: "https:" });
  await expect(source.signIn("http://attic:8096", "ana", "secret")).rejects.toThrow("This page is secure");
  expect(await source.signIn("http://127.0.0.1:8096", "ana", "secret")).toMatchObject({ server: "127.0.0.1:8096" });
  vi.unstubAllGlobals();
});

test("a profile is signed in again by its own user alone; anybody else's token is ended", async () => {
  const { source, servers, session, benId, anaToken } = await setUp();
  const before = new Set(servers.tokens.keys());
  // Eve's password is right, but the profile is Ben's. The server has issued her a token by then,
  // so the comparison below shows that it was ended again.
  await expect(source.signIn(cabin, "eve", "secret", benId)).rejects.toThrow(ANOTHER_ACCOUNT);
  expect(new Set(servers.tokens.keys())).toEqual(before);
  expect(session().token).toBe(anaToken);
  expect(source.getProfiles()).toHaveLength(2);
});

test("a profile keeps what it has when its server has moved or was set up anew, after its PIN", async () => {
  // Both calls of `open` get the same storage and credentials, so the second stands for the same
  // device after a restart.
  const device = { storage: memoryStorage(), credentials: memoryCredentials() };
  // Read by the route at each request, so changing it later is how the server comes to know Ana
  // under another id.
  let userId = "ana";
  const routes = { "GET /Users/Me": () => ({ Id: userId, Name: "Ana" }) };
  const open = async () => createTestAccount(routes, { services: await createTestServices(device) });
  const { source, context, session } = await open();
  await source.signIn(home, "ana", "secret");
  const owner = context.owner();

  await source.signIn(cabin, "ana", "secret", owner);
  expect([session().serverUrl, context.owner()]).toEqual([cabin, owner]);
  userId = "ana-2";
  await source.signIn(cabin, "ana", "secret", owner);
  expect([session().userId, context.owner()]).toEqual(["ana-2", owner]);
  expect(source.getProfiles()).toMatchObject([{ id: owner, serverUrl: cabin, active: true }]);

  await source.setProfilePin("0123");
  // In the restarted app nobody has given the PIN yet, so a sign-in that would take over the
  // profile under a new id has to wait for it.
  const next = await open();
  userId = "ana-3";
  const signInAnew = () => next.source.signIn(cabin, "ana", "secret", owner);
  await expect(signInAnew()).rejects.toThrow(PIN_FIRST);
  await next.source.checkProfilePin(owner, "0123");
  await signInAnew();
  expect(next.context.owner()).toBe(owner);
});

test("a PIN also stands before an account without a password", async () => {
  // An empty password is accepted and any other gets a 401, as for an account without one. The
  // token is the host plus `-kid`.
  const signIn = ({ body, line }: { body: Record<string, unknown>; line: string }) =>
    body.Pw === ""
      ? { AccessToken: `${line.split(/[ /]/)[1]}-kid`, User: { Id: "kid", Name: "Kid" } }
      : new Response("", { status: 401 });
  const { source, servers, session } = await createTestAccount({ "POST /Users/AuthenticateByName": signIn });
  const enter = (address = home) => {
    // The replaced route hands out a token without recording it, so it is entered here before each
    // sign-in.
    servers.tokens.set(`${new URL(address).host}-kid`, "kid");
    return source.signIn(address, "kid", "");
  };
  await enter();
  await source.setProfilePin("0123");
  await source.leaveProfile();
  await expect(enter()).rejects.toThrow(LOCKED_HERE);
  // The PIN also stands when the same user id signs in at another address, or a second server
  // would be a way round it.
  await expect(enter(cabin)).rejects.toThrow(LOCKED_HERE);
  // No session is open and no token is left: those of both refused sign-ins have been ended.
  expect([session().token, servers.tokens.size]).toEqual([null, 0]);
  await source.checkProfilePin(`${home}|kid`, "0123");
  expect(await enter()).toMatchObject({ userId: "kid" });
});

test("a profile follows its user to new hardware, if they may open it and nothing is left at the old address", async () => {
  let userId = "lea";
  // Origins in this set don't answer. It is read at each request, so a server can go and come back
  // during the test.
  const away = new Set<string>();
  const onNewAccount = vi.fn(async () => {});
  const routes = { "GET /Users/Me": () => ({ Id: userId, Name: "Lea" }) };
  const { source, context, session } = await createTestAccount(routes, { onNewAccount });
  const answer = fetch;
  vi.stubGlobal("fetch", (url: string, init?: RequestInit) =>
    away.has(new URL(url).origin) ? Promise.reject(new TypeError("Failed to fetch")) : answer(url, init),
  );
  await source.signIn(home, "lea", "secret");
  const owner = context.owner();
  userId = "lea-2";
  // The old server still answers, so the other id at the cabin counts as another account. Once
  // home is gone, the same sign-in is let through, and the profile keeps its owner key.
  await expect(source.signIn(cabin, "lea", "secret", owner)).rejects.toThrow(ANOTHER_ACCOUNT);
  away.add(home);
  await source.signIn(cabin, "lea", "secret", owner);
  expect([context.owner(), onNewAccount.mock.calls]).toEqual([owner, [[owner]]]);

  // Anybody can set up a server with such a name: who isn't inside needs a PIN.
  session().signOut();
  userId = "lea-3";
  away.add(cabin);
  away.delete(home);
  await expect(source.signIn(home, "lea", "secret", owner)).rejects.toThrow(ANOTHER_ACCOUNT);
});

/** Ana has approved the code that a signed-out device shows. */
const approveCode = async (routes = {}) => {
  const { source, servers } = await createTestAccount(routes);
  await source.checkServer(home);
  await source.startQuickConnect();
  servers.approve("ana");
  // Counts the exchanges of an approved code for a session, which the tests below expect once per
  // code.
  const signIns = () => servers.lines().filter((line) => line.endsWith("AuthenticateWithQuickConnect")).length;
  return { source, servers, signIns };
};

test("polls that overlap sign in once, and later ones ask nothing", async () => {
  const { source, servers, signIns } = await approveCode();
  // Both polls start before either has an answer. They share one sign-in, so both report Ana.
  const answers = await Promise.all([source.checkQuickConnect(), source.checkQuickConnect()]);
  expect(answers).toMatchObject([{ userId: "ana" }, { userId: "ana" }]);
  expect(signIns()).toBe(1);
  const sent = servers.sent.length;
  // The code is used up: a later poll gives null and sends nothing.
  expect(await source.checkQuickConnect()).toBeNull();
  expect(servers.sent).toHaveLength(sent);
});

test("a poll that fails after the approval is made up for by the next", async () => {
  // Handed out one at a time: the first reading of the user fails, the second succeeds.
  const users = [new Response("", { status: 502 }), { Id: "ana", Name: "Ana" }];
  const { source, signIns } = await approveCode({ "GET /Users/Me": () => users.shift() });
  await expect(source.checkQuickConnect()).rejects.toThrow("502");
  expect(await source.checkQuickConnect()).toMatchObject({ userName: "Ana" });
  // The second poll went on from the sign-in that had already worked; a used code might not be
  // taken twice.
  expect(signIns()).toBe(1);
});

test("no code is asked of a server without Quick Connect", async () => {
  const { source } = await createTestAccount({ "GET /QuickConnect/Enabled": () => false });
  await source.checkServer(home);
  await expect(source.startQuickConnect()).rejects.toThrow("Quick Connect isn't enabled on this server.");
});

test("a code is approved though the answer got lost", async () => {
  // The replies go out in order, a 502 and then a 500, and the approval still counts as given.
  const replies = [new Response("", { status: 502 }), new Response("", { status: 500 })];
  const { source } = await setUp({ "POST /QuickConnect/Authorize": () => replies.shift() });
  expect(await source.authorizeQuickConnect("123456")).toBe(true);
});

test("another device's code is approved as it was read aloud", async () => {
  const { source, servers } = await setUp({ "POST /QuickConnect/Authorize": () => true });
  expect(await source.authorizeQuickConnect(" 123 456 ")).toBe(true);
  // The blanks around and inside the code are dropped before it is sent, and the user's id goes
  // with it.
  expect(Object.fromEntries(servers.sent.at(-1)!.query)).toEqual({ code: "123456", userId: "ana" });
});
