import { createVisit, type Place, type Visit } from "../ui/place/createVisit";

/** Remembers how the user left the screens that they can go back to. */
export const createPlaces = () => {
  /** By how many entries of the history lie behind the screen. */
  const places: { screen: string; place: Place }[] = [];
  let shown = -1;

  return {
    /** A visit to come. A screen further back than the shown one is returned to; one further on is new. */
    visit(depth: number, screen: string): { place: Place; visit: Visit } {
      const left = depth <= shown ? places[depth] : undefined;
      const isReturn = left?.screen === screen;
      const place = isReturn ? left.place : { kept: new Map() };
      return { place, visit: createVisit(place, isReturn) };
    },
    enter(depth: number) {
      shown = depth;
    },
    leave(depth: number, screen: string, place: Place) {
      places[depth] = { screen, place };
    },
  };
};

export type Places = ReturnType<typeof createPlaces>;
