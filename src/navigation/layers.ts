/** What lies over what within a page, and the banners over all of it. */
export const LAYERS = {
  scrim: 10,
  bar: 20,
  phoneTabs: 21,
  refresh: 22,
  offline: 30,
  update: 31,
  miniBars: 32,
  notice: 33,
};
