#pragma once

#include "framework/GameFacade.h"
#include "util/DayWindows.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CKFState;
struct S2CTrailBattleMsg;
struct S2CTrailBuffCountMsg;
struct S2CTrailBuffMsg;
struct S2CTrailDeadyBegin;
struct S2CTrailDeadyCancel;
struct S2CTrailDeadyFail;
struct S2CTrailDeadyOn;
struct S2CTrailDeadyStop;
struct S2CTrailEnd;
struct S2CTrailKillMsg;
struct S2CTrailLoginMsg;
struct S2CTrailMatchBegin;
struct S2CTrailMatchCancel;
struct S2CTrailMatchFailOn;
struct S2CTrailMatchOn;
struct S2CTrailMsg;
}  // namespace msg

namespace G {

struct TrailGradePo;

enum class MatchState { NotMatch, Match, Ready, PlayerReady };
// The bodies of "UPDATE_DEATH_FIGHT_MATCH_RESULT" and "UPDATE_DEATH_FIGHT_MATCH_READY_RESULIT".
enum class TrialMatchResult { Failed = -1, Cancelled, Matched };
enum class TrialReadyResult { Stopped = -2, Unconfirmed, Cancelled, AllConfirmed, Entering, EnteringLate };

// A daily chest.
struct DeathFightDaliyInfo {
  int needWinCount = 0;
  Str itemStr;
  bool isGet = false;
};

// A player who has confirmed in the ready check.
struct DeathFightPlayerMatch {
  int clan = 0;
  std::string name;
  bool isTeammate = false;
};

// A fighter of the running fight.
struct DeathFightPlayer {
  bool isTeamMate = false;
  std::string name;
  int clan = 0, photoFrame = 0, lv = 0;
};

// Whether an activity is open, and else when it opens next.
struct RecentOpenTime {
  bool isOpen = false, isToday = false;
  int week = 0;
  DayWindow openTime;

  std::string Announcement() const;  // "周三20:00开放"
};

// What a grade by place asks for: the grade below it, and a place among the first so many.
struct TrialPlaceRule {
  explicit TrialPlaceRule(const TrailGradePo& row);

  int grade = 0, places = 0;
};

// The life-and-death trial: matching and ready check, the running fight, the season's record and the daily chests.
class DeathFightProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kActivity = 5123;
  static constexpr int resId = 100007;  // the trial's currency
  static constexpr int waitTime = 10;   // seconds from the start time until the fight begins
  static constexpr int kGradeByScore = 1, kGradeByPlace = 2;
  static constexpr char kGradeAtlas[] = "DeathFightRank";

  static DeathFightProxy& Instance() { return Module<DeathFightProxy>(); }
  void Init() override;
  void Reset() override;

  MatchState matchState = MatchState::NotMatch;
  int myCamp = 0;
  std::int64_t serverMatchStartTime = 0, serverReadyStartTime = 0;  // seconds

  bool IsInDeathFight = false;       // the request to enter waits for the scene that is loading
  bool IsExitingDeathFight = false;  // from the fight's end until the next scene
  std::int64_t startServerTime = 0;  // milliseconds
  int teamKill = 0, enemyKill = 0, buffCount = 0;
  OrderedMap<std::int64_t, DeathFightPlayer> playerDic;  // by role

  int winCount = 0, seasonScore = 0;
  float winRate = 0;
  int rank = 1;                  // the player's grade
  int SeasonRewardGetState = 0;  // bit n - 1: the reward of grade n is taken
  bool IsGradeRewardTaken(int grade) const { return grade >= 1 && (SeasonRewardGetState >> (grade - 1) & 1) != 0; }
  int battlePoint = 0, killPoint = 0, todayWinCount = 0;

  // Settings. Times are seconds.
  static int SceneId();
  static int matchTime();
  static int matchReadyTime();
  static int lastTime();
  static int todayMaxBattlePoint();
  static int todayMaxKillPoint();
  static int rewardMaxWinCount();

  static bool IsDeathFighting();
  static RecentOpenTime GetRecentOpenTime(int id);             // of any activity
  std::vector<DeathFightPlayerMatch> listPlayerMatch() const;  // the player first

  Row<TrailGradePo> nowRankPo() const;
  static bool JudgeRank(int grade, int place, int score);
  static Row<TrailGradePo> GetTrailGRadePo(int place, int score);  // of another player; may be none

  static std::vector<DeathFightDaliyInfo> ChestsOfDay(std::uint32_t taken);  // bit n - 1: that of n wins
  std::vector<DeathFightDaliyInfo> dicTodayReward() const { return ChestsOfDay(takenChests_); }
  bool CanTake(const DeathFightDaliyInfo& chest) const { return !chest.isGet && todayWinCount >= chest.needWinCount; }
  bool isRed() const;

  static void SendC2STrailMsg();
  static void SendC2STrailMatchBegin();
  static void SendC2STrailMatchCancel();
  static void SendC2STrailDeadyBegin();
  static void SendC2STrailDeadyCancel();
  static void SendC2SGetWinReward(int wins);
  static void SendC2SGetGradeReward(int grade);
  void SendC2SEnterTrail();
  void EnterDeathFight();  // as the server has asked
  void EnterTrail();       // since the ready time has run out
  void ForgetMatch();      // the line that it ran on has gone

 private:
  static constexpr char kEnterTimer[] = "DeathFightReadyCheck";

  static void SendLog(std::string line);
  static void Announce(TrialMatchResult result);
  static void Announce(TrialReadyResult result);

  void BeginQueue();
  void OnMatchBegun(const msg::S2CTrailMatchBegin&);
  void OnMatchCancelled(const msg::S2CTrailMatchCancel&);
  void OnMatchFailed(const msg::S2CTrailMatchFailOn&);
  void OnMatched(const msg::S2CTrailMatchOn& match);
  void OnConfirmed(const msg::S2CTrailDeadyBegin&);
  void OnOtherConfirmed(const msg::S2CTrailDeadyOn& other);
  void OnReadyCancelled(const msg::S2CTrailDeadyCancel&);
  void OnReadyStopped(const msg::S2CTrailDeadyStop&);
  void OnReadyFailed(const msg::S2CTrailDeadyFail&);
  void CheckMatchReady();

  void OnLoginSummary(const msg::S2CTrailLoginMsg& summary);
  void OnSummary(const msg::S2CTrailMsg& summary);
  void FinishSummary(int place);

  void OnState(const msg::S2CKFState& state);
  void OnFightBegun(const msg::S2CTrailBattleMsg& fight);
  void OnKill(const Ptr<msg::S2CTrailKillMsg>& kill);
  void OnBuff(const Ptr<msg::S2CTrailBuffMsg>& buff);
  void OnBuffCount(const msg::S2CTrailBuffCountMsg& buffs);
  void OnFightEnded(const Ptr<msg::S2CTrailEnd>& end);
  void SetKills(int blue, int red);

  std::vector<DeathFightPlayerMatch> othersConfirmed_;
  std::uint32_t takenChests_ = 0;
};

}  // namespace G
