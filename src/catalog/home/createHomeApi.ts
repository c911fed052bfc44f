/*
 * Makes the home page of the signed-in user. Settings and lists are read side by side, then the
 * builder turns them into rows, and the result is kept as the last page. That page has two uses:
 * the builder takes late rows from it, and it stands in when the lists can't be read. The checks
 * against the started read come after the waits, so an outdated read ends before it can answer or
 * store anything.
 */
import { createSlot } from "../../lib/createSlot";
import { hidesAnime } from "../../source/anime/animeModes";
import type { Home, HomeOperations } from "../../source/contract/home";
import { recommendedHomeRows } from "../../source/defaultSettings";
import { homeQuery } from "../../source/homeQueries";
import type { AppPrefs } from "../../source/preferenceDocuments";
import { queryKey } from "../../source/query/queriesOf";
import type { ReadStart, SourceContext } from "../../source/SourceContext";
import type { AnimeLists } from "../anime/createAnimeLists";
import type { Pictures } from "../mapping/pictures";
import { rowWithUnsent, type Unsent } from "../titles/withUnsent";
import { type AnimeFinder, createAnimeFinder } from "./createAnimeFinder";
import { createDiscovery } from "./createDiscovery";
import { createHomeBuilder } from "./createHomeBuilder";
import { createHomeLists, type HomeReading } from "./createHomeLists";
import { createOptionalReads } from "./createOptionalReads";

type HomeApiOptions = {
  /** Of the present session. */
  pictures: () => Pictures;
  /** Settles once it is known what the session's server offers. */
  capabilitiesReady(): Promise<unknown>;
  loadAppPrefs(): Promise<AppPrefs>;
  animeLists: Pick<AnimeLists, "animeLibrary" | "animeAmongIds">;
  /** What the server has yet to hear of the signed-in user's watching. */
  unsent: Unsent;
};

export const createHomeApi = (
  context: SourceContext,
  { pictures, capabilitiesReady, loadAppPrefs, animeLists, unsent }: HomeApiOptions,
): HomeOperations => {
  const optionalReads = createOptionalReads(context);
  const discovery = createDiscovery(context, { optionalReads, loadAppPrefs });
  const readLists = createHomeLists(context);
  const last = context.keep(createSlot<Home>());
  // Memory comes first, then the page held in the query store. Undefined when neither has one.
  const lastHome = async () =>
    last.get() ??
    ((await context.queryStore.get(queryKey(context.source, homeQuery.key, homeQuery.deps))) as Home | undefined);
  const buildHome = createHomeBuilder(context, { pictures, optionalReads, discovered: discovery.rows, lastHome });

  /** Pages from the same lists share what was found out about them. */
  const animeFinders = new WeakMap<HomeReading, AnimeFinder>();
  // Keyed by the reading itself, so a finder lasts no longer than the lists it learned from.
  const animeFinderFor = (reading: HomeReading, userId: string) => {
    const finder = animeFinders.get(reading) ?? createAnimeFinder(animeLists, userId);
    animeFinders.set(reading, finder);
    return finder;
  };

  const readChoices = async (started: ReadStart) => {
    // A failed settings read counts as no settings, so the page still gets built.
    const settings = await context.source.getSettings().catch(() => null);
    // No settings and an empty list of rows both lead to the recommended ones. Rows that are all
    // switched off still count as a choice.
    const rows = settings?.homeRows.length ? settings.homeRows : recommendedHomeRows;
    if (context.isCurrent(started)) discovery.start(rows);
    return { rows, withoutAnime: hidesAnime(settings) };
  };

  /** The last page stands in for one that can't be read. Without one the failure stands, and the screen tries again. */
  const standIn = async (failure: unknown) => {
    const kept = await lastHome();
    if (!kept) throw failure;
    return { ...kept, rows: kept.rows.map((row) => rowWithUnsent(row, unsent)), incomplete: true };
  };

  const readHome = async (): Promise<Home> => {
    const { userId } = context.session();
    const started = context.startRead();
    await capabilitiesReady();
    context.assertCurrent(started);

    const choices = readChoices(started);
    const reading = readLists(userId);
    // Settled rather than awaited, so that an outdated read is dropped before its failure could
    // bring up the old page.
    const [outcome] = await Promise.allSettled([reading.lists]);
    context.assertCurrent(started);
    if (outcome.status === "rejected") return standIn(outcome.reason);
    const lists = outcome.value;

    const { rows, withoutAnime } = await choices;
    // Without a finder the builder leaves anime in.
    const anime = withoutAnime ? animeFinderFor(reading, userId) : undefined;
    const home = await buildHome({ userId, lists, read: reading.start, rows, anime });
    last.set(home);
    // The flag goes on a copy, so the page in the slot doesn't carry it. It can be read only now,
    // as gaps are noted while the lists load.
    return reading.hasGaps ? { ...home, incomplete: true } : home;
  };

  return {
    getHome() {
      const home = readHome();
      // Gets the promise while the page is still being read, hence no await before it.
      context.expectTitles(home);
      return home;
    },
  };
};
