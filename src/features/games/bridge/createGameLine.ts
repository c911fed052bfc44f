import { fromBase64, toBase64 } from "../../../lib/base64";
import { createQueue } from "../../../lib/createQueue";
import { wait } from "../../../lib/wait";
import { PIECE_BYTES, readWire, toWire } from "./wire";

type GameLineOptions = {
  /** Calls a function of the host page with what a JSON text says. */
  call: (name: string, json: string) => void;
  onMessage: (message: unknown) => void;
};

const PIECE = /^~(\d+):/;

const join = (pieces: readonly Uint8Array[]) => {
  const whole = new Uint8Array(pieces.reduce((length, piece) => length + piece.length, 0));
  let at = 0;
  for (const piece of pieces) {
    whole.set(piece, at);
    at += piece.length;
  }
  return whole;
};

/** The app's end of the line to the game's page. Messages arrive in the order in which they were sent. */
export const createGameLine = ({ call, onMessage }: GameLineOptions) => {
  const inTurn = createQueue();
  const arriving = new Map<number, Uint8Array[]>();
  let sent = 0;

  const arrived = (number: number) => {
    const pieces = arriving.get(number);
    arriving.delete(number);
    return pieces && join(pieces);
  };

  return {
    post: (message: object) =>
      inTurn(async () => {
        const ahead: [number, Uint8Array][] = [];
        const sendAhead = (bytes: Uint8Array) => {
          sent += 1;
          ahead.push([sent, bytes]);
          return sent;
        };
        const json = JSON.stringify(toWire({ velmoria: 1, ...message }, { sendAhead }));
        for (const [number, bytes] of ahead) {
          for (let start = 0; start < bytes.length; start += PIECE_BYTES) {
            call("velmoriaPiece", JSON.stringify([number, toBase64(bytes.subarray(start, start + PIECE_BYTES))]));
            await wait(0);
          }
        }
        call("velmoriaToGame", json);
      }),

    /** Takes a text that the host page has sent. */
    hear(text: string) {
      const number = Number(PIECE.exec(text)?.[1] ?? 0);
      if (!number) return onMessage(readWire(text, arrived));
      const pieces = arriving.get(number) ?? [];
      arriving.set(number, pieces);
      pieces.push(fromBase64(text.slice(text.indexOf(":") + 1)));
    },
  };
};
