import { setTimeout as wait } from "node:timers/promises";
import type { DisplayPreferencesDto } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { createMemory } from "../createMemory";
import { idOf, withDashes } from "../formats";
import { bodyOf, viewerOf } from "../request/authorization";
import { badRequest, innerError } from "../request/failures";
import type { Server } from "../Server";
import { userNamed } from "./users";

const keyOf = (userId: string, client: string, id: string) => `${userId} ${client} ${id}`;

/** Ada has set the server up long ago, so that home doesn't remind her, unless there is everything left to do. */
const documents = createMemory(({ scene }) => {
  const setUp = { CustomPrefs: { ...typedPrefs({}), "velmoria-setup-card": "dismissed" } };
  return new Map<string, DisplayPreferencesDto>(
    scene.isBare ? [] : [[keyOf(userNamed("Ada").id, "velmoria-web", "velmoria-setup"), setUp]],
  );
});

/** The documents that are being saved. */
const saving = createMemory(() => new Set<string>());

/** Longer than the real server takes, so that a read in between happens. */
const SAVE_MS = 50;

type CustomPrefs = Record<string, string | null>;

const SKIP_LENGTHS = ["skipForwardLength", "skipBackLength"];

/** The keys that the server knows itself: it always answers them, and refuses what it can't read. */
const typedPrefs = (given: CustomPrefs): CustomPrefs => {
  const lengths = SKIP_LENGTHS.map((name) => {
    const length = given[name] ?? "15000";
    if (!/^-?\d+$/.test(length)) throw innerError(500);
    return [name, length];
  });
  // An empty text where nothing was sent is what tells a saved document from a new one.
  const textOf = (name: string) => (Object.hasOwn(given, name) ? given[name]! : "");
  return {
    chromecastVersion: given.chromecastVersion ?? "stable",
    ...Object.fromEntries(lengths),
    enableNextVideoInfoOverlay: given.enableNextVideoInfoOverlay ?? "False",
    tvhome: textOf("tvhome"),
    dashboardTheme: textOf("dashboardTheme"),
  };
};

const NEW_PREFS = { skipForwardLength: "30000", skipBackLength: "10000", tvhome: null, dashboardTheme: null };

const readPrefs = (value: unknown): CustomPrefs => {
  const prefs = Object.entries((value ?? {}) as object);
  // The server's dictionary holds texts alone: a number or an object in it fails the whole document.
  if (prefs.some(([, text]) => text !== null && typeof text !== "string"))
    throw badRequest("$.CustomPrefs", "The JSON value could not be converted to System.String.");
  return Object.fromEntries(prefs);
};

export const addPreferences = ({ app, state }: Server) => {
  const addressOf = (request: FastifyRequest) => {
    const client = request.fields.text("client");
    if (!client) throw badRequest("client", "The client field is required.");
    const { id } = request.params as { id: string };
    return { id, client, key: keyOf(viewerOf(request), client, id) };
  };

  app.get("/DisplayPreferences/:id", async (request): Promise<DisplayPreferencesDto> => {
    const { id, client, key } = addressOf(request);
    const untouched: DisplayPreferencesDto = {
      Id: withDashes(idOf(id)),
      SortBy: "SortName",
      SortOrder: "Ascending",
      ScrollDirection: "Horizontal",
      RememberIndexing: false,
      RememberSorting: false,
      ShowBackdrop: true,
      ShowSidebar: false,
      PrimaryImageHeight: 250,
      PrimaryImageWidth: 250,
      CustomPrefs: typedPrefs(NEW_PREFS),
    };
    return { ...(documents(state).get(key) ?? untouched), Client: client };
  });

  app.post("/DisplayPreferences/:id", async (request, reply) => {
    const { id, key } = addressOf(request);
    const given = readPrefs(bodyOf(request).value("CustomPrefs"));
    const document = { ...(request.body as DisplayPreferencesDto), Id: withDashes(idOf(id)) };
    const typed = typedPrefs(given);
    if (state.ways.tornSaves) {
      if (saving(state).has(key)) throw innerError(500);
      saving(state).add(key);
      documents(state).set(key, { ...document, CustomPrefs: typed });
      await wait(SAVE_MS);
      saving(state).delete(key);
    }
    documents(state).set(key, { ...document, CustomPrefs: { ...given, ...typed } });
    return reply.code(204).send();
  });
};
