import { useEffect, useState } from "react";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/** A folder of the device opens sooner than this; one on the network may have to be woken. */
const SLOW_MS = 800;

export const OpeningNote = () => {
  const [slow, setSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), SLOW_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    slow && (
      <T role="status" color={colors.muted}>
        Opening…
      </T>
    )
  );
};
