/** A library that the app contains, as the build lists it. */
export type LicenseEntry = {
  name: string;
  version: string;
  license: string;
  repository?: string;
  text?: string;
};

/** Those whose name or license holds the words. */
export const findLicenses = (entries: readonly LicenseEntry[], search: string) => {
  const words = search.trim().toLowerCase();
  return entries.filter(({ name, license }) => `${name} ${license}`.toLowerCase().includes(words));
};
