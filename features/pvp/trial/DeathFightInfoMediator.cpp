/*
 * Shows the state of a trial fight: time left, kills of both sides, a feed of events, the buff
 * count and the pictures that count the fight in. Totals are read from DeathFightProxy, while the
 * feed's lines are collected here from single messages and last until the next Show. The countdown
 * runs on its own timer, started before the view is opened, so its handlers check for the view.
 * The remaining time is worked out by the view itself, frame by frame.
 */
#include "features/pvp/trial/DeathFightInfoMediator.h"

#include "boot/BootNotes.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "engine/widgets/LoopList.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/OwnNotes.h"
#include "net/messages/Pvp.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void DeathFightKillItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txt, "Text");
}

// The cell's data is a list whose second entry is the line to show.
void DeathFightKillItem::ScrollCellContent(const List<Any>& obj) { txt->SetText(obj.at(1).As<std::string>()); }

void DeathFightInfoView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTime, "SSD_Info/Content/Time");
  b.Part(txtLeftKill, "SSD_Info/Content/Left");
  b.Part(txtRightKill, "SSD_Info/Content/Right");
  b.Part(Log, "SSD_Log");
  b.Rows<DeathFightKillItem>(loopVerticalScrollRect, "SSD_Log/Bg/Loop Vertical Scroll Rect");
  b.Part(txtBuffCount, "SSD_Log/Bg/buff/txtBuffCount");
  b.Part(Mask, "Mask");
  b.Part(countDown, "SSD_CountDown");
  b.Part(countDownReady, "SSD_CountDown/Ready");
  b.Parts(countDownNums, "SSD_CountDown/{0}", 1, 5);
  b.Part(countDownStart, "SSD_CountDown/Start");
}

void DeathFightInfoView::Created() {
  BaseUIView::Created();
  HideParts(countDown, Mask);
  Notch::MovePast({Log});
}

void DeathFightInfoView::Frame() {
  const std::int64_t now = GameApp::getSreverSecond();
  // Frames come far more often than seconds pass, so the text is only worked on when the server's
  // second has changed.
  if (std::exchange(nowServerTimeS, now) == now) return;
  // The start is in milliseconds, the rest in seconds: a start of 1000000, a length of 600 and a
  // now of 1100 leave 600 + 1000 - 1100 = 500.
  const std::int64_t left = DeathFightProxy::lastTime() + DeathFightProxy::Instance().startServerTime / 1000 - now;
  // Once the time is over, the last text stays instead of going negative.
  if (left >= 0) txtTime->SetText(MinSec(static_cast<int>(left)));
}

void DeathFightInfoView::ShowFeed(const std::vector<std::string>& lines) {
  loopVerticalScrollRect->SetRows(lines);
  loopVerticalScrollRect->RefillCells(static_cast<int>(lines.size()));  // the newest stand at the end
}

void DeathFightInfoView::ShowCountDown(int secondsLeft) {
  // Made once and replayed for each picture.
  if (!systemOpenSeq) systemOpenSeq = SceneNodeUtil::createCountAnim(countDown, 1.2f, 0.8f);
  systemOpenSeq.Pause();
  // Any number outside this range takes the whole countdown and its mask away, so 0 serves to end
  // it.
  const bool running = secondsLeft >= 1 && secondsLeft <= kReadyAt;
  countDown->SetActive(running);
  Mask->SetActive(running);
  if (!running) return;
  countDownReady->SetActive(secondsLeft == kReadyAt);
  for (int digit = 1; digit <= std::ssize(countDownNums); ++digit) {
    // Digits run one behind the seconds left, because the last second belongs to the start
    // picture: 4 left lights the 3, and 1 left lights no digit.
    At1(countDownNums, digit)->SetActive(digit == secondsLeft - 1);
  }
  countDownStart->SetActive(secondsLeft == 1);
  systemOpenSeq.Restart();
}

