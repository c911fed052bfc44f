import { createRoot } from "react-dom/client";
import { applyRememberedTheme } from "../ui/theme/applyTheme";
import { AppRoot } from "./AppRoot";
import { registerServiceWorker } from "./registerServiceWorker";

export const drawApp = () => {
  applyRememberedTheme();
  createRoot(document.getElementById("root") as HTMLElement).render(<AppRoot />);
  registerServiceWorker();
};
