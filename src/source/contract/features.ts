/** What the signed-in user's server and this device offer. Screens hide what is off. */
export type Features = {
  music: boolean;
  books: boolean;
  liveTv: boolean;
  jams: boolean;
  downloads: boolean;
  castDevices: boolean;
  quickConnect: boolean;
  jamHostLock: boolean;
  separateMyList: boolean;
  anime: boolean;
  games: boolean;
  cloudSaves: boolean;
  gameRequests: boolean;
  requests: boolean;
  requestSearch: boolean;
  /** The calendar knows releases of titles that the server lacks. */
  upcoming: boolean;
  adminPanel: boolean;
  membership: boolean;
  membershipUrl: string | null;
  usageCounts: boolean;
  memberTv: boolean;
  ratings: boolean;
  /** Home has rows of what is new elsewhere. */
  discoveryRows: boolean;
};
