/*
 * Decides how each section stands that the media server's own facts can settle, and which fixes to
 * offer. Every section has one function from the facts to a verdict, collected in a table that the
 * exported lookup indexes by key. The library sections ask first whether a library of the right
 * type exists and then whether anything was counted. Live TV walks through its setup in order and
 * stops at the first step that isn't done.
 */
import { counted } from "../../../../lib/counted";
import type { JellyfinFacts, SetupFix, SetupVerdict } from "../../../../source/contract/serverSetup";
import { companionSection } from "./companionVerdicts";

const ready = (reason: string, fixes: SetupFix[] = []): SetupVerdict => ({ status: "ready", reason, fixes });

/**
 * Fixes keep the order they are passed in.
 */
const needsSetup = (reason: string, ...fixes: SetupFix[]): SetupVerdict => ({ status: "needs-setup", reason, fixes });

const steps = (...lines: string[]): SetupFix => ({ type: "steps", lines });

/** The folder may have been the wrong one: another library can be made beside it. */
const noItems = (create: SetupFix) =>
  needsSetup(
    "The library has no items yet.",
    steps("Put your files in the library's folder, then scan the libraries."),
    { type: "scan" },
    create,
  );

const has = ({ libraries }: JellyfinFacts, type: string) => libraries.some((library) => library.type === type);

/**
 * Movies and shows share a section, and one filled library is enough for it to be ready. The fix
 * to create a library stays on offer then, so the other kind can still be added.
 */
const moviesShows = (facts: JellyfinFacts) => {
  const { movies, shows } = facts.counts;
  const create: SetupFix = { type: "create-library", kinds: ["movies", "shows"] };
  const [forMovies, forShows] = [has(facts, "movies"), has(facts, "tvshows")];
  if (!forMovies && !forShows) return needsSetup("No Movies or Shows library.", create);
  // Each count is only believed together with a library of its own type: 5 films with just a
  // tvshows library still end in "no items yet".
  if ((forMovies && movies > 0) || (forShows && shows > 0)) {
    return ready(`${counted(movies, "film")}, ${counted(shows, "show")}.`, [create]);
  }
  return noItems(create);
};

const music = (facts: JellyfinFacts) => {
  const { albums, songs } = facts.counts;
  const create: SetupFix = { type: "create-library", kinds: ["music"] };
  if (!has(facts, "music")) return needsSetup("No Music library.", create);
  // Songs without an album count too: 0 albums and 2 songs make the section ready.
  return albums + songs > 0 ? ready(`${counted(albums, "album")}, ${counted(songs, "song")}.`) : noItems(create);
};

const books = (facts: JellyfinFacts) => {
  const create: SetupFix = { type: "create-library", kinds: ["books"] };
  // The library is asked for before the count, so 3 books counted without a Books library still
  // need setup.
  if (!has(facts, "books")) return needsSetup("No Books library.", create);
  return facts.counts.books > 0 ? ready(`${counted(facts.counts.books, "book")}.`) : noItems(create);
};

const liveTv = ({ liveTv }: JellyfinFacts): SetupVerdict => {
  // Missing facts mean that nothing was learned, unlike zeros, which are an answer and lead to the
  // steps below.
  if (!liveTv) {
    return { status: "unavailable", reason: "Jellyfin didn't answer. Check again in a moment.", fixes: [] };
  }
  const { tuners, guides, channels } = liveTv;
  if (tuners === 0) {
    return needsSetup(
      "No tuner.",
      steps("In Jellyfin's Dashboard → Live TV, add a tuner: a TV tuner on your network, or a playlist of channels."),
    );
  }
  // Comes before the channels, so 1 tuner, 0 guides and 9 channels still ask for a guide source.
  if (guides === 0) {
    return needsSetup(
      "No guide source.",
      steps("In Jellyfin's Dashboard → Live TV, add a guide data provider for your channels."),
    );
  }
  if (channels > 0) return ready(`${counted(channels, "channel")}.`);
  return needsSetup(
    "No channels yet.",
    steps("In Jellyfin's Dashboard → Live TV, refresh the guide data; channels appear when it's done."),
  );
};

/**
 * The keys become the type of allowed sections, so a new entry here can be looked up without
 * further changes.
 */
const SECTIONS = { moviesShows, music, books, liveTv, companion: companionSection };

export type JellyfinSection = keyof typeof SECTIONS;

/** How a section is that the media server's own facts decide. */
export const jellyfinSection = (key: JellyfinSection, facts: JellyfinFacts): SetupVerdict => SECTIONS[key](facts);
