type NetworkInformation = { saveData?: boolean; effectiveType?: string };

/** Whether data are dear or slow here, as far as the device tells. */
export const constrainedConnection = (): boolean => {
  const { connection } = (globalThis.navigator ?? {}) as { connection?: NetworkInformation };
  return connection?.saveData === true || /(^|-)[23]g$/.test(connection?.effectiveType ?? "");
};
