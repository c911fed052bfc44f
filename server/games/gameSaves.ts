import { bodyOf } from "../authorization";
import { createMemory } from "../createMemory";
import { Failure } from "../failures";
import type { Server } from "../Server";
import { userNamed } from "../users";

type Saved = { data: Buffer; updatedAt: number; name?: string };
type Version = Saved & { version: string };
type Snapshot = { state?: Saved; shot?: Buffer };
type GameSaves = { save?: Version; history: Version[]; resume: Snapshot; states: Map<number, Snapshot> };

const KEPT_VERSIONS = 5;
const SLOTS = 9;
const LARGEST = 64 * 1024 ** 2;

const memory = createMemory(() => new Map<string, GameSaves>());

const gone = () => new Failure(404, { error: "There is no such save." });

/** What people save in games, for each user and game. */
export const addGameSaves = ({ app, state }: Server) => {
  const route = { config: { feature: "cloudSaves" }, bodyLimit: LARGEST } as const;
  let versions = 0;
  let lastTime = 0;

  app.addContentTypeParser("application/octet-stream", { parseAs: "buffer" }, (_request, body, done) =>
    done(null, body),
  );

  /** No two saves are of the same time. */
  const now = () => {
    lastTime = Math.max(Date.now(), lastTime + 1);
    return lastTime;
  };

  const savesOf = (userId: string, romId: string) => {
    const all = memory(state);
    const key = `${userId} ${romId}`;
    const saves: GameSaves = all.get(key) ?? { history: [], resume: {}, states: new Map() };
    all.set(key, saves);
    return saves;
  };

  const replaceSave = (saves: GameSaves, save: Saved) => {
    versions += 1;
    if (saves.save) saves.history = [saves.save, ...saves.history].slice(0, KEPT_VERSIONS);
    saves.save = { ...save, version: `v${versions}` };
  };

  const facts = ({ data, updatedAt, name }: Saved) => ({ updatedAt, size: data.length, ...(name && { name }) });

  app.post("/Velmoria/games/saves/list", route, async (request) => {
    const { save, history, resume, states } = savesOf(request.session!.user.id, bodyOf(request).text("romId") ?? "");
    return {
      save: save ? facts(save) : null,
      history: history.map((earlier) => ({ version: earlier.version, ...facts(earlier) })),
      resume: resume.state ? { updatedAt: resume.state.updatedAt, shot: resume.shot !== undefined } : null,
      states: [...states]
        .sort(([one], [other]) => one - other)
        .flatMap(([slot, { state, shot }]) => (state ? [{ slot, ...facts(state), shot: shot !== undefined }] : [])),
      slots: SLOTS,
    };
  });

  app.post("/Velmoria/games/saves/read", route, async (request, reply) => {
    const body = bodyOf(request);
    const { save, history, resume, states } = savesOf(request.session!.user.id, body.text("romId") ?? "");
    const version = body.text("version");
    const snapshot = states.get(body.number("slot") ?? 0);
    const found: Readonly<Record<string, Buffer | undefined>> = {
      save: (version ? history.find((earlier) => earlier.version === version) : save)?.data,
      state: snapshot?.state?.data,
      shot: snapshot?.shot,
      resume: resume.state?.data,
      "resume-shot": resume.shot,
    };
    const data = found[body.text("kind") ?? ""];
    if (!data) throw gone();
    return reply.type("application/octet-stream").send(data);
  });

  app.post("/Velmoria/games/saves/write", route, async (request, reply) => {
    const { fields } = request;
    const saves = savesOf(request.session!.user.id, fields.text("romId") ?? "");
    const data = request.body as Buffer;
    const saved = { data, updatedAt: now(), name: fields.text("name") };
    const kind = fields.text("kind");
    const slot = fields.number("slot") ?? 0;
    if (kind === "save") replaceSave(saves, saved);
    else if (kind === "resume") saves.resume = { state: saved };
    else if (kind === "resume-shot") saves.resume.shot = data;
    else if (slot < 1 || slot > SLOTS) throw new Failure(400, { error: "There is no such slot." });
    else if (kind === "state") saves.states.set(slot, { state: saved });
    else saves.states.set(slot, { ...saves.states.get(slot), shot: data });
    return reply.code(204).send();
  });

  app.post("/Velmoria/games/saves/delete", route, async (request) => {
    const body = bodyOf(request);
    const saves = savesOf(request.session!.user.id, body.text("romId") ?? "");
    const kind = body.text("kind");
    if (kind === "save") Object.assign(saves, { save: undefined, history: [] });
    else if (kind === "resume") saves.resume = {};
    else saves.states.delete(body.number("slot") ?? 0);
    return {};
  });

  app.post("/Velmoria/games/saves/restore", route, async (request) => {
    const body = bodyOf(request);
    const saves = savesOf(request.session!.user.id, body.text("romId") ?? "");
    const wanted = saves.history.find(({ version }) => version === body.text("version"));
    if (!wanted) throw gone();
    saves.history = saves.history.filter((earlier) => earlier !== wanted);
    replaceSave(saves, { ...wanted, updatedAt: now() });
    return {};
  });

  return {
    /** The bytes that a user has saved in a game. */
    savedGame: ({ user, rom }: { user: string; rom: string }) => savesOf(userNamed(user).id, rom).save?.data,
  };
};
