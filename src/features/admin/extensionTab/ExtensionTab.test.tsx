/*
 * Draws the extension tab over stubbed operations and works it as a user would, by the buttons'
 * accessible names. The stubs return whatever their variables hold at the time of the call, so a
 * test changes the rows and then lets the tab reload. Covered are the wait for an action, the
 * question before one, rows that share an id, and the growing number of drawn rows.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { createSignal } from "../../../lib/createSignal";
import type { ActionResult, ExtensionRow } from "../../../source/contract/extensions";
import { deferred } from "../../../source/testing/deferred";
import { drawForAdmin } from "../testing/drawForAdmin";
import { ExtensionTab } from "./ExtensionTab";

const tab = {
  id: "r",
  title: "Requests",
  source: "/Velmoria/R",
  view: "list" as const,
  filters: [
    { id: "waiting", label: "Waiting" },
    { id: "all", label: "All" },
  ],
};
/**
 * The label serves as id and endpoint too. With a confirm text the press leads to a question;
 * without one the action runs at once.
 */
const action = (label: string, confirm?: string) =>
  ({ kind: "call", id: label, label, endpoint: `/Velmoria/${label}`, body: {}, confirm }) as const;
/**
 * The title is also the id, so two rows of one title are rows of one id. A test below relies on
 * that.
 */
const row = (title: string): ExtensionRow => ({
  id: title,
  title,
  chips: [],
  actions: [action("Approve"), action("Decline", "Really?")],
});

/**
 * Stands in for the scrolling page: telling this signal is what reaching the page's end would do.
 */
const pageEnd = createSignal();
/**
 * The async act lets promises settle and state updates finish before the test goes on. A string
 * name must match in full, so "Decline" doesn't find "Decline: Ferry".
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole("button", { name })));
/**
 * Reads aria-disabled, as the button stays in the tree and can be found while it's disabled.
 */
const isDisabled = (name: string) => screen.getByRole("button", { name }).getAttribute("aria-disabled") === "true";

test("an action waits for its answer with its row alone, and is told of after the row has gone", async () => {
  // getExtensionView reads this variable anew with each call, so assigning to it changes what the
  // next reload brings.
  let rows = [row("Ferry"), row("Tide")];
  // Settled by hand further down, which gives the test time to look at the buttons while the
  // action runs.
  const answer = deferred<ActionResult>();
  const onAnswered = vi.fn();
  const runExtensionAction = vi.fn(() => answer.promise);
  const getExtensionView = vi.fn(async () => ({ tiles: [], rows, empty: "None wait." }));
  await drawForAdmin(<ExtensionTab tab={tab} refreshKey={0} pageEnd={pageEnd} onAnswered={onAnswered} />, {
    runExtensionAction,
    getExtensionView,
  });
  // No default filter is set in the tab, so the first of its filters is asked for.
  expect(getExtensionView).toHaveBeenCalledWith("/Velmoria/R", "waiting");

  await press("Approve: Ferry");
  // The running button changes its name, and its neighbour in the same row is disabled with it.
  // The other row has its own state and stays usable.
  expect(isDisabled("Working…: Ferry")).toBe(true);
  expect(isDisabled("Decline: Ferry")).toBe(true);
  expect(isDisabled("Decline: Tide")).toBe(false);

  // Emptied before the answer is given, because the answer is what sets off the reload.
  rows = [];
  await act(async () => answer.resolve({ ok: true, message: "Approved." }));
  expect(screen.getByText("None wait.")).toBeDefined();
  // The title comes before the message here, since no row is left to show whose answer it is.
  expect(screen.getByRole("status").textContent).toBe("Ferry: Approved.");
  expect(onAnswered).toHaveBeenCalledTimes(1);

  // Choosing a filter clears the last answer, so the message about the vanished row must not stay.
  await act(async () => void fireEvent.click(screen.getByRole("tab", { name: "All" })));
  expect(screen.queryByRole("status")).toBeNull();
});

test("what can't be undone asks first", async () => {
  const runExtensionAction = vi.fn(async () => ({ ok: true, message: "Declined." }));
  await drawForAdmin(<ExtensionTab tab={tab} refreshKey={0} pageEnd={pageEnd} onAnswered={() => {}} />, {
    runExtensionAction,
    getExtensionView: async () => ({ tiles: [], rows: [row("Ferry")] }),
  });
  await press("Decline: Ferry");
  // Backing out brings the row's buttons back, and the next press asks anew. Neither may run the
  // action.
  await press("Not now");
  await press("Decline: Ferry");
  expect(screen.getByText("Really?")).toBeDefined();
  expect(runExtensionAction).not.toHaveBeenCalled();
  // While the question stands, its button bears the label alone, without the row's title.
  await press("Decline");
  expect(runExtensionAction).toHaveBeenCalledTimes(1);
  // The row is still listed after the reload, so the message stands in it without a title before
  // it.
  expect(screen.getByText("Declined.")).toBeDefined();
});

test("rows of the same id, which plugins may send, go with their like", async () => {
  // Two rows have the id "Ferry". Equal React keys could leave one of them standing after an
  // update, which the redraw with a single row would show.
  let titles = ["Ferry", "Tide", "Ferry"];
  const getExtensionView = async () => ({ tiles: [], rows: titles.map(row) });
  const draw = (refreshKey: number) => (
    <ExtensionTab tab={tab} refreshKey={refreshKey} pageEnd={pageEnd} onAnswered={() => {}} />
  );
  const { redraw } = await drawForAdmin(draw(0), { getExtensionView });
  const shown = () => screen.getAllByTestId("extension-row").map((one) => one.getAttribute("aria-label"));
  expect(shown()).toEqual(titles);
  titles = ["Tide"];
  // A changed refreshKey is what makes the tab load again: 0 becomes 1, and the new titles are
  // read.
  await act(async () => redraw(draw(1)));
  expect(shown()).toEqual(["Tide"]);
});

test("of thousands of rows those are drawn to which the user has scrolled", async () => {
  // The ids are the numbers from 0 to 2999, far more than one step of drawing.
  const rows = Array.from({ length: 3000 }, (_, place) => ({
    id: `${place}`,
    title: `${place}`,
    chips: [],
    actions: [],
  }));
  await drawForAdmin(<ExtensionTab tab={tab} refreshKey={0} pageEnd={pageEnd} onAnswered={() => {}} />, {
    getExtensionView: async () => ({ tiles: [], rows }),
  });
  const drawn = () => screen.getAllByTestId("extension-row").length;
  expect(drawn()).toBe(60);
  // One signal adds one step: 60 + 60 = 120 of the 3000 rows.
  act(() => pageEnd.tell());
  expect(drawn()).toBe(120);
});
