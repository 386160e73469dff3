#pragma once

#include "engine/scene/Component.h"
#include "util/IdNumberVo.h"
#include "util/Names.h"

namespace G {

// Base of the cards of a theme gift: its price, its rewards, and a button until it is bought.
struct ThemeGiftCard : Component {
  struct Offer {
    int price = 0;  // for money: the key of a product
    bool forMoney = false;
    List<Ptr<IdNumberVo>> rewards;
    int state = 0;  // 1: bought
    bool canBuy = false, free = false;
    std::function<void()> buy;  // also from a grey button, to tell why not
  };

  Ref<SceneNode> GridReward, GobjRedPoint;
  Ref<Text> TxtPrice, txtBuy, TxtNull;
  Ref<Button> BtnBuy;
  std::vector<Ref<SceneNode>> gobjStates;

  void Fields(Binder& b) override;
  void Show(const Offer& offer);
  static std::string PriceOf(const Offer& offer);
};

}  // namespace G
