import { createRoot } from "react-dom/client";
import { applyRememberedTheme } from "../ui/theme/applyTheme";
import { AppRoot } from "./AppRoot";
import { keepFilesOffline } from "./keepFilesOffline";

export const drawApp = () => {
  applyRememberedTheme();
  createRoot(document.getElementById("root") as HTMLElement).render(<AppRoot />);
  keepFilesOffline();
};
