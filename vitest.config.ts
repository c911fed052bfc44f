/*
 * Sets up two test projects with the same limits and clean-up, which resolve modules differently:
 * one for the browser, one for a device.
 */
import { defineConfig } from "vitest/config";
import { resolution } from "./aliases.ts";

/**
 * Stubbed globals are undone before each test, so tests need not do it.
 */
const common = {
  environment: "happy-dom" as const,
  server: { deps: { inline: [/react-native/] } },
  restoreMocks: true,
  unstubGlobals: true,
  // A busy machine may take long for the first drawing of a screen.
  testTimeout: 60_000,
  hookTimeout: 60_000,
  expect: { poll: { timeout: 30_000 } },
};

/**
 * A `*.device.test.ts` under `src` matches the browser's `include` too; its `exclude` keeps it
 * from running twice.
 */
export default defineConfig({
  test: {
    projects: [
      {
        resolve: resolution({}),
        define: { __VELMORIA_TIZEN__: "false", __VELMORIA_DEVELOPMENT__: "false" },
        test: {
          ...common,
          name: "browser",
          include: ["src/**/*.test.{ts,tsx}", "server/**/*.test.ts", "scripts/**/*.test.ts"],
          exclude: ["**/*.device.test.*"],
        },
      },
      {
        resolve: resolution({ device: true }),
        define: { __VELMORIA_TIZEN__: "false", __VELMORIA_DEVELOPMENT__: "false" },
        test: { ...common, name: "device", include: ["src/**/*.device.test.{ts,tsx}", "device/**/*.test.{ts,tsx}"] },
      },
    ],
  },
});
