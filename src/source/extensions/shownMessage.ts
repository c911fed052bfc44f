import { textOf } from "../../lib/valueReaders";

const MAX_LENGTH = 500;

const TECHNICAL = [
  /:\/\//,
  /\b\d{1,3}(\.\d{1,3}){3}\b/, // an IP address
  /\n\s*at\s/, // a line of a stack trace
  /(^|\s)\/[\w.-]+\//, // a path on the server
  /[a-z]:\\/i, // the same on Windows
];

/** A server's own words, as far as they were written for people. */
export const shownMessage = (value: unknown) => {
  const text = textOf(value)?.trim();
  if (!text || text.length > MAX_LENGTH || TECHNICAL.some((pattern) => pattern.test(text))) return undefined;
  return text;
};
