#include "features/activities/ActivityId.h"
#include "features/welfare/ChengZhangProxy.h"
#include "net/messages/Chat.h"
#include "net/messages/Dungeons.h"
#include "net/messages/Games.h"
#include "net/messages/Guild.h"
#include "net/messages/Pets.h"
#include "net/messages/Quests.h"
#include "net/messages/Recharge.h"
#include "net/messages/Session.h"
#include "net/messages/Welfare.h"
#include "standin/StandIn.h"
#include "tests/EngineTest.h"
#include "tests/standin/SecondPlayer.h"

namespace G::roadtest {

// What follows from a level, a day or somebody else is told to whomever it concerns, and only once.
class News : public Players {
 protected:
  News() {
    standIn.Set("level", "20");  // the last of a rank, which he doesn't leave by himself
    line = Join("燕十三");
    Listen();
  }

  // What the server says within some seconds, by its ids.
  std::multiset<int> Listen(int seconds = 3) {
    Pass(seconds);
    std::multiset<int> told;
    for (const GamePacket& packet : line->Hear()) told.insert(packet.command ? packet.id : -packet.id);
    return told;
  }

  std::unique_ptr<SecondPlayer> line;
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

  constexpr int kOwn = 3131, kRain = 3121;  // the second takes everybody
  const auto other = Join("陆小凤", false);
  const auto applies = [&](int guild) {
    other->Send(msg::C2SGuildApplyJoin{{guild}});
    other->Hear();
    return Listen(5).count(kApplicants);
  };
  EXPECT_EQ(applies(kOwn), 1);
  EXPECT_EQ(applies(kRain), 1) << "he doesn't wait any more";

