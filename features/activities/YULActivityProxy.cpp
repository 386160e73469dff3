/*
 * Keeps one record for each row of the activity table and answers which activities are open and
 * what is left to do. The list is built on first use, and the server's reports then change its
 * records in place; the lists returned by the filters share those records. Checks by id read the
 * table, the role and the server's clock directly, so they work without the list. Openness has two
 * sources that may differ: the local level and time of day in IsActivityOpen(), and the server's
 * flag in isActivityOpenFromServer().
 */
#include "features/activities/YULActivityProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/OpeningHours.h"
#include "features/guild/GangProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

Ref<YULActivityProxy> YULActivityProxy::Instance() { return Facade::Proxy<YULActivityProxy>(); }

void YULActivityProxy::Reset() {
  // An empty list makes the next getListActivityVO() build new records, with the level flags of
  // the role at that time.
  _listActivityVO.clear();
  listNotifyMessage = nullptr;
  isOpenGangWarsPre = isOpenGangWarsFinal = false;
}

// The list.

const Activities& YULActivityProxy::getListActivityVO() {
  if (!_listActivityVO.empty()) return _listActivityVO;
  for (const auto row : All<GameSystemPo>()) {
    const bool showsPoints = row->id == ActivityId::kWuZhengRing || row->id == ActivityId::kShenBingDao;
    _listActivityVO.push_back(New<ActivityVO>(ActivityVO{.gameSystemPo = row,
                                                         .id = row->id,
                                                         .isRequireLvMeet = MyRole().level >= row->openLv,
                                                         .showType = showsPoints ? 1 : 0}));
  }
  return _listActivityVO;
}

Ptr<ActivityVO> YULActivityProxy::getActivityVO(int id) {
  return FirstWhere(getListActivityVO(), [id](const auto& vo) { return vo->id == id; });
}

Activities YULActivityProxy::getListTimeActivity() { return Where(getListActivityVO(), &ActivityVO::haveOpenTime); }

Activities YULActivityProxy::getNowOpenGangActivityList() {
  constexpr int kGuildTab = 1;
  return Where(getListActivityVO(), [](const auto& vo) { return vo->gameSystemPo->tab == kGuildTab; });
}

Activities YULActivityProxy::getTodayList() {
  Activities today = Where(getListActivityVO(), [](const auto& vo) { return isTodayActivity(vo->id); });
  // The arguments are swapped to sort downwards: 3 stars against 5 compares 5 with 3 and gives 1,
  // so the 5 comes first. Equal stars keep the order of the table.
  StableSort(today, [](const auto& a, const auto& b) { return Compare(b->getRecommendStar(), a->getRecommendStar()); });
  return today;
}

std::map<int, Activities> YULActivityProxy::GetActivityWeekItemDataExceptOnlyOpenTime() {
  std::map<int, Activities> week;
  for (const char day : std::string_view("1234567")) {
    // The week days are a text of digits: "135" puts an activity under 1, 3 and 5. All seven keys
    // exist, even for a day without activities.
    week[day - '0'] = Where(getListActivityVO(), [day](const auto& vo) {
      return vo->gameSystemPo->weekDay.Text().find(day) != std::string_view::npos;
    });
  }
  return week;
}

Activities YULActivityProxy::getListActivityInLv(int lv, const Activities& list) {
  return Where(list, [lv](const auto& vo) { return vo->gameSystemPo->openLv <= lv; });
}

int YULActivityProxy::getActivityPage(int act) {
  const auto row = Find<GameSystemPo>(act);
  return row ? row->pageType : ActivityVO::kNormalPage;
}

int YULActivityProxy::GetActivityType(int id) {
  if (id == ActivityId::kExamination) return 3;
  return id == ActivityId::kGuildLord || id == ActivityId::kExpTrial ? 2 : 1;
}

void YULActivityProxy::updateListActivityByLv() {
  // Only raises flags and never clears one. The filtered list holds the same records, so the
  // change shows in the full list too.
  for (const auto& vo : getListActivityInLv(MyRole().level, getListActivityVO())) vo->isRequireLvMeet = true;
}

// What the server reports.

void YULActivityProxy::updateActivityVO(int act, int num, bool open, int boxState, int rewardNum) {
  const auto vo = getActivityVO(act);
  if (!vo) return;
  // No notification is sent here: RecvActivityNumber() calls this for each entry and notifies once
  // after the last.
  vo->num = num;
  vo->openStateByServer = open;
  vo->boxState = boxState;
  vo->rewardRate = calRewardRate(vo->gameSystemPo->recommendTimes, rewardNum);
}

void YULActivityProxy::updateActivityOpenState(int act, bool open) {
  const auto vo = getActivityVO(act);
  if (!vo) return;
  vo->openStateByServer = open;
  SendNotification(NotificationConstant::UPDATE_ACTIVITY_STATE, act);
}

