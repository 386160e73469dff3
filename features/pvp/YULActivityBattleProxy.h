#pragma once

#include <map>
#include <set>

#include "features/pvp/BattlefieldVO.h"
#include "features/teams/TeamInfo.h"
#include "framework/ModelProxy.h"
#include "net/Asked.h"
#include "util/ExactTimeRecord.h"

namespace G {

// What the server has told of three timed activities: the activity arena ("ssd"), the MingGuang battlefield ("hszd")
// and the peach robbery.
class YULActivityBattleProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "YULActivityBattleProxy";
  static constexpr int kArena = 1, kMingGuang = 2, kGuildWar = 3;  // kinds of battle
  static constexpr int kBlue = 1;                                  // the camp on the left

  YULActivityBattleProxy() : ModelProxy(NAME) {}
  static Ref<YULActivityBattleProxy> Instance();
  void Reset() override;

  static std::string CampName(int camp);

  // The player is in that queue, as the server has said, and no match has been found yet.
  static inline bool s_IsShowSSDMatching = false, s_IsShowHSZDMatching = false;
  static bool IsInQueue() { return s_IsShowSSDMatching || s_IsShowHSZDMatching; }
  static void LeaveQueues() { s_IsShowSSDMatching = s_IsShowHSZDMatching = false; }

  // What has happened in the battle that runs, or in the last one. The count to the next ends it as a whole.
  struct Battle {
    std::map<int, ExactTimeRecord> DictTimeRecord;  // by kind

    // Of the activity arena.
    int leftDieNum = 0, rightDieNum = 0;
    std::vector<TeamInfo> arenaFinishList;
    std::optional<ArenaFinishInfo> arenaFinishInfo;

    // Of the MingGuang battlefield.
    MingGuangInfo curMingGuangInfo;
    std::vector<MingGuangListInfo> mingGuangList;
    MingGuangListInfo curMingGuangListInfo;  // the player's numbers alone
    int winHSZDCamp = 0;
    std::vector<MingGuangResultInfo> mingGuangWinList;
    MingGuangEndInfo mingGuangEndInfo;
    std::vector<MiniMapPointInfo> miniMapPointList;
    std::vector<int> miniMapQiZhiList;  // the flags
  } battle;

  // Both kinds of battle.
  std::int64_t curTeamId = 0;                            // the match that is being readied
  int runningKind = 0;                                   // of the battle whose times came last
  bool isGoOnMatchSSD = false, isGoOnMatchHSZD = false;  // the main screen is to offer the next match
  static void EnterQueue(int kind);
  void BeginReadyCheck(int kind, std::int64_t teamId);
  void ArenaStatus(int kind, int status, int seconds);
  int OwnCamp() const;  // in the running battle; 0 while it isn't known

  // The activity arena.
  int ssd_score = 0, ssd_show_score = 0, ssd_winnum = 0;
  std::vector<TeamInfo> matchingTeamList;
  std::vector<int> boxInfoList;  // the states of the three boxes

  static void RequestArenaBeginMatch();
  static void RequestArenaEndMatch();
  void RequestArenaReady() const;
  void RequestArenaMatchCancel() const;
  static void RequestAreanBoxInfo();
  void RequestAreanOpenBox(int index);
  void TellBoxes();     // of a change
  void ArenaOpenBox();  // the server has opened the one asked for first
  bool haveBoxToReceive() const;
  static bool IsDone(const MingGuangTaskInfo& task);

  // The MingGuang battlefield.
  int hszd_score = 0, hszd_winnum = 0;
  int lanNum = 0, hongNum = 0;  // those who are ready, of the blue and the red camp
  int myHSZDCamp = 0;
  int curEndorseType = 0, curEndorseNum = 0;
  std::map<int, int> roleCampDict;  // by the characters' ids

  static void RequestMingGuangBeginMatch();
  static void RequestMingGuangEndMatch();
  void RequestMingGuangReady() const;
  void RequestMingGuangReadyCancell() const;
  static void RequestMingGuangInfoList();
  static void RequestMingGuangEndorse(int type);
  static void RequestMingGuangGetCampListPos();
  void MingGuangCamp(int rid, int camp);
  bool isSameCamp(int rid) const;  // as the hero

  // Its tasks. The screen is covered from each request to its reply.
  std::vector<MingGuangTaskInfo> mingGuangTaskList;
  std::vector<int> acceptList;  // the definitions on offer
  int taskTimes = 0;

  static void RequestMingGuangTaskList();
  static void QueryMingGuangTaskList();  // the screen stays free
  static void EndPractice();             // of the ready check
  static void RequestMingGuangGetAward(int id);
  static void RequestMingGuangAcceptList();
  static void RequestMingGuangAcceptOne(int id);
  static void RequestMingGuangDropTask(int id);
  void RemoveMingGuangTask(int id);
  bool haveMingGuangTaskToAccept() const;
  static void ShowNetwork();
  static void HideNetwork();

  // The peach robbery.
  std::optional<PeachRobberyCreatureInfo> peachRobberyCreatureInfo;
  int reachRobberyJoinTime = 0, reachRobberyStartTime = 0;  // server seconds, or 0

  static void RequestPeachRobberyVote(bool agree);
  void CountPeachRobberyVote(std::int64_t roleId, bool agree);  // the captain signs up once all have agreed

 private:
  static int HeroId();

  Asked<int> openBoxIndexList;
  std::set<std::int64_t> AgreedIdList;
};

}  // namespace G
