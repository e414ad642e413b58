/** Tests: what `fetch` answers with a file that holds this text, or this as JSON; without either there is no such file. */
export const fileAnswer = (content?: unknown) => ({
  ok: content !== undefined,
  status: content === undefined ? 404 : 200,
  headers: new Headers(),
  blob: async () => ({
    text: async () => (typeof content === 'string' ? content : JSON.stringify(content)),
    arrayBuffer: async () => new ArrayBuffer(1),
  }),
});
