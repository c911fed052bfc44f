/**
 * Types the helper that writes a script's address into HTML; a malformed address throws.
 */
export function admitCastSender(html: string, address: string): string;
