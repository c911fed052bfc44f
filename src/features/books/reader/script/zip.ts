import { unzipSync } from "fflate";

const attempt = (text: string, change: (text: string) => string) => {
  try {
    return change(text);
  } catch {
    return text;
  }
};

/** UTF-8 that was read letter by letter, as in archives that don't say what they are written in. */
const asUtf8 = (text: string) =>
  new TextDecoder("utf-8", { fatal: true }).decode(Uint8Array.from(text, (letter) => letter.charCodeAt(0)));

/** What a name is known by that books write in several ways: with other capitals, other slashes or percent signs. */
const looseName = (name: string) => {
  const plain = /^[\0-\xff]*$/.test(name) ? attempt(name, asUtf8) : name;
  return attempt(plain, decodeURIComponent).replaceAll("\\", "/").normalize().toLowerCase();
};

/** The files of an archive, each unpacked when it is read. */
export const openArchive = (bytes: Uint8Array) => {
  const files = new Map<string, { name: string; size: number }>();
  const exact: [string, { name: string; size: number }][] = [];
  unzipSync(bytes, {
    filter: ({ name, originalSize }) => {
      const file = { name, size: originalSize };
      exact.push([name, file]);
      files.set(looseName(name), file);
      return false;
    },
  });
  for (const [name, file] of exact) files.set(name, file);
  const find = (name: string) => files.get(name) ?? files.get(looseName(name));
  return {
    names: exact.map(([name]) => name),
    sizeOf: (name: string) => find(name)?.size ?? 0,
    /** Nothing for a file that isn't there. Throws on one that is damaged. */
    read(name: string) {
      const found = find(name);
      return found && unzipSync(bytes, { filter: (file) => file.name === found.name })[found.name];
    },
  };
};

export type Archive = ReturnType<typeof openArchive>;
