#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

enum class TrialMatchResult;

// Counts the time that the player has waited for opponents.
struct DeathFightMatchView : BaseUIView {
  static constexpr char kTemplate[] = "Template/DeathFight/DeathFightMatchView";

  Ref<Text> txtMatchTime;
  Ref<SceneNode> matching;
  std::int64_t nowServerTime = 0;  // the second last shown

  void Fields(Binder& b) override;
  void Frame() override;
};

// Shows that the player is in the trial's queue, and takes the player out of it.
class DeathFightMatchMediator : public WindowMediator<DeathFightMatchView> {
 public:
  DeathFightMatchMediator();

 private:
  void Show();
  void OnResult(TrialMatchResult result);
  void Leave();
  void OnWindowsClosed();
  void OnOtherMatching();
  void OnReconnected();
};

}  // namespace G
