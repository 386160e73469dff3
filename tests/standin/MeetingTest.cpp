/*
 * Two players share one server here, and what one does is checked by what the other gets. One is a
 * whole client, watched through its proxies and scene; the other sends and reads bare packets,
 * whose fields must be read in the order they were written. Waits on either side keep a step from
 * overtaking the one it depends on. The SavedRoles tests do without the client: they end one
 * server, start another on the same file, and compare what a player finds there.
 */
#include "config/define/ChatType.h"
#include "engine/core/Files.h"
#include "engine/device/Microphone.h"
#include "engine/motion/AudioSource.h"
#include "features/activities/ActivityId.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/PrivateChatHistory.h"
#include "features/chat/VoiceMgr.h"
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/mounts/HunShiProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/StopFollowing.h"
#include "features/teams/TeamProxy.h"
#include "net/ErrorCode.h"
#include "net/messages/Guild.h"
#include "net/messages/Mounts.h"
#include "net/messages/Session.h"
#include "tests/standin/SecondPlayer.h"
#include "tests/standin/WholeRoad.h"
#include "world/Ground.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

TEST_F(WholeRoad, WhoeverArrivesSeesOthersOnTheirWay) {
  ASSERT_TRUE(ReachLogin());
  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  const int body = other.Enter("燕十三");
  constexpr Vector3 kFrom{50, 0, 50}, kTo{62, 0, 50};
  // The walk begins before the hero enters, so he can't have received its start as it happened. He
  // must learn of it on arrival, or the other would stand at 50 for him and not reach 62.
  other.Send(ProtocolIn::CMD_MAP_MOVE_START1, ToHundredths(kFrom), 90.f, ToHundredths(kTo));
  ASSERT_TRUE(Pass(road.IntoGame()));
  EXPECT_TRUE(player.Wait([&] {
    const auto seen = SceneController::Instance()->getCharacter(body);
    return seen && GroundDistance(seen->Position(), kTo) < 1;
  }));
}

