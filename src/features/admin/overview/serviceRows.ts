/*
 * Turns the server's status into a flat list of rows, each with a verdict and a line of detail.
 * Jellyfin comes first whatever the status, and with scope "jellyfin" the list ends there.
 * Otherwise a further part adds a row only if the status holds it, so an absent part isn't shown
 * as failed.
 */
import { formatSize } from "../../../lib/formatSize";
import { isRecord } from "../../../lib/isRecord";
import type { AdminStatus } from "../../../source/contract/administration";

export type ServiceRow = { name: string; ok: boolean; detail: string };

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** "1 d 1 h", "5 h 2 min" or "1 min". */
export const formatUptime = (seconds: number) => {
  // Units are cut, not rounded: 90,000 s are one day with 3,600 s left, so "1 d 1 h", and minutes
  // are dropped.
  if (seconds >= DAY) return `${Math.floor(seconds / DAY)} d ${Math.floor((seconds % DAY) / HOUR)} h`;
  if (seconds >= HOUR) return `${Math.floor(seconds / HOUR)} h ${Math.floor((seconds % HOUR) / MINUTE)} min`;
  // Anything below a minute, zero included, reads "1 min".
  return `${Math.max(1, Math.floor(seconds / MINUTE))} min`;
};

/**
 * Drops missing parts first, so no separator is left dangling.
 */
const joined = (...parts: (string | false | undefined)[]) => parts.filter(Boolean).join(" · ");

const PER_USER_ONLY = "per user only: add your reverse proxy under Jellyfin's Dashboard → Networking → Known proxies";

const jellyfinRow = ({ scope, jellyfin }: AdminStatus): ServiceRow => {
  const { ok, version, name, error = "", pendingRestart } = jellyfin;
  // The server's name shows only when Jellyfin stands alone, a pending restart only when it
  // doesn't.
  const about = scope === "jellyfin" ? joined(name, version) : joined(version, pendingRestart && "restart pending");
  return { name: "Jellyfin", ok, detail: ok ? about : error };
};

/**
 * Being off counts as ok; being on without limits per address doesn't, and the detail then says
 * what to set up.
 */
const signInRow = ({ enabled, perAddress }: NonNullable<AdminStatus["signIn"]>): ServiceRow => ({
  name: "Sign-in limits",
  ok: !enabled || perAddress,
  detail: enabled ? (perAddress ? "per address and per user" : PER_USER_ONLY) : "off",
});

/**
 * An error takes the place of the figures, and an empty one counts as none.
 */
const cacheRow = ({ error, store, entries = 0, bytes = 0 }: NonNullable<AdminStatus["cache"]>): ServiceRow => ({
  name: "Page cache",
  ok: !error,
  detail: error || joined(store, `${entries} pages`, formatSize(bytes)),
});

/** What the server consists of, as far as it tells. */
export const serviceRows = (status: AdminStatus): ServiceRow[] => {
  const rows = [jellyfinRow(status)];
  if (status.scope === "jellyfin") return rows;
  const { igdb, emulator, plugin, signIn, services = [], cache } = status;
  if (igdb) rows.push({ name: "Games catalog (IGDB)", ok: igdb.ok, detail: igdb.ok ? "connected" : "not set up" });
  if (emulator) rows.push({ name: "Browser emulator", ok: emulator.ok, detail: `${emulator.systems} systems` });
  if (plugin) {
    const detail = joined(plugin.version, `up ${formatUptime(plugin.uptimeSec)}`);
    rows.push({ name: "Velmoria Companion", ok: true, detail });
  }
  if (signIn) rows.push(signInRow(signIn));
  // These come in a row's shape already and are added unchanged once `isRecord` lets them through.
  rows.push(...services.filter(isRecord));
  if (cache) rows.push(cacheRow(cache));
  return rows;
};
