import { asText } from "../lib/valueReaders";
import { page } from "../platform/page";

export const SERVER_NOT_ALLOWED = "This app isn't set up for that server.";

type RuntimeConfig = { server: string; allowedHosts: string[]; pluginRepository: string };

export const hostOf = (address: string) => {
  const trimmed = address.trim();
  if (!trimmed) return "";
  try {
    return new URL(/^[a-z][a-z\d+.-]*:\/\//i.test(trimmed) ? trimmed : `https://${trimmed}`).hostname.toLowerCase();
  } catch {
    return "";
  }
};

/** A path alone means the host that the page comes from. */
const withHost = (address: string) =>
  page.location && /^\/(?!\/)/.test(address) ? page.location.origin + address : address;

/** A limit that can't be read would let people sign in anywhere without a word, so one host may stand without a list. */
const hostsIn = (value: unknown) =>
  (typeof value === "string" ? value.split(/[\s,]+/) : Array.isArray(value) ? value : value ? [value] : [])
    .filter((host) => host !== "")
    .flatMap((host) => {
      const name = hostOf(asText(host));
      if (!name) console.error("config.js: `allowedHosts` has an entry that names no host:", host);
      return name || [];
    });

export const parseRuntimeConfig = (value: unknown): RuntimeConfig => {
  const { server, allowedHosts, pluginRepository } = Object(value) as Record<string, unknown>;
  return {
    server: withHost(asText(server).trim()),
    pluginRepository: asText(pluginRepository).trim(),
    allowedHosts: hostsIn(allowedHosts),
  };
};

/** Asked for by its bare name, it is also found where the host declared it with `const`. */
const readRuntimeConfig = () =>
  parseRuntimeConfig(typeof VELMORIA_CONFIG === "undefined" ? undefined : VELMORIA_CONFIG);

export const pickDefaultServer = (config: RuntimeConfig, builtIn: string) => config.server || builtIn.trim();

export const RUNTIME_CONFIG = readRuntimeConfig();

/** Empty unless the page or the build names a server. */
export const DEFAULT_SERVER = pickDefaultServer(
  RUNTIME_CONFIG,
  typeof __VELMORIA_DEFAULT_SERVER__ === "undefined" ? "" : __VELMORIA_DEFAULT_SERVER__,
);

/** The manifest that lists the companion plugin's releases, for servers that don't know of it yet. Empty when unnamed. */
export const PLUGIN_REPOSITORY =
  RUNTIME_CONFIG.pluginRepository ||
  (typeof __VELMORIA_PLUGIN_REPOSITORY__ === "undefined" ? "" : __VELMORIA_PLUGIN_REPOSITORY__);

/** A page can hold the app to certain hosts; the scheme, port and path of an address don't count. */
export const serverAllowed = (address: string, allowedHosts: readonly string[] = RUNTIME_CONFIG.allowedHosts) =>
  allowedHosts.length === 0 || allowedHosts.includes(hostOf(address));
