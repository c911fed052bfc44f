import { useEffect, useState } from "react";

const createGate = () => {
  let open = () => {};
  const opened = new Promise<void>((resolve) => {
    open = resolve;
  });
  return { opened, open };
};

/** A promise that resolves once `isOpen`, and after `latestMs` all the same. */
export const useGate = (isOpen: boolean, latestMs: number) => {
  const [gate] = useState(createGate);
  useEffect(() => {
    if (isOpen) gate.open();
  }, [gate, isOpen]);
  useEffect(() => {
    const timer = setTimeout(gate.open, latestMs);
    return () => clearTimeout(timer);
  }, [gate, latestMs]);
  return gate.opened;
};
