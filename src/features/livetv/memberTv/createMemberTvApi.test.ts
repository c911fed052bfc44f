/*
 * Checks what the member TV operations send, how they read replies, and which sentence a failure
 * ends in. Each test gives `start` an answer for the stubbed client, calls the API, and compares
 * the result or the recorded requests. Several cases make sure that a password or the existence of
 * an account never reaches the person through an error.
 */
import { afterEach, expect, test, vi } from "vitest";
import { testClient } from "../../../jellyfin/testing/testClient";
import type { MemberTvSourceSpec } from "../../../source/contract/memberTv";
import { createTestContext } from "../../../source/testing/createTestContext";
import { createMemberTvApi } from "./createMemberTvApi";

// Both are undone even if a test fails halfway, as the one with fake timers doesn't restore them
// itself.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * The gate is open unless a test closes it. The client's records, `sent` and `lines`, are handed
 * out beside the API that fills them.
 */
const start = (answer?: Parameters<typeof testClient>[0], memberTv = true) => {
  const server = testClient(answer);
  return {
    ...server,
    api: createMemberTvApi(createTestContext({ client: server.client, gates: { memberTv } }).context),
  };
};

const signIn = (password: string): MemberTvSourceSpec => ({
  kind: "signIn",
  server: "https://tv.example",
  userName: "harbour",
  password,
});

/**
 * Without an error the body is `{}`, because JSON leaves out undefined values. A new response is
 * made for each request, since a body can be read only once.
 */
const refusal = (status: number, error?: string) => () => new Response(JSON.stringify({ error }), { status });

const FAILED = "That didn't work. Try again in a moment.";

test("where the plugin doesn't offer it, there is nothing to read, nothing works, and nobody is asked", async () => {
  const { api, sent } = start(undefined, false);
  expect(await api.getMemberTvSource()).toBeNull();
  expect(await api.getMemberTvSharing()).toEqual({ members: [], invites: [] });
  expect(await api.getMemberTvMembers()).toEqual([]);
  await expect(api.testMemberTvSource(signIn("secret"))).rejects.toThrow("Your TV service is off on this server.");
  await expect(api.leaveMemberTv()).rejects.toThrow("Your TV service is off on this server.");
  expect(sent).toEqual([]);
});

/**
 * What a reply leaves out is expected as null, not as a missing field.
 */
const nothing = { expiresAt: null, maxConnections: null, lastRefresh: null, channelCount: null, lastError: null };

// Values of the wrong kind are dropped: the count "12" is text and the maximum 2.5 isn't whole, so
// both become null, while a count of 0 stays. An unknown state such as "resting" is read as
// "saved", and an empty name as null.
test.each([
  ["nothing saved", { saved: false, kind: "signIn" }, null],
  ["no content", undefined, null],
  [
    "one's own, whoever is named beside it",
    { saved: true, kind: "signIn", sharedBy: "Ben", state: "resting", serviceName: "", channelCount: "12" },
    { ...nothing, kind: "signIn", user: null, state: "saved", savedAt: null, serviceName: null },
  ],
  [
    "somebody else's",
    { saved: true, sharedBy: "Ben", state: "expired", channelCount: 0, maxConnections: 2.5 },
    { sharedBy: "Ben", serviceName: null, state: "expired", channelCount: 0, maxConnections: null },
  ],
])("a service is read: %s", async (_, reply, service) => {
  expect(await start(() => reply).api.getMemberTvSource()).toEqual(service);
});

// Status 200 isn't enough: a network's welcome page must not be taken for "nothing saved", which
// would be null.
test("a page in the place of a reply is a failure, and not an account without a service", async () => {
  const { api } = start(() => new Response("<html>Welcome to our hotel</html>"));
  await expect(api.getMemberTvSource()).rejects.toThrow(FAILED);
  await expect(api.getMemberTvInvites()).rejects.toThrow(FAILED);
});

test("of lists, what can't be read is left out", async () => {
  const own = { saved: true, kind: "playlist" };
  // Only the first entry has both a user and a saved service. Of its two members, the one without
  // a user id goes as well.
  const sources = [
    { ...own, userId: "ben", members: [{ userId: "cleo" }, { name: "Nobody" }] },
    own,
    { userId: "x" },
    7,
  ];
  const rows = await start(() => ({ sources })).api.getMemberTvSources();
  expect(rows).toMatchObject([{ userId: "ben", name: null, members: [{ userId: "cleo", name: null }] }]);
});

