#pragma once

#include "hud/notices/MainHintAlert.h"
#include "ui/Window.h"

namespace G {

// Shows hints and warnings for their time. A warning takes the place of a hint; a hint stands beside a warning.
class MainHintAlertMediator : public WindowMediator<MainHintAlert> {
 public:
  MainHintAlertMediator();

 private:
  void HintAtScene(int sceneId);
  void Warn(const Ptr<BattleWarning>& warning);
  void Open(std::function<void()> show);
  void UpdateHintAlertMsg(std::string_view msg, float ht);
  void UpdateWarningAlertMsg(const std::string& msg, float ht);
  RoutineHandle ShowFor(const Ref<SceneNode>& banner, float seconds);
  void Hide(const Ref<SceneNode>& banner);

  RoutineHandle corHint, corWarning;  // the latest of each
};

}  // namespace G
