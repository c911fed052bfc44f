/*
 * Makes the people and trailers of the titles, deriving picture names from ids: `tressel` gives
 * `cast-tressel.jpg`. An id therefore has to match its file, and a person without a photo simply
 * has no `image`.
 */
import type { Person, Trailer } from "../../source/contract/titles";
import type { Art } from "../frame/Art";

const photo = (art: Art, id: string) => art(`cast-${id}.jpg`);

export const person = (id: string, name: string, role: string): Person => ({ id, name, role });

export const photographed = (art: Art, id: string, name: string, role: string): Person => ({
  ...person(id, name, role),
  image: photo(art, id),
});

export const director = (art: Art) => photographed(art, "tressel", "Johanna Tressel", "Director");

export const trailer = (art: Art, id: string, name: string, durationSec: number): Trailer => ({
  id,
  name,
  image: art(`trailer-${id}.jpg`),
  durationSec,
});
