/*
 * Lets connected players send raw commands about teams and checks the answers they hear. They
 * join, found teams or take each other in through shared helpers, then Send goes out and Await or
 * Hear picks up what comes back. Pass lets time go by where an answer depends on waiting, such as
 * an invitation left open or a leader whose line is lost. A Hear before a later Await keeps older
 * answers from being taken for new ones.
 */
#include "net/messages/Pvp.h"
#include "tests/standin/SecondPlayer.h"

namespace G::roadtest {

TEST_F(Players, WhoJoinsATeam) {
  const auto first = Join("甲"), second = Join("乙"), guest = Join("丙");
  const int team = Found(*first);
  // The alert's first byte is its reason, compared with the values below.
  const auto alert = [](SecondPlayer& one) { return int{one.Await(ProtocolOut::CMD_ORGANIZE_ALERT)->ReadByte()}; };
  const auto listed = [&](SecondPlayer& one) {  // nearby, among those who can be asked
    one.Send(ProtocolIn::CMD_ORGANIZE_NEARBY_ROLE);
    const auto list = one.Await(ProtocolOut::CMD_ORGANIZE_ROLE_LIST);
    return list->ReadShort();
  };
  const auto leave = [](SecondPlayer& one) {
    one.Send(ProtocolIn::CMD_ORGANIZE_LEAVE, 0, 0, std::int64_t{0});
    one.Hear();
  };
  enum { kFull = 6, kInvited = 9, kHasOne = 10, kDissolved = 13 };
  guest->Send(ProtocolIn::CMD_ORGANIZE_APPLY, team);
  first->Await(ProtocolOut::CMD_ORGANIZE_APPLY_LIST);
  // The guest founds his own team between applying and being admitted, so the application is
  // outdated when it is granted.
  Found(*guest);
  first->Hear();
  Admit(*first, team, *guest);
  EXPECT_EQ(alert(*first), kHasOne) << "he leads his own by now";
  first->Send(ProtocolIn::CMD_ORGANIZE_INVITE, team, guest->role);
  EXPECT_EQ(alert(*first), kHasOne);

  const int before = listed(*first);
  TakeIn(*first, team, *second);
  EXPECT_EQ(listed(*first), before - 1) << "who is in it isn't asked again";
  first->Send(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE);
  first->Hear();
  // He leaves his own team first; otherwise the answer could be kHasOne again instead of kFull.
  leave(*guest);
  first->Send(ProtocolIn::CMD_ORGANIZE_INVITE, team, guest->role);
  EXPECT_EQ(alert(*first), kFull);
  guest->Send(ProtocolIn::CMD_ORGANIZE_APPLY, team);
  EXPECT_EQ(alert(*guest), kFull);

  constexpr int kInvitation = 2;
  const int brief = Found(*guest);
  // The second player leaves the full team to be free for the guest's invitation. As the guest is
  // alone in his own, his leaving dissolves it before the acceptance arrives.
  leave(*second);
  guest->Send(ProtocolIn::CMD_ORGANIZE_INVITE, brief, second->role);
  second->Await(ProtocolOut::CMD_ORGANIZE_APPLY_LIST);
  leave(*guest);
  second->Send(ProtocolIn::CMD_ORGANIZE_ACCEPT, brief, second->role, kInvitation, guest->role);
  EXPECT_EQ(alert(*second), kDissolved) << "who invited has gone";
}

TEST_F(Players, WhoeverInvitesHearsOfSilenceButNotOfWhoHasCome) {
  constexpr int kUntilSilent = 25;
  const auto captain = Join("甲"), comes = Join("乙"), stays = Join("丙");
  const int team = Found(*captain);
  const auto invite = [&](SecondPlayer& guest) {
    captain->Send(ProtocolIn::CMD_ORGANIZE_INVITE, team, guest.role);
    captain->Hear();
  };
  invite(*comes);
  TakeIn(*captain, team, *comes);  // as he has applied himself
  // Long enough for a silent guest to be reported, as the second half shows.
  Pass(kUntilSilent);
  EXPECT_FALSE(captain->Hears(ProtocolOut::CMD_MARQUEE_MSG));
  invite(*stays);
  Pass(kUntilSilent);
  EXPECT_TRUE(captain->Hears(ProtocolOut::CMD_MARQUEE_MSG));
}

TEST_F(Players, TwoWhoInviteEachOtherMeetInOneTeam) {
  constexpr int kNoTeam = -1, kInvitation = 2;
  const auto first = Join("甲"), second = Join("乙");
  first->Send(ProtocolIn::CMD_ORGANIZE_INVITE, kNoTeam, second->role);
  const int team = first->Await(ProtocolOut::CMD_ORGANIZE_CREATE)->ReadVarint32();
  second->Await(ProtocolOut::CMD_ORGANIZE_APPLY_LIST);
  second->Send(ProtocolIn::CMD_ORGANIZE_INVITE, kNoTeam, first->role);
  // An invitation without a team founds one, as above; here the first player's invitation is
  // already open, so no second team may come into being.
  EXPECT_FALSE(second->Hears(ProtocolOut::CMD_ORGANIZE_CREATE));
  second->Send(ProtocolIn::CMD_ORGANIZE_ACCEPT, team, second->role, kInvitation, first->role);
  EXPECT_EQ(second->Await(ProtocolOut::CMD_ORGANIZE_INFO)->ReadVarint32(), team);
}

TEST_F(Players, CommonPeopleGoBackToTheirOwnTeam) {
  constexpr std::int64_t kAlone = 9008;  // leads a team of one
  const auto captain = Join("甲");
  const auto teams = [&] {
    // Time and a Hear come first, so that the list counts what the last step changed.
    Pass(5);
    captain->Hear();
    captain->Send(ProtocolIn::CMD_ORGANIZE_LIST, -1);
    const auto list = captain->Await(ProtocolOut::CMD_ORGANIZE_LIST);
    list->ReadByte();
    return int{list->ReadShort()};
  };
  const int before = teams();
  // Founding adds one team and the joining of kAlone removes his, so the count stays. When the
  // captain leaves, his team goes and the other has his own again, which evens out too.
  captain->Send(ProtocolIn::CMD_ORGANIZE_INVITE, Found(*captain), kAlone);
  EXPECT_EQ(teams(), before) << "his has gone, the player's has come";
  captain->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, 0, 0, std::int64_t{0});
  EXPECT_EQ(teams(), before);
}

