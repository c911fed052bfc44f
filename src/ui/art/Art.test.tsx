/*
 * Renders the web version of Art and plays the browser's part by hand, firing load and error
 * events on its img element. The tests follow the requested address through loading, failure,
 * reconnection and a change of picture.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { connectivity } from "../../platform/connectivity";
import { Art } from "./Art";
import { artMaxWidth } from "./artWidth";

// Without this, images of earlier tests would stay in the document and `getByRole` would find more
// than one.
afterEach(cleanup);

const poster = "https://tv.example/Items/1/Images/Primary?maxWidth=600";
const picture = () => screen.getByRole<HTMLImageElement>("img");

/**
 * The test DOM loads no pictures, so their natural size is defined by hand before the load event.
 * `configurable` lets a second delivery define it again on the same element.
 */
const deliver = (width: number, height: number) => {
  Object.defineProperties(picture(), {
    naturalWidth: { value: width, configurable: true },
    naturalHeight: { value: height, configurable: true },
  });
  fireEvent.load(picture());
};

test("a picture wider than expected is asked for once more, at the width that covers its box", () => {
  const onLoad = vi.fn();
  render(<Art uri={poster} alt="A film" width={200} height={200} onLoad={onLoad} />);
  expect(artMaxWidth(picture().src)).toBe(240);
  expect(picture().style.opacity).toBe("0");
  // At 240 by 135, covering a height of 200 takes a width of about 356, so 400 is asked for. The
  // picture is shown from this first load on, also while the wider one is fetched.
  deliver(240, 135);
  expect(artMaxWidth(picture().src)).toBe(400);
  expect(picture().style.opacity).toBe("1");
  // 400 by 225 covers the box, so the address stays and no third request follows.
  deliver(400, 225);
  expect(artMaxWidth(picture().src)).toBe(400);
  expect(onLoad).toHaveBeenCalledTimes(2);
});

test.each([{ width: "100%" as const }, { width: 80, fit: "contain" as const }])(
  "a box of unknown cover (%j) leaves the address as it is",
  (props) => {
    render(<Art uri={poster} alt="A film" {...props} />);
    expect(picture().src).toBe(poster);
  },
);

test("a picture that failed for want of a connection comes once there is one", () => {
  render(<Art uri={poster} alt="A film" testID="art" />);
  // The connection has to be gone before the error fires, so that the failure counts as one for
  // want of a connection.
  connectivity.setOnline(false);
  fireEvent.error(picture());
  // The placeholder carries the same test id but holds no img element.
  expect(screen.getByTestId("art").querySelector("img")).toBeNull();
  // `act` lets React apply the update that the change of connectivity sets off before the picture
  // is looked up.
  act(() => connectivity.setOnline(true));
  expect(picture().src).toBe(poster);
});

test("a failed picture leaves a box of its size, and the next one gets its chance", () => {
  const onError = vi.fn();
  const { rerender } = render(<Art uri={poster} alt="A film" width={80} height={120} onError={onError} testID="art" />);
  fireEvent.error(picture());
  expect(onError).toHaveBeenCalledOnce();
  expect(screen.getByTestId("art").querySelector("img")).toBeNull();
  expect(screen.getByTestId("art").style).toMatchObject({ width: "80px", height: "120px" });

  // `replace` changes only the first "1", the item's id. The address is thus a new one, to which
  // the earlier failure doesn't apply.
  rerender(<Art uri={poster.replace("1", "2")} alt="Another film" width={80} height={120} testID="art" />);
  expect(screen.getByTestId("art").querySelector("img")?.alt).toBe("Another film");
});
