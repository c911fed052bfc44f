import { unzipSync } from "fflate";

/** The files of an archive, each unpacked when it is read. */
export const openArchive = (bytes: Uint8Array) => {
  const sizes = new Map<string, number>();
  unzipSync(bytes, {
    filter: ({ name, originalSize }) => {
      sizes.set(name, originalSize);
      return false;
    },
  });
  return {
    sizeOf: (name: string) => sizes.get(name) ?? 0,
    /** Nothing for a file that isn't there. Throws on one that is damaged. */
    read: (name: string) =>
      sizes.has(name) ? unzipSync(bytes, { filter: (file) => file.name === name })[name] : undefined,
  };
};

export type Archive = ReturnType<typeof openArchive>;
