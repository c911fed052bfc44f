/*
 * Drives the whole engine through its store, with the audio element, the server's answers and the
 * clock all moved by hand. A test acts through `state()`, lets events and answers through with
 * `load`, `end` and `settle`, and then looks at three places: the store, the element and the calls
 * that `source` received. The order counts: an answer that hasn't been settled yet leaves the
 * engine waiting, and several tests look at exactly that moment.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Track } from "../../../source/contract/music";
import { openEngine, track } from "../testing/openEngine";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Each letter of `ids` becomes one entry, so "aab" is a queue of three with a song that comes
 * twice. It returns after `load`, so a test begins with the chosen song already in the element;
 * one that needs the time before that calls `openEngine` itself. The options replace parts of the
 * source, and what `fetch` answers.
 */
const play = async (ids: string, start = 0, ...options: Parameters<typeof openEngine>) => {
  const opened = openEngine(...options);
  opened.state().playQueue([...ids].map(opened.item), start);
  await opened.load();
  return opened;
};

test("a queue plays to its end, the same song twice in a row included", async () => {
  const { state, element, load, loaded, end } = await play("aab");
  const sources = [element.src];
  for (const song of ["a", "b"]) {
    await end();
    await load();
    expect(loaded()).toBe(song);
    expect(element.paused).toBe(false);
    sources.push(element.src);
  }
  // Two songs but three addresses: the second "a" needs one of its own, or the element's source
  // wouldn't change between the two.
  expect(new Set(sources).size).toBe(3);
  // Nothing follows the third entry, so the index stays at 2 instead of running to 3, and the
  // toggle after it plays that entry again from 0.
  await end();
  expect(state()).toMatchObject({ index: 2, playing: false });
  state().toggle();
  expect(state()).toMatchObject({ playing: true, position: 0 });
});

test("the next song's address is there before its turn comes, and asked for once", async () => {
  const { element, end, loaded, source } = await play("abc");
  // Of 100 seconds, 50 are left at the first step, within the 60 of `AHEAD_SEC`, so "b" is
  // prepared. At 90 and 95 the engine prepares the same entry again, which must not ask the server
  // again.
  for (const sec of [50, 90, 95]) element.progressed(sec);
  expect(vi.mocked(source.getTrackUrl).mock.calls.map(([id]) => id)).toEqual(["a", "b"]);
  await end();
  expect(loaded()).toBe("b");
  expect(source.getTrackUrl).toHaveBeenCalledTimes(2);
});

test("a song that is repeated alone begins again", async () => {
  const { state, end, load, element } = await play("a");
  // The only entry follows itself, so its id doesn't change. `show` would take that for no change
  // at all unless it is told `again`.
  state().setRepeat(true);
  await end();
  await load();
  expect(element.paused).toBe(false);
  expect(state().position).toBe(0);
});

test("only the last song that was asked for is loaded, whichever address comes first", async () => {
  const answers = new Map<string, (url: string) => void>();
  // Keeps each answer open under its song's id, so that the test decides the order: "c" first,
  // then the two that are no longer wanted.
  const getTrackUrl = (id: string) => new Promise<string>((resolve) => answers.set(id, resolve));
  const { state, settle, loaded, element } = await play("abc", 0, { getTrackUrl });
  state().next();
  state().next();
  answers.get("c")?.("https://server/c");
  await settle();
  answers.get("a")?.("https://server/a");
  answers.get("b")?.("https://server/b");
  await settle();
  expect(loaded()).toBe("c");
  expect(element.paused).toBe(false);
});

test("the end of a song that was just left leads no further", async () => {
  const { state, element, settle } = await play("abc");
  state().next();
  // The element still speaks of "a" here, while the queue is at "b" already. Taken for the end of
  // "b", it would lead to "c".
  element.ended();
  await settle();
  expect(state().current?.id).toBe("b");
});

test("the queue changes while a song is on its way, which goes on loading", async () => {
  const { state, item, load, loaded } = openEngine();
  state().playQueue([..."abcd"].map(item), 1);
  state().removeAt(0);
  state().move(2, 1);
  state().playNext([item("b")]);
  await load();
  expect(loaded()).toBe("b");
  expect(state()).toMatchObject({ index: 0, playing: true });
  // From "abcd" at index 1, the removal leaves "bcd" at 0, the move makes it "bdc", and the added
  // song lands right behind the current one. It gets the id "b~2", since `show` tells entries
  // apart by id.
  expect(state().queue.map(({ id }) => id)).toEqual(["b", "b~2", "d", "c"]);
});

test("whoever pauses before the song is there hears nothing", async () => {
  const { state, item, load, element } = openEngine();
  state().playQueue([item("a")]);
  // Takes back the wish to play, not the loading: the song still arrives, and the second toggle
  // starts it without another load.
  state().toggle();
  await load();
  expect(element.paused).toBe(true);
  state().toggle();
  expect(element.paused).toBe(false);
});

