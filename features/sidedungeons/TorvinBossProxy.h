#pragma once

#include <deque>

#include "framework/GameFacade.h"
#include "net/messages/SideDungeons.h"

namespace G {

struct TorvinRewardPo;

enum class TorvinBossLogType { Get = 1, RedeemWait, Redeem, RedeemSelf, RedeemCancel };

// Something that has happened to a piece of equipment that was knocked off a player.
struct TorvinBossEquipLogVo {
  int id = 0;
  TorvinBossLogType type{};
  std::string roleName;
  int itemId = 0, money = 0;

  std::string Line() const;  // empty for an unknown item or type
};

// The companion boss: three scenes of bosses, where players who kill each other lose equipment and can buy it back.
class TorvinBossProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kLines = 3;
  struct BossScene {
    int sceneId = 0, needPower = 0;
  };

  static TorvinBossProxy& Instance() { return Module<TorvinBossProxy>(); }
  void Init() override;
  void Reset() override;

  int sceneId = 0;  // of the last countdowns
  int torvinBossNum = 3;
  float torvinBossCDTime = 0;             // when the count is renewed
  std::map<int, float> dictTorvinBossCD;  // when a boss is back, by monster
  int monsterTempId = 0;                  // whose ranking this is
  std::vector<msg::DamageRankMsg> listDamageRank;
  std::vector<msg::WaitRedeemMsg> listWaitRedeemMsg;   // the drops of others that the player may collect
  std::deque<Ptr<TorvinBossEquipLogVo>> listEquipLog;  // the latest first

  static BossScene GetLine(int number);  // from 1
  static int SecondsUntil(float time);   // of those above; 0 once it has passed
  static std::vector<Row<TorvinRewardPo>> BossesOf(int scene);
  static std::optional<int> RedemptionCost(int itemId);
  std::string CountText() const;  // "2/3"
  Ptr<TorvinBossEquipLogVo> GetEquipLog(TorvinBossLogType type, int itemId) const;

  static void SendC2STorvinBossCDMsg(int scene) { Send(msg::C2STorvinBossCDMsg{.sceneId = scene}); }
  static void SendC2SRedeemEquip(int idx, bool isRedeem) {
    Send(msg::C2SRedeemEquip{.idx = idx, .isRedeem = isRedeem});
  }

 private:
  // None when its parameters don't fit its type.
  static Ptr<TorvinBossEquipLogVo> CreateTorvinBossEquipLogVo(const msg::EquipLogMsg& entry);

  void OnCountdowns(const msg::S2CTorvinBossCDMsg& countdowns);
  void OnDamageRank(const msg::S2CDamageRankMsg& rank);
  void OnDrops(const msg::S2CWaitRedeemList& drops);
  void OnDropChanged(const msg::S2CWaitRedeemRefresh& change);
  void OnLog(const msg::S2CEquipLogMsg& log);
  void OnLogEntry(const msg::S2CEquipLogMsgRefresh& news);
  void OnRedeemed(const msg::S2CRedeemEquip& answer);
  void OnPlayerDied(const msg::S2CTorvinBossPlayerDieMsg& death);
};

}  // namespace G
