/*
 * Builds three films of one series: one half watched, one not begun and one still to come. The
 * first two share members of the cast through small helpers, and all three have the same director.
 * Only the last depends on the time, as its release stays a fixed number of days ahead of the
 * build.
 */
import type { Title } from "../../source/contract/titles";
import type { Art } from "../frame/Art";
import { director, person, photographed, trailer } from "./people";
import { version } from "./version";

/**
 * This helper and the two after it keep a person's id, name, role and photo the same in both
 * films. Records with one id have to be equal throughout the catalogue, so a different role in one
 * of the films would break that rule.
 */
const maren = (art: Art) => photographed(art, "vollan", "Saskia Vollan", "Maren Oske");
const elias = (art: Art) => photographed(art, "tamboura", "Idris Tamboura", "Elias Ndoye");
const teuvo = (art: Art) => photographed(art, "rautio", "Anselm Rautio", "Teuvo");

/**
 * 4328 of 9300 seconds are watched, a little under half, and 9300 is `runtimeMin` in seconds, 155
 * * 60. The trailers have ids of their own that look like those of the films: `northlight2` as a
 * trailer only leads to `trailer-northlight2.jpg`, while in `similarIds` it means the second film.
 */
export const northlight = (art: Art): Title => ({
  id: "northlight",
  kind: "movie",
  name: "Northlight",
  year: 2021,
  certification: "PG-13",
  runtimeMin: 155,
  genres: ["Sci-Fi", "Adventure"],
  tagline: "The sky has been empty for eleven winters. Tonight it answers.",
  overview:
    "The aurora went out over the far north eleven winters ago, and nobody has learned why. When it burns again for a single night above an empty stretch of ice, survey pilot Maren Oske flies out past the last lit station to map it. The light has a rhythm, and it changes whenever she does.",
  poster: art("poster-northlight.jpg"),
  backdrop: art("backdrop-northlight.jpg"),
  thumb: art("thumb-northlight.jpg"),
  logo: art("logo-northlight.png"),
  scores: { imdb: "8.0", rottenTomatoes: "83%", tmdb: "7.8" },
  director: director(art).name,
  cast: [
    maren(art),
    elias(art),
    photographed(art, "mizukawa", "Hana Mizukawa", "Dr. Aya Sorin"),
    photographed(art, "straith", "Callum Straith", "Finn Harrow"),
    photographed(art, "almoran", "Beatriz Almorán", "Lucía Ferro"),
    teuvo(art),
    photographed(art, "elahian", "Noor Elahian", "Samira Dast"),
    photographed(art, "oduya", "Wendell Oduya", "Commissioner Hale"),
    person("dragan", "Mirela Dragan", "Station Nine"),
    director(art),
  ],
  versions: [
    version("northlight-1", "4K", "dv hdr10 atmos 51 hevc", "WEB-DL · FJORD", 29.8, 5),
    version("northlight-2", "4K", "dv atmos 51 hevc", "WEB-DL", 24.4, 4.5),
    version("northlight-3", "1080p", "dv atmos 51 hevc", "WEB-DL · FJORD", 8.48, 4.5),
    version("northlight-4", "1080p", "atmos 51", "WEB-DL", 10.5, 3.5),
    version("northlight-5", "1080p", "", "WEB-DL · OWL", 12.3, null),
  ],
  seasons: [],
  trailers: [
    trailer(art, "northlight1", "The Sky Answers", 158),
    trailer(art, "northlight2", "Past the Last Station", 211),
    trailer(art, "northlight3", "Eleven Winters", 185),
  ],
  similarIds: ["northlight2", "glasscity", "saltmarsh", "dryriver", "coldspring"],
  progress: { positionSec: 4328, durationSec: 9300, label: "MOVIE" },
  favorite: true,
  watched: false,
  inMyList: false,
});

/**
 * Its id is `northlight2`, and other titles refer to it by that and not by the name of this
 * function. One picture is both poster and thumb, and there is no logo.
 */
export const meridian = (art: Art): Title => ({
  id: "northlight2",
  kind: "movie",
  name: "Northlight: Meridian",
  year: 2024,
  certification: "PG-13",
  runtimeMin: 166,
  genres: ["Sci-Fi", "Adventure"],
  overview:
    "Two years on, eighteen ships have followed Maren's map north, and every one of them has stopped at the same invisible line. She crosses it on foot, with an old ice pilot and a dog that refuses to cast a shadow. On the other side it is already tomorrow, and somebody has left the stove burning.",
  poster: art("sim-northlight2.jpg"),
  backdrop: art("backdrop-northlight2.jpg"),
  thumb: art("sim-northlight2.jpg"),
  scores: { imdb: "8.5", rottenTomatoes: "92%", tmdb: "8.2" },
  director: director(art).name,
  cast: [maren(art), elias(art), teuvo(art), director(art)],
  versions: [version("nl2-1", "4K", "dv hdr10 atmos 51 hevc", "WEB-DL", 31.2, 5)],
  seasons: [],
  trailers: [],
  similarIds: ["northlight", "glasscity", "saltmarsh"],
  favorite: false,
  watched: false,
  inMyList: false,
});

/**
 * Counted from the build, so the film never comes out, however long the demo is in use.
 */
const DAYS_TO_RELEASE = 80;

/**
 * Nothing can be played yet, so there are no versions, no running time and no scores. Backdrop and
 * thumb are those of the first film.
 */
export const thaw = (art: Art, now: number): Title => {
  // The first ten characters of an ISO date are the day in UTC, whatever the time zone of the
  // device. Built on 2026-12-01 at noon UTC, this gives 2027-02-19.
  const releaseDate = new Date(now + DAYS_TO_RELEASE * 86_400_000).toISOString().slice(0, 10);
  // The year is cut from the release date and not taken from `now`, because the 80 days may reach
  // into the next year, as they do in that example.
  return {
    id: "northlight3",
    kind: "movie",
    name: "Northlight: Thaw",
    year: Number(releaseDate.slice(0, 4)),
    releaseDate,
    upcoming: true,
    certification: "",
    genres: ["Sci-Fi", "Adventure"],
    overview:
      "The ice is opening, and what the light was keeping company is waking underneath it. Maren Oske has one short summer to bring home the people who went looking for her, and to find out whether they still want to leave.",
    poster: art("sim-northlight3.jpg"),
    backdrop: art("backdrop-northlight.jpg"),
    thumb: art("thumb-northlight.jpg"),
    scores: {},
    director: director(art).name,
    cast: [director(art)],
    versions: [],
    seasons: [],
    trailers: [],
    similarIds: ["northlight", "northlight2"],
    favorite: false,
    watched: false,
    inMyList: false,
  };
};
