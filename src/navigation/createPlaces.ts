import { createVisit, type Place, type Visit } from "../ui/place/createVisit";

type Left = { screen: string; place: Place };

/** What outlives a reload: what was chosen on each screen, and how far it was scrolled. */
export type SavedPlaces = { screen: string; kept: [name: string, value: unknown][] }[];

const isSimple = (value: unknown) => ["string", "number", "boolean"].includes(typeof value);
const isRecord = (value: unknown) =>
  typeof value === "object" && value !== null && Object.values(value).every(isSimple);

/** Choices are simple values or records of them, unlike lists of titles. Addresses of pictures may hold a token. */
const isChoice = ([, value]: [string, unknown]) =>
  (isSimple(value) || isRecord(value)) && !JSON.stringify(value).includes("://");

/** Remembers how the user left the screens that they can go back to. */
export const createPlaces = (saved: SavedPlaces = []) => {
  /** By how many entries of the history lie behind the screen. */
  const places: Left[] = saved.map(({ screen, kept }) => ({ screen, place: { kept: new Map(kept) } }));
  let shown = -1;

  return {
    /** A visit to come. A screen further back than the shown one is returned to; one further on is new. */
    visit(depth: number, screen: string): { place: Place; visit: Visit } {
      const isFirst = shown < 0;
      const left = isFirst || depth <= shown ? places[depth] : undefined;
      const isKnown = left?.screen === screen;
      const place = isKnown ? left.place : { kept: new Map() };
      return { place, visit: createVisit(place, isKnown && !isFirst) };
    },
    enter(depth: number, screen: string, place: Place) {
      shown = depth;
      places[depth] = { screen, place };
    },
    leave(depth: number, screen: string, place: Place) {
      places[depth] = { screen, place };
    },
    save: (): SavedPlaces =>
      Array.from(places.slice(0, shown + 1), (left) => ({
        screen: left?.screen ?? "",
        kept: [...(left?.place.kept ?? [])].filter(isChoice),
      })),
  };
};

export type Places = ReturnType<typeof createPlaces>;
