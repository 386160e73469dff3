#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/DateTime.h"

namespace msg {
struct S2CSevenDayTheme;
struct SevenDayThemeGift;
}  // namespace msg

namespace G {

struct SevenDayThemeGiftPo;

// The three gifts of a theme day.
class EveryDayGiftProxy : public GameProxy, public IDataModel {
 public:
  class Gift {
   public:
    enum class Paid { Gold = 1, Jade, Money };  // the price of the last is the key of a product

    void Set(const Ptr<msg::SevenDayThemeGift>& record, Paid giftType);  // none and unknown ones change nothing
    bool IsHaveServerData() const { return bool(po_); }
    Row<SevenDayThemeGiftPo> Po() const { return po_; }
    Paid GiftType() const { return _giftType; }
    bool IsFree() const;
    bool IsBuyNull() const { return state_ == kBought; }
    bool IsCanBuy(bool isTip);  // with `isTip` the prompt of a currency that is short comes
    void OnClickBtnBuy();

   private:
    enum : int { kForSale, kBought };

    void Order();

    Row<SevenDayThemeGiftPo> po_;
    int state_ = kForSale;
    Paid _giftType = Paid::Gold;
    DateTime lastOrder_;
  };

  static EveryDayGiftProxy& Instance() { return Module<EveryDayGiftProxy>(); }
  void Init() override;
  void Reset() override { gifts = {}; }

  std::array<Gift, 3> gifts;

  bool IsOpen() const { return std::ranges::all_of(gifts, &Gift::IsHaveServerData); }
  bool IsRedPoint() const {
    return std::ranges::any_of(gifts, [](const Gift& gift) { return gift.IsFree() && !gift.IsBuyNull(); });
  }

 private:
  void RecvS2CSevenDayTheme(const msg::S2CSevenDayTheme& theme);
};

}  // namespace G
