import { itemsOf } from "../../jellyfin/library/itemsOf";
import { createSharedReads } from "../../lib/createSharedReads";
import { inChunks, unique } from "../../lib/lists";
import type { Title, TitleOperations } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import { FIELDS } from "../itemQueries/itemFields";
import { byIdsQuery, LIBRARY_ID_CHUNK } from "../itemQueries/libraryItemQueries";
import { mapReview } from "../mapping/mapReview";
import { mapTitle } from "../mapping/mapTitle";
import type { Pictures } from "../mapping/pictures";
import { createEpisodeReads } from "./createEpisodeReads";
import { createLoadedTitles } from "./createLoadedTitles";
import { createOfflineCopies } from "./createOfflineCopies";
import { createPlaceReader } from "./createPlaceReader";
import { createPlainTitleLoader } from "./createPlainTitleLoader";
import { createPluginTitleLoader } from "./createPluginTitleLoader";
import { createTitleExtras } from "./createTitleExtras";
import { createTitleReader } from "./createTitleReader";
import { similarItems } from "./similarItems";
import type { TitleDownloads } from "./TitleDownloads";
import type { Unsent } from "./withUnsent";

type TitlesApiOptions = {
  /** Of the present session. */
  pictures: () => Pictures;
  /** Absent where nothing can be downloaded. */
  downloads?: TitleDownloads;
  /** What the server has yet to hear of the signed-in user's watching. */
  unsent?: Unsent;
};

type TitlesApi = {
  api: TitleOperations;
  /** The title once all its parts have loaded. */
  completeTitle(id: string): Promise<Title>;
  readPlace(seriesId: string): Promise<void>;
  /** Keeps a title for the time without a server, if something of it is downloaded. */
  keepOffline(title: Title): Promise<void>;
};

const SIMILAR = 18;
/** A server may name others each time, and a mark of the user's is no reason to show those. */
const SIMILAR_MS = 10 * 60_000;

export const createTitlesApi = (context: SourceContext, { pictures, ...offline }: TitlesApiOptions): TitlesApi => {
  const copies = createOfflineCopies(context, offline);
  const loaded = createLoadedTitles(context, copies);
  const extras = createTitleExtras(context);
  const parts = { pictures, extras, loaded };
  const loads = context.keep(createSharedReads<Title>(), "refresh", "watchState");

  const similar = context.keep(
    createSharedReads<string[]>({ keepMs: SIMILAR_MS, isKept: (ids) => ids.length > 0 }),
    "refresh",
  );

  /** Answers the last failure, if there was one: what can be read is remembered all the same. */
  const readTitles = async (ids: readonly string[]) => {
    const read = context.startRead();
    const { userId } = context.session();
    const art = pictures();
    let failure: unknown;
    for (const chunk of inChunks(ids, LIBRARY_ID_CHUNK)) {
      try {
        const page = await context.client().getItems(byIdsQuery(userId, chunk, FIELDS));
        for (const item of itemsOf(page)) context.remember(mapTitle(item, art), read);
      } catch (error) {
        failure = error;
      }
      if (!context.isCurrent(read)) break;
    }
    return failure;
  };

  /** None where they can't be read. */
  const readSimilar = async (id: string) => {
    const { userId } = context.session();
    const read = context.startRead();
    const art = pictures();
    const items = await similarItems(context.client(), context.gates().pluginPages, userId, id, 24).catch(() => []);
    return items
      .filter(({ Type = "" }) => ["Movie", "Series"].includes(Type))
      .map((item) => context.remember(mapTitle(item, art), read).id);
  };

  const api: TitleOperations = {
    getTitle: createTitleReader(context, {
      loadPluginTitle: createPluginTitleLoader(context, parts),
      loadPlainTitle: createPlainTitleLoader(context, parts),
      loads,
      loaded,
    }),
    ...createEpisodeReads(context, parts),

    knownTitle(id) {
      const titleId = context.titleIdOf(id);
      const title = context.titles.get(titleId);
      return title && (context.isFull(titleId) ? title : { ...title, loading: true });
    },

    async getSimilar(id) {
      const ids = await similar.join(id, () => readSimilar(id));
      const kind = context.titles.get(id)?.kind;
      const titles = ids.flatMap((one) => context.titles.get(one) ?? []);
      return titles.filter((title) => !kind || title.kind === kind).slice(0, SIMILAR);
    },

    getTrailer: async (id) => context.titles.get(id)?.trailers[0] ?? (await extras.loadTrailers(id))?.[0] ?? null,

    async getTitles(ids) {
      const missing = () => unique(ids).filter((id) => !context.titles.has(id) || context.hasPlaceChanged(id));
      // A home page that is being built brings many titles along.
      if (missing().length > 0) await context.titlesArrived();
      const failure = await readTitles(missing()).catch(() => undefined);
      // Only the copy tells of a place that has changed since, as long as the server can't be read.
      const held = (id: string) => (failure && context.hasPlaceChanged(id) ? undefined : context.titles.get(id));
      const found = await Promise.all(
        ids.map(async (id) => held(id) ?? (await loaded.offlineTitle(id)) ?? context.titles.get(id) ?? null),
      );
      const titles = found.filter((title) => title !== null);
      // Nothing at all is no answer: it would take the place of titles that are still on screen.
      if (failure && titles.length === 0) throw failure;
      return titles;
    },

    async getReviews(id) {
      // An episode's title is known once that has loaded.
      if (!context.titles.has(context.titleIdOf(id))) await loads.get(id)?.catch(() => {});
      const insights = await extras.insightsFor(context.titleIdOf(id));
      return (insights?.reviews ?? []).map((review, position) => mapReview(id, review, position));
    },
  };

  return {
    api,
    keepOffline: copies.keepOffline,
    readPlace: createPlaceReader(context, parts),
    async completeTitle(id) {
      const title = await context.source.getTitle(id);
      const whole = await loaded.wholeTitle(context.titleIdOf(id))?.catch(() => undefined);
      return whole ?? context.titles.get(title.id) ?? title;
    },
  };
};
