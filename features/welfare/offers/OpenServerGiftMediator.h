/*
 * Declares the tab, the page and the mediator of the gift offers. The view numbers its tabs when
 * it is created, and the mediator keeps the number of the chosen one to redraw it on updates.
 */
#pragma once

#include "features/welfare/offers/OpenServerOfferView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class ItemCell;

// The tab of a gift.
struct OpenServerGiftItem : Component {
  Ref<Toggle> toggle;
  Ref<SceneNode> offLabel, onLabel;

  void SetId(int id) { _id = id; }
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void ShowLabel(bool on) const;

  // 0 until SetId has run; real ids start at 1.
  int _id = 0;
};

struct OpenServerGiftView : OpenServerOfferView {
  static constexpr char kTemplate[] = "Template/OpenServerGift/OpenServerGiftView";

  std::vector<Ref<OpenServerGiftItem>> listItem;
  Ref<Button> btnBuy;
  Ref<Text> txtBuy, txtPower, txtPrice;
  Ref<ExtendImage> imgText, imgIcon;
  std::vector<Ref<ItemCell>> listReward;

  void Fields(Binder& b) override;
  void Created() override;
};

// The new-server panel's page of the five gifts.
class OpenServerGiftMediator : public WindowMediator<OpenServerGiftView> {
 public:
  static constexpr char NAME[] = "OPEN_SERVER_GIFT_MEDIATOR";

  OpenServerGiftMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void HideView() { view.Close(); }
  // Draws the chosen gift again, so that a purchase shows without a change of tab.
  void UpdateView() { SelectItem(_selectId); }
  void SelectItem(int id);
  void OnBuyClick() const;

  int _selectId = 1;
};

}  // namespace G
