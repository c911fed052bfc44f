/** Makes a call into the app, and keeps account of what it throws. */
export type Run = <T>(call: () => T) => T | undefined;

/** Sends an event to the app's modules. */
export type Emit = (event: string, body: unknown) => void;

/** What the app told the device: "fatal" ends an app, "opened" is an address handed to other apps. */
export type Report = { kind: "log" | "info" | "warn" | "error" | "fatal" | "opened"; message: string };

export type Tell = (kind: Report["kind"], message: string) => void;
