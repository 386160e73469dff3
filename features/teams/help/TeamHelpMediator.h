#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct TeamHelpPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/TeamUI/TeamHelpPanel";

  Ref<Button> m_BtnClose, m_BtnStart, m_BtnStop;
  Ref<SceneNode> m_GoTxtAni;
  Ref<Text> m_TxtReward0, m_TxtReward1, m_TxtReward2;
  Ref<Toggle> m_ToggleSet0, m_ToggleSet1, m_ToggleSet2;

  void Fields(Binder& b) override;
};

// The player's offer to help other teams, and what it has earned today.
class TeamHelpMediator : public WindowMediator<TeamHelpPanel> {
 public:
  TeamHelpMediator();

 private:
  void Open();
  void Fill();
  static std::string RewardProgress(int reward, int helps);
  void Start() const;
};

}  // namespace G
