/** One remembered sign-in on this device, as the profile picker shows it. */
export type ProfileTile = {
  id: string;
  userName: string;
  serverUrl: string;
  avatarColor: string;
  avatarUrl?: string;
  signedOut: boolean;
  locked: boolean;
  active: boolean;
};

/** `waitUntil` is in milliseconds since the epoch. */
export type PinCheck = { ok: true } | { ok: false; triesLeft: number; waitUntil: number | null };

export type ProfileOperations = {
  getProfiles(): ProfileTile[];
  /** Null until the profiles have been read. */
  pickerAtStart(): boolean | null;
  /** False when the profile is locked, signed out or refused by its server. */
  switchProfile(id: string): Promise<boolean>;
  /** Closes the open profile if it has a PIN, until that is entered again. */
  leaveProfile(): Promise<void>;
  checkProfilePin(id: string, pin: string): Promise<PinCheck>;
  profilePinWait(id: string): Promise<number | null>;
  setProfilePin(pin: string | null, currentPin?: string): Promise<PinCheck>;
  removeProfile(id: string): Promise<void>;
  removeAllProfiles(): Promise<void>;
};
