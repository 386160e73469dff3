/*
 * Declares the window for calling members, its history rows and its mediator. The mode, set at
 * each opening, tells through OfTeam whether the call is for the team or the raid group.
 */
#pragma once

#include "features/teams/TeamWindowModes.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

struct TeamSVO;

struct CallHistoryItem : DynamicInfinityItem {
  Ref<Text> m_Txt;

  void Fields(Binder& b) override;
  void Created() override;
  void OnRenderer() override;
};

struct TeamCallPanel : BaseUIView {
  using Plat = TeamCallPlat;
  static constexpr char kTemplate[] = "UI/TeamUI/TeamCallPanel";

  Ref<engine::TextInput> m_InputSpeak;
  // channelLabel sits on the recruit button and changes with the mode, as m_TxtStatic does.
  Ref<Text> m_TxtLeftWords, m_TxtTarget, m_TxtStatic, channelLabel;
  Ref<Button> m_BtnClose, m_BtnHis, m_BtnTeamChannel, m_BtnBanghuiChannel;
  Ref<SceneNode> m_GoHisListContainer;
  Ref<DynamicInfinityListRenderer> m_DL;

  void Fields(Binder& b) override;
};

// Posts a call for members into a chat channel.
class TeamCallMediator : public WindowMediator<TeamCallPanel> {
 public:
  TeamCallMediator();

 private:
  // Limits the length of the text as u16 measures it, not the number of words; both the cut and
  // the count of what is left use it.
  static constexpr int m_IntMaxWordsCount = 10;

  void Open(TeamCallPanel::Plat plat);
  void Bind();
  bool OfTeam() const { return m_Plat == TeamCallPanel::Plat::Team; }
  void ShowHistoryAndTarget();
  void Typed(const std::string& text) const;
  void CallGuild();
  void CallRecruits();
  // Gives no result: CallGuild and CallRecruits close the window whether or not the call went out.
  void Send2Channel(int channel) const;

  TeamCallPanel::Plat m_Plat = TeamCallPanel::Plat::Team;
};

}  // namespace G
