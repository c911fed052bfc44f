import { asText } from "../../lib/valueReaders";
import {
  type Capabilities,
  CONTRACT_VERSION,
  FEATURE_KEYS,
  type FeatureEntries,
  type FeatureEntry,
  type FeatureKey,
  REQUESTS_MODES,
} from "./Capabilities";

type Fields = Record<string, unknown>;

const fieldsOf = (value: unknown): Fields => (value && typeof value === "object" ? (value as Fields) : {});

const versionOf = (value: unknown) => {
  const { version } = fieldsOf(value);
  return typeof version === "string" ? { version: version.slice(0, 40) } : undefined;
};

/** The account page opens outside the app: only a plain secure address will do. */
const accountPage = (value: unknown) => {
  if (typeof value !== "string" || value.length > 300) return null;
  try {
    const url = new URL(value.trim());
    return url.protocol === "https:" && !url.username && !url.password ? url.href : null;
  } catch {
    return null;
  }
};

/** What an entry says beyond its version; null drops the entry. */
const extrasOf = (key: FeatureKey, entry: Fields, document: Fields): Fields | null => {
  if (key === "gameRequests") return versionOf(document.sources) ? {} : null;
  if (key === "membership") {
    const url = accountPage(entry.url);
    return url ? { url } : null;
  }
  if (key === "requests") {
    if (!REQUESTS_MODES.some((mode) => mode === entry.mode)) return null;
    const { film, show } = fieldsOf(entry.fourK);
    return { mode: entry.mode, fourK: { film: film === true, show: show === true }, search: entry.search === true };
  }
  return {};
};

const parseEntry = (key: FeatureKey, document: Fields): FeatureEntry | null => {
  const entry = fieldsOf(fieldsOf(document.features)[key]);
  if (entry.provider !== "plugin") return null;
  const version = typeof entry.version === "number" && entry.version >= 1 ? Math.floor(entry.version) : 1;
  const extras = extrasOf(key, entry, document);
  return extras && { provider: "plugin", version, ...extras };
};

/** Reads the plugin's document as far as this app knows it; null when it isn't one. */
export const parseCapabilities = (value: unknown): Capabilities | null => {
  const document = fieldsOf(value);
  if (!(typeof document.contract === "number" && document.contract >= 1)) return null;

  const features = Object.fromEntries(
    FEATURE_KEYS.map((key) => [key, parseEntry(key, document)] as const).filter(([, entry]) => entry),
  ) as FeatureEntries;
  const plugin = versionOf(document.plugin);
  const sources = versionOf(document.sources);
  const { tag } = fieldsOf(document.catalogStreams);
  const streamTag = asText(tag).trim();
  return {
    contract: CONTRACT_VERSION,
    features,
    ...(plugin && { plugin }),
    ...(sources && { sources }),
    ...(/^[a-z\d][a-z\d ._:-]{0,63}$/i.test(streamTag) && { catalogStreams: { tag: streamTag } }),
  };
};

export const parseCapabilitiesText = (text: string | null) => {
  try {
    return parseCapabilities(JSON.parse(text ?? "null"));
  } catch {
    return null;
  }
};
