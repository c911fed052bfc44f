/*
 * Describes the request for one person, keyed by id.
 */
import { query } from "../../source/query/query";

export const personQuery = (id: string) => query({ key: "person", deps: [id], load: (source) => source.getPerson(id) });
