import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { CastAnswer } from "../../source/contract/cast";
import { series, title } from "../../source/testing/titles";
import { mediaOfPlayer, mediaOfTitle } from "./castMedia";
import { followSession } from "./followSession";
import { CHROMECAST, openCast, TV } from "./testing/openCast";
import { toldByReceiver } from "./toldByReceiver";

// `void` matters here: vitest takes a function returned from `beforeEach` for a cleanup, so the
// hook returns nothing.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const film = { title: title("film"), positionSec: 600, durationSec: 5400 };
/**
 * One second further than `film`, so a test can tell whose position the state holds: 600 was sent
 * from here, 601 was told by the receiver.
 */
const playing: CastAnswer = { itemId: "film", positionSec: 601, durationSec: 5400, playing: true, volume: 80 };
/**
 * The error carries a `status`, as an answer from the server would; what the user is told depends
 * on it.
 */
const refused = (status: number) => Promise.reject(Object.assign(new Error("no"), { status, path: "/Sessions" }));

/** A film that was sent to the television, which answers as the test says. */
const castFilm = (members: Parameters<typeof openCast>[0] = {}) => {
  // The order matters: `openPicker` notes the film as wanted, `connect` sends it to the
  // television, and `followSession` then starts to ask how it fares there.
  const opened = openCast(members);
  opened.cast.openPicker(film);
  opened.controls.connect(TV);
  followSession(opened.source, opened.cast, TV.id);
  return opened;
};

test("what was asked for goes to the receiver, from its place, and plays there at once", async () => {
  const castPlay = vi.fn(async () => {});
  const { source, cast, controls, state } = openCast({ castPlay });
  cast.openPicker(film);
  cast.closePicker();
  cast.openPicker(); // from the top bar: it is still wanted
  expect(controls.connect(TV)).toEqual({ titleId: "film", episodeId: undefined });
  expect(castPlay).toHaveBeenCalledWith("tv", { titleId: "film", episodeId: undefined, positionSec: 600 });
  expect(state()).toMatchObject({ device: TV, playing: true, positionSec: 600, pickerOpen: false });

  // The jump tells apart what is resumed from what was first asked. Picking the same receiver
  // again sends nothing, so `castPlay` stays at one call. Another receiver gets the film from 700,
  // not from 600, and the first one is told to stop.
  controls.seek(700);
  expect(controls.connect(TV)).toEqual({ titleId: "film", episodeId: undefined });
  expect(castPlay).toHaveBeenCalledTimes(1);
  controls.connect({ ...TV, id: "kitchen" });
  expect(castPlay).toHaveBeenLastCalledWith("kitchen", { titleId: "film", episodeId: undefined, positionSec: 700 });
  expect(source.castCommand).toHaveBeenLastCalledWith("tv", "stop");
});

test("positions and volumes stay within what the receiver has", () => {
  const { source, controls, state } = castFilm();
  // 9999 is beyond the film's 5400 seconds and is cut to 5400; a volume of -5 becomes 0. The jump
  // to -5 shows that the command sent carries the corrected value too, not just the state.
  controls.seek(9999);
  controls.setVolume(-5);
  expect(state()).toMatchObject({ positionSec: 5400, volume: 0 });
  controls.seek(-5);
  expect(source.castCommand).toHaveBeenLastCalledWith("tv", "seek", 0);
});

test("a start that fails is told, unless the receiver plays all the same", async () => {
  let told: CastAnswer | "idle" = "idle";
  const members = { castPlay: () => refused(500), getCastState: async () => told };
  const failed = castFilm(members);
  // The refusal alone decides nothing: the receiver's own answer does. It is idle here, so the
  // device is let go and the user is told why.
  await vi.advanceTimersByTimeAsync(3000);
  expect(failed.state()).toMatchObject({ device: null, playing: false });
  expect(failed.state().notice?.text).toBe("Couldn't play on Den: the server had a problem");

  // The start is refused just as before, but now the receiver says that it plays the film, so the
  // device stays and there is no notice.
  told = playing;
  const plays = castFilm(members);
  await vi.advanceTimersByTimeAsync(3000);
  expect(plays.state()).toMatchObject({ device: TV, playing: true, notice: null });
});

test("a film that loads there is waited for; one that has ended begins again by Play", async () => {
  let told: CastAnswer | "idle" = "idle";
  const castPlay = vi.fn(async () => {});
  const { controls, state } = castFilm({ castPlay, getCastState: async () => told });
  // Nine seconds of "idle" change nothing, because the film hasn't yet been seen to play and may
  // still be loading.
  await vi.advanceTimersByTimeAsync(9000);
  expect(state()).toMatchObject({ device: TV, playing: true });
  told = { ...playing, positionSec: 5395 };
  await vi.advanceTimersByTimeAsync(12_001);
  // The same answer now means the end, since the film has been seen at 5395 of 5400 seconds. The
  // place stays in the state, yet Play sends 0: going on from 5395 would leave five seconds to
  // watch.
  told = "idle";
  await vi.advanceTimersByTimeAsync(3000);
  expect(state()).toMatchObject({ device: TV, playing: false, positionSec: 5395 });
  controls.togglePlay();
  expect(castPlay).toHaveBeenLastCalledWith("tv", { titleId: "film", episodeId: undefined, positionSec: 0 });
});

