const NAME = "NoSpaceError";

/** What fails on a full device. It has its name, and not a class, for what comes from a worker. */
export const noSpace = () => Object.assign(new Error("There is no space left on this device."), { name: NAME });

export const isNoSpace = (error: unknown) => error instanceof Error && error.name === NAME;
