/** The first state of the agreement's tick box, as the operator wants it. */
export const CheckType = { defalut: 0, check: 1, uncheck: 2, login_uncheck: 3 } as const;

/** Which text of the operator's agreement record is asked for; `CHECK` is the first state of the tick box. */
export const AgreeType = { USER: 0, PRIVACY: 1, CHILD: 2, THREE: 3, CHECK: 4 } as const;