test("a television goes on to the next episode, and this device with it", async () => {
  // The television still names e1 although e2 was sent. Taking that for a step to another episode
  // would throw away the place of 600.
  let told: CastAnswer = { ...playing, itemId: "e1", seriesId: "show" };
  const { source, cast, controls, state } = openCast({ getCastState: async () => told });
  cast.openPicker({ ...film, title: series("show"), episodeId: "e2" });
  controls.connect(TV);
  followSession(source, cast, TV.id);
  await vi.advanceTimersByTimeAsync(0);
  expect(state()).toMatchObject({ episodeId: "e2", positionSec: 600 }); // it hasn't yet begun there
  told = { ...told, itemId: "e2" };
  await vi.advanceTimersByTimeAsync(3000);
  // A jump made shortly before normally outweighs what the receiver tells. With a new episode it
  // must not, or e3 would be shown at 5300 instead of 4.
  controls.seek(5300);
  told = { ...told, itemId: "e3", positionSec: 4 };
  await vi.advanceTimersByTimeAsync(3000);
  expect(state()).toMatchObject({ episodeId: "e3", positionSec: 4 });
});

test("what others start on the television is left alone, and isn't taken for the film", async () => {
  let told = playing;
  const { source, controls, state } = castFilm({ getCastState: async () => told });
  await vi.advanceTimersByTimeAsync(0);
  // The receiver now plays an item that wasn't sent from here. The film's place stays at 601 and
  // doesn't become 20, and `stop` sends no command, which would have ended what somebody else is
  // watching.
  told = { ...playing, itemId: "another", positionSec: 20 };
  await vi.advanceTimersByTimeAsync(3000);
  expect(state()).toMatchObject({ device: TV, playing: false, positionSec: 601 });
  controls.stop();
  expect(source.castCommand).not.toHaveBeenCalled();
});

test("a receiver that vanishes is told, the film waits for it, and begins nowhere else by itself", async () => {
  let told: CastAnswer | "gone" = playing;
  const { state } = castFilm({ getCastState: async () => told });
  await vi.advanceTimersByTimeAsync(0);
  told = "gone";
  // After 30 seconds without a trace the film still counts as playing. Six seconds later, at 36 in
  // all, it is given up and the notice appears.
  await vi.advanceTimersByTimeAsync(30_000); // the server may have been restarted
  expect(state()).toMatchObject({ playing: true, notice: null });
  await vi.advanceTimersByTimeAsync(6000);
  expect(state()).toMatchObject({ device: TV, title: { id: "film" }, positionSec: 601, playing: false });
  expect(state().notice?.text).toBe("Den can't be reached any more.");
  // Device, title and place were kept, so a single answer is enough to go on without another
  // `castPlay`.
  told = playing;
  await vi.advanceTimersByTimeAsync(3000);
  expect(state()).toMatchObject({ device: TV, playing: true, ended: false });
});

test("a receiver that the server has forgotten is missed with the first command", async () => {
  // A 404 to a command is clear enough by itself: the user is told at once, without the long wait
  // that missing answers get.
  const { controls, state } = castFilm({ castCommand: () => refused(404) });
  controls.togglePlay();
  await vi.advanceTimersByTimeAsync(0);
  expect(state()).toMatchObject({ device: TV, ended: true, notice: { text: "Den can't be reached any more." } });
});

test("a film that comes back ends there, or two devices would note its place", async () => {
  // Each question takes the next answer from the list; once it is used up, the receiver is idle.
  const answers: (CastAnswer | "gone" | "idle")[] = ["gone", playing, "idle"]; // the server has just started
  // Only the first stop is refused. The 503 makes sure that one failed attempt isn't the end of
  // it.
  const castCommand = vi.fn(async () => {}).mockImplementationOnce(() => refused(503));
  const { cast, controls, state } = openCast({ castCommand, getCastState: async () => answers.shift() ?? "idle" });
  cast.openPicker(film);
  controls.connect(TV);
  controls.takeBack();
  // The state lets go of the device at once, with the place it had, while the stopping goes on
  // behind it.
  expect(state()).toMatchObject({ device: null, positionSec: 600 });
  // Runs until no timer is left, so it also shows that the repeated stops come to an end by
  // themselves. Four are sent in all: the refused one and three more.
  await vi.runAllTimersAsync();
  expect(castCommand.mock.calls).toEqual(Array(4).fill(["tv", "stop"]));
});

