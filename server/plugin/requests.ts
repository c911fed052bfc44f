/*
 * Lets people request titles and carries those requests through their stages until the titles join
 * the library. Requests sit in a memory looked up by state, and no timer runs: reading the list is
 * what moves them on, so handlers that depend on current stages go through requests() instead of
 * the memory. Arrival adds the items to the library and notifies clients. The returned functions
 * steer this from outside, by hand or by setting a pace.
 */
import type { FastifyRequest } from "fastify";
import { arrivedTitle } from "../../src/demo/requests/arrivedTitle";
import { REQUESTABLE, type Requestable } from "../../src/demo/requests/requestableTitles";
import { createMemory } from "../createMemory";
import { addToLibrary } from "../library/Library";
import { titleItems } from "../library/titleItems";
import { bodyOf } from "../request/authorization";
import type { Fields } from "../request/fields";
import type { Server } from "../Server";
import { addAdminTabs } from "./adminTabs";
import { comingSoon } from "./comingSoon";
import { refuse } from "./refuse";
import { type Stage, stageAfter } from "./requestCourse";
import { type Asked, detailsReply, foundReply, heldSeasons, requestReply, statusReply } from "./requestReplies";

const DAY = 86_400_000;

const memory = createMemory(() => ({
  asked: [] as Asked[],
  /** How long each step of a request takes. Without it they wait to be moved by hand. */
  stepMs: undefined as number | undefined,
}));

const findWanted = (fields: Fields) => {
  // The check for undefined matters: a title without this id would otherwise match a request that
  // doesn't send it.
  const is = (name: "tmdbId" | "tvdbId", { [name]: id }: Requestable) => id !== undefined && id === fields.number(name);
  // The kind has to match as well, since TMDB numbers films and shows separately.
  const found = REQUESTABLE.find(
    (title) => title.kind === fields.text("kind") && (is("tmdbId", title) || is("tvdbId", title)),
  );
  if (!found) throw refuse(400, "This title can't be requested.");
  return found;
};

