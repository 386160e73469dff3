#pragma once

#include "framework/GameFacade.h"
#include "net/messages/Pvp.h"

namespace G {

struct ChallengePo;

// The arena's ranked fights of one against one: the player's record, the opponent, and the automatic next match.
class ArenaProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kLastSeason = 1, kThisSeason = 2;  // of a ranking
  static constexpr float kNextMatchDelay = 5;

  static ArenaProxy& Instance() { return Module<ArenaProxy>(); }
  void Init() override;
  void Reset() override;

  msg::S2CChallengeInfo record;
  msg::S2CChallengeMatch opponent;
  int leftTime = 0;  // seconds that the running fight began with
  bool CanFight() const { return record.challengeCount > 0; }

  bool IsAutoBattle = true;     // the player's choice
  bool IsInAutoBattle = false;  // the next match is armed
  float nextArenaTime = kNextMatchDelay;
  void StartNext();
  void EndNext();
  void OpenWindow();  // which ends the automatic matches

  static Row<ChallengePo> GetChallengePoByScore(int score);      // none below the lowest grade
  static int GetArenaLevelByScore(int score);                    // at least the lowest
  static Row<ChallengePo> GetNextChallengePoByScore(int score);  // the last grade has none above it

  // Extra challenges.
  static int getTotalBuyCount();
  int getBuyMoney() const;

  // In the weekly break it also closes the arena's windows and says why.
  static bool IsServerClose();

  static void SendC2SChallengeInfo() { Send(msg::C2SChallengeInfo{}); }
  static void SendC2SChallengeBuyCount() { Send(msg::C2SChallengeBuyCount{}); }
  static void SendC2SChallengeGetReward() { Send(msg::C2SChallengeGetReward{}); }
  static void SendC2SChallengeMatch() { Send(msg::C2SChallengeMatch{}); }
  static void SendC2SChallengeStar() { Send(msg::C2SChallengeStart{}); }
  static void SendC2SChallengeRank(int type) { Send(msg::C2SChallengeRank{.type = type}); }
  static void SendC2SChallengeVIPOpen(int isOpen) { Send(msg::C2SChallengeVIPOpen{.vipOpen = isOpen}); }

 private:
  static bool IsInWeeklyBreak();

  void OnInfo(const msg::S2CChallengeInfo& info);
  void OnBought(const msg::S2CChallengeBuyCount& counts);
  void OnRewardTaken(const msg::S2CChallengeGetReward&);
  void OnMatched(const msg::S2CChallengeMatch& match);
  void OnFightTime(const msg::S2CChallengeTime& fight);
  void OnSettled(const msg::S2CChallengeBalance& result);
  void OnRanking(const msg::S2CChallengeRank& ranking);
  void OnVipSwitched(const msg::S2CChallengeVIPOpen& vip);
};

}  // namespace G
