/*
 * Declares the daily login page: a reward slot with a claim button and a mark for the current day,
 * the view that holds the slots, and the mediator that fills them.
 */
#pragma once

#include "features/events/exciting/ExcitingSlotView.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct SevenLoginItemView : ExcitingSlotView {
  Ref<Image> imgNow;
  Ref<Button> btnGet;

  void Fields(Binder& b) override;
  void SetDay(int day) const;
  // Takes the mark off as well, so ShowNow has to be called after it.
  void SetState(Claim state, const std::vector<IdNumberVo>& rewards) const;
  // Marks this item only; it does not clear the others.
  void ShowNow() const;
};

struct SevenLoginView : BaseUIView {
  static constexpr char kTemplate[] = "Template/SevenLogin/SevenLoginView";
  Ref<Text> TxtCountDown;
  Ref<SceneNode> effectRoot;
  std::vector<Ref<SevenLoginItemView>> items;

  void Fields(Binder& b) override;
};

// The page of rewards for logging in on seven days.
class SevenLoginMediator : public WindowMediator<SevenLoginView> {
 public:
  static constexpr char NAME[] = "SevenLoginMeditor";

  SevenLoginMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void InitView();
  void UpdateView();
  void CloseView() { view.Close(); }
};

}  // namespace G
