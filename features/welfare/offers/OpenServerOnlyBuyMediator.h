/*
 * Declares the entry, the page and the mediator of the daily offers. The mediator holds no state
 * of its own: the day comes from GameApp at each update and the offers from the proxy, while an
 * entry knows just its position.
 */
#pragma once

#include "features/welfare/OpenServerOnlyBuyProxy.h"
#include "features/welfare/offers/OpenServerOfferView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class ItemCell;

// One of the day's offers.
struct OpenServerOnlyBuyItem : Component {
  Ref<Text> txtName, txtBuy, txtOldPrice, txtPrice;
  Ref<ItemCell> itemCell;
  Ref<Button> btnBuy;
  Ref<ExtendImage> iconOldPrice, iconPrice;

  // Has to run before SteDay, which finds its offer by this position.
  void SetPos(int pos) { _pos = pos; }
  void SteDay(int day);  // a day without offers changes nothing
  void Fields(Binder& b) override;

 private:
  void OnBuyClick(int day, const OpenServerOnlyBuyProxy::Offer& offer) const;

  // 0 until SetPos has run; real positions start at 1.
  int _pos = 0;
};

struct OpenServerOnlyBuyView : OpenServerOfferView {
  static constexpr char kTemplate[] = "Template/OpenServerOnlyBuy/OpenServerOnlyBuyView";

  std::vector<Ref<OpenServerOnlyBuyItem>> listItem;

  void Fields(Binder& b) override;
  void Created() override;
};

// The new-server panel's page of today's offers.
class OpenServerOnlyBuyMediator : public WindowMediator<OpenServerOnlyBuyView> {
 public:
  static constexpr char NAME[] = "OPEN_SERVER_ONLY_BUY_MEDIATOR";

  OpenServerOnlyBuyMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void HideView() { view.Close(); }
  void UpdateView();
};

}  // namespace G
