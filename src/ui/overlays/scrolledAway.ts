const FAR_PX = 60;

type Place = {
  left: number;
  top: number;
};

/** Tells when something has been scrolled far from where its first scroll found it. */
export const createScrollWatch = () => {
  const places = new WeakMap<object, Place>();
  return (scrolled: object, { left, top }: Place) => {
    const first = places.get(scrolled);
    if (!first) places.set(scrolled, { left, top });
    return first !== undefined && (Math.abs(left - first.left) > FAR_PX || Math.abs(top - first.top) > FAR_PX);
  };
};
