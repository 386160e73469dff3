#pragma once

#include "features/teams/TeamSVO.h"
#include "features/teams/TeamWindowModes.h"
#include "features/teams/platform/TeamPlatPanel.h"
#include "ui/Window.h"

namespace G {

class ITeamTargetNode;
struct TeamMatchTab;
struct TeamPartyTab;
class TeamTargetTree;
class TeamTargetVO;

// Warns of a special buff on the player.
struct TeamBuffAlert : BaseUIView {
  static constexpr char kTemplate[] = "UI/TeamUI/TeamBuffAlert";

  Ref<Text> m_Txt;

  void Fields(Binder& b) override;
  void SetBuffText(Row<BuffPo> buff) const;
};

// Runs the team window.
class TeamPlatMediator : public WindowMediator<TeamPlatPanel> {
 public:
  using Plat = TeamPlatPanel::Plat;
  static constexpr char NAME[] = "TeamPlatMediator";

  TeamPlatMediator();

 private:
  // The window, its tabs and what it shows of the player's team and raid group.
  void Open(Plat plat);
  void Loaded(Plat plat, bool fresh, bool matches);
  void Bind();
  void RequestLists() const;
  void BindToggles();
  std::array<Ref<Toggle>, 4> Comments() const;  // a switch on each tab for one setting
  void CloseTeamPanel();
  void OnNpcDialog(bool opens);
  void ChangeTab(Plat plat);
  void OnSelect(Plat plat);
  void MatchOnceOpen() { isAutoMatch = true; }
  void OnTeamChanged();
  void SetMyTeamInfo();
  void ShowMyTarget();
  void SetOutWhenFull();
  void SetMyGroupInfo();
  void SetMyTeamSelectFilterData(const Ptr<TeamTargetSelectVO>& filter);
  void SetMyGroupSelectFilterData(const Ptr<TeamTargetSelectVO>& filter);
  void ShowRoleMatching();
  void OnTeamCreated();
  void OnGroupCreated();
  void OnTeamLeft();
  void OnGroupLeft();
  void OnApplicantsListed();
  void OnApplicantsDropped();
  void ShowApplicantPoints(bool shown) const;
  void ShowGroupApplicantPoints();
  void UpdateSelfMemberBuffAlert(const List<std::int64_t>& change);  // role, 1 for added, buff

  void Warn(TeamBuffAlert& alert, Row<BuffPo> buff);

  // The trees and the lists.
  void BindLists();
  void OnTeamList();
  void OnGroupList();
  void OnApplied();
  void OnAllTeamFilter(const Ptr<TeamTargetSelectVO>& filter) { SetAllTeamSelectFilterData(*filter, false); }
  void SetAllTeamSelectFilterData(const TeamTargetSelectVO& filter, bool needSetParent);
  void SetSelectTeamTargetTreeItemData(const ITeamTargetNode& node);
  void SetSelectCorpsTargetTreeItemData(const ITeamTargetNode& node);
  void SetAllTeamListInfo() const;
  void SetNearTeamList();
  void SetNearbyPlayers();
  static void RefreshNear();
  void OnJoined() { RefreshNear(); }
  static Ptr<TeamTargetVO> TargetToSet(const TeamTargetTree& tree);
  bool SetTeamTarget() const;
  void SetGroupTarget();
  void CreateASelectTeam();
  void CreateASelectGroup() const;
  static void Apply(const TeamSVO& team);
  void ApplyToGroup(const TeamSVO& group);
  static void Apply1Key();
  static void Invite(const TeamMemberSVO& player);
  static void Invite1Key();

  // The buttons.
  void BindTeamButtons(const TeamMatchTab& tab, TeamTargetMode mode);
  void BindGroupButtons(const TeamPartyTab& tab);
  static bool IsTrialMatching();  // each of these tells the player
  static bool MayCreateTeam();
  static bool MayMatchHere();
  static void CreateTeam();
  void RoleMatchTeamAuto(bool on);
  void MatchPlayers(bool on);
  void GoToTarget(bool closing);
  static void CallRobot();
  static void PickTarget(const Ptr<TeamSVO>& party, TeamTargetMode mode);
  static void ShowApplicants(const TeamMembers& applicants, TeamApplyListPlat plat);

  Window<TeamBuffAlert> m_BuffAlert;
  int alertedBuff_ = 0;  // of which it tells
  // The targets whose teams and raid groups are listed; at first all.
  int currentTeamCondi = -1, currentCorpCondi = 0;
  bool isAutoMatch = false;  // the next opening begins to match
  bool lastIsAuto = false;   // a team that fills up by matching sets out at once
};

}  // namespace G
