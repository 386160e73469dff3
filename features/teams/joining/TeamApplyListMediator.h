/*
 * Declares the window of applicants with its rows and its mediator. One mediator serves both the
 * team and the raid group: OfTeam decides which list is read and which requests are sent.
 */
#pragma once

#include "features/teams/TeamSVO.h"
#include "features/teams/TeamWindowModes.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

struct TeamApplyItem : DynamicInfinityItem {
  Ref<Button> m_BtnAccept;
  // Despite its name, m_TxtSceneName shows the applicant's school.
  Ref<Text> m_TxtName, m_TxtLv, m_TxtSceneName;
  Ref<Image> m_ImgHead;

  void Fields(Binder& b) override;
  void Created() override;
  void OnRenderer() override;
};

struct TeamAppyListPanel : BaseUIView {
  using Plat = TeamApplyListPlat;
  static constexpr char kTemplate[] = "UI/TeamUI/TeamApplyListPanel";

  Ref<Button> m_BtnClose, m_BtnClear;
  Ref<DynamicInfinityListRenderer> m_DList;

  void Fields(Binder& b) override;
};

// Those who ask to join the player's team or raid group.
class TeamApplyListMediator : public WindowMediator<TeamAppyListPanel> {
 public:
  TeamApplyListMediator();

 private:
  void Open(TeamAppyListPanel::Plat plat);
  bool OfTeam() const { return m_Plat == TeamAppyListPanel::Plat::Team; }
  // Read anew from the proxy at each call; the mediator keeps no copy that could grow stale.
  TeamMembers Applicants() const;
  void ShowApplicants();
  void OnTeamApplicants();
  void OnGroupApplicants();
  void Accept(std::int64_t roleID);
  void Clear() const;

  // Set at each opening and kept until the next one, so it holds the last mode even after the
  // window has closed.
  TeamAppyListPanel::Plat m_Plat = TeamAppyListPanel::Plat::Team;
};

}  // namespace G