TEST_F(Players, StrangersLeaveAPlayerWhoStaysAway) {
  const auto gone = Join("甲"), captain = Join("乙");
  const auto strangers = [&](SecondPlayer& one) {
    one.Send(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE);
    return one.Heard([](const GamePacket& said) { return said.command && said.id == ProtocolOut::CMD_ORGANIZE_ALERT; });
  };
  for (SecondPlayer* one : {gone.get(), captain.get()}) {
    Found(*one);
    one->Hear();
  }
  ASSERT_GT(strangers(*gone), 0);
  const int left = strangers(*captain);
  gone->LoseLine();
  Pass(65);
  captain->Hear();
  std::set<std::string> opponents;
  for (int i = 0; i < 12; ++i) captain->Send(msg::C2SChallengeMatch{});
  for (const GamePacket& one : captain->Hear()) {
    // An id is compared with the message type only where the packet holds no command.
    if (one.command || one.id != msg::S2CChallengeMatch::MessageType) continue;
    opponents.insert(one.data.As<msg::S2CChallengeMatch>()->name.Text());
  }
  EXPECT_TRUE(opponents.contains("花满蹊")) << "who fights again, too";
  EXPECT_GT(strangers(*captain), 0) << "beside " << left;
}

TEST_F(Players, WhoeverFindsNoTeamHearsLastThatHisOwnLooksForMembers) {
  constexpr int kTarget = 7, kOn = 1;
  const auto player = Join("甲");
  player->Send(ProtocolIn::CMD_ORGANIZE_HELP_AUTO, kOn, kTarget, 0, 0);
  int last = 0;
  for (const GamePacket& one : player->Hear()) {
    const bool tells = one.id == ProtocolOut::CMD_ORGANIZE_INFO || one.id == ProtocolOut::CMD_ORGANIZE_ROLE_AUTO;
    // Overwritten by each match, so the later of the two answers remains.
    if (one.command && tells) last = one.id;
  }
  EXPECT_EQ(last, ProtocolOut::CMD_ORGANIZE_INFO) << "the end of his search would hide it";
}

TEST_F(Players, WhoeverIsBackHearsWhoLeadsByNow) {
  constexpr int kUntilReplaced = 65;
  const auto captain = Join("甲"), mate = Join("乙");
  TakeIn(*captain, Found(*captain), *mate);
  // One after the other, so that the lead can pass to the mate before he is lost as well.
  for (SecondPlayer* one : {captain.get(), mate.get()}) {
    one->LoseLine();
    Pass(kUntilReplaced);
  }
  const auto back = Connect();
  back->Send(ProtocolIn::CMD_LOGIN, captain->role);
  back->Await(ProtocolOut::CMD_MAP_TELEPORT);
  Pass(3);  // while he loads, he leads again
  back->Send(ProtocolIn::CMD_MAP_READY);
  // Keeps the last announcement over two rounds of hearing; without one it stays 0.
  std::int64_t leads = 0;
  for (int i = 0; i < 2; ++i) {
    for (const GamePacket& one : back->Hear()) {
      if (one.command && one.id == ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER) leads = one.command->ReadLong();
    }
    Pass(3);
  }
  EXPECT_EQ(leads, captain->role);
}

TEST_F(Players, WhoeverHandsTheTeamOverAsTheLineFallsHearsThatHeDid) {
  const auto captain = Join("甲"), mate = Join("乙");
  TakeIn(*captain, Found(*captain), *mate);
  captain->Send(ProtocolIn::CMD_ORGANIZE_TRANSFER_LEADER, mate->role);
  // The second in between lets the transfer arrive before the line falls.
  Pass(1);
  captain->LoseLine();
  Pass(1);
  const auto back = Connect();
  back->Send(ProtocolIn::CMD_LOGIN, captain->role);
  EXPECT_EQ(back->Await(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER)->ReadLong(), mate->role);
}

}  // namespace G::roadtest
