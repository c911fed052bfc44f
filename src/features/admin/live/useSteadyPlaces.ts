import { useState } from "react";

/**
 * Entries in the places that they had before, and new ones below. The server lists first who was active last, which
 * changes every few seconds, and would move a button away from under the finger that is about to press it.
 */
export const useSteadyPlaces = <Entry extends { id: string }>(entries: readonly Entry[]) => {
  const [places, setPlaces] = useState<readonly string[]>([]);
  const steady = [
    ...places.flatMap((id) => entries.find((entry) => entry.id === id) ?? []),
    ...entries.filter(({ id }) => !places.includes(id)),
  ];
  const isMoved = steady.length !== places.length || steady.some(({ id }, place) => id !== places[place]);
  if (isMoved) setPlaces(steady.map(({ id }) => id));
  return steady;
};
