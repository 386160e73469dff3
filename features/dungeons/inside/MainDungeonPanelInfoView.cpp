/*
 * Runs the panel inside a dungeon: the clock with its star rating, the tabs for battle numbers and
 * skills, the boss's bars and the inspiration. Enabled reads the current dungeon and boss from the
 * proxy and decides which parts apply. The mediator then starts the clock and reports hits and
 * inspiration. The flag timed_ links several parts: while it is false, the clock can't come back
 * with the menu and the rating gets no more updates. The boss's parts appear on a hit, and Frame
 * hides them once the bar has no boss.
 */
#include "features/dungeons/inside/MainDungeonPanelInfoView.h"

#include "config/StaticGroup.h"
#include "config/define/MsgType.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/DungeonPo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewSkillPo.h"
#include "engine/canvas/FadeGroup.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/widgets/TopBossInfo.h"
#include "features/cultivation/SkillProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/inside/MainDungeonBossViews.h"
#include "features/dungeons/inside/MainDungeonPanelInfoBattlePanelMediator.h"
#include "framework/MessagerMgr.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Numbers.h"
#include "util/RateGate.h"
#include "util/Text.h"
#include "world/characters/Monster.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void MainDungeonItem::Fields(Binder& b) { b.Part(text_name, "Text"); }

void MainDungeonItem::OnRenderer() {
  // The row's data is one skill id as text, cut from the dungeon's comma-separated list.
  const auto skill = Find<NewSkillPo>(text::Int(GetData<std::string>()));
  text_name->SetText(
      Format("<color=#01be01>{0}</color>{1}", skill->name(), SkillProxy::Instance()->createSkillDes(skill->id)));
}

void MainDungeonPanelInfoStar::Fields(Binder& b) {
  b.Part(stars, "Stars");
  b.Part(txtInfo, "InfoText");
}

void MainDungeonPanelInfoStar::SetStar(int secondsLeft) {
  struct Rating {
    int until, stars, hint;
  };
  // In ascending order, because the first limit not yet reached decides.
  static constexpr Rating kRatings[] = {{120, 3, 70002036}, {180, 2, 70002037}};
  // With a limit of 600 and 450 seconds left, 150 have passed: too late for three stars, but good
  // for two, with 30 seconds more to keep them. At exactly 120 the third star is already gone, and
  // from 180 on one star stays without a countdown.
  const int elapsed = _limitTime - secondsLeft;
  for (const Rating& rating : kRatings) {
    if (elapsed >= rating.until) continue;
    Localize(txtInfo, rating.hint, rating.until - elapsed);
    return Light(rating.stars);
  }
  Localize(txtInfo, 70002038);
  Light(1);
}

void MainDungeonPanelInfoStar::Light(int count) const {
  // The first child of each star is its lit picture. A count of 2 lights stars 0 and 1 and puts
  // out the rest.
  for (int i = 0; i < stars->ChildCount(); ++i) stars->Child(i)->Child(0)->SetActive(i < count);
}

// The panel.

void MainDungeonPanelInfoView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Toggle_Time, "Toggle_Time");
  b.Part(Text_Time, "Toggle_Time/Text_Time");
  b.Part(Image_Arrow, "Image_Arrow");
  b.Part(Panel_Hide, "Panel_Hide");
  b.Part(Panel_Show, "Panel_Show");
  b.Part(Toggle_BattleInfo, "Panel_Show/Toggle_BattleInfo");
  b.Part(Toggle_Cheat, "Panel_Show/Toggle_Cheat");
  b.Part(Panel_BattleInfo, "Panel_Show/Panel_BattleInfo");
  // The same node as Panel_BattleInfo, which is used to fade it; this is the view that the battle
  // mediator fills.
  b.Part(view_BattlePanel, "Panel_Show/Panel_BattleInfo");
  b.Part(Panel_Cheat, "Panel_Show/Panel_Cheat");
  b.Rows<MainDungeonItem>(cheats, "Panel_Show/Panel_Cheat/listContainer/List");
  b.Part(noCheats, "Panel_Show/Panel_Cheat/None");
  b.Part(Button_Quit, "Button_Quit");
  b.Part(levelHint, "Button_Quit/Panel");
  b.Part(txtLevelHint, "Button_Quit/Panel/Text");
  b.Part(Button_Sprite, "Button_Sprite");
  b.Part(txtInspire, "Button_Sprite/Text");
  b.Part(inspireTime, "Button_Sprite/time");
  b.Part(txtInspireTime, "Button_Sprite/time/time");
  b.Part(Button_NextLevel, "Button_NextLevel");
  b.Part(Panel_Star, "Panel_Star");
  b.Part(bossBar, "TopBossInfo");
  b.Part(Panel_OwnerInfo, "Panel_OwnerInfo");
  b.Part(Panel_HitInfo, "Panel_HitInfo");
  // Gives the method the name by which StartCountDownTime stops and repeats it; the strings have
  // to match.
  b.Op("UpdateTime", &MainDungeonPanelInfoView::UpdateTime);
}

