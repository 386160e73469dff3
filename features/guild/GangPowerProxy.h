#pragma once

#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CFindGuildType;
}

namespace G {

// The player's position in the guild and its rights, and the leader's edits of the rights of all positions.
class GangPowerProxy : public GameProxy, public IDataModel {
 public:
  // Right n is bit n - 1 of a mask.
  static constexpr int POWER_SET_POSITION = 1, POWER_SET_NOTICE = 2, POWER_GUILD_LEVEL_UP = 3, POWER_MANAGE_APPLY = 4,
                       POWER_KICK_MEMBER = 5, POWER_KICK_IMPEACH = 6;

  static GangPowerProxy& Instance() { return Module<GangPowerProxy>(); }
  void Init() override;
  void Reset() override { SetHero(0, 0); }

  int heroPosition = 0;  // a `GangPosition`
  int heroPower = 0;

  void SetHero(int position, int power);
  static bool Holds(int mask, int powerType);
  bool Leads() const;  // or stands in for the leader
  bool HavePowerHero(int powerType) const { return Holds(heroPower, powerType); }
  bool HavePowerByPosition(int position, int powerType) const;  // with the edits
  static bool CanPowerEdit(int position, int powerType);

  static void RequestPowers();
  void SetMemberPower(int position, int powerType, bool isTrue);
  void RequestSetPower() const;  // of the positions that the edits have changed
  void ClearDic();

 private:
  void ResponsePowers(const msg::S2CFindGuildType& list);

  OrderedMap<int, int> dicGangPower, dicGangPowerChange;  // masks by position: fetched, edited
};

}  // namespace G
