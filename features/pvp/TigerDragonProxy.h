/*
 * Holds the player's score, tasks and chest flags for the camp battle, and answers which chests
 * can be opened. Server messages fill the state through the private handlers; the chest queries
 * combine it with thresholds from the config table, so none of them stores a result.
 */
#pragma once

#include "config/records/BattleParameterPo.h"
#include "framework/GameFacade.h"
#include "net/messages/Pvp.h"

namespace G {

// A declaration is enough here, while `CampBattlePo` must be complete because the getters below
// read its fields.
struct CommonTaskPo;

// The tiger-dragon battle of the camps: the player's tasks and score, and the three chests that the score earns.
class TigerDragonProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kActivity = 5152;
  static constexpr int kChests = 3;  // counted from 1

  static TigerDragonProxy& Instance() { return Module<TigerDragonProxy>(); }
  void Init() override;
  // Zero means that no score has come yet, so the next one cannot trigger the prompt to leave.
  void Reset() override { campBattleScore = 0; }

  int campBattleScore = 0;
  std::vector<msg::CampBattleTask> campBattleTask;

  // Either may be none.
  static Row<CampBattlePo> GetCampBattlePoByType(int type);
  static Row<CommonTaskPo> GetCommonTaskPoByTaskId(int taskId);

  // These four getters use the row without testing it, so the config table must hold it.
  static int TargetMonster() { return GetCampBattlePoByType(kTarget)->value; }
  static int ScoreCap() { return GetCampBattlePoByType(kCap)->value; }
  static Str Contents(int chest) { return GetCampBattlePoByType(kFirstContents + chest - 1)->itemId; }
  static int Threshold(int chest) { return GetCampBattlePoByType(kFirstThreshold + chest - 1)->value; }

  // Chests count from 1 and the array from 0; a number outside 1 to 3 makes `at` throw.
  bool IsTaken(int chest) const { return taken_.at(chest - 1); }
  bool IsDue(int chest) const { return !IsTaken(chest) && IsReached(chest); }
  // True for a chest that is reached and already taken, so it is the counterpart of `IsDue`.
  bool isAward(int chest) const { return IsTaken(chest) && IsReached(chest); }
  bool isAward() const { return isAward(1) || isAward(2) || isAward(3); }
  std::optional<int> FirstUntaken() const;
  std::optional<int> FirstDue() const;

  static void C2SJoinCampBattle() { Send(msg::C2SJoinCampBattle{}); }
  // Sends the request without marking the chest; the flag changes when `OnChests` runs.
  static void C2SCampBattleAward(int chest) { Send(msg::C2SCampBattleAward{.type = chest}); }

 private:
  // Contents fill types 9 to 11 and thresholds 12 to 14. A fourth chest would make its contents
  // collide with the first threshold at 12.
  static constexpr int kTarget = 3, kCap = 8, kFirstContents = 9, kFirstThreshold = 12;  // types of `CampBattlePo`

  // Reaching the threshold exactly counts.
  bool IsReached(int chest) const { return campBattleScore >= Threshold(chest); }

  void OnJoined(const msg::S2CJoinCampBattle& battle);
  // Replaces the list silently, unlike `OnJoined`.
  void OnTasks(const msg::S2CCampBattleTask& tasks) { campBattleTask = tasks.campBattleTask; }
  void OnProgress(const msg::S2CCampBattleTaskProgress& progress);
  void OnScore(const msg::S2CCampBattleScore& score);
  void OnChests(const msg::S2CCampBattleMsg& chests);
  void OnCampChanged(const msg::S2CCampRefresh& change);

  std::array<bool, kChests> taken_{};
};

}  // namespace G
