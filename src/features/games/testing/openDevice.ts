/*
 * Signs Ada in to a sample server as one device and hands a test the parts that keep and send rom
 * saves there. Those parts share one set of pending saves and lanes, and talk through a client
 * whose pluginFetch can be made to fail. A test sets the connection with connect, then works
 * through api or flush.
 */
import type { SampleServer } from "../../../../server/createSampleServer";
import { createJellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { KeyedDatabase } from "../../../platform/records/types";
import { createTestContext } from "../../../source/testing/createTestContext";
import { createPendingSaves, type PendingRomSave } from "../saves/createPendingSaves";
import { createRomSaves } from "../saves/createRomSaves";
import { createSaveFlush } from "../saves/createSaveFlush";
import { createSaveLanes } from "../saves/createSaveLanes";

/** Keeps records as a browser's database does: in the order of their keys, apart from what is still in use. */
const memoryRecords = <Stored extends { key: string }>(): KeyedDatabase<Stored> => {
  const records = new Map<string, Stored>();
  return {
    // A copy goes out here and another comes in at put, so altering a record in hand doesn't alter
    // the stored one. A missing key gives null.
    get: async (key) => structuredClone(records.get(key)) ?? null,
    all: async () => structuredClone([...records.keys()].sort().map((key) => records.get(key)!)),
    put: async (record) => Boolean(records.set(record.key, structuredClone(record))),
    remove: async (key) => void records.delete(key),
  };
};

type Connection = "online" | "offline" | "loses answers";

/** A device of Ada's, with the saves that it keeps itself. */
export const openDevice = async (server: SampleServer, deviceId: string) => {
  const client = createJellyfinClient({
    serverUrl: server.url,
    appName: "Velmoria",
    appVersion: "1",
    deviceName: deviceId,
    deviceId,
  });
  const { AccessToken: token, User: user } = await client.authenticate("Ada", "ada");
  client.setAccessToken(token);

  const connection = { now: "online" as Connection };
  const pluginFetch: typeof client.pluginFetch = async (path, init) => {
    const answer = connection.now === "offline" ? undefined : await client.pluginFetch(path, init);
    // Offline, the request isn't sent at all. When answers are lost, the server has already
    // answered the write before this throws, and paths without "/write" still pass.
    if (!answer || (connection.now === "loses answers" && path.includes("/write")))
      throw new TypeError("Failed to fetch");
    return answer;
  };
  const connected = { ...client, pluginFetch };
  const options = {
    client: connected,
    gates: { games: true, pluginGames: true, cloudSaves: true },
    session: { serverUrl: server.url, token, userId: user.Id },
    online: true,
  };
  const { context } = createTestContext(options);
  const means = { pending: createPendingSaves(memoryRecords<PendingRomSave>()), inTurn: createSaveLanes() };
  return {
    ...means,
    context,
    api: createRomSaves(context, means),
    flush: createSaveFlush(context, { ...means, clientForOwner: async () => connected }),
    connect(to: Connection) {
      connection.now = to;
      // Changed in place, on the object that createTestContext was given. Losing answers still
      // counts as online.
      options.online = to !== "offline";
    },
  };
};
