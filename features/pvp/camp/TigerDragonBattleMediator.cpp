/*
 * Runs the panel that stays up during the tiger-dragon battle. A note starts a timer, the timer
 * opens the view, and from then on score, award and task notes redraw their own part of it. The
 * buttons only send requests or notes; what they change comes back through those same notes. Score
 * and chests are read from TigerDragonProxy at each drawing, so the mediator keeps no copy that
 * could go stale.
 */
#include "features/pvp/camp/TigerDragonBattleMediator.h"

#include "config/define/MapType.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/TigerDragonProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/Notch.h"
#include "ui/input/GoesByTap.h"
#include "util/DebugUtil.h"
#include "util/TimerMgr.h"
#include "world/scene/SceneController.h"

namespace G {

void TigerDragonInfoPanel::Fields(Binder& b) {
  b.Part(txtScore, "ScorePanel/ScoreText");
  b.Part(txtScoreLimit, "ScorePanel/ScoreLimitLabel");
  b.Part(btnGoto, "GotoPanel/GotoButton");
  TigerDragonBattleItem::BindRows(b, itemList);
}

void TigerDragonBattleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnQuit, "Button_Quit");
  b.Part(infoPanel, "InfoPanel");
  b.Part(btnAward, "InfoPanel/AwardButton");
  b.Part(btnHelp, "InfoPanel/Help");
  b.Part(tipsPanel, "Tips");
}

void TigerDragonBattleView::Created() {
  BaseUIView::Created();
  // The label is found by its type below the button, not by a path, so a second text put under the
  // button could be taken in its place.
  txtAward = btnAward->Node().Below<Text>(true);
  Notch::MovePast({RefTo(&infoPanel->Node())});
}

TigerDragonBattleMediator::TigerDragonBattleMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  using Me = TigerDragonBattleMediator;
  On(N::SHOW_CAMPBATTLE_TASK, &Me::ShowSoon);
  On(N::HIDE_TIGER_DRAGON_BATTLE_VIEW, &Me::Close);
  // These handlers use the view's parts without checking that it is there, so they are tied to
  // When::Live, unlike the two above.
  On(N::UPDATE_TIGER_DRAGON_SCORE, &Me::ShowScore, When::Live);
  On(N::UPDATE_TIGER_DRAGON_AWARD, &Me::ShowScore, When::Live);
  On(N::UPDATE_CAMPBATTLE_TASK, &Me::ShowTasks, When::Live);
  DataModelManager::RegisterDataModel(this);
}

// A show that is still pending must not open the panel after a reset.
void TigerDragonBattleMediator::Reset() { TimerMgr::Instance()->RemoveTimer(kTimer); }

void TigerDragonBattleMediator::Quit() {
  DebugUtil::log("点击了 离开按钮", DebugUtil::INFO);
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE, "TigerDragon");
}

void TigerDragonBattleMediator::GoToTarget() {
  SceneController::autoFindRoad({.findType = MapType::TYPE_NPC,
                                 .sceneId = SceneController::curScenePo->id,
                                 .monsterId = TigerDragonProxy::TargetMonster()});
}

void TigerDragonBattleMediator::TakeChest() {
  // Nothing is redrawn here: the button changes when a score or award note brings ShowScore back.
  if (const auto chest = TigerDragonProxy::Instance().FirstDue()) TigerDragonProxy::C2SCampBattleAward(*chest);
}

void TigerDragonBattleMediator::ShowSoon() {
  TimerMgr::Instance()->CreateTimerByTime(
      kTimer, [this] { Show(); }, 1, 1);
}

void TigerDragonBattleMediator::Show() {
  view.Keep({.path = TigerDragonBattleView::kTemplate}, [this](TigerDragonBattleView&, bool fresh) {
    // Clicks are bound once for each new view; the score and tasks below are drawn at every show,
    // as they may have changed meanwhile.
    if (fresh) Bind();
    ShowScore();
    ShowTasks();
  });
}

void TigerDragonBattleMediator::Bind() {
  Click(view->btnQuit, &Quit);
  Click(view->btnHelp, [this] { ShowPart(view->tipsPanel, true); });
  GoesByTap::Add(view->tipsPanel);
  Click(view->infoPanel->btnGoto, &GoToTarget);
  Click(view->btnAward, &TakeChest);
}

void TigerDragonBattleMediator::ShowScore() {
  // The button names the first chest not yet taken, but works only while some chest is due. With
  // chest 1 taken and none due, it shows the threshold of chest 2 and is disabled.
  const auto& battle = TigerDragonProxy::Instance();
  const auto next = battle.FirstUntaken();
  view->infoPanel->txtScore->SetText(Format("{0}/{1}", battle.campBattleScore, TigerDragonProxy::ScoreCap()));
  ShowPart(view->infoPanel->txtScoreLimit, battle.campBattleScore >= TigerDragonProxy::ScoreCap());
  ShowPart(view->btnAward, next.has_value());
  // With all chests taken there is no threshold to name, so the button stays hidden.
  if (!next) return;
  Localize(view->txtAward, 19911329, TigerDragonProxy::Threshold(*next));
  SetDisabled(view->btnAward, !battle.FirstDue());
}

}  // namespace G
