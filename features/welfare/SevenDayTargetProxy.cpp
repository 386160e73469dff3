/*
 * Holds the client's side of an event of quests, packages and point rewards. One server message
 * carries the whole state: its quest pages are parsed into taskPages_, while package statuses and
 * reward steps are read and changed in the message itself. A timer then works out the current day
 * every second from the moment of receipt. NowDay, Period, Steps and the package lookups
 * dereference the message, so Runs() must hold before they are called. Red points join this state
 * with the role's own quests and points.
 */
#include "features/welfare/SevenDayTargetProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameDate.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SevenDayPeriodPo.h"
#include "config/records/SevenDayTargetPo.h"
#include "engine/scene/Clock.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/recharge/RechargeProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "net/messages/Welfare.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

void SevenDayTargetProxy::Init() {
  DataModelManager::RegisterDataModel(this);
  On(&SevenDayTargetProxy::OnS2CFindSevenDayTarget);
  On(&SevenDayTargetProxy::OnS2CSevenDayAward);
}

void SevenDayTargetProxy::Reset() {
  SevenDayTargetData = {};
  taskPages_.clear();
  rechargeCD = 0;
}

bool SevenDayTargetProxy::Runs() const {
  // The last test matters as much as the first: the other methods dereference sevenDayTarget
  // without looking.
  return SevenDayTargetData && !SevenDayTargetData->isEnd && SevenDayTargetData->sevenDayTarget;
}

int SevenDayTargetProxy::NowDay() const { return SevenDayTargetData->sevenDayTarget->nowDay; }

Row<SevenDayPeriodPo> SevenDayTargetProxy::Period() const {
  return Find<SevenDayPeriodPo>(SevenDayTargetData->sevenDayTarget->period);
}

std::vector<Row<SevenDayTargetPo>> SevenDayTargetProxy::PagesOf(int day) const {
  const int period = SevenDayTargetData->sevenDayTarget->period;
  return Where(All<SevenDayTargetPo>(), [=](const auto& row) { return row->period == period && row->day == day; });
}

std::vector<TargetStatuVo> SevenDayTargetProxy::SortedTasks(int day, int pageId) const {
  const auto page = FirstWhere(taskPages_, [=](const auto& one) { return one.day == day && one.pageId == pageId; });
  std::vector<TargetStatuVo> quests;
  for (const Target& target : page.quests) quests.push_back({target.questId, StatuOf(target)});
  // Sorts by the negated enum value, so Finished (-2) comes first, InProgress (-1) next and
  // HandedIn (0) last; equal states go by quest id. The order of the values in Statu is therefore
  // the order on screen reversed.
  std::ranges::sort(quests, {},
                    [](const auto& quest) { return std::pair(-static_cast<int>(quest.statu), quest.questId); });
  return quests;
}

std::optional<int> SevenDayTargetProxy::PackageStatus(int day, int pageId) const {
  const auto* page = PackagePage(day, pageId);
  return page ? text::TryInt(page->targetStatus) : std::nullopt;
}

const std::vector<msg::SevenAwardStatus>& SevenDayTargetProxy::Steps() const {
  return SevenDayTargetData->sevenDayTarget->sevenAwardStatus;
}

int SevenDayTargetProxy::Points() {
  return ResourcePointProxy::Instance()->getPoint(ResourcePointType::SEVEN_DAY_SCORE);
}

bool SevenDayTargetProxy::IsStepReady(const msg::SevenAwardStatus& step) const {
  const auto period = Period();
  // The index comes from the server and the rewards from the config, so a step the config doesn't
  // have counts as not ready instead of reading past the list.
  if (step.status || !period || step.index < 0 || step.index >= std::ssize(period->ListRewards())) return false;
  return Points() >= period->ListRewards().at(step.index).condition;
}

bool SevenDayTargetProxy::GetIsShowRedPoint() const {
  // Has to come first, as Steps() reads the message at once.
  if (!Runs()) return false;
  return std::ranges::any_of(Steps(), [this](const auto& step) { return IsStepReady(step); }) ||
         std::ranges::any_of(taskPages_, [this](const auto& page) { return IsRed(page); });
}

bool SevenDayTargetProxy::IsDayRed(int day) const {
  // Needs no check of its own that the event runs, since IsRed makes it for each page.
  return std::ranges::any_of(taskPages_, [=, this](const auto& page) { return page.day == day && IsRed(page); });
}

