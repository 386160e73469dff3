/*
 * Declares the shop page of soul stones, its row and the mediator that fills them. The mediator
 * hands each row an item and an obstacle text, and the row only displays them, while the rules for
 * buying stay in the mediator.
 */
#pragma once

#include "features/mounts/SoulStoneExchangeProxy.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;

struct SoulStoneExchangeItemView : Component {
  Ref<ExtendImage> ImgIcon, EImgMoney;
  Ref<Text> TxtLevel, TxtMoney, TxtTip, TxtTextBtnExchange;
  Ref<Button> BtnExchange;
  Ref<SceneNode> GobjProps, GobjPropItem;

  // An obstacle is shown in place of the attributes.
  void Show(const SoulStoneExchangeProxy::NewStoneShopItem& item, const std::string& obstacle);
  void Fields(Binder& b) override;
};

struct HunShiExchangeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/HunShi/HunShiExchange";

  // Serves FillRows as the model for the shop's rows.
  Ref<SoulStoneExchangeItemView> GobjItem;
  Ref<ScrollView> scroll;

  void Fields(Binder& b) override;
};

// The shop of soul stones.
class HunShiExchangeMediator : public WindowMediator<HunShiExchangeView> {
 public:
  HunShiExchangeMediator();

 private:
  using Item = SoulStoneExchangeProxy::NewStoneShopItem;

  void ShowView(const Ref<SceneNode>& page);
  void Fill();
  // Returns an empty string when nothing bars the purchase.
  static std::string Obstacle(const Item& item);
  static void OnClickItemBtnExchange(const Item& item);
};

}  // namespace G
