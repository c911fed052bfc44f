/*
 * Keeps what people save in games on one shelf for each pair of user and game. The routes find the
 * shelf by the session's user and the romId, and targetOf turns the request's fields into the
 * place on it that is meant. Saved data travels as plain bytes, while lists and errors are JSON.
 * The shelves live in memory(state), so savedGame reads the same ones as the routes.
 */
import { createGameShelf, type GameShelf, SLOTS } from "../../src/demo/games/saves/createGameShelf";
import type { RomSaveTarget } from "../../src/source/contract/gameSaves";
import { createMemory } from "../createMemory";
import { bodyOf } from "../request/authorization";
import { Failure } from "../request/failures";
import type { Fields } from "../request/fields";
import type { Server } from "../Server";
import { userNamed } from "../sessions/users";

/**
 * 64 MiB, or 67,108,864 bytes, the largest body that these routes take.
 */
const LARGEST = 64 * 1024 ** 2;

const memory = createMemory(() => new Map<string, GameShelf>());

const gone = () => new Failure(404, { error: "There is no such save." });

const targetOf = (fields: Fields): RomSaveTarget => {
  const kind = fields.text("kind") as RomSaveTarget["kind"];
  if (kind === "save") return { kind, version: fields.text("version") };
  if (kind === "resume" || kind === "resume-shot") return { kind };
  // Any other kind needs a slot from 1 to SLOTS. A missing one becomes 0 and so fails the same
  // check.
  const slot = fields.number("slot") ?? 0;
  if (slot < 1 || slot > SLOTS) throw new Failure(400, { error: "There is no such slot." });
  return { kind, slot };
};

/** What people save in games, for each user and game. */
export const addGameSaves = ({ app, state }: Server) => {
  const route = { config: { feature: "cloudSaves" }, bodyLimit: LARGEST } as const;

  // Fastify refuses content types without a parser; this one hands the bytes on unchanged, as
  // write needs them.
  app.addContentTypeParser("application/octet-stream", { parseAs: "buffer" }, (_request, body, done) =>
    done(null, body),
  );

  // The first use of a pair puts an empty shelf into the map, also when it is only read, so later
  // calls get the same shelf.
  const shelfOf = (userId: string, romId = "") => {
    const all = memory(state);
    const key = `${userId} ${romId}`;
    const shelf = all.get(key) ?? createGameShelf();
    all.set(key, shelf);
    return shelf;
  };

  app.post("/Velmoria/games/saves/list", route, async (request) =>
    shelfOf(request.session!.user.id, bodyOf(request).text("romId")).list(),
  );

  app.post("/Velmoria/games/saves/read", route, async (request, reply) => {
    const body = bodyOf(request);
    const data = shelfOf(request.session!.user.id, body.text("romId")).read(targetOf(body));
    if (!data) throw gone();
    return reply.type("application/octet-stream").send(data);
  });

  app.post("/Velmoria/games/saves/write", route, async (request, reply) => {
    // The body is the save itself, so game, target and name come from the request's fields.
    const { fields } = request;
    const shelf = shelfOf(request.session!.user.id, fields.text("romId"));
    shelf.write(targetOf(fields), request.body as Buffer, fields.text("name"));
    return reply.code(204).send();
  });

  app.post("/Velmoria/games/saves/delete", route, async (request) => {
    const body = bodyOf(request);
    shelfOf(request.session!.user.id, body.text("romId")).remove(targetOf(body));
    return {};
  });

  app.post("/Velmoria/games/saves/restore", route, async (request) => {
    const body = bodyOf(request);
    // A falsy result from the shelf means that nothing was restored, and is answered with 404.
    if (!shelfOf(request.session!.user.id, body.text("romId")).restore(body.text("version"))) throw gone();
    return {};
  });

  return {
    /** The bytes that a user has saved in a game. */
    savedGame: ({ user, rom }: { user: string; rom: string }) =>
      shelfOf(userNamed(user).id, rom).read({ kind: "save" }),
  };
};
