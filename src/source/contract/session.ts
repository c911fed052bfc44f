export type SessionSummary = {
  userId: string;
  userName: string;
  /** The server's address without its scheme. */
  server: string;
  isAdmin: boolean;
  avatarColor: string;
  avatarUrl?: string;
};

export type ServerCheck = { url: string; name: string; version: string; velmoria: boolean };

export type SignedInDevice = {
  id: string;
  key: string;
  name: string;
  client: string;
  lastActive: string;
  current: boolean;
};

export type SessionOperations = {
  getSession(): SessionSummary | null;
  checkServer(address: string): Promise<ServerCheck>;
  signIn(address: string, userName: string, password: string, profileId?: string): Promise<SessionSummary>;
  /** On the server at the address, else on the stored profile's own, else on the last one. */
  startQuickConnect(profileId?: string, address?: string): Promise<{ code: string }>;
  checkQuickConnect(): Promise<SessionSummary | null>;
  authorizeQuickConnect(code: string): Promise<boolean>;
  signOut(): Promise<void>;
  getSignedInDevices(): Promise<SignedInDevice[]>;
  signOutDevice(deviceId: string): Promise<void>;
};
