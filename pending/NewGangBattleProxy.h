/*
 * Keeps the gang battle's players, camp and sign-up flag. Other code reaches it through Running(),
 * which gives out the proxy only while IsInGangBattle is set.
 */
#pragma once

#include "features/activities/YULActivityProxy.h"
#include "framework/Facade.h"
#include "util/OrderedMap.h"

namespace G {

struct CharacterVo;
struct TitelPo;

struct GangBattlePlayer {
  std::int64_t guildId = 0;
  int killCount = 0;
};

class NewGangBattleProxy : public ModelProxy {
 public:
  NewGangBattleProxy() : ModelProxy("NewGangBattleProxy") {}
  void Reset() override {}

  bool CheckIsLoading(const Ptr<CharacterVo>& /*character*/) { return false; }
  bool IsInGangBattle = false;
  // None while no battle runs.
  static Ref<NewGangBattleProxy> Running() {
    const auto battle = Facade::Proxy<NewGangBattleProxy>();
    // The null test must come before the flag is read. An absent proxy and an idle one both give
    // null, so callers need just one check.
    return battle && battle->IsInGangBattle ? battle : nullptr;
  }
  Row<TitelPo> GetTitleByUid(int /*uid*/) const { return {}; }
  OrderedMap<int, Ptr<GangBattlePlayer>> dicGangBattlePlayers;
  // 64 bits wide like GangBattlePlayer::guildId, so the two compare without losing digits.
  std::int64_t blueGuildId = 0;
  int playerCamp = 0;
  static void OpenView() {}
  // Names only the state, so the other timing fields keep their defaults.
  static ActivityTiming GetGangBattleState() { return {.state = ActivityTiming::State::OverForToday}; }
  bool IsSignUp = false;
};

}  // namespace G
