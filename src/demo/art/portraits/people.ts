/*
 * Decides what a person looks like from an id. A fixed table answers first; an id it lacks seeds a
 * generator that picks the traits from short lists. The same id therefore gets the same face each
 * time without anything being stored.
 */
import { type Random, randomOf } from "../random";
import { type Clothes, type Hair, SKINS, type Traits } from "./traits";

/**
 * A map rather than a plain object, so that an id such as "constructor" finds nothing instead of
 * an inherited member.
 */
const KNOWN = new Map<string, Traits>(
  Object.entries({
    vollan: {
      skin: SKINS.fair,
      hair: "long",
      hairColor: "#c9a46a",
      clothes: "roll",
      cloth: "#2f5d62",
      wall: ["#8fb8b4", "#20444c"],
    },
    tamboura: {
      skin: SKINS.deep,
      hair: "crop",
      hairColor: "#17110f",
      clothes: "crew",
      cloth: "#2b2f3a",
      wall: ["#e2a04a", "#8a4a1f"],
      beard: "short",
    },
    mizukawa: {
      skin: SKINS.fair,
      hair: "bob",
      hairColor: "#1d1a22",
      clothes: "collar",
      cloth: "#f0e4d4",
      wall: ["#f08a72", "#9c3a3f"],
      mirrored: true,
    },
    straith: {
      skin: SKINS.rosy,
      hair: "curls",
      hairColor: "#a8502a",
      clothes: "coat",
      cloth: "#4a5a3a",
      wall: ["#b9c79a", "#4a6348"],
      beard: "short",
    },
    almoran: {
      skin: SKINS.olive,
      hair: "waves",
      hairColor: "#3a2018",
      clothes: "crew",
      cloth: "#7a1f34",
      wall: ["#d9a7a0", "#6b2a3c"],
      earrings: true,
    },
    rautio: {
      skin: SKINS.rosy,
      hair: "swept",
      hairColor: "#d9d6cf",
      clothes: "roll",
      cloth: "#c9b48a",
      wall: ["#6f8fb4", "#1f2f52"],
      beard: "full",
      mirrored: true,
    },
    elahian: {
      skin: SKINS.tan,
      hair: "scarf",
      hairColor: "#6a4a8a",
      clothes: "coat",
      cloth: "#3a2f5a",
      wall: ["#e6c9a0", "#a0704a"],
    },
    oduya: {
      skin: SKINS.brown,
      hair: "bare",
      hairColor: "#3a3230",
      clothes: "suit",
      cloth: "#2a3a5a",
      wall: ["#9aa8b8", "#3a4658"],
      glasses: true,
      beard: "short",
      mirrored: true,
    },
    tressel: {
      skin: SKINS.fair,
      hair: "crop",
      hairColor: "#b8b4ae",
      clothes: "roll",
      cloth: "#1c1c20",
      wall: ["#d8cbb8", "#7a6c5c"],
      glasses: true,
    },
  }),
);

/**
 * "scarf" and "bare" are left out, so only people in the table above can have them.
 */
const HAIRS: readonly Hair[] = ["long", "waves", "bob", "crop", "curls", "round", "bun", "swept"];
/**
 * Picks go by position and length: adding, removing or moving an entry in this or a neighbouring
 * list gives many strangers another look.
 */
const CLOTHES: readonly Clothes[] = ["collar", "roll", "crew", "coat", "suit"];
const HAIR_COLORS = ["#1b1618", "#3a2219", "#6b4226", "#a8703a", "#c9a46a", "#8a3a22", "#a9a49c"];
const CLOTHS = ["#2f5d62", "#7a1f34", "#2a3a5a", "#4a5a3a", "#c98a3a", "#e6dccb", "#3a2f5a"];
/**
 * Pairs of light and dark, picked together so that the two sides of a wall match.
 */
const WALLS = [
  ["#8fb8b4", "#20444c"],
  ["#e2a04a", "#8a4a1f"],
  ["#f08a72", "#9c3a3f"],
  ["#b9c79a", "#4a6348"],
  ["#9aa8d8", "#343f72"],
  ["#d8cbb8", "#7a6c5c"],
] as const;

/**
 * The fields are evaluated from top to bottom and each takes one number from the generator, so
 * their order is part of the result: a new draw placed above others changes those below it. A
 * failed chance spreads `false`, which adds no key; the optional traits are either `true` or
 * absent. Beards and earrings are not drawn by lot.
 */
const stranger = (random: Random): Traits => ({
  skin: random.pick(Object.values(SKINS)),
  hair: random.pick(HAIRS),
  hairColor: random.pick(HAIR_COLORS),
  clothes: random.pick(CLOTHES),
  cloth: random.pick(CLOTHS),
  wall: random.pick(WALLS),
  ...(random.next() < 0.25 && { glasses: true }),
  ...(random.next() < 0.5 && { mirrored: true }),
});

/**
 * People in the table share one object between calls, so callers should not change it; strangers
 * are built anew.
 */
export const traitsOf = (personId: string) => KNOWN.get(personId) ?? stranger(randomOf(personId));