DeathFightInfoMediator::DeathFightInfoMediator() : WindowMediator("DEATH_FIGHT_INFO_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = DeathFightInfoMediator;
  On(N::SHOW_DEATH_FIGHT_INFO_VIEW, &Me::Show);
  // The handlers of these updates use the view unchecked, so they may only run while it is there.
  On(N::UPDATE_DEATH_FIGHT_KILL, &Me::OnKill, When::Live);
  On(N::UPDATE_DEATH_FIGHT_BUFF_GET, &Me::OnBuff, When::Live);
  On(N::UPDATE_DEATH_FIGHT_BUFF_COUNT, &Me::ShowBuffCount, When::Live);
  On(N::SHOW_LOADING_SCENE_VIEW, &Me::Close);
}

Str DeathFightInfoMediator::NameOf(std::int64_t roleId) {
  const auto* fighter = DeathFightProxy::Instance().playerDic.Find(roleId);
  // An unknown fighter gives an empty text, which callers test to leave the line out.
  if (!fighter) return {};
  return ColorUtil::buildColor(fighter->name, fighter->isTeamMate ? "87CEFA" : "FF0000");
}

void DeathFightInfoMediator::Show(int secondsToFight) {
  // Zero or less means there is nothing to count in, and only the window opens.
  if (secondsToFight > 0) StartCountDown(secondsToFight);
  // Each opening begins with an empty feed, so no line of an earlier fight is carried over.
  info.clear();
  view.Open({.path = DeathFightInfoView::kTemplate, .layer = CanvasLayerOption::Main},
            [this](DeathFightInfoView& v, bool) {
              // Updates that came before the view was there were not handled, so the current
              // totals are fetched here.
              ShowKills();
              ShowBuffCount();
              v.loopVerticalScrollRect->ClearCells();
              v.ShowFeed(info);
            });
}

void DeathFightInfoMediator::StartCountDown(int seconds) {
  const auto countDown = GameCDMgr::getInstance().startCDTimer(GameCDMgr::CommonCountTime, static_cast<float>(seconds));
  countDown->addTimeTickListener(RefTo(this), {this, &DeathFightInfoMediator::OnCountDownTick});
  countDown->addTimeEndListener(RefTo(this), {this, &DeathFightInfoMediator::OnCountDownEnd});
}

// A tick comes a little late, so it would never meet the very second at which the first picture is due.
void DeathFightInfoMediator::OnCountDownTick(GameCD& countDown) {
  const int left = ToInt(countDown.leftTime());
  // The timer may tick before the view is there or after it has closed.
  if (view && left <= DeathFightInfoView::kReadyAt) view->ShowCountDown(left);
}

// Ticks drift and may skip the last second, which would leave the screen dimmed for the whole fight.
void DeathFightInfoMediator::OnCountDownEnd(GameCD&) {
  if (view) view->ShowCountDown(0);
}

void DeathFightInfoMediator::OnKill(const Ptr<msg::S2CTrailKillMsg>& kill) {
  const Str killer = NameOf(kill->killRoleId), victim = NameOf(kill->dieRoleId);
  // The line says who killed whom and needs both names; the totals below are refreshed even if one
  // is unknown.
  if (!killer.None() && !victim.None()) AddLine(Format("{0}击杀了{1}", killer, victim));
  ShowKills();
}

void DeathFightInfoMediator::OnBuff(const Ptr<msg::S2CTrailBuffMsg>& buff) {
  // Only the line is added here, as the buff count has a note of its own.
  if (const Str fighter = NameOf(buff->roleId); !fighter.None()) AddLine(Format("{0}获得了buff", fighter));
}

void DeathFightInfoMediator::AddLine(std::string line) {
  // The lines are kept here and handed over as a whole each time, so the view needs no memory of
  // the feed.
  info.push_back(std::move(line));
  view->ShowFeed(info);
}

void DeathFightInfoMediator::ShowKills() {
  // Totals come from the proxy instead of being counted from kill messages, so a kill left out of
  // the feed still counts.
  const auto& trial = DeathFightProxy::Instance();
  view->txtLeftKill->SetText(std::to_string(trial.teamKill));
  view->txtRightKill->SetText(std::to_string(trial.enemyKill));
}

void DeathFightInfoMediator::ShowBuffCount() {
  view->txtBuffCount->SetText(std::to_string(DeathFightProxy::Instance().buffCount));
}

}  // namespace G
