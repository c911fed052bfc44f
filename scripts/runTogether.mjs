import { spawn } from "node:child_process";

const runAside = ({ name, command, args }) =>
  new Promise((resolve) => {
    const child = spawn(command, args, { stdio: ["ignore", "pipe", "pipe"], shell: process.platform === "win32" });
    const output = [];
    for (const stream of [child.stdout, child.stderr]) stream.on("data", (chunk) => output.push(chunk));
    child.on("error", (error) => output.push(Buffer.from(`${error.message}\n`)));
    child.on("close", (status) => {
      console.log(`\n— ${name}`);
      process.stdout.write(Buffer.concat(output));
      resolve(status === 0);
    });
  });

/** Runs commands side by side, and shows what each has said once it is done. Ends the script when one has failed. */
export const runTogether = async (steps) => {
  const passed = await Promise.all(steps.map(runAside));
  if (passed.includes(false)) process.exit(1);
};