void MainDungeonPanelInfoView::Created() {
  constexpr float kSecondsToFront = 0.5f;
  BaseUIView::Created();
  Toggle_Time->changed.Add([this](bool on) { ToggleTimeOnChange(on); });
  Toggle_BattleInfo->changed.Add([this](bool on) {
    MainDungeonUtil::Log(Format("点击了 战况:{0}", on));
    ShowTab(on);
  });
  // Mirrors the other toggle, so when one goes on and the other off, both handlers ask for the
  // same tab in whatever order they run.
  Toggle_Cheat->changed.Add([this](bool on) {
    MainDungeonUtil::Log(Format("点击了 秘籍:{0}", on));
    ShowTab(!on);
  });
  Init();
  MessagerMgr::getInstance().addMessageLister(this, MsgType::MAIN_UI_STATE_CHANGE,
                                              {this, &MainDungeonPanelInfoView::OnMainScreenChanged});
  // Moved behind its siblings in the list after half a second, which draws it in front of them.
  After(RefTo(this), kSecondsToFront, [this] { Node().ToLast(); });
  Notch::MovePast({RefTo(&Panel_Show->Node()), RefTo(&Panel_HitInfo->Node())});
}

void MainDungeonPanelInfoView::OnMainScreenChanged(const Any&, const Ptr<MsgArgs>& shown) {
  // The message's first parameter tells whether the main screen is shown; the whole panel follows
  // it.
  Node().SetActive(shown->paramList.at(0).As<bool>());
}

void MainDungeonPanelInfoView::Enabled() {
  const auto dungeons = MainDungeonProxy::Instance();
  const auto dungeon = dungeons->GetCurDungeonPo();
  // Set first, because the inspiration type and the choice of boss parts depend on it.
  curArtBossPo = dungeons->GetCurBossPo();
  HideBoss();
  // Needs a dungeon with a limit above 0 that hasn't ended yet.
  timed_ = dungeon && dungeon->limitTime > 0 && !dungeons->endedAt;
  if (!timed_) hideTextTime();
  const bool rated = dungeon && DungeonType::EndsAsDreamland(dungeon->type);
  if (!dungeons->endedAt) ShowPart(Panel_Star, rated);  // afterwards it stands as it fell
  // SetStar works out the time passed from this limit, so it has to be known before the clock
  // feeds the rating.
  if (rated) Panel_Star->SetLimitTime(dungeon->limitTime);
  if (curArtBossPo) NoteSender::SendNotification(NotificationConstant::CHECK_ARTBOSS_INFO, curArtBossPo);
}

void MainDungeonPanelInfoView::SwitchMenuButton(bool active) {
  ShowPart(Button_Quit, active);
  bossBar->SwitchMenuButton(active);
  // The menu alone isn't enough: a boss with inspiration type 0 keeps this button hidden, just as
  // the clock stays hidden in a dungeon without a time limit.
  ShowPart(Button_Sprite, active && GetInspireType() != 0);
  ShowPart(Button_NextLevel, false);
  ShowClock(active && timed_);
}

void MainDungeonPanelInfoView::hideExit() { ShowPart(Button_Quit, false); }

// The body and its tabs.

void MainDungeonPanelInfoView::Init() {
  ToggleTimeOnChange(false);
  ShowTab(true);
}

// Alpha only makes the group invisible. The other two flags must change with it, or an unseen
// group would still take touches.
void MainDungeonPanelInfoView::Switch(FadeGroup& group, bool on) {
  group.alpha = on ? 1 : 0;
  group.interactable = group.blocksTouches = on;
}

void MainDungeonPanelInfoView::ToggleTimeOnChange(bool expanded) {
  MainDungeonUtil::Log(Format("点击了 倒计时Tog:{0}", expanded));
  MainDungeonUtil::Log(expanded ? "展开面板" : "收起面板");
  Switch(*Panel_Show, expanded);
  Switch(*Panel_Hide, !expanded);
  Image_Arrow->Transform().SetLocalScale({expanded ? 1.0f : -1.0f, 1, 1});
  // Expanding leads back to the battle tab, whichever was open before.
  if (expanded) Toggle_BattleInfo->SetOn(true);
}

