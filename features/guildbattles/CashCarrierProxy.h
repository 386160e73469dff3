#pragma once

#include "config/Record.h"
#include "framework/ModelProxy.h"

namespace G {

class GameCD;
struct GuildDartsPo;

// One grade of cart on one map.
struct CashCarrierVO {
  int scene = 0, slot = 0, carrierId = 0, quality = 0;
  bool lockState = false;  // it isn't the guild's present cart
  int playerExp = 0, playerGuildContribution = 0, guildMoney = 0;
  int upgradeGoldCost = 0, upgradeGuildMoneyCost = 0;  // of the step to the next quality
  int runGoldCost = 0;
  int faction = 0;
  std::vector<int> carrierdList;  // all grades of the camp
};

// The guild's escort cart: its grades, its run, and the way to it. A carrier is the monster that a cart is.
class CashCarrierProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "Proxy";
  static constexpr int mapZhengJiang = 204001, mapJiangBian = 204002, mapYangZhou = 204003;
  static constexpr int kPayGold = 1, kPayGuildMoney = 2;

  CashCarrierProxy() : ModelProxy(NAME) {}
  static Ref<CashCarrierProxy> Instance();
  void Reset() override;

  std::int64_t guildMoney = 0;

  bool isRunning() const { return SceneOfRun().has_value(); }
  std::optional<int> SceneOfRun() const { return sceneOfRun_; }  // none between runs
  int curCarrier() const { return _curCarrier; }
  const std::vector<CashCarrierVO>& listCashCarrierVo() const { return _listCashCarrierVo; }
  std::optional<CashCarrierVO> getCashCarrierVo(int scene, int carrier) const;

  // The table. An unknown map or carrier has quality 0 and no cost.
  static int getQuality(int scene, int carrier);
  static int getCarrierId(int scene, int slot, int faction);
  static std::optional<int> getUpgradeGoldCost(int scene, int carrier);  // of the step up to it
  static std::optional<int> getUpgradeGuildMoneyCost(int scene, int carrier);
  static std::optional<int> getRunCost(int scene, int carrier);

  // What the leader does.
  static bool isPresident();
  static void requestInitCashCarrier();
  void requestUpgrade(int type, int scene) const;
  void requestRun(int scene) const;

  // What the server tells.
  void updateCashCarrier(int id);
  void onUpgradeResponse(int id);
  void onRunCashCarrierResponse(int scene);
  static void startBroadcast(int camp, std::string_view guild, int scene, int carrier);
  void successGuildAnnounce() { Announce(21800327); }
  void failGuildAnnounce() { Announce(21800326); }
  void timeOutGuildAnnounce() { Announce(21800325); }
  void cashCarrierEnd();

  // The way to the cart.
  void findCashCarrier();  // and follow it for a while
  static void onFindCashCarrierResponse(std::string_view position);
  static bool transferToMap(int scene);
  static int FitCashCarrierMap();  // 0 without one for the player's level
  static void TransferToFitCashCarrierMap();
  void TransferToCashCarrierMap() const;

 private:
  static constexpr int kBestQuality = 6, kCentralCamp = 1;

  static bool IsOpenTo(int scene);  // the player
  static Row<GuildDartsPo> RowOf(int scene);
  static std::vector<int> CarriersOf(const GuildDartsPo& row, int faction);
  static int ValueOf(Cell column, int quality);
  static std::optional<int> CostOf(int scene, int carrier, Cell GuildDartsPo::*column);
  static int CurrentScene();
  static bool IsAutoBattle();

  void AddGrade(int scene, int quality);
  void Announce(int textId);
  bool IsCartHere() const;
  void AskWhereCartIs(GameCD&);

  std::vector<CashCarrierVO> _listCashCarrierVo;
  std::optional<int> sceneOfRun_;
  int _curCarrier = 0;
};

}  // namespace G
