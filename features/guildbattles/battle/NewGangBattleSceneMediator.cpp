/*
 * Keeps the panel of a running battle in step with NewGangBattleProxy. Opening the panel draws its
 * whole state once, and after that each notification redraws the part it concerns. Kills take
 * another way: they are handed to the view, which queues them and plays them in its own time. The
 * panel goes away at the end of the battle or when a scene is loading.
 */
#include "features/guildbattles/battle/NewGangBattleSceneMediator.h"

#include "boot/BootNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "util/Lists.h"
#include "world/scene/SceneController.h"

namespace G {

NewGangBattleSceneMediator::NewGangBattleSceneMediator() : WindowMediator("NEW_GANG_BATTLE_SCENE_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = NewGangBattleSceneMediator;
  On(N::SHOW_NEW_GANG_BATTLE_SCENE_VIEW, &Me::showView);
  // The When::Live handlers use the view without a test. OnSceneChange is subscribed without it,
  // since it has work to do even when no panel is open.
  On(N::NEW_GANG_BATTLE_SCENE_NEW_PLAYER, &Me::OnNewPlayer, When::Live);
  On(N::UPDATE_NEW_GANG_BATTLE_SCENE_PLAYERSCORE, &Me::updatePlayerRect, When::Live);
  On(N::UPDATE_NEW_GANG_BATTLE_SCENE_GANG, &Me::updateGang, When::Live);
  On(N::SHOW_NEW_GANG_BATTLE_KILL, &Me::displayKillNum, When::Live);
  On(N::UPDATE_NEW_GANG_BATTLE_REWARD, &Me::updateReward, When::Live);
  On(N::SHOW_END_NEW_GANG_BATTLE, &Me::HideUI);
  On(N::SHOW_LOADING_SCENE_VIEW, &Me::OnSceneChange);
}

void NewGangBattleSceneMediator::showView() {
  view.Open({.path = NewGangBattleSceneView::kTemplate, .layer = CanvasLayerOption::Main},
            [this](NewGangBattleSceneView&, bool) { InitView(); });
}

// Draws everything from the proxy, because what changed before the panel was open has not been
// drawn. Names are set here alone; scores, players and the reward have their own updates later.
void NewGangBattleSceneMediator::InitView() {
  view->CountDownToStart();
  addEvent();
  view->txtBlueName->SetText(NewGangBattleProxy::Instance().blueGuildName);
  view->txtRedName->SetText(NewGangBattleProxy::Instance().redGuildName);
  updateGang();
  view->scrollRect->ClearCells();
  updatePlayerRect();
  updateReward();
}

void NewGangBattleSceneMediator::addEvent() {
  namespace N = NotificationConstant;
  // One of the two buttons slides with the player list, and the other stands outside it and is
  // switched by FoldPlayers. Both lead to the same scoreboard.
  for (const auto& button : {view->btnDetail, view->btnDetail2}) {
    Click(button, [] { SendNotification(N::SHOW_NEW_GANG_BATTLE_SCENE_DETAIL_VIEW); });
  }
  Click(view->btnArrow, [this] { view->FoldPlayers(); });
  Click(view->btnLeave, [] { SendNotification(N::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE); });
  ClickEnabled(view->btnGetReward, &NewGangBattleProxy::SendC2SGuildBattleScoreReward);
}

void NewGangBattleSceneMediator::OnNewPlayer() {
  view->ShowPlayerCounts();
  updatePlayerRect();
}

void NewGangBattleSceneMediator::OnSceneChange() {
  auto& model = NewGangBattleProxy::Instance();
  // Done before the test of the view, so that the list is emptied at a scene change even without a
  // panel.
  model.waitBuilding.clear();
  if (!view) return;
  model.IsInGangBattle = false;
  HideUI();
}

void NewGangBattleSceneMediator::updatePlayerRect() {
  const auto& model = NewGangBattleProxy::Instance();
  view->scrollRect->SetRows(model.sortPlayer);
  view->scrollRect->RefreshCells();
  const auto me = model.PlayerOf(SceneController::curUid);
  // The position in the sorted list, counted from 1: the third player gets "3." before the name.
  // When the player isn't in the battle, me is null and the rank is computed but not shown.
  const auto rank = std::ranges::find(model.sortPlayer, me) - model.sortPlayer.begin() + 1;
  view->txtMyRank->SetText(me ? Format("{0}.{1}", rank, me->roleName) : "");
  view->txtMyScore->SetText(me ? std::to_string(me->score) : "");
}

void NewGangBattleSceneMediator::updateGang() {
  view->txtBlueScore->SetText(std::to_string(NewGangBattleProxy::Instance().blueGuildScore));
  view->txtRedScore->SetText(std::to_string(NewGangBattleProxy::Instance().redGuildScore));
}

// The button stands for the first reward that isn't both reached and taken.
void NewGangBattleSceneMediator::updateReward() {
  const auto& model = NewGangBattleProxy::Instance();
  const auto me = model.PlayerOf(SceneController::curUid);
  const int score = me ? me->score : 0;
  // With a score of 150, a taken reward at 100 is passed over and one at 200 is picked, as 150 is
  // below it. At 200 points it can be claimed, and once it's taken the search moves on. A
  // threshold of 0 stands for no reward left, and hides the button.
  const int threshold = FirstWhere(model.ListGetRewardInfo(), [score](const auto& reward) {
                          return score < reward.threshold || !reward.taken;
                        }).threshold;
  ShowPart(view->btnGetReward, threshold != 0);
  if (threshold == 0) return;
  const bool reached = score >= threshold;
  view->btnGetReward->interactable = reached;
  view->txtReward->SetText(reached ? "" : Localized(19911329, threshold));
  view->rewardEffect->SetActive(reached);
  if (reached) UiEffect(view->rewardEffect, "Q_MainIcon_05", {}, true, CanvasLayerOption::Main);
}

}  // namespace G
