export const StringUtil = {
  /** Fills the places "{0}", "{1}" … of a format with the values, given one by one or as one list. */
  substitute(format: string, ...values: unknown[]): string {
    const list = values.length === 1 && Array.isArray(values[0]) ? values[0] : values;
    return format.replace(/\{(\d+)\}/g, (place, index) => (index in list ? String(list[index] ?? '') : place));
  },
};
