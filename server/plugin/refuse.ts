import { Failure } from "../request/failures";

/** Ends a request as the companion plugin does, with a sentence for people. */
export const refuse = (status: number, error?: string) => new Failure(status, { error });