bool SevenDayTargetProxy::IsPageRed(int day, int pageId) const {
  return std::ranges::any_of(
      taskPages_, [=, this](const auto& page) { return page.day == day && page.pageId == pageId && IsRed(page); });
}

void SevenDayTargetProxy::SendC2SSevenDayAward(int index) { Send(msg::C2SSevenDayAward{.index = index}); }

void SevenDayTargetProxy::BuyPackage(int productKey) {
  constexpr int kCooldown = 15;
  if (!RechargeProxy::getRechargePoByKeyId(productKey)) return;
  // While an earlier order is cooling down, the player gets a tip with the seconds left and
  // nothing is ordered.
  if (rechargeCD > 0) return Tip(22200077, rechargeCD);
  RechargeProxy::buyProductByKeyId(productKey);
  rechargeCD = kCooldown;
  // Each step of the countdown stores the seconds left, which is what the check above reads, and
  // the returned flag turns false once they reach 0.
  CountDown("SevenDayTargetBuyCD", kCooldown, [this](int left) { return (rechargeCD = left) > 0; });
}

void SevenDayTargetProxy::OnPackageRechargeCompletBack(int productKey) {
  if (!Runs()) return;
  // The payment names only a product. The config row of the current period with that product gives
  // the day and page under which the server's state keeps the package.
  const auto row = FirstWhere(All<SevenDayTargetPo>(), [&](const auto& page) {
    return page->period == SevenDayTargetData->sevenDayTarget->period && page->pageType == kPackagePage &&
           page->para1 == productKey;
  });
  auto* page = row ? PackagePage(row->day, row->pageId) : nullptr;
  if (!page) return;
  // Must stay one character long, because PackagePage tells packages from quest pages by that
  // length.
  page->targetStatus = "1";
  SendNotification(NotificationConstant::REFRESH_SEVEN_DAY_TARGET_PACKAGE_VIEW);
}

void SevenDayTargetProxy::RefreshTaskStatu(int taskId, TargetStatuVo::Statu statu) {
  for (TaskPage& page : taskPages_) {
    const auto quest = std::ranges::find(page.quests, taskId, &Target::questId);
    if (quest == page.quests.end()) continue;
    // Only the handing in is stored. Whether a quest is finished or still in progress is worked
    // out by StatuOf on each read, so those two states merely clear the flag and trigger the
    // redraw.
    quest->handedIn = statu == TargetStatuVo::Statu::HandedIn;
    SendNotification(NotificationConstant::REFRESH_SEVEN_DAY_TARGET_TASK_VIEW);
    return SendNotification(NotificationConstant::REFRESH_REDPOINT);
  }
}

void SevenDayTargetProxy::OnS2CFindSevenDayTarget(const Ptr<msg::S2CFindSevenDayTarget>& state) {
  SevenDayTargetData = state;
  if (Runs()) {
    // Copied because OnTimer overwrites nowDay in this same message. BeginDateTime needs the day
    // as it was at receipt; with the advancing value, the computed beginning would move back a day
    // at each change of day.
    dayAtReceipt_ = NowDay();
    receivedAt_ = Clock::RealTime();
    ReadTaskPages();
    // Ticks once a second without an end; OnTimer removes it when the event stops running or its
    // last day is past.
    TimerMgr::Instance()->CreateTimerByTime(
        TIMER_NAME, [this] { OnTimer(); }, 1, 0);
  }
  SendNotification(NotificationConstant::REFRESH_SEVEN_DAY_TARGET_VIEW);
}

void SevenDayTargetProxy::OnS2CSevenDayAward(const msg::S2CSevenDayAward& reply) {
  if (!Runs()) return;
  for (auto& step : SevenDayTargetData->sevenDayTarget->sevenAwardStatus) {
    if (step.index != reply.index) continue;
    step.status = true;
    SendNotification(NotificationConstant::REFRESH_SEVEN_DAY_TARGET_MODEL_AWARD);
    SendNotification(NotificationConstant::REFRESH_REDPOINT);
  }
}

