/*
 * Fetches the trial's record before it opens the window, then keeps the window in step with each
 * new record and handles the reset and the challenge. A request to open passes through Open twice:
 * the first time it sends the fetch and sets isRequstOpenView, and the note that carries kAnswered
 * then leads to Show. A reset is remembered in resetting_ until a record with another reset count
 * arrives.
 */
#include "features/dungeons/tower/ExpTrialViewMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ExpChallengePo.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/widgets/FloorTrial.h"
#include "net/messages/Dungeons.h"
#include "ui/Widgets.h"
#include "world/InField.h"

namespace G {

ExpTrialViewMediator::ExpTrialViewMediator() : WindowMediator("ExpTrialViewMediator") {
  On(NotificationConstant::OPEN_EXPTRIAL_VIEW, &ExpTrialViewMediator::Open);
  On(NotificationConstant::EXP_SHILIAN_CUR_INFO, &ExpTrialViewMediator::Refresh, When::Live);
  // Not tied to a live window like the handler above, so a reset is settled even if the window was
  // closed in the meantime.
  On(NotificationConstant::EXP_SHILIAN_CUR_INFO, &ExpTrialViewMediator::OnInfo);
}

void ExpTrialViewMediator::Open(const std::optional<int>& state) {
  // An empty state differs from kAnswered too, so a plain request to open also fetches.
  if (state != ExpTrialProxy::kAnswered) {
    ExpTrialProxy::SendExpShilianCurInfo(ExpTrialProxy::kFetch);
    isRequstOpenView = true;
  } else if (std::exchange(isRequstOpenView, false)) {
    Show();
  }
}

void ExpTrialViewMediator::Show() {
  view.Open({.path = ExpTrialView::kTemplate, .history = true, .animation = true}, [this](ExpTrialView& window, bool) {
    Click(window.CloseBtn, [this] { Hide(); });
    Click(window.BtnReset, [this] { AskToReset(); });
    Click(window.BtnChallenge, [this] { Challenge(); });
    window.Fill(ExpTrialProxy::Instance());
  });
}

// A level that he gains behind the window may open the next floor.
void ExpTrialViewMediator::Refresh() {
  const auto& trial = ExpTrialProxy::Instance();
  const auto& info = *trial.expShilianCurInfo;
  // The short refresh is enough on the same floor; a new floor changes the requirements, the
  // rewards and the next floor's block, so everything is filled again.
  info.curFloor == view->floor ? view->Refresh(info) : view->Fill(trial);
}

void ExpTrialViewMediator::OnInfo() {
  const int resets = ExpTrialProxy::Instance().expShilianCurInfo->resetNum;
  // If the reset was confirmed at a count of 1, a record that still says 1 leaves it pending, and
  // one that says 2 ends the wait.
  if (resetting_ && resets != resetting_.questions().front()) resetting_.Take();
}

void ExpTrialViewMediator::AskToReset() {
  constexpr int kCostsParam = 570;
  const auto info = ExpTrialProxy::Instance().expShilianCurInfo;
  if (resetting_) return Tip(22500103);
  if (info->maxStar == 0) return PopTips::ShowPopTips("无需重置");
  const auto costs = StringUtil::BuildIdNumberVoList(Param(kCostsParam));
  // The count of resets so far is the index of the price: after one reset the second entry is due.
  // Past the end of the list there is no price, so nothing is asked.
  if (info->resetNum < 0 || info->resetNum >= std::ssize(costs)) return;
  const auto cost = costs.at(info->resetNum);
  const auto item = Find<NewItemPo>(cost->id);
  if (!item) return;
  Confirm("", Format("是否消耗 {0} 个 {1} 重置本层进度？重置后本层所有星级奖励可再次领取", cost->num, item->name()),
          [this, resets = info->resetNum] {
            ExpTrialProxy::SendExpShilianCurInfo(ExpTrialProxy::kResetFloor);
            resetting_.Begin(resets);
          });
}

void ExpTrialViewMediator::Challenge() {
  if (ExpTrialProxy::Instance().CanAdvance()) return EnterDungeon();
  // The player may still enter from here; declining closes the trial's window as well.
  MessageBox::Show({.title = KLocalization::GetLocalString(22500026),
                    .msg = KLocalization::GetLocalString(23210033),
                    .okAction = [this] { EnterDungeon(); },
                    .stypeType = MessageBoxStyleType::OK_CANCLE,
                    .cancleAction = [this] { Hide(); }});
}

void ExpTrialViewMediator::EnterDungeon() {
  const auto floor = ExpTrialProxy::Instance().Floor();
  if (!InField() || !floor) return;
  // The row is captured, so the dungeon requested is the one found at the click, even if the
  // record has moved on by then.
  FloorTrial::GoAlone([this, floor] {
    Hide();
    UIManager::CleanAllUIExcept();
    MainDungeonProxy::RequestEnter(floor->dungeonId);
  });
}

}  // namespace G
