/*
 * Collects picture names by running the demo's own builders with a function that notes each file
 * name it is asked for. What the builders return is dropped, apart from the titles, which
 * seedRequests needs.
 */
import { buildBooks } from "./books/buildBooks";
import { buildCatalog } from "./catalog/buildCatalog";
import { catalogGame, lanternDrift } from "./games/gameRecords";
import { GAME_TITLES } from "./games/gameTitles";
import { buildAlbums } from "./music/buildAlbums";
import { arrivedTitle } from "./requests/arrivedTitle";
import { REQUESTABLE } from "./requests/requestableTitles";
import { seedRequests } from "./requests/seedRequests";

/** The file names of all pictures that the demo can show. */
export const pictureFiles = () => {
  const names = new Set<string>();
  // The name is handed back so that the builders get a string as usual; the set keeps a picture
  // used twice from being listed twice.
  const art = (fileName: string) => {
    names.add(fileName);
    return fileName;
  };
  const titles = buildCatalog(art);
  buildAlbums(art);
  buildBooks(art);
  for (const game of GAME_TITLES) catalogGame(art, game);
  lanternDrift(art);
  for (const wanted of REQUESTABLE) arrivedTitle(art, wanted);
  seedRequests({ art, titles });
  return [...names];
};
