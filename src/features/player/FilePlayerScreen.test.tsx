/*
 * Draws the file screen with a hand-made opener, and checks that a file is closed once whether it
 * opens before or after the user leaves, and what is offered when opening fails.
 */
import { act, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { deferred } from "../../source/testing/deferred";
import { title } from "../../source/testing/titles";
import { FilePlayerScreen, type OpenedFile } from "./FilePlayerScreen";

const readSideFile = async () => "";

/**
 * Made anew for each case, so that the calls counted on its close function start from zero.
 */
const opened = (): OpenedFile => ({
  title: title("smb:s1:film.mkv", { name: "Film" }),
  playback: { url: "http://127.0.0.1:7/1", kind: "direct", poster: "", subtitles: [], audioTracks: [] },
  reporter: { report: vi.fn() },
  close: vi.fn(),
});

test.each(["before it has opened", "while it plays"])(
  "a share's file is closed when the user leaves %s",
  async (when) => {
    const file = opened();
    // Lets the test decide when the file opens, which may be after the screen has gone.
    const opening = deferred<OpenedFile>();
    const open = vi.fn(() => opening.promise);
    const drawn = await drawInApp(<FilePlayerScreen fileKey="key" open={open} readSideFile={readSideFile} />);
    if (when === "while it plays") {
      await act(async () => opening.resolve(file));
      expect(screen.getByRole("heading", { name: "Film" })).toBeTruthy();
      expect(file.close).not.toHaveBeenCalled();
    }
    drawn.unmount();
    // In the first case the file arrives only now, after the unmount. In the second the promise is
    // settled already, and this merely lets the pending callbacks run.
    await act(async () => opening.resolve(file));
    expect(file.close).toHaveBeenCalledOnce();
  },
);

test("a file that can't be opened says why, and only leads back", async () => {
  const open = async () => Promise.reject(new Error("Wrong user name or password."));
  await drawInApp(<FilePlayerScreen fileKey="key" open={open} readSideFile={readSideFile} />);
  expect(screen.getByText("Couldn't play this file")).toBeTruthy();
  expect(screen.getByText("Wrong user name or password.")).toBeTruthy();
  // This screen passes neither a title id nor a retry, so the keys for trying again and for
  // details stay away.
  expect(screen.getAllByRole("button").map((key) => key.textContent)).toEqual(["Back"]);
});