  SkipTo("5:01");
  EXPECT_EQ(Listen().count(ProtocolOut::CMD_EXP_ADDREDUCE_SERVERLV), 1);
}

// Whatever is kept of a role comes with a new line as with a new session, or what went down with the old one is lost.
TEST_F(News, OfALineThatIsBackAreThoseOfALogin) {
  // What only begins with a session: its answer, the guide's step, greetings, notices of what is open, and the scene.
  const std::set<int> ofLogin{ProtocolOut::CMD_LOGIN, -msg::S2CLeading::MessageType, ProtocolOut::CMD_GM_MSG_CALLBACK,
                              ProtocolOut::CMD_ACTIVITY_OPEN, ProtocolOut::CMD_MAP_TELEPORT};
  for (const char* order : {"spoils", "pay", "rise"}) standIn.Order(order);
  using Told = std::pair<int, std::string>;
  const auto listen = [](SecondPlayer& player) {
    std::vector<Told> all;
    for (const GamePacket& packet : player.Hear()) {
      F::IO::ByteStream stream;
      GameNetworkAdapter().Serialize(packet, stream);
      all.emplace_back(packet.command ? packet.id : -packet.id, stream.Bytes());
    }
    return all;
  };
  line->LoseLine();
  auto back = ComeBack(*line);
  const auto returned = listen(*back);
  back->LoseLine();
  auto again = Connect();
  again->SignIn(line->name);
  again->Hear();
  again->Send(ProtocolIn::CMD_LOGIN, again->role);
  for (const Told& told : listen(*again)) {
    if (ofLogin.contains(told.first)) continue;
    EXPECT_GT(std::ranges::count(returned, told), 0) << told.first;
  }
}

// Where no list of a login says that something was taken or bought, its answer is told again.
TEST_F(News, OfALineThatIsBackNameWhatWasTakenOnTheOldOne) {
  const std::set<int> answers{ProtocolOut::CMD_GET_TASKREWARD, -msg::S2CCloseLuckyChance::MessageType};
  const auto hear = [&](SecondPlayer& player) {
    std::set<int> told;
    for (const GamePacket& packet : player.Hear()) {
      const int id = packet.command ? packet.id : -packet.id;
      if (answers.contains(id)) told.insert(id);
    }
    return told;
  };
  line->Send(ProtocolIn::CMD_GET_TASKREWARD, 1, int{ChengZhangProxy::kChapterReward}, 0);
  for (const char* luckyOffer : {"9001", "9002"}) {  // one is that of the day
    standIn.Set("product", luckyOffer);
    standIn.Order("pay");
  }
  EXPECT_EQ(hear(*line), answers);
  line->LoseLine();
  EXPECT_EQ(hear(*ComeBack(*line)), answers);
}

// Whose thanks went down with the line still finds it on his main screen, and sends it again.
TEST_F(News, ThatASurveyHasArrivedComesEachTimeAndItsLetterOnce) {
  constexpr int kThanks = ProtocolOut::CMD_QUESTIONNAIRE_COMMIT, kLetter = -msg::S2CAddMail::MessageType;
  Listen();
  for (const int letters : {1, 0}) {
    line->Send(ProtocolIn::CMD_QUESTIONNAIRE_COMMIT, 1, 0);
    const auto told = Listen();
    EXPECT_EQ(std::pair(told.count(kThanks), told.count(kLetter)), std::pair(std::size_t{1}, std::size_t(letters)));
  }
}

// Else the trail would offer for ever what was taken as the line fell.
TEST_F(News, OfTheLastRewardOfTheTrailComeAgainToWhoeverAsksForMore) {
  constexpr int kReward = -msg::S2CLilianExperienceAward::MessageType;
  constexpr int kEarned = 3;
  Listen();
  for (int i = 1; i <= kEarned + 1; ++i) {
    line->Send(msg::C2SLilianExperienceAward{});
    EXPECT_EQ(Listen().count(kReward), 1) << i;
  }
}

// Their notices come once, as he may have closed them since.
TEST_F(News, OfHoursReachWhoeverHadNoLine) {
  constexpr int kUntilQuarterToOne = 5130;
  using Ids = std::set<int>;
  const auto tells = [&](int command, auto pass) {
    line->LoseLine();
    const auto other = Connect();  // orders want somebody who is there
    other->Hear();
    pass();
    line = ComeBack(*line);
    Ids activities;
    for (const GamePacket& packet : line->Hear()) {
      if (packet.command && packet.id == command) activities.insert(packet.command->ReadVarint32());
    }
    return activities;
  };
  const auto skip = [&](auto to) {
    SkipTo(to);
    Pass(2);
  };
  skip("12:31");
  EXPECT_EQ(tells(ProtocolOut::CMD_ACTIVITY_OPEN, [&] { Pass(2); }), Ids());
  EXPECT_TRUE(tells(ProtocolOut::CMD_ACTIVITY_CLOSE, [&] { skip("12:46"); }).contains(kUntilQuarterToOne));
  EXPECT_TRUE(tells(ProtocolOut::CMD_ACTIVITY_OPEN, [&] {
                skip(ActivityId::kGangWarsFinal);
              }).contains(ActivityId::kGangWarsFinal));
  EXPECT_FALSE(tells(ProtocolOut::CMD_ACTIVITY_CLOSE, [&] { Pass(2); }).contains(ActivityId::kGangBattle))
      << "the client knows one state of both";
}

TEST_F(News, OfTheGuildsChestsEndWithTheLast) {
  const auto told = [&] {  // whether there is one, as the client has heard last
    Pass(2);
    std::optional<bool> chest;
    for (const GamePacket& packet : line->Hear()) {
      if (packet.command || packet.id != msg::S2CGuildRefresh::MessageType) continue;
      const auto news = packet.data.As<msg::S2CGuildRefresh>();
      if (news->guildParam == msg::GuildParam::IS_OPEN_BOX) chest = news->isOpenBox;
    }
    return chest;
  };
  standIn.Set("product", "2004");
  standIn.Order("pay");
  EXPECT_EQ(told(), true);
  SkipTo("11:50");
  EXPECT_EQ(told(), std::nullopt);
  SkipTo("12:10");
  EXPECT_EQ(told(), false);
}

TEST_F(News, OfAGuildReachWhoeverJoinsItLater) {
  constexpr int kForGuild = 1, kEven = 1, kGold = 100, kShares = 10;
  line->Send(ProtocolIn::CMD_REDPACKET_ADD, kForGuild, kEven, kGold, kShares, "见者有份", "", std::int64_t{0});
  const auto other = Join("陆小凤", false);
  const auto packets = [&] {
    Pass(2);
    return std::ranges::count(other->Hear(), int{ProtocolOut::CMD_REDPACKET_INFO}, &GamePacket::id);
  };
  EXPECT_EQ(packets(), 0);
  TakeIntoGuild(*line, *other);
  EXPECT_GT(packets(), 0);
}

TEST_F(News, OfferTheFirstRechargeForHalfAnHourInAll) {
  const auto newcomer = Join("花满楼", false);
  const auto secondsLeftAt = [&](const char* level) {
    standIn.Set("level", level);
    standIn.Order("rise");
    int seconds = -1;
    for (const GamePacket& packet : newcomer->Hear()) {
      if (!packet.command || packet.id != ProtocolOut::CMD_PAYAWARD_AWARDSTALL) continue;
      packet.command->ReadInt();
      seconds = packet.command->ReadInt();
    }
    return seconds;
  };
  EXPECT_EQ(secondsLeftAt("12"), 1800);
  Pass(60);
  EXPECT_EQ(secondsLeftAt("13"), 1740);
}

}  // namespace G::roadtest
