#pragma once

#include "features/dungeons/DungeonData.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/teams/TeamInfo.h"
#include "framework/ModelProxy.h"

namespace G {

struct DungeonPo;
struct MartialArtBossPo;
struct RoleBaseInfoVO;
struct TeamMemberSVO;

// Which dungeon the player is in or about to enter, and what its windows ask about the team.
class MainDungeonProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "MainDungeonProxy";
  static constexpr int kRunning = 1, kOver = 2;  // values of `dungeonState`

  static inline bool isWitnessABattle = false;

  DungeonInfoVO dungeonInfo;
  List<DungeonDamageInfoData> dungeonDamageInfoDataList = std::vector<DungeonDamageInfoData>();
  int dungeonState = 0;
  std::optional<float> endedAt;  // by `Clock::RealTime`; some settlements come late

  MainDungeonProxy() : ModelProxy(NAME) {}
  static Ref<MainDungeonProxy> Instance();
  void Reset() override;

  void SetDungeonID(int id) { dungeonID = id; }
  // As the next one to enter. Ignored inside a dungeon, whose id its settlement and story still need.
  void ChooseDungeon(int id);
  void SetDungeonState(int state) { dungeonState = state; }
  int GetDungeonID() const { return dungeonID; }
  Row<DungeonPo> GetCurDungeonPo() const { return GetDungeonPoByID(dungeonID); }
  bool IsCurMainDungeon() const { return IsMainDungeon(dungeonID); }
  static bool IsOfType(int type);              // the dungeon that the player is in, or was in last
  Row<MartialArtBossPo> GetCurBossPo() const;  // none unless it is a boss trial
  // Stops the step of the quest that has led to the dungeon.
  void DropQuestStep() const;

  static Row<DungeonPo> GetDungeonPoByID(int id);
  static int GetDungeonTaskType(int id);  // a `DungeonType`
  static bool IsMainDungeon(int id);
  static std::string GetDungeonName(int id);
  static bool IsRankedBoss(const MartialArtBossPo& boss);  // players vie for the most damage

  // Without a team these answer false, 0, none or an empty list.
  static bool IsTeam();
  static bool IsTeamCaptain();
  static int GetTeamPeopleNumber();
  static int GetTeamID();
  static std::vector<Ptr<TeamMemberSVO>> GetTeamAllMemberInfo();
  static std::vector<TeamMemberInfo> GetTeamMemberInfo();
  static std::optional<TeamMemberInfo> GetTeamMemberInfoByRoleID(std::int64_t roleId);
  static Ptr<TeamMemberSVO> GetTeamMemberInfoSelf();
  static std::int64_t GetCaptainRoleID();
  static int GetTeamClanByRoleID(std::int64_t roleId);    // -1 for a stranger
  static int GetSingleClanByRoleID(std::int64_t roleId);  // the player's own, whoever is asked for
  static Ptr<RoleBaseInfoVO> GetRoleBaseInfo();
  // Refused, with a tip for each, while members watch a fight.
  static void TeamEnterRaidApply(int teamId, int dungeonId);
  static void RequestEnter(int dungeonId);  // alone
  static void RequestLeave();
  static void EndPractice();  // of the ready check

  // The first dungeon of a new role, in which it is shown stronger than it is.
  static bool isInNewBieDungeon();
  static int getNewBieFakeLv();
  static int getNewBieFakePower();

 private:
  static constexpr int kNewBieLooksParam = 365, kNewBieSceneParam = 373;

  int dungeonID = 0;
};

}  // namespace G
