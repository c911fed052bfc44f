import type { FastifyInstance } from "fastify";
import type { Push } from "./sessions/socket";
import type { State } from "./state";

/** What a family of routes works with. */
export type Server = {
  app: FastifyInstance;
  state: State;
  /** Sends websocket messages. */
  push: Push;
  /** Goes down, and is there again after so long. */
  restart: (options: { ms: number }) => void;
  /** Its address, known once it listens. */
  address: () => string;
};