// Whatever one client sends must make sense to the other.
TEST_F(WholeRoad, TwoPlayersMeet) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  const std::int64_t me = MyRole().roleid;
  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  const int body = other.Enter("燕十三");
  // Looked up afresh at each use, since he is absent at first. After the ASSERT below the result
  // is used without a check for null.
  const auto seen = [&] { return SceneController::Instance()->getCharacter(body); };
  ASSERT_TRUE(player.Wait([&] { return seen() && seen()->modelObj; }));
  EXPECT_EQ(seen()->characterVo->name(), "燕十三");
  EXPECT_GT(GroundDistance(seen()->Position(), SceneController::CurrentHero()->Position()), 1)
      << "both have come to the same place";
  // The body's id finds him in the scene; friends, teams and private chat go by this role id
  // instead.
  const std::int64_t friendId = seen()->characterVo->roleId;

  constexpr Vector3 kFrom{50, 0, 50}, kTo{56, 0, 50};
  other.Send(ProtocolIn::CMD_MAP_MOVE_START1, ToHundredths(kFrom), 90.f, ToHundredths(kTo));
  EXPECT_TRUE(player.Wait([&] { return GroundDistance(seen()->Position(), kTo) < 1; }));
  ASSERT_TRUE(player.WalkTo({50, 0, 56}, 1));
  const int hero = SceneController::CurrentHero()->characterVo->id;
  EXPECT_EQ(other.Await(ProtocolOut::CMD_MAP_MOVE_START1)->ReadVarint32(), hero);
  HunShiProxy::SendSoulStoneDrop(1);
  // The echo gives the drop time to be carried out before the other's packets are examined;
  // looking at once could miss it.
  EXPECT_TRUE(player.HearEcho());
  EXPECT_TRUE(std::ranges::count(other.Hear(), msg::S2CSoulStoneDrop::MessageType, &GamePacket::id))
      << "all hear of it";

  other.Send(ProtocolIn::CMD_GM_MSG, ChatType::CHAT_TYPE_CHANNEL_CURRENT, std::int64_t{0}, "有人吗？", 0);
  EXPECT_TRUE(player.Wait([] {
    const auto lines = ChatProxy::Instance()->GetChatVoListByChannel(ChatType::CHAT_TYPE_CHANNEL_CURRENT);
    return lines && lines->back()->message == "有人吗？";
  }));
  // As many samples as the frequency make one second of sound, all at half the full height, so the
  // recording has something to take in without a real microphone.
  engine::Microphone::Supply(std::vector<float>(VoiceMgr::frequency, 0.5f));
  ChatRecordVo press{.channel = ChatType::CHAT_TYPE_CHANNEL_CURRENT};
  ChatProxy::Instance()->startRecord(press);
  engine_.Run(1);
  ChatProxy::Instance()->stopRecord(press);
  EXPECT_TRUE(other.Await(ProtocolOut::CMD_GM_MSG_CALLBACK));
  EXPECT_TRUE(player.Wait([] {
    const auto lines = ChatProxy::Instance()->GetChatVoListByChannel(ChatType::CHAT_TYPE_CHANNEL_CURRENT);
    // The list is used without a check for null because the wait for the written line has already
    // found it filled. The voice is requested inside the condition, but just once: the same pass
    // returns true and so ends the wait.
    if (lines->back()->voiceSec != 2) return false;
    VoiceMgr::httpGetVoice(lines->back()->voiceID);
    return true;
  }));
  EXPECT_TRUE(player.Wait([] {
    const auto voice = engine::World::Find("VoicePlaySource");
    return voice && voice->Get<engine::AudioSource>()->IsPlaying();
  })) << "the web service has kept it";

  other.Send(ProtocolIn::CMD_FRIEND_ADDAPPLY, me);
  const auto friends = FriendFunctionProxy::Instance();
  // The request has to have come in before it can be answered. Adding the applicant as a friend is
  // the answer, and the other side then gets the hero's id.
  ASSERT_TRUE(player.Wait([&] { return friends->RedPoint; }));
  friends->SendAddOneFriend(friendId);
  EXPECT_TRUE(player.Wait([&] { return friends->CheckIfFriend(friendId); }));
  EXPECT_EQ(other.Await(ProtocolOut::CMD_FRIEND_ATTR)->ReadLong(), me);

  ASSERT_TRUE(TeamUp(other, friendId));
  const auto teams = TeamProxy::Instance();
  // Hear takes away what has come in, so each call judges the packets since the last one. The echo
  // comes first, so that a missing call means that none was sent and not that it was still on its
  // way.
  const auto isCalled = [&] {
    EXPECT_TRUE(player.HearEcho());
    return std::ranges::count(other.Hear(), ProtocolOut::CMD_ORGANIZE_FOLLOW, &GamePacket::id) > 0;
  };
  StopFollowing(teams->GetMyTeam()->ID);
  EXPECT_FALSE(isCalled()) << "a scene in which nobody may follow makes the captain say so, too";
  TeamProxy::RequestTeamInviteFollow(teams->GetMyTeam()->ID);
  EXPECT_TRUE(isCalled());
  other.Send(ProtocolIn::CMD_ORGANIZE_FOLLOW, std::uint8_t{1}, teams->GetMyTeam()->ID);
  EXPECT_TRUE(player.Wait([&] { return teams->GetMyTeam()->GetMember(friendId)->IsFollow; }));

  constexpr int kTarget = 7, kLowest = 1, kHighest = 90;
  TeamProxy::RequestCreateAGroup(kTarget, kLowest, kHighest, 1);
  // The group's id is needed for the application below, so the group must exist on the client
  // first. In the same way the applicant must be listed before he is accepted.
  ASSERT_TRUE(player.Wait([&] { return teams->Group().Leads(); }));
  other.Send(ProtocolIn::CMD_GROUP_APPLY, teams->GetMyGroup()->ID, std::int64_t{0});
  ASSERT_TRUE(player.Wait([&] { return !teams->Group().Applicants().empty(); }));
  TeamProxy::RequestGroupAcceptApply(teams->GetMyGroup()->ID, friendId);
  EXPECT_TRUE(player.Wait([&] { return bool(teams->Group().Member(friendId)); }));

  // The sender gets his own answer even when the message is withheld, so awaiting it works in both
  // cases. Only after that and the echo does an empty unread list prove anything. The mark is
  // cleared at the end, or the second whisper would find that of the first.
  const auto whisper = [&] {
    other.Send(ProtocolIn::CMD_GM_MSG, ChatType::CHAT_TYPE_CHANNEL_PRIVATE, me, "在吗？", 0);
    other.Await(ProtocolOut::CMD_SEND_PRIVATE_MSG);
    EXPECT_TRUE(player.HearEcho());
    const bool heard = PrivateChatHistory::Unread().contains(friendId);
    PrivateChatHistory::MarkUnread(friendId, false);
    return heard;
  };
  EXPECT_TRUE(whisper());
  FriendFunctionProxy::SendToAddBlackList(friendId);
  ASSERT_TRUE(player.Wait([&] { return friends->CheckIsFriend(friendId) == FriendStatus::kBlack; }));
  EXPECT_FALSE(whisper()) << "nobody hears whom he has on his blacklist";
  friends->SendAddOneFriend(friendId);
  EXPECT_TRUE(player.Wait([&] { return friends->CheckIfFriend(friendId); })) << "who has stayed a friend isn't asked";

  const auto isThere = [&] { return teams->GetMyTeam()->GetMember(friendId)->IsOnLine; };
  TeamProxy::RequestTransferTeamLeader(friendId);
  // The other must be captain before his line is lost, otherwise the hero would have nothing to
  // take over from an absent man.
  ASSERT_TRUE(player.Wait([&] { return !teams->LeadsTeam(); }));
  other.LoseLine();
  EXPECT_TRUE(player.Wait([&] { return !isThere(); }));
  TeamProxy::RequestTeamChangeLeaderApply();
  EXPECT_TRUE(player.Wait([&] { return teams->LeadsTeam(); })) << "an absent captain holds up nobody";
  SecondPlayer back(Folder() + "/packed", &engine_);
  // A new line takes up the old role by its id alone, without signing in or entering again.
  back.Send(msg::C2SReconnection{.roleId = friendId});
  EXPECT_TRUE(player.Wait(isThere));
  EXPECT_EQ(back.Await(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER)->ReadLong(), me) << "he would still wear the crown";

  standIn.Set("level", "2");
  standIn.Order("rise");
  // The new level must reach the team list by itself, as the client asks for nothing here.
  EXPECT_TRUE(player.Wait([&] { return teams->GetMyTeam()->GetMember(friendId)->Lv == 2; }));
  TeamProxy::RequestTransferTeamLeader(friendId);
  ASSERT_TRUE(player.Wait([&] { return !teams->LeadsTeam(); }));
  back.Send(ProtocolIn::CMD_ROLE_LOGOFF);
  EXPECT_TRUE(player.Wait([&] { return !isThere(); })) << "who chooses another role has left";
  const auto leads = [&] { return teams->LeadsTeam(); };
  // The two waits follow one another and so enclose the moment of the handover: not within the
  // first 50, but within the 15 after that, thus between 50 and 65 from here. A change to the
  // server's patience has to stay inside these bounds or move them.
  EXPECT_FALSE(player.Wait(leads, 50)) << "he may be back at once";
  EXPECT_TRUE(player.Wait(leads, 15));
}

