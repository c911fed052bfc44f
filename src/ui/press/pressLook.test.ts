/*
 * Checks the style that pressLook adds to a control's own, by changing one circumstance of a
 * native press at a time.
 */
import { expect, test } from "vitest";
import { pressLook } from "./pressLook";

/**
 * Neither value is a default, so a look that ignored the control's own style would fail.
 */
const own = { opacity: 0.5, transform: [{ translateX: 4 }] };
const pressed = { pressed: true, native: true, reducedMotion: false };

test.each([
  ["keeps its own transforms first", pressed, { opacity: 0.4, transform: [{ translateX: 4 }, { scale: 0.97 }] }],
  ["only dims with reduced motion", { ...pressed, reducedMotion: true }, { opacity: 0.4 }],
  ["adds nothing when let go", { ...pressed, pressed: false }, undefined],
  ["leaves pages to their own styles", { ...pressed, native: false }, undefined],
])("%s", (_name, circumstances, look) => expect(pressLook(own, circumstances)).toEqual(look));
