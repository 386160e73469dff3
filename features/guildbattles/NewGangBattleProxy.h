#pragma once

#include <deque>

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "net/messages/GuildBattles.h"
#include "util/DateTime.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CFindRankList;
struct S2CLoginGuild;
}  // namespace msg

namespace G {

struct ActivityTiming;
struct BattleParameterPo;
struct CharacterVo;
struct TitelPo;

struct GangBattlePlayer {
  int uid = 0;
  std::int64_t guildId = 0, roleId = 0;
  int clan = 0;
  std::string roleName;
  int score = 0, killCount = 0;
};

// The battle between two guilds that have signed up: its schedule, the sign-up, and the fight as the server tells it.
// Blue is always the player's own guild and red the other one, whatever colours the server gave them.
class NewGangBattleProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kRankType = 20200;

  struct ScoreReward {
    int threshold = 0;
    bool taken = false;
  };
  struct PlayerCount {
    int blue = 0, red = 0;
  };

  static NewGangBattleProxy& Instance() { return Module<NewGangBattleProxy>(); }
  static Ref<NewGangBattleProxy> Running();  // none unless the player is in the battle
  void Init() override;
  void Reset() override;

  // Before the battle. The records are none until the server has sent them.
  bool IsSignUp = false;
  int SignUpRank = 0, GangRank = 0;
  std::int64_t SignUpPower = 0;
  int GangBattleCount = 0;  // matches that have begun today
  Ptr<msg::S2CSignUpMsg> S2CSignUpMsg;
  Ptr<msg::S2CFightRecordMsg> S2CFightRecordMsg;
  Ptr<msg::S2CFindRankList> S2CFindRankListGang;

  // In the battle. It stays after the end, for the scoreboard.
  bool IsInGangBattle = false;
  int playerCamp = kBlueCamp;
  std::int64_t blueGuildId = 0, redGuildId = 0;
  std::string blueGuildName, redGuildName;
  int blueGuildScore = 0, redGuildScore = 0;
  OrderedMap<int, Ptr<GangBattlePlayer>> dicGangBattlePlayers;  // by uid
  std::vector<Ptr<GangBattlePlayer>> sortPlayer;                // highest score first
  std::vector<msg::MiniMapMonster> monsterMapInfo;
  OrderedMap<int, Vector2> playerMapInfo;     // by uid: x and z in hundredths
  std::deque<Ptr<CharacterVo>> waitBuilding;  // camp monsters that came before the player's camp was known

  // The main window opens once both of its replies are there.
  static void OpenView();
  static void AskForNews();  // of the sign-up and the matches
  static void SendC2SGuildBattleInfo() { Send(msg::C2SGuildBattleInfo{}); }
  static void SendC2SFightRecordMsg() { Send(msg::C2SFightRecordMsg{}); }
  static void SendC2SSignUpMsg() { Send(msg::C2SSignUpMsg{}); }
  static void SendC2SGuildBattleSignUp() { Send(msg::C2SGuildBattleSignUp{}); }
  static void SendC2SGuildBattleJoin() { Send(msg::C2SGuildBattleJoin{}); }
  static void SendC2SGuildBattleScoreReward() { Send(msg::C2SGuildBattleScoreReward{}); }

  Ptr<GangBattlePlayer> PlayerOf(int uid) const;  // none for one who doesn't take part
  bool IsBlue(const GangBattlePlayer& player) const { return player.guildId == blueGuildId; }
  PlayerCount GetPlayerCount() const;
  Row<TitelPo> GetTitleByUid(int uid) const;
  std::vector<ScoreReward> ListGetRewardInfo() const;
  int GetMonsterIdByCamp(int monsterId, bool isBlueCamp);
  // True for a camp monster, which this model places in the scene, in the look of its side.
  bool CheckIsLoading(const Ptr<CharacterVo>& character);

  // Rules and schedule.
  static const BattleParameterPo& Setting(int id);  // blank without a row
  static ActivityTiming GetGangBattleState();
  static int GangBattleMaxTime();              // matches a day
  static std::array<int, 2> StartsOfHalves();  // seconds of the day
  DateTime GetNextGangBattleTime() const;
  bool IsTakePartInGangBattle() const;
  bool IsCanEnterGangBattle() const;
  static bool IsInActivityTime(int id);
  static int DisplayLimitDay();  // the server day from which the battle is announced
  static bool isOpen();

 private:
  static constexpr int kBlueCamp = 1;

  struct Looks {
    int own = 0, enemy = 0;
  };

  void OnGuildLogin(const msg::S2CLoginGuild& login);
  void OnInfo(const msg::S2CGuildBattleInfo& info);
  void OnFightRecord(const Ptr<msg::S2CFightRecordMsg>& record);
  void OnSignUpList(const Ptr<msg::S2CSignUpMsg>& list);
  void OnSignedUp(const msg::S2CGuildBattleSignUp& reply);
  void OnRankList(const Ptr<msg::S2CFindRankList>& list);
  void OnEntered(const msg::S2CGuildBattleMsg& battle);
  void OnJoined(const msg::S2CGuildBattleJoin& joined);
  void OnRewardTaken(const msg::S2CGuildBattleScoreReward& reward);
  void OnPlayerScore(const msg::S2CRefreshPlayerScore& change);
  void OnGuildScore(const msg::S2CRefreshGuildScore& change);
  void OnKillCount(const msg::S2CKillPlayerCount& change);
  void OnPlayerKilled(const msg::S2CKillMsg& kill);
  void OnMonsterKilled(const msg::S2CKillMonster& kill);
  void OnEnded(const msg::S2CGuildBattleEnd& end);
  void OnUidChanged(const msg::S2CGuildPlayerUpdateUid& change);
  void OnPositions(const msg::S2CMiniMap& map);

  void UpdateOpenView();
  void ResetGangBattle();
  void JoinPlayer(const msg::GuildBattleScoreMsg& entry);
  void SortPlayerByScore();
  static void RefreshSides();
  const OrderedMap<int, Looks>& CampMonsterIds();
  void AddToScene(const Ptr<CharacterVo>& character);

  bool isOpenView = false, isRecvSignUpMsgForOpenView = false, isRecvGuildBattleInfoForOpenView = false;
  std::vector<int> scoreReward;           // thresholds whose rewards are taken
  OrderedMap<int, Looks> campMonsterIds;  // by either look
};

}  // namespace G
