/*
 * Shows the scoreboard of a guild battle, with one list of players for each side. The same window
 * serves two occasions: during the battle it can be closed, and after it a countdown takes the
 * place of the close button. Opening fills in everything from NewGangBattleProxy, and later
 * notifications redraw just the lists or the guild scores. The view itself keeps no battle data,
 * only the seconds of the countdown.
 */
#include "features/guildbattles/battle/NewGangBattleDetailMediator.h"

#include "boot/BootNotes.h"
#include "engine/scene/Clock.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/role/NewClanType.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

void NewGangBattleSceneDetailLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txtRank, "txtRank");
  b.Part(txtClan, "txtClan");
  b.Part(txtName, "txtName");
  b.Part(txtScore, "txtScore");
  b.Part(txtKill, "txtKill");
}

// A row arrives as its index, counted from 0, and the player. Index 0 is shown as rank 1.
void NewGangBattleSceneDetailLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto player = obj.at(1).As<Ptr<GangBattlePlayer>>();
  txtRank->SetText(std::to_string(obj.at(0).As<int>() + 1));
  txtClan->SetText(NewClanType::GetClanName(player->clan));
  txtName->SetText(player->roleName);
  txtScore->SetText(std::to_string(player->score));
  txtKill->SetText(std::to_string(player->killCount));
}

void NewGangBattleSceneDetailView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtBlueName, "Bg/txtBlueName");
  b.Part(txtBlueScore, "Bg/txtBlueScore/txt");
  b.Part(txtRedName, "Bg/txtRedName");
  b.Part(txtRedScore, "Bg/txtRedScore/txt");
  b.Part(tipTime, "Bg/txtTip");
  b.Rows<NewGangBattleSceneDetailLoopItem>(blueRect, "blue/List");
  b.Rows<NewGangBattleSceneDetailLoopItem>(redRect, "red/List");
  b.Part(btnClose, "btnClose");
}

// The close button and the tip exclude each other. The tip's visibility is also what Frame goes
// by, so showing it starts the countdown.
void NewGangBattleSceneDetailView::SetEnded(bool ended) {
  constexpr float kSecondsToLeave = 10;
  ShowPart(btnClose, !ended);
  ShowPart(tipTime, ended);
  t = kSecondsToLeave;
  ShowTimeLeft();
}

void NewGangBattleSceneDetailView::Frame() {
  // Hiding the tip below 0 also ends the counting, because the next frame returns here. The text
  // therefore doesn't run on into negative seconds.
  if (!tipTime->Node().Active()) return;
  t -= Clock::DeltaTime();
  ShowTimeLeft();
  ShowPart(tipTime, t >= 0);
}

void NewGangBattleSceneDetailView::ShowTimeLeft() {
  tipTime->SetText(Format("奖励通过邮件发放，{0}秒后退出地图", ToInt(t)));
}

NewGangBattleDetailMediator::NewGangBattleDetailMediator() : WindowMediator("NEW_GANG_BATTLE_DETAIL_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = NewGangBattleDetailMediator;
  On(N::SHOW_NEW_GANG_BATTLE_SCENE_DETAIL_VIEW, &Me::ShowDuring);
  On(N::SHOW_END_NEW_GANG_BATTLE, &Me::ShowAfter);
  // ShowPlayers and ShowScores use the view without testing it, which is why they are subscribed
  // with When::Live, unlike the handlers that open or close the window.
  On(N::NEW_GANG_BATTLE_SCENE_NEW_PLAYER, &Me::ShowPlayers, When::Live);
  On(N::UPDATE_NEW_GANG_BATTLE_SCENE_PLAYERKILL, &Me::ShowPlayers, When::Live);
  On(N::UPDATE_NEW_GANG_BATTLE_SCENE_PLAYERSCORE, &Me::ShowPlayers, When::Live);
  On(N::UPDATE_NEW_GANG_BATTLE_SCENE_GANG, &Me::ShowScores, When::Live);
  On(N::SHOW_LOADING_SCENE_VIEW, &Me::Close);
}

void NewGangBattleDetailMediator::Show(bool ended) {
  view.Open({.path = NewGangBattleSceneDetailView::kTemplate, .layer = CanvasLayerOption::Window},
            [this, ended](NewGangBattleSceneDetailView& v, bool) {
              Click(v.btnClose, [this] { Close(); });
              v.txtBlueName->SetText(NewGangBattleProxy::Instance().blueGuildName);
              v.txtRedName->SetText(NewGangBattleProxy::Instance().redGuildName);
              ShowScores();
              v.blueRect->ClearCells();
              v.redRect->ClearCells();
              ShowPlayers();
              v.SetEnded(ended);
            });
}

void NewGangBattleDetailMediator::ShowScores() {
  view->txtBlueScore->SetText(std::to_string(NewGangBattleProxy::Instance().blueGuildScore));
  view->txtRedScore->SetText(std::to_string(NewGangBattleProxy::Instance().redGuildScore));
}

void NewGangBattleDetailMediator::ShowPlayers() {
  const auto& model = NewGangBattleProxy::Instance();
  for (const auto& list : {view->blueRect, view->redRect}) {
    const bool blue = list == view->blueRect;
    // Both lists are cut from the one sorted list, so a rank counts within the guild. With blue,
    // red, blue in sortPlayer, the third player becomes number 2 of the blue list.
    list->SetRows(Where(model.sortPlayer, [&](const auto& player) { return model.IsBlue(*player) == blue; }));
    list->RefreshCells();
  }
}

}  // namespace G
