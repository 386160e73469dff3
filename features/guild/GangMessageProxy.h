/*
 * Links the server's guild messages to the client's guild state: static senders carry requests
 * out, and private handlers take the server's messages in. The guild record itself is held by
 * GangProxy, so the members kept here are just the skill levels and the params that wait for a
 * fetch.
 */
#pragma once

#include "framework/GameFacade.h"

namespace msg {
// The fixed underlying type makes the enum complete here, so it can be a vector element without
// the message header. The full definition must name the same type.
enum class GuildParam : int;
struct GuildMemberType;
struct GuildSkillMsg;
struct GuildTypePowers;
struct LoginGuildMsg;
struct S2CFindGuild;
struct S2CGuildImpeach;
struct S2CGuildRefresh;
struct S2CGuildRefreshType;
struct S2CGuildSkillRefresh;
struct S2CLoginGuild;
}  // namespace msg

namespace G {

struct GangVO;

// Talks to the server about the player's guild: keeps its record up to date, and the player's guild skills.
class GangMessageProxy : public GameProxy, public IDataModel {
 public:
  static GangMessageProxy& Instance() { return Module<GangMessageProxy>(); }
  void Init() override;
  void Reset() override;

  // GangProxy picks the skill rows to show by comparing their lv with this.
  int GetGuildSkillLevel(int type) const;

  // Of long texts the server says only that they have changed; they are fetched when somebody looks.
  void RequestPramUpdate();
  // Drops the noted params without sending a request for them.
  void ClearParam() { updateParam.clear(); }

  static void SendC2SCreateGuild(const std::string& name, const std::string& declaration);
  static void SendC2SFindGuild();
  static void SendC2SGuildRefresh(msg::GuildParam param);
  static void SendC2SEditGuildNotice(const std::string& notice);
  static void SendC2SEditGuildDeclaration(const std::string& declaration);
  static void ReqC2SGuildUpLv();
  static void SendC2SQuitGuild();
  static void SendC2SGuildKickOff(std::int64_t roleId);
  static void SendC2SGuildImpeach();

 private:
  void ResponseS2CLoginGuild(const msg::S2CLoginGuild& login);
  void ResponseS2CGuildRefreshType(const msg::S2CGuildRefreshType& change);
  void ResponseS2CGuildRefresh(const msg::S2CGuildRefresh& change);
  void DetailSetGangVo(const msg::S2CFindGuild& full);
  void OnSkill(const msg::S2CGuildSkillRefresh& change);
  void OnImpeached(const msg::S2CGuildImpeach&);

  void Enter(const msg::LoginGuildMsg& guild);
  void Leave();
  static void SetGangVo(const msg::LoginGuildMsg& guild);
  // Takes the record by reference, so the caller must have one; GangProxy's gangVO may be null.
  static void RefreshGangVo(GangVO& guild, const msg::S2CGuildRefresh& change);
  static void SetPosition(const msg::GuildMemberType& change);
  static void SetPowers(const msg::GuildTypePowers& change);
  static void SetApplyCount(int count);
  void SetSkills(const std::vector<msg::GuildSkillMsg>& skills);

  std::unordered_map<int, int> _dicGuildSkillLevelByType;
  std::vector<msg::GuildParam> updateParam;
};

}  // namespace G
