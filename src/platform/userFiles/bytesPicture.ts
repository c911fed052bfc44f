/** An address under which a page shows a picture that it holds. `release` gives the memory back. */
export const bytesPicture = (bytes: Uint8Array) => {
  const url = URL.createObjectURL(new Blob([bytes as Uint8Array<ArrayBuffer>], { type: "image/png" }));
  return { url, release: () => URL.revokeObjectURL(url) };
};
