/*
 * Checks which titles become slides, and with which art, by looking at the chosen images alone.
 */
import { expect, test } from "vitest";
import { title } from "../../source/testing/titles";
import { pickIdleSlides } from "./pickIdleSlides";

const images = (...titles: Parameters<typeof pickIdleSlides>[0]) => pickIdleSlides(titles).map(({ image }) => image);

const wide = title("wide", { backdrop: "wide", poster: "tall" });
const tall = title("tall", { poster: "tall" });

test("wide art is shown where any title has it, and posters only without", () => {
  // A backdrop that equals the poster does not count as wide, so "x" stays out.
  expect(images(tall, wide, title("same", { backdrop: "x", poster: "x" }))).toEqual(["wide"]);
  expect(images(tall, title("none"))).toEqual(["tall"]);
});

test("titles that are still to come stay out", () => {
  // Without the upcoming title no wide art is left, so the poster serves.
  expect(images({ ...wide, upcoming: true }, tall)).toEqual(["tall"]);
});
