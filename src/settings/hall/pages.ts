/** Pages of the privilege hall. Gifts belong to them by these numbers, and the rows of the channels list them. */
// biome-ignore format: a list, in lines that belong together
export const TencentTingPage = {
  dt_xslb: 1, dt_mrlb: 2, dt_czlb: 3, dt_zxlb: 4, lz_xslb: 5, lz_czlb: 6, lz_tqzl: 7, lz_mrlb: 8,
  tq_viplb: 40, tq_viplb2: 41, tq_vipmrlb: 42, ljdl: 43, djlb_pub: 44, czlb_pub: 45, cw_djlb: 46, cw_mrlb: 47, cw_zsbuff: 48,
  yy_gzlb: 50, yy_dllb: 51, yy_xslb: 52, yy_zslb: 53, yy_mzlb: 54, yy_buff: 55, sg_pflb: 56,
  wxlb: 60, wxlbx: 61, nwxlbx: 62, qqlb: 63, bdsf: 101, title_buff: 65, ylw_xzhz: 66, ty_xzhz: 67,
  DAILY_GIFT: 70, WEEK_GIFT: 71, SHARE_PAGE: 72, qiandao: 73, suggest: 74, zhapian: 75, kefu: 76, yunqu360: 77,
  wk_tslb: 80, dwk_tslb: 81, qwk_tslb: 82, zwk_tslb: 83, crazy_libao: 84, ts_vip_mrvip: 85, vip_boxs: 86, vip_titles: 87,
  qywx: 603,
} as const;

/** The zone's answer to the question for the levels of the membership, which pages show. */
export const LEVELS = 139_009;

/** Pictures with a link, and notices of the login shell. */
export const isPicturePage = (page: number): boolean => page >= 600 && page <= 620;
export const FIRST_NOTICE = 900_000;

/** What a player needs on the pages of the big players, from low to high, and what they are told once they have it. */
export const RANKED_PAGES: Readonly<Record<number, { rank: number; name: string; enjoying: string }>> = {
  [TencentTingPage.qwk_tslb]: { rank: 3, name: '潜力咖', enjoying: '潜力咖特权享受中' },
  [TencentTingPage.zwk_tslb]: { rank: 4, name: '准玩咖', enjoying: '准玩咖特权享受中' },
  [TencentTingPage.wk_tslb]: { rank: 5, name: '大玩咖', enjoying: '玩咖特权享受中' },
  [TencentTingPage.dwk_tslb]: { rank: 6, name: '超级大玩咖', enjoying: '超级大玩咖特权享受中' },
};
/** The platform counts its two highest ranks from 1. */
export const rankOf = (code: number): number => ({ 1: 5, 2: 6 })[code] ?? code;
