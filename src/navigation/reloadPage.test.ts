import { expect, test, vi } from "vitest";
import { reloadPage } from "./reloadPage";

const setUp = (waiting: EventTarget | null) => {
  const reload = vi.spyOn(location, "reload").mockImplementation(() => {});
  const workers = Object.assign(new EventTarget(), { getRegistration: async () => ({ waiting }) });
  vi.stubGlobal("navigator", { serviceWorker: workers });
  return { reload, takeOver: () => workers.dispatchEvent(new Event("controllerchange")) };
};

test("a newer build takes over before the page loads anew", async () => {
  const postMessage = vi.fn();
  const { reload, takeOver } = setUp(Object.assign(new EventTarget(), { postMessage }));
  await reloadPage();
  expect(postMessage).toHaveBeenCalledWith({ type: "SKIP_WAITING" });
  expect(reload).not.toHaveBeenCalled();
  takeOver();
  expect(reload).toHaveBeenCalledOnce();
});

test("without one the page loads at once", async () => {
  const { reload } = setUp(null);
  await reloadPage();
  expect(reload).toHaveBeenCalledOnce();
});
