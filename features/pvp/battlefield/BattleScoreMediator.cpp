/*
 * Keeps a score board on the main layer during an activity battle. Either the ready or the start
 * notification shows it, refresh notifications rewrite the scores, and a loading scene closes it.
 * All figures come from YULActivityBattleProxy, whose runningKind decides both which scores are
 * read and which time record is used. The clock is not driven by notifications: the view reads the
 * remaining time by itself as frames go by.
 */
#include "features/pvp/battlefield/BattleScoreMediator.h"

#include "boot/BootNotes.h"
#include "config/helpers/ShowTimeUtil.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "ui/Widgets.h"
#include "util/Numbers.h"
#include "util/RateGate.h"

namespace G {

void BattleScoreView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(blue, "Panel/Blue");
  b.Part(red, "Panel/Red");
  b.Part(ownBlue, "Panel/OwnBlue");
  b.Part(ownRed, "Panel/OwnRed");
  b.Part(time, "Panel/Time");
  b.Part(flags, "Panel/Flags");
  b.Part(btnLeave, "Leave");
}

void BattleScoreView::Frame() {
  // The clock shows whole seconds, so looking at it on every tenth frame is enough.
  if (EveryNth(10)) ShowTime();
}

void BattleScoreView::ShowTime() const {
  const auto model = YULActivityBattleProxy::Instance();
  const auto battle = model->battle.DictTimeRecord.find(model->runningKind);
  // With no time record for the running kind there is nothing to count down, and a fixed text
  // takes the clock's place.
  if (battle == model->battle.DictTimeRecord.end()) return Localize(time, 70002551);
  // Time that has run out stays at zero: a remainder of -3 is shown as 0, not as a negative clock.
  time->SetText(MinSec(std::max(ToInt(battle->second.GetRemainSec()), 0)));
}

BattleScoreMediator::BattleScoreMediator() : WindowMediator("BattleScoreMediator") {
  namespace N = NotificationConstant;
  using Me = BattleScoreMediator;
  On(N::UI_YULACTIVITY_PANEL_BATTLE_READY_TIME, &Me::Show);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_START_TIME, &Me::Show);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_INFO, &Me::ShowScores, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_INFO, &Me::ShowScores, When::Live);
  On(N::SHOW_LOADING_SCENE_VIEW, &Me::Close);
}

void BattleScoreMediator::Show() {
  view.Keep({.path = BattleScoreView::kTemplate, .layer = CanvasLayerOption::Main}, [this](BattleScoreView& v, bool) {
    Click(v.btnLeave, [] { SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE, "TigerDragon"); });
    // Scores and clock are filled at once, without waiting for the next refresh or the tenth
    // frame.
    ShowScores();
    v.ShowTime();
  });
}

// In the arena those whom a side has felled, on the battlefield its points.
void BattleScoreMediator::ShowScores() {
  const auto model = YULActivityBattleProxy::Instance();
  const bool inArena = model->runningKind == YULActivityBattleProxy::kArena;
  const MingGuangInfo& camps = model->battle.curMingGuangInfo;
  // In the arena the numbers cross over: blue shows the dead of the right side, red those of the
  // left.
  view->blue->SetText(std::to_string(inArena ? model->battle.rightDieNum : camps.camp1score));
  view->red->SetText(std::to_string(inArena ? model->battle.leftDieNum : camps.camp2score));
  const int camp = model->OwnCamp();
  ShowPart(view->ownBlue, camp == YULActivityBattleProxy::kBlue);
  // A camp below kBlue marks neither side; above it, red is the player's own.
  ShowPart(view->ownRed, camp > YULActivityBattleProxy::kBlue);
  // The flag line stays hidden in the arena and as long as neither camp has captured one.
  ShowPart(view->flags, !inArena && camps.camp1capture + camps.camp2capture > 0);
  Localize(view->flags, 70002552, camps.camp1capture, camps.camp2capture);
}

}  // namespace G
