/*
 * Keeps display preferences in memory, one document for each viewer, client and id. Both routes
 * build that key with `addressOf`. A POST checks the custom preferences, fills in the ones the
 * server knows and replaces the whole document; a GET returns it, or defaults that it doesn't
 * store.
 */
import type { DisplayPreferencesDto } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { bodyOf, viewerOf } from "./authorization";
import { createMemory } from "./createMemory";
import { badRequest, innerError } from "./failures";
import { idOf, withDashes } from "./formats";
import type { Server } from "./Server";

const documents = createMemory(() => new Map<string, DisplayPreferencesDto>());

type CustomPrefs = Record<string, string | null>;

const SKIP_LENGTHS = ["skipForwardLength", "skipBackLength"];

/** The keys that the server knows itself: it always answers them, and refuses what it can't read. */
const typedPrefs = (given: CustomPrefs): CustomPrefs => {
  const lengths = SKIP_LENGTHS.map((name) => {
    // Missing and null lengths both become "15000".
    const length = given[name] ?? "15000";
    // Whole numbers pass, with a minus sign too: "-5" is fine, while "1.5" and an empty text fail
    // the request.
    if (!/^-?\d+$/.test(length)) throw innerError(500);
    return [name, length];
  });
  return {
    chromecastVersion: given.chromecastVersion ?? "stable",
    ...Object.fromEntries(lengths),
    enableNextVideoInfoOverlay: given.enableNextVideoInfoOverlay ?? "False",
    tvhome: given.tvhome ?? null,
    dashboardTheme: given.dashboardTheme ?? null,
  };
};

const readPrefs = (value: unknown): CustomPrefs => {
  const prefs = Object.entries((value ?? {}) as object);
  // The server's dictionary holds texts alone: a number or an object in it fails the whole document.
  if (prefs.some(([, text]) => text !== null && typeof text !== "string"))
    throw badRequest("$.CustomPrefs", "The JSON value could not be converted to System.String.");
  return Object.fromEntries(prefs);
};

export const addPreferences = ({ app, state }: Server) => {
  // `viewerOf` puts the user named in the request into the key, or else the caller, so an
  // administrator can reach another user's document.
  const addressOf = (request: FastifyRequest) => {
    const client = request.fields.text("client");
    if (!client) throw badRequest("client", "The client field is required.");
    const { id } = request.params as { id: string };
    return { id, client, key: `${viewerOf(request)} ${client} ${id}` };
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
      CustomPrefs: typedPrefs({}),
    };
    // `Client` comes last, so the reply names the client that asks, whatever the saved body said.
    return { ...(documents(state).get(key) ?? untouched), Client: client };
  });

  app.post("/DisplayPreferences/:id", async (request, reply) => {
    const { id, key } = addressOf(request);
    // This runs before anything is stored, so a refused body leaves the earlier document as it
    // was.
    const given = readPrefs(bodyOf(request).value("CustomPrefs"));
    // The id in the address wins over one in the body.
    const document = { ...(request.body as DisplayPreferencesDto), Id: withDashes(idOf(id)) };
    // Unknown keys are kept as given. The typed ones come last, so that their defaults replace
    // nulls: a null `chromecastVersion` is saved as "stable".
    documents(state).set(key, { ...document, CustomPrefs: { ...given, ...typedPrefs(given) } });
    return reply.code(204).send();
  });
};
