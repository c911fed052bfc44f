/*
 * Runs the usage counter inside the app with a fake source and looks at the reports it sends.
 * `setUp` draws a screen that counts itself, `leave` raises `pagehide` so that the counts are
 * flushed, and `sent` lists the events of each report. The user's choice and the server's offer
 * vary, to show which counts are kept and which are dropped.
 */
import { act } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { PrivacyChoice, UsageReport } from "../../source/contract/usage";
import { deferred } from "../../source/testing/deferred";
import { drawInApp } from "../testing/drawInApp";
import { count, useCountScreen } from "./count";
import { useUsageCounter } from "./useUsageCounter";

const Screen = ({ shown }: { shown: boolean }) => {
  useCountScreen("home.open", shown);
  return null;
};

const App = ({ shown = true }: { shown?: boolean }) => {
  // Sets the counter in a layout effect, so it is in place when the screen's own effect counts
  // `home.open`.
  useUsageCounter();
  return <Screen shown={shown} />;
};

const setUp = async (read: () => Promise<PrivacyChoice>, usageCounts = true) => {
  const sendUsage = vi.fn(async (_report: UsageReport) => {});
  const drawn = await drawInApp(<App />, {
    features: { usageCounts },
    source: { sendUsage, privacyChoice: { read, write: async () => {} } },
  });
  // Async, so that the promises a flush goes through can settle before the test looks at what was
  // sent.
  const leave = () => act(async () => void dispatchEvent(new Event("pagehide")));
  return { ...drawn, leave, sent: () => sendUsage.mock.calls.map(([{ events }]) => events) };
};

const choice = (usageCounts: PrivacyChoice["usageCounts"]) => async () => ({ usageCounts, promptCount: 0 });

test("what was counted before the user's choice is known waits for it, and is sent once", async () => {
  const answer = deferred<PrivacyChoice>();
  const { leave, sent } = await setUp(() => answer.promise);
  count("search.open");
  count("search.open");
  answer.resolve(await choice("on")());
  await leave();
  // The counts are empty by now, so the second flush sends no report.
  await leave();
  expect(sent()).toEqual([{ "home.open": 1, "search.open": 2 }]);
});

// Only "on" is consent, and a read that fails is taken for a no.
test.each([
  ["said no", choice("off")],
  ["wasn't asked", choice("unset")],
  ["can't be asked", () => Promise.reject(new Error("offline"))],
])("nothing is sent for a user who %s", async (_, read) => {
  const { leave, sent } = await setUp(read);
  count("search.open");
  await leave();
  expect(sent()).toEqual([]);
});

test("counts are forgotten with the user they belong to, and where the server stops taking them", async () => {
  const { source, emit, unmount, leave, sent } = await setUp(choice("on"));
  source.features.usageCounts = false;
  emit("features");
  // Offered again before the flush, so an empty result shows that the counts were dropped at the
  // change and not merely held back while the offer was gone.
  source.features.usageCounts = true;
  await leave();
  count("search.open");
  unmount();
  await leave();
  expect(sent()).toEqual([]);
});

test("the first screen counts, too, though the server tells only later that it takes counts", async () => {
  const { source, emit, leave, sent } = await setUp(choice("on"), false);
  // News that leaves the offer at false must not cost the first count: `check` drops only when the
  // offer goes from true to false.
  emit();
  source.features.usageCounts = true;
  emit("features");
  await leave();
  expect(sent()).toEqual([{ "home.open": 1 }]);
});

test("a screen counts each time it comes into view", async () => {
  const { redraw, leave, sent } = await setUp(choice("on"));
  // The first drawing has counted once, and drawing it shown again changes no dependency of the
  // effect. The return after false adds the second.
  for (const shown of [true, false, true]) redraw(<App shown={shown} />);
  await leave();
  expect(sent()).toEqual([{ "home.open": 2 }]);
});
