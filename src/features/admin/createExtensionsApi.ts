/*
 * Fetches the tabs, tab contents and files that plugins offer, and runs their actions. Paths that
 * come in from a tab or a row are checked with isExtensionPath before they go through ask, the one
 * way to the server here. Replies are then parsed into the app's own types. Reading throws on
 * failure, whereas actions and file tickets turn theirs into a result with ok: false and a
 * message, so their callers need no catch.
 */
import { JellyfinRequestError } from "../../jellyfin/errors";
import { pluginJson } from "../../jellyfin/plugin/pluginJson";
import { isRecord } from "../../lib/isRecord";
import type { ExtensionOperations } from "../../source/contract/extensions";
import { extensionContentPath, isExtensionPath } from "../../source/extensions/extensionPath";
import {
  actionFailure,
  actionResultFrom,
  DIDNT_WORK,
  fileTicketFrom,
  NO_SERVER,
  viewErrorFrom,
} from "../../source/extensions/outcomes";
import { parseExtensionContent } from "../../source/extensions/parseExtensionContent";
import { parseExtensions } from "../../source/extensions/parseExtensions";
import type { SourceContext } from "../../source/SourceContext";

/**
 * Holds for file tickets as well as for reading, because ask falls back to it when no other time
 * is given.
 */
const READ_TIMEOUT_MS = 30_000;
/** An action may scan or convert something before it answers. */
const ACTION_TIMEOUT_MS = 300_000;

const ACCEPT = { Accept: "application/json" };

/**
 * Content-Type tells the server to read the body as JSON; Accept asks for JSON back.
 */
const withBody = (body: Record<string, unknown>): RequestInit => ({
  method: "POST",
  headers: { ...ACCEPT, "Content-Type": "application/json" },
  body: JSON.stringify(body),
});

/** What the server's plugins add to the app. */
export const createExtensionsApi = (context: Pick<SourceContext, "client" | "gates">): ExtensionOperations => {
  /** Paths here say themselves that they are the plugin's. The reply's own are on the server that was asked. */
  const ask = async (path: string, init: RequestInit, timeoutMs = READ_TIMEOUT_MS) => {
    // Taken once per call. The request and addressOf share this client, so a path in the reply is
    // joined to the server that sent it, even if the context has another client by then.
    const client = context.client();
    // pluginJson adds the prefix itself, so it's taken off first. Only the first occurrence goes:
    // "/Velmoria/A?filter=waiting" becomes "/A?filter=waiting" and is requested as the former.
    const reply = await pluginJson(client, path.replace("/Velmoria", ""), init, timeoutMs);
    return { ...reply, addressOf: (found: string) => client.options.serverUrl + found };
  };

  return {
    async getExtensions() {
      if (!context.gates().pluginAdmin) return [];
      const { ok, status, body } = await ask("/Velmoria/Extensions", { headers: ACCEPT });
      // An older plugin doesn't know the route. Of any other failure nothing follows.
      if (!ok && status !== 404) throw new JellyfinRequestError(status, "/Velmoria/Extensions", "");
      // The body of a 404 comes here too, and gives an empty list of tabs.
      return parseExtensions(body);
    },

    async getExtensionView(source, filter) {
      // The filter is put in before the check, so what is checked is the very path that is
      // requested.
      const path = extensionContentPath(source, filter);
      if (!isExtensionPath(path)) throw new Error("This tab isn't a plugin page on this server.");
      // Catches only a request that brought no reply. One with an error status resolves and is
      // dealt with below, where the status can still be told.
      const { ok, status, body, addressOf } = await ask(path, { headers: ACCEPT }).catch(() => {
        throw new Error(NO_SERVER);
      });
      // A body that isn't an object fails even with status 200, as parseExtensionContent is to be
      // given a record.
      if (!ok || !isRecord(body)) throw new Error(viewErrorFrom(status, body));
      const content = parseExtensionContent(body);
      // Rows without a picture stay the same objects. The others are copied with a full address:
      // "/Velmoria/Image/1" gets the server's URL before it.
      const rows = content.rows.map((row) => (row.image ? { ...row, image: addressOf(row.image) } : row));
      return { ...content, rows };
    },

    async runExtensionAction({ endpoint, body }) {
      // Refused without a request, and as an answer rather than a throw, so the row can show it
      // like any other failure.
      if (!isExtensionPath(endpoint)) return { ok: false, message: DIDNT_WORK };
      try {
        const reply = await ask(endpoint, withBody(body), ACTION_TIMEOUT_MS);
        // An error status also comes this way, since ask doesn't reject for it. The catch is for
        // calls that got no reply, such as one that ran out of time.
        return actionResultFrom(reply.status, reply.body);
      } catch (error) {
        return actionFailure(error);
      }
    },

    async fileTicket(file, body) {
      if (!isExtensionPath(file)) return { ok: false, message: DIDNT_WORK };
      try {
        const reply = await ask(file, withBody(body));
        const ticket = fileTicketFrom(reply.status, reply.body);
        // Only a good ticket has a url to complete. A failed one already carries its message and
        // goes back unchanged.
        return ticket.ok ? { ...ticket, url: reply.addressOf(ticket.url) } : ticket;
      } catch {
        return { ok: false, message: NO_SERVER };
      }
    },
  };
};
