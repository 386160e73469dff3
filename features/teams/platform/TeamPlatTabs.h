#pragma once

#include "engine/scene/Component.h"
#include "features/teams/TeamSVO.h"

namespace G {

class DynamicInfinityListRenderer;
class TeamCorpsMemberItem;
class TeamMemberItem;
class TeamTabToggle;
class TeamTargetTree;

// What every tab about teams or raid groups has, but for that of those nearby.
struct TeamPartyTab : Component {
  Ref<SceneNode> m_BtnGroup;  // holds the usual buttons
  Ref<Button> m_BtnLeave, m_BtnCall, m_BtnApply;
  Ref<SceneNode> m_GoApplyRedPoint;
  Ref<Toggle> m_ToggDanmu;

  void Fields(Binder& b) override;
  void ShowCaptainButtons(bool captain) const;
};

// What the two tabs about teams add to it.
struct TeamMatchTab : TeamPartyTab {
  Ref<Button> m_BtnMatch, m_BtnMatchCancel, m_BtnFollow, m_BtnFollowCancel, m_BtnSelect;
  Ref<Text> m_TxtTargetName;

  void Fields(Binder& b) override;
  void SwitchMatchState(int matching) const;
  void ShowOwnPart(const Ptr<TeamSVO>& team) const;  // the buttons of a captain or of a member
};

// The teams of a target.
struct TeamPlatMain : TeamMatchTab {
  Ref<Button> m_BtnRefrush, m_BtnCreate, m_BtnSetTarget;
  Ref<DynamicInfinityListRenderer> m_ListPlatAll;
  Ref<SceneNode> m_GoNoneList;
  Ref<TeamTargetTree> m_ListPlatCata;

  void Fields(Binder& b) override;
  void SetTeams(const Teams& teams) const;
  void OfferSetTarget(bool offered) const;  // in place of the usual buttons
};

// The player's team.
struct TeamPlatSelf : TeamMatchTab {
  Ref<Button> m_BtnGo, m_BtnCallRobot;
  Ref<Toggle> m_ToggShowModel;
  std::vector<Ref<TeamMemberItem>> m_TeamMembers;
  Ref<Text> m_TxtTargetLv;

  void Fields(Binder& b) override;
  void SetMembers(const Ptr<TeamSVO>& team) const;
  void SetTargetFilterData(const TeamTargetSelectVO& filter) const;
  void HideAllModelRawImg() const;
};

// The raid groups of a target.
struct TeamCorpsPlat : TeamPartyTab {
  Ref<Button> m_BtnCreate, m_BtnSet;
  Ref<DynamicInfinityListRenderer> m_DLList;
  Ref<TeamTargetTree> m_DLCata;
  Ref<SceneNode> m_GoNull;

  void Fields(Binder& b) override;
  void SetGroups(const Teams& groups) const;
};

// The player's raid group.
struct TeamMyCorps : TeamPartyTab {
  std::vector<Ref<TeamCorpsMemberItem>> m_TeamCorpsMembers;
  Ref<Button> m_BtnSelect;
  Ref<Text> m_TxtTargetName, m_TxtTargetLv;

  void Fields(Binder& b) override;
  void SetMembers(const Ptr<TeamSVO>& group) const;
  void SetTargetFilterData(const TeamTargetSelectVO& filter) const;
};

// The teams and the players nearby.
struct TeamPlatNear : Component {
  Ref<DynamicInfinityListRenderer> m_NearList, m_NearPlayerList;
  Ref<SceneNode> m_GoNearListEmpty, m_GoNearPlayerListEmpty, m_ContentDW, m_ContentWJ;
  Ref<Button> m_BtnRefresh, m_BtnCreate, m_BtnApply1Key, m_BtnInvite1Key;
  Ref<engine::ToggleGroup> tabs;
  Ref<TeamTabToggle> m_TogNearDW, m_TogNearWJ;

  void Fields(Binder& b) override;
  void Created() override;
  void SetNearTeamDatas(const Teams& teams) const;
  void SetNearPlayerDatas(const TeamMembers& players) const;
  void OfferAllAtOnce() const;  // only a team invites, and only who has none applies
  void ShowSubTab(bool ofTeams) const;
};

}  // namespace G
