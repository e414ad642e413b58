/**
 * Pictures whose meaning only their window tells. One row a meaning: "element [words] = names".
 *
 * The element is one of `elements/index.ts`. In it and in the words "#" is what the name has in place of its own "#", and `{family}` is
 * a silhouette of that family. Names of a pair of states stand in rows that differ in light. A new picture joins the row of its meaning.
 */
const ROWS = `
row.on = zhizunta_tab2 jm_type_2 story_type_2 jindi_type_0 xh_sel_pagebg dailyTask_btn_d com_z_btn_1 com_z_btn_11 xd_btn btn_xinfa btn_r_2 item_01 y_zh_ts vg_item0 comJL_btn2_1 bybt_shoptab_1 jbp_#_1 btn_top_# com_z_btn_2 com_z_btn_5 gift_type_2 gift_type2_1 tab_charge#_select lefttop_bg4 gVip_select1
row.off = zhizunta_tab1 jm_type_1 story_type_1 jindi_type_1 xh_sel_pagebg1 dailyTask_btn_n com_z_btn_1_1 com_z_btn_11_1 xd_btn1 btn_xinfa2 btn_r_1 item_00 y_zh_wts vg_item1 comJL_btn2 btn_top_#_1 bybt_shoptab jbp_# com_z_btn_2_1 com_z_btn_5_1 gift_type_1 gift_type2_2 tab_charge#_normal lefttop_bg4_1 gVip_vipBtn1 gVip_vipBtn2 lbx_2_# taozhuang_# yeqian_bg1
tab.on = com_btn_page1
tab.off = com_btn_page0
check.on = y_andian_img1 y_duobei_img1 btn_duigou_02 hide_select hide_select_1 y_boss_img4 sel_yes
check.off = y_andian_img y_duobei_img btn_duigou_01 hide_unselect hide_unselect_1 y_boss_img5 sel_no
groove.on = bg_jnkan_02
groove.off = bg_jnkan_01
disc.on = btn_jnkan_02 small_fuwenbg2
disc.off = btn_jnkan_01 small_fuwenbg1
key.on:crossed-swords = y_h5h_btn3
key.off:crossed-swords = y_h5h_btn2
key.on:compass = y_h5h_btn41
key.off:compass = y_h5h_btn40
key.on:horse-head = btn_yj_1 y_h_btn4_1 y_h5_zq2
key.off:horse-head = btn_yj_0 y_h_btn4 y_h5_zq1
key.on:card-random = btn_xb_1 act_dial8
key.off:card-random = btn_xb_0 act_dial9
key.on:torch = wz_icon4
key.off:torch = wz_icon5
key.on:horned-skull = y_h5h_img33
key.off:horned-skull = y_h5h_img32
key.on:swordman = y_h5h_img35
key.off:swordman = y_h5h_img34
key.on:padlock = set_suo1
key.off:padlock = set_suo
key.off:peace-dove = y_h5h_ms0_0
key.off:three-friends = y_h5h_ms1_0
key.off:pagoda = y_h5h_ms2_0
key.off:yin-yang = y_h5h_ms3_0
key.off:shaking-hands = y_h5h_ms7_0
key.off:linked-rings = y_h5h_ms13_0
key.off:daemon-skull = y_h5h_ms#
key.off:journey = y_h5h_gw y_h5h_gw2
skill.off = y_h5h_img18 y_h5h_img19 y_h5h_img20 sk_hjd_bg
lamp.on = y_circle icon_circle_01 fw_full# ren_#
lamp.off = y_circle_bg icon_circle_02 img_fw# page_#
thread.on = fj_xian1 fabao_jl_xian fz_pvpl
thread.off = fj_xian2 fabao_jl_xian1 fz_pvpl1 comp_line# tf_line_# tianf_line_#
star.on = fb_star_0 fb_star1_0 icon_star_0# icon_lvse_0# star_ex# observe_star_# zc_star2
star.on:FF9A4A = sz_star_0
star.on:E59BFF = sz_star_1
star.on:74D6F5 = sz_star_2
star.off = fb_star_1 fb_star1_1 icon_star_0#_1 icon_lvse_00 icon_lvse_0#_2 observe_star_wh zc_star1
up.on = c_bg17
up.off = c_bg18
plus = btn_jiahao_01
arrow.right = act_pack_arrow1
arrow.left = act_pack_arrow2
button.quiet 战报 = btn_check_0
button.next 竞猜 = btn_check_1
button.next 更换 = fz_change
button.off 更换 = fz_change1
button.next 渡劫 = role_btn_dujie
button.next 装备 = role_btn_zb
button.next 专属 = role_btn_zhuanshu
button.next 热血 = role_btn_rexue
button.next 屠龙 = role_btn_tulong
button.quiet 解除投保 = unguarantee_btn
button.next 请求协助 = btn_qqxz
button.quiet 取消协助 = btn_qxxz
button.next 前往 = backflow_btn1
button.main 领取 = backflow_btn0
button.main 领取 = com_txt_klq
button.main 确定 = btn_jqzq1
seal 已领取 = y_select1 goal_ylq new_prize_wheel_lq daily_itemget
seal 已击败 = jibai_icon
seal 进行中 = jinxing_icon
title 进行中 = fz_state2 fz_ing
title.off 未开始 = fz_state1 fz_unstar
seal 已结束 = fz_state3 fz_end
seal 未激活 = zc_state1
seal 出战中 = zc_state2
seal 佩戴中 = xg_#
seal 已达成 = bg_riczy_00 goal_ydc
seal 已激活 = bg_qirifs_05
seal 可激活 = bg_qirifs_04
seal 已关注 = xz_guanzhu
title 胜 = fz_win zb_s
title.off 负 = fz_fail zb_b
title 通关成功 = word_fubentg_1
title.off 挑战失败 = word_fubentg_2
title 护送完成 = word_shenlonghy_08
title.off 护送失败 = word_shenlonghy_09
title 切割成功 = word_mingwhs_04
title.off 切割失败 = word_mingwhs_05
title 晋级成功 = word_zjzdp_6
title.off 遗憾止步 = word_zjzdp_7
title 参与奖励 = word_cyjl
title 归属奖励 = word_gsjl
title 备战开启 = fz_bzkq
title 迷阵开启 = fz_mzdq
title 下场开启 = fz_xckq
tag 会长 = fz_boss
title = fz_t# fz_d#
title 第一轮 = txt_dj1 txt_dj
title 第二轮 = txt_dj2
title 第三轮 = txt_dj3
title 距下一轮 = txt_dj4
title 准备战斗 = txt_dj5
title 即将结算 = txt_dj6
title 尚未开始 = txt_dj7
title 第#关 = cd_img_#
title 第#组 = cd_txts_# name_#
title 第#天 = fs_# act_dlday#
title #元 = vg_#
title 贵# = gVip_b#
title.off 贵# = gVip_b#_1
title 图鉴 = card_name# tulu_type_#
title 故友重逢 = backflow_txt1
title 归来有礼 = backflow_txt2
title 特惠首选 = first_show_txt0
title 终身特权 = first_show_txt1
title 免费礼包 = freeg_txt_# freeg_txt1_# freegift_txt3
title 还差 = freegift_txt4
title 魂兽入侵 = hsrq_title0 hsrq_title1 rq_name_#
title 限时活动 = jj_txt_#
title 争霸段位 = kfzb_title_#
title 敬请期待 = kuafutip_txt btn_jqqd
title 即将开启 = lefttop_advancetxt#
title 等级礼包 = levelgift_txt#
title 贵族特权 = ms_name_# spv_name_# goalvip_lb#
title 首充豪礼 = sc_title#
title 充值即送 = sc_txt#
title 今日限定 = dayLimit_name_# dayLimit_txt_#
title 超值直购 = zhigou_name_# zhigou_txt_# zhiGou_txt_# img_lgzg_#
title 投资返利 = touzi_txt_#
title 竞拍 = title_bidding
title 灵符兑换 = title_lfdh
title 魔神 = ms_title_# word_title_#
title 青龙 = shengShou_name_0
title 白虎 = shengShou_name_1
title 朱雀 = shengShou_name_2
title 玄武 = shengShou_name_3
title 星辰 = xingcheng_name_#
title 神兵 = wsName_#
title 战灵 = zl_name#
title 足迹 = word_foot_# foot_hl
title 戒指 = ring_hl
title 地图 = zm_name#
title 首领 = y_union_b#
title 坐骑首领 = zqboss_name#
title 跟随 = word_zhaohuanwu_01
title 战斗 = word_zhaohuanwu_02
title 锁定 = word_zhaohuanwu_03
title 休息 = word_zhaohuanwu_04
title 战士 = word_create_job_01_chosen tlt_ski_career1 kf_worldboss_zy1
title 法师 = word_create_job_02_chosen tlt_ski_career2 kf_worldboss_zy2
title 道士 = word_create_job_03_chosen tlt_ski_career3 kf_worldboss_zy3
title.off 战士 = word_create_job_01
title.off 法师 = word_create_job_02
title.off 道士 = word_create_job_03
title 当前属性 = fs_curAttr
title 下阶属性 = fs_nextAttr
title 分享有礼 = y_share1 y_share2
title 解除投保 = insure_words
title 加载中 = bar_txt
title 巅峰赛季 = banner_txt1
title 段位争锋 = banner_txt2
title 等级冲榜 = word_dj
title 消费冲榜 = word_xfjj
title 进阶冲榜 = word_yp
title 勋章冲榜 = word_xz
title 阵法冲榜 = word_zf
title 装备冲榜 = word_zbcb
title 暴击 = plus_#
title 雷神 = thor_ds#
title 铸魂 = y_zh_#
mark.sure 必掉 = icon_bidiao
mark.sure 佩戴中 = xg_cdz
mark.sure 穿戴中 = com_txt_cdz y_com_txt_cdz
mark.tie 限时 = com_txt_xs
mark.chance 概率 = icon_gailv ngrid_gailv
mark.chance 协助 = icon_xiezhu assist_icon assist_icon1
mark.tie 连战 = icon_lianzhan
mark.tie 大奖 = wish_dj
mark.tie 幸运 = wish_xy
mark.tie 归属 = txt_guishu
mark.tie 双倍 = txt_shuangbei
tag #折 = discount_# discount#_2
tag #阶 = num_#
tag 限定 = only_#
tag 队长 = tvt_dz
tag 队员 = tvt_dy
mark.tie 福利 = flBoss_title
tag 归属 = com_gszm
tag 预告 = actbtn_yg#
tag 新 = actbtn_new newflag
tag 新服 = zara_new
tag 热 = zara_hot
tag 关注 = xg_txt_gz
tag 仙 = shenmo_x
tag 魔 = shenmo_m
tag 战 = word_name_pz
tag 防 = word_name_pf
tag 毒 = word_name_pd
tag 评级 = txt_rank
tag 流畅 = zara_state2
tag 火爆 = zara_state3
tag 维护 = zara_state4
tag 本服 = worldboss_bf
tag 跨服 = worldboss_kf kuafu
tag 高爆 = boss_img_gb
tag 共享 = boss_img_gr
mark.tie 首领 = xl_boss_flag xl_boss_flag2
medal # = rk_r# fz_rs# fz_rank# fz_r# fz_gf# db_rank_# re_rank_# dan_# wz_i# wz_p# kf_wzzb_ch# kfzb_rank# np_level# mw_lv# bgnum_# actor_hud_20# wk_icon# icon_pinji_# shijieboss_# jieji0# ms_zanzhu_# ms_txt_# acti_rank# ioc_rank# gVip_icon#
medal = icon_worldboss#
medal 1 = df_rank_1
medal 2 = df_rank_2
digits # = shuziji_0# allf_# y_h_bitl_# y_h_jncd_# txt_sc
face:# = icon_man_# killR_wjtx# xingXiu_role_# nimg_# kfduj_add
face:#:2 = icon_woman_# fz_2#
face:#:1 = fz_1#
person:# = carrer# nimg_carrer# KFbg_career_#
point = h_red
point:6FB6F2 = h_blue
point:F4C566 = h_yellow
point:62E06A = wifi
point:8FD9F5 = unwifi
icon:moon:F4EAD3 = y_h5h_t_0 y_h5h_t_3
icon:sun:F4C566 = y_h5h_t_1 y_h5h_t_2
point:* = y_map_p_# y_map_c#
life:D3352A = red_blood
life:F0C75C = yellow_inner
life:7FDCC0 = purple_green
life = empty_blood
boss:CF4330 = monster_hp1
boss:D9822B = monster_hp2
boss:B99A2E = monster_hp3
boss:3F8F4E = monster_hp4
boss:2E86C8 = monster_hp5
boss:8C4FC4 = monster_hp6
cell.0 = equip_item equip_grid# item_zhiGou item_fuwen# wy_equip_grid item_bg_# sb_# bh_item_# tree_icon role_icon sx_type# sx_equip_type# zc_choose_type# card_showbg xyp_card_mask com_item_bg sz_grid_bg bg_longwen_02 bg_zhigou_04 baozang_item_bg
cell.locked = storageSuo antique_lock sdfc_4 icon_tyzys_01 tasklock_# bg_longwen_log xlzl_lock
inset = y_mochao_bg#
plate = qxhj_center qxhj_center1 qxhj_d cos_bg1 fz_k#
plate:CF4330 = fz_rr
plate:3C93C4 = fz_rb
plate.lit = qxhj_center_sel qxhj_d_sel
cell.# = ngrid_# bl_quality_#
icon:{slot1}:E1DAC0 = forge_j0
icon:{slot4}:E1DAC0 = forge_j1
icon:{slot5}:E1DAC0 = forge_j2
icon:{slot8}:E1DAC0 = forge_j3
icon:{slot3}:E1DAC0 = forge_j4
icon:{slot2}:E1DAC0 = forge_j6
icon:{slot7}:E1DAC0 = forge_j8
icon:{slot6}:E1DAC0 = forge_j9
ghost:{slot#} = grid_#
icon:{slot#}:E1DAC0 = forge_j#
ghost:{head} = grid_1
ghost:{neck} = grid_3
ghost:{bracer} = grid_4
ghost:{ring} = grid_6
ghost:{belt} = grid_8
ghost:{boot} = grid_9
ghost:{wing} = grid_404
ghost:{shield} = grid_415
ghost:{soul} = grid_421
ghost:{gem} = grid_723
select = layeggs_xuanzhong_# bgitem_ok c_bg15 gVip_select2
plate = zc_choose_type1 zc_choose_type2 zc_choose_type3 zc_choose_type4
plate.lit = zc_choose_type#_1
ring:* = tg_effect act_effect baFuAni#
panel = fanli_itembg1 fanli_itembg2 fs_item0 fs_item1 acti_hddtbg acti_hddtbg1 act_kuang act_kuang1 df_img_12 df_img_13 com_txt_bgi1 tree_title_bg2 valdorBoss_0
lampGlow = popcomBg2 bigworld_bg nbg_cjzy_01_2 nbg_cjzy_06
tip.# = qxtl_k_#
stage.temple = sgjt_bg#
stage:polar-star = qxtl_k_#_1
valley = zm_dx#
stage:{boss} = tz_monster# dj_map# zqboss_type_4
activity:{boss} = dragon_icon# mojie# icon_ysms icon_yssl fz_monster type_#
icon:{box} = icon_yssw icon_ysts antique_item# daily_img# vip_box# mingwen_box nmap_box
icon:chest = levelgift_box0 zm_box_0
icon:open-treasure-chest = levelgift_box1 zm_box_1
icon:{money}:FFF0C4:D08F32 = tt_coin vip_rech#
icon:coins:FFF0C4:D08F32 = bag_7
icon:two-coins:FFF0C4:D08F32 = c_korrinbi1
icon:tied-scroll:FFF0C4:D08F32 = c_zuanshi1
icon:gold-bar:FFF0C4:D08F32 = c_mifashi1
icon:horned-skull:F4EAD3:FF6A5E = img_bossjifen
icon:laurel-crown:F4EAD3:7BE37A = img_banggong
icon:trophy:FFF0C4:D08F32 = ryzc_jf
icon:card-random:F4EAD3:74D6F5 = img_xbj
icon:polar-star:FFF0C4:F4C566 = icon_xyzx
icon:{gem} = icon_yuanshi_03_# bs_item_# buff_slxm
orb:F4C566:100 = ball_# act_gx_#
icon:{weapon} = ws_# ss_# shenjian_type_#
icon:{clothes} = suit_show#
icon:{tomb} = h_tomb_icon
icon:{shield} = grid_ic_tb
icon:{gate} = nmap_tp
icon:{flag} = fz_flag# fz_zl1 fz_zl2 dragon_flag
icon:{soul} = tm_item# nmap_WNFC_p zl_icon
icon:{skill} = tianf_icon_#
icon:{boss} = nmap_SMTS_p icon_bosstj
icon:{map} = y_map_icon_0
icon:{party} = act_shendian_# baoji_db_01
icon:{horn} = yycw_icon icon_liaotiankf
emoji:# = y_c_e_#
tile:# = car_#
icon:{task} = dailyTask_icon# dailyTask_group#
icon:{skill} = talent_skill_# btn_skill#
icon:three-friends = wanka_btn1
icon:receive-money = wanka_btn2
icon:crown = wanka_btn3
icon:ticket = wanka_btn4
icon:microphone = wanka_btn5
icon:calendar = wanka_btn6
icon:laurel-crown = wanka_btn7
icon:present = wanka_btn8
screen.dawn:left = bg bg11_m splash#
screen.dawn = nbg_cjzy_02
screen.night = bg_loading
`;

