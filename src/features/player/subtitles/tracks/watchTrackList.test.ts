// @vitest-environment node
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { StreamedSubtitleTrack } from "../../../../source/contract/subtitles";
import { type TrackListState, watchTrackList } from "./watchTrackList";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const track = (id: string, changes: Partial<StreamedSubtitleTrack> = {}) => ({ id, index: null, ...changes });

/** Watches a list that is complete or not, over a server that answers each refresh in turn, the last answer for good. */
const watch = async (complete: boolean, refreshes: object[] = [{ tracks: [track("a")] }]) => {
  // The last answer is never shifted out, so it serves all later calls. An answer with a `status`
  // key goes out as a 500, whatever its number.
  const refresh = vi.fn(async (_url: string) => {
    const answer = refreshes.length > 1 ? refreshes.shift() : refreshes[0];
    return Response.json(answer, { status: answer && "status" in answer ? 500 : 200 });
  });
  vi.stubGlobal("fetch", refresh);
  const states: TrackListState[] = [];
  const ticket = { tracksUrl: "https://media.example/tracks", streamUrl: "", prefetchUrl: "" };
  const close = watchTrackList({
    load: async () => ({ ticket, tracks: [track("a")], durationSec: 600, complete }),
    onChange: (state) => states.push(state),
  });
  // Lets `load` settle and the first state arrive; no refresh is due yet, since the first wait is
  // 4 seconds.
  await vi.advanceTimersByTimeAsync(0);
  return { refresh, states, close, pass: (sec: number) => vi.advanceTimersByTimeAsync(sec * 1000) };
};

test("a complete list is read once", async () => {
  const { refresh, pass } = await watch(true);
  await pass(3600);
  expect(refresh).not.toHaveBeenCalled();
});

test("an incomplete one is read again, often at first, and not for ever", async () => {
  const { refresh, states, pass } = await watch(false);
  // The five early waits, 74 seconds together, bring the refreshes 0 to 4.
  await pass(4 + 8 + 12 + 20 + 30);
  expect(refresh).toHaveBeenCalledTimes(5);
  await pass(3600);
  // Twelve more waits of 45 seconds follow the early ones, so the 17th refresh comes at 74 + 540 =
  // 614 seconds and the rest of the hour adds none.
  expect(refresh).toHaveBeenCalledTimes(17);
  // Each answer repeats the track already shown, so `keepEqual` gives back the old array and
  // `onChange` isn't called again.
  expect(states).toHaveLength(1);
});

test("tracks that are found or become readable later are shown, until the list is complete", async () => {
  const { refresh, states, pass } = await watch(false, [
    { tracks: [track("a", { supported: true })] },
    { tracks: [track("a", { supported: true }), track("b")], coverage: { complete: true } },
  ]);
  await pass(3600);
  expect(refresh).toHaveBeenCalledTimes(2);
  // One state comes from `load` and one from each refresh; the second refresh says complete, which
  // sets no further timer.
  expect(states.map(({ list }) => list?.tracks.length)).toEqual([1, 1, 2]);
  // A refresh replaces just the tracks, so the duration is still the one from `load`.
  expect(states[1]?.list).toMatchObject({ durationSec: 600, tracks: [{ supported: true }] });
});

test("a refresh that fails is the last, and takes nothing away", async () => {
  const { refresh, states, pass } = await watch(false, [{ status: 500 }]);
  await pass(3600);
  expect(refresh).toHaveBeenCalledOnce();
  // The failed read becomes null, which neither reports a state nor sets another timer.
  expect(states).toHaveLength(1);
});

test("a closed list is left alone", async () => {
  const { refresh, close, pass } = await watch(false);
  close();
  await pass(3600);
  expect(refresh).not.toHaveBeenCalled();
});
