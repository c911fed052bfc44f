/*
 * Builds the server's routes by handing the same `Server` object to the add function of each
 * family. Most calls matter only for what they register, while those in the returned object also
 * give back actions, merged into one. `createSampleServer` lays these over the control's own
 * actions, and each key can then be called directly or by a POST to `/_control/` and its name.
 * Where two share a key, the later one wins, so a family can replace an action of the control. All
 * of this has to happen before the server listens, as Fastify takes no routes after that.
 */
import { addBooks } from "./books/books";
import { addGames } from "./games/games";
import { addImages } from "./items/images";
import { addItems } from "./items/items";
import { addMarks } from "./items/marks";
import { addOverviews } from "./items/overviews";
import { addBroadcast } from "./livetv/broadcast";
import { addGuide } from "./livetv/guide";
import { addTimers } from "./livetv/timers";
import { addHls } from "./media/hls";
import { addPlaybackInfo } from "./media/playbackInfo";
import { addSideFiles } from "./media/sideFiles";
import { addStreams } from "./media/streams";
import { addServices } from "./memberTv/services";
import { addSharing } from "./memberTv/sharing";
import { addMusic } from "./music/music";
import { addPlaylists } from "./music/playlists";
import { addSongs } from "./music/songs";
import { addAdministration } from "./plugin/administration";
import { addCapabilities } from "./plugin/capabilities";
import { addPages } from "./plugin/pages";
import { addPlayerServices } from "./plugin/playerServices";
import { addRequests } from "./plugin/requests";
import { addSetup } from "./plugin/setup";
import { addTickets } from "./plugin/tickets";
import type { Server } from "./Server";
import { addAudience } from "./sessions/audience";
import { addPreferences } from "./sessions/preferences";
import { addQuickConnect } from "./sessions/quickConnect";
import { addReports } from "./sessions/reports";
import { addSessions } from "./sessions/sessions";
import { addSignIn } from "./sessions/signIn";
import { addFolders } from "./setup/folders";
import { addLibraries } from "./setup/libraries";
import { addPlugins } from "./setup/plugins";
import { addSyncPlay } from "./syncPlay/syncPlay";
import { addSystem } from "./system";

/** Everything that the server answers, a line for each family of routes. */
export const addFamilies = (server: Server) => {
  // The `address` function passed along works only once the server listens, so families may call
  // it while answering a request but not while they register.
  addSystem(server);
  addSessions(server);
  addItems(server);
  addOverviews(server);
  addImages(server);
  addPlaybackInfo(server);
  addStreams(server);
  addHls(server);
  addSideFiles(server);
  addMusic(server);
  addSongs(server);
  addPlaylists(server);
  addBooks(server);
  addGuide(server);
  addTimers(server);
  addReports(server);
  addSyncPlay(server);
  addPreferences(server);
  addCapabilities(server);
  addTickets(server);
  addAdministration(server);
  addSetup(server);
  addServices(server);
  addSharing(server);
  addPlugins(server);
  addFolders(server);
  addLibraries(server);
  addPlayerServices(server);
  // The results of the calls up to here are dropped. A family that is to offer an action must be
  // spread into the object below.
  addPages(server);
  // These return what tests can do to them while the server runs.
  return {
    ...addSignIn(server),
    ...addQuickConnect(server),
    ...addMarks(server),
    ...addRequests(server),
    ...addGames(server),
    ...addAudience(server),
    ...addBroadcast(server),
  };
};
