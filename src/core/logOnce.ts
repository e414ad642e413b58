const said = new Set<string>();

/** Reports a mistake in the tables: once, since rules are asked again and again. */
export function logOnce(message: string): void {
  if (said.has(message)) return;
  said.add(message);
  console.error(message);
}
