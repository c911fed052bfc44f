/** Answers whether the picture could be had. It stays at hand for whoever draws it. */
export const loadImage = (uri: string) =>
  new Promise<boolean>((answer) => {
    const picture = new globalThis.Image();
    picture.onload = () => answer(true);
    picture.onerror = () => answer(false);
    picture.src = uri;
  });
