#pragma once

#include <array>
#include <optional>

#include "features/activities/ActivityNotifyMessageVo.h"
#include "features/activities/ActivityVO.h"
#include "framework/ModelProxy.h"

namespace G {

// The window of the day that runs or comes next, to the minute and with both ends.
struct ActivitySchedule {
  int startHour = 0, startMinute = 0, endHour = 0, endMinute = 0;
  bool isNext = false;

  bool operator==(const ActivitySchedule&) const = default;
};

// When an activity runs next, its week days considered.
struct ActivityTiming {
  enum class State { Running = 0, Later = 1, OverForToday = 2, LaterToday = 4 };

  State state = State::Later;
  DateTime start, end;
  int distance = 0;  // seconds between now and the start, either way
};

// The daily activities: which are open, how often the player has done them, the ways there, and their notices.
// An id without a row is closed. Days are those of the server's clock, and begin at midnight.
class YULActivityProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "YULActivityProxy";

  static Ref<YULActivityProxy> Instance();
  YULActivityProxy() : ModelProxy(NAME) {}
  void Reset() override;

  bool isOpenGangWarsPre = false, isOpenGangWarsFinal = false;

  // The list, in the order of the table.
  const Activities& getListActivityVO();
  Ptr<ActivityVO> getActivityVO(int id);
  Activities getListTimeActivity();
  Activities getNowOpenGangActivityList();
  Activities getTodayList();  // the most recommended first
  // For each day from Monday (1) on, those that name it. One that is open every day names none.
  std::map<int, Activities> GetActivityWeekItemDataExceptOnlyOpenTime();
  static Activities getListActivityInLv(int lv, const Activities& list);
  static int getActivityPage(int act);
  static int GetActivityType(int id);
  void updateListActivityByLv();

  // What the server reports.
  void updateActivityVO(int act, int num, bool open, int boxState, int rewardNum);
  void updateActivityOpenState(int act, bool open);
  void updateActivityPoint(int act, int point);
  static int calRewardRate(int recommendTime, int rewardNum);

  // Whether it is open. The checks of the time of day don't look at the week day.
  static bool IsActivityOpen(int activityID, bool isShowTip);  // by level and time of day
  static bool activityInLv(int id);
  static bool activityInWeekDay(int id);
  static bool isTodayActivity(int act) { return activityInWeekDay(act); }
  static bool activityInOpenTime(int id);
  static bool activityPassLastOpenTime(int id);
  static bool activityGuildCheck(int id);                 // by the role's record
  static bool isGuildAndIHaveGuildOrisNotGuild(int act);  // by the guild's model
  bool isActivityOpenFromServer(int id);

  // What is left to do.
  bool activityInRecommendTimes(int id);
  bool activityHaveBoxToReceive(int id);
  bool activityHaveBoxToReceive(bool isNormal);  // any of that page
  bool isLimitTimeActivityNotFinish();
  static bool isWuZhenQingPointUpdated() { return true; }

  // Times.
  static Str getActivityStartTime(int id);  // none for one that is open all day, empty when its windows are over
  static std::string getActShowTime(int act);
  static ActivitySchedule GetActivityTimesOfInAnyTime(int id);
  static ActivityTiming GetActivityState(int id);
  static ActivityTiming GetActivityState1(int id);  // tells `LaterToday` from `Later`
  // Hour and minute of the start (type 1) or the end (2) of a window, counted from 0.
  static std::array<int, 2> getTimeValue(int id, int type, int turn);
  static ActivitySchedule GetTimesInTimeOfGuildLort();
  // "m:ss", without the hours, until the window that runs or comes next has ended. None without opening times.
  static std::optional<std::string> TimeToClosing(int id);
  static int getGuildLortStartHour();
  static int getGuildLortStartMin();

  // The orders of the hall's list and of the live points' list: the highest score first.
  static int getSortScore(const ActivityVO& vo);
  static int getDailyScore(const ActivityVO& vo);

  // Going there.
  static void activityGoTo(int id);               // by the activity's own way
  static void GotoActivity(int activityID);       // finds a team if one is needed, else walks to its NPC
  static void GotoEnterActivity(int activityID);  // from the NPC into an activity for teams

  // The reminder and push switches, which the device keeps for each role.
  static bool getNotifyState(int id);
  static bool getPushState(int id);
  void saveNotifyState(int id, bool value);
  static void updateNotifyState(ActivityVO& vo) { vo.notifyState = getNotifyState(vo.id); }
  static void updatePushState(ActivityVO& vo) { vo.pushState = getPushState(vo.id); }
  static void updateAllNotifyAndPushState(const Activities& list);

  // The notices, newest first and one for an id at most.
  ActivityNotices getNotifyMessage() const { return listNotifyMessage; }  // none before the first
  static ActivityNotices getNotifyMessageInLv(const ActivityNotices& list);
  static int sortNotifyMessage(const Ptr<ActivityNotifyMessageVo>& a, const Ptr<ActivityNotifyMessageVo>& b);
  ActivityNotices NoticesToShow() const;  // those of the role's level, in the order of the main screen
  static std::function<void(int id)> getNotifyAction(NotifyMessageType type);
  void addActNotifyMessage(NotifyMessageType type, int id);  // if the player wants it
  void addNotifyMessageByType(NotifyMessageType type, int id);
  void clearNotifyMessage(NotifyMessageType type, int id);
  void clearNotifyMessage();          // tells nobody
  void clearActivityNotifyMessage();  // of those that are done
  void updateActivityInfoAtFiveClock();

 private:
  static constexpr char KeyNotify[] = "Notify", KeyPush[] = "Push";
  static constexpr int kSwitchOn = 1, kSwitchOff = 2;
  static constexpr int kBoxScore = 2'000'000, kStarScore = 10'000;

  static int Compare(int a, int b) { return (a > b) - (a < b); }
  static int DaysToNextOpening(const GameSystemPo& row, int today);
  static std::string SwitchKey(std::string_view kind, int id);

  Activities _listActivityVO;  // empty until it is asked for
  ActivityNotices listNotifyMessage;
  DateTime lastUpdateTime;  // of the daily reset
};

}  // namespace G
