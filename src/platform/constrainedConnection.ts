type Device = { navigator?: { connection?: { saveData?: boolean; effectiveType?: string } } };

/** Whether data are dear or slow here, as far as the device tells. */
export const constrainedConnection = (): boolean => {
  const { connection } = (globalThis as Device).navigator ?? {};
  return connection?.saveData === true || /(^|-)[23]g$/.test(connection?.effectiveType ?? "");
};
