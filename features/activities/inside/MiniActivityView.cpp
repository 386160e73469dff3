/*
 * Holds the panels that lie over the main screen during activities and keeps their clocks running.
 * Three kinds of timing work side by side: Frame polls the arena and the dragon tower, listeners
 * on a shared cooldown drive the countdown pictures, and the parkour and exam items renew
 * themselves about once a second. Other panels are only bound here and are filled from outside.
 * The end of the countdown sets the arena battle flag, which in turn lets UpdateArena show the
 * time left.
 */
#include "features/activities/inside/MiniActivityView.h"

#include "config/StaticGroup.h"
#include "config/define/MsgType.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewMonsterPo.h"
#include "engine/canvas/FadeGroup.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/bosses/widgets/BossRevivalTip.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/widgets/DragonTowerInfo.h"
#include "features/dungeons/widgets/ExpTrialInfo.h"
#include "features/dungeons/widgets/NineTowersInfo.h"
#include "features/games/ImperialExaminationProxy.h"
#include "features/sidedungeons/widgets/DefendFBView.h"
#include "framework/MessagerMgr.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/RateGate.h"
#include "util/Span.h"
#include "world/WorldNotes.h"
#include "world/combat/GameCDMgr.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"

namespace G {

void MiniActivityView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(DefendFBView, "rightTop/DefendFBView");
  b.Part(defendFBNewView, "rightTop/DefendFBNewView");
  b.Part(expTrialInfo, "ExpTrialInfo");
  b.Part(nineTowersInfo, "NineTower");
  b.Part(dragonTowerInfo, "DragonTower");
  b.Part(BossRevivalTip, "BossRevivalTip");
  b.Part(tranArena, "ArenaInfo");
  b.Part(txtArena, "ArenaInfo/BG/Text");
  b.Part(shareTimerShow, "ShareTimeView");
  b.Part(countdownPictures[0], "ShareTimeView/Content/One");
  b.Part(countdownPictures[1], "ShareTimeView/Content/Two");
  b.Part(countdownPictures[2], "ShareTimeView/Content/Three");
  b.Part(countdownPictures[3], "ShareTimeView/Content/Start");
  BindEntries(b);
  BindInspire(b);
  // Registers the method under the name that StopCalls and CallEvery use in ShowParkourItem; the
  // strings must stay the same.
  b.Op("UpdateParkourTime", &MiniActivityView::UpdateParkourTime);
}

void MiniActivityView::BindEntries(Binder& b) {
  b.Part(btnExam, "rightTop/ExamItem");
  b.Part(txtExamName, "rightTop/ExamItem/Name");
  b.Part(txtExamDes, "rightTop/ExamItem/Des");
  b.Part(txtExamCond, "rightTop/ExamItem/Cond");
  // The parkour texts may be missing from the view, which is why they are tested before use,
  // unlike the exam texts above.
  b.Field(btnParkour, "btnParkour");
  b.Field(txtParkourName, "txtParkourName");
  b.Field(txtParkourDes, "txtParkourDes");
  b.Field(txtParkourCond, "txtParkourCond");
  b.Field(txtParkourTip, "txtParkourTip");
}

void MiniActivityView::BindInspire(Binder& b) {
  b.Part(btnInspire, "ExpTrialInfo/BtnInspire");
  b.Part(imgInspireItem, "ExpTrialInfo/BtnInspire/ImgItem");
  b.Part(txtInspirePrice, "ExpTrialInfo/BtnInspire/TxtItemCount");
  b.Part(txtInspiresLeft, "ExpTrialInfo/BtnInspire/TxtInspireCount");
  b.Part(txtInspireBonus, "ExpTrialInfo/BtnInspire/TxtDemagePlusValue");
  b.Part(panelInspire, "ExpTrialInfo/InspireView");
  b.Part(btnCloseInspire, "ExpTrialInfo/InspireView/bg/closeBtn");
  b.Part(btnCancelInspire, "ExpTrialInfo/InspireView/bg/noBtn");
  b.Part(btnConfirmInspire, "ExpTrialInfo/InspireView/bg/comfirmBtn");
  b.Part(txtTotalPercentInspire, "ExpTrialInfo/InspireView/bg/type/totalBuff");
  b.Part(imgInspireIcon, "ExpTrialInfo/InspireView/bg/type/goldIcon");
  b.Part(txtInspireCount, "ExpTrialInfo/InspireView/bg/type/cost");
}

