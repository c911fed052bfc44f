/*
 * Draws the form inside the app with stubbed actions and works it as a person would, by labels and
 * test ids. The tests follow what reaches `test` and `save`, and what the form shows or forgets
 * afterwards. Answers that are held back let a test act while a request is still open.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../../../navigation/testing/drawInApp";
import type { MemberTvTestResult } from "../../../../source/contract/memberTv";
import { deferred } from "../../../../source/testing/deferred";
import { MemberTvForm } from "./MemberTvForm";

const type = (label: string, text: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value: text } });
/**
 * The async `act` lets promises that settle at once do so before the test goes on.
 */
const press = (id: string) => act(async () => void fireEvent.click(screen.getByTestId(`member-tv-${id}`)));
const value = (label: string) => (screen.getByLabelText(label) as HTMLInputElement).value;

const draw = async (serviceName?: string) => {
  const actions = { test: vi.fn(), save: vi.fn(async () => {}), onSaved: vi.fn() };
  await drawInApp(<MemberTvForm serviceName={serviceName} {...actions} />);
  return actions;
};

/**
 * The spaces are deliberate: they are cut from address and user name, but a password of two spaces
 * is kept. The address in capitals must still bring the notice about plain HTTP.
 */
const enterSignIn = () => {
  type("Server address", " HTTP://tv.example ");
  type("User name", " harbour ");
  type("Password", "  ");
};

test("a service is tested once for two presses, and its lines go with the next change", async () => {
  // Within this test, `test` is the form's action and not the one from Vitest.
  const { test } = await draw();
  const answer = deferred<MemberTvTestResult>();
  test.mockReturnValue(answer.promise);
  await press("test");
  expect(test).not.toHaveBeenCalled();
  enterSignIn();
  expect(screen.getByTestId("member-tv-plain-http")).toBeDefined();
  await press("test");
  await press("test");
  expect(test.mock.calls).toEqual([
    [{ kind: "signIn", server: "HTTP://tv.example", userName: "harbour", password: "  " }],
  ]);
  const found = { state: "working", channelCount: 12, expiresAt: null, maxConnections: null, error: null } as const;
  await act(async () => answer.resolve(found));
  expect(screen.getByTestId("member-tv-result").textContent).toBe("12 channels");
  type("Password", "lantern");
  expect(screen.queryByTestId("member-tv-result")).toBeNull();

  // The password changes while the answer is under way, so a result for the old entry must not
  // appear.
  const late = deferred<MemberTvTestResult>();
  test.mockReturnValue(late.promise);
  await press("test");
  type("Password", "lanterns");
  await act(async () => late.resolve(found));
  expect(screen.queryByTestId("member-tv-result")).toBeNull();
});

test("what couldn't be saved stays to be corrected, and nothing of it once it is saved", async () => {
  const { save, onSaved } = await draw("Harbour TV");
  enterSignIn();
  await press("kind-playlist");
  type("Playlist address", "https://tv.example/list");
  // Only spaces count as empty: the guide address is left out, and the service name becomes null.
  type("Guide address (optional)", "  ");
  type("Service name (optional)", "  ");
  save.mockRejectedValueOnce(new Error("Couldn't reach the server."));
  await press("save");
  expect(screen.getByTestId("member-tv-error").textContent).toBe("Couldn't reach the server.");
  expect(onSaved).not.toHaveBeenCalled();
  await press("save");
  expect(save).toHaveBeenLastCalledWith({ kind: "playlist", playlistUrl: "https://tv.example/list" }, null);
  expect(onSaved).toHaveBeenCalledOnce();
  expect(value("Playlist address")).toBe("");
  // The password was entered before the kind was changed, and saving has to clear that hidden
  // field, too.
  await press("kind-signIn");
  expect(value("Password")).toBe("");
});

test("without a name to ask for, none is saved", async () => {
  const { save } = await draw();
  enterSignIn();
  await press("save");
  // Undefined, not null: null stands for a name field that was left empty.
  expect(save).toHaveBeenCalledWith(expect.anything(), undefined);
});
