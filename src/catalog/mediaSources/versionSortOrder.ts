import { isRecord } from "../../lib/isRecord";

const SORT_KEYS = ["resolution", "bitrate", "fileSize", "providerName", "codec", "jellyfinOrder"] as const;

export type VersionSortKey = (typeof SORT_KEYS)[number];

/** Earlier keys count first; disabled ones not at all. */
export type VersionSortOrder = { key: VersionSortKey; enabled: boolean }[];

export const DEFAULT_VERSION_SORT_ORDER: VersionSortOrder = SORT_KEYS.map((key) => ({ key, enabled: true }));

/**
 * Reads an order as it is stored: a list, its JSON text, or names between commas. The result holds every key once. The
 * server's own order stands last and always counts, so that no two versions are ever equal.
 */
export const normalizeVersionSortOrder = (value: unknown): VersionSortOrder => {
  const enabled = new Map<VersionSortKey, boolean>();
  for (const entry of listIn(value)) {
    const key = keyOf(entry);
    if (key && !enabled.has(key)) enabled.set(key, !(isRecord(entry) && entry.enabled === false));
  }
  for (const key of SORT_KEYS) if (!enabled.has(key)) enabled.set(key, true);
  enabled.delete("jellyfinOrder");
  return [...Array.from(enabled, ([key, on]) => ({ key, enabled: on })), { key: "jellyfinOrder", enabled: true }];
};

const listIn = (value: unknown): unknown[] => {
  if (Array.isArray(value)) return value;
  if (typeof value !== "string" || !value.trim()) return [];
  try {
    const parsed: unknown = JSON.parse(value);
    return Array.isArray(parsed) ? parsed : [];
  } catch {
    return value.split(",").map((name) => name.trim());
  }
};

const keyOf = (entry: unknown) => {
  const name = isRecord(entry) ? entry.key : entry;
  return SORT_KEYS.find((key) => key === name);
};
