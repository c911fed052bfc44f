import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createSessionEnder } from "./createSessionEnder";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const setUp = (isRejected = true) => {
  const session = { token: "new" as string | null };
  const end = vi.fn();
  const isTokenRejected = vi.fn(async () => isRejected);
  const ender = createSessionEnder({ currentToken: () => session.token, end, isTokenRejected });
  const refuse = (path: string, token = "new") => {
    ender.handle({ path, token });
    return vi.advanceTimersByTimeAsync(0);
  };
  return { session, end, isTokenRejected, refuse, ...ender };
};

test.each([
  ["/Users/Me", "new", 1, 0],
  ["/Users/Me", "old", 0, 0], // a late answer to a token that was replaced
  ["/Velmoria/Home", "new", 1, 1],
  ["/Users/ada/Items?ParentId=films", "new", 1, 1],
])("a refusal of %s for the %s token ends %i sessions after %i questions", async (path, token, ended, asked) => {
  const { end, isTokenRejected, refuse } = setUp();
  await refuse(path, token);
  expect(end).toHaveBeenCalledTimes(ended);
  expect(isTokenRejected).toHaveBeenCalledTimes(asked);
});

test("what isn't open to somebody ends nothing, nor does a plugin, and is believed to do so for a while", async () => {
  const { end, isTokenRejected, refuse } = setUp(false);
  await refuse("/Users/ada/Items?ParentId=films");
  await refuse("/Velmoria/Home");
  expect(isTokenRejected).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(30_000);
  await refuse("/Velmoria/Home");
  expect(isTokenRejected).toHaveBeenCalledTimes(2);
  expect(end).not.toHaveBeenCalled();
});

test("the session ends once, and not while it is being ended on purpose", async () => {
  const { end, refuse, markEnding, reset } = setUp();
  await refuse("/Items");
  await refuse("/Items");
  expect(end).toHaveBeenCalledOnce();
  reset();
  markEnding();
  await refuse("/Items");
  expect(end).toHaveBeenCalledOnce();
});