/** People ask for titles here, and after a while the library has them. */
export const addRequests = (server: Server) => {
  const { app, state, push } = server;
  const feature = { config: { feature: "requests" } } as const;

  const arrive = ({ wanted, seasons, fourK }: Asked) => {
    // Joins the seasons already held with the new ones and drops doubles: holding 1 and asking for
    // 1 and 2 gives 1 and 2.
    const all = [...new Set([...heldSeasons(state.library, wanted), ...seasons])].sort();
    addToLibrary(
      state.library,
      titleItems(
        arrivedTitle((fileName) => fileName, wanted, all, fourK),
        0,
      ),
    );
    // The empty lists name no items; the message only says that the library has changed.
    push.send("LibraryChanged", { ItemsAdded: [], ItemsUpdated: [], ItemsRemoved: [] });
  };

  const move = (request: Asked, stage: Stage) => {
    // Has to come before the assignment, which overwrites the old state. Comparing the two makes a
    // title arrive once, however often the stage is set again.
    if (stage.state === "available" && request.state !== "available") arrive(request);
    // Clears the old progress first, so that a request going from 82 percent to "available"
    // doesn't keep the number.
    Object.assign(request, { progress: undefined }, stage);
  };

  const requests = () => {
    const { asked, stepMs } = memory(state);
    // Without a pace the requests are returned as they stand.
    if (stepMs) {
      // With steps of 6000 ms, a request made 20 seconds ago has taken 3 and stands at
      // "downloading" with 37.5.
      for (const request of asked) {
        // What an administrator has declined stays so.
        if (request.state !== "declined")
          move(request, stageAfter(Math.floor((Date.now() - request.at) / stepMs), request.wanted));
      }
    }
    return asked;
  };

  // Hands over the same two functions, so a move made there follows the same rules on arrival and
  // progress.
  addAdminTabs(server, { requests, move });

  const statusOf = (request: FastifyRequest, wanted: Requestable, fourK = false) => {
    // Compares titles by identity, which works because requests and lookups both take them from
    // REQUESTABLE. An absent 4K flag counts as false.
    const about = requests().filter((asked) => asked.wanted === wanted && asked.fourK === fourK);
    const status = statusReply(state.library, request.session!.user.id, wanted, about);
    // The copy that the library has is another one.
    const isOtherCopy = fourK && status.status === "library" && !about.some((asked) => asked.state === "available");
    // Being in the library doesn't answer a 4K question unless a 4K request has arrived; until
    // then the title can still be requested.
    return isOtherCopy ? { ...status, status: "none" } : status;
  };

  // Reversed to put the newest first, as the list grows at its end.
  app.get("/Velmoria/Requests/Mine", feature, async ({ session }) => ({
    requests: requests()
      .filter(({ userId }) => userId === session!.user.id)
      .map(requestReply)
      .reverse(),
  }));

  app.get("/Velmoria/Requests/Status", feature, async (request) =>
    statusOf(request, findWanted(request.fields), request.fields.flag("fourK")),
  );

  app.get("/Velmoria/Requests/Search", feature, async (request) => {
    const text = request.fields.text("q")?.toLowerCase() ?? "";
    const kind = request.fields.text("kind");
    // An empty search text matches each title of the kind, while a missing kind matches none.
    const found = REQUESTABLE.filter(
      (wanted) => (kind === "all" || kind === wanted.kind) && wanted.title.toLowerCase().includes(text),
    );
    return { results: found.map((wanted) => foundReply(state.library, wanted, statusOf(request, wanted).status)) };
  });

  app.get("/Velmoria/Requests/Title", feature, async (request) => {
    const wanted = findWanted(request.fields);
    const status = statusOf(request, wanted);
    return { ...foundReply(state.library, wanted, status.status), ...detailsReply(wanted), status };
  });

  app.post("/Velmoria/Requests", feature, async (request) => {
    const body = bodyOf(request);
    const wanted = findWanted(body);
    // The id is the next place in the list, so it stays unique only as long as entries aren't
    // removed. Seasons default to the whole show when the body doesn't name any.
    const asked: Asked = {
      id: memory(state).asked.length + 1,
      userId: request.session!.user.id,
      wanted,
      seasons: body.has("seasons") ? body.list("seasons").map(Number) : wanted.seasons.map((_, index) => index + 1),
      fourK: body.flag("fourK") ?? false,
      state: "requested",
      at: Date.now(),
    };
    memory(state).asked.push(asked);
    return { request: requestReply(asked) };
  });

  app.get("/Velmoria/Requests/Episodes", feature, async ({ fields }) => {
    const about = requests().filter(({ wanted }) => wanted.tvdbId === fields.number("seriesTvdbId"));
    // Lists only seasons that were asked for and that the library doesn't hold yet.
    const missing = about.flatMap(({ wanted, seasons }) => {
      const held = heldSeasons(state.library, wanted);
      return seasons.filter((season) => !held.includes(season)).map((season) => ({ wanted, season }));
    });
    // Air dates are made up, weekly from the first of March: for a show of 2020, the third episode
    // of season 2 gets 2021-03-15. A season number beyond the show's list yields no episodes.
    return {
      episodes: missing.flatMap(({ wanted, season }) =>
        Array.from({ length: wanted.seasons[season - 1] ?? 0 }, (_, index) => ({
          season,
          episode: index + 1,
          title: `Episode ${index + 1}`,
          airDate: new Date(Date.UTC(wanted.year + season - 1, 2, 1) + index * 7 * DAY).toISOString().slice(0, 10),
          aired: true,
        })),
      ),
    };
  });

  app.get("/Velmoria/Requests/ComingSoon", { config: { feature: "upcoming" } }, async () => ({
    items: comingSoon(state.library),
  }));

  return {
    /** Brings what was asked for of a title to another stage: "downloading" with its progress, "available" … */
    moveRequest: ({ title, ...stage }: { title: string } & Stage) => {
      // Matches by title alone, so it moves the requests of different people and both copies
      // together.
      const about = requests().filter(({ wanted }) => wanted.title === title);
      // Throws instead of doing nothing, so a mistyped title is noticed.
      if (about.length === 0) throw new Error(`Nobody has asked for "${title}".`);
      for (const request of about) if (request.state !== "available") move(request, stage);
    },
    /** From now on requests go their way by themselves. */
    workOnRequests: ({ stepMs = 6000 }: { stepMs?: number } = {}) => {
      // Steps count from when each request was made, so with the default pace one that is a minute
      // old has taken 10 and stands at the end of its course on the next read.
      memory(state).stepMs = stepMs;
    },
  };
};
