import { describe, expect, test, vi } from 'vitest';
import './game';
import { picture } from './picture';
import { exampleNames } from './pictureNames';

/** What a name is painted as: the element's address, without its size, and the words on it. */
const lookOf = (name: string, w = 0, h = 0, caption = ''): string => {
  const [address = '', , words = ''] = picture(name, w, h, caption).key.split('|');
  return words ? `${address} ${words}` : address;
};

describe('pictures by name', () => {
  test.each([
    ['com_z_btn_1', 'ui:row.on'],
    ['com_btn_page0', 'ui:tab.off'],
    ['btn_jnkan_02', 'ui:disc.on'],
    ['y_h5h_btn3', 'ui:key.on:crossed-swords'],
    ['c_bg17', 'ui:up.on'],
    ['h_hint', 'ui:dot'],
    ['bagHint', 'ui:dot'],
    ['ngrid_5', 'ui:cell.5'],
    ['storageSuo', 'ui:cell.locked'],
    ['com_selectImg3', 'ui:select'],
    ['com_btn_close0_png', 'ui:close'],
    ['com_txt_ylq2', 'ui:seal 已领取'],
    ['y_com_txt_cdz', 'ui:mark.sure 穿戴中'],
    ['fz_win', 'ui:title 胜'],
    ['fz_fail', 'ui:title.off 负'],
    ['cd_img_12', 'ui:title 第12关'],
    ['discount_3', 'ui:tag 3折'],
    ['discount_2', 'ui:tag 2折'],
    ['discount4_2', 'ui:tag 4折'],
    ['zara_state3_png', 'ui:tag 火爆'],
    ['rk_r2', 'ui:medal 2'],
    ['icon_woman_2', 'ui:face:2:2'],
    ['KFbg_career_1_2', 'ui:person:1_2'],
    ['empty_blood', 'ui:life'],
    ['role_btn_xyz', 'ui:button.next'],
    ['com_line_white', 'ui:rule'],
    ['com_bg4', 'ui:plate'],
    ['com_btnArrow', 'ui:arrow.right'],
    ['sz_star_1', 'ui:star.on:E59BFF'],
    ['icon_star_02_1', 'ui:star.off'],
    ['grid_5', /^ui:ghost:(robe|layered-armor|chest-armor|scale-mail|ninja-armor|cloak)$/],
    ['levelgift_box1', /^ui:icon:open-treasure-chest:/],
    ['sword_12', /^ui:icon:\S*(sword|staff|wand)/],
    ['fuzhanMineFont_fnt', 'ui:digits'],
    ['eff_bgIce', /^ui:ring:/],
    ['resource/jpg/gxxbBg.png', /^ui:scene\./],
    ['resource/jpg/tt_coin.png', /^ui:icon:/],
    ['assets/resource/icon/item/rune-sword.png?v=3', /^ui:icon:rune-sword/],
    ['assets/resource/icon/activityButton/1204.png', /^ui:activity:/],
    ['assets/resource/icon/activityButton/trophy.png', /^ui:activity:trophy:/],
    ['assets/resource/icon/item/20445.png', /^ui:icon:/],
    ['assets/resource/activity/title/77.png', 'ui:title'],
    ['assets/resource/picture/77.png', /^ui:scene/],
    ['ui:button.main', 'ui:button.main'],
  ])('%s', (name, look) => {
    if (typeof look === 'string') expect(lookOf(name)).toBe(look);
    else expect(lookOf(name)).toMatch(look);
  });

  test('the words that a window knows win, and latin names never show', () => {
    expect(lookOf('fz_win', 0, 0, '大胜')).toBe('ui:title 大胜');
    expect(lookOf('word_xyz')).toBe('ui:title');
  });

  test('the same meaning takes the shape that is asked for', () => {
    expect(lookOf('com_z_btn_2', 46, 84)).toBe('ui:tab.on');
    expect(lookOf('com_bg4', 64, 64)).toBe('ui:cell.0');
    expect(lookOf('com_bg4', 600, 380)).toBe('ui:inset');
  });

  // Which of the two is lit isn't told by the names: 0 and 1, plain and with an ending go both ways.
  test.each([
    ['com_btn_page1', 'com_btn_page0'],
    ['jindi_type_0', 'jindi_type_1'],
    ['comJL_btn2_1', 'comJL_btn2'],
    ['bybt_shoptab_1', 'bybt_shoptab'],
    ['jbp_3_1', 'jbp_3'],
    ['btn_top_3', 'btn_top_3_1'],
    ['y_andian_img1', 'y_andian_img'],
    ['hide_select', 'hide_unselect'],
    ['img/sel_yes.png', 'img/sel_no.png'],
    ['bg_jnkan_02', 'bg_jnkan_01'],
    ['btn_yj_1', 'btn_yj_0'],
    ['y_circle', 'y_circle_bg'],
    ['fj_xian1', 'fj_xian2'],
    ['fb_star_0', 'fb_star_1'],
    ['zc_star2', 'zc_star1'],
    ['c_bg17', 'c_bg18'],
    ['tab_charge30_select', 'tab_charge30_normal'],
  ])('%s is the lit one of its pair with %s', (lit, unlit) => {
    expect(lookOf(lit)).toContain('.on');
    expect(lookOf(unlit)).toBe(lookOf(lit).replace('.on', '.off'));
  });

  test('every known name leads to an element that exists', () => {
    for (const name of exampleNames()) expect(() => picture(name), name).not.toThrow();
  });

  test('any name and any size gives a picture, and the same one each time', () => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const names = [
      '',
      ' ',
      '/',
      '.png',
      '?v=2',
      'constructor',
      '__proto__',
      'ui:',
      'ui:nothing',
      '名字',
      'ngrid_253',
      'ngrid_-1',
      'http://[bad',
    ];
    for (const name of names) {
      for (const size of [0, 1, 40, 5000, -3, Number.NaN]) {
        const { w, h, key } = picture(name, size, size);
        expect(w, name).toBeGreaterThan(0);
        expect(h, name).toBeGreaterThan(0);
        expect(picture(name, size, size).key).toBe(key);
      }
    }
    warn.mockRestore();
  });
});
