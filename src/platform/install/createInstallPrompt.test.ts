/*
 * Plays the browser's part by sending made-up install events to the window, then checks what the
 * prompt object answers and when its listeners hear of a change.
 */
import { expect, test, vi } from "vitest";
import { createInstallPrompt } from "./createInstallPrompt";

const offerInstall = (outcome: string) => {
  // Only a cancelable event records `preventDefault`, which the test looks for.
  const event = new Event("beforeinstallprompt", { cancelable: true });
  const prompt = vi.fn(async () => {});
  window.dispatchEvent(Object.assign(event, { prompt, userChoice: Promise.resolve({ outcome }) }));
  return { event, prompt };
};

test("the browser's offer is held, and serves once", async () => {
  const install = createInstallPrompt(window);
  const heard: boolean[] = [];
  const stop = install.onInstallChange(() => heard.push(install.canInstall()));
  expect(await install.promptInstall()).toBe(false);
  expect(heard).toEqual([]);

  const { event, prompt } = offerInstall("dismissed");
  expect(event.defaultPrevented).toBe(true);
  // The first call takes the offer before it awaits anything, so the second finds none and the
  // browser is asked once.
  const answers = await Promise.all([install.promptInstall(), install.promptInstall()]);
  expect(answers).toEqual([false, false]);
  expect(prompt).toHaveBeenCalledOnce();
  expect(heard).toEqual([true, false]);

  stop();
  offerInstall("accepted");
  expect(await install.promptInstall()).toBe(true);
  // Still two: after `stop`, neither the new offer nor its use is heard.
  expect(heard).toHaveLength(2);
});

test("an installed app offers nothing more", () => {
  const install = createInstallPrompt(window);
  offerInstall("accepted");
  expect(install.runningInstalled()).toBe(false);
  window.dispatchEvent(new Event("appinstalled"));
  expect([install.canInstall(), install.runningInstalled()]).toEqual([false, true]);
});
