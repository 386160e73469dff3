#pragma once

#include "config/records/BattleParameterPo.h"
#include "framework/GameFacade.h"
#include "net/Asked.h"
#include "net/messages/Pvp.h"
#include "util/OrderedMap.h"

namespace G {

// How far a guild has come with a capture point, in percent.
using KuafuBattleProgressVo = msg::S2CKuafuBattleProgress;

// The battle between the guilds of several servers: sign-up, bracket, the running battle, kill rankings and worship.
class KuafuBattleProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kActivity = 5153;
  static constexpr int kNotSignedUp = 0, kSignedUp = 1;

  static KuafuBattleProxy& Instance() { return Module<KuafuBattleProxy>(); }
  void Init() override;
  void Reset() override;

  int state = kNotSignedUp;
  std::vector<msg::KuafuMatchMsg> kuafuMatchMsg;  // the bracket
  bool isJoin = false;                            // the player may enter
  int openState = 0;

  msg::S2CKuafuBattleEnter battle;                                 // guild 1 is blue, guild 2 red
  OrderedMap<int, KuafuBattleProgressVo> dictKuafuBattleProgress;  // by the point's monster
  std::int64_t winGuildKey = 0;
  int period = 0;  // the stage of the last result

  std::vector<msg::KuafuGuildKillRankMsg> kuafuGuildKillRankMsg;
  std::vector<msg::KuafuPlayerKillRankMsg> kuafuPlayerKillRankMsg;
  std::vector<msg::KuafuMobaiRankMsg> kuafuMobaiRankMsg;
  int mobaiCount = 0;  // worships that the player has made

  static const BattleParameterPo& Setting(int type);  // a blank one for a type that the table lacks
  // The type of the setting that rewards a place in the kill rankings of players or guilds; none beyond the tenth.
  static constexpr int kPlayerRewards = 23, kGuildRewards = 28;
  static std::optional<int> RewardsOfRank(int rank, int ranking);
  static int MobaiLimit();
  bool IsOpen() const { return openState == 1; }
  static bool isRed() { return false; }

  static void SendC2SKuafuBattleMsg() { Send(msg::C2SKuafuBattleMsg{}); }
  static void SendC2SKuafuBattleSignUp() { Send(msg::C2SKuafuBattleSignUp{}); }
  static void SendC2SEnterKuafuBattle() { Send(msg::C2SEnterKuafuBattle{}); }
  static void SendC2SKuafuGuildKillRankMsg() { Send(msg::C2SKuafuGuildKillRankMsg{}); }
  static void SendC2SKuafuPlayerKillRankMsg() { Send(msg::C2SKuafuPlayerKillRankMsg{}); }
  static void SendC2SKuafuMobaiRankMsg() { Send(msg::C2SKuafuMobaiRankMsg{}); }
  void SendC2SKuafuMobai(int rank);

 private:
  void OnLogin(const msg::S2CKuafuLoginMsg& login) { mobaiCount = login.mobaiCount; }
  void OnSignedUp(const msg::S2CKuafuBattleSignUpRefresh& signUp);
  void OnBracket(const msg::S2CKuafuBattleMsg& bracket);
  void OnOpenClose(const msg::S2CKuafuBattleOpenClose& gate) { openState = gate.state; }
  void OnEntered(const msg::S2CKuafuBattleEnter& entered);
  void OnScore(const msg::S2CKuafuBattleScore& score);
  void OnProgress(const msg::S2CKuafuBattleProgress& point);
  void OnResult(const msg::S2CKuafuResultMsg& result);
  void OnGuildKills(const msg::S2CKuafuGuildKillRankMsg& ranking);
  void OnPlayerKills(const msg::S2CKuafuPlayerKillRankMsg& ranking);
  void OnLeaders(const msg::S2CKuafuMobaiRankMsg& leaders);
  void OnWorshipped(const msg::S2CKuafuMobaiRefresh& worships);

  Asked<> worship_{&SendC2SKuafuMobaiRankMsg};  // the window counts it at once, the server perhaps not
};

}  // namespace G
