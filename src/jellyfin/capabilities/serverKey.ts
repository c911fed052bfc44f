const known = new Map<string, string>();

const keyOf = (address: string) => {
  const bare = address.replace(/\/+$/, "");
  try {
    const { protocol, host, pathname } = new URL(bare);
    return `${protocol}//${host}${pathname.replace(/\/+$/, "")}`;
  } catch {
    return bare.toLowerCase();
  }
};

/** One key for all ways of writing a server's address; empty without one. Screens ask on every drawing. */
export const serverKey = (address?: string | null) => {
  const trimmed = address?.trim() ?? "";
  if (!trimmed) return "";
  const held = known.get(trimmed);
  if (held) return held;
  if (known.size > 200) known.clear();
  const key = keyOf(trimmed);
  known.set(trimmed, key);
  return key;
};
