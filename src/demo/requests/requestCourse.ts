import type { DemoRequest } from "./DemoRequest";

const UNTIL_DOWNLOADING_MS = 4000;
const UNTIL_AVAILABLE_MS = 6000;
const PROGRESS = 42;

export const approved = (request: DemoRequest): DemoRequest => ({
  ...request,
  state: "approved",
  reason: undefined,
  updatedAt: new Date().toISOString(),
  nextStepAt: Date.now() + UNTIL_DOWNLOADING_MS,
});

/** The next thing that happens to an approved request; `arrive` answers the title that the library has of it then. */
export const stepped = (
  request: DemoRequest,
  arrive: (request: DemoRequest) => Pick<DemoRequest, "itemId" | "poster">,
): DemoRequest => {
  const { state, nextStepAt = Date.now() } = request;
  const changed = { ...request, updatedAt: new Date().toISOString() };
  return state === "approved"
    ? { ...changed, state: "downloading", progress: PROGRESS, nextStepAt: nextStepAt + UNTIL_AVAILABLE_MS }
    : {
        ...changed,
        state: "available",
        progress: null,
        nextStepAt: undefined,
        arrived: { seasons: request.seasons },
        ...arrive(request),
      };
};
