/*
 * Assembles a portrait: a lit wall, then hair behind the head, shoulders and clothes, ears, face
 * and the hair in front. Colours for light and shadow are mixed from the few given in the traits.
 * The picture is built with its light from the left, and turning it is left to one transform at
 * the end.
 */
import type { Canvas } from "../canvas";
import { mix } from "../color";
import { disc, glow } from "../parts/sky";
import { face } from "./face";
import { HAIR } from "./hair";
import type { Clothes, Traits } from "./traits";

const SHOULDERS = "M40 600c4-96 24-152 76-172 30-12 50-20 58-30h52c8 10 28 18 58 30 52 20 72 76 76 172z";

/**
 * One drawing for each kind of clothes, laid over shoulders and neck, so a new kind in the type
 * needs an entry here to compile. These use the coordinates of the shoulders, before the group is
 * moved up.
 */
const details: Readonly<Record<Clothes, (light: string, dark: string) => string>> = {
  crew: (light) => `<path fill="none" stroke="${light}" stroke-width="9" d="M160 404q40 44 80 0"/>`,
  roll: (light, dark) =>
    `<path fill="${light}" d="M156 412q2-34 8-58 36 16 72 0 6 24 8 58-44 46-88 0z"/><path fill="${dark}" opacity=".5" d="M204 362q18-2 32-8 6 24 8 58-18 22-38 23z"/>`,
  collar: (light, dark) =>
    `<path fill="${light}" d="M160 388l40 56-34 30-30-62zM240 388l-40 56 34 30 30-62z"/><path stroke="${dark}" stroke-width="2" d="M200 444v156"/>`,
  coat: (light, dark) =>
    `<path fill="${dark}" d="M158 396l42 110 42-110z"/><path fill="${light}" d="M158 390c-24 10-36 26-38 44l66 166h14v-84zM242 390c24 10 36 26 38 44l-66 166h-14v-84z"/>`,
  suit: (light, dark) =>
    `<path fill="#f1ede6" d="M156 398l44 120 44-120z"/><path fill="${mix(dark, "#b0413a", 0.6)}" d="M192 432h16l8 90-16 40-16-40z"/><path fill="${light}" d="M156 392l-30 42 68 166h6l-14-90zM244 392l30 42-68 166h-6l14-90z"/>`,
};

export const portrait = (c: Canvas, traits: Traits) => {
  const { skin, hairColor, cloth, clothes, wall } = traits;
  // Hair comes in two layers, since the head has to lie between them; a layer that is empty is
  // skipped.
  const [behind, before] = HAIR[traits.hair];
  const dark = mix(cloth, "#07080c", 0.45);
  const light = mix(cloth, "#ffffff", 0.14);
  const hair = c.across(mix(hairColor, "#ffffff", 0.2), `${hairColor} 45`, mix(hairColor, "#07080c", 0.5));
  // The group that lifts the body by 46 opens with the shoulders and closes after the clothes, so
  // those entries must stay together and in order. Face, ears and hair lie outside it and keep
  // their own coordinates.
  const body = [
    behind && `<path fill="${mix(hairColor, "#07080c", 0.35)}" d="${behind}"/>`,
    `<g transform="translate(0 -46)"><path fill="${c.across(light, `${cloth} 40`, dark)}" d="${SHOULDERS}"/>`,
    `<path fill="${skin.shade}" d="M166 296h68v112q-34 40-68 0z"/><path fill="${skin.light}" d="M166 340q16 30 30 36l-8 52q-14-6-22-20z"/>`,
    `${details[clothes](light, dark)}</g>`,
    traits.hair === "scarf"
      ? ""
      : `<path fill="${skin.light}" d="M141 212c-12-6-16 6-12 20 3 12 9 20 15 18z"/><path fill="${skin.shade}" d="M259 212c12-6 16 6 12 20-3 12-9 20-15 18z"/>`,
    traits.earrings ? disc(134, 256, 5, "#f0c46a") + disc(266, 256, 5, "#b98a3a") : "",
    face(traits),
    before && `<path fill="${hair}" fill-rule="evenodd" d="${before}"/>`,
  ].join("");
  // Wall and face are turned together, so that the light comes from one side.
  const place = traits.mirrored ? "-1.24 0 0 1.24 448 -50" : "1.24 0 0 1.24 -48 -50";
  // Both matrices enlarge by 1.24 and leave x = 200 in place: 248 - 48 and 448 - 248 are both 200.
  // The wall, 400 wide, then runs from -48 to 448 and still fills the frame.
  return (
    `<g transform="matrix(${place})"><path fill="${c.across(wall[0], wall[1])}" d="M0 0h400v600H0z"/>` +
    `${glow(c, 100, 200, 240, mix(wall[0], "#ffffff", 0.5), 0.5)}${body}</g>`
  );
};
