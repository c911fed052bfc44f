import { createRoot } from "react-dom/client";
import { applyRememberedTheme } from "../ui/theme/applyTheme";
import { AppRoot, readApp } from "./AppRoot";
import { registerServiceWorker } from "./registerServiceWorker";

export const drawApp = async () => {
  applyRememberedTheme();
  // The page is empty until then, and costs a television more when it is drawn as such. The app tells of a failure.
  const read = await readApp().catch(() => undefined);
  createRoot(document.getElementById("root") as HTMLElement).render(<AppRoot read={read} />);
  registerServiceWorker();
};
