import { DirectOperationError } from "../errors";

/** An id as one part of a path. Encoding leaves dots alone, and "." or ".." would lead to another route. */
const pathPart = (id: string): string => {
  if (id === "." || id === "..") throw new DirectOperationError('An id can\'t be "." or "..".');
  return encodeURIComponent(id);
};

/** Builds the path of a request: serverPath`/Users/${userId}/Items/${itemId}`. */
export const serverPath = (texts: TemplateStringsArray, ...ids: (string | number)[]): string =>
  texts.reduce((path, text, index) => path + pathPart(String(ids[index - 1])) + text);

export type QueryValues = Record<string, string | number | boolean | undefined>;

/** Adds the values that are there to a path, in their order. */
export const withQuery = (path: string, values: QueryValues): string => {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(values)) {
    if (value !== undefined) query.append(name, String(value));
  }
  const text = query.toString();
  return text ? `${path}?${text}` : path;
};
