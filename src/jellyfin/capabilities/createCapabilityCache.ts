import { isRecent } from "../../lib/isRecent";
import { within } from "../../lib/within";
import { withTimeout } from "../../lib/withTimeout";
import type { DeviceStorage, KeyValueStorage } from "../../platform/storage/types";
import { type Capabilities, NO_CAPABILITIES } from "./Capabilities";
import { parseCapabilitiesText } from "./parseCapabilities";
import { serverKey } from "./serverKey";

const PLUGIN_CAPABILITIES_PATH = "/Velmoria/Capabilities";

type Probe = {
  capabilities: Capabilities;
  /** False when the server gave no clear answer: it may have the plugin all the same. */
  settled: boolean;
};

type ProbeOptions = { serverUrl: string; fetch: typeof fetch; timeoutMs: number };

/** A server without the plugin answers with an empty 404. With words, it comes from a proxy whose server restarts. */
const isClear = ({ status, headers }: Response) => status < 500 && !headers.get("Content-Type")?.startsWith("text/");

const probeCapabilities = ({ serverUrl, fetch, timeoutMs }: ProbeOptions): Promise<Probe> =>
  withTimeout(timeoutMs, async (signal) => {
    const request = { headers: { Accept: "application/json" }, cache: "no-store" as const, signal };
    const response = await fetch(serverUrl + PLUGIN_CAPABILITIES_PATH, request);
    if (!response.ok) return { capabilities: NO_CAPABILITIES, settled: isClear(response) };
    return { capabilities: parseCapabilitiesText(await response.text()) ?? NO_CAPABILITIES, settled: true };
  }).catch(() => ({ capabilities: NO_CAPABILITIES, settled: false }));

export const CAPABILITIES_KEY_PREFIX = "velmoria:capabilities:";

const RETRY_MS = 30_000;

export type CapabilitiesListener = (serverKey: string, now: Capabilities, before: Capabilities | null) => void;

type CapabilityCacheOptions = { fetch?: typeof fetch; timeoutMs?: number; now?: () => number };

const sameCapabilities = (one: Capabilities | null, other: Capabilities) =>
  one !== null && canonical(one) === canonical(other);

const canonical = ({ contract, plugin, sources, catalogStreams, features }: Capabilities) =>
  JSON.stringify([
    contract,
    plugin,
    sources,
    catalogStreams,
    Object.entries(features).sort(([a], [b]) => (a < b ? -1 : 1)),
  ]);

/** What is known of the companion plugin on each server. No operation of it fails. */
export const createCapabilityCache = ({
  fetch: send = (...request) => fetch(...request),
  timeoutMs = 6000,
  now = Date.now,
}: CapabilityCacheOptions = {}) => {
  const records = new Map<string, Capabilities>();
  /** When each server last gave a clear answer, in this run. */
  const settledAt = new Map<string, number>();
  const attemptedAt = new Map<string, number>();
  const running = new Map<string, Promise<Capabilities>>();
  const listeners = new Set<CapabilitiesListener>();
  let storage: KeyValueStorage | undefined;

  const persist = async (key: string, record: Capabilities) => {
    try {
      await storage?.setItem(CAPABILITIES_KEY_PREFIX + key, JSON.stringify(record));
    } catch {} // the next start asks the server again
  };

  const keep = (key: string, record: Capabilities) => {
    const before = records.get(key) ?? null;
    records.set(key, record);
    if (sameCapabilities(before, record)) return;
    for (const listener of [...listeners]) listener(key, record, before);
  };

  const settle = (key: string, { capabilities, settled }: Probe) => {
    const known = records.get(key);
    if (!settled && known) return known;
    if (settled) {
      settledAt.set(key, now());
      persist(key, capabilities);
    }
    keep(key, capabilities);
    return capabilities;
  };

  const knownCapabilities = (serverUrl?: string | null) => records.get(serverKey(serverUrl)) ?? null;
  const getCapabilities = (serverUrl?: string | null) => knownCapabilities(serverUrl) ?? NO_CAPABILITIES;

  /** Asks the server, unless its last clear answer is at most `maxAgeMs` old. */
  const refreshCapabilities = async (
    serverUrl: string,
    { maxAgeMs }: { maxAgeMs?: number } = {},
  ): Promise<Capabilities> => {
    const key = serverKey(serverUrl);
    if (!key) return NO_CAPABILITIES;
    if (maxAgeMs !== undefined && isRecent(settledAt.get(key) ?? Number.NEGATIVE_INFINITY, maxAgeMs, now()))
      return getCapabilities(serverUrl);
    const shared = running.get(key);
    if (shared) return shared;
    attemptedAt.set(key, now());
    const probe = probeCapabilities({ serverUrl: key, fetch: send, timeoutMs })
      .then((answer) => settle(key, answer))
      .finally(() => running.delete(key));
    running.set(key, probe);
    return probe;
  };

  return {
    knownCapabilities,
    getCapabilities,
    refreshCapabilities,

    /** What is known at once, else what the server says within the wait. */
    capabilitiesReady: async (serverUrl: string, waitMs = 8000): Promise<Capabilities> => {
      const known = knownCapabilities(serverUrl);
      if (known) return known;
      return (await within(waitMs, refreshCapabilities(serverUrl))) ?? getCapabilities(serverUrl);
    },

    /** Asks a server that has given no clear answer in this run, at most every 30 seconds. */
    ensureCapabilitiesChecked: (serverUrl: string) => {
      const key = serverKey(serverUrl);
      if (!key || settledAt.has(key) || running.has(key)) return;
      if (now() - (attemptedAt.get(key) ?? Number.NEGATIVE_INFINITY) >= RETRY_MS) refreshCapabilities(serverUrl);
    },

    subscribeCapabilities: (listener: CapabilitiesListener) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },

    /** Reads what earlier runs have learnt, and keeps later answers in the same storage. */
    restoreSavedCapabilities: async (device: DeviceStorage) => {
      storage = device;
      try {
        const keys = (await device.getAllKeys()).filter((key) => key.startsWith(CAPABILITIES_KEY_PREFIX));
        for (const [storageKey, text] of Object.entries(await device.getMany(keys))) {
          const key = storageKey.slice(CAPABILITIES_KEY_PREFIX.length);
          const record = parseCapabilitiesText(text);
          if (record && !records.has(key)) records.set(key, record);
        }
      } catch {}
    },
  };
};

export type CapabilityCache = ReturnType<typeof createCapabilityCache>;
