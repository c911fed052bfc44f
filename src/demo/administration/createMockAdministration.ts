/*
 * Puts the administrator's side of the demo together from sessions, metrics, plugin settings and
 * plugin tabs. Status and session list go through the same sessions function, so playback that was
 * stopped is gone from both. With a showcase, the game tabs and the link from settings to games
 * are left out.
 */
import type { AdminOperations } from "../../source/contract/administration";
import type { ExtensionOperations } from "../../source/contract/extensions";
import type { DemoFrame } from "../frame/DemoFrame";
import type { GameBook } from "../games/createGameBook";
import type { RequestBook } from "../requests/createRequestBook";
import { createMockExtensions } from "./createMockExtensions";
import { demoMetrics } from "./demoMetrics";
import { demoSessions, demoStatus } from "./demoStatus";
import { createMockPluginSettings } from "./plugins/createMockPluginSettings";
import { createMockGameTabs } from "./tabs/createMockGameTabs";
import { createMockRequestsTab } from "./tabs/createMockRequestsTab";

type Books = { games: GameBook; requests: RequestBook };

/** The demo's server as its administrator sees it. */
export const createMockAdministration = (
  frame: DemoFrame,
  { games, requests }: Books,
): AdminOperations & ExtensionOperations => {
  const { showcase, respond } = frame;
  const stopped = new Set<string>();

  // Built anew on each call, with the stopped ids laid over it; the session itself stays listed,
  // only without its playback.
  const sessions = () =>
    (showcase?.sessions ?? (() => demoSessions(frame)))().map((session) =>
      stopped.has(session.id) ? { ...session, playing: undefined } : session,
    );

  return {
    getAdminStatus: async () => respond(demoStatus(frame, sessions())),
    getAdminSessions: async () => respond(sessions()),
    async stopAdminSession(sessionId) {
      // Just notes the id, for as long as this object lives; nothing takes it out again.
      stopped.add(sessionId);
    },
    messageAdminSession: async () => {},
    getAdminMetrics: async (days) => respond(demoMetrics(days)),
    ...createMockPluginSettings(showcase ? undefined : games),
    ...createMockExtensions(frame, [
      createMockRequestsTab(frame, requests),
      ...(showcase ? [] : [createMockGameTabs(frame, games)]),
    ]),
  };
};