test("a film that was paused for long ends there, too, though the server has forgotten it", async () => {
  let told: CastAnswer | "idle" = playing;
  const { source, controls, state } = castFilm({ getCastState: async () => told });
  await vi.advanceTimersByTimeAsync(0);
  // Idle after having played counts as ended. Unlike in the test where another item plays, nobody
  // else's film can be hit here, so `stop` still sends its command.
  told = "idle";
  await vi.advanceTimersByTimeAsync(3000);
  expect(state().ended).toBe(true);
  controls.stop();
  await vi.advanceTimersByTimeAsync(0);
  expect(source.castCommand).toHaveBeenCalledWith("tv", "stop");
});

test("a receiver that is slow to answer changes nothing about the one picked after it", async () => {
  const { google, cast, controls, state } = openCast();
  // The executor of a Promise runs as soon as the promise is built, so `refuse` is the real reject
  // by the time the test calls it.
  let refuse = (_reason: unknown) => {};
  vi.mocked(google.requestGoogleCastSession).mockReturnValue(
    new Promise((_resolve, reject) => {
      refuse = reject;
    }),
  );
  cast.openPicker(film);
  controls.connect(CHROMECAST);
  // The television is picked while the first receiver hasn't answered. Its refusal then arrives
  // late, and must neither drop the television nor raise a notice about a device that nobody wants
  // any more.
  controls.connect(TV);
  refuse(new Error("The Cast device didn't answer."));
  await vi.advanceTimersByTimeAsync(0);
  expect(state()).toMatchObject({ device: TV, notice: null });
});

test("a list of receivers that the user closes is no failure", async () => {
  const { google, controls, state } = openCast();
  // Closing the list is told as the plain string "cancel", a real failure as an Error. The first
  // leaves no notice, the second puts its message into one.
  vi.mocked(google.requestGoogleCastSession)
    .mockRejectedValueOnce("cancel")
    .mockRejectedValueOnce(new Error("It's off."));
  controls.connect(CHROMECAST);
  await vi.advanceTimersByTimeAsync(0);
  expect(state()).toMatchObject({ device: null, notice: null });
  controls.connect(CHROMECAST);
  await vi.advanceTimersByTimeAsync(0);
  expect(state().notice?.text).toBe("Couldn't play on Den: It's off.");
});

/**
 * The user jumped to 900 and pressed Play at millisecond 0, so the `now` of each case below is
 * also the time since then.
 */
const shown = { ...playing, positionSec: 900, askedAt: { positionSec: 0, playing: 0 } };

// After 3 seconds an answer of 601 and paused is taken for an old one, and 900 and playing stay.
// An answer of 902 fits the jump and is accepted. After 13 seconds the receiver is believed even
// where it disagrees, or a pause made at the television would never show here.
test.each([
  ["the place before a jump", { ...playing, playing: false }, 3000, { positionSec: 900, playing: true }],
  ["the place after it", { ...playing, positionSec: 902 }, 3000, { positionSec: 902, playing: true }],
  ["another place, long after", { ...playing, playing: false }, 13_000, { positionSec: 601, playing: false }],
])("a receiver that tells %s", (_name, told, now, expected) => {
  expect(toldByReceiver(shown, told, now)).toMatchObject(expected);
});

// 90 minutes are 5400 seconds, and a length of 5430 is near enough: the place stays at 3000. With
// 100 minutes against 600 seconds the lengths don't match, so the place is scaled: 300 of 600 is
// half, and half of 6000 is 3000. A length of 2700.4 is rounded to 2700, and with no length at all
// 7200 is used.
test.each([
  // Whole minutes in the catalogue must cost nobody the place.
  ["the same cut", { runtimeMin: 90, positionSec: 3000, lengthSec: 5430 }, { positionSec: 3000, durationSec: 5430 }],
  ["another cut", { runtimeMin: 100, positionSec: 300, lengthSec: 600 }, { positionSec: 3000, durationSec: 6000 }],
  ["no running time", { positionSec: 600, lengthSec: 2700.4 }, { positionSec: 600, durationSec: 2700 }],
  ["nothing known yet", { positionSec: 0, lengthSec: 0 }, { positionSec: 0, durationSec: 7200 }],
])("what plays here is handed over from its moment: %s", (_name, played, expected) => {
  expect(mediaOfPlayer({ title: film.title, ...played })).toMatchObject(expected);
});

test("a series is cast from the episode that comes next", () => {
  // Place, length and episode are all taken from the progress, so 60 and 1500 belong to e5 and not
  // to the show as a whole.
  const progress = { positionSec: 60, durationSec: 1500, episodeId: "e5", label: "S2 · E5" };
  expect(mediaOfTitle(title("show", { progress }))).toMatchObject({
    episodeId: "e5",
    positionSec: 60,
    durationSec: 1500,
  });
  // With no progress the place stays undefined instead of becoming 0, which would claim that the
  // film is to start at its beginning. Without a running time, 2700 seconds are assumed, that is
  // 45 minutes.
  expect(mediaOfTitle(title("film", { runtimeMin: undefined }))).toMatchObject({
    positionSec: undefined,
    durationSec: 2700,
  });
});
