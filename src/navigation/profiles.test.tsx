/*
 * Tests `useStartPicker` against a test source whose answer can change while the hook is mounted.
 * Each test mounts it as "ana", then either has the source answer anew or changes the identity.
 */
import { act, renderHook } from "@testing-library/react";
import type { PropsWithChildren } from "react";
import { expect, test } from "vitest";
import { SourceProvider } from "../source/SourceProvider";
import { createTestSource } from "../source/testing/createTestSource";
import { useStartPicker } from "./profiles";

/**
 * Null stands for profiles that haven't been read yet. `read` changes the answer before it emits,
 * as the hook asks the source again on that event.
 */
const setUp = (answer: boolean | null) => {
  let atStart = answer;
  const { source, emit } = createTestSource({ pickerAtStart: () => atStart });
  const wrapper = ({ children }: PropsWithChildren) => <SourceProvider source={source}>{children}</SourceProvider>;
  const hook = renderHook(({ identity }) => useStartPicker(identity), { wrapper, initialProps: { identity: "ana" } });
  const read = (now: boolean) =>
    act(() => {
      atStart = now;
      emit("profiles");
    });
  return { ...hook, read };
};

test("the start picker opens once the device's profiles have been read", () => {
  const { result, read } = setUp(null);
  expect(result.current).toMatchObject({ known: false, open: false });
  read(true);
  expect(result.current).toMatchObject({ known: true, open: true });
  act(() => result.current.close());
  expect(result.current.open).toBe(false);
});

test("whoever signs in meanwhile isn't asked who they are", () => {
  const { result, rerender } = setUp(true);
  rerender({ identity: "ben" });
  // With "ana" back, the identity equals the first one again: only the remembered closing keeps
  // the picker shut.
  rerender({ identity: "ana" });
  expect(result.current.open).toBe(false);
});
