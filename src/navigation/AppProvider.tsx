import type { ReactNode } from "react";
import type { Source } from "../source/contract/Source";
import { SettingsProvider } from "../source/SettingsProvider";
import { SourceProvider } from "../source/SourceProvider";
import { RouterProvider } from "./history/RouterProvider";
import { SideBarProvider } from "./SideBarProvider";
import { ThemeProvider } from "./ThemeProvider";

/** What every screen reads from above: the Source, the router, the user's settings and look, the room that it has. */
export const AppProvider = ({ source, children }: { source: Source; children: ReactNode }) => (
  <SourceProvider source={source}>
    <RouterProvider>
      <SettingsProvider>
        <ThemeProvider>
          <SideBarProvider>{children}</SideBarProvider>
        </ThemeProvider>
      </SettingsProvider>
    </RouterProvider>
  </SourceProvider>
);
