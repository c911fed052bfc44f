// @vitest-environment node
import { afterEach, beforeEach, expect, test } from "vitest";
import { createSampleServer, type SampleServer } from "../createSampleServer";
import { connect } from "../testing/connect";

let server: SampleServer;
// Each test gets a server of its own, so faults, outages and logged requests don't carry over.
beforeEach(async () => {
  server = await createSampleServer();
});
afterEach(() => server.close());

const steer = (action: string, options: object = {}) =>
  fetch(`${server.url}/_control/${action}`, {
    method: "POST",
    headers: { "Content-Type": "application/json" },
    body: JSON.stringify(options),
  });

test("a route fails as often as it is told to", async () => {
  const { call } = await connect(server, "Ben");
  await steer("fault", { path: "/users/*", status: 502, times: 1 });
  // The calls run one after the other, as the first must use up the fault. `/UserViews` lacks the
  // slash and wouldn't match anyway.
  const statuses = [await call("/Users/Me"), await call("/Users/Me"), await call("/UserViews")];
  expect(statuses.map(({ status }) => status)).toEqual([502, 200, 200]);
});

test("a lost network takes every connection but the one that brings it back", async () => {
  await steer("offline");
  // Offline destroys the socket instead of answering, so fetch rejects and there is no status to
  // compare.
  await expect(fetch(`${server.url}/System/Ping`)).rejects.toThrow();
  // Control paths skip the interception, which is why this request still arrives.
  await steer("online");
  expect((await fetch(`${server.url}/System/Ping`)).status).toBe(200);
});

test("a restart refuses requests for a while and keeps the tokens", async () => {
  const { call } = await connect(server, "Ben");
  await steer("restart", { ms: 300 });
  const refused = await call("/Users/Me");
  expect([refused.status, refused.headers.get("Retry-After")]).toEqual([503, "1"]);
  // The ping has an early answer of its own and gets 200 even while other paths get 503.
  expect((await call("/System/Ping")).status).toBe(200);
  // Polls with the token from before the restart, which shows that the session outlived it.
  await expect.poll(async () => (await call("/Users/Me")).status).toBe(200);
});

test("the log holds what was asked, without passwords and tokens", async () => {
  const { call, token } = await connect(server, "Ben");
  await call(`/Users/Me?ApiKey=${token}`);
  const lines = (await (await fetch(`${server.url}/_control/requests`)).text()).trim().split("\n");
  // The sign-in made by `connect` comes first. Steering requests are missing because they never
  // pass through the log.
  expect(lines.map((line) => JSON.parse(line))).toEqual([
    { method: "POST", url: "/Users/AuthenticateByName", body: { Username: "Ben", Pw: "…" } },
    { method: "GET", url: "/Users/Me?ApiKey=…" },
  ]);
});
