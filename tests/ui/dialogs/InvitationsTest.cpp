/*
 * Plays the server by feeding in invitations and requests, and checks when the player gets to see
 * them. They queue behind whatever the player is answering, are withdrawn when they stop holding,
 * and are dropped when they come from somebody on the dark list. Questions appear in the shared
 * message box, except team requests and duels, which have views of their own. The tests therefore
 * look at both the box and those views, and at the messages sent back.
 */
#include "features/friends/FriendFunctionProxy.h"
#include "features/pvp/duel/CompeteInviteMediator.h"
#include "features/teams/joining/TeamAcceptInviteMediator.h"
#include "net/messages/Guild.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/features/teams/TeamTest.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/dialogs/MessageBox.h"

namespace G::invitationstest {

using namespace teamtest;

class Invitations : public TeamTest {
 protected:
  // Role id and guild stay the same for every call, so two invitations differ in the inviter's
  // name alone.
  static void InviteToGuild(const std::string& by = "乙") {
    Receive(msg::S2CInviteJoinGuild{.inviteRoleId = 8, .guildId = 3120, .inviteRoleName = by, .guildName = "青云"});
  }
  // Returns an empty text when no box is open, so one comparison covers both what is asked and
  // whether anything is.
  static std::string Asked() { return Box() ? Box()->txtDetailMsg->GetText() : ""; }
};

// Five requests of four kinds arrive while the player decides on a sale. None may replace that
// question, and afterwards they come one by one in the order of their arrival.
TEST_F(Invitations, WaitForTheQuestionThatThePlayerIsAnswering) {
  GiveTeam({.members = {me, yi}});
  int sold = 0;
  Confirm("", "卖掉？", [&] { ++sold; });
  const std::function<void()> asks[] = {
      [] { InviteToGuild("甲"); }, [] { InviteToGuild(); },
      [] {
        Receive(ProtocolOut::CMD_GROUP_APPLY_LIST, Byte{2}, Varint{70}, Count{1}, PlayerRecord(yi));
      },                                                                               // to a raid group
      [] { Receive(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER_APPLY, Varint{0}, kYi); },  // for the captaincy
      [] {
        Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, Byte{2}, Varint{41}, Count{1}, PlayerRecord(yi), Varint{6});
      }};
  for (const auto& ask : asks) {
    ask();
    EXPECT_EQ(Asked(), "卖掉？");
    EXPECT_FALSE(View<TeamAcceptInviteView>());
  }
  ForgetSent();
  Press(Box()->btnOk);
  EXPECT_EQ(sold, 1);

  // The second press of a hasty finger.
  EXPECT_NE(Asked().find("乙"), std::string::npos) << "only the newest of a kind";
  // The box has only just taken the place of the sale, so a double click would join a guild
  // unread. Presses count once it has been up for half a second.
  Press(Box()->btnOk);
  EXPECT_FALSE(Sent<msg::C2SAcceptInviteJoinGuild>());
  Run(0.5f);
  Press(Box()->btnOk);
  EXPECT_TRUE(Sent<msg::C2SAcceptInviteJoinGuild>());
  EXPECT_EQ(Asked(), "乙" + TextOf(21800581));
  // The open question waits for the whole minute, while the request for the captaincy behind it
  // expires and is answered with 0, a refusal. That is why no further box follows.
  Run(60);
  Press(Box()->btnCancle);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, 0)) << "its time ran out while it waited";
  EXPECT_FALSE(Box());
  const auto popup = View<TeamAcceptInviteView>();
  ASSERT_TRUE(popup);
  // A second request of the same kind leaves the open popup alone and shows once the first is
  // answered.
  Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, Byte{2}, Varint{42}, Count{1}, PlayerRecord(bing), Varint{6});
  EXPECT_EQ(popup->msg->GetText(), "乙" + TextOf(21800580));
  Press(popup->btnCancle);
  EXPECT_EQ(View<TeamAcceptInviteView>()->msg->GetText(), "丙" + TextOf(21800580));
}

// A question carries a condition that is tested again when its turn comes and while it is open,
// not just when it is asked.
TEST_F(Invitations, GoOnceTheyNoLongerHold) {
  bool holds = true;
  const auto ask = [&] {
    // The condition reads the variable by reference, so changing it below reaches a question that
    // is already queued.
    InvitationProxy::Instance()->Ask(InvitationKind::GoOn, OkCancelBox("", "去？", {}), [&] { return holds; });
    Settle();
  };
  Confirm("", "卖掉？", [] {});
  ask();
  holds = false;
  Press(Box()->btnCancle);
  Run(1);
  EXPECT_EQ(Asked(), "") << "while it waited";
  holds = true;
  ask();
  EXPECT_EQ(Asked(), "去？");
  holds = false;
  Run(0.1f);
  EXPECT_EQ(Asked(), "") << "while it was open";
}

// Windows that ask something themselves hold invitations back just as the message box does. The
// invitation is kept, and appears once the window is gone.
TEST_F(Invitations, NoneComesOverTheWindowOfAnother) {
  GiveTeam({.members = {me, yi}});
  const std::pair<const char*, std::function<void()>> questions[] = {
      {"FriendWishView", [] { Receive(ProtocolOut::CMD_ROLE_WISH, "乙", kYi, Varint{1}, Varint{30}); }}};
  for (const auto& [window, ask] : questions) {
    ask();
    EXPECT_TRUE(UIManager::HasView(window));
    InviteToGuild();
    EXPECT_EQ(Asked(), "") << "over " << window;
    UIManager::HideUI(window);
    Run(1);
    ASSERT_NE(Asked(), "");
    Press(Box()->btnCancle);
  }
}

// Here the other member is captain and calls the team into a dungeon. The call waits behind the
// sale, and turning down the sale must not pass for consent: entry 4202 is not sent until the
// player answers the call itself.
TEST_F(Invitations, ThatLeadIntoADungeonWaitAsWell) {
  GiveTeam({.captain = kYi, .members = {me, yi}});
  Confirm("", "卖掉？", [] {});
  Receive(ProtocolOut::CMD_DRAGON_ENTERGATE, Byte{1}, Varint{4202});
  EXPECT_EQ(Asked(), "卖掉？");
  Press(Box()->btnCancle);
  EXPECT_NE(Asked(), "");
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_DRAGON_ENTERGATE, 4202));
}

// One listed player tries four ways in: guild, raid group, team and duel. None of them is shown,
// now or later.
TEST_F(Invitations, ComeOnlyFromWhomThePlayerWants) {
  FriendFunctionProxy::Instance()->M_DarkList = {New<FriendVO>(FriendVO{.id = kYi, .name = "乙"})};
  InviteToGuild();
  Receive(ProtocolOut::CMD_GROUP_APPLY_LIST, Byte{2}, Varint{70}, Count{1}, PlayerRecord(yi));
  Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, Byte{2}, Varint{41}, Count{1}, PlayerRecord(yi), Varint{6});
  Receive(ProtocolOut::CMD_CHALLENGE_INVITE, kYi, "乙", 45, 4);
  Run(0.5f);
  EXPECT_EQ(Asked(), "");
  EXPECT_FALSE(View<TeamAcceptInviteView>() || View<CompeteInviteView>());
  // Carries the same role id as the guild invitation that was dropped, so the name alone decides
  // here.
  InviteToGuild("丙");
  EXPECT_NE(Asked(), "");
}

}  // namespace G::invitationstest
