/** The last release whose notes the user has seen. */
export type SeenVersionStore = {
  read(): Promise<string | undefined>;
  write(version: string): Promise<void>;
  /** Follows the user from device to device. */
  onServer?: true;
};

declare module "./Source" {
  interface Source {
    seenVersion?: SeenVersionStore;
  }
}
