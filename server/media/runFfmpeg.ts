import { spawn } from "node:child_process";
import { Failure } from "../request/failures";

const MISSING = "Films can't be played: there is no ffmpeg on the PATH.";
let complained = false;

/** The rest of the server does without ffmpeg, so that its absence is told once and ends nothing. */
export const explain = (error: NodeJS.ErrnoException) => {
  if (error.code !== "ENOENT") return error;
  if (!complained) console.warn(MISSING);
  complained = true;
  return new Failure(503, MISSING);
};

/** Runs ffmpeg to its end and answers what it wrote to its standard output. */
export const runFfmpeg = (parameters: readonly string[], folder?: string) =>
  new Promise<Buffer>((resolve, reject) => {
    const child = spawn("ffmpeg", ["-v", "error", "-nostdin", "-y", ...parameters], { cwd: folder });
    const output: Buffer[] = [];
    let complaints = "";
    child.stdout.on("data", (chunk: Buffer) => output.push(chunk));
    child.stderr.on("data", (chunk: Buffer) => {
      complaints += chunk;
    });
    child.on("error", (error) => reject(explain(error)));
    child.on("close", (code) =>
      code === 0 ? resolve(Buffer.concat(output)) : reject(new Error(`ffmpeg failed: ${complaints.trim()}`)),
    );
  });
