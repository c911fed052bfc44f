/*
 * Takes sources opened by openApp through the life of a session: signing in, a revoked token, a
 * second person on the device, a refusal that doesn't end the session, and a restarting server.
 * The tests share one sample server and set its conditions through server.control, which is reset
 * before each of them along with localStorage. Effects that may arrive after a call has resolved
 * are awaited with expect.poll.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { createSampleServer, type SampleServer } from "../../server/createSampleServer";
import { connectivity } from "../platform/connectivity";
import { SESSION_ENDED_NOTICE } from "../session/createSessionNotice";
import type { Source } from "../source/contract/Source";
import { openApp } from "./testing/openApp";

let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
afterAll(() => server.close());
beforeEach(() => {
  localStorage.clear();
  server.control.reset();
});

const userName = (source: Source) => source.getSession()?.userName;

test("a user signs in, finds their settings, and is sent away once the server has revoked the token", async () => {
  const source = await openApp(server);
  expect(source.getSession()).toMatchObject({ userName: "Ada", isAdmin: true });
  expect(source.features).toMatchObject({ quickConnect: true, ratings: true, music: true });
  expect((await source.getHome()).rows).not.toEqual([]);
  const [found] = (await source.search("Northlight")).titles;
  expect(found).toMatchObject({ name: "Northlight" });
  await source.saveSettings({ accent: "red" });

  server.control.expire({ user: "Ada" });
  // The answer doesn't matter here. The call makes the source use its expired token, and the
  // session is then polled until it is gone.
  await source.getLocks();
  await expect.poll(source.getSession).toBeNull();
  expect(source.getSignInStart()).toMatchObject({ lastServer: server.url, notice: SESSION_ENDED_NOTICE });

  const [ada] = source.getProfiles();
  expect(ada).toMatchObject({ userName: "Ada", signedOut: true });
  await source.signIn(server.url, "Ada", "ada", ada?.id);
  expect(await source.getSettings()).toMatchObject({ accent: "red" });
  expect(source.getSignInStart().notice).toBeNull();
});

test("two people share a device: one came with a code, and leaves again", async () => {
  const source = await openApp(server);
  const { code } = await source.startQuickConnect();
  expect(await source.checkQuickConnect()).toBeNull();
  // The code is handed out with a space in it, which is taken out before the approval.
  server.control.approve({ code: code.replace(" ", ""), user: "Ben" });
  expect(await source.checkQuickConnect()).toMatchObject({ userName: "Ben", isAdmin: false });

  // Ben signed in last and is expected first in the list.
  const [ben, ada] = source.getProfiles();
  expect(await source.switchProfile(ada!.id)).toBe(true);
  expect(userName(source)).toBe("Ada");
  expect(await source.switchProfile(ben!.id)).toBe(true);
  await source.signOut();
  // Signing out takes Ben's profile off the device, whereas Ada's stays in the list as signed out
  // when her token is revoked.
  expect([userName(source), source.getProfiles().length]).toEqual([undefined, 1]);
  await expect.poll(() => server.requests().some(({ url }) => url === "/Sessions/Logout")).toBe(true);
});

test("who may not see a library stays signed in, though the server refuses it with the same status as a revoked token", async () => {
  const source = await openApp(server);
  server.control.fault({ path: "/Users/*/Items", status: 401, body: "Ada is not permitted to access Library Music." });
  const checks = () => server.requests().filter(({ url }) => url === "/Users/Me").length;
  const before = checks();
  await expect(source.getTracks(["song"])).rejects.toThrow("401");
  // An unchanged count of "/Users/Me" requests shows that the source told this 401 from a revoked
  // token without asking the server who is signed in.
  expect([userName(source), checks()]).toEqual(["Ada", before]);
});

test("a server that is starting can't be reached until it answers more than pings", async () => {
  const source = await openApp(server);
  server.control.restart({ ms: 5000 });
  // Whether home can be read during the restart is left open; the test looks at connectivity
  // alone.
  await source.getHome().catch(() => {});
  await expect.poll(connectivity.isOnline).toBe(false);
  // connectivity belongs to its module and not to this source, so the offline state would outlast
  // the test.
  connectivity.setOnline(true);
});
