/*
 * Runs the app's native bundles in a simulated host and plays the part of the device: it finds
 * views by predicates, presses them and types into them, and sends the events that a native video
 * or web view would send. Nothing is really decoded, so lengths, positions and ends of films are
 * whatever a test reports. A `memory` handed to several `startApp` calls stands for the device's
 * storage, and is how downloads, the session and positions outlast a restart. A run is stopped
 * before its failures are read, and the list has to be empty.
 */
import { createMemory } from "../device/host/createStorage";
import { type NativeView, textOf } from "../device/host/NativeView";
import { startApp } from "../device/host/startApp";
import { expect, test } from "./fixtures";

/**
 * These helpers take what to look for and return a predicate for `find`, so they can be joined
 * with `&&` or `||` in one search.
 */
const called = (id: string) => (view: NativeView) => view.props.testID === id;
const labelled = (label: string) => (view: NativeView) => view.props.accessibilityLabel === label;
/**
 * Asks for the accessible view whose whole text is this, so it finds the button and not the bare
 * text within it. Part of a text doesn't match: "Play" won't find "Play next".
 */
const reading = (text: string) => (view: NativeView) => view.props.accessible === true && textOf(view) === text;
/**
 * The native name of a text field differs between systems, but contains "TextInput" in both.
 */
const field = (label: string) => (view: NativeView) => view.name.includes("TextInput") && labelled(label)(view);
/**
 * A view that tells no checked state isn't off: only an explicit false counts.
 */
