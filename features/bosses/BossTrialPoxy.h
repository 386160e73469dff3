#pragma once

#include "features/bosses/MartialArtBossVo.h"
#include "framework/GameFacade.h"
#include "net/messages/Bosses.h"
#include "util/OrderedMap.h"

namespace G {

class GameCD;

// The bosses of the boss trial: their states, the player's challenges, those followed, and the fight in hand.
class BossTrialPoxy : public GameProxy, public IDataModel {
 public:
  using Boss = Row<MartialArtBossPo>;
  using Bosses = std::vector<Boss>;

  static BossTrialPoxy& Instance() { return Module<BossTrialPoxy>(); }
  void Init() override;
  void Reset() override;

  // Challenges used.
  int chuETimes = 0, jiangHuTimes = 0, kuaFuTimes = 0, stateTimes = 0;
  std::map<int, int> vipTimeDic;  // by the VIP level that opens the tier
  Ptr<msg::S2CChueTimes> s2CChueTimes;
  std::map<int, int> s2CSweepInfo;  // by boss; 1: may be swept

  std::vector<int> guanZhuIds;  // the bosses that the player follows
  bool isAuto = false;          // a boss that comes back is offered for a challenge
  bool isDoubleBattle = false;
  bool isTrialOpen = false;
  std::map<BossType, Boss> curBossPo;  // what each page has selected

  int currBossType = 0;     // 0 outside of a boss's dungeon
  int findNextLevelId = 0;  // the floor that the hero is led up to
  Ptr<msg::S2CInsp> s2CInsp;
  std::vector<msg::DamageInScene> DamageList;  // the most damage first
  std::int64_t MyDamage = 0;

  // In table order, without those whose monster or dungeon is unknown.
  const Bosses& GetMartialArtBossPo(BossType type) const;
  // The unlocked ones first, the hardest in front.
  Bosses GetListByTab(BossType type, int tab) const;
  Bosses OfOwnSchool() const;  // the inner ones; none for some schools
  static Bosses UnlockedFirst(const Bosses& bosses);
  // The values from 1 up that a column has among the bosses of a type, in order of appearance.
  std::vector<int> GroupsOf(BossType type, int MartialArtBossPo::*column) const;
  std::vector<int> ToggleTypeNeiMen() const;
  static Boss GetMaxBattlePo(const Bosses& bosses);  // the hardest unlocked one, else the first
  static int Requirement(const Boss& boss);          // a state level for realm bosses, else a role level
  static bool CanBattle(const Boss& boss);
  static std::string NameOf(const Boss& boss);

  Ptr<MartialArtBossVo> GetMartialArtBossVo(int id) const;
  Ptr<MartialArtBossVo> GetMartialArtBossVoByBossId(int monsterId) const;
  bool IsFollowed(int id) const;

  // For the four types with one count.
  static std::optional<int> TimesAllowed(BossType type);
  int TimesUsed(BossType type) const;
  int TimesLeft(BossType type) const { return TimesAllowed(type).value_or(0) - TimesUsed(type); }
  // Privilege bosses are counted by tier.
  static std::map<int, int> TierAllowances();
  std::set<int> RedTiers() const;  // open to the player, with challenges left

  bool ShowRedPointNeiMen() const;
  bool ShowRedPointChuE() const { return IsUntried(BossType::ChuE); }
  bool ShowRedPointJiangHu() const { return IsUntried(BossType::JiangHu); }
  bool ShowRedPointTeQuan() const { return !RedTiers().empty(); }
  bool ShowRedPointState() const;
  bool ShowRedPoint() const;  // any of them

  // The way to a boss that costs nothing beyond its row: a floor is reached from the first one.
  void Challenge(const Boss& boss);
  static void SendChallenge(int id) { Send(msg::C2SChallenge{.id = id}); }
  static void RequestDoubleBattle(bool isopen) { Send(msg::C2SChuEVipOpen{.action = isopen ? 1 : 0}); }
  static void RequeseBossCd(int id) { Send(msg::C2SBossCD{.id = id}); }
  static void SendSweep(int id) { Send(msg::C2SSweep{.id = id}); }
  static void SendBuyCount(int id) { Send(msg::C2SBuyCount{.id = id}); }
  static void SendGuanZhu(int id, bool follow);
  static void SendInspire() { Send(msg::C2SInsp{}); }
  static constexpr int kPercentPerInspiration = 10;

  // In gold ingots, after as many purchases; none when there is nothing to buy.
  static std::optional<int> InspirationPrice(const MartialArtBossPo& boss, int bought);
  static std::optional<int> ChallengePrice(int bought);  // of a villain

 private:
  static constexpr float kTickSeconds = 0.9f;

  static bool StandsInOpenWorld();  // on his feet
  static bool CanPay(const Boss& boss);
  static bool HaveBossUnLock(const Bosses& bosses);
  bool IsUntried(BossType type) const;

  // Any message may change the red point.
  template <class Message>
  void Recv(const Ptr<Message>& message);
  void Handle(const Ptr<msg::S2CChallengeTimesVIP>& used);
  void Handle(const Ptr<msg::S2CChueTimes>& used);
  void Handle(const Ptr<msg::S2CChuEVipOpen>& answer) { isDoubleBattle = answer->action == 1; }
  void Handle(const Ptr<msg::S2CWantedTimes>& used) { jiangHuTimes = used->times; }
  void Handle(const Ptr<msg::S2CKuaFuTimes>& used) { kuaFuTimes = used->times; }
  void Handle(const Ptr<msg::S2CInsp>& inspiration);
  void Handle(const Ptr<msg::S2CBossCD>& report);
  void Handle(const Ptr<msg::S2CSweep>& sweep);
  void Handle(const Ptr<msg::S2CBuyCount>&) {}
  void Handle(const Ptr<msg::S2CGuanZhu>& follows);
  void Handle(const Ptr<msg::S2CKill>& kill);
  void Handle(const Ptr<msg::S2CSweepInfo>& info) { s2CSweepInfo[info->id] = info->canSweep; }
  void Handle(const Ptr<msg::S2CBossRefresh>& refresh);
  void Handle(const Ptr<msg::S2CDamageListInScene>& list);
  void Handle(const Ptr<msg::S2CWuzheStateResult>&);

  void UpdateBossCDInfo(const msg::S2CBossCD& report);
  void BossCdEnd(GameCD& revival);
  bool IsReminderDue(const msg::S2CBossCD& report) const;
  void MarkOwner(const msg::S2CBossCD& report) const;
  static void TellFollowing(int id, bool follows);
  void RefreshRedPointSoon();
  void RefreshRedPoint(GameCD&);

  mutable std::map<BossType, Bosses> _BossDic;  // made on first use
  OrderedMap<int, Ptr<MartialArtBossVo>> martialArtBosses;
};

}  // namespace G
