#pragma once

#include "features/guild/GangVO.h"
#include "features/guild/GuildBuildingItem.h"
#include "framework/ModelProxy.h"

namespace msg {
struct S2CGuildBuildRedDot;
}

namespace G {

struct GuildAnswerVO;
struct InternalForcePo;
struct ItemVO;

// Whether the player is in a guild, its record, the way in and out, the rules of its buildings and skills, and its
// quiz.
class GangProxy : public ModelProxy {
 public:
  GangProxy();
  static Ref<GangProxy> Instance();
  void Reset() override;

  static constexpr int kRefused = 0, kDone = 1;  // the server's results

  Ptr<GangVO> gangVO;  // none until the server names a guild; `GangMessageProxy` fills it
  std::vector<Ptr<GangMemberVO>> gangMemberList;
  std::vector<int> gangRedPointIdList;        // the guild's activities that are open
  Ptr<msg::S2CGuildBuildRedDot> buildRedDot;  // never none

  // Membership.
  static bool haveGuild();    // and its record
  static bool IsJoinGuild();  // by the role's data alone
  // Takes a guild into the role's data.
  static void ResponseGuildCreateBrocast(std::int64_t guildId, const std::string& guildName);
  // Forgets the guild, tells the player why and offers to look for another.
  void QuitGang(const Str& prompt);
  void SelfQuitGang();
  void IsKickOffGang();
  void GangDiss();

  // Invitations.
  static void GuildInviteJoin(std::int64_t guildId, std::int64_t roleId);
  void ResponseGuildReceiveJoinInvitation(std::int64_t guildId, const std::string& roleName, std::int64_t code,
                                          const std::string& guildName);
  void GuildAcceptJoinInvitation(const std::string& guildName, std::int64_t guildId, std::int64_t code);
  void ResponseGuildAcceptJoinInvitation(int result);
  static void ShowInvitation(std::string_view roleName, std::string_view guildName, std::string_view nameColor,
                             std::function<void()> accept);

  // Members.
  std::vector<std::string> GetRamdomGangMemberName(int num) const;  // never the player's
  // A blank one is appended when the role is not there.
  static Ptr<GangMemberVO> IsHaveMemberVO(std::vector<Ptr<GangMemberVO>>& list, std::int64_t roleId);

  // Activities and red points.
  void addGangRedPointIdList(int id);
  void removeGangRedPointIdList(int id) { std::erase(gangRedPointIdList, id); }
  static void GuildActivityGetReward(int activityId);
  static void RefreshAllOfRedPoint();
  static bool IsRedPointFirstJoinReward() { return false; }
  bool IsRedPointGuildTreasure() const;

  // Buildings.
  int GuildLevel() const { return gangVO ? gangVO->building1Lv : 0; }
  static GuildBuildingItem GetGuildBuildingItem(int id) { return GuildBuildingItem(id); }
  // Of the step up from `lv`, or with 0 from the guild's level. None for a level that the table has no cost for.
  std::optional<int> GetBuildingCost(int buildingId, int lv = 0) const;
  bool isUpgrade() const;  // the player can raise the guild's level now
  static void GuildBuilding(std::int64_t guildId, int buildingId);
  static void ResponseGuildBuilding(int result);

  // Skills.
  static EffectParamStruct SkillLimit(int guildLevel);  // zeros for a level that the table lacks
  static int GetMaxSkillLevelByType(int type);
  static std::vector<Row<InternalForcePo>> GetInternalForcePos();   // the player's level of each type
  static List<Ptr<ItemVO>> GetGuildSkillCost(int type, int level);  // contribution, then copper
  int GuildSkillUnLock(Row<InternalForcePo> po) const;              // the guild level that opens it; 0 when it is open
  bool IsUpSkillByPo(Row<InternalForcePo> po) const;                // the level after it can be learnt now
  bool IsRedPointSkill() const;
  static std::string GetEffectParam(Row<InternalForcePo> po);  // a line for each bonus

  // The quiz, which the server runs. A player without a guild sees nothing of it.
  static constexpr int wait = 5, answer = 60, reveal = 3;  // seconds
  static constexpr int oneTurn = wait + answer + reveal;

  int currentStep = 0;  // 0 while no quiz runs
  Ptr<GuildAnswerVO> guildAnswerData;

  static void requestGuildAnswerInfo();
  static void startGuildAnswer();  // invites the player
  void guildAnswerPrepare(int sec);
  void guildAnswerStart(int id, int sec);
  void guildAnswerReward(int quest, std::string players, int sec);
  static void guildAnswerResult(int results, int flag);
  void guildAnswerEnd();

 private:
  static constexpr std::int64_t kNoGuild = -1;

  void updateGuildAnswer(GuildAnswerVO data);

  // The invitation that the player has accepted, until the server answers.
  std::int64_t curGuildId = kNoGuild;
  std::string curGuildName;
};

}  // namespace G
