/*
 * Checks the CSS text made from scrims and masks, and the merged stops that replace a mask.
 */
import { expect, test } from "vitest";
import { cssGradient, cssMask, DEFAULT_FADE, faded, SCRIMS, TOPBAR_FADE, TOPBAR_SCRIM } from "./scrims";

test("scrims and masks read as the page writes them", () => {
  const scrim = { angle: 180, color: "#0b0d12", stops: SCRIMS.top.stops.slice(0, 2) };
  expect(cssGradient(scrim)).toBe("linear-gradient(180deg, rgba(11,13,18,0.7) 0%, rgba(11,13,18,0) 22%)");
  expect(cssMask(DEFAULT_FADE)).toBe(
    "linear-gradient(180deg, #000 0%, #000 42%, rgba(0,0,0,0.55) 68%, transparent 100%)",
  );
});

test("where nothing can be masked, the scrim itself fades", () => {
  const { angle, stops } = faded(TOPBAR_SCRIM, TOPBAR_FADE);
  expect(angle).toBe(180);
  expect(stops.map(([, at]) => at)).toEqual([0, 10, 20, 30, 40, 50, 55, 60, 70, 80, 90, 100]);
  const thousandths = stops.map(([alpha]) => Math.round(alpha * 1000));
  // Each value is scrim alpha times fade alpha, in thousandths. At 70 the scrim has fallen to 0.52
  // and the fade to 0.75, which makes 390.
  expect(thousandths).toEqual([940, 911, 882, 853, 824, 795, 780, 693, 390, 173, 43, 0]);
});
