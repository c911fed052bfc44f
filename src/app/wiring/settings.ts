/*
 * Wires up the settings screen. It has no `freshPer`, so a change of `section` doesn't remount the
 * screen.
 */
import type { RouteOf } from "../../navigation/routes/Route";
import { type Feature, screen } from "./Feature";

export const settings = {
  screens: {
    settings: screen(
      async () => (await import("../../features/settings/SettingsScreen")).SettingsScreen,
      ({ section }: RouteOf<"settings">) => ({ section }),
    ),
  },
} satisfies Feature;
