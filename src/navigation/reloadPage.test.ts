import { expect, test, vi } from "vitest";
import { reloadPage } from "./reloadPage";

test("a newer build takes over before the page loads anew", async () => {
  const reload = vi.spyOn(location, "reload").mockImplementation(() => {});
  const registration: { waiting: object | null } = { waiting: null };
  vi.stubGlobal("navigator", { serviceWorker: { getRegistration: async () => registration } });
  const postMessage = vi.fn(() => {
    expect(reload).not.toHaveBeenCalled();
    registration.waiting = null;
  });
  registration.waiting = { postMessage };
  await reloadPage();
  expect(postMessage).toHaveBeenCalledWith({ type: "SKIP_WAITING" });
  expect(reload).toHaveBeenCalledOnce();

  await reloadPage(); // with nothing newer
  expect(postMessage).toHaveBeenCalledOnce();
  expect(reload).toHaveBeenCalledTimes(2);
});