TEST_F(WholeRoad, WhatAClientTellsOfTheLastSceneMovesNobodyInTheNext) {
  ASSERT_TRUE(ReachLogin());
  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  const int body = other.Enter("燕十三");
  constexpr int kCity = 201003;
  constexpr Vector3 kFar{200, 0, 200};
  other.Send(ProtocolIn::CMD_MAP_TELEPORT, kCity);
  const auto way = other.Await(ProtocolOut::CMD_MAP_TELEPORT);
  EXPECT_EQ(way->ReadVarint32(), kCity);
  // The teleport names the place where he is to appear. It is kept to be compared with the place
  // the new scene gives him.
  const int x = way->ReadVarint32();
  // Sent after the teleport but before he reports ready, this position still belongs to the scene
  // he is leaving. Were it applied, his x in the new scene would be that of kFar.
  other.Send(ProtocolIn::CMD_MAP_MOVE_POS, ToHundredths(kFar));
  other.Send(ProtocolIn::CMD_MAP_READY);
  const auto people = other.Await(ProtocolOut::CMD_CREATURE_MINI);  // himself first
  // The short and the byte are read just to get past them, as a packet can't be read out of order.
  people->ReadShort();
  EXPECT_EQ(people->ReadVarint32(), body);
  people->ReadByte();
  EXPECT_EQ(people->ReadVarint32(), x);
}

