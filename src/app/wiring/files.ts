import type { RouteOf } from "../../navigation/routes/Route";
import { type Feature, screen } from "./Feature";

/** Videos that lie on the device itself or on the network. They need no server, and nobody signed in. */
export const files = {
  view: async () => (await import("./filesView")).filesView,
  screens: {
    files: screen(
      async () => (await import("../../features/files/FilesScreen")).FilesScreen,
      ({ place, path }: RouteOf<"files">) => ({ place, path }),
      ({ place, path }) => [place, path],
    ),
    "play-file": screen(
      async () => (await import("./FilePlayer")).FilePlayer,
      ({ key }: RouteOf<"play-file">) => ({ fileKey: key }),
      ({ key }) => [key],
    ),
  },
} satisfies Feature;
