/*
 * Declares the window for inviting friends and guild members. The panel knows only its tabs and
 * reports them through a callback; the mediator turns each report into a request for the team or
 * the group.
 */
#pragma once

#include "features/teams/TeamWindowModes.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

struct TeamMemberSVO;
class TeamTabToggle;

struct TeamInviteMemberItem : DynamicInfinityItem {
  // levelPlate is the image behind the level text; both are handed to ShowTeamLevel together.
  Ref<Image> m_ImgHead, levelPlate;
  Ref<Text> m_TxtLv, m_MemberName, m_TxtMapName;
  Ref<Button> m_BtnInvite;

  void Fields(Binder& b) override;
  void Created() override;
  void OnRenderer() override;
};

struct TeamInviteMemberPanel : BaseUIView {
  using Plat = TeamInvitePlat;
  static constexpr char kTemplate[] = "UI/TeamUI/TeamInviteMemberPanel";

  // Called with the list type when a tab goes on. The mediator assigns it after the panel was
  // created, so it has to be tested before a call.
  std::function<void(int listType)> OnSelect;
  Ref<Button> m_BtnClose;
  Ref<DynamicInfinityListRenderer> m_DList;
  Ref<engine::ToggleGroup> tabs;
  Ref<TeamTabToggle> m_TogMyFriend, m_TogBanghui;

  void Fields(Binder& b) override;
  void Created() override;
};

// The friends and guild members who can be invited into the team or the raid group.
class TeamInviteMemberMediator : public WindowMediator<TeamInviteMemberPanel> {
 public:
  TeamInviteMemberMediator();

 private:
  void Open(TeamInviteMemberPanel::Plat plat);
  bool OfGroup() const { return m_Plat == TeamInviteMemberPanel::Plat::Group; }
  // Only asks; the list arrives later with a notification that leads to ShowList.
  void RequestList(int type) const;
  void ShowList(int type);
  void Invite(const TeamMemberSVO& player) const;

  // Tells OfGroup which party the window was last opened for.
  TeamInviteMemberPanel::Plat m_Plat = TeamInviteMemberPanel::Plat::Team;
};

}  // namespace G
