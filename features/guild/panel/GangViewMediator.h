#pragma once

#include "features/guild/panel/GangView.h"
#include "ui/Window.h"

namespace G {

struct GangMemberVO;
struct GuildHelp;

// The window of the player's guild: its record, members, welfare and activities, and the panels of those who run it.
class GangViewMediator : public WindowMediator<GangView> {
 public:
  GangViewMediator();

 private:
  // The window, the info page and the welfare page.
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
  void BindInfo();
  void BindWelfare();
  void ShowHelpRedPoint();
  void RefreshAll(const Any& wanted);
  void RefreshGangInfo();
  static bool MayImpeach(const GangVO& guild, int fixedPower);
  void RefreshPowerBtn();
  void FetchChangedTexts();
  void GangQuit();
  static void Ask(int titleId, int textId, std::function<void()> ok);

  // Members and applicants.
  void BindMembers();
  void InitMemberData();
  void SeletcMemberPage(bool basic);
  void MemberCountChanged();
  void RefreshMemberListData();
  void ShowMemberMenu(const GangMemberVO& member);
  void BindApplications();
  void RefreshApplyListData();
  void RefreshApplyOrResponeListData();
  void ApplicationsHandled(const Any& accepted);

  // Positions and rights.
  void BindPositions();
  void ShowZhiWeiUI(const Any& roleId);
  void refreshZhiWeiList();
  void ConfirmPosition();
  void AppointIfVacant();
  void Appoint();
  void HideZhiWeiUI();
  void BindPowers();
  void ShowPowers();
  void SelectPowerPage(int position);
  void SelectPowerButton(int right);
  void ClosePowers();

  int curPageIndex = GangView::kInfoPage;
  int _curPosition = 0;     // whose rights are shown
  Window<GuildHelp> help_;  // has a controller of its own
};

}  // namespace G
