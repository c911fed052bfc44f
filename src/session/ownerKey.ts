/** Names one user on one server, everywhere on the device: "https://media.example|7b2c…". */
export type OwnerKey = string;

export const ownerOf = (serverUrl: string, userId: string): OwnerKey =>
  `${serverUrl.replace(/\/+$/, "").toLowerCase()}|${userId}`;
