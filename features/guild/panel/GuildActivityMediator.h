#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ScrollViewStylePage;

// The card of an activity, or an empty place.
struct GuildActivityItemView : Component {
  std::vector<Ref<SceneNode>> GobjStates;   // card, empty place
  std::vector<Ref<SceneNode>> GobjState0s;  // running, still to come, over
  Ref<Text> TxtProgress, TxtOpenTime;

  void Fields(Binder& b) override;
  void Set(int index);
};

struct GuildActivityView : BaseUIView {
  static constexpr int ALL_SHOW_NUM = 8, kOnPage = 4;

  Ref<ScrollViewStylePage> ScrollViewStylePageItems;
  std::array<Ref<GuildActivityItemView>, ALL_SHOW_NUM> itemViews;
  Ref<Button> btnLeft, btnRight;
  Ref<SceneNode> leftDot, rightDot;

  void Fields(Binder& b) override;
  void Created() override;
  void ShowDots() const;  // of what waits on the other page
};

// A page of the guild window. Its cards follow the clock.
class GuildActivityMediator : public WindowMediator<GuildActivityView> {
 public:
  GuildActivityMediator();

 private:
  static constexpr char TIMER_NAME_UPDATE_SECOND[] = "GuildActivityMediator.UpdateSecond";

  void Show(const Ref<SceneNode>& page);
  void Bind();
  void Stop();
  void UpdateSecond();
};

}  // namespace G
