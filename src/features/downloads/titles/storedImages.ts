/*
 * Finds old gateway addresses anywhere inside a stored value and swaps them for rebuilt ones.
 * mapTexts walks the value, gatewayImageParts takes each text apart, and the caller's rebuild
 * makes the new address; a text that yields no parts stays as it is.
 */
import type { ImageUrls } from "../../../jellyfin/images";

type StoredImage = Parameters<ImageUrls["rebuildStoredImageUrl"]>[0];

const KINDS = ["Primary", "Backdrop", "Thumb", "Logo"] as const;

/** Some are relative to a page. */
const parse = (text: string) => {
  try {
    return new URL(text, "https://app.invalid");
  } catch {
    return null;
  }
};

/** What an address of earlier releases asks for, which led through a gateway that is gone. */
export const gatewayImageParts = (text: string): StoredImage | null => {
  // The plain text check comes first, so ordinary names and descriptions aren't parsed as
  // addresses.
  const url = text.includes("/jellyfin/image?") ? parse(text) : null;
  if (!url) return null;
  const { pathname, searchParams } = url;
  // An empty parameter counts as a missing one.
  const given = (name: string) => searchParams.get(name) || undefined;
  const [itemId, serverUrl, index] = [given("itemId"), given("serverUrl"), given("index")];
  // Only a missing kind means Primary; an empty or unknown one matches nothing and gives null
  // below.
  const kind = KINDS.find((known) => known === (searchParams.get("kind") ?? "Primary"));
  if (!pathname.endsWith("/jellyfin/image") || !itemId || !serverUrl || !kind || given("target") === "user")
    return null;
  // A width or quality of 0, or one that isn't a number, falls back to its default, whereas an
  // index of 0 is kept.
  return {
    serverUrl,
    itemId,
    kind,
    maxWidth: Number(given("maxWidth")) || 400,
    quality: Number(given("quality")) || 88,
    tag: given("tag"),
    index: index === undefined ? undefined : Number(index),
  };
};

/** A copy of a value in which every text may be another. */
const mapTexts = (value: unknown, change: (text: string) => string): unknown => {
  if (typeof value === "string") return change(value);
  if (Array.isArray(value)) return value.map((entry) => mapTexts(entry, change));
  if (!value || typeof value !== "object") return value;
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, mapTexts(entry, change)]));
};

export const rewriteStoredImageUrls = <Value>(value: Value, rebuild: (image: StoredImage) => string): Value =>
  mapTexts(value, (text) => {
    const parts = gatewayImageParts(text);
    // An empty result from rebuild also leaves the old text standing.
    return (parts && rebuild(parts)) || text;
  }) as Value;
