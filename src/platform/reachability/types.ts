import type { Connectivity } from "../connectivity";

export type Reachability = {
  /** The flag to drive. */
  connectivity: Connectivity;
  /** Whether a request goes to the server. */
  isServerUrl(url: string): boolean;
  /** An address that the server answers whenever it can be reached; none while there is no server. */
  pingUrl(): string | undefined;
};
