import { spawn } from "node:child_process";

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
    child.on("error", (error: NodeJS.ErrnoException) =>
      reject(error.code === "ENOENT" ? new Error("Films can't be played: there is no ffmpeg on the PATH.") : error),
    );
    child.on("close", (code) =>
      code === 0 ? resolve(Buffer.concat(output)) : reject(new Error(`ffmpeg failed: ${complaints.trim()}`)),
    );
  });
