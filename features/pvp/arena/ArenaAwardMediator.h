#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;

// A grade and its daily honor.
struct ArenaAwardLoopItem : LoopItem {
  Ref<ExtendImage> imgLevel, imgStar;
  Ref<Text> txtName, txtHonor;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct ArenaAwardView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Arena/ArenaAwardView";

  Ref<Button> btnGet, btnExchange;
  Ref<Text> txtHonor, txtYesterdayHonor;
  Ref<SceneNode> alreadyGet;
  Ref<LoopList> awardScrollRect;

  void Fields(Binder& b) override;
};

// The arena's second tab: the honor held, yesterday's to be taken, and what each grade brings.
class ArenaAwardMediator : public WindowMediator<ArenaAwardView> {
 public:
  ArenaAwardMediator();

 private:
  void showView(const Ref<SceneNode>& page);
  void addEvent();
  void updateHonorValue();
  void initScrollRect();
  void ShowReward(bool waiting);
};

}  // namespace G
