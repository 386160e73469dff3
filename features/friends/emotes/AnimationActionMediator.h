/*
 * Declares the window of emotes and the mediator that opens, fills and closes it and plays the
 * chosen emote on the hero.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "util/RateGate.h"

namespace G {

struct ActionPo;

struct AnimationActionView : BaseUIView {
  static constexpr char kTemplate[] = "Template/AnimationAction/AnimationActionView";

  void Fields(Binder& b) override;
  void Created() override;
  static void ShowAction(SceneNode& entry, const ActionPo& action);

  Ref<SceneNode> mask, entryTemplate, list;
  Ref<Button> btnClose, btnSingle, btnDouble;
  Ref<Text> templateName;
  Ref<Image> templateIcon;
};

// Lets the hero bow, dance and the like, for all around to see.
class AnimationActionMediator : public WindowMediator<AnimationActionView> {
 public:
  AnimationActionMediator();

 private:
  void Open();
  void Bind();
  void ListActions();
  void Leave();
  void SlideOut();
  void Play(int actionId);
  // Static, so that the delayed call from Play needs no mediator.
  static void Perform(int animation);

  // Limits touches and notifications together, as both pass through Play.
  RateGate playGate_;
};

}  // namespace G
