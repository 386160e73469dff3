#include "features/activities/ActivityId.h"
#include "net/messages/Dungeons.h"
#include "net/messages/Guild.h"
#include "net/messages/Pets.h"
#include "net/messages/Recharge.h"
#include "net/messages/Session.h"
#include "standin/StandIn.h"
#include "tests/EngineTest.h"
#include "tests/standin/SecondPlayer.h"

namespace G::roadtest {

// What follows from a level, a day or somebody else is told to whomever it concerns, and only once.
class News : public EngineTest {
 protected:
  News() {
    standIn.Set("level", "20");  // the last of a rank, which he doesn't leave by himself
    standIn.Set("veteran", "1");
    player.SignIn("player");
    player.Enter("燕十三");
    Listen();
  }

  // What the server says within some seconds, by its ids.
  std::multiset<int> Listen(int seconds = 3) {
    standIn.Set("pass", std::to_string(seconds));
    std::multiset<int> told;
    for (const GamePacket& packet : player.Hear()) told.insert(packet.command ? packet.id : -packet.id);
    return told;
  }

  StandIn standIn{"build/packed", Folder() + "/packed"};
  SecondPlayer player{Folder() + "/packed"};
};

TEST_F(News, ComesOnceFromWhateverItFollows) {
  constexpr int kApplicants = -msg::S2CGuildRefresh::MessageType, kTrial = -msg::S2CExpShilianCurInfo::MessageType;
  const std::initializer_list<int> all{ProtocolOut::CMD_ACTIVITY_INFO, ProtocolOut::CMD_POINT_QUERY, kApplicants,
                                       kTrial, -msg::S2CVipLvUp::MessageType};
  const auto idle = Listen(20);
  for (const int id : all) EXPECT_EQ(idle.count(id), 0) << id;
  for (const int id : idle) EXPECT_LT(idle.count(id), 15) << id << " differs each second";

  standIn.Set("level", "22");
  standIn.Order("rise");
  EXPECT_EQ(Listen().count(ProtocolOut::CMD_ACTIVITY_INFO), 1);

  constexpr int kOwn = 3132, kRain = 3121;  // the second takes everybody
  standIn.Set("veteran", "0");
  SecondPlayer other(Folder() + "/packed");
  other.SignIn("other");
  other.Enter("陆小凤");
  const auto applies = [&](int guild) {
    other.Send(msg::C2SGuildApplyJoin{{guild}});
    other.Hear();
    return Listen(5).count(kApplicants);
  };
  EXPECT_EQ(applies(kOwn), 1);
  EXPECT_EQ(applies(kRain), 1) << "he doesn't wait any more";

  standIn.Set("time", "5:01");
  standIn.Order("skip");
  EXPECT_EQ(Listen().count(ProtocolOut::CMD_EXP_ADDREDUCE_SERVERLV), 1);
}

TEST_F(News, OfWhatIsOverReachWhoeverHadNoLine) {
  constexpr int kUntilQuarterToOne = 5130;
  const auto skipTo = [&](const char* time) {
    standIn.Set("time", time);
    standIn.Order("skip");
    standIn.Set("pass", "2");
  };
  skipTo("12:31");
  SecondPlayer again(Folder() + "/packed"), back(Folder() + "/packed");
  again.SignIn("player");
  player.LoseLine();
  skipTo("12:46");
  back.Send(msg::C2SReconnection{.roleId = again.role});
  std::set<int> over;
  for (const GamePacket& packet : back.Hear()) {
    if (packet.id == ProtocolOut::CMD_ACTIVITY_CLOSE) over.insert(packet.command->ReadVarint32());
  }
  EXPECT_TRUE(over.contains(kUntilQuarterToOne));
}

TEST_F(News, OfADayReachWhoeverHadNoLineAsItBegan) {
  SecondPlayer again(Folder() + "/packed");
  again.SignIn("player");
  const auto returns = [&](const char* time) {
    SecondPlayer other(Folder() + "/packed"), back(Folder() + "/packed");
    other.SignIn("other");  // by then the server has noticed
    standIn.Set("time", time);
    standIn.Order("skip");
    standIn.Set("pass", "2");
    back.Send(msg::C2SReconnection{.roleId = again.role});
    return std::ranges::count(back.Hear(), int{msg::S2CPetInfo::MessageType}, &GamePacket::id);
  };
  player.LoseLine();
  EXPECT_EQ(returns("4:50"), 0);
  EXPECT_EQ(returns("5:01"), 1) << "the free draws of the new day";
  EXPECT_EQ(returns("5:10"), 0);
}

TEST_F(News, OfTheGuildsChestsEndWithTheLast) {
  const auto told = [&] {  // whether there is one, as the client has heard last
    standIn.Set("pass", "2");
    std::optional<bool> chest;
    for (const GamePacket& packet : player.Hear()) {
      if (packet.command || packet.id != msg::S2CGuildRefresh::MessageType) continue;
      const auto news = packet.data.As<msg::S2CGuildRefresh>();
      if (news->guildParam == msg::GuildParam::IS_OPEN_BOX) chest = news->isOpenBox;
    }
    return chest;
  };
  standIn.Set("product", "2004");
  standIn.Order("pay");
  EXPECT_EQ(told(), true);
  standIn.Set("time", "11:50");
  standIn.Order("skip");
  EXPECT_EQ(told(), std::nullopt);
  standIn.Set("time", "12:10");
  standIn.Order("skip");
  EXPECT_EQ(told(), false);
}

TEST_F(News, OfAChestReachWhoeverHadNoLine) {
  constexpr int kOwn = 3132, kAccepted = 1;
  SecondPlayer again(Folder() + "/packed"), mate(Folder() + "/packed"), mateAgain(Folder() + "/packed");
  again.SignIn("player");
  standIn.Set("veteran", "0");
  mate.SignIn("mate");
  mate.Enter("陆小凤");
  mateAgain.SignIn("mate");
  mate.Send(msg::C2SGuildApplyJoin{{kOwn}});
  mate.Hear();
  player.Send(msg::C2SGuildApplyHandle{kAccepted, {mateAgain.role}});
  player.Hear();
  player.LoseLine();
  mateAgain.Send(msg::C2SReconnection{.roleId = mateAgain.role});
  mateAgain.Hear();
  standIn.Set("product", "2004");
  standIn.Order("pay");
  SecondPlayer back(Folder() + "/packed");
  back.Send(msg::C2SReconnection{.roleId = again.role});
  standIn.Set("pass", "2");
  const auto heard = back.Hear();
  EXPECT_TRUE(std::ranges::any_of(heard, [](const GamePacket& packet) {
    if (packet.command || packet.id != msg::S2CGuildRefresh::MessageType) return false;
    const auto news = packet.data.As<msg::S2CGuildRefresh>();
    return news->guildParam == msg::GuildParam::IS_OPEN_BOX && news->isOpenBox;
  }));
}

TEST_F(News, OfAGuildReachWhoeverJoinsItLater) {
  constexpr int kOwn = 3132, kForGuild = 1, kEven = 1, kGold = 100, kShares = 10, kAccepted = 1;
  player.Send(ProtocolIn::CMD_REDPACKET_ADD, kForGuild, kEven, kGold, kShares, "见者有份", "", std::int64_t{0});
  standIn.Set("veteran", "0");
  SecondPlayer other(Folder() + "/packed"), again(Folder() + "/packed");
  other.SignIn("other");
  other.Enter("陆小凤");
  again.SignIn("other");
  const auto packets = [&] {
    standIn.Set("pass", "2");
    return std::ranges::count(other.Hear(), int{ProtocolOut::CMD_REDPACKET_INFO}, &GamePacket::id);
  };
  EXPECT_EQ(packets(), 0);
  other.Send(msg::C2SGuildApplyJoin{{kOwn}});
  other.Hear();
  player.Send(msg::C2SGuildApplyHandle{kAccepted, {again.role}});
  player.Hear();
  EXPECT_EQ(packets(), 1);
}

TEST_F(News, OfferTheFirstRechargeForHalfAnHourInAll) {
  standIn.Set("veteran", "0");
  SecondPlayer newcomer(Folder() + "/packed");
  newcomer.SignIn("newcomer");
  newcomer.Enter("花满楼");
  const auto secondsLeftAt = [&](const char* level) {
    standIn.Set("level", level);
    standIn.Order("rise");
    int seconds = -1;
    for (const GamePacket& packet : newcomer.Hear()) {
      if (!packet.command || packet.id != ProtocolOut::CMD_PAYAWARD_AWARDSTALL) continue;
      packet.command->ReadInt();
      seconds = packet.command->ReadInt();
    }
    return seconds;
  };
  EXPECT_EQ(secondsLeftAt("12"), 1800);
  standIn.Set("pass", "60");
  EXPECT_EQ(secondsLeftAt("13"), 1740);
}

}  // namespace G::roadtest
