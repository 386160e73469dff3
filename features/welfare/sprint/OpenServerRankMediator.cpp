/*
 * Runs the page of the current race: its goals and rewards, the ranking panel on top of it and the
 * shortcut to gaining power. Opening the page requests the data and shows what is already known;
 * the answers come in as notifications and redraw it. The ranking comes from a proxy that serves
 * other lists too, so wantsRanking_ records that the player asked for it here. Nearly all steps
 * need a running race and do nothing without one.
 */
#include "features/welfare/sprint/OpenServerRankMediator.h"

#include "config/records/SprintServerPo.h"
#include "engine/widgets/LoopList.h"
#include "features/pvp/NewRankProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/StrongerProxy.h"
#include "features/welfare/OpenServerRankProxy.h"
#include "features/welfare/OwnNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"
#include "util/DebugUtil.h"

namespace G {

OpenServerRankMediator::OpenServerRankMediator() : WindowMediator("OpenServerRankMediator") {
  On(NotificationConstant::SHOW_SPRINT_SERVER_VIEW, &OpenServerRankMediator::ShowView);
  On(NotificationConstant::HIDE_SPRINT_SERVER_VIEW, &OpenServerRankMediator::HideView);
  On(NotificationConstant::OPEN_SERVER_RANK_UPDATE, &OpenServerRankMediator::SetData, When::Live);
  On(NotificationConstant::UPDATE_RANK, &OpenServerRankMediator::ShowRankInfo, When::Live);
}

void OpenServerRankMediator::ShowView(const Ref<SceneNode>& page) {
  // Forgets a request from an earlier visit, so its late answer does not open the panel unasked.
  wantsRanking_ = false;
  StrongerProxy::Instance().RequestAllPower();
  OpenServerRankProxy::Instance().RequestRankInfo();  // its answer shows the power, too
  // Clicks are bound only when Adopt reports true; the data is set in either case.
  if (view.Adopt(page)) BindEvent();
  SetData();
}

void OpenServerRankMediator::BindEvent() {
  // Each handler copies its own number, from 1 upward. A reference to gear would outlive the loop.
  for (int gear = 0; const auto& button : view->btnTakeGoalRewards) Click(button, [n = ++gear] { TakeReward(n); });
  Click(view->btnCheckRank, [this] { CheckRank(); });
  Click(view->btnUpgradePower, &UpgradePower);
  Click(view->btnCloseRank, [panel = view->panelRank] { panel->SetActive(false); });
}

void OpenServerRankMediator::SetData() {
  const auto& model = OpenServerRankProxy::Instance();
  // The race is checked before the rank data is dereferenced.
  if (model.Race()) view->SetData(*model.GetRankVO());
}

void OpenServerRankMediator::ShowRankInfo() {
  const auto race = OpenServerRankProxy::Instance().Race();
  const auto ranking = NewRankProxy::Instance().rankVo;
  // The same notification can announce another list, so the id must match the race's own ranking
  // type.
  if (!race || !ranking || ranking->rankId != NewRankProxy::GetRankTypeByOpenServerRankType()) return;
  // News of the same list only renew what is open.
  if (!std::exchange(wantsRanking_, false) && !view->panelRank->Active()) return;
  Localize(view->texTitle, race->name);
  view->panelRank->SetActive(true);
  view->rankLoop->SetRows(ranking->rankList);
  view->rankLoop->RefreshCells();
  view->myRank->UpdateItem({.rank = ranking->myRankDescription,
                            .roleId = std::to_string(MyRole().roleid),
                            .name = MyRole().name(),
                            .rankInfo4 = std::to_string(ranking->myScoreDescription)});
}

void OpenServerRankMediator::TakeReward(int gear) {
  if (const auto race = OpenServerRankProxy::Instance().Race())
    OpenServerRankProxy::RequestTakeReward(race->type, gear);
}

void OpenServerRankMediator::CheckRank() {
  const auto& model = OpenServerRankProxy::Instance();
  if (!model.Race()) return;
  // Set before the request, so that the answer finds it whenever it comes.
  wantsRanking_ = true;
  NewRankProxy::SendFindRankList(NewRankProxy::GetRankTypeByOpenServerRankType());
  model.RequestRankInfo();
}

void OpenServerRankMediator::UpgradePower() {
  const auto race = OpenServerRankProxy::Instance().Race();
  if (!race) return;
  // The url has to hold a window id as a number: "120" opens window 120, while other text is
  // logged as an error.
  if (const auto window = text::TryInt(race->url)) return ElfProxy::OpenUIByID(*window);
  DebugUtil::log("数据配置错误", DebugUtil::ERROR);
}

}  // namespace G
