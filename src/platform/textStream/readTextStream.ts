/** The text of a reply, piece by piece as it arrives. To stop early ends the request. */
export async function* readTextStream(reply: Response): AsyncGenerator<string> {
  if (!reply.body) return yield await reply.text();
  const reader = reply.body.getReader();
  const decoder = new TextDecoder();
  try {
    for (let piece = await reader.read(); !piece.done; piece = await reader.read())
      yield decoder.decode(piece.value, { stream: true });
  } finally {
    reader.cancel().catch(() => {});
  }
}
