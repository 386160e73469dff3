/*
 * Guild features are driven from both ends here. The first test plays a whole client: it sends
 * through the guild proxies and waits until their state shows the answer, then lets a second
 * player accept an invitation. The other tests exchange bare packets, where a Hear after a Send
 * serves as the point by which the request has been dealt with and takes away what has come in so
 * far. Steps build on those before them, so their order matters.
 */
#include "features/activities/ActivityId.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GangTreasureProxy.h"
#include "features/guild/NewGangProxy.h"
#include "features/guild/NewGangTaskProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/revive/ReviveProxy.h"
#include "net/messages/Guild.h"
#include "tests/standin/SecondPlayer.h"
#include "tests/standin/WholeRoad.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

TEST_F(WholeRoad, AGuildLivesByItsMembers) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const auto& chests = GangTreasureProxy::Instance();
  ASSERT_TRUE(player.Wait([&] { return GangProxy::haveGuild() && chests.IsHaveBox; }));
  // The waits below read level, gold and member count through this one pointer, so they rely on
  // answers being written into the same object.
  const auto guild = GangProxy::Instance()->gangVO;

  GangTreasureProxy::SendC2SGetGuildBox();
  EXPECT_TRUE(player.Wait([&] { return !chests.IsHaveBox && chests.guildBoxList.size() == 4; }));
  GangMessageProxy::ReqC2SGuildUpLv();
  EXPECT_TRUE(player.Wait([&] { return guild->building1Lv == 2 && guild->gold < 10'000; }));
  NewGangProxy::SendStudyInternalForce(1);
  EXPECT_TRUE(player.Wait([] { return GangMessageProxy::Instance().GetGuildSkillLevel(1) == 1; }));
  NewGangTaskProxy::Instance().SendC2SGuildTaskAccept(3);
  EXPECT_TRUE(player.Wait([] { return bool(NewTaskProxy::Instance()->GetTaskVO(5593030)); }));

  standIn.SkipTo(5141);
  NewGangProxy::SendC2SGuildBossJoinIn();
  EXPECT_TRUE(player.Wait([] { return NewGangProxy::InGuildBossScene(); }));
  EXPECT_TRUE(player.Wait([] { return NewGangProxy::Instance().guildBossDamageRankList.size() == 3; }))
      << "the guild fights together";
  const auto panel = [] { return bool(UIManager::GetUI("GangPlan")); };
  EXPECT_TRUE(player.Wait(panel));
  standIn.Order("fall");
  const auto& fallen = ReviveProxy::Instance()->m_roleDied;
  // If he never fell, the wait for his rising would pass at once and prove nothing, hence the
  // ASSERT.
  ASSERT_TRUE(player.Wait([&] { return fallen; }));
  EXPECT_TRUE(player.Wait([&] { return !fallen; }, 20));
  EXPECT_TRUE(NewGangProxy::InGuildBossScene());  // he goes on fighting there
  MainDungeonProxy::RequestLeave();
  EXPECT_TRUE(player.Wait([&] { return !NewGangProxy::InGuildBossScene() && !panel(); }));

  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  const std::int64_t guest = Meet(other.Enter("燕十三"));
  ASSERT_NE(guest, 0);
  NewGangProxy::ReqC2SInviteJoinGuild(guest);
  // The invitation has to be with the server before it is accepted. The Hear after it clears away
  // earlier packets, so that the activity message below belongs to the joining.
  ASSERT_TRUE(player.HearEcho());
  other.Hear();
  other.Send(ProtocolIn::CMD_GUILD_ACCEPT_JOIN_INVITATION, guild->id, MyRole().roleid);
  EXPECT_TRUE(other.Hears(ProtocolOut::CMD_ACTIVITY_OPEN)) << "the lord can still be fought";
  EXPECT_TRUE(player.Wait([&] { return guild->memberAmount == 4; }));
}

TEST_F(Players, HearTheYesOfAGuildOnceTheyAreBack) {
  constexpr int kRain = 3121;  // its leader is one of the common people
  const auto player = Join("甲", false);
  player->Send(msg::C2SGuildApplyJoin{{kRain}});
  // The application must have arrived before the line is lost; the answer then falls into his
  // absence.
  player->Hear();
  player->LoseLine();
  Pass(2);
  const auto back = ComeBack(*player);
  back->Hear();
  Pass(2);
  int member = 0;
  for (const GamePacket& one : back->Hear()) {
    // Commands and messages both carry an id, so the kind of packet is checked before the id is
    // compared.
    if (one.command || one.id != msg::S2CLoginGuild::MessageType) continue;
    if (const auto& guild = one.data.As<msg::S2CLoginGuild>()->loginGuildMsg) member = guild->guildId;
  }
  EXPECT_EQ(member, kRain);
}

TEST_F(Players, LeaveTheirGuildsGroundThoughTheyAreSentAwayWithoutALine) {
  const auto leader = Join("甲"), member = Join("乙", false);
  TakeIntoGuild(*leader, *member);
  SkipTo(ActivityId::kGuildBonfire);
  member->Send(ProtocolIn::CMD_GUILDFIRE_ENTER_LAND);
  member->Arrive();
  member->LoseLine();
  leader->Send(msg::C2SGuildKickOff{member->role});
  // Waits for the dismissal to be carried out while the member is still away; coming back sooner,
  // he would still belong to the guild.
  leader->Hear();
  EXPECT_TRUE(ComeBack(*member)->Hears(ProtocolOut::CMD_MAP_TELEPORT));
}

TEST_F(Players, HearWhatBecomesOfAnInvitationToTheirGuild) {
  const auto host = Join("甲"), guest = Join("乙", false);
  const auto hears = [&](const std::string& words) {
    return host->Heard([&](const GamePacket& one) {
      // The text is read only from marquee messages, as && stops before the others. Comparing the
      // count with 1 also fails a message that comes twice.
      return one.command && one.id == ProtocolOut::CMD_MARQUEE_MSG && one.command->ReadString() == words;
    }) == 1;
  };
  host->Send(msg::C2SInviteJoinGuild{guest->role});
  host->Hear();
  // The first invitation is left unanswered for this long, so that it lapses.
  Pass(21);
  EXPECT_TRUE(hears("乙没有回应你的入帮邀请"));
  host->Send(msg::C2SInviteJoinGuild{guest->role});
  host->Hear();
  guest->Send(msg::C2SAcceptInviteJoinGuild{host->role, 0});
  guest->Hear();
  EXPECT_TRUE(hears("乙加入了帮会"));
}

TEST_F(Players, SeeAtOnceWhatTheirGuildIsAskedFor) {
  constexpr int kRoom = 1, kFragment = 126103;
  const auto leader = Join("甲"), member = Join("乙", false);
  TakeIntoGuild(*leader, *member);
  // Empties what joining has brought, so that the count below covers the leader's request alone.
  member->Hear();
  leader->Send(msg::C2SReqStoneFrag{.stoneId = kRoom, .fragId = kFragment});
  leader->Hear();
  EXPECT_EQ(std::ranges::count(member->Hear(), msg::S2CGetGuildHelpList::MessageType, &GamePacket::id), 1);
}

TEST_F(Players, AreHelpedUnderTheirNewName) {
  constexpr int kRoom = 1, kFragment = 126103;
  const auto player = Join("甲");
  player->Send(msg::C2SReqStoneFrag{.stoneId = kRoom, .fragId = kFragment});
  player->Send(ProtocolIn::CMD_ROLE_RENAME, "乙");
  player->Hear();
  player->Send(msg::C2SGetGuildHelpList{});
  // Collecting the names, not just looking for one, also fails an old name left beside the new.
  std::vector<std::string> pleaders;
  for (const GamePacket& one : player->Hear()) {
    if (one.command || one.id != msg::S2CGetGuildHelpList::MessageType) continue;
    for (const auto& plea : one.data.As<msg::S2CGetGuildHelpList>()->helpInfoMsg) {
      if (plea.fragId == kFragment) pleaders.push_back(plea.reqRoleName.Text());
    }
  }
  EXPECT_EQ(pleaders, std::vector<std::string>{"乙"});
}

}  // namespace G::roadtest
