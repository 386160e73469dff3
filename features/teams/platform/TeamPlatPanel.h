/*
 * Declares the view of the team window: five tab toggles, each with a content of its own, and two
 * callbacks that tell the owner of tab changes and refresh ticks.
 */
#pragma once

#include "features/teams/TeamWindowModes.h"
#include "ui/BaseUIView.h"

namespace G {

// Names are enough for the Ref members below; code that reaches into a content includes
// TeamPlatTabs.h.
struct TeamCorpsPlat;
struct TeamMyCorps;
struct TeamPlatMain;
struct TeamPlatNear;
struct TeamPlatSelf;
class TeamTabToggle;

// The window in which teams and raid groups are found, formed and run.
class TeamPlatPanel : public BaseUIView {
 public:
  using Plat = TeamPlat;

  static constexpr char kTemplate[] = "UI/TeamUI/TeamPlatPanel";

  // May be left unset. The nearby tab reports NearDW even when it was opened for NearWJ.
  std::function<void(Plat)> OnSelect;
  std::function<void()> OnRefresh;  // every few seconds while it is open
  Ref<Text> m_TxtTitle;
  Ref<Button> m_BtnClose;
  Ref<TeamTabToggle> m_ToPlat, m_ToNear, m_ToSelf, m_ToCorpsPlat, m_ToMyCorps;
  Ref<TeamPlatMain> m_PlatContent;
  Ref<TeamPlatNear> m_NearContent;
  Ref<TeamPlatSelf> m_SelfContent;
  Ref<TeamCorpsPlat> m_CorpsPlatContent;
  Ref<TeamMyCorps> m_MyCorpsContent;
  Ref<SceneNode> m_GoSelfTabRedPoint;

  void OpenPlatPanel(Plat plat) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;
  void Enabled() override;
  // Counterpart of Enabled(), so that no refresh runs while the window is closed.
  void Disabled() override { StopCalls(); }

 private:
  void JoinTab(TeamTabToggle& toggle, const Ref<Component>& content, Plat plat);
  void Refresh();

  Ref<engine::ToggleGroup> tabs_;
};

}  // namespace G
