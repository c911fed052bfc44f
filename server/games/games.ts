/*
 * Serves the games: the library with addresses to play them, the catalogue, its pictures, and the
 * pages and files that a game's frame loads. A library answer joins the games held from the start
 * with the requests that have arrived, and gives them addresses that share one ticket. That ticket
 * covers everything under PAGES, where the page and file routes stand. Requests and saves add
 * their own routes to the same server, and their actions come back merged into one object.
 */
import { GAME_SYSTEMS } from "../../src/demo/games/gameSystems";
import { randomId } from "../formats";
import { drawPicture } from "../items/drawPicture";
import { ticketPath } from "../plugin/ticketPath";
import { bodyOf, PUBLIC_FILE } from "../request/authorization";
import type { Server } from "../Server";
import type { Session } from "../state";
import { arrivedGame, CATALOGUE, drawingOf, gamesOf, WEB_GAMES } from "./catalogue";
import { sendGameFile, sendGamePage } from "./gameFiles";
import { addGameRequests } from "./gameRequests";
import { addGameSaves } from "./gameSaves";

/**
 * One hour. The library's answer carries the moment of expiry, so the app can tell when its
 * addresses run out.
 */
const LIFETIME_MS = 60 * 60_000;
/**
 * Both the tickets and the routes below build on this path; they have to agree, or a ticket
 * wouldn't cover the pages.
 */
const PAGES = "/Velmoria/games/play/";

/**
 * Pixels for each size name in a picture's address. An unknown name gives undefined as the width.
 */
const WIDTHS: Readonly<Record<string, number>> = { cover_big: 264, "720p": 1280, "1080p": 1920, screenshot_big: 889 };

/** Games that run in the browser, a catalogue of others, and what people save in them. */
export const addGames = (server: Server) => {
  const { app, state } = server;
  const route = { config: { feature: "games" } } as const;

  /** A frame sends no header: its address opens the games' pages, and nothing else. */
  const playAddress = (session: Session) => {
    const ticket = randomId();
    const expiresAt = Date.now() + LIFETIME_MS;
    state.tickets.set(ticket, { session, path: PAGES, expiresAt });
    // The ticket is made once and of() runs for each game, so all the addresses of one answer
    // expire together.
    return { expiresAt, of: (id: string) => ticketPath(ticket, PAGES + id).replace("/Velmoria", "") };
  };

  const requests = addGameRequests(server);

  // Reading arrived() also moves requests that are due, so a game can turn up here without anyone
  // opening the list of requests.
  const library = (session: Session) => {
    const address = playAddress(session);
    const held = [
      ...gamesOf(state.scene.library),
      ...requests.arrived().map(([igdbId, slug]) => arrivedGame(igdbId, slug)),
    ];
    return {
      expiresAt: address.expiresAt,
      games: held.map((game) => ({ ...game, ...(game.playable && { playUrl: address.of(game.id) }) })),
      webGames: WEB_GAMES.map((game) => ({ ...game, playUrl: address.of(game.id) })),
    };
  };

  app.post("/Velmoria/games/library", route, async ({ session }) => ({
    ...library(session!),
    catalog: true,
    requests: requests.settings(),
    saves: true,
  }));

  app.post("/Velmoria/games/catalog/platforms", route, async () => ({ platforms: GAME_SYSTEMS }));

  const onSystem = (platformId: number | undefined) =>
    CATALOGUE.filter(({ platforms }) => platformId === undefined || platforms.some(({ id }) => id === platformId));

  // Any other sort keeps the catalogue's order. A game without a year or rating counts as 0 and
  // comes last.
  app.post("/Velmoria/games/catalog/browse", route, async (request) => {
    const body = bodyOf(request);
    const games = [...onSystem(body.number("platformId"))];
    const sort = body.text("sort");
    if (sort === "new") games.sort((one, other) => (other.year ?? 0) - (one.year ?? 0));
    if (sort === "top") games.sort((one, other) => (other.rating ?? 0) - (one.rating ?? 0));
    return { games };
  });

  app.post("/Velmoria/games/catalog/search", route, async (request) => {
    const body = bodyOf(request);
    const text = body.text("query")?.trim().toLowerCase() ?? "";
    // An empty query finds every game of the system, as each name includes the empty text.
    return { games: onSystem(body.number("platformId")).filter(({ name }) => name.toLowerCase().includes(text)) };
  });

  app.post("/Velmoria/games/catalog/game", route, async (request) => {
    const id = bodyOf(request).number("id");
    return {
      game: CATALOGUE.find((game) => game.id === id) ?? null,
      library: library(request.session!).games.filter(({ igdbId }) => igdbId === id),
      jobs: requests.about(id),
      requests: requests.settings(),
    };
  });

  app.get<{ Params: { size: string; file: string } }>(
    "/Velmoria/games/igdb/image/:size/:file",
    { config: { ...PUBLIC_FILE.config, feature: "games" } },
    async (request, reply) => {
      const { size, file } = request.params;
      // The file name is hex: 67616d65.jpg loses its ending and becomes the name game, which is
      // then drawn.
      const { type, bytes } = await drawPicture(drawingOf(file.replace(/\.jpg$/, "")), {
        width: WIDTHS[size],
        acceptsWebp: /image\/webp/i.test(request.headers.accept ?? ""),
      });
      return reply.header("Cache-Control", "public, max-age=86400").type(type).send(bytes);
    },
  );

  app.get<{ Params: { "*": string } }>(
    `${PAGES}files/*`,
    { config: { ...route.config, takesHead: true } },
    async ({ params }, reply) => sendGameFile(reply, params["*"]),
  );
  // The id picks one of two pages. The emulator's page reads the game's id from the end of its own
  // address.
  app.get<{ Params: { id: string } }>(`${PAGES}:id`, route, async ({ params }, reply) =>
    sendGamePage(reply, params.id === "lantern" ? "lantern" : "emulator"),
  );

  return { ...requests.actions, ...addGameSaves(server) };
};
