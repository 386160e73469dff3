#pragma once

#include "features/guild/panel/GangView.h"
#include "ui/Window.h"

namespace G {

struct GangMemberVO;
struct GuildHelp;

// The window of the player's guild: its record, members, welfare and activities. The activities and the panels of those
// who run the guild have controllers of their own.
class GangViewMediator : public WindowMediator<GangView> {
 public:
  GangViewMediator();

 private:
  void ShowUI() { Open({}); }
  void ShowActivities();
  void Open(std::optional<int> page);  // without one the present page stays
  void InitView();
  void createTab();
  void OpenSystem();
  void SelectPage(int index);
  void SelectPageAgain() { SelectPage(curPageIndex); }
  void HideChild();
  void HideUI();
  void RefreshAll(bool wanted);
  void ApplicationsHandled(int accepted);
  void GangQuit();

  // The info page.
  void BindInfo();
  void RefreshGangInfo();
  static bool MayImpeach(const GangVO& guild, int fixedPower);
  void RefreshPowerBtn();
  void FetchChangedTexts();

  // The members.
  void BindMembers();
  void InitMemberData();
  void SeletcMemberPage(bool basic);
  void MemberCountChanged();
  void RefreshMemberListData();
  void ShowMemberMenu(const GangMemberVO& member);
  void ShowPositions(std::int64_t roleId);
  void ShowPowers();

  // The welfare page.
  void BindWelfare();
  void ShowHelpRedPoint();

  int curPageIndex = GangView::kInfoPage;
  Window<GuildHelp> help_;  // has a controller of its own
};

}  // namespace G
