/*
 * Draws the person screen inside the app with a stubbed source, then checks the texts, the split
 * into movies and shows, and which element a television focuses first.
 */
import { screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import { series, title } from "../../../source/testing/titles";
import { PersonScreen } from "./PersonScreen";

/**
 * The given fields are spread last, so a test adds only what it is about. Without an `overview`
 * the screen shows no biography, which decides where the focus goes.
 */
const openPerson = (person: { overview?: string; birthYear?: number } = {}) =>
  drawInApp(<PersonScreen id="ana" />, {
    source: {
      getPerson: async () => ({
        person: { id: "ana", name: "Ana Reyes", role: "Person", ...person },
        titles: [title("Newer"), series("Show"), title("Older")],
      }),
    },
  });

test("a person's page tells who it is, and what the library has of them", async () => {
  await openPerson({ overview: "An actor.", birthYear: 1980 });
  expect(screen.getByRole("heading", { level: 1 }).textContent).toBe("Ana Reyes");
  for (const text of ["PERSON · BORN 1980", "An actor.", "2 MOVIES · 1 SHOW IN YOUR LIBRARY"]) {
    expect(screen.getByText(text)).toBeTruthy();
  }
  // The source lists a show between the two movies; the row must leave it out and keep the order
  // of the rest.
  const cards = screen.getByTestId("person-movies").querySelectorAll("[role=link]");
  expect([...cards].map((card) => card.getAttribute("aria-label"))).toEqual(["Newer", "Older"]);
  expect(screen.getByTestId("person-shows")).toBeTruthy();
});

test("on a television the first card takes the focus, and the person stays in view", async () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  // Spied on before drawing, so that the focus given while the screen appears is caught too.
  const focus = vi.spyOn(HTMLElement.prototype, "focus");
  await openPerson();
  await expect.poll(() => document.activeElement?.getAttribute("aria-label")).toBe("Newer");
  expect(focus).toHaveBeenLastCalledWith({ preventScroll: true });
});

test("on a television Back takes it where a biography fills the view", async () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  await openPerson({ overview: "An actor." });
  // The focus may come after the first draw, hence the polling.
  await expect.poll(() => document.activeElement?.textContent).toBe("Back");
});
