/*
 * Picks the cast and the director's name from an item's people.
 */
import type { JellyfinItem, JellyfinPerson } from "../../jellyfin/items";
import { withKnown } from "../../lib/withKnown";
import type { Person } from "../../source/contract/titles";
import { IMAGE, type Pictures } from "./pictures";

/**
 * Counted after filtering, so people of other types take no places. The director is looked up in
 * the full list.
 */
const CAST = 24;
const CAST_TYPES = new Set(["Actor", "Director", "GuestStar"]);

export const mapPeople = ({ People }: JellyfinItem, pictures: Pictures) => ({
  cast:
    People?.filter(isCast)
      .slice(0, CAST)
      .map((person) => toPerson(person, pictures)) ?? [],
  director: People?.find((person) => person.Type === "Director")?.Name,
});

type Named = JellyfinPerson & { Id: string; Name: string };

/**
 * Requires an id and a name, which `toPerson` then relies on.
 */
const isCast = (person: JellyfinPerson): person is Named =>
  Boolean(person.Id && person.Name) && CAST_TYPES.has(person.Type ?? "");

/**
 * A director keeps that title whatever the role text says; a guest star without one becomes "Guest
 * star".
 */
const toPerson = ({ Id, Name, Type, Role, PrimaryImageTag }: Named, pictures: Pictures): Person =>
  withKnown<Person>(
    {
      id: Id,
      name: Name,
      role: Type === "Director" ? "Director" : Role || (Type === "GuestStar" ? "Guest star" : Type) || "",
    },
    {
      image: PrimaryImageTag
        ? pictures.primary({ Id, ImageTags: { Primary: PrimaryImageTag } }, IMAGE.person)
        : undefined,
    },
  );
