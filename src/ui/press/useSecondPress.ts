import { useEffect, useState } from "react";

const ARMED_MS = 5000;

/**
 * For buttons that act at a second press, since what they do can't be undone. One of them is armed at a time, and for a
 * few seconds only.
 */
export const useSecondPress = <Key extends string>() => {
  const [armed, setArmed] = useState<Key>();
  useEffect(() => {
    if (armed === undefined) return;
    const timer = setTimeout(() => setArmed(undefined), ARMED_MS);
    return () => clearTimeout(timer);
  }, [armed]);

  const press = (key: Key, act: () => void) => {
    setArmed(armed === key ? undefined : key);
    if (armed === key) act();
  };
  return { armed, press };
};
