#pragma once

#include "ui/lists/DynamicInfinityItem.h"

namespace G {

struct OperateListRewardData;

// A gear of an activity: the formula of an exchange, or rewards with a button to claim or buy them.
struct OperatePageItem : DynamicInfinityItem {
  Ref<Text> titleText, leftTime, txtProgress, limitTimeBuyDes, lingQuLabel;
  Ref<SceneNode> iconFather, weiDaDao;
  Ref<Button> lingQuBtn;
  Ref<SceneNode> exchangeRoot, addSign, equalSign;  // the signs are prototypes
  Ref<Button> btnExchange;
  Ref<Image> imgExchange;
  Ref<Text> txtExchangesLeft;

  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;
  void OnRenderer() override;

 private:
  using Gear = OperateListRewardData;

  const Gear& Bound() const;
  void ShowRewards(const Gear& gear) const;
  void ShowClaim(const Gear& gear) const;
  void ShowPurchase(const Gear& gear) const;
  void setExchangeData(const Gear& gear) const;
  void buildExchange(const std::string& items, bool withOwned) const;
  void AddSign(const Ref<SceneNode>& sign) const;
  static std::string LeftText(const Gear& gear);

  void LingQuClick();
  void requestLimitTimeBuyOrExchange(const Gear& gear);
};

}  // namespace G
