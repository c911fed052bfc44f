/** Devices hand over a reply only once all of it has arrived. */
export async function* readTextStream(reply: Response): AsyncGenerator<string> {
  yield await reply.text();
}
