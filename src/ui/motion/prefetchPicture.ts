/** Settles once the picture can be drawn at once, or can't be had. */
export const prefetchPicture = async (uri: string) => {
  const picture = new globalThis.Image();
  picture.src = uri;
  await picture.decode().catch(() => {});
};