// The limit lies between 300 characters, which are shown, and 301, which give way to the general
// sentence. So do words that contain "lantern", the password of this test.
test.each([
  ["the plugin's own words", 400, "That address has no channels.", "That address has no channels."],
  ["words as long as may be", 400, "x".repeat(300), "x".repeat(300)],
  ["too many words", 400, "x".repeat(301), FAILED],
  ["words with the password", 400, "harbor/lantern was refused", FAILED],
  ["too many tests", 429, undefined, "Too many tests for now. Try again later."],
  ["a feature that was turned off", 404, undefined, "Your TV service is off on this server."],
])("a refused test tells %s", async (_, status, error, sentence) => {
  const { api } = start(refusal(status, error));
  // Given an error instead of a text, `toThrow` compares the whole message and not a part of it.
  await expect(api.testMemberTvSource(signIn("lantern"))).rejects.toThrow(new Error(sentence));
});

// In the second row the password is found only in the query of the playlist address, and has to be
// recognised there, too.
test.each([
  signIn("lantern"),
  { kind: "playlist", playlistUrl: "https://tv.example/get.php?username=harbor&password=lantern" } as const,
])("a test that found something wrong doesn't repeat the password either: %o", async (spec) => {
  const { api } = start(() => ({ state: "signInRefused", error: "lantern isn't the password" }));
  expect(await api.testMemberTvSource(spec)).toMatchObject({ state: "signInRefused", error: null });
});

// The words of a 403 are passed on, but those of a 404 are replaced, as they tell that an account
// doesn't exist. A 429 gets the general sentence here, since the one for too many tests wouldn't
// fit.
test.each([
  [404, "GUEST42 has no account", "That isn't there any more."],
  [409, undefined, "They already have or share another TV service. It has to be removed or left first."],
  [429, undefined, FAILED],
  [403, "Sharing is closed on Sundays.", "Sharing is closed on Sundays."],
  [200, undefined, FAILED], // it doesn't say that the invite was sent
])("an invite that is answered %d says why, and never who has an account", async (status, error, sentence) => {
  const { api } = start(refusal(status, error));
  await expect(api.inviteToMemberTv("guest42")).rejects.toThrow(new Error(sentence));
});

test("a server that accepts and never answers is given up", async () => {
  vi.useFakeTimers();
  const { api } = start(() => new Promise(() => {}));
  // Attached before the clock moves on, so the rejection is handled when the 30 seconds are over.
  const outcome = expect(api.getMemberTvSource()).rejects.toThrow("Couldn't reach the server.");
  await vi.advanceTimersByTimeAsync(30_000);
  await outcome;
});

test("what is sent: names as parts of an address, and no more of a service than was entered", async () => {
  const { api, sent, lines } = start(() => ({ saved: true, kind: "playlist" }));
  const playlist = { kind: "playlist", playlistUrl: "https://tv.example/list" } as const;
  // An empty guide address is left out of the body. So is a service name that isn't given, whereas
  // the null of the next call is sent.
  await api.saveMemberTvSource({ ...playlist, guideUrl: "" });
  await api.saveMemberTvSource(playlist, null);
  await api.declineMemberTvInvite("a/b c", true);
  await api.cancelMemberTvInvite("Ada & Ben");
  await api.addMemberTvMemberFor("ben", "cleo");
  expect(lines()).toEqual([
    "PUT /Velmoria/MemberTv/Source",
    "PUT /Velmoria/MemberTv/Source",
    "POST /Velmoria/MemberTv/Invites/a%2Fb%20c/Decline",
    "DELETE /Velmoria/MemberTv/Sharing/Invites?userName=Ada%20%26%20Ben",
    "PUT /Velmoria/admin/member-tv/ben/Members/cleo",
  ]);
  expect(sent.slice(0, 3).map(({ body }) => body)).toEqual([
    playlist,
    { ...playlist, serviceName: null },
    { block: true },
  ]);
});
