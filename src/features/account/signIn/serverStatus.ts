import type { ServerState } from "./useServerCheck";

/** The line under the server's address. A blank keeps its height. */
export const serverStatus = ({ server, error, checking }: ServerState) => {
  if (error) return error.toUpperCase();
  if (checking && !server) return "CHECKING THE SERVER…";
  if (!server) return " ";
  if (server.velmoria) return "VELMORIA SERVER";
  return `CONNECTED TO ${server.name.toUpperCase()}${server.version && ` · JELLYFIN ${server.version}`}`;
};
