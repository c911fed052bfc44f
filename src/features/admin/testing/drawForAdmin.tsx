/*
 * Draws content inside the app with a signed-in administrator, for tests.
 */
import type { ReactNode } from "react";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { Source } from "../../../source/contract/Source";

/** Draws something as an administrator sees it. */
export const drawForAdmin = (content: ReactNode, source: Partial<Source>, at?: string) =>
  drawInApp(content, {
    at,
    source: {
      // Spread first, so a test can replace the session with its own.
      getSession: () => ({ userId: "ada", userName: "Ada", server: "media.example", isAdmin: true, avatarColor: "" }),
      ...source,
    },
  });
