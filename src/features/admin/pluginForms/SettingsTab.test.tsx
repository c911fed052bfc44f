/*
 * Drives the settings tab the way an admin does, by labels and roles, against a source whose save
 * answers as each test decides. The tests follow a draft through tab changes, refusals, a lost
 * request and a running save, and check what a secret field sends.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { PluginSettingsReply } from "../../../source/contract/administration";
import type { PluginSettingsEntry } from "../../../source/contract/pluginSettings";
import { deferred } from "../../../source/testing/deferred";
import { drawForAdmin } from "../testing/drawForAdmin";
import { SettingsTab } from "./SettingsTab";

/**
 * Web names no tab and so falls under "General", while Keys stands under "More", which makes the
 * tab strip appear. Another port changes the section's signature, and with it the form starts
 * over.
 */
const pluginWith = (port: number): PluginSettingsEntry => ({
  plugin: "companion",
  version: "1.5",
  sections: [
    { id: "web", title: "Web", fields: [{ key: "port", label: "Port", type: "number", value: port }] },
    { id: "keys", title: "Keys", tab: "More", fields: [{ key: "key", label: "Key", type: "secret", set: true }] },
  ],
});

const draw = async (savePluginSettings: () => Promise<PluginSettingsReply>, section?: string) => {
  const save = vi.fn(savePluginSettings);
  const getPluginSettings = async () => [pluginWith(80)];
  await drawForAdmin(<SettingsTab section={section} />, { getPluginSettings, savePluginSettings: save });
  return save;
};

const port = () => screen.getByLabelText<HTMLInputElement>("Port");
const type = (field: HTMLElement, text: string) => fireEvent.change(field, { target: { value: text } });
/**
 * The async `act` lets promises that are ready settle and be drawn, so the outcome of a save can
 * be checked on the next line.
 */
const press = (name: string, role = "button") =>
  act(async () => void fireEvent.click(screen.getByRole(role, { name })));

test("what is entered survives another tab, a refusal and a lost request", async () => {
  // One reply for each save, in order: first a refusal, then a request that fails.
  const replies = [
    async () => ({ errors: { port: "Too high", plugin: "Old" } }),
    () => Promise.reject(new Error("Lost")),
  ];
  const save = await draw(() => replies.shift()!());
  type(port(), "99999");
  await press("More", "tab");
  await press("General", "tab");
  await press("Save Web");
  expect(save).toHaveBeenLastCalledWith("companion", { port: 99_999 });
  // "Too high" belongs to the port field. No field of the section is called `plugin`, so that
  // message is shown with its key in front.
  expect(screen.getAllByRole("alert").map((alert) => alert.textContent)).toEqual(["Too high", "plugin: Old"]);
  await press("Save Web");
  // A new save empties the old errors first. getByRole would throw if one of them were still there
  // beside "Lost."
  expect(screen.getByRole("alert").textContent).toBe("Lost.");
  expect(port().value).toBe("99999");
});

test("while a save runs, what is being saved stays on screen", async () => {
  const reply = deferred<PluginSettingsReply>();
  await draw(() => reply.promise);
  type(port(), "81");
  await press("Save Web");
  // `edit` ignores input while a save is running, so the field goes back to 81.
  type(port(), "82");
  expect(port().value).toBe("81");
  // The reply brings a section with port 81, so the draft starts over from it, nothing differs any
  // more, and "Saved." can show.
  await act(async () => reply.resolve({ plugins: [pluginWith(81)] }));
  expect(port().value).toBe("81");
  expect(screen.getByText("Saved.")).toBeDefined();
  type(port(), "82");
  expect(screen.queryByText("Saved.")).toBeNull();
});

test("a secret is kept unless it is typed anew or cleared", async () => {
  const save = await draw(async () => ({}), "keys");
  // The link names only the section "keys"; its tab is opened without a press.
  expect(screen.getByRole("tab", { selected: true }).textContent).toBe("More");
  const key = screen.getByLabelText<HTMLInputElement>("Key");
  expect(key.placeholder).toBe("Saved — type to change");
  await press("Clear: Key");
  expect(key.placeholder).toBe("Will be cleared");
  await press("Save Keys");
  // Clearing has to reach the server as null, as an empty string would count as untouched.
  expect(save).toHaveBeenCalledWith("companion", { key: null });
});
