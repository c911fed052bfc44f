/*
 * Draws the trailer screen with the network call replaced, and checks what takes the frame's place
 * before consent, after a refusal and when the request fails.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setTrailersAllowed } from "../../cards/preview/trailerConsent";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { title } from "../../source/testing/titles";
import { EmbeddedTrailer } from "./EmbeddedTrailer";

// The screen's request only has to settle here. An empty response will do, as its status is never
// read.
beforeEach(() => vi.stubGlobal("fetch", async () => new Response()));
// Consent is kept outside the component, so it would carry over into the next test, whose first
// screen has to ask.
afterEach(() => setTrailersAllowed(false));

test("the outside service is asked for nothing before the user has agreed", async () => {
  await drawInApp(<EmbeddedTrailer title={title("film", { name: "Northlight" })} url="about:blank#trailer" />);
  expect(document.querySelector("iframe")).toBeNull();
  act(() => void fireEvent.click(screen.getByRole("button", { name: "Play trailers" })));
  expect(screen.getByTitle("Northlight trailer").getAttribute("src")).toBe("about:blank#trailer");
});

test("who doesn't agree goes back to the title", async () => {
  await drawInApp(<EmbeddedTrailer title={title("film")} url="about:blank" />, { at: "#/play/film?trailer=yt:1" });
  act(() => void fireEvent.click(screen.getByRole("button", { name: "Not now" })));
  expect(location.hash).toBe("#/title/film");
});

test("a service that can't be reached leaves no empty page", async () => {
  vi.stubGlobal("fetch", async () => Promise.reject(new TypeError("Failed to fetch")));
  // Without consent the query gets no address, and the rejecting fetch would not be called at all.
  setTrailersAllowed(true);
  await drawInApp(<EmbeddedTrailer title={title("film")} url="about:blank" />);
  expect(await screen.findByText("YouTube can't be reached.")).toBeTruthy();
  expect(document.querySelector("iframe")).toBeNull();
});