const isOff = ({ props }: NativeView) => (props.accessibilityState as { checked?: boolean })?.checked === false;
const video = (view: NativeView) => view.name === "RCTVideo";
/** What stands before all that an app's own page tells. */
const wordOf = ({ props }: NativeView) => /postMessage\("(\w+:)"/.exec(JSON.stringify(props).replaceAll("\\", ""))?.[1];

// Each pair of a system, a kind of device and a kind of server comes once.
const ROADS = [
  { platform: "android", kind: "phone", scene: "plugin" },
  { platform: "android", kind: "tv", scene: "plain" },
  { platform: "ios", kind: "phone", scene: "plain" },
  { platform: "ios", kind: "tv", scene: "plugin" },
] as const;

// The bundles that the app shells hold, each run by itself. No browser takes part.
for (const { platform, kind, scene } of ROADS) {
  test.describe(`${platform}, ${kind}, ${scene}`, () => {
    test.use({ scene });
    // One long walk with up to three starts of the app on the same memory: signing in and
    // downloading, a start on phones without a usable server, and a later start that visits the
    // other sections. The steps build on each other, so one that moves elsewhere has to leave the
    // app where the next begins.
    test("from signing in to a film, and back another day", async ({ server }) => {
      const memory = createMemory();
      const { find, press, type, send, failures, stop } = startApp({ platform, kind, memory });

      type(await find(field("Server")), server.url);
      type(await find(field("Username")), "Ada");
      type(await find(field("Password")), "ada");
      // The typed address has to be answered before signing in, so the press doesn't come ahead of
      // the connection.
      await find((view) => called("server-status")(view) && textOf(view).startsWith("CONNECTED"));
      press(await find(called("sign-in")));

      await find(labelled("Continue watching"));
      press(await find(labelled("Ashgrove")));
      press(await find(called("download-key")));
      press(await find(called("start-download")));
      // The same key changes its label when the download is done. Playing before that wouldn't
      // have to use the copy on the device.
      await find((view) => called("download-key")(view) && labelled("Downloaded episode")(view));
      // Casting is gone through on phones alone, and is ended again so that the episode after it
      // plays on the device itself.
      if (kind === "phone") {
        press(await find(labelled("Cast Ashgrove")));
        press(await find(labelled("Living room, Google Cast")));
        await find((view) => textOf(view) === "CASTING TO LIVING ROOM");
        press(await find(reading("Stop casting")));
      }
      press(await find(labelled("Play episode 3")));

      // With a finished download the player has to be given the local file and not an address on
      // the server.
      const copy = await find(video);
      expect(JSON.stringify(copy.props.src)).toMatch(/file:\/\/\/documents\/velmoria-downloads\/v-\w+\.mp4/);
      // Android's player enters no film that lies in fragments: its description has to stand behind it.
      const [, film] = [...memory.files].find(([path]) => /v-\w+\.mp4$/.test(path))!;
      // An MP4 file is a row of boxes, each starting with a four-byte size and a four-byte type.
      // The size of the first box is thus where the second begins, and its type stands 4 bytes
      // further on. With a first box of 32 bytes, the type is read from bytes 36 to 39. "mdat"
      // there means that the film's data precedes its description, "moov" the reverse.
      expect(film.toString("latin1", film.readUInt32BE() + 4).slice(0, 4)).toBe(
        platform === "android" ? "mdat" : "moov",
      );
      // The app learns that a film is ready from this event alone, as no real player stands behind
      // the view.
      send(copy, "topVideoLoad", { duration: 400, naturalSize: { width: 1920, height: 1080 } });
      await find((view) => video(view) && view.props.paused === false);

      stop();
      expect(failures()).toEqual([]);

      // Both branches have to end in the same offline notice with the downloads in reach, though
      // one server answers elsewhere and the other not at all.
      if (kind === "phone") {
        // A proxy that leads elsewhere drops the token on the way, and ends nobody's session by that.
        if (platform === "android") server.control.proxy({ leadTo: server.url.replace("127.0.0.1", "localhost") });
        else server.control.offline();
        const away = startApp({ platform, kind, memory });
        await away.find((view) => textOf(view) === "OFFLINE · YOUR DOWNLOADS STILL PLAY");
        await away.find(labelled("Ashgrove downloads"));
        // Both conditions are undone whichever was set, so the next start finds the server again.
        server.control.proxy({});
        server.control.online();
        away.stop();
        expect(away.failures()).toEqual([]);
      }

      // No sign-in form is filled in here: reaching the home screen shows that the session was
      // kept, also after the start without a server.
      const later = startApp({ platform, kind, memory });
      await later.find(labelled("Continue watching"));
      if (platform === "android") {
        later.press(await later.find(labelled("Northlight")));
        later.press(await later.find(reading("Resume")));
        // The device has no decoder for the film's sound.
        const film = await later.find(video);
        // A sound track that is there but not selected is the sign of the missing decoder. The app
        // has to answer by changing to an m3u8 stream, without being asked.
        later.send(film, "topVideoLoad", { duration: 1200, audioTracks: [{ index: 0, selected: false }] });
        await later.find((view) => video(view) && JSON.stringify(view.props.src).includes("m3u8"));
        later.press(await later.find(labelled("Back")));
        later.press(await later.find(labelled("Home")));
      }
      if (kind === "phone") {
        later.press(await later.find(called("tab-downloads")));
        await later.find(labelled("Ashgrove downloads"));
        later.press(await later.find(labelled("Home")));
      }
      // Phones reach the sections through their Library tab, whereas a television has them at
      // hand. The same split returns before the calendar, live TV, games and books.
      if (kind === "phone") later.press(await later.find(reading("Library")));
      later.press(await later.find((view) => labelled("Music")(view) || reading("Music")(view)));
      later.press(await later.find(labelled("Postcards by The Tin Weathervanes")));
      await later.find(called("album-screen"));
      later.press(await later.find(reading("Play")));
      const song = await later.find((view) => video(view) && view.props.paused === false);
      // A song comes through the same video view, with a picture of 0 by 0. It is reported at 6 of
      // its 6 seconds and then as ended, and the bar has to name the next song with no press in
      // between.
      later.send(song, "topVideoLoad", { duration: 6, naturalSize: { width: 0, height: 0 } });
      later.send(song, "topVideoProgress", { currentTime: 6 });
      later.send(song, "topVideoEnd", {});
      await later.find((view) => called("now-playing-bar")(view) && textOf(view).includes("From the Station"));
      later.press(await later.find(labelled("Open now playing")));
      later.press(await later.find(reading("Lyrics")));
      await later.find((view) => textOf(view) === "Instrumental");
      later.press(await later.find(labelled("Close now playing")));
      if (kind === "phone") later.press(await later.find(reading("Home")));

      later.press(await later.find(labelled("Account: Ada")));
      const settings = textOf(await later.find(called("settings-screen")));
      // The settings offer files on Android and must not do so on iOS.
      expect(settings.includes("Files")).toBe(platform === "android");
      later.press(await later.find(called("settings-section-playback")));
      const autoplay = labelled("Autoplay next episode");
      later.press(await later.find(autoplay));
      await later.find((view) => autoplay(view) && isOff(view));
      // On a phone an open section takes the place of the list, so the way to another section
      // leads back through "All settings".
      if (kind === "phone") later.press(await later.find(labelled("All settings")));
      later.press(await later.find(called("open-admin-panel")));
      later.press(await later.find(reading("Live")));
      await later.find((view) => textOf(view).endsWith("on Velmoria"));
      later.press(await later.find(reading("Setup")));
      later.press(await later.find(labelled("Movies & Shows: Ready")));
      later.press(await later.find(reading("media")));
      await later.find(reading("shows"));
      later.press(await later.find(labelled("Back")));
      // Only the plugin scene lets members add a TV source of their own. The summary with its
      // channels shows that the entry was saved and read.
      if (scene === "plugin") {
        later.press(await later.find(called("settings-section-live-tv")));
        later.press(await later.find(reading("Add")));
        later.type(await later.find(field("Server address")), "https://tv.example");
        later.type(await later.find(field("User name")), "harbour");
        later.type(await later.find(field("Password")), "lantern");
        later.press(await later.find(called("member-tv-save")));
        await later.find((view) => called("member-tv-summary")(view) && textOf(view).includes("42 channels"));
        if (kind === "phone") later.press(await later.find(labelled("All settings")));
      }
      later.press(await later.find(called("settings-section-account")));
      later.press(await later.find(reading("Set a PIN")));
      // The PIN is asked for twice, four digits each time. Waiting for the title of each round
      // keeps digits of the second from falling into the first.
      for (const title of ["Choose a 4-digit PIN", "Enter the new PIN again"]) {
        await later.find(labelled(title));
        for (const digit of "1234") later.press(await later.find(reading(digit)));
      }
      await later.find(reading("Change PIN"));

      if (kind === "phone") later.press(await later.find(labelled("Library")));
      later.press(await later.find(kind === "phone" ? called("library-top-calendar") : labelled("Calendar")));
      // With the plugin a title in the calendar can be requested; the plain server is expected to
      // show its entry and no more.
      if (scene === "plugin") {
        later.press(await later.find(labelled("Salt and Static")));
        later.press(await later.find(reading("Request")));
        await later.find(reading("Requested"));
      } else await later.find(labelled("Lantern Harbor"));

      if (kind === "phone") later.press(await later.find(labelled("Library")));
      later.press(await later.find(kind === "phone" ? called("library-top-live") : labelled("Live TV")));
      later.press(await later.find(labelled("Watch Harbour Two")));
      const channel = await later.find((view) => video(view) && JSON.stringify(view.props.src).includes("m3u8"));
      // A duration of 0 is how this live channel is reported, and it has to play all the same.
      later.send(channel, "topVideoLoad", { duration: 0, naturalSize: { width: 1280, height: 720 } });
      await later.find((view) => video(view) && view.props.paused === false);
      if (platform === "android" && kind === "tv") {
        // Whoever looks at another app needs no tuner meanwhile.
        later.leave();
        // Leaving has to close the channel on the server and coming back has to open exactly one,
        // so a forgotten or doubled one would show in the count.
        await expect.poll(() => server.control.openChannels()).toEqual([]);
        later.comeBack();
        await expect.poll(() => server.control.openChannels()).toHaveLength(1);
      }
      later.press(await later.find(labelled("Back to guide")));
      // The channel is also given back on an ordinary return to the guide.
      await expect.poll(() => server.control.openChannels()).toEqual([]);

      if (scene === "plugin") {
        if (kind === "phone") later.press(await later.find(labelled("Library")));
        later.press(await later.find(kind === "phone" ? called("library-top-games") : labelled("Games")));
        later.press(await later.find(labelled("Lantern Drift")));
        const game = await later.find((view) => view.name === "RNCWebView");
        // What comes without the page's own word was sent by something within it.
        later.send(game, "topMessage", { data: '{"velmoria":1,"type":"exit"}' });
        // If the exit sent just before had been obeyed, the game would be gone and this score
        // would never show. So finding "SCORE 3" proves both that the bare message was ignored and
        // that the marked one was taken.
        later.send(game, "topMessage", { data: `${wordOf(game)}{"velmoria":1,"type":"score","value":3}` });
        await later.find((view) => textOf(view) === "SCORE 3");
        // A television has no key on screen for it.
        if (kind === "phone") later.press(await later.find(called("exit-game")));
        else later.send(game, "topMessage", { data: `${wordOf(game)}{"velmoria":1,"type":"exit"}` });
      }

      if (kind === "phone") later.press(await later.find(labelled("Library")));
      later.press(await later.find(kind === "phone" ? called("library-top-books") : labelled("Books")));
      later.press(await later.find(labelled("The Lamplighter's Almanac by Maren Holt")));
      later.press(await later.find(reading("Start reading")));
      const book = await later.find(({ name }) => name === "RNCWebView");
      // Puts the page's own word in front, as the app otherwise takes no notice of a message. It
      // is read from the properties of the web view found above.
      const tell = (message: object) =>
        later.send(book, "topMessage", { data: wordOf(book) + JSON.stringify(message) });
      tell({ type: "open" });
      // The book has to be reported open before its progress. The share 0.5 is then shown as
      // "50%".
      tell({ type: "progress", percentage: 0.5 });
      await later.find((view) => called("reader-progress")(view) && textOf(view) === "50%");
      later.stop();
      expect(later.failures()).toEqual([]);
    });
  });
}

test.describe("an Android phone that is locked", () => {
  test.use({ scene: "plain" });
  test("plays an album to its end, tells the server of a pause, and is silent without headphones", async ({
    server,
  }) => {
    // No memory is handed over, since this test never starts the app a second time.
    const app = startApp({ platform: "android", kind: "phone" });
    app.type(await app.find(field("Server")), server.url);
    app.type(await app.find(field("Username")), "Ada");
    app.type(await app.find(field("Password")), "ada");
    app.press(await app.find(called("sign-in")));
    app.press(await app.find(reading("Library")));
    app.press(await app.find(reading("Music")));
    app.press(await app.find(labelled("Postcards by The Tin Weathervanes")));
    await app.find(called("album-screen"));
    app.press(await app.find(reading("Play")));

    const heard: string[] = [];
    // Waits for a playing view whose address wasn't heard before, then reports it as loaded and
    // playing. Without the list of heard addresses, the song that has just ended could be found
    // again before the app has moved on to the next.
    const nextSong = async () => {
      const song = await app.find((view) => {
        const { uri } = (view.props.src ?? {}) as { uri?: string };
        return video(view) && view.props.paused === false && uri !== undefined && !heard.includes(uri);
      });
      heard.push((song.props.src as { uri: string }).uri);
      app.send(song, "topVideoLoad", { duration: 6, naturalSize: { width: 0, height: 0 } });
      app.send(song, "topVideoPlaybackStateChanged", { isPlaying: true });
      return song;
    };
    const first = await nextSong();
    // From here the app is in the background, and the two changes of song have to happen there.
    app.leave();
    app.send(first, "topVideoProgress", { currentTime: 6 });
    app.send(first, "topVideoEnd");
    const second = await nextSong();
    app.send(second, "topVideoProgress", { currentTime: 6 });
    app.send(second, "topVideoEnd");
    const third = await nextSong();
    const { title } = (third.props.src as { metadata: { title: string } }).metadata;

    // The player itself reports the pause, with no button of the app pressed, as happens when a
    // lock screen's control is used. The app has to pass it on to the server.
    app.send(third, "topVideoPlaybackStateChanged", { isPlaying: false });
    const isPaused = ({ url, body }: { url: string; body?: unknown }) =>
      url.endsWith("/Progress") && (body as { IsPaused: boolean }).IsPaused;
    await expect.poll(() => server.requests().some(isPaused)).toBe(true);
    app.send(third, "topVideoPlaybackStateChanged", { isPlaying: true });

    app.comeBack();
    await app.find((view) => called("now-playing-bar")(view) && textOf(view).includes(title));
    // Coming back must neither restart nor change the song: the address is still the last one
    // heard, and it is playing.
    expect((await app.find(video)).props).toMatchObject({ paused: false, src: { uri: heard.at(-1) } });
    app.press(await app.find(labelled("Stop and close player")));

    // Headphones are pulled out during a film that is only listened to.
    app.press(await app.find(reading("Home")));
    app.press(await app.find(labelled("Northlight")));
    app.press(await app.find(reading("Resume")));
    const film = await app.find(video);
    app.send(film, "topVideoLoad", { duration: 1200, naturalSize: { width: 1920, height: 1080 } });
    await app.find((view) => video(view) && view.props.paused === false);
    app.leave();
    app.send(film, "topVideoAudioBecomingNoisy");
    // The noisy event is what Android sends when sound would suddenly come from the loudspeaker.
    // The app has to pause on it though it is in the background.
    await app.find((view) => video(view) && view.props.paused === true);
    app.stop();
    expect(app.failures()).toEqual([]);
  });
});

test("an Android phone plays a film of its own before anybody has signed in", async () => {
  const memory = createMemory();
  // Starts the app on the shared memory and opens the film by way of the files. A folder is added
  // only while none is stored, so the second run also shows that the choice of folder was kept.
  const playing = async () => {
    const app = startApp({ platform: "android", kind: "phone", memory });
    app.press(await app.find(called("play-files")));
    if (!memory.documents.has("velmoria-local-folders")) app.press(await app.find(called("add-folder")));
    app.press(await app.find(called("files-place")));
    app.press(await app.find(called("files-entry")));
    return { ...app, film: await app.find(video) };
  };
  const first = await playing();
  expect(first.film.props.src).toMatchObject({ uri: "content://tree/Movies/Salt_Road.mkv" });
  first.send(first.film, "topVideoLoad", { duration: 1200, naturalSize: { width: 1920, height: 1080 } });
  first.send(first.film, "topVideoPlaybackStateChanged", { isPlaying: true });
  first.send(first.film, "topVideoProgress", { currentTime: 300, seekableDuration: 1200 });
  first.press(await first.find(labelled("Back")));
  // The progress has to be visible in the list before the app is stopped, or the position might
  // not have been stored yet.
  await first.find(called("file-progress"));
  first.stop();

  const later = await playing();
  // The position is reported in seconds and handed to the player in milliseconds: 300 becomes
  // 300,000.
  expect(later.film.props.src).toMatchObject({ startPosition: 300_000 });
  later.stop();
  expect([...first.failures(), ...later.failures()]).toEqual([]);
});
