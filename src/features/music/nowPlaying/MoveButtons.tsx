/*
 * Two keys that swap a queued song with the one above or below it. A press notes the song and its
 * direction in a ref shared by all rows, then asks the player for the move. The row that holds
 * this song afterwards finds the note in its effect, clears it and takes the focus.
 */
import { type RefObject, useEffect, useRef } from "react";
import { useAudio } from "../../../source/audio/useAudio";
import { requestFocus } from "../../../ui/focus/requestFocus";
import { Keycap } from "../../../ui/kit/Keycap";
import type { TapNode } from "../../../ui/press/types";
import type { QueueEntry } from "./QueueEntry";

/** The song that was moved last, and its way. */
export type Moved = { id: string; by: 1 | -1 };

type MoveButtonsProps = { entry: QueueEntry; moved: RefObject<Moved | null> };

/** Let a song change places with its neighbour. The focus goes along, so that it can be moved further. */
export const MoveButtons = ({ entry, moved }: MoveButtonsProps) => {
  const { item, place, isFirst, isLast } = entry;
  const { id, title } = item;
  const move = useAudio((audio) => audio.move);
  const up = useRef<TapNode>(null);
  const down = useRef<TapNode>(null);

  useEffect(() => {
    if (moved.current?.id !== id) return;
    // The focus stays on the key just used unless the song has reached that end: moved down into
    // the last place it goes to "up", moved up into the first to "down".
    const goesOnDown = moved.current.by === 1 ? !isLast : isFirst;
    // Cleared, or a later run of this effect would pull the focus back again.
    moved.current = null;
    const key = goesOnDown ? down.current : up.current;
    if (key) requestFocus(key);
  }, [id, isFirst, isLast, moved]);

  const moveBy = (by: Moved["by"]) => () => {
    // Noted before the move, so that the row drawn afterwards finds it.
    moved.current = { id, by };
    move(place, place + by);
  };
  return (
    <>
      <Keycap
        ref={up}
        icon="chevronUp"
        size="sm"
        variant="quiet"
        accessibilityLabel={`Move ${title} up`}
        disabled={isFirst}
        onPress={moveBy(-1)}
      />
      <Keycap
        ref={down}
        icon="chevronDown"
        size="sm"
        variant="quiet"
        accessibilityLabel={`Move ${title} down`}
        disabled={isLast}
        onPress={moveBy(1)}
      />
    </>
  );
};
