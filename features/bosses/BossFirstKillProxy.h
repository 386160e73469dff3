#pragma once

#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct BossFirstKillMsg;
struct S2CBossFirstKill;
struct S2CBossFirstKillRefresh;
}  // namespace msg

namespace G {

struct BossFirstKillPo;
struct MartialArtBossPo;

enum class BossFirstKillGetState { CanGet, AlreadyGet, CantGet };

struct BossFirstKillVo {
  using State = BossFirstKillGetState;

  int id = 0;  // of the monster
  Row<BossFirstKillPo> rewards;
  Row<MartialArtBossPo> trial;  // may be none
  std::string firstKillPlayerName;
  State serverState = State::CantGet, personalState = State::CantGet;

  bool IsRed() const { return serverState == State::CanGet || personalState == State::CanGet; }
  bool IsAllTaken() const { return serverState == State::AlreadyGet && personalState == State::AlreadyGet; }
};

// Each boss's rewards for its first kill on the server, and for the player's own first.
class BossFirstKillProxy : public GameProxy, public IDataModel {
 public:
  enum class RewardType { Server = 1, Personal };

  static BossFirstKillProxy& Instance() { return Module<BossFirstKillProxy>(); }
  void Init() override;
  void Reset() override { dicBossFKVos.clear(); }

  std::vector<Ptr<BossFirstKillVo>> GetBossFKList() const;
  Ptr<BossFirstKillVo> GetBoss(int monsterId) const;  // may be none
  bool IsGetAll() const;
  bool IsRed() const;

  static void SendC2SGetBossFirstKill(int bossId, RewardType type);

 private:
  using Bosses = OrderedMap<int, Ptr<BossFirstKillVo>>;

  const Bosses& DicBossFKVos() const;
  void ResponseS2CBossFirstKill(const msg::S2CBossFirstKill& all);
  void ResponseS2CBossFirstKillRefresh(const msg::S2CBossFirstKillRefresh& one);
  void Take(const msg::BossFirstKillMsg& states) const;
  void Announce() const;

  mutable Bosses dicBossFKVos;  // made on first use
};

}  // namespace G
