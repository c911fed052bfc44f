/*
 * Puts home together anew on each call: rows come from the showcase or else from the built-in
 * demo, and the settings then decide their order and what they may show. Titles that aren't out
 * are dropped from built-in rows alone; the anime rule applies to both sources and to the heroes.
 */
import { hidesAnime } from "../../source/anime/animeModes";
import { isAnimeItem } from "../../source/anime/isAnimeItem";
import type { Home, HomeOperations, HomeRow } from "../../source/contract/home";
import type { DemoFrame } from "../frame/DemoFrame";
import { demoRows, HEROES } from "./demoRows";

/** The user's own list stays whole, whatever other rows leave out. */
const MY_LIST = "mylist";

export const createMockHome = ({ showcase, respond, settings, titles }: DemoFrame): HomeOperations => {
  // An id missing from the catalogue counts as released, and so stays in its row.
  const isReleased = (id: string) => !titles[id]?.upcoming;
  const isAnime = (id: string) => isAnimeItem(titles[id]?.genres);

  const keep = (row: HomeRow, isShown: (titleId: string) => boolean): HomeRow =>
    row.id === MY_LIST ? row : { ...row, items: row.items.filter(({ titleId }) => isShown(titleId)) };

  const builtIn = () => {
    const rows = demoRows(Object.values(titles)).map((row) => keep(row, isReleased));
    return { heroIds: HEROES, rows: Object.fromEntries(rows.map((row) => [row.id, row])) };
  };

  return {
    async getHome() {
      const { heroIds, rows } = showcase?.home?.(Object.values(titles)) ?? builtIn();
      const { homeRows, ...others } = settings();
      const isShown = hidesAnime(others) ? (id: string) => !isAnime(id) : () => true;
      const home: Home = {
        heroIds: heroIds.filter(isShown),
        rows: homeRows
          .flatMap(({ id, enabled }) => (enabled && rows[id] ? [keep(rows[id], isShown)] : []))
          .filter(({ items }) => items.length > 0),
      };
      return respond(home);
    },
  };
};
