import type { ClientCore } from "../JellyfinClient";
import type { Connection } from "../request/createConnection";

const TOKEN_CHECK_TIMEOUT_MS = 15_000;

/** Asks past the request layer, so that a refused token ends no session here. */
export const createCheckToken =
  (connection: Connection): ClientCore["checkToken"] =>
  async () => {
    const { token } = connection;
    if (!token) return "unknown";
    const timeout = new AbortController();
    const timer = setTimeout(() => timeout.abort(), TOKEN_CHECK_TIMEOUT_MS);
    try {
      const response = await connection.send("/Users/Me", token, { signal: timeout.signal });
      if (response.status === 401) return "rejected";
      return response.ok ? "valid" : "unknown";
    } catch {
      return "unknown";
    } finally {
      clearTimeout(timer);
      timeout.abort(); // what the reply holds is of no interest
    }
  };
