/*
 * Refuses a request with an empty 403 unless its session belongs to an administrator.
 */
import type { FastifyRequest } from "fastify";
import { Failure } from "./failures";

export const forAdministrators = async ({ session }: FastifyRequest) => {
  if (!session?.user.isAdministrator) throw new Failure(403);
};