void YULActivityProxy::updateActivityPoint(int act, int point) {
  const auto vo = getActivityVO(act);
  if (!vo) return;
  vo->point = point;
  SendNotification(NotificationConstant::UPDATE_ACTIVITY_STATE, act);
}

int YULActivityProxy::calRewardRate(int recommendTime, int rewardNum) {
  // With 3 recommended times, up to 3 rewards give 1, from 4 to 6 give 2, and 7 or more give 3.
  // The larger limit has to be tested first, or 7 would stop at 2.
  if (rewardNum > 2 * recommendTime) return 3;
  return rewardNum > recommendTime ? 2 : 1;
}

// Whether it is open.

bool YULActivityProxy::IsActivityOpen(int activityID, bool isShowTip) {
  if (activityInLv(activityID) && activityInOpenTime(activityID)) return true;
  const auto row = Find<GameSystemPo>(activityID);
  if (!row || !isShowTip) return false;
  // With the level met, the time must be what failed, so the tip names the days and hours;
  // otherwise it is about the level.
  if (activityInLv(activityID)) {
    // Turns "19|30,20|00" into "19:30-20:00". Every comma becomes a dash, also the one between two
    // windows.
    const std::string times = text::Replaced(text::Replaced(std::string(row->openTime.Text()), "|", ":"), ",", "-");
    PopTips::ShowPopTips(KLocalization::GetLocalString(21800627).Text() + KitLite::getOpenTime(row->weekDay.Text()) +
                         times);
  } else {
    Tip(21800626);
  }
  return false;
}

bool YULActivityProxy::activityInLv(int id) {
  const auto row = Find<GameSystemPo>(id);
  return row && MyRole().level >= row->openLv;
}

bool YULActivityProxy::activityInWeekDay(int id) {
  const auto row = Find<GameSystemPo>(id);
  if (!row) return false;
  const std::string_view days = row->weekDay.Text();
  // No days means every day. Otherwise the digit of today has to occur in the text: with "135",
  // day 3 passes and day 2 doesn't.
  return days.empty() || days.find(std::to_string(GameApp::getWeekDay())) != std::string_view::npos;
}

bool YULActivityProxy::activityInOpenTime(int id) {
  const auto row = Find<GameSystemPo>(id);
  return row && OpeningHours(row->openTime).IsOpen(GameApp::getDateTime());
}

bool YULActivityProxy::activityPassLastOpenTime(int id) {
  const auto row = Find<GameSystemPo>(id);
  return row && OpeningHours(row->openTime).IsOver(GameApp::getDateTime());
}

bool YULActivityProxy::activityGuildCheck(int id) {
  const auto row = Find<GameSystemPo>(id);
  // An activity that isn't for guilds passes without one; an id without a row fails.
  return row && (row->isGuild != 1 || MyRole().guildId > 0);
}

bool YULActivityProxy::isGuildAndIHaveGuildOrisNotGuild(int act) {
  const auto row = Find<GameSystemPo>(act);
  return row && (row->isGuild != 1 || GangProxy::haveGuild());
}

bool YULActivityProxy::isActivityOpenFromServer(int id) {
  const auto vo = getActivityVO(id);
  return vo && vo->openStateByServer;
}

// What is left to do.

bool YULActivityProxy::activityInRecommendTimes(int id) {
  const auto vo = getActivityVO(id);
  return vo && !vo->recommendTimesMeet();
}

bool YULActivityProxy::activityHaveBoxToReceive(int id) {
  const auto vo = getActivityVO(id);
  // The opening check comes last, so the times are only read for an activity that has a box to
  // take. It passes false because a red point asks this too, and must not raise tips.
  return vo && !vo->gameSystemPo->treasureDrop.Empty() && vo->haveBoxToTake() && IsActivityOpen(id, false);
}

bool YULActivityProxy::activityHaveBoxToReceive(bool isNormal) {
  const int page = isNormal ? ActivityVO::kNormalPage : ActivityVO::kLimitedPage;
  return std::ranges::any_of(getListActivityVO(), [&](const auto& vo) {
    return vo->gameSystemPo->pageType == page && vo->id != ActivityId::kGangBattleSignUp &&
           activityHaveBoxToReceive(vo->id);
  });
}

bool YULActivityProxy::isLimitTimeActivityNotFinish() {
  // The level flags are brought up to date before the states are compared, so a level gained since
  // the list was built counts.
  updateListActivityByLv();
  return std::ranges::any_of(getListActivityVO(), [](const auto& vo) {
    return vo->gameSystemPo->pageType == ActivityVO::kLimitedPage && vo->id != ActivityId::kGangBattleSignUp &&
           isTodayActivity(vo->id) && vo->getActivityState() == ActivityState::RequireLvMeetAndOpen;
  });
}

}  // namespace G