test("a place chosen while a song is on its way is where it begins", async () => {
  const { state, load, loaded, element } = await play("ab");
  state().next();
  // `seek` does nothing while the duration is 0, so the length has to be known before the element
  // has the song.
  state().seek(50);
  expect(state().position).toBe(50);
  await load();
  expect(loaded()).toBe("b");
  expect(element.currentTime).toBe(50);
  expect(element.paused).toBe(false);
});

test("a song that breaks off goes on from there, with a new address", async () => {
  const { element, load, loaded, source, state } = await play("ab");
  element.progressed(40);
  // At 40 of 100 seconds exactly 60 are left, which is near enough to prepare "b". That is why "b"
  // stands between the two requests for "a".
  element.failed();
  await load();
  expect(vi.mocked(source.getTrackUrl).mock.calls.map(([id]) => id)).toEqual(["a", "b", "a"]);
  expect(loaded()).toBe("a");
  expect(element.currentTime).toBe(40);
  expect(element.paused).toBe(false);

  // An end at 60 of 100 seconds must not step to "b": it counts as a break, and the song is asked
  // for again from there.
  element.progressed(60);
  element.ended(); // a stream that was cut looks like one that is over
  await load();
  expect(loaded()).toBe("a");
  expect(element.currentTime).toBe(60);
  expect(state().notice).toBeNull();
});

test("a song that the browser refuses twice comes converted, from where it broke", async () => {
  const { element, load, source, state } = await play("ab");
  element.progressed(40);
  // The first refusal asks for the same form again, the second for a converted one. A converted
  // stream has no known length, hence the infinite duration.
  for (const converted of [false, true]) {
    element.failed();
    await load(0, converted ? Number.POSITIVE_INFINITY : 100);
    expect(source.getTrackUrl).toHaveBeenLastCalledWith("a", expect.objectContaining({ converted }));
  }
  expect(source.getTrackUrl).toHaveBeenLastCalledWith("a", { converted: true, fromSec: 40 });
  expect(state()).toMatchObject({ position: 40, playing: true, notice: null });
  state().seek(70);
  await load(0, Number.POSITIVE_INFINITY);
  expect(source.getTrackUrl).toHaveBeenLastCalledWith("a", { converted: true, fromSec: 70 });
  // The converted form was the last resort. Its failure reaches `onFailed`, which tells the user
  // and lets the queue go on to "b".
  element.failed();
  expect(state()).toMatchObject({ notice: "Couldn't play “Song a”.", current: { id: "b" } });
});

test("a song whose connection died without a word is asked for once more", async () => {
  const { load, settle, source, state } = await play("ab");
  const asked = () => vi.mocked(source.getTrackUrl).mock.calls.filter(([id]) => id === "b").length;
  state().next();
  await settle();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(asked()).toBe(2);
  await load(1);
  // "b" has arrived by now and is paused on purpose. A minute of silence is then no dead
  // connection, so the count stays at 2.
  state().toggle();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(asked()).toBe(2);
});

test("a song that the server converts is begun anew wherever it is moved to", async () => {
  const { load, source, state, item } = openEngine();
  state().playQueue([item("a")]);
  await load(3, Number.POSITIVE_INFINITY);
  state().seek(50);
  await load(2, Number.POSITIVE_INFINITY);
  expect(source.getTrackUrl).toHaveBeenLastCalledWith("a", expect.objectContaining({ fromSec: 50 }));
  // The new stream's own clock begins at 0, so 2 seconds into one that was asked for from 50 is
  // position 52. The length of 100 can't come from the element, which says infinity.
  expect(state()).toMatchObject({ playing: true, position: 52, duration: 100 });
  // `show` ends the report before it closes the player. The other way round, the stop would no
  // longer carry position 52 and a song that plays.
  state().close();
  expect(source.reportAudio).toHaveBeenLastCalledWith(
    "a",
    "stop",
    expect.objectContaining({ positionSec: 52, paused: false }),
  );
});

test("a song waits for a server that starts anew, whatever the browser says of it first", async () => {
  // Taken one by one, in this order: the server is away twice and then there. Both the rejected
  // `play` and the element's error come before the last of them, and neither may lead to a notice.
  const answers = [503, 503, 200].map((status) => new Response(null, { status }));
  const { element, load, loaded, state } = await play("ab", 0, {}, async () => answers.shift()!);
  vi.spyOn(element, "play").mockRejectedValueOnce(new DOMException("", "NotSupportedError"));
  state().next();
  await vi.advanceTimersByTimeAsync(0);
  element.failed();
  await vi.advanceTimersByTimeAsync(1000);
  expect(loaded()).toBe("b");
  expect(element.paused).toBe(true);
  await vi.advanceTimersByTimeAsync(2000);
  await load();
  expect(state()).toMatchObject({ playing: true, notice: null, index: 1 });
  expect(element.paused).toBe(false);
});

