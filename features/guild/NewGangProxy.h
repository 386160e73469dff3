#pragma once

#include "framework/GameFacade.h"

namespace msg {
struct GuildBossDamage;
struct S2CDonorFrag;
struct S2CGetDonorRecord;
struct S2CGetDonoteRecord;
struct S2CGetGuildHelpList;
struct S2CGetInernalForceInfo;
struct S2CGetStoneFragListMsg;
struct S2CGetStoneRoomListMsg;
struct S2CGuildBossDamageRank;
struct S2CGuildBossEndTime;
struct S2CGuildBossInfo;
struct S2CGuildBossInspire;
struct S2CGuildBossSelect;
struct S2CGuildBuildRedDot;
struct S2CInviteJoinGuild;
struct S2CReqStoneFrag;
}  // namespace msg

namespace G {

struct GuildBossPo;
struct NewMonsterPo;
template <class T>
class Rows;

// The guild's services: donations, skills, help with fragments, the guild boss and invitations. It checks nothing
// before it sends. Replies about donations and help go on to the windows as they came, each a `Ptr` of its record.
class NewGangProxy : public GameProxy, public IDataModel {
 public:
  static NewGangProxy& Instance() { return Module<NewGangProxy>(); }
  void Init() override;
  void Reset() override;

  // Donations and skills.
  Ptr<msg::S2CGetInernalForceInfo> inernalForceInfo;

  static void SendDonote(int type);
  static void SendGetDonoteRecord();
  static void SendGetDonoteList();
  static void SendC2SGetInernalForceInfo();
  static void SendStudyInternalForce(int type);

  // Help with fragments.
  static void SendGetGuildHelpList();
  static void SendGetStoneRoomListMsg();
  static void SendGetStoneFragListMsg(int stoneId);
  static void SendReqStoneFrag(int stoneId, int fragId);
  static void SendGetDonorRecord();
  static void SendDonorFrag(std::int64_t id);

  // The guild boss. Each record is the last that came, or none.
  Ptr<msg::S2CGuildBossInfo> guildBossInfo;
  Ptr<msg::S2CGuildBossSelect> guildBossSelect;
  Ptr<msg::S2CGuildBossInspire> guildBossInspire;
  List<Ptr<msg::GuildBossDamage>> guildBossDamageRankList = std::vector<Ptr<msg::GuildBossDamage>>();
  Ptr<msg::GuildBossDamage> myguildBossDamageRank;
  int checkBossId = 0;                     // whose detail is looked at
  int guildEndTimer = 0, boxEndTimer = 0;  // seconds to the end of the fight and to the next round of treasure
  int boxTimes = 0, boxNum = 0;            // rounds so far, boxes left

  static Rows<GuildBossPo> guildBossPos();
  static void SendC2SGuildBossInfo();
  static void SendC2SGuildBossJoinIn();  // whoever enters is told anew
  static void SendC2SGuildBossSelect(int guildBossId);
  static void SendC2SGuildBossInspire();
  static bool InGuildBossScene();
  static bool IsGuildBoss(Row<NewMonsterPo> monsterPo);  // one that another follows, in this scene
  static void BossAppear();
  static void SendMessage(const std::string& text);  // on the system channel

  // Invitations.
  static void ReqC2SInviteJoinGuild(std::int64_t joinRoleId);
  void ReqC2SAcceptInviteJoinGuild(std::int64_t inviteRoleId, int guildId);
  void CallAcceptInvitation(int guildId);  // opens its window, if the player has come by invitation

 private:
  static constexpr char kEndTimer[] = "GuildEndTimerData", kBoxTimer[] = "BoxEndTimerData";

  template <const auto& kName, class Reply>
  void PassOn(const Ptr<Reply>& reply) {
    SendNotification(kName, reply);
  }
  void OnForceInfo(const Ptr<msg::S2CGetInernalForceInfo>& reply);
  void OnBuildRedDot(const Ptr<msg::S2CGuildBuildRedDot>& dots);
  void OnBossInfo(const Ptr<msg::S2CGuildBossInfo>& reply);
  void OnBossSelect(const Ptr<msg::S2CGuildBossSelect>& reply);
  void OnBossInspire(const Ptr<msg::S2CGuildBossInspire>& reply);
  void OnDamageRank(const msg::S2CGuildBossDamageRank& ranking);
  void OnBossEndTime(const msg::S2CGuildBossEndTime& times);
  void ForgetFight();
  void OnInvitation(const msg::S2CInviteJoinGuild& invitation);

  int accepted_ = 0;  // the guild whose invitation the player has accepted, until he is in one
};

}  // namespace G
