#pragma once

#include "framework/GameFacade.h"

namespace msg {
enum class GuildParam : int;
struct GuildMemberType;
struct GuildSkillMsg;
struct GuildTypePowers;
struct LoginGuildMsg;
struct S2CFindGuild;
struct S2CFindGuildApplyMember;
struct S2CFindGuildDeclaration;
struct S2CFindGuildList;
struct S2CFindGuildMember;
struct S2CFindGuildType;
struct S2CGuildApplyJoin;
struct S2CGuildImpeach;
struct S2CGuildRefresh;
struct S2CGuildRefreshType;
struct S2CGuildSkillRefresh;
struct S2CLoginGuild;
}  // namespace msg

namespace G {

struct GangVO;

// Talks to the server about guilds. It keeps the record of the player's own up to date and the player's guild skills,
// and hands lists and rights on to their models.
class GangMessageProxy : public GameProxy, public IDataModel {
 public:
  static GangMessageProxy& Instance() { return Module<GangMessageProxy>(); }
  void Init() override;
  void Reset() override;

  int GetGuildSkillLevel(int type) const;

  // Of long texts the server says only that they have changed; they are fetched when somebody looks.
  void RequestPramUpdate();
  void ClearParam() { updateParam.clear(); }

  // Without a guild.
  static void SendC2SFindGuildList();
  static void SendC2SFindGuildDeclaration(int gangId);
  static void SendC2SGuildApplyJoin(std::vector<int> guildIds);
  static void SendC2SCreateGuild(const std::string& name, const std::string& declaration);

  // The guild.
  static void SendC2SFindGuild();
  static void SendC2SGuildRefresh(msg::GuildParam param);
  static void SendC2SEditGuildNotice(const std::string& notice);
  static void SendC2SEditGuildDeclaration(const std::string& declaration);
  static void ReqC2SGuildUpLv();
  static void SendC2SQuitGuild();

  // Its members.
  static void SendC2SFindGuildMember();
  static void SendC2SFindGuildApplyMember();
  static void SendC2SGuildApplyHandle(std::vector<std::int64_t> playerIds, bool isAccept);
  static void SendC2SGuildEditMemberType(std::int64_t roleId, int position);
  static void SendC2SFindGuildType();
  static void SendC2SGuildTypeEdit(int position, int power);
  static void SendC2SGuildKickOff(std::int64_t roleId);
  static void SendC2SGuildImpeach();

 private:
  void ResponseS2CLoginGuild(const msg::S2CLoginGuild& login);
  void ResponseS2CGuildRefreshType(const msg::S2CGuildRefreshType& change);
  void ResponseS2CGuildRefresh(const msg::S2CGuildRefresh& change);
  void DetailSetGangVo(const msg::S2CFindGuild& full);
  void OnSkill(const msg::S2CGuildSkillRefresh& change);
  void OnImpeached(const msg::S2CGuildImpeach&);
  void OnGuildList(const msg::S2CFindGuildList& list);
  void OnDeclaration(const msg::S2CFindGuildDeclaration& detail);
  void OnApplied(const msg::S2CGuildApplyJoin& reply);
  void OnMembers(const msg::S2CFindGuildMember& list);
  void OnApplicants(const msg::S2CFindGuildApplyMember& list);
  void OnPowers(const msg::S2CFindGuildType& list);

  void Enter(const msg::LoginGuildMsg& guild);
  static void Leave();
  static void SetGangVo(const msg::LoginGuildMsg& guild);
  static void RefreshGangVo(GangVO& guild, const msg::S2CGuildRefresh& change);
  static void SetPosition(const msg::GuildMemberType& change);
  static void SetPowers(const msg::GuildTypePowers& change);
  static void SetApplyCount(int count);
  static void SetHaveBox(bool have);
  void SetSkills(const std::vector<msg::GuildSkillMsg>& skills);

  std::unordered_map<int, int> _dicGuildSkillLevelByType;
  std::vector<msg::GuildParam> updateParam;
};

}  // namespace G
