/*
 * Tests how the phones' file store receives a file, against a mocked transfer library. Each fetch
 * puts a `Transfer` on a shared list; a test takes it off with `next` and plays the server by
 * telling a head, then ending or failing it. A map from paths to sizes is all there is of a file
 * system. The clock is fake, so that a minute of silence passes at once.
 */
import { Platform } from "react-native";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openDeviceFiles } from "./deviceFiles";

type Head = { taskId?: string; status: number; headers?: object };
type Transfer = {
  headers: object;
  options: { path?: string; IOSBackgroundTask?: boolean };
  tell(head: Head): void;
  /** The file is whole, and so long. */
  end(bytes: number, head: Head): void;
  fail(): void;
};

/**
 * Hoisted, because the mock's factory runs before the module's ordinary constants exist.
 */
const { sizes, transfers } = vi.hoisted(() => ({ sizes: new Map<string, number>(), transfers: [] as Transfer[] }));

/** The library, whose replies come when a test says so. */
vi.mock("react-native-blob-util", () => ({
  default: {
    ios: { excludeFromBackupKey: async () => {} },
    fs: {
      dirs: { DocumentDir: "" },
      isDir: async () => true,
      df: async () => ({ internal_free: "1000" }),
      // A path without an entry gives an undefined size, which the store counts as 0.
      stat: async (path: string) => ({ size: sizes.get(path) }),
      unlink: async (path: string) => void sizes.delete(path),
    },
    config: (options: Transfer["options"]) => ({
      fetch(_method: string, _url: string, headers: object) {
        const transfer: Transfer = { headers, options, tell: () => {}, end: () => {}, fail: () => {} };
        let cancel = () => {};
        const reply = new Promise((resolve, reject) => {
          cancel = () => reject(new Error("canceled"));
          transfer.fail = () => reject(new Error("Download interrupted."));
          transfer.end = (bytes, head) => {
            if (options.path) sizes.set(options.path, bytes);
            resolve({ info: () => head });
          };
        });
        transfers.push(transfer);
        const stateChange = (listener: Transfer["tell"]) => Object.assign(transfer, { tell: listener });
        // The promise has set `cancel` by now, so this is the one that rejects. Every transfer has
        // the same id; a head with another one is foreign.
        return Object.assign(reply, { taskId: "own", stateChange, progress: () => {}, cancel });
      },
    }),
  },
}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const next = async () => {
  // The store looks at its folder and drops an older file before it fetches, so the transfer isn't
  // there at once.
  await expect.poll(() => transfers).not.toHaveLength(0);
  return transfers.shift()!;
};

const receive = async (system: "android" | "ios", most?: number) => {
  Object.assign(Platform, { OS: system });
  const files = await openDeviceFiles();
  return files.receive({ name: "film", url: "http://a/film", from: 0, most });
};

const film = { taskId: "own", status: 200, headers: { "Content-Length": "900" } };

test("the head of a poster that comes meanwhile isn't taken for the film's", async () => {
  const received = receive("android");
  const { tell, end } = await next();
  tell(film);
  // The film ends with the status of its own head, so no head is judged again: had the poster's
  // been heard, it would stand.
  tell({ taskId: "poster", status: 200, headers: { "Content-Length": "30" } });
  end(900, film);
  expect(await received).toMatchObject({ taken: true, bytes: 900, total: 900 });
});

test("a transfer whose connection has fallen silent fails", async () => {
  // The expectation is attached before the clock moves, so that the rejection finds a handler.
  const received = expect(receive("android")).rejects.toThrow("network");
  const { tell } = await next();
  tell(film);
  await vi.advanceTimersByTimeAsync(60_000);
  await received;
});

// With 500 bytes there, 1500 leave 1000 missing, which just fit; 1600 leave 1100, which don't. An
// unknown length counts as a whole portion of 256 MB.
test.each([
  ["1500", "Download interrupted."],
  ["1600", "There is no space left on this device."],
  // The server converts it, and can't tell.
  ["", "There is no space left on this device."],
])("an Android phone with room for 1000 bytes that gets 500 of %s says: %s", async (length, message) => {
  const received = expect(receive("android")).rejects.toThrow(message);
  const { tell, options, fail } = await next();
  tell({ ...film, headers: { "Content-Length": length } });
  // Set only now, since the store removes the file's entry before it fetches.
  sizes.set(options.path!, 500);
  fail();
  await received;
});

test("an iPhone asks for the head first, which its transfers in the background don't tell", async () => {
  const received = receive("ios", 500);
  const asked = await next();
  expect(asked.options).not.toHaveProperty("path");
  const modified = "Fri, 01 Jan 2027 10:00:00 GMT";
  const headers = { "content-length": "500", "content-range": "bytes 0-499/900", "last-modified": modified };
  asked.tell({ taskId: "own", status: 206, headers });
  const { end, options, headers: sent } = await next();
  expect(options.IOSBackgroundTask).toBe(true);
  expect(sent).toEqual({ Range: "bytes=0-499" });
  // The status equals that of the head asked for, so that answer stands and supplies `total` and
  // `modified`, which this one lacks.
  end(500, { status: 206 });
  expect(await received).toEqual({ status: 206, taken: true, isPage: false, total: 900, modified, bytes: 500 });
});
