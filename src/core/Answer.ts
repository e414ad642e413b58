/** What a question box reports; the SELECT answers come with the tick box ticked. */
export const Answer = { AGREE: 1, CANCEL: 2, AGREE_SELECT: 3, CANCEL_SELECT: 4, CLOSE_SELECT: 5 } as const;

export const agreed = (answer: unknown): boolean => answer === Answer.AGREE || answer === Answer.AGREE_SELECT;

/** A question that only its buttons close: no close button, a backdrop that takes no taps. */
export const STAYING = [false, true, false, '', 0, true] as const;
