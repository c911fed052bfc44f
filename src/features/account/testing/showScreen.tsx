/*
 * Draws an element inside the providers a screen of the account needs, and offers ways to act on
 * it as a user would. The source answers with signed-out defaults unless a test overrides them,
 * and the router only records calls. Pressing a button or Escape also lets pending work finish by
 * advancing the clock, so tests must have turned on fake timers.
 */
import { act, fireEvent, render, screen } from "@testing-library/react";
import type { ReactElement } from "react";
import { vi } from "vitest";
import { RouterContext } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import type { Source } from "../../../source/contract/Source";
import type { Topic } from "../../../source/contract/topics";
import { SourceProvider } from "../../../source/SourceProvider";
import { createTestSource } from "../../../source/testing/createTestSource";
import { PortalHost, PortalLayer } from "../../../ui/overlays/Portal";
import { AppearanceProvider } from "../../../ui/theme/appearance";

const HOME: Route = { name: "home" };

/** One screen of the account over a Source that answers what the test gives it. */
export const showScreen = (element: ReactElement, members: Partial<Source> = {}) => {
  const { source, emit } = createTestSource({
    getSession: () => null,
    getProfiles: () => [],
    // Never settles, so a screen that checks a server goes on waiting unless the test gives an
    // answer.
    checkServer: () => new Promise(() => {}),
    getSignInStart: () => ({ lastServer: "", defaultServer: "", notice: null }),
    ...members,
  });
  // The route stays home whatever is pressed; tests look at the calls to navigate and back.
  const router = { route: HOME, background: HOME, depth: 0, latest: () => HOME, navigate: vi.fn(), back: vi.fn() };
  const { unmount } = render(
    <SourceProvider source={source}>
      <RouterContext value={router}>
        <AppearanceProvider>
          <PortalHost>
            {element}
            <PortalLayer />
          </PortalHost>
        </AppearanceProvider>
      </RouterContext>
    </SourceProvider>,
  );
  return { source, router, unmount, change: (...topics: Topic[]) => act(() => emit(...topics)) };
};

/** Lets time pass, and whatever then ends be drawn. */
export const pass = (ms = 0) => act(() => vi.advanceTimersByTimeAsync(ms));

/**
 * A test id is tried first, then a button's accessible name. If neither is found, getByRole throws
 * and the test fails here.
 */
export const press = async (testIdOrName: string) => {
  fireEvent.click(screen.queryByTestId(testIdOrName) ?? screen.getByRole("button", { name: testIdOrName }));
  await pass();
};

/**
 * Sent to the window, so it reaches listeners there without any element having the focus.
 */
export const pressEscape = async () => {
  fireEvent.keyDown(window, { key: "Escape" });
  await pass();
};