void MiniActivityView::Created() {
  BaseUIView::Created();
  // Both defence panels start hidden and wait for a notification that asks for them.
  HideParts(DefendFBView, defendFBNewView);
  MessagerMgr::getInstance().addMessageLister(this, MsgType::MAIN_UI_STATE_CHANGE,
                                              {this, &MiniActivityView::OnMainScreenChanged});
}

void MiniActivityView::OnMainScreenChanged(const Any&, const Ptr<MsgArgs>& shown) {
  // The first parameter must be a bool; it switches the whole view along with the main screen.
  Node().SetActive(shown->paramList.at(0).As<bool>());
}

void MiniActivityView::Frame() {
  // Both vanish behind a window that darkens the scene.
  if (const auto main = UIManager::GetUI("MainView")) canvasGroup()->alpha = main->canvasGroup()->alpha;
  UpdateArena();
  // One frame in five is enough for the tower. UpdateArena runs in every frame and limits only its
  // text, so that it disappears at once when the fight ends.
  if (EveryNth(5)) UpdateDragonTower();
}

bool MiniActivityView::IsArenaFight() {
  return RoleControlProxy::IsInArena() && RoleControlProxy::Instance()->GetIsInArenaBattle();
}

void MiniActivityView::UpdateArena() const {
  if (!IsArenaFight()) return tranArena->SetActive(false);
  const bool appears = !tranArena->Active();  // with the time of the last fight
  // The text is written before the node becomes visible, since it still holds the old time. After
  // that, one frame in thirty renews it.
  if ((appears || EveryNth(30)) && GameCDMgr::getInstance().getGameCD(GameCDMgr::ArenaLeftTime)) {
    txtArena->SetText(ShowTimeUtil::convertSecToStr(ToInt(CooldownLeft(GameCDMgr::ArenaLeftTime)), ""));
  }
  // While rightBottomSystemOpening holds, the node stays inactive and each frame tries again, so
  // it appears as soon as that ends.
  if (appears) tranArena->SetActive(!SystemOpenProxy::Instance()->rightBottomSystemOpening);
}

void MiniActivityView::UpdateDragonTower() const {
  const bool inside = SceneController::isInDungeon && MainDungeonProxy::IsOfType(DungeonType::DragonTower);
  // Acts only when entering or leaving, so updatePanel runs once per visit and not at each check.
  if (inside == dragonTowerInfo->Node().Active()) return;
  ShowPart(dragonTowerInfo, inside);
  if (inside) dragonTowerInfo->updatePanel();
}

// Being active only permits the buttons and the arena time; each still needs its own dungeon or
// fight. The towers' quit button is left alone outside the nine towers.
void MiniActivityView::SwitchMenuButton(bool active) const {
  ShowPart(btnInspire, active && MainDungeonProxy::IsOfType(DungeonType::ExpTrial));
  tranArena->SetActive(active && IsArenaFight());
  if (SceneController::isInDungeon && MainDungeonProxy::IsOfType(DungeonType::NineTowers)) {
    ShowPart(nineTowersInfo->btnQuit, active);
  }
}

void MiniActivityView::StartShareTime(int sec) {
  const auto countdown = GameCDMgr::getInstance().startCDTimer(GameCDMgr::CommonCountTime, static_cast<float>(sec));
  countdown->addTimeTickListener(this, {this, &MiniActivityView::OnCountdownTick});
  countdown->addTimeEndListener(this, {this, &MiniActivityView::OnCountdownEnd});
}

void MiniActivityView::OnCountdownTick(GameCD& countdown) {
  const float left = countdown.leftTime();
  // Earlier ticks change nothing, as there are only four pictures: with 10 seconds left no picture
  // is chosen, with 2 left the second is. Outside the arena 0 is passed, which hides them.
  if (left <= static_cast<float>(countdownPictures.size())) {
    SetShareTime(RoleControlProxy::IsInArena() ? ToInt(left) : 0);
  }
}

