/*
 * Answers the admin pages' questions about a server and carries out their commands. Each operation
 * that has a plugin route looks at the gate first: with it open the call goes to the plugin,
 * otherwise the caller gets what plain Jellyfin offers, or an empty or explanatory result. A 404
 * from the plugin's sessions or metrics route leads to a fallback as well, while other failures
 * there are thrown on. Session lists from either side go through withPictures, so callers get the
 * same shape whichever way was taken.
 */
import { IMAGE, type Pictures } from "../../catalog/mapping/pictures";
import { errorStatus } from "../../jellyfin/errors";
import { jsonInit } from "../../jellyfin/request/jsonInit";
import { serverPath } from "../../jellyfin/request/serverPath";
import { failureSentence } from "../../lib/failureReason";
import { withTimeout } from "../../lib/withTimeout";
import type { AdminMetrics, AdminOperations, AdminSession, AdminStatus } from "../../source/contract/administration";
import type { SourceContext } from "../../source/SourceContext";
import { saveErrorsFrom } from "./pluginSettings/failures";
import { parsePluginSettings } from "./pluginSettings/parsePluginSettings";
import { mapJellyfinSessions } from "./sessions/mapJellyfinSessions";

const PUBLIC_INFO_TIMEOUT_MS = 20_000;
/**
 * Goes along with the message as TimeoutMs. It doesn't limit how long the request itself may take.
 */
const MESSAGE_MS = 10_000;

/** An older plugin doesn't know the route. */
const isMissingRoute = (error: unknown) => errorStatus(error) === 404;

/**
 * A value and not an error, so that the metrics view can show the reason in place of the figures.
 */
const withoutMetrics = (reason: string): AdminMetrics => ({ available: false, reason });

/** Asked without a token, and so answered also to whoever the server no longer knows. */
const readPublicInfo = async (serverUrl: string): Promise<AdminStatus["jellyfin"]> => {
  // Taken before the request, so ms covers the wait for the response and the reading of its body:
  // started at 1000 and parsed at 1250, it gives 250.
  const startedAt = Date.now();
  try {
    return await withTimeout(PUBLIC_INFO_TIMEOUT_MS, async (signal) => {
      const response = await fetch(`${serverUrl}/System/Info/Public`, { signal });
      // fetch resolves for error statuses too. Without this throw a 503 would be read as a server
      // that is well.
      if (!response.ok) throw new Error(`Jellyfin: ${response.status}`);
      const { Version, ServerName } = (await response.json()) as { Version?: string; ServerName?: string };
      return { ok: true, ms: Date.now() - startedAt, version: Version, name: ServerName };
    });
  } catch (error) {
    // An aborted fetch rejects with an error of this name, which is taken to mean that the time
    // ran out. What else can fail here, the thrown status above included, is worded by
    // failureSentence. Nothing is thrown on: the caller gets ok: false.
    const isLate = error instanceof Error && error.name === "AbortError";
    return { ok: false, error: isLate ? "The server took too long to answer." : failureSentence(error) };
  }
};

