#pragma once

#include "framework/GameFacade.h"
#include "util/IdNumberVo.h"

namespace msg {
struct GuildBoxMsg;
struct GuildBoxRankMsg;
struct S2CFindGuildBox;
struct S2CGetGuildBox;
}  // namespace msg

namespace G {

// A box that a member has won for the guild.
struct GuildBox {
  int boxId = 0;
  std::string contributeName;
  int createTime = 0;                  // the server's seconds
  std::vector<IdNumberVo> itemReward;  // once it is claimed
  bool isGet = false;

  std::int64_t SecondsLeft() const;
  bool Expired() const { return !isGet && SecondsLeft() < 0; }
};

// The guild's treasure boxes, which each member claims all at once, and who has brought how many.
class GangTreasureProxy : public GameProxy, public IDataModel {
 public:
  static GangTreasureProxy& Instance() { return Module<GangTreasureProxy>(); }
  void Init() override;
  void Reset() override;

  bool IsHaveBox = false;                                   // that the player may claim
  std::vector<Ptr<GuildBox>> guildBoxList;                  // newest first
  std::vector<Ptr<msg::GuildBoxRankMsg>> guildBoxRankList;  // most boxes first

  int CanGetBoxCount() const { return IsHaveBox ? static_cast<int>(guildBoxList.size()) : 0; }
  void SetHaveBox(bool have);
  void RemoveGuildBox(Ptr<GuildBox> box);

  static void SendC2SFindGuildBox();
  static void SendC2SGetGuildBox();

 private:
  void OnFound(const msg::S2CFindGuildBox& reply);
  void OnClaimed(const msg::S2CGetGuildBox& reply);
  void SetBoxes(const std::vector<msg::GuildBoxMsg>& boxes, bool claimed);
};

}  // namespace G
