/*
 * Turns operations on saves into requests to the plugin and its answers into bytes, lists or
 * errors to show. The outer call sets up the transport once; the inner one ties the routes to a
 * client, so saves can be sent for an owner who isn't the one signed in. Reading and uploading
 * check the server's gate first, while listing, deleting and restoring go straight to the server.
 */
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { withQuery } from "../../../jellyfin/request/serverPath";
import { listOf } from "../../../lib/valueReaders";
import type { RomSaveList, RomSaveTarget } from "../../../source/contract/gameSaves";
import type { SourceContext } from "../../../source/SourceContext";
import { createGamesTransport, gamesError, refusalOf, toldBy } from "../data/createGamesTransport";

/** The plugin's routes for saves, for whoever's client is given. */
export const createSaveRoutes = (context: Pick<SourceContext, "client" | "gates">) => {
  const { gamesFetch, gamesPost } = createGamesTransport(context);
  // The gates are read at each call, so a change in them counts at once. It throws before anything
  // is sent.
  const needSaves = () => {
    if (!context.gates().cloudSaves) throw gamesError("This server doesn't keep game saves.");
  };

  return (client: Pick<JellyfinClient, "pluginFetch">) => {
    /** A good answer may have no body. */
    const tell = (path: string, body: object) =>
      gamesFetch(
        path,
        body,
        async (response) => {
          if (!response.ok) throw await refusalOf(response, path);
        },
        client,
      );

    return {
      async list(romId: string): Promise<RomSaveList> {
        const { save, history, resume, states, slots } = await gamesPost<RomSaveList>(
          "/games/saves/list",
          { romId },
          client,
        );
        // Fields the answer leaves out get a value here, so callers needn't check: no `save`
        // becomes null, no `slots` becomes 1. A `slots` of 0 stays 0.
        return {
          save: save ?? null,
          history: listOf(history) as RomSaveList["history"],
          resume: resume ?? null,
          states: listOf(states) as RomSaveList["states"],
          slots: slots ?? 1,
        };
      },

      // A target without a `version` means the current save; with one, an earlier save.
      async read(romId: string, target: RomSaveTarget): Promise<Uint8Array> {
        needSaves();
        return gamesFetch(
          "/games/saves/read",
          { romId, ...target },
          async (response) => {
            const { ok, status } = response;
            if (ok) return new Uint8Array(await response.arrayBuffer());
            const gone = "That save isn't there any more.";
            // The status goes along with the error, so that callers can tell a refusal from a
            // request without an answer.
            throw gamesError(status === 404 ? gone : `Couldn't load the save (${status}).`, status);
          },
          client,
        );
      },

      async upload(romId: string, target: RomSaveTarget, data: Uint8Array, name?: string): Promise<void> {
        needSaves();
        // Only some targets have a slot. The body is the bare bytes of the save, so all else has
        // to go in the query; an empty name counts as none.
        const slot = "slot" in target ? target.slot : undefined;
        await gamesFetch(
          withQuery("/games/saves/write", { romId, kind: target.kind, slot, name: name || undefined }),
          data,
          async (response) => {
            if (response.ok) return;
            // The server's own reason comes first, such as a full disk; the status is named only
            // if it gave none.
            const told = await toldBy(response, ["error"]);
            throw gamesError(told ?? `Couldn't save (${response.status}).`, response.status);
          },
          client,
        );
      },

      remove: (romId: string, target: RomSaveTarget) => tell("/games/saves/delete", { romId, ...target }),
      restore: (romId: string, version: string) => tell("/games/saves/restore", { romId, version }),
    };
  };
};

export type SaveRoutes = ReturnType<ReturnType<typeof createSaveRoutes>>;
