import { query } from "../../source/query/query";

/** The server's games, for every screen that shows some. */
export const gamesQuery = query({ key: "games", load: (source) => source.getGames() });
