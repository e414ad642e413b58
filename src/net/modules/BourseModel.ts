import { Item, ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/** An item that is up for auction. */
const Product = rec({
  productId: 'L',
  itemBean: opt(Item),
  joinType: 'v',
  putOnSecStamp: 'v',
  curBiddingPrice: 'v',
  bidderList: arr('L'),
  maxBidder: 'L',
  maxBidderName: 's',
  maxBidderSid: 'v',
  banPrice: 'v',
  buyCostItemId: 'v',
  bourseSystemCfgId: 'v',
});

/** The auction house and the black market. All messages of the zone are ours, and so are all requests but 12. */
export const BourseModel = defineModel('BourseModel', 131, {
  in: {
    131002: { type: 'v', productList: list(Product) },
    131003: { type: 'v', productInfo: Product },
    131008: list({ logId: 'L', logType: 'v', subType: 'v', itemId: 'v', count: 'v', price: 'v', time: 'v' }),
    131010: list({ name: 's', buyCostItemId: 'v', productItemCfgId: 'v', productItemCount: 'v', dealPrice: 'v', time: 'v', type: 'v' }),
    131015: { type: 'v', productInfo: Product },
    131019: { itemId: 'v', count: 'v', costItemId: 'v', cost: 'v' },
    131020: 'v',
    131023: { itemList: list({ itemId: 'v', count: 'v', career: 'v', price: 'v' }) },
    131025: list(ItemBean),
  },
  out: {
    1: ['v', 'v', 'v'], // list kind, 0, 0
    12: ['b', 'L', 'v'], // bids: -, product id, price. Who is outbid gets his money back
    13: ['L', 'v'], // buys at once: product id, 1. The own bid counts towards the price
    14: ['L', 'v', 'v', 'v', 'v', 'v'], // offers something for sale: lid, count, first price, buyout price, currency, 1 to the world or 2 to the guild
    16: ['L'], // takes back what nobody has bid for: product id
    21: [arr('L')], // smelts whole stacks, for the same as 10007: lids
    22: ['v', 'v', 'v', 'v'], // equipment type, page, two filters
    26: ['v', 'v', 'v', 'v', 'v'], // the same, and the place on the page of what is bought
  },
});
