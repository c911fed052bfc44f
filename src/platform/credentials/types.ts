/** Where secrets live, apart from the device's documents. An entry stands under the name of a service. */
export type CredentialStore = {
  read(service: string): Promise<string | null>;
  /** False when the device didn't take it. */
  save(service: string, account: string, secret: string): Promise<boolean>;
  remove(service: string): Promise<void>;
};
