/** A ticket, then the path that it opens. */
export const TICKET_PATH = /^\/Velmoria\/Media\/([0-9a-f]{32})(\/.*)$/i;

export const ticketPath = (ticket: string, path: string) => `/Velmoria/Media/${ticket}${path}`;

/** The address that a ticket stands for; any other address stays as it is. */
export const withoutTicket = (url: string) => TICKET_PATH.exec(url)?.[2] ?? url;
