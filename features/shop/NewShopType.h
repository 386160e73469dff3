#pragma once

namespace G {

// The tabs of the shop. Discounted goods are score goods of a tab of their own.
enum class NewShopType { Discount, Yubi, YuanBao, Money, Score };

// The score shops, as windows and tables name them.
struct NewShopSubType {
  enum : int { BangGong, ZhanGong, XiaYiZHi, MenPai, ChenXiong };
};

}  // namespace G
