/*
 * Draws content for tests inside the app's providers, with a test source in place of a server.
 * Address, window size and source are settled before the first drawing, so the app starts out with
 * them. The result adds `redraw` and `emit` to what the testing library gives.
 */
import { act, cleanup, render } from "@testing-library/react";
import type { ReactNode } from "react";
import { afterEach, vi } from "vitest";
import type { Features } from "../../source/contract/features";
import type { Source } from "../../source/contract/Source";
import type { Topic } from "../../source/contract/topics";
import { defaultSettings } from "../../source/defaultSettings";
import { createTestSource } from "../../source/testing/createTestSource";
import { AppProvider } from "../AppProvider";

type Circumstances = {
  /** The window's width: 390 for a phone. */
  width?: number;
  /** The page's address, such as "#/search". */
  at?: string;
  features?: Partial<Features>;
  /**
   * Members given here replace the defaults, `getSettings` and `getProfiles` included.
   */
  source?: Partial<Source>;
};

/**
 * The sizes are mocked before the event, so whoever listens reads the new ones. The height is 800
 * whatever the width.
 */
export const resizeWindow = (width: number) => {
  vi.spyOn(document.documentElement, "clientWidth", "get").mockReturnValue(width);
  vi.spyOn(document.documentElement, "clientHeight", "get").mockReturnValue(800);
  act(() => void dispatchEvent(new Event("resize")));
};

afterEach(cleanup);

/** Draws something below the app's own providers. */
export const drawInApp = async (content: ReactNode, circumstances: Circumstances = {}) => {
  const { width = 1280, at = "", features, source: members } = circumstances;
  location.hash = at;
  resizeWindow(width);
  const { source, emit } = createTestSource({
    getSettings: async () => defaultSettings,
    getProfiles: () => [],
    ...members,
  });
  Object.assign(source.features, features);
  const inApp = (shown: ReactNode) => <AppProvider source={source}>{shown}</AppProvider>;
  const drawn = render(inApp(content));
  // Lets promises that are already settled, such as that of the settings, reach the screen before
  // the test looks.
  await act(async () => {});
  return {
    ...drawn,
    source,
    // Uses the same source and provider, so the app's state outlives the change of content.
    redraw: (changed: ReactNode) => drawn.rerender(inApp(changed)),
    emit: (...topics: Topic[]) => act(() => emit(...topics)),
  };
};
