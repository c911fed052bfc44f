/*
 * Turns the records that the plugin sends into ones that a screen can show as they are: missing
 * names are filled in, missing lists become empty, and picture ids and relative addresses become
 * full addresses. Each converter builds a new record and leaves its argument unchanged. The
 * functions that build addresses come in as an argument, so nothing here has to know the server.
 */
import { asText, listOf, textOf } from "../../../lib/valueReaders";
import type {
  CatalogGame,
  GameJob,
  GameLibrary,
  GameRelease,
  GameSystem,
  RomGame,
  WebGame,
} from "../../../source/contract/games";
import { parseLibraryActions } from "../../../source/extensions/parseAction";
import type { GameAddresses } from "./gameAddresses";

/**
 * A name that holds only spaces counts as missing too.
 */
const nameOf = (name: unknown) => textOf(name) ?? "Untitled";

/** Libraries have gaps: what a system or a game is called may be missing. */
export const systemForApp = <System extends GameSystem>(system: System): System => ({
  ...system,
  name: textOf(system?.name) ?? textOf(system?.slug) ?? "Another system",
});

/**
 * A missing list of systems becomes an empty one.
 */
const systemsForApp = (systems: unknown) => (listOf(systems) as GameSystem[]).map(systemForApp);

/** Its pictures come as ids of the picture service. */
export const catalogGame = (game: CatalogGame, { igdbImage }: GameAddresses): CatalogGame => {
  // These lists hold ids, while the record returned holds addresses. The backdrop needs the first
  // id again in another size, so it has to be built from these and not from the mapped lists.
  const screenshots = listOf(game.screenshots) as string[];
  const artworks = listOf(game.artworks) as string[];
  return {
    ...game,
    name: nameOf(game.name),
    genres: listOf(game.genres) as string[],
    platforms: systemsForApp(game.platforms),
    cover: igdbImage("cover_big", game.cover),
    screenshots: screenshots.map((id) => igdbImage("720p", id)!),
    artworks: artworks.map((id) => igdbImage("1080p", id)!),
    backdrop: igdbImage("1080p", artworks[0]) ?? igdbImage("screenshot_big", screenshots[0]),
  };
};

/**
 * Copies only the fields named here, so whatever else came along is dropped. `cached: false` is
 * kept, because it says something else than a missing value.
 */
export const releaseForApp = ({ title, size, source, availability, cached }: GameRelease): GameRelease => ({
  title,
  size,
  source: asText(source),
  ...(availability && { availability }),
  ...(cached !== undefined && { cached }),
});

/**
 * A cover with a slash in it is an address already and stays; one without is an id of the picture
 * service.
 */
export const jobForApp = (job: GameJob, { igdbImage }: GameAddresses): GameJob => ({
  ...job,
  name: nameOf(job.name),
  platform: systemForApp(job.platform),
  ...(job.cover && { cover: job.cover.includes("/") ? job.cover : igdbImage("cover_big", job.cover) }),
  ...(job.release && { release: releaseForApp(job.release) }),
});

/**
 * `actions` is taken out of the rest first. Otherwise the unparsed ones would stay in the record
 * whenever parsing yields none.
 */
export const romForApp = ({ actions, ...rom }: RomGame, { absolute, romPlayUrl }: GameAddresses): RomGame => {
  const offered = parseLibraryActions(actions);
  return {
    ...rom,
    name: nameOf(rom.name),
    platformName: textOf(rom.platformName) ?? textOf(rom.platform) ?? "Other systems",
    coverUrl: absolute(rom.coverUrl),
    playUrl: romPlayUrl(rom.playUrl),
    ...(offered.length > 0 && { actions: offered }),
  };
};

export const webGameForApp = (game: WebGame, { absolute }: GameAddresses): WebGame => ({
  ...game,
  name: nameOf(game.name),
  controls: listOf(game.controls) as string[],
  playUrl: absolute(game.playUrl),
  cover: absolute(game.cover),
  backdrop: absolute(game.backdrop),
});

/**
 * One object shared by whoever imports it, so its lists must not be changed in place.
 */
export const NO_GAMES: GameLibrary = { games: [], webGames: [] };