// The event's days begin at five in the morning. At a login the state comes before the server's time, which may then
// turn out to be another one than the device's.
DateTime SevenDayTargetProxy::BeginDateTime() const {
  constexpr std::int64_t kLag = 2 * 1000;  // behind the server, which tells a new day just as it begins
  const auto since = static_cast<std::int64_t>((Clock::RealTime() - receivedAt_) * 1000);
  // Takes the time since receipt off the present time to get the moment of receipt, finds the game
  // day of that moment and goes back to day 1. A state received on the 12th at 10:00 that says day
  // 3 gives the 10th at 05:00. Since the present time is read anew on each call, a clock corrected
  // after login corrects the result too.
  return GameDate(GameApp::getDateTimeBeijing() + -since + kLag) + kDawn + (1 - dayAtReceipt_) * DateTime::kDay;
}

void SevenDayTargetProxy::ReadTaskPages() {
  taskPages_.clear();
  for (const auto& day : SevenDayTargetData->sevenDayTarget->sevenDayToDay) {
    if (day.day < 1 || day.day > ONE_PERIOD_DAYS) continue;
    for (const auto& page : day.sevenDayToPage) {
      const std::string& status = page.targetStatus.Text();
      // A single digit is a package's status, which PackagePage looks up in the message; a quest
      // pair such as "5|0" has at least three characters.
      if (status.size() < 2) continue;
      taskPages_.push_back({day.day, page.pageId, ReadTargets(status)});
    }
  }
}

// Out of "quest|state,…".
std::vector<SevenDayTargetProxy::Target> SevenDayTargetProxy::ReadTargets(std::string_view pairs) {
  constexpr int kHandedIn = 1;
  std::vector<Target> quests;
  text::EachPiece(pairs, ',', [&](std::string_view pair) {
    const auto numbers = text::Ints(pair, '|', text::Bad::Skip);
    // "101|1,102|0" gives quest 101 as handed in and 102 as not. A piece without exactly two
    // numbers, or with a quest the config doesn't know, is left out, so the later steps can count
    // on a config row.
    if (numbers.size() == 2 && Find<NewTaskPo>(numbers.front())) {
      quests.push_back({numbers.front(), numbers.back() == kHandedIn});
    }
  });
  return quests;
}

// The role's quests may come later than the event's state.
TargetStatuVo::Statu SevenDayTargetProxy::StatuOf(const Target& target) {
  using enum TargetStatuVo::Statu;
  if (target.handedIn) return HandedIn;
  const auto held = NewTaskProxy::Instance()->GetTaskVO(target.questId);
  // A quest that the role doesn't hold counts as in progress, so it raises no red point.
  return held && held->condition >= held->GetNewTaskPo()->taskCondtionNum ? Finished : InProgress;
}

bool SevenDayTargetProxy::IsRed(const TaskPage& page) const {
  // Pages of days to come stay dark even if their quests are already finished: on day 3, a page of
  // day 4 is not red.
  return Runs() && NowDay() >= page.day && std::ranges::any_of(page.quests, [](const Target& target) {
           return StatuOf(target) == TargetStatuVo::Statu::Finished;
         });
}

void SevenDayTargetProxy::OnTimer() {
  if (!Runs()) return TimerMgr::Instance()->RemoveTimer(TIMER_NAME);
  const auto elapsed = GameApp::getDateTimeBeijing() - BeginDateTime();
  // Whole days since the beginning, plus one: after 49 hours that is 2 + 1, day 3.
  SevenDayTargetData->sevenDayTarget->nowDay = static_cast<int>(elapsed / DateTime::kDay) + 1;
  // After 168 hours the day becomes 8, and the ticking ends without another time notification.
  if (NowDay() > ONE_PERIOD_DAYS) return TimerMgr::Instance()->RemoveTimer(TIMER_NAME);
  SendNotification(NotificationConstant::REFRESH_SEVEN_DAY_TARGET_TIME);
}

// The status of a package is a single digit.
msg::SevenDayToPage* SevenDayTargetProxy::PackagePage(int day, int pageId) const {
  for (auto& entry : SevenDayTargetData->sevenDayTarget->sevenDayToDay) {
    for (auto& page : entry.sevenDayToPage) {
      // The pointer leads into the stored message, so a caller's change to the page lasts until
      // the next state replaces it.
      if (entry.day == day && page.pageId == pageId && page.targetStatus.Text().size() == 1) return &page;
    }
  }
  return nullptr;
}

}  // namespace G
