const SERVICE = "https://image.tmdb.org";
const FILE = String.raw`\/[\w-]{1,64}\.(?:jpg|jpeg|png|webp)`;
const FILE_PATH = new RegExp(`^${FILE}$`);
const ADDRESS = new RegExp(`^${SERVICE.replaceAll(".", String.raw`\.`)}/t/p/(?:w\\d{2,4}|original)(${FILE})$`);

/** The address of a picture that a reply names by its file path. */
export const tmdbImage = (path: unknown, size: "w342" | "w1280") =>
  typeof path === "string" && FILE_PATH.test(path) ? `${SERVICE}/t/p/${size}${path}` : null;

/** The file path of a poster, for a request. Any other picture's address stays in the app. */
export const tmdbPosterPath = (poster = "") => (FILE_PATH.test(poster) ? poster : ADDRESS.exec(poster)?.[1]);