/** What a known picture looks like and the words on it. */
export interface PictureMeaning {
  element: string;
  words: string;
}

const filledIn = ({ element, words }: PictureMeaning, ending: string): PictureMeaning => ({
  element: element.replace('#', ending),
  words: words.replace('#', ending),
});

const whole = new Map<string, PictureMeaning>();
const open: { name: string; test: RegExp; meaning: PictureMeaning }[] = [];

for (const row of ROWS.trim().split('\n')) {
  const [look, names] = row.split(' = ') as [string, string];
  const [element, words = ''] = look.split(' ') as [string, string?];
  const meaning = { element, words };
  for (const name of names.split(' ')) {
    if (name.includes('#')) open.push({ name, test: new RegExp(`^${name.replace('#', '(\\w*)')}$`), meaning });
    else whole.set(name, filledIn(meaning, ''));
  }
}
// The row that says most about a name wins.
open.sort((a, b) => b.name.length - a.name.length);

/** An example of each known name. */
export const exampleNames = (): string[] => [...whole.keys(), ...open.map(({ name }) => name.replace('#', '3'))];

/** The meaning of a known name; "#" is filled in. */
export function knownPicture(name: string): PictureMeaning | undefined {
  const exact = whole.get(name);
  if (exact) return exact;
  const known = open.flatMap(({ test, meaning }) => {
    const part = test.exec(name)?.[1];
    return part === undefined ? [] : [{ meaning, ending: part.replace(/^_/, '') }];
  });
  // "discount_2" is "discount_#" rather than "discount#_2" without a number.
  const { meaning, ending } = known.find(one => one.ending) ?? known[0] ?? {};
  return meaning && filledIn(meaning, ending!);
}
