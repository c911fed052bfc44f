/*
 * Starts one worker and returns a function that turns each task into a promise. A growing id links
 * the task to its entry in `jobs`, and the worker's news finds its way back by it. Progress leaves
 * the entry in place; an answer or error removes and settles it.
 */
import type { WorkerNews, WorkerOrder, WorkerTask } from "./filesWorker";
import type { FileReply, ReceivedFile } from "./types";

type Job = {
  resolve(answer: ReceivedFile | undefined): void;
  reject(error: Error): void;
  onProgress?(bytes: number, reply: FileReply): void;
};

const failure = ({ name, message }: { name: string; message: string }) =>
  // Errors lose their kind on the way, and callers tell a lost connection by it.
  name === "TypeError" ? new TypeError(message) : Object.assign(new Error(message), { name });

/** Hands tasks to the worker that writes files. */
export const startFilesWorker = () => {
  const worker = new Worker(new URL("./filesWorker.ts", import.meta.url), { type: "module" });
  const jobs = new Map<number, Job>();
  let lastId = 0;

  worker.addEventListener("message", ({ data }: MessageEvent<WorkerNews>) => {
    const job = jobs.get(data.id);
    if ("progress" in data) return job?.onProgress?.(data.progress, data.reply);
    jobs.delete(data.id);
    if ("error" in data) job?.reject(failure(data.error));
    else job?.resolve(data.answer);
  });
  worker.addEventListener("error", () => {
    // An error of the worker itself names no task, so all that wait are rejected.
    for (const { reject } of jobs.values()) reject(new Error("This browser can't write files."));
    jobs.clear();
  });

  return (task: WorkerTask, signal?: AbortSignal, onProgress?: Job["onProgress"]) =>
    new Promise<ReceivedFile | undefined>((resolve, reject) => {
      lastId += 1;
      const id = lastId;
      const send = (order: WorkerOrder) => worker.postMessage(order);
      const stop = () => send({ id, stop: true });
      // Wraps both ways of settling, so a signal that outlives the task doesn't keep its listener.
      const ended = <Value>(settle: (value: Value) => void) => {
        return (value: Value) => {
          signal?.removeEventListener("abort", stop);
          settle(value);
        };
      };
      jobs.set(id, { resolve: ended(resolve), reject: ended(reject), onProgress });
      send({ id, task });
      signal?.addEventListener("abort", stop);
      // A signal that has already fired sends no event. The stop must follow the task, since the
      // worker ignores ids it doesn't know yet.
      if (signal?.aborted) stop();
    });
};