void MainDungeonPanelInfoView::ShowTab(bool battle) {
  Switch(*Panel_BattleInfo, battle);
  Switch(*Panel_Cheat, !battle);
}

// The time. It runs on while the panel is hidden.

void MainDungeonPanelInfoView::StartCountDownTime(int time) {
  curTotalTime = time;
  // Called once directly so that the text doesn't wait a second for the first tick. It counts down
  // before it displays, so a start at 90 shows 89.
  UpdateTime();
  // Ends the calls of an earlier start; otherwise two timers would run and the clock would lose
  // two seconds at a time.
  StopCalls("UpdateTime");
  CallEvery("UpdateTime", 1, 1);
}

void MainDungeonPanelInfoView::UpdateTime() {
  // Stops the count at 0. The repeated calls go on but do nothing.
  if (curTotalTime < 1) return;
  if (timed_) Panel_Star->SetStar(curTotalTime);
  curTime = --curTotalTime;
  Text_Time->SetText(ShowTimeUtil::TimeCDMS(curTime * 1000LL));
}

void MainDungeonPanelInfoView::ShowClock(bool shown) {
  ShowPart(Toggle_Time, shown);
  ShowPart(Image_Arrow, shown);
}

void MainDungeonPanelInfoView::hideTextTime() {
  // Cleared so that SwitchMenuButton can't bring the clock back. The rating then stays as it was,
  // though the seconds go on counting.
  timed_ = false;
  ShowClock(false);
  Panel_Hide->alpha = 0;
}

// The boss.

void MainDungeonPanelInfoView::ShowBossInfo(int uid) {
  const auto boss = bossBar->ShowBossInfo(uid);
  // Without a boss from the bar there is nothing to add, and without a contested boss's row the
  // bar stands alone.
  if (!boss || !curArtBossPo) return;
  if (MainDungeonProxy::IsRankedBoss(*curArtBossPo)) ShowPart(Panel_HitInfo, true);
  if (const BossType type{curArtBossPo->type}; type == BossType::JiangHu || type == BossType::KuaFu) {
    ShowPart(Panel_OwnerInfo, true);
    // Each hit that gets this far fills the owner's rows anew.
    Panel_OwnerInfo->Show(boss);
  }
}

void MainDungeonPanelInfoView::Frame() {
  constexpr int kEveryFrames = 180;
  // While the bar has no boss, its parts are hidden at intervals of 180 frames, about 3 seconds at
  // 60 frames a second, so they may linger a little after the boss is gone.
  if (!bossBar->HasBoss() && EveryNth(kEveryFrames)) HideBoss();
}

void MainDungeonPanelInfoView::HideBoss() { HideParts(bossBar, Panel_OwnerInfo, Panel_HitInfo); }

// Inspiration.

int MainDungeonPanelInfoView::GetInspireType() const { return curArtBossPo ? curArtBossPo->inspirationType : 0; }

void MainDungeonPanelInfoView::UpdateInspireTime(int times, int secondsLeft) {
  txtInspire->SetText(Format("+{0}%", times * BossTrialPoxy::kPercentPerInspiration));
  inspireTime->SetActive(secondsLeft != 0);
  // At 0 the bonus is still shown, but there is no time to count, so no cooldown is started.
  if (secondsLeft <= 0) return;
  txtInspireTime->SetText(ShowTimeUtil::TimeCDMS(secondsLeft * 1000LL));
  // The cooldown drives the text from here on: each tick rewrites it and the end hides it.
  const auto cooldown = GameCDMgr::getInstance().startCDTimer(GameCDMgr::insPireCD, static_cast<float>(secondsLeft));
  cooldown->addTimeTickListener(this, {this, &MainDungeonPanelInfoView::OnInspireTick});
  cooldown->addTimeEndListener(this, {this, &MainDungeonPanelInfoView::OnInspireEnd});
}

void MainDungeonPanelInfoView::OnInspireTick(GameCD& cooldown) {
  txtInspireTime->SetText(ShowTimeUtil::TimeCDMS(ToInt(cooldown.leftTime()) * 1000LL));
}

// Hides only the time; the percentage stays until the next update.
void MainDungeonPanelInfoView::OnInspireEnd(GameCD&) { inspireTime->SetActive(false); }

}  // namespace G