void MiniActivityView::OnCountdownEnd(GameCD&) {
  SetShareTime(0);                             // a long frame may have skipped the last tick
  if (!RoleControlProxy::IsInArena()) return;  // he has left before the fight
  // The flag is set before the notification goes out, so listeners already find the battle begun.
  RoleControlProxy::Instance()->SetIsInArenaBattle(true);
  NoteSender::SendNotification(NotificationConstant::ROLE_CONTROL_START_AUTO_ATTACK);
}

void MiniActivityView::SetShareTime(int sec) {
  // The tween is created at the first use and kept, so later ticks restart the same one instead of
  // piling up new ones on the node.
  if (!systemOpenSeq) systemOpenSeq = Tween::Scale(shareTimerShow, Vector3::One * 1.2f, 0.8f, {.kept = true});
  systemOpenSeq.Pause();
  // Everything outside 1 to 4 hides the countdown, and 0 is the value callers use for that.
  const bool shown = sec >= 1 && sec <= std::ssize(countdownPictures);
  shareTimerShow->SetActive(shown);
  if (!shown) return;
  // Counts along from 1, so that for 2 only countdownPictures[1] is active and the others are
  // switched off.
  for (int seconds = 1; const auto& picture : countdownPictures) picture->SetActive(seconds++ == sec);
  systemOpenSeq.Restart();
}

void MiniActivityView::ShowParkourItem(bool value, const std::string& name, int time) {
  // Stopping first keeps a repeated call from leaving two clocks running, and it also ends the
  // clock when the item is hidden.
  StopCalls("UpdateParkourTime");
  ShowPart(btnParkour, value);
  const auto race = G::Find<GameSystemPo>(ActivityId::kParkour);
  if (!race) return;
  if (txtParkourName) txtParkourName->SetText(race->name());
  if (txtParkourDes) Localize(txtParkourDes, 22500672, name);
  if (txtParkourTip) Localize(txtParkourTip, 22500673);
  if (!value) return;
  // Must be set before ShowParkourTime, which takes its value from this field.
  curParkourTime = time;
  ShowParkourTime();
  CallEvery("UpdateParkourTime", 1, 1);
}

void MiniActivityView::ShowParkourTime() const {
  if (!txtParkourCond) return;
  // The longer format begins above one hour; exactly one hour still takes the shorter one.
  txtParkourCond->SetText(curParkourTime > span::kHour ? KitLite::GetTimeFormatHFS(curParkourTime, false)
                                                       : KitLite::GetTimeFormatFS(curParkourTime, false));
}

void MiniActivityView::UpdateParkourTime() {
  ShowParkourTime();
  ++curParkourTime;
}

void MiniActivityView::showExamItem(bool value, const std::string& name, const std::string& time) const {
  ShowPart(btnExam, value);
  txtExamName->SetText(name);
  txtExamDes->SetText("前往" + name + "答题");
  txtExamCond->SetText(time);
}

void MiniActivityView::CountTimer() {
  // The routine never ends by itself, so the old one has to be stopped or two would write the same
  // item.
  StopRoutine(examClock_);
  examClock_ = StartRoutine(CountTime());
}

// Looks at the retrial anew in each round. A length of 0 leaves the item as it is; an ended or
// closed retrial hides it, but the loop goes on and shows it again if that changes.
Routine MiniActivityView::CountTime() {
  for (;;) {
    const bool open = YULActivityProxy::activityInOpenTime(ActivityId::kRetrial);
    const ExaminationVo& retrial = ImperialExaminationProxy::Instance()->retrialData;
    if (retrial.length > 0 && (retrial.isEnd || !open)) {
      showExamItem(false);
    } else if (retrial.length > 0) {
      const auto examiner = G::Find<NewMonsterPo>(retrial.npcId);
      // An unknown examiner gives an empty name, and the item is shown all the same. The time is
      // what has passed since the stage began: 1060 against 1000 gives 60 seconds.
      showExamItem(true, examiner ? examiner->name().Text() : "",
                   ShowTimeUtil::GetTime(GameApp::getSreverSecond() - retrial.stageTime));
    }
    // The only point where the routine gives way; without it the loop would never return to the
    // frame.
    co_await Seconds(1);
  }
}

}  // namespace G
