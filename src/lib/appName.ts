const OWN_CLIENTS = ["velmorianative", "velmoriaapi", "velmoria"];

/** Whether a session's client is this app, in any of its builds. */
export const isVelmoriaClient = (client: string) => OWN_CLIENTS.includes(client.toLowerCase());

export const appName = (client: string) => (isVelmoriaClient(client) ? "Velmoria" : client || "Unknown app");
