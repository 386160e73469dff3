/*
 * Calls the request methods of the guild proxies and checks what reaches the server. The first
 * test walks a table that pairs a call with the record it must produce, and compares the two in
 * encoded form. The second covers requests that go out as numbered commands with plain arguments.
 * Both let Settle() run between the call and the look at what was sent.
 */
#include "features/guild/GangJoinProxy.h"
#include "features/guild/GuildDonateProxy.h"
#include "features/guild/NewGangProxy.h"
#include "net/wire/Codec.h"
#include "net/wire/ProtocolIn.h"
#include "tests/features/guild/GuildTest.h"

namespace G::guildtest {

class GuildRequests : public GuildTest {
 protected:
  // Both ids are above 4,294,967,295, so a role or guild id that is cut to 32 bits on its way
  // gives a different number and fails the comparison.
  static constexpr std::int64_t kRole = 9'000'000'001, kGuild = 5'000'000'002;

  // A call of the client and the record that the server is to get of it.
  struct Case {
    // The constructor is the last place where the type of the record is known. It fixes the type
    // in takeSent, a lambda without captures that becomes a plain function pointer, so cases of
    // different records fit in one array.
    template <class Record>
    Case(std::function<void()> call, Record record)
        : ask(std::move(call)), expected(std::move(record)), takeSent([] { return msg::Record(Sent<Record>()); }) {}

    std::function<void()> ask;
    msg::Record expected;
    msg::Record (*takeSent)();
  };
};

TEST_F(GuildRequests, EachSendsItsOwnRecord) {
  using Guild = GangMessageProxy;
  using Services = NewGangProxy;
  // SetSelectedGangMemeberPosition() takes no arguments and reads these two fields, so they must
  // be set before the table is run. OFFICIAL goes out as type 3.
  Members().SelectedRoleId = kRole;
  Members().SelectedPosition = GangPosition::OFFICIAL;
  // Calls with arguments are wrapped in lambdas, the others are given by address. A new request
  // needs a row with its fields filled in, since a field left out is expected at its default.
  const Case cases[] = {
      {[] { GangJoinProxy::Instance().RequestJoinInfo(); }, msg::C2SFindGuildList{}},
      {[] { Guild::SendC2SEditGuildNotice("今晚"); }, msg::C2SEditGuildNotice{.notice = "今晚"}},
      {[] { Guild::SendC2SEditGuildDeclaration("招人"); }, msg::C2SEditGuildDeclaration{.declaration = "招人"}},
      {&Guild::ReqC2SGuildUpLv, msg::C2SGuildUpLv{}},
      {&Guild::SendC2SQuitGuild, msg::C2SQuitGuild{}},
      {&Guild::SendC2SGuildImpeach, msg::C2SGuildImpeach{}},
      {[] { Guild::SendC2SGuildKickOff(kRole); }, msg::C2SGuildKickOff{.roleId = kRole}},
      {&GangMemberProxy::RequestUpdate, msg::C2SFindGuildMember{}},
      {[] { Members().SetSelectedGangMemeberPosition(); }, msg::C2SGuildEditMemberType{.roleId = kRole, .type = 3}},
      {&GangPowerProxy::RequestPowers, msg::C2SFindGuildType{}},
      {[] { Services::ReqC2SInviteJoinGuild(kRole); }, msg::C2SInviteJoinGuild{.joinRoleId = kRole}},
      {[] { Services::SendDonote(3); }, msg::C2SDonote{.type = 3}},
      {&Services::SendGetDonoteRecord, msg::C2SGetDonoteRecord{}},
      {&GuildDonateProxy::ReqC2SDonoteInfo, msg::C2SGetDonoteInfo{}},
      {&Services::SendC2SGetInernalForceInfo, msg::C2SGetInernalForceInfo{}},
      {[] { Services::SendStudyInternalForce(2); }, msg::C2SGuildSkillUp{.type = 2}},
      {&Services::SendGetGuildHelpList, msg::C2SGetGuildHelpList{}},
      {&Services::SendGetStoneRoomListMsg, msg::C2SGetStoneRoomListMsg{}},
      {[] { Services::SendGetStoneFragListMsg(4); }, msg::C2SGetStoneFragListMsg{.stoneId = 4}},
      {[] { Services::SendReqStoneFrag(4, 6); }, msg::C2SReqStoneFrag{.stoneId = 4, .fragId = 6}},
      {&Services::SendGetDonorRecord, msg::C2SGetDonorRecord{}},
      {[] { Services::SendDonorFrag(7'000'000'003); }, msg::C2SDonorFrag{.id = 7'000'000'003}},
      {&Services::SendC2SGuildBossInfo, msg::C2SGuildBossInfo{}},
      {&Services::SendC2SGuildBossJoinIn, msg::C2SGuildBossJoinIn{}},
      {[] { Services::SendC2SGuildBossSelect(5); }, msg::C2SGuildBossSelect{.guildBossId = 5}},
      {&Services::SendC2SGuildBossInspire, msg::C2SGuildBossInspire{}},
  };
  for (const Case& c : cases) {
    c.ask();
    Settle();
    const msg::Record sent = c.takeSent();
    // The pointer difference is the index of the row, which names the failing case. An empty
    // record means that nothing of the expected type was sent.
    EXPECT_TRUE(sent) << &c - cases;
    EXPECT_EQ(msg::Encoder().Encode(sent), msg::Encoder().Encode(c.expected)) << &c - cases;
  }
}

// The C++ type of an argument is part of what is checked: kGuild and kRole are 64-bit, while the
// building number 2 and the activity 5130 are plain ints.
TEST_F(GuildRequests, CommandsHaveTheirWidths) {
  GangProxy::GuildBuilding(kGuild, 2);
  GangProxy::GuildInviteJoin(kGuild, kRole);
  GangProxy::GuildActivityGetReward(5130);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILD_BUILDING, kGuild, 2));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILD_INVITE_JOIN, kGuild, kRole));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ACTIVITY_EXTRA_AWARD, 5130));
}

}  // namespace G::guildtest
