import { page } from "../../../platform/page";

/** What a receiver can ask for. In a page, the server's addresses may lack its name. */
export const absolute = (address: string) => (page.location ? new URL(address, page.location.href).href : address);
