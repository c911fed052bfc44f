type Clipboard = { writeText(text: string): Promise<void> };

/** Puts a text where the user can paste it from. Answers whether the browser let us. */
export const copyText = async (text: string): Promise<boolean> => {
  const { navigator } = globalThis as unknown as { navigator?: { clipboard?: Clipboard } };
  if (!navigator?.clipboard) return false;
  return navigator.clipboard.writeText(text).then(
    () => true,
    () => false,
  );
};
