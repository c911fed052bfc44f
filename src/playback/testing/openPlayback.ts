/*
 * Sets up the playback operations for tests over a server simulated in memory. Requests go first
 * to the test's own answers, then to replies built from the given items. The test context, the
 * offline progress and the playback API all share that one client. The context's source is
 * replaced before the API is created, so titles, settings and locks come from the options as well.
 * The result merges the context, the server's test tools and the API into one object.
 */
import { picturesFrom } from "../../catalog/mapping/pictures";
import { JellyfinRequestError } from "../../jellyfin/errors";
import { createImageUrls } from "../../jellyfin/images";
import type { JellyfinItem, JellyfinMediaSource, JellyfinMediaStream } from "../../jellyfin/items";
import { type SentRequest, testClient } from "../../jellyfin/testing/testClient";
import type { PlayingDevice } from "../../platform/media/types";
import type { Source } from "../../source/contract/Source";
import type { Locks, Settings } from "../../source/contract/settings";
import type { Title } from "../../source/contract/titles";
import { defaultSettings } from "../../source/defaultSettings";
import { createTestContext } from "../../source/testing/createTestContext";
import { title } from "../../source/testing/titles";
import { createPlaybackApi } from "../createPlaybackApi";
import { createOfflineProgress } from "../reports/createOfflineProgress";
import type { PlaybackDownloads } from "../resolve/savedCopies";

export const video: JellyfinMediaStream = { Type: "Video", Index: 0, Codec: "h264", BitRate: 8_000_000, Height: 1080 };
export const audio: JellyfinMediaStream = { Type: "Audio", Index: 1, Codec: "aac", Language: "eng", IsDefault: true };

/** What any browser plays as it is, unless a test says otherwise. */
export const source = (
  changes: Partial<JellyfinMediaSource> = {},
  ...streams: JellyfinMediaStream[]
): JellyfinMediaSource => ({ Id: "film", Container: "mp4", MediaStreams: [video, audio, ...streams], ...changes });

export const film = (...sources: JellyfinMediaSource[]): JellyfinItem => ({
  Id: "film",
  Type: "Movie",
  MediaSources: sources,
});

/** Knows no format beyond those that every browser plays. */
export const plainBrowser: PlayingDevice = { kind: "browser", media: {}, distrustsAudio: false };

/**
 * The client is left out because it is always the simulated server's.
 */
type Options = Omit<NonNullable<Parameters<typeof createTestContext>[0]>, "client"> & {
  items?: JellyfinItem[];
  /** Answers some requests in place of the server; undefined leaves one to it. */
  answer?: (request: SentRequest) => unknown;
  titles?: Title[];
  settings?: Partial<Settings>;
  locks?: Partial<Locks>;
  downloads?: PlaybackDownloads;
  device?: PlayingDevice;
  /** What lies in a library that holds nothing but anime. */
  animeIds?: string[];
};

/**
 * Cloned for each use, since the body of a Response can be read only once.
 */
const notFound = new Response("", { status: 404 });

/** The playback operations over a server that holds these items and plays each source as it lists it. */
export const openPlayback = ({
  items = [film(source())],
  answer = () => undefined,
  titles = [title("film")],
  settings,
  locks,
  downloads,
  device = plainBrowser,
  animeIds = [],
  ...options
}: Options = {}) => {
  // The closing "?" or "/" keeps the id "film" from matching "/film2/". An address that ends right
  // after the id matches nothing, and of items with the same id the first wins.
  const itemIn = (path: string) => items.find(({ Id }) => path.includes(`/${Id}?`) || path.includes(`/${Id}/`));
  const server = testClient((request) => {
    const given = answer(request);
    // Only undefined passes a request on; null, false or an empty list from a test is itself the
    // reply.
    if (given !== undefined) return given;
    if (request.line.startsWith("POST /Sessions")) return undefined;
    // Has to come before the item lookup: "/Items/film/Ancestors" contains "/film/", so the film
    // itself would be returned instead of its libraries.
    const [, child = ""] = /Items\/(\w+)\/Ancestors/.exec(request.url) ?? [];
    if (child) return animeIds.includes(child) ? [{ Id: "library", Name: "Anime", Type: "CollectionFolder" }] : [];
    const item = itemIn(request.url);
    if (!item) return notFound.clone();
    if (!request.url.includes("/PlaybackInfo")) return item;
    // The sources go out exactly as the item lists them, whatever the request says about the
    // device.
    return { MediaSources: item.MediaSources, PlaySessionId: "play" };
  });
  const made = createTestContext({ ...options, client: server.client });
  const { context } = made;
  const pendingProgress = createOfflineProgress(context, {
    clientForOwner: async () => server.client,
    // Passing downloads makes every id count as downloaded, not just those that it holds.
    isDownloaded: () => downloads !== undefined,
  });
  const getTitle = async (id: string) => {
    const found = titles.find((held) => held.id === id);
    // Fails with the client's own error type and a 404, as a title missing on a server would.
    if (!found) throw new JellyfinRequestError(404, `/Items/${id}`, "");
    return found;
  };
  // The cast hides that just these three methods exist; code that calls another one fails with a
  // TypeError.
  context.source = {
    getTitle,
    // Spread last, so a test names only the settings that differ from the defaults.
    getSettings: async () => ({ ...defaultSettings, ...settings }),
    getLocks: async () => ({ playback: false, subtitles: false, mediaBar: false, integrations: false, ...locks }),
  } as Source;
  const api = createPlaybackApi(context, {
    settings: { loadAppPrefs: async () => ({}) },
    downloads,
    pendingProgress,
    completeTitle: getTitle,
    // The session is read at each call, so a change made by a test after opening still counts.
    pictures: () => picturesFrom(createImageUrls({ gatesOf: context.gates }), context.session()),
    device: () => device,
  });
  return { ...made, ...server, api, pendingProgress };
};
