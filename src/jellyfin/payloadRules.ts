import { clamp } from "../lib/clamp";
import { parseInstant } from "../lib/instant";
import { isRecord } from "../lib/isRecord";
import { DirectOperationError } from "./errors";

// Rules for values that come from outside. Numbers fall back; everything else names the field that is wrong.

export type Payload = Record<string, unknown>;

const MOST_IDS = 500;

/** A number, or a text that reads as one; blank text reads as 0. */
const finiteNumber = (value: unknown): number | undefined => {
  if (typeof value !== "number" && typeof value !== "string") return undefined;
  const number = Math.floor(Number(value));
  return Number.isFinite(number) ? number : undefined;
};

export const optionalString = (value: unknown): string | undefined =>
  typeof value === "string" ? value.trim() || undefined : undefined;

export const optionalFiniteNumber = (value: unknown): number | undefined => {
  const number = finiteNumber(value);
  return number === undefined ? undefined : Math.max(0, number);
};

/** The server writes "none" as -1; it is then left out, since index 0 is a stream. */
export const optionalStreamIndex = (value: unknown): number | undefined => {
  const number = finiteNumber(value);
  return number === undefined || number < 0 ? undefined : number;
};

export const clampUnknownNumber = (value: unknown, lowest: number, highest: number, fallback: number): number =>
  clamp(finiteNumber(value) ?? fallback, lowest, highest);

/** Like `clampUnknownNumber`, but what is missing or no number is left out. */
export const optionalNumber = (value: unknown, lowest = 0, highest = Number.MAX_SAFE_INTEGER): number | undefined => {
  const number = value === "" ? undefined : finiteNumber(value);
  return number === undefined ? undefined : clamp(number, lowest, highest);
};

/** A text that must be there. `owner` says where the field stands. */
export const asString = (payload: Payload, field: string, owner = "payload"): string => {
  const text = optionalString(payload[field]);
  if (text === undefined) throw new DirectOperationError(`${owner}.${field} is required.`);
  return text;
};

export const asBoolean = (payload: Payload, field: string): boolean => {
  const value = payload[field];
  if (typeof value !== "boolean") throw new DirectOperationError(`payload.${field} must be a boolean.`);
  return value;
};

export const asRecord = (value: unknown): Payload => {
  if (!isRecord(value)) throw new DirectOperationError("Request body must be an object.");
  return value;
};

/** Names such as "Genres,Overview". */
export const fieldList = (value: unknown, fallback: string): string => {
  const text = optionalString(value) ?? fallback;
  if (!/^[A-Za-z]+(,[A-Za-z]+)*$/.test(text)) {
    throw new DirectOperationError("Field and sort lists must be comma-separated names.");
  }
  return text;
};

export const optionalIdList = (payload: Payload, field: string): string[] | undefined => {
  const value = payload[field];
  if (value === undefined || value === null) return undefined;
  const entries: unknown = typeof value === "string" ? value.split(",") : value;
  if (!Array.isArray(entries)) throw new DirectOperationError(`payload.${field} must be a list of ids.`);
  const ids = entries.map(optionalString).filter((id) => id !== undefined);
  if (ids.length > MOST_IDS || !ids.every((id) => /^[A-Za-z0-9-]{1,64}$/.test(id))) {
    throw new DirectOperationError(`payload.${field} must be a list of Jellyfin ids.`);
  }
  return ids;
};

export const requireIdList = (payload: Payload, field: string): string[] => {
  const ids = optionalIdList(payload, field);
  if (!ids?.length) throw new DirectOperationError(`payload.${field} is required.`);
  return ids;
};

/** A date text or milliseconds since the epoch, as the server reads it. */
export const optionalIsoDate = (payload: Payload, field: string, owner = "payload"): string | undefined => {
  const value = payload[field];
  if (value === undefined || value === null || value === "") return undefined;
  const instant = typeof value === "string" ? parseInstant(value) : value;
  const date = new Date(typeof instant === "number" ? instant : Number.NaN);
  if (Number.isNaN(date.getTime())) throw new DirectOperationError(`${owner}.${field} must be an ISO date.`);
  return date.toISOString();
};
