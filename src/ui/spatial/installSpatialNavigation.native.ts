/** Native TVs move the focus themselves. */
export const installSpatialNavigation = (_back: () => void, _leaves?: () => boolean) => () => {};
