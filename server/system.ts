/*
 * Answers who the server is and whether it is up. The public description is also the base of the
 * fuller one, which adds the pending restart that the plugin routes keep.
 */
import type { PublicSystemInfo } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyReply, FastifyRequest } from "fastify";
import { PUBLIC } from "./request/authorization";
import type { Server } from "./Server";
import { SERVER_ID, SERVER_NAME, SERVER_VERSION } from "./sessions/users";
import { isRestartPending } from "./setup/plugins";

export const addSystem = ({ app, state, address }: Server) => {
  // Built anew for each request, so the address is asked for each time.
  const about = (): PublicSystemInfo => ({
    LocalAddress: address(),
    ServerName: SERVER_NAME,
    Version: SERVER_VERSION,
    ProductName: "Jellyfin Server",
    OperatingSystem: "",
    Id: SERVER_ID,
    StartupWizardCompleted: true,
  });
  // Serialised by hand because Fastify sends a string as it is, without the quotes that JSON
  // needs.
  const ping = async (_request: FastifyRequest, reply: FastifyReply) =>
    reply.type("application/json").send(JSON.stringify("Jellyfin Server"));
  app.get("/System/Info/Public", PUBLIC, async () => about());
  app.get("/System/Info", async () => ({ ...about(), HasPendingRestart: isRestartPending(state) }));
  app.get("/System/Ping", PUBLIC, ping);
  app.post("/System/Ping", PUBLIC, ping);
  app.get("/health", PUBLIC, async () => "Healthy");
};
