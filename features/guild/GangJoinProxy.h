#pragma once

#include "features/guild/GangVO.h"
#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct GuildSimpleMsg;
}

namespace G {

// The guilds that a player without one can apply to. No logout resets it: its window empties it on closing.
class GangJoinProxy : public GameProxy {
 public:
  static GangJoinProxy& Instance() { return Module<GangJoinProxy>(); }

  OrderedMap<std::int64_t, Ptr<GangSimpleVO>> dicGangs;  // in the server's order
  std::int64_t selectedGangId = -1;

  void RequestJoinInfo();
  void RefreshDicGangs(const std::vector<msg::GuildSimpleMsg>& guilds);
  void ResetDicGangs();
  // Those that have the text in their name or their id.
  std::vector<Ptr<GangSimpleVO>> GetJoinGangs(std::string_view search) const;

  Ptr<GangSimpleVO> SelectedGang() const { return Listed(selectedGangId); }
  void SelectGangAndRequestDetail(std::int64_t gangId);
  void GetGangDetail(std::string_view guildName, std::string_view declaration, std::int64_t roleId);

  // To the selected guild, or to all.
  void ApplyGang(bool isAll) const;
  void ApplyGangSuccess(bool isAll);
  bool IsCanApplyAll() const { return !NotAppliedTo(true).empty(); }

 private:
  Ptr<GangSimpleVO> Listed(std::int64_t gangId) const;
  std::vector<Ptr<GangSimpleVO>> NotAppliedTo(bool isAll) const;

  std::vector<Ptr<GangSimpleVO>> asked_;  // whose details are still to come, oldest first
};

}  // namespace G
