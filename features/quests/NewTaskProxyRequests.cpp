/*
 * Sends quest requests to the server and acts on the answers to three of them. Most methods only
 * pack their arguments behind a command. RenewTaskList also starts a timer that waits until the
 * hero is back and at rest, drops the quests that went unreported and takes up the errand that
 * NoteBrokenOff left in brokenOff_. The answers to the WuZheng, PVP and ZhuRong requests lead
 * through StartFirstLater, which pauses and then starts the first quest of the type.
 */
#include "boot/GameReadyProxy.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/scene/Clock.h"
#include "features/activities/YULActivityProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/NetworkProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "util/TimerMgr.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

void NewTaskProxy::RequestTaskList() { Request(ProtocolIn::CMD_TASK_LIST); }

// News of single quests may come before the answer. A server that says nothing holds nobody up for long.
void NewTaskProxy::RenewTaskList() {
  static constexpr char kTimer[] = "NewTaskProxy.RenewTaskList";
  constexpr float kPause = 0.5f, kLongest = 5;
  // The record is opened before the request goes out, so that whatever comes in after it is
  // already counted.
  reported_.emplace();
  RequestTaskList();
  const auto renewed = [this, here = SceneController::curScenePo, end = Clock::Time() + kLongest,
                        wasBack = false]() mutable {
    const auto hero = SceneController::CurrentHero();
    const bool isBack = hero && NetworkProxy::Instance().connected() && !GameReadyProxy::IsRenewing();
    const bool isLate = Clock::Time() >= end;
    // Two ticks in a row must find him back, 0.5 seconds apart, and one bad tick starts the count
    // anew. From 5 seconds on it goes ahead regardless.
    if (!(std::exchange(wasBack, isBack) && isBack) && !isLate) return;
    DropUnreported();
    // Short of the deadline isBack held, so hero isn't null here; past it he may be, and isn't
    // looked at. A busy hero leaves the timer running, and the drop above is repeated at the next
    // tick.
    if (!isLate && hero->currentStatus() != CharacterStatusType::IDLE) return;
    TimerMgr::Instance()->RemoveTimer(kTimer);
    // Taken and cleared in one go, so a break is taken up at most once, and is forgotten if he has
    // changed scenes meanwhile.
    const int id = std::exchange(brokenOff_, 0);
    if (SceneController::curScenePo == here) TakeUpAgain(id);
  };
  TimerMgr::Instance()->CreateTimerByTime(kTimer, renewed, kPause, 0);
}

void NewTaskProxy::RequestTaskAcc(int id) { Request(ProtocolIn::CMD_TASK_ACCEPT, id); }

void NewTaskProxy::RequestTaskSubmit(int id) { Request(ProtocolIn::CMD_TASK_SUBMIT, id); }

// No quest id goes along: the quest actions pass the row's taskCondition and para1.
void NewTaskProxy::RequestTaskNotify(int condition, int param) {
  Request(ProtocolIn::CMD_TASK_NOTIFY, condition, param);
}

void NewTaskProxy::RequestTaskParamActionProcess(int taskID, int process) {
  Request(ProtocolIn::CMD_TASK_PARAM_UPDATE, taskID, process);
}

void NewTaskProxy::RequestVentureTaskNotify(int condition, int value, int type) {
  Request(ProtocolIn::CMD_VENTURE_TASK_NOTIFY, condition, value, type);
}

void NewTaskProxy::RequestAccpetPersonFortune() { Request(ProtocolIn::CMD_FORTUNE_ACC); }

void NewTaskProxy::RequestRefreshPersonFortune() { Request(ProtocolIn::CMD_FORTUNE_REFRESH); }

void NewTaskProxy::RequestDropPersonLuck() { Request(ProtocolIn::CMD_FORTUNE_DROP); }

void NewTaskProxy::RequestShiMenTaskAcc() { Request(ProtocolIn::CMD_TASK_SHIMEN); }

void NewTaskProxy::RequestGuildDailyTaskAcc() { Request(ProtocolIn::CMD_GUILDRING_ACC); }

void NewTaskProxy::RequestAcceptZhuRongZh() { Request(ProtocolIn::CMD_ACC_ZHURONGZHENHUO); }

void NewTaskProxy::RequestAcceptWuZheng() { Request(ProtocolIn::CMD_ACC_WUZHENG); }

// typeIndex is a place in the '|' list of activities, counted from 0; one outside the list is
// ignored.
void NewTaskProxy::RequestAccpetPVP(int typeIndex) const {
  constexpr int kPvpActivitiesParam = 352;
  const auto activities = text::Ints(Param(kPvpActivitiesParam), '|');
  if (typeIndex < 0 || typeIndex >= std::ssize(activities)) return;
  const int activity = activities.at(typeIndex);
  if (!YULActivityProxy::IsActivityOpen(activity, true)) return;

  const QuestList held = GetITriggerTaskByHuoDongID(activity);
  // The place in the list is sent, not the activity's id.
  if (held.empty()) return Request(ProtocolIn::CMD_ACC_PVP, static_cast<std::uint8_t>(typeIndex));
  const auto row = held.front()->GetNewTaskPo();
  // Both bounds are inclusive: with minLv 30 and maxLv 39, level 39 may start and 40 gets the tip.
  if (MyRole().level < row->minLv || MyRole().level > row->maxLv) return Tip(21800475);
  KitLite::StartTriggerTaskItemImplByManuallyClick(held.front());
}

void NewTaskProxy::roleFly(int taskTemplate, int mapUid, int x, int y, int z) {
  Instance()->flight.Begin();
  Request(ProtocolIn::CMD_ROLE_FLY, taskTemplate, mapUid, x, y, z);
}

void NewTaskProxy::OnResponseAccpetWuZhengTask(int rst) {
  if (rst == kAccepted) StartFirstLater(TaskType::WuZhengRing, 0.5f);
}

void NewTaskProxy::OnResponseAccPvpTask(int rst) {
  if (rst == kAccepted) StartFirstLater(TaskType::XuanShang, 0.5f);
}

// Answers other than these three pass in silence.
void NewTaskProxy::OnResponseAccZhuRongZh(int result) {
  if (result == kAccepted) StartFirstLater(TaskType::ZhuRongZhenHuo, 1);
  if (result == 2) Tip(21800479);
  if (result == 3) Tip(21800480);
}

// The quest itself comes with a list of its own, which may still be on its way.
static Routine StartFirstQuest(TaskType type, float seconds) {
  co_await Seconds(seconds);
  const QuestList quests = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(type);
  if (!quests.empty()) NewTaskProxy::StartTriggerTaskItemImpl(quests.front());
}

void NewTaskProxy::StartFirstLater(TaskType type, float seconds) {
  NewTaskFinishCondi::UntilErrandIsLeft(StartFirstQuest(type, seconds));
}

}  // namespace G