TEST_F(WholeRoad, NobodyIsDraggedIntoATeamOrDuelUnasked) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  other.Enter("燕十三");
  constexpr int kAgree = 1;
  // No challenge has been made, so there is nothing to agree to, and the server must answer with
  // an error instead of starting a duel.
  other.Send(ProtocolIn::CMD_CHALLENGE_ACCEPT, kAgree, MyRole().roleid);
  EXPECT_EQ(other.Await(ProtocolOut::CMD_ALERT_MSG)->ReadVarint32(), ErrorCode::ERR_CONDITION_FAIL);
}

TEST_F(WholeRoad, ATeamThatFoundItselfIsAskedBeforeABossAndBeatsItTogether) {
  constexpr int kTarget = 10, kBoss = 1302, kDungeon = 281302;
  ASSERT_TRUE(ReachLogin());
  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  other.Enter("燕十三");
  standIn.Order("promote");
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const auto teams = TeamProxy::Instance();
  teams->RequestRoleAutoMatchTeam(kTarget, 1);
  // Searching alone makes him captain of a team of his own with the wanted target, and this is the
  // team that the other finds below.
  ASSERT_TRUE(player.Wait([&] { return teams->LeadsTeam() && teams->GetMyTeam()->TargetID == kTarget; }));
  EXPECT_EQ(teams->GetMyTeam()->MinLv, 10) << "strangers come who could hold it up at the door";
  other.Send(ProtocolIn::CMD_ORGANIZE_HELP_AUTO, 1, kTarget, 0, 0);
  // He must be in the team before the challenge goes out, or he wouldn't be among those asked.
  other.Await(ProtocolOut::CMD_ORGANIZE_INFO);

  BossTrialPoxy::SendChallenge(kBoss);
  ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  // The question carries the captain's role id. This first one is left unanswered: the captain
  // goes away, and the question must be withdrawn.
  EXPECT_EQ(other.Await(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY)->ReadLong(), MyRole().roleid);
  MainDungeonProxy::RequestLeave();
  other.Await(ProtocolOut::CMD_TEAM_ENTER_CANCEL);  // nobody is there any more
  ASSERT_TRUE(player.Wait([] { return !SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  BossTrialPoxy::SendChallenge(kBoss);
  ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  other.Await(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY);
  // The answer names the dungeon, 281302, where the challenge named the boss, 1302.
  other.Send(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, teams->GetMyTeam()->ID, kDungeon);
  other.Await(ProtocolOut::CMD_MAP_TELEPORT);
  other.Send(ProtocolIn::CMD_MAP_READY);
  other.Await(ProtocolOut::CMD_RAID_INFO);
  // The fight is ended only once the other has gone through teleport, ready and dungeon info.
  // Ended sooner, it could be over before he is inside, and no result would be due to him.
  standIn.Order("rout");
  const auto end = other.Await(ProtocolOut::CMD_RAID_FINISH);
  EXPECT_EQ(end->ReadVarint32(), kDungeon);
  EXPECT_EQ(end->ReadVarint32(), DungeonAccountData::kWon) << "who hasn't struck, too";
  EXPECT_TRUE(player.Wait([] { return TestPlayer::Sees("MainDungeon_Panel_Win_Account_Template"); }));
}

TEST(SavedRoles, OutlastTheServerForTheirOwnerAlone) {
  // The process id in the name keeps test processes that run side by side out of each other's
  // files.
  const std::filesystem::path folder = testing::TempDir() + "saved-roles-" + std::to_string(getpid());
  const std::string file = folder / "roles.json", packed = folder / "packed";
  {
    // The braces end the first server before the second starts on the same file and folder. The
    // player is declared after the server and is therefore destroyed before it.
    StandIn first("build/packed", packed, "YUL", file);
    SecondPlayer player(packed);
    EXPECT_TRUE(player.SignIn("甲").empty());
    player.Enter("燕十三");
    SecondPlayer::Pages(packed).Post(
        "/circle/shareSay",
        httplib::Params{{"roleId", "7"}, {"name", "燕十三"}, {"words", "风雪夜归人"}, {"level", "1"}, {"clan", "1"}});
    SecondPlayer::Pages(packed).Post("/circle/signWords", httplib::Params{{"roleId", "7"}, {"words", "一剑西来"}});
  }
  // 0600 lets the owner read and write and shuts out everyone else.
  EXPECT_EQ(std::filesystem::status(file).permissions(), std::filesystem::perms(0600));
  StandIn second("build/packed", packed, "YUL", file);
  // SignIn returns the names of the account's roles: the first account finds its one role again,
  // and another account finds none.
  EXPECT_EQ(SecondPlayer(packed).SignIn("甲"), std::vector<std::string>{"燕十三"});
  EXPECT_TRUE(SecondPlayer(packed).SignIn("乙").empty());
  const auto told = [&](const std::string& action) {
    return SecondPlayer::Pages(packed).Post("/circle/" + action, httplib::Params{{"roleId", "7"}})->body;
  };
  const httplib::Headers fromPage{{"Origin", "http://page"}};
  EXPECT_EQ(SecondPlayer::Pages(packed).Post("/circle/getSays", fromPage, httplib::Params{{"roleId", "7"}})->status,
            403)
      << "no page in his browser asks for it";
  const auto feedNames = [&](const char* author) { return told("getSays").find(author) != std::string::npos; };
  EXPECT_TRUE(feedNames("风雪夜归人") && !feedNames("萧十一"));
  // Following 9002 brings that author into the feed, while one who isn't followed stays out, so
  // the feed can't simply be showing everybody.
  SecondPlayer::Pages(packed).Post("/circle/attention", httplib::Params{{"myRoleId", "7"}, {"oppositeId", "9002"}});
  EXPECT_TRUE(feedNames("萧十一") && !feedNames("襄阳城外")) << "it shows whom the player follows";
  EXPECT_NE(told("getSignInfo").find("一剑西来"), std::string::npos);
  std::filesystem::remove_all(folder);
}

// How often a veteran has done an activity once a second server goes on from what he did with the first.
static int DoneAfterRestart(int activity, const std::function<void(StandIn&, SecondPlayer&)>& play,
                            const char* until = "") {
  const std::filesystem::path folder = testing::TempDir() + "restart-" + std::to_string(getpid());
  const std::string file = folder / "roles.json", packed = folder / "packed";
  {
    StandIn first("build/packed", packed, "YUL", file);
    // Set before the player enters, so that he is a veteran from the start of what play does.
    first.Set("veteran", "1");
    SecondPlayer player(packed);
    player.SignIn("甲");
    player.Enter("燕十三");
    play(first, player);
    SecondPlayer(packed).SignIn("乙");  // by then the server has noticed whose line is lost
  }
  // Stays 0 when no activity list names the activity, so a deed that was lost shows as a wrong
  // number and not as an error. If several lists come, the last that names it counts.
  int done = 0;
  {
    StandIn second("build/packed", packed, "YUL", file);
    SecondPlayer player(packed);
    player.SignIn("甲");
    // The time is moved before the login, so that the activity list sent afterwards is already
    // that of the later hour.
    if (*until) second.SkipTo(until);
    player.Send(ProtocolIn::CMD_LOGIN, player.role);
    second.Set("pass", "3");
    for (const GamePacket& one : player.Hear()) {
      if (!one.command || one.id != ProtocolOut::CMD_ACTIVITY_INFO) continue;
      const auto deeds = SecondPlayer::ReadDeeds(*one.command);
      if (const auto row = deeds.find(activity); row != deeds.end()) done = row->second;
    }
  }
  std::filesystem::remove_all(folder);
  return done;
}

TEST(SavedRoles, HaveDoneAFightThatEndedWithoutTheServer) {
  const auto cutOff = [](StandIn& standIn, SecondPlayer& player) {
    player.Send(ProtocolIn::CMD_TAOYUAN_SIGNUP);
    player.Await(ProtocolOut::CMD_TAOYUAN_SIGNUP);
    standIn.Set("pass", "6");
    player.Send(ProtocolIn::CMD_TAOYUAN_JOIN_IN);
    player.Await(ProtocolOut::CMD_MAP_TELEPORT);
    // The line is lost right after the teleport, with no end of the fight heard. The first server
    // then goes, and the second must still count the entry as one.
    player.LoseLine();
  };
  EXPECT_EQ(DoneAfterRestart(ActivityId::kPeachRobbery, cutOff, "14:01"), 1);
}

TEST(SavedRoles, AreNotCalledToATreasureThatIsGoneWithTheServer) {
  const auto beatsAll = [](StandIn& standIn, SecondPlayer& player) {
    standIn.SkipTo(ActivityId::kGuildLord);
    player.Send(msg::C2SGuildBossJoinIn{});
    player.Arrive();
    // Two bosses are beaten in one visit, yet the expected count is 1: it is the visit that
    // counts, not each boss.
    for (int boss = 0; boss < 2; ++boss) {
      standIn.Set("pass", "4");
      standIn.Order("rout");
    }
    player.Hear();
  };
  EXPECT_EQ(DoneAfterRestart(ActivityId::kGuildLord, beatsAll), 1);
}

// Days were those of Greenwich, members have come and gone since, and one record has become something else.
constexpr char kOlderWorld[] = R"({
  "now": 1716177600000, "day": 19860,
  "world": {"Opening": {"day": 19861}, "Cup": {"signedUp": {"day": 2836, "value": [1]}, "kills": [[7, 2]]},
    "Guilds": {"newest": 3130, "byId": [[3121, {"id": 3121, "name": "听雨阁", "members": [[9003, {"rank": 1}]],
      "records": [[1, 77]]}]]}},
  "accounts": [["甲", {"id": 1001, "roles": [{
    "id": 7, "name": "燕十三", "clan": 1, "gender": 2, "level": 41, "health": 500, "scene": 201001, "place": [50, 0, 50],
    "points": [[100002, 765]], "items": [[1, {"item": 101001, "count": 5}], [2, {"item": 104032, "count": 1}]],
    "positions": [1, 0, 0, 0, 0, 0, 0, 0],
    "kept": {
      "Arena": {"fights": 3, "firstDay": 19860, "today": {"day": 19862, "value": 2}},
      "Payments": {"products": [2004], "total": 300, "today": {"day": 19862, "value": 300}, "days": "none"},
      "Errands": {"quest": 5501280}, "Forgotten": {"since": 1}
    }}]}]]
})";

TEST(SavedRoles, OfAnOlderVersionGoOn) {
  const std::filesystem::path folder = testing::TempDir() + "older-roles-" + std::to_string(getpid());
  const std::string file = folder / "roles.json", packed = folder / "packed";
  std::filesystem::create_directories(folder);
  engine::Files::Write(file, kOlderWorld);
  // The first start reads the older form, the second what the first has saved. Both must find the
  // same values, so a conversion that works once but spoils the file, or is applied again, fails
  // here.
  for (int start = 0; start < 2; ++start) {
    StandIn server("build/packed", packed, "YUL", file);
    SecondPlayer player(packed);
    EXPECT_EQ(player.SignIn("甲"), std::vector<std::string>{"燕十三"});
    player.Send(ProtocolIn::CMD_LOGIN, player.role);
    const auto points = player.Await(ProtocolOut::CMD_POINT_INFO);
    points->ReadShort();
    // These are the values of the record's points entry, [100002, 765].
    EXPECT_EQ(points->ReadVarint32(), ResourcePointType::COPPER);
    EXPECT_EQ(points->ReadVarint32(), 765);
    player.Await(ProtocolOut::CMD_MAP_TELEPORT);
    player.Send(ProtocolIn::CMD_MAP_READY);
    player.Await(ProtocolOut::CMD_MAP_READY);
    // Boss 1 stands in the old guild's records as [1, 77], a bare number where more is kept by
    // now. It must come back as the top time of 77. The entry into the scene above is completed
    // before this is asked.
    player.Send(msg::C2SGuildBossSelect{.guildBossId = 1});
    const auto heard = player.Hear();
    const auto boss = std::ranges::find(heard, msg::S2CGuildBossSelect::MessageType, &GamePacket::id);
    // Ends the test here when no answer has come, as the next line reads through the iterator.
    ASSERT_NE(boss, heard.end());
    EXPECT_EQ(boss->data.As<msg::S2CGuildBossSelect>()->topTime, 77) << "the last time was all that was kept";
  }
  // The file must have been read as it is, and not set aside under this name.
  EXPECT_FALSE(std::filesystem::exists(file + ".unreadable"));
  const std::string saved = *engine::Files::Read(file), missed = "104031|1,";
  EXPECT_NE(saved.find("Forgotten"), std::string::npos) << "another version may read it again";
  EXPECT_NE(saved.find(missed), std::string::npos) << "what his errands give by now";
  // The first and the last place found are the same, so the item was made up for a single time
  // although the server started twice. Item 104032 already lies in his second slot and must not be
  // given again.
  EXPECT_EQ(saved.find(missed), saved.rfind(missed)) << "once";
  EXPECT_EQ(saved.find("104032|1"), std::string::npos) << "what he has";
  std::filesystem::remove_all(folder);
}

}  // namespace G::roadtest
