#pragma once

#include "features/welfare/widgets/ThemeGiftCard.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/input/GaveWay.h"

namespace G {

struct ExcitingThemeGiftBaseVo;

struct ExcitingThemeGiftItemView : ThemeGiftCard {
  void UpdateItem(const ExcitingThemeGiftBaseVo& gift);

 private:
  int gift_ = 0;
  GaveWay gaveWay_;  // a gift that was bought, to the next one
};

struct ExcitingThemeGiftView : BaseUIView {
  static constexpr char kTemplate[] = "Template/ExcitingActivities/ExcitingThemeGiftView";
  static constexpr int kGifts = 3;

  Ref<Text> TxtCountDown;
  std::vector<Ref<ExcitingThemeGiftItemView>> EveryDayGiftItems;

  void Fields(Binder& b) override;
};

// The page of three gifts: one for gold, one for silver, one for money.
class ExcitingThemeGiftMediator : public WindowMediator<ExcitingThemeGiftView> {
 public:
  ExcitingThemeGiftMediator();
  void Hide() { view.Adopt({}); }

 private:
  void Show(const Ref<SceneNode>& page);
  void Refresh();
  void PointChanged(int pointId);
};

}  // namespace G
