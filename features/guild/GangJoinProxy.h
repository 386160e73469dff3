#pragma once

#include "features/guild/GangVO.h"
#include "framework/GameFacade.h"
#include "net/Asked.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CFindGuildDeclaration;
struct S2CFindGuildList;
struct S2CGuildApplyJoin;
struct S2CGuildRefuse;
}  // namespace msg

namespace G {

// The guilds that a player without one can apply to. No logout resets it: its window empties it on closing.
class GangJoinProxy : public GameProxy {
 public:
  static GangJoinProxy& Instance() { return Module<GangJoinProxy>(); }
  void Init() override;

  OrderedMap<std::int64_t, Ptr<GangSimpleVO>> dicGangs;  // in the server's order
  std::int64_t selectedGangId = -1;

  void RequestJoinInfo();
  void ResetDicGangs();
  // Those that have the text in their name or their id.
  std::vector<Ptr<GangSimpleVO>> GetJoinGangs(std::string_view search) const;

  Ptr<GangSimpleVO> SelectedGang() const { return Listed(selectedGangId); }
  void SelectGangAndRequestDetail(std::int64_t gangId);

  void ApplyGang(bool isAll);  // to the selected guild, or to all
  void ApplyTo(int gangId) { Apply({{gangId}, false}); }
  bool IsCanApplyAll() const { return !NotAppliedTo(true).empty(); }

 private:
  struct Application {
    std::vector<int> guilds;
    bool isAll;
  };

  void RefreshDicGangs(const msg::S2CFindGuildList& list);
  void GetGangDetail(const msg::S2CFindGuildDeclaration& detail);
  void ApplyGangSuccess(const msg::S2CGuildApplyJoin& reply);
  void ApplyAgain(const msg::S2CGuildRefuse& refusal);

  Ptr<GangSimpleVO> Listed(std::int64_t gangId) const;
  std::vector<Ptr<GangSimpleVO>> NotAppliedTo(bool isAll) const;
  void Apply(Application application);

  std::vector<Ptr<GangSimpleVO>> asked_;  // for their details, oldest first
  Asked<Application> applied_;
};

}  // namespace G
