import { useEffect } from "react";
import { noteOpened, type OpenedPart } from "../openedBefore";
import { useSource } from "../SourceProvider";

/** Has what this part of the app begins with loaded ahead from now on. */
export const useNoteOpened = (part: OpenedPart) => {
  const source = useSource();
  useEffect(() => void noteOpened(source, part), [source, part]);
};
