export const chnNumCharA = ['零', '壹', '貳', '叁', '肆', '伍', '陆', '柒', '捌', '玖'];
const chnNumChar = ['零', '一', '二', '三', '四', '五', '六', '七', '八', '九'];
export const chnUnitChar = ['', '十', '百', '千'];
export const chnUnitSection = ['', '万', '亿', '万亿', '亿亿'];
export const romanNumStr = ['', 'Ⅰ', 'Ⅱ', 'Ⅲ', 'Ⅳ', 'Ⅴ', 'Ⅵ', 'Ⅶ', 'Ⅷ', 'Ⅸ', 'Ⅹ'];

/** Up to four digits as a numeral; zeros within it are said once, zeros at its end not at all. */
function section(value: number, digits: readonly string[]): string {
  let text = '';
  let zeros = false;
  for (let place = 0; value > 0; place++, value = Math.floor(value / 10)) {
    const digit = value % 10;
    if (digit === 0) zeros = text !== '';
    else {
      text = digits[digit]! + chnUnitChar[place] + (zeros ? digits[0] : '') + text;
      zeros = false;
    }
  }
  return text;
}

/** A whole number as a numeral, in sections of four digits. */
function numeral(value: number, digits: readonly string[]): string {
  if (!(value > 0)) return digits[0]!;
  let text = '';
  for (let unit = 0, rest = Math.floor(value); rest > 0; unit++, rest = Math.floor(rest / 10_000)) {
    const part = rest % 10_000;
    if (part === 0) continue;
    const gap = text !== '' && (Math.floor(value) / 10_000 ** (unit - 1)) % 10_000 < 1000;
    text = section(part, digits) + chnUnitSection[unit] + (gap ? digits[0] : '') + text;
  }
  return text;
}

/** In the capital digits of documents: 12 is "壹十貳". */
export const SectionToChineseA = (value: number): string => numeral(value, chnNumCharA);

/** In ordinary digits, as days and stages are counted: 12 is "十二". */
export const SectionToChinese = (value: number): string => numeral(value, chnNumChar).replace(/^一十/, '十');

/** 1 to 9 in Roman numerals. */
export const getNumberToRomon = (value: number): string => (value >= 1 && value <= 9 ? romanNumStr[value]! : '');

/** Hundredths of a percent as a percent, with as many decimals as it needs: 1550 is "15.5". */
export const attributePer = (value: number): string => {
  const percent = value / 100;
  return Number.isInteger(percent) ? String(percent) : percent.toFixed(Number.isInteger(value / 10) ? 1 : 2);
};

export const attBigNumShow = (value: number): string => String(value);
export const isInteger = (value: number): boolean => Number.isInteger(value);
