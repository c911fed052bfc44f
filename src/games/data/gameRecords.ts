/*
 * Turns game records from the source into the form the app shows: picture ids and relative
 * addresses become full ones through the given GameAddresses, and lists and optional fields are
 * brought into a steady shape. Each function returns a new object and leaves its input as it was.
 */
import type { CatalogGame, GameJob, GameLibrary, GameRelease, RomGame, WebGame } from "../../source/contract/games";
import { listOf } from "../../source/extensions/fields";
import { parseLibraryActions } from "../../source/extensions/parseAction";
import type { GameAddresses } from "./gameAddresses";

/** Its pictures come as ids of the picture service. */
export const catalogGame = (game: CatalogGame, { igdbImage }: GameAddresses): CatalogGame => {
  const screenshots = listOf(game.screenshots) as string[];
  const artworks = listOf(game.artworks) as string[];
  // The spread comes first so that the fields after it win. The backdrop is the first artwork, or
  // failing that the first screenshot in another size.
  return {
    ...game,
    platforms: listOf(game.platforms) as CatalogGame["platforms"],
    cover: igdbImage("cover_big", game.cover),
    screenshots: screenshots.map((id) => igdbImage("720p", id)!),
    artworks: artworks.map((id) => igdbImage("1080p", id)!),
    backdrop: igdbImage("1080p", artworks[0]) ?? igdbImage("screenshot_big", screenshots[0]),
  };
};

/**
 * Copies named fields only, so anything else in the release is dropped. A cached of false
 * survives, while an empty availability is left out.
 */
export const releaseForApp = ({ title, size, source, availability, cached }: GameRelease): GameRelease => ({
  title,
  size,
  source: typeof source === "string" ? source : "",
  ...(availability && { availability }),
  ...(cached !== undefined && { cached }),
});

/**
 * A cover with a "/" is taken for an address and stays; a bare id becomes a picture address.
 */
export const jobForApp = (job: GameJob, { igdbImage }: GameAddresses): GameJob => ({
  ...job,
  ...(job.cover && { cover: job.cover.includes("/") ? job.cover : igdbImage("cover_big", job.cover) }),
  ...(job.release && { release: releaseForApp(job.release) }),
});

/**
 * The raw actions are split off so that they can't slip through the spread; the field returns only
 * if at least one could be parsed.
 */
export const romForApp = ({ actions, ...rom }: RomGame, { absolute, romPlayUrl }: GameAddresses): RomGame => {
  const offered = parseLibraryActions(actions);
  return {
    ...rom,
    coverUrl: absolute(rom.coverUrl),
    playUrl: romPlayUrl(rom.playUrl),
    ...(offered.length > 0 && { actions: offered }),
  };
};

export const webGameForApp = (game: WebGame, { absolute }: GameAddresses): WebGame => ({
  ...game,
  playUrl: absolute(game.playUrl),
  cover: absolute(game.cover),
  backdrop: absolute(game.backdrop),
});

export const NO_GAMES: GameLibrary = { games: [], webGames: [] };