/** What administrators see and do of their server: by the companion plugin, or else as far as any server tells. */
export const createAdminApi = (context: SourceContext, pictures: () => Pictures): AdminOperations => {
  // A function, so that the gate is read anew with each operation. A value taken when the api is
  // made would miss a later change.
  const hasPlugin = () => context.gates().pluginAdmin;

  // The default covers a reply that has no sessions field. A session that plays nothing with an
  // item id is handed back as it is; for the others a copy is made, and the picture comes after
  // the spread so that it replaces one already there.
  const withPictures = (sessions: readonly AdminSession[] = []) => {
    // Asked for once per list and not when the api is made, so the addresses come from the
    // pictures of that moment.
    const addresses = pictures();
    return sessions.map((session): AdminSession => {
      const { playing } = session;
      if (!playing?.itemId) return session;
      const picture = addresses.primary({ Id: playing.itemId }, IMAGE.poster);
      return { ...session, playing: { ...playing, picture } };
    });
  };

  // The server's list of what a user can control leaves out most viewers.
  const readSessions = async () => withPictures(mapJellyfinSessions(await context.client().getAllSessions()));

  const readPlainStatus = async (): Promise<AdminStatus> => {
    const { serverUrl } = context.session();
    // Both run at once, and neither failure spoils the other: readPublicInfo turns its own into
    // ok: false, and failed sessions become an empty list. As readSessions is async, even a throw
    // from context.client() ends in that catch.
    const [jellyfin, sessions] = await Promise.all([
      readPublicInfo(serverUrl),
      readSessions().catch((): AdminSession[] => []),
    ]);
    return { scope: "jellyfin", jellyfin, sessions };
  };

  const getAdminStatus = async (): Promise<AdminStatus> => {
    if (!hasPlugin()) return readPlainStatus();
    const status = await context.client().pluginCall<AdminStatus>("/admin/status", {});
    // The scope stands after the spread, so it holds whatever the reply says. It tells the reader
    // which of the two ways the status came.
    return { ...status, sessions: withPictures(status.sessions), scope: "velmoria" };
  };

  return {
    getAdminStatus,

    async getAdminSessions() {
      if (!hasPlugin()) return readSessions();
      try {
        const { sessions } = await context.client().pluginCall<{ sessions?: AdminSession[] }>("/admin/sessions", {});
        return withPictures(sessions);
      } catch (error) {
        // Only a missing route leads to the fallback. A refused or broken request must reach the
        // caller, or it would look like a server without viewers.
        if (!isMissingRoute(error)) throw error;
        // The status reply carries sessions too, and getAdminStatus has already given them their
        // pictures, so they don't go through withPictures again.
        return (await getAdminStatus()).sessions;
      }
    },

    stopAdminSession: (sessionId) => context.client().sessionPlaystate({ sessionId, command: "Stop" }),

    async messageAdminSession(sessionId, text) {
      // Sent as a command it would come in the administrator's name, and apps take commands from their own user alone.
      await context
        .client()
        .request(
          serverPath`/Sessions/${sessionId}/Message`,
          jsonInit({ Header: "Message from your server admin", Text: text, TimeoutMs: MESSAGE_MS }),
        );
    },

    async getAdminMetrics(days) {
      if (!hasPlugin())
        return withoutMetrics(
          "Metrics need the Velmoria Companion plugin on this server, with Jellyfin's Playback Reporting plugin.",
        );
      try {
        return await context.client().pluginCall<AdminMetrics>("/admin/metrics", { days });
      } catch (error) {
        if (!isMissingRoute(error)) throw error;
        return withoutMetrics("Update the Velmoria Companion plugin to 1.4 or later to see metrics.");
      }
    },

    async getPluginSettings() {
      if (!hasPlugin()) return [];
      // Without a body this route reads the settings; savePluginSettings calls the same route with
      // one. The list is typed unknown until parsePluginSettings has gone through it.
      const { plugins } = await context.client().pluginCall<{ plugins?: unknown }>("/admin/settings");
      return parsePluginSettings(plugins);
    },

    async savePluginSettings(plugin, changes) {
      if (!hasPlugin()) return { errors: { plugin: "Settings need the Velmoria Companion plugin on this server." } };
      try {
        const reply = await context.client().pluginCall<{ plugins?: unknown }>("/admin/settings", { plugin, changes });
        // A reply without a list keeps plugins undefined, so the caller can tell "nothing sent
        // back" from a parsed list. The optional chaining also lets an absent reply through, since
        // spreading undefined or null adds no fields.
        return { ...reply, plugins: reply?.plugins === undefined ? undefined : parsePluginSettings(reply.plugins) };
      } catch (error) {
        // Errors that can be told as save errors become part of the result, for the form to show.
        // When saveErrorsFrom finds none, the failure is thrown on unchanged.
        const errors = saveErrorsFrom(error);
        if (!errors) throw error;
        return { errors };
      }
    },
  };
};
