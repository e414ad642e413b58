/** Who asked to look at another player: only the window that asked shows the answer. */
export const E_LookOtherPlayer_From = { rank: 0, chat_menu: 1, rank_look: 2, sbk: 3, dfs: 4, zbcb: 5 } as const;
