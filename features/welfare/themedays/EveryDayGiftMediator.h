/*
 * Declares the gift page: a card that draws one gift, the view that holds the cards and the
 * countdown, and a mediator driven by notifications alone, its handlers being private.
 */
#pragma once

#include "features/welfare/EveryDayGiftProxy.h"
#include "features/welfare/widgets/ThemeGiftCard.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct EveryDayGiftItemView : ThemeGiftCard {
  void UpdateItem(EveryDayGiftProxy::Gift& gift);
};

struct EveryDayGiftView : BaseUIView {
  static constexpr char kTemplate[] = "Template/EveryDayGift/EveryDayGiftView";

  Ref<Text> TxtCountDown;
  // In the order of the child nodes, which settles which gift each card shows.
  std::vector<Ref<EveryDayGiftItemView>> EveryDayGiftItems;

  void Fields(Binder& b) override;
};

// The sprint panel's page of the theme day's gifts.
class EveryDayGiftMediator : public WindowMediator<EveryDayGiftView> {
 public:
  EveryDayGiftMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Hide();
  void Update();
  void PointChanged(int pointId);
};

}  // namespace G
