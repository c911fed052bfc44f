import type { Title } from "../../source/contract/titles";
import type { Art } from "../frame/Art";
import { animeTitles } from "./animeTitles";
import { emberline } from "./emberline";
import { glasscity } from "./glasscity";
import { mistvale } from "./mistvale";
import { meridian, northlight, thaw } from "./northlight";
import { popularTitles } from "./popularTitles";
import { quietfloor } from "./quietfloor";
import { startedTitles } from "./startedTitles";
import { thrillers } from "./thrillers";

/** The built-in films and series by id, in the order in which lists show them. `art` gives an image's address. */
export const buildCatalog = (art: Art): Record<string, Title> => {
  const now = Date.now();
  const titles = [
    emberline(art),
    northlight(art),
    meridian(art),
    glasscity(art),
    quietfloor(art),
    mistvale(art),
    ...popularTitles(art),
    ...animeTitles(art, now),
    ...thrillers(art),
    thaw(art, now),
  ];
  return Object.fromEntries(
    titles.map((title) => {
      const progress = startedTitles[title.id];
      return [title.id, progress ? { ...title, progress } : title];
    }),
  );
};