test("the next song is there as a whole before its turn comes", async () => {
  const { element, end, settle } = await play("ab", 0, {}, async () => new Response("sound"));
  element.progressed(50);
  await vi.waitFor(async () => {
    await settle();
    expect(fetch).toHaveResolved();
  });
  await end();
  // A blob address is held by the browser itself, so the turn to "b" needs no further word from
  // the server.
  expect(element.src).toMatch(/^blob:.*#b$/);
});

test("a song that can't be played is told and left out; when none can, the next try begins with the first", async () => {
  const getTrackUrl = vi.fn(async (id: string) => {
    if (id === "x") throw Object.assign(new Error("gone"), { status: 404 });
    return `https://server/${id}`;
  });
  const { state, load, loaded } = await play("xaxxxxx", 0, { getTrackUrl });
  expect(state().notice).toBe("Couldn't play “Song x”.");
  await load(2);
  expect(loaded()).toBe("a");
  state().next();
  // All five entries from index 2 on fail. The queue comes to rest at 2, where the row of failures
  // began, and not at its end.
  await vi.advanceTimersByTimeAsync(100);
  expect(state()).toMatchObject({ index: 2, playing: false });
  await vi.advanceTimersByTimeAsync(6000);
  expect(state().notice).toBeNull();
});

test("music makes way for a film, and waits to be asked again", async () => {
  const { state, standAside, element } = await play("ab");
  standAside(true);
  expect(state().playing).toBe(false);
  // Getting the sound back starts nothing for a queue of one's own: the song stays current, but
  // paused.
  standAside(false);
  expect(element.paused).toBe(true);
  expect(state().current?.id).toBe("a");
});

test.each([
  [2.9, "a"],
  [3.1, "b"],
])("the key back at %s s leads to %s", async (sec, id) => {
  // Begins at "b". Above 3 seconds `previous` seeks to 0 and stays there; at 2.9 it steps back to
  // "a".
  const { state, element } = await play("abc", 1);
  element.progressed(sec);
  state().previous();
  expect(state()).toMatchObject({ current: { id }, position: 0 });
});

test("the server hears of each song's beginning and end, also where it follows itself", async () => {
  const { element, end, load, source, state } = await play("aa");
  await end();
  await load(7);
  // The song moves by one second only, from 7 to 8, but enough time has passed for the regular
  // report.
  await vi.advanceTimersByTimeAsync(10_000);
  element.progressed(8);
  // A song has no `keepPlace`, so a pause is reported as progress; the stop comes with `close`.
  element.pause();
  state().close();
  const reports = vi.mocked(source.reportAudio).mock.calls;
  expect(reports.map(([id, kind, { positionSec }]) => `${id} ${kind} ${positionSec}`)).toEqual([
    "a start 0",
    "a progress 100",
    "a progress 100",
    "a stop 100",
    "a start 0",
    "a progress 7",
    "a progress 8",
    "a progress 8",
    "a stop 8",
  ]);
  expect(state()).toMatchObject({ queue: [], current: null });
  expect(element.src).toBe("");
});

test("a radio that comes late is dropped once something else was chosen, and else goes on for ever", async () => {
  const mixes = ["xy", "yz"].map((ids) => [...ids].map(track));
  const answers: (() => void)[] = [];
  // The mix is taken from `mixes` when the answer is given, not when it is asked for, so one put
  // in front later is what the late answer brings.
  const getInstantMix = () => new Promise<Track[]>((resolve) => answers.push(() => resolve(mixes.shift() ?? [])));
  const { state, end, settle, load } = await play("abc", 0, { getInstantMix });
  const ids = () =>
    state()
      .queue.map(({ id }) => id)
      .join(" ");
  const radio = { type: "track", id: "x" } as const;
  for (const choose of [state().close, state().next]) {
    void state().startRadio(radio);
    choose();
    mixes.unshift([track("late")]);
    answers.shift()?.();
    await settle();
    expect(ids()).not.toContain("late");
  }

  // A song's end goes to the queue without counting as a choice, so this radio is still wanted
  // when its answer comes.
  void state().startRadio(radio);
  await end();
  answers.shift()?.();
  await load();
  expect(ids()).toBe("x y");
  // "y" is now the last entry, which makes the engine ask for more. The mix is "yz"; "y" is left
  // out as the current song, and "z" is added.
  await end();
  answers.shift()?.();
  await settle();
  expect(ids()).toBe("x y z");
});

test("a song plays on when a radio is wanted from it, but nothing is like it", async () => {
  const { state } = await play("ab", 0, { getInstantMix: async () => [track("a")] });
  // The mix holds just the song itself, which is filtered out. With nothing left, the engine
  // returns before it touches the queue.
  await state().startRadio({ type: "track", id: "a" }, track("a"));
  expect(state()).toMatchObject({ queue: [{ id: "a" }, { id: "b" }], notice: expect.stringMatching(/^No radio/) });
});

test("what another app sends is as loud as that app has made it, and what is chosen here is heard", async () => {
  const { state, element, item, settle } = await play("a", 0, { getInstantMix: async () => [track("d")] });
  element.volume = 0.2;
  // `playSent` leaves volume and muting alone, while `playQueue` and `startRadio` set them to 1
  // and unmuted.
  await state().playSent({ kind: "playAudio", itemId: "b", itemIds: ["b"], chosen: true });
  await settle();
  expect(element.volume).toBe(0.2);
  state().playQueue([item("c")]);
  expect(element.volume).toBe(1);
  element.muted = true;
  await state().startRadio({ type: "track", id: "c" });
  expect(element.muted).toBe(false);
});

test("an album that lists no songs is read first, and a failure is told", async () => {
  const album = { id: "album", tracks: [] } as never;
  const getAlbum = vi.fn().mockResolvedValueOnce({ tracks: [] }).mockRejectedValueOnce(new Error("no"));
  const { state } = openEngine({ getAlbum });
  await state().playAlbum(album);
  expect(state().notice).toBe("This album has no songs to play.");
  await state().playAlbum(album);
  expect(state().notice).toBe("Couldn't load this album. Try again.");
});

test("what is chosen while shuffle is on comes whole, and a book in its order", async () => {
  const { state, item } = await play("abcd");
  const ids = () => state().queue.map(({ id }) => id);
  state().setShuffle(true);
  state().playQueue([..."efghij"].map(item), 2);
  // The chosen song comes first and the order of the others is left to chance, so they are
  // compared sorted.
  expect([ids()[0], ids().toSorted().join("")]).toEqual(["g", "efghij"]);
  state().playQueue(
    [..."klmnop"].map((id) => ({ ...item(id), kind: "chapter" })),
    2,
  );
  expect([ids().join(""), state().index]).toEqual(["klmnop", 2]);
});

test("a chapter goes on where it was left, and isn't played where that can't be known", async () => {
  const { state, element, settle, item, source } = openEngine();
  const keepPlace = vi.fn();
  // Without a `trackId` the reports use the entry's own id. Having `keepPlace` turns a pause into
  // a stop, and marks the reports with `keepsPlace`.
  const chapter = { ...item("a"), trackId: undefined, kind: "chapter", keepPlace } as const;
  const resolveStart = vi.fn(async () => 70);
  state().playQueue([{ ...chapter, resolveStart }]);
  await settle();
  expect(element.paused).toBe(true);
  element.loaded(100);
  expect([element.currentTime, element.paused]).toEqual([70, false]);
  element.pause();
  await settle();
  // The end takes no place to the server, which has ideas of its own about a recording's first and last minutes.
  expect(keepPlace).toHaveBeenLastCalledWith({ positionSec: 70, durationSec: 100, listening: false }, undefined);
  expect(vi.mocked(source.reportAudio).mock.calls[0]).toMatchObject(["a", "start", { positionSec: 70 }]);
  expect(source.reportAudio).toHaveBeenLastCalledWith(
    "a",
    "stop",
    expect.objectContaining({ positionSec: 70, paused: true, keepsPlace: true }),
  );

  // Another device has gone on meanwhile.
  resolveStart.mockResolvedValue(90);
  state().toggle();
  await settle();
  expect([element.currentTime, element.paused]).toEqual([90, false]);
  // What the user looks for here counts more.
  element.pause();
  state().seek(20);
  state().toggle();
  await settle();
  expect(element.currentTime).toBe(20);

  // An answer that comes late is about the moment at which it was asked for.
  for (const place of [60, undefined]) {
    let answer = (_sec: number) => {};
    resolveStart.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    element.progressed(30);
    element.pause();
    state().toggle();
    if (place) state().seek(place);
    else element.progressed(45);
    // Asked for at 30 seconds. In the first round the user has moved to 60, so 90 is ignored; in
    // the second the chapter has played on to 45, and 30 must not pull it back.
    answer(place ? 90 : 30);
    await settle();
    expect(element.currentTime).toBe(place ?? 45);
  }

  state().playQueue([
    { ...chapter, resolveStart: () => Promise.reject(Object.assign(new Error("no"), { status: 404 })) },
  ]);
  // Beginning at 0 instead would soon hand `keepPlace` a wrong place, so an unknown start counts
  // as a failure.
  await settle();
  expect(state().notice).toBe("Couldn't play “Song a”.");
});
