/** A few picture names of each kind, for looking at. */
export const NAMES: readonly string[] = `
zhizunta_tab2 jm_type_2 zhizunta_tab1 jm_type_1 com_btn_page1 com_btn_page0 y_andian_img1 y_duobei_img1 y_andian_img y_duobei_img
bg_jnkan_02 bg_jnkan_01 btn_jnkan_02 btn_jnkan_01 y_h5h_btn3 y_h5h_btn41 y_h5h_btn2 y_h5h_btn40 btn_yj_1 y_h_btn4_1 btn_yj_0
y_h_btn4 btn_xb_1 act_dial8 btn_xb_0 act_dial9 wz_icon4 wz_icon5 y_h5h_img33 y_h5h_img35 y_h5h_img32 y_h5h_img34 set_suo1 set_suo
y_h5h_ms3 y_h5h_gw2 y_h5h_img18 y_h5h_img19 y_circle icon_circle_01 y_circle_bg icon_circle_02 fj_xian1 fabao_jl_xian fj_xian2
fabao_jl_xian1 fb_star_0 fb_star1_0 sz_star_0 sz_star_1 sz_star_2 fb_star_1 fb_star1_1 c_bg17 c_bg18 btn_jiahao_01 act_pack_arrow1
act_pack_arrow2 btn_check_0 btn_check_1 fz_change fz_change1 role_btn_dujie role_btn_zb role_btn_zhuanshu role_btn_rexue
role_btn_tulong unguarantee_btn btn_qqxz btn_qxxz backflow_btn1 backflow_btn0 btn_jqzq1 new_prize_wheel_lq daily_itemget
jibai_icon jinxing_icon fz_state2 fz_state1 fz_unstar fz_state3 fz_end zc_state1 zc_state2 xg_3 bg_riczy_00 bg_qirifs_05
bg_qirifs_04 xz_guanzhu fz_win fz_fail word_fubentg_1 word_fubentg_2 word_shenlonghy_08 word_shenlonghy_09 word_mingwhs_04
word_mingwhs_05 word_zjzdp_6 word_zjzdp_7 word_cyjl word_gsjl fz_bzkq fz_mzdq fz_xckq fz_boss txt_dj1 txt_dj2 txt_dj3 txt_dj4
txt_dj5 txt_dj6 txt_dj7 cd_img_3 cd_txts_3 fs_3 vg_3 gVip_b3 gVip_b3_1 card_name3 backflow_txt1 backflow_txt2 first_show_txt0
first_show_txt1 freeg_txt_3 freegift_txt4 hsrq_title0 jj_txt_3 kfzb_title_3 kuafutip_txt lefttop_advancetxt3 levelgift_txt3
ms_name_3 sc_title3 dayLimit_name_3 zhigou_name_3 touzi_txt_3 title_bidding title_lfdh ms_title_3 shengShou_name_3
xingcheng_name_3 wsName_3 zl_name3 word_foot_3 ring_hl zm_name3 y_union_b3 zqboss_name3 word_zhaohuanwu_03
word_create_job_01_chosen word_create_job_02_chosen word_create_job_03_chosen word_create_job_01 word_create_job_02
word_create_job_03 fs_curAttr fs_nextAttr y_share1 insure_words bar_txt banner_txt1 banner_txt2 word_dj word_xfjj word_yp word_xz
word_zf word_zbcb plus_3 thor_ds3 y_zh_3 icon_bidiao icon_gailv icon_xiezhu icon_lianzhan wish_dj wish_xy discount_3 num_3 only_3
tvt_dz tvt_dy flBoss_title com_gszm actbtn_yg3 actbtn_new zara_hot xg_txt_gz shenmo_x shenmo_m word_name_pz word_name_pf
word_name_pd txt_rank zara_state2 zara_state3 zara_state4 worldboss_bf worldboss_kf boss_img_gb boss_img_gr xl_boss_flag
xl_boss_flag2 rk_r3 fz_rs3 df_rank_1 df_rank_2 shuziji_03 allf_3 icon_man_3 killR_wjtx3 icon_woman_3 fz_23 fz_13 fz_gf3 carrer3
nimg_carrer3 h_red h_blue h_yellow y_map_p_3 y_map_c3 red_blood yellow_inner purple_green empty_blood monster_hp3 equip_item
equip_grid3 storageSuo antique_lock ngrid_3 bl_quality_3 grid_3 forge_j3 bgitem_ok c_bg15 purple_green_eff tg_effect fanli_itembg1
fanli_itembg2 popcomBg2 bigworld_bg qxtl_k_3 tz_monster3 dragon_icon3 mojie3 icon_yssw icon_ysts levelgift_box0 zm_box_0
levelgift_box1 zm_box_1 tt_coin vip_rech3 icon_yuanshi_03_3 bs_item_3 ball_3 act_gx_3 ws_3 ss_3 suit_show3 h_tomb_icon grid_ic_tb
nmap_tp fz_flag3 fz_zl1 nmap_WNFC_p zl_icon nmap_SMTS_p icon_bosstj y_map_icon_0 act_shendian_3 baoji_db_01 yycw_icon
icon_liaotiankf y_c_e_3 car_3 dailyTask_icon3 dailyTask_group3 talent_skill_3 btn_skill3 wanka_btn3 bg bg11_m bg_loading
com_z_btn_1 com_btn_close0_png com_txt_ylq2 txt_jxz com_line_white com_bg4 com_btnArrow vip_rech_other eff_bgIce bag_7
fuzhanMineFont_fnt h_hint com_selectImg3 y_blood y_exp_bar role_btn_xx icons/item/20445.png?v=3 icons/item/20446.png
icons/item/20447.png icons/item/30012.png icons/skill/1204.png icons/skill/1205.png icons/head/77.png resource/jpg/gxxbBg.png
resource/jpg/act_46.jpg resource/jpg/y_vipPanelBG.png actbtn_up_5361 actbtn_up_12 rune-sword sword_12 hammer_icon unknown Xyz
img_something
`
  .trim()
  .split(/\s+/);
