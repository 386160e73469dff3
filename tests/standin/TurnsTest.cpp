#include "config/helpers/GameApp.h"
#include "features/activities/ActivityId.h"
#include "features/companions/QTRecruitProxy.h"
#include "features/events/ExcitingActivityVo.h"
#include "features/events/NewAreaActivitySVO.h"
#include "net/messages/Chat.h"
#include "net/messages/Dungeons.h"
#include "net/messages/Events.h"
#include "net/messages/Games.h"
#include "net/messages/Guild.h"
#include "net/messages/GuildBattles.h"
#include "net/messages/Items.h"
#include "net/messages/Martial.h"
#include "net/messages/Pvp.h"
#include "net/messages/Recharge.h"
#include "net/messages/Welfare.h"
#include "standin/StandIn.h"
#include "tests/EngineTest.h"
#include "tests/standin/SecondPlayer.h"

namespace G::roadtest {

// What counts for a day, a week, an opening or an event, in two time zones: nothing is lost when that ends, and nothing
// is had twice before. A veteran plays from noon on a Saturday.
class Turns : public EngineTest, public testing::WithParamInterface<int> {
 protected:
  Turns() {
    // The zone is given in seconds: 8 hours become 28800, -7 become -25200. It is set before the
    // player signs in, and the veteran flag before he enters.
    standIn.Set("zone", std::to_string(GetParam() * 3600));
    Pass(1);
    player.SignIn("player");
    standIn.Set("veteran", "1");
    player.Enter("燕十三");
    Pass(2);
  }

  void Pass(int seconds) { standIn.Set("pass", std::to_string(seconds)); }
  // To the next time of that name.
  void GoTo(const std::string& time) {
    standIn.SkipTo(time);
    // Three seconds more, so that the clock stands just past the named time when the test goes on.
    Pass(3);
  }
  void GoOnDays(int days, const std::string& time) {
    // The first step may still fall on the same date: from half past midnight on Sunday, two steps
    // to 12:06 end on Monday.
    for (int day = 0; day < days; ++day) GoTo(time);
  }
  void Pay(const char* product) {
    standIn.Set("product", product);
    standIn.Order("pay");
  }

  void Listen() {
    for (const GamePacket& packet : player.Hear()) {
      // An alert is taken as a refusal, which is what May goes by. Commands and messages have maps
      // of their own, so equal numbers can't mix.
      refusals += packet.command && packet.id == ProtocolOut::CMD_ALERT_MSG;
      (packet.command ? commands : messages)[packet.id].push_back(packet);
    }
  }
  // The last message of a kind that was sent; an empty one without any.
  template <class Message>
  Message Told(auto fits) {
    Listen();
    const auto& all = messages[Message::MessageType];
    // Searches from the newest back, past packets without data and those that don't fit.
    for (auto one = all.rbegin(); one != all.rend(); ++one) {
      if (one->data && fits(*one->data.template As<Message>())) return *one->data.template As<Message>();
    }
    return {};
  }
  template <class Message>
  Message Told() {
    return Told<Message>([](const Message&) { return true; });
  }
  template <class Message>
  Message Ask(const auto& request) {
    // If no answer comes, this gives the newest earlier message of the kind, since Told looks
    // through the whole history.
    player.Send(request);
    return Told<Message>();
  }
  // Whether the server does it.
  bool May(const auto&... request) {
    // Alerts that are already waiting are taken in before the count is noted, or they would pass
    // for a refusal of this request. A request that brings no alert counts as done.
    Listen();
    const int before = refusals;
    player.Send(request...);
    Listen();
    return refusals == before;
  }
  // How often the bag has got such an item.
  int Gifts(int item) {
    Listen();
    return static_cast<int>(std::ranges::count_if(messages[msg::S2CItemList::MessageType], [=](const auto& one) {
      const auto list = one.data.template As<msg::S2CItemList>();
      // A list with isClear states the whole bag and is no gain. Each other list counts once,
      // however many pieces of the item it holds.
      return !list->isClear && std::ranges::count(list->item, item, &msg::RoleItem::itemId) > 0;
    }));
  }
  int Letters(const std::string& title) {
    // Looks for the text anywhere in a letter's title and counts all that the mailbox lists, so an
    // expected 1 some days later also says that no second letter came.
    const auto letters = Ask<msg::S2CMailList>(msg::C2SMailList()).mailPart;
    return static_cast<int>(
        std::ranges::count_if(letters, [&](const auto& one) { return one.title.Text().find(title) != title.npos; }));
  }
  void Arrive() {
    // Tells the server that the map is ready and gives it a second to act on that.
    player.Send(ProtocolIn::CMD_MAP_READY);
    Pass(1);
  }

  // Declared before the player, so it is built first and torn down last. Both use the same folder,
  // which is also how a further SecondPlayer joins this world.
  StandIn standIn{"build/packed", Folder() + "/packed"};
  SecondPlayer player{Folder() + "/packed"};
  std::map<int, std::vector<GamePacket>> messages, commands;
  int refusals = 0;
};

// Three clocks are told apart. At midnight openDay0, the theme and the day's payments change; at
// five in the morning openDay, the tribute and the hearsay do; the payment ranking closes in the
// evening. So at 0:30 openDay0 is one up while openDay still has its old value, and at 5:01
// openDay follows while openDay0 stays.
TEST_P(Turns, DaysBeginWhereThePlayerIs) {
  const auto openDay = [&] { return Told<msg::S2COpenDay>(); };
  const auto theme = [&] { return Told<msg::S2CSevenDayTheme>().openDay; };
  const auto paid = [&] { return Told<msg::S2CTodayPayMsg>().todayPayMsg->pay; };
  const auto tribute = [&] { return May(msg::C2SDragonCave()); };
  const auto hear = [&] {  // what the server has to tell
    player.Send(ProtocolIn::CMD_HEARSAY_LIST);
    Listen();
    const auto list = commands[ProtocolOut::CMD_HEARSAY_LIST].back().command;
    // Three numbers stand before the count, and each piece has three of its own, the first being
    // its id. All have to be read to reach the next piece.
    for (int i = 0; i < 3; ++i) list->ReadVarint32();
    const int pieces = list->ReadShort();
    for (int left = pieces; left > 0; --left) {
      const int id = list->ReadVarint32();
      list->ReadVarint32();
      list->ReadVarint32();
      // Each piece is asked for and chosen, so that a second call on the same day finds none and
      // gives false.
      EXPECT_TRUE(May(ProtocolIn::CMD_HEARSAY_QUERY, id) && May(ProtocolIn::CMD_HEARSAY_CHOOSE, id, 1));
    }
    return pieces > 0;
  };
  GoTo("5:01");  // on Sunday
  EXPECT_TRUE(hear());
  EXPECT_FALSE(hear());
  const auto first = openDay();
  const int day = theme();
  for (int i = 0; i < 3; ++i) Pay("2004");  // the first has to pay much on this date
  Pass(1);
  EXPECT_GT(paid(), 0);
  EXPECT_TRUE(tribute());

  GoTo("23:30");
  EXPECT_EQ(openDay().openDay0, first.openDay0);
  EXPECT_EQ(theme(), day);
  EXPECT_EQ(Letters("今日充值排行"), 1) << "the day of payments ends at ten in the evening";
  GoTo("0:30");
  EXPECT_EQ(openDay().openDay, first.openDay);
  EXPECT_EQ(openDay().openDay0, first.openDay0 + 1);
  const int next = theme();
  EXPECT_NE(next, day);
  EXPECT_EQ(paid(), 0);
  EXPECT_FALSE(tribute());
  // Paid after midnight but before five, so the sum has to be the same at 5:01: the turn in the
  // morning must not wipe it.
  Pay("2004");
  Pass(1);
  const int since = paid();
  EXPECT_GT(since, 0);
  GoTo("4:30");
  EXPECT_EQ(openDay().openDay, first.openDay);
  // Sunday's tribute still counts at 4:30 on Monday, though the date has changed.
  EXPECT_FALSE(tribute());
  GoTo("5:01");
  EXPECT_EQ(openDay().openDay, first.openDay + 1);
  EXPECT_EQ(openDay().openDay0, first.openDay0 + 1);
  EXPECT_EQ(paid(), since);
  EXPECT_EQ(theme(), next);
  EXPECT_TRUE(tribute());
  EXPECT_FALSE(tribute());
  EXPECT_TRUE(hear());
  EXPECT_FALSE(hear());
  GoTo("23:30");
  EXPECT_EQ(theme(), next);
  // Sunday's letter and Monday's; Saturday evening went by without a payment.
  EXPECT_EQ(Letters("今日充值排行"), 2);
}

TEST_P(Turns, AnOpeningPaysOnceAndTheNextOneAgain) {
  constexpr int kGem = 103001, kLeave = 3;
  // Climbs to the second floor and gives the number of gem gifts on the way together with the
  // floor that the final ranking names. The first climb has to give (1, 2), the one after it (0,
  // 1).
  const auto climb = [&] {
    const int before = Gifts(kGem);
    player.Send(msg::C2SJoinNineTower());
    Listen();
    Arrive();
    // Four rounds at the most, so a floor that can't be cleared ends in a failed check and not in
    // an endless loop.
    for (int i = 0; i < 4 && Told<msg::S2CJoinNineTower>().layer < 2; ++i) {
      standIn.Order("rout");
      Pass(12);
      Arrive();
    }
    EXPECT_EQ(Told<msg::S2CJoinNineTower>().layer, 2);
    // Told would otherwise still find this climb's floor 2, and the next climb could leave its
    // loop before it began.
    messages.erase(msg::S2CJoinNineTower::MessageType);
    const int gained = Gifts(kGem) - before;
    standIn.Order("expire");
    Pass(2);
    const int prized = Told<msg::S2CNineTowerEndRank>().layer;
    player.Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
    Listen();
    Arrive();
    Pass(kLeave);
    return std::pair{gained, prized};
  };
  GoTo("12:02");
  EXPECT_EQ(climb(), std::pair(1, 2));
  EXPECT_EQ(climb(), std::pair(0, 1)) << "the floors have paid, and the result names nothing";

  const auto beatLord = [&] {
    const int before = Ask<msg::S2CGuildBossInfo>(msg::C2SGuildBossInfo()).guildBossId;
    // Whoever isn't let in has no raid to leave, so this goes back at once; out of hours that is
    // the expected false.
    if (!May(msg::C2SGuildBossJoinIn())) return false;
    Arrive();
    for (int boss = 0; boss < 2; ++boss) {
      Pass(4);
      standIn.Order("rout");
      Pass(4);
    }
    EXPECT_FALSE(May(msg::C2SGuildBossInspire())) << "no lord is left to be fought";
    const int after = Ask<msg::S2CGuildBossInfo>(msg::C2SGuildBossInfo()).guildBossId;
    player.Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
    Listen();
    Arrive();
    // A win shows as a higher guildBossId than the one asked for before the fight.
    return after > before;
  };
  // Goes past midnight first. The climbs take little time, so without this the first 12:06 could
  // still be Saturday's, and two steps would end on Sunday.
  GoTo("0:30");
  GoOnDays(2, "12:06");  // on Monday
  EXPECT_TRUE(beatLord());
  GoTo("20:01");
  EXPECT_TRUE(beatLord()) << "the guild's lords are back";
  GoTo("21:05");
  EXPECT_FALSE(beatLord()) << "out of hours";

  constexpr int kRiver = 204002;
  // From Monday at 21:05 the three evenings are Tuesday's, Wednesday's and Thursday's.
  GoOnDays(3, "20:01");  // until Thursday
  player.Send(ProtocolIn::CMD_MAP_TELEPORT, kRiver);
  Listen();
  Arrive();
  const auto offersCart = [&] {
    player.Send(ProtocolIn::CMD_GUILDDART_APPLY_DART);
    Listen();
    return commands[ProtocolOut::CMD_GUILDDART_APPLY_DART].back().command->ReadVarint32() == 1;
  };
  EXPECT_TRUE(offersCart());
  player.Send(ProtocolIn::CMD_GUILDDART_DART_START);
  EXPECT_FALSE(offersCart()) << "the cart is on its way";
  SecondPlayer again(Folder() + "/packed");
  again.SignIn("player");
  // The same account comes in a second time and logs in with the role it already has.
  again.Send(ProtocolIn::CMD_LOGIN, again.role);
  const auto start = again.Await(ProtocolOut::CMD_GUILDDART_DART_START);  // whoever comes back can follow it
  // A short and a number come before the map's and have to be read past.
  start->ReadShort();
  start->ReadVarint32();
  EXPECT_EQ(start->ReadVarint32(), kRiver);
}

// The first day lays the ground with a sign-up, recruiting, a payment, a pack and a trial; each
// later stop checks that what they earn has come or can still be fetched, and once. The clock-ins
// need a step for each day: 4 on Saturday, 5 on Sunday, then 6, 7 and 8 up to Wednesday.
TEST_P(Turns, WhatIsEarnedOutlivesItsDayAndWeek) {
  const auto signUp = [&] { return Ask<msg::S2CGuildBattleInfo>(msg::C2SGuildBattleInfo()).isSignUp; };
  const auto rechargeDays = [&] {
    // Several events come in the same kind of message; the id picks the one whose
    // activityServerRechargeMsg is read here.
    const auto open = Told<msg::S2CActivityOpen>(
        [](const auto& one) { return one.id == static_cast<int>(ExcitingActivityType::ServerRecharge); });
    return open.activityServerRechargeMsg->targetMsgs.front().targetMsg.front().progress;
  };
  // Saturday.
  EXPECT_TRUE(May(msg::C2SKuafuBattleSignUp()));
  player.Send(msg::C2SSignClockIn{4});
  constexpr int kRecruit = QTRecruitProxy::kCommon;
  EXPECT_TRUE(May(ProtocolIn::CMD_HERO_RECRUIT, kRecruit, 1));
  Pay("2004");
  EXPECT_TRUE(May(msg::C2SDoAppraisalReady{.count = 10}));
  constexpr int kPack = 3;  // of his clan
  EXPECT_TRUE(May(msg::C2SRobFreeBuy{kPack}));
  EXPECT_TRUE(May(msg::C2SGetFreeBuyReward{kPack}));
  constexpr int kTrial = 4281, kFunctional = NewAreaActivityIds::FunctionalReward, kFunctionalRow = 13;
  player.Send(ProtocolIn::CMD_ENTER_RAID, kTrial);
  Listen();
  Arrive();
  const auto trial = [&] { return Told<msg::S2CExpShilianCurInfo>(); };
  // At most 60 routs, five seconds apart, which gives the trial five minutes to be won.
  for (int i = 0; i < 60 && !trial().win; ++i) {
    standIn.Order("rout");  // the beasts come back
    Pass(5);
  }
  EXPECT_TRUE(trial().win);
  Pass(30);
  Arrive();
  EXPECT_GT(Ask<msg::S2CTrailMsg>(msg::C2STrailMsg()).todayScore, 0);

  GoTo("0:30");  // on Sunday
  player.Send(msg::C2SGuildBattleSignUp());
  EXPECT_TRUE(signUp());
  GoTo("6:00");
  EXPECT_TRUE(signUp()) << "of the coming Saturday's battle";
  // Not asked for: the server has to send the cleared score by itself, or Saturday's would still
  // be the newest.
  EXPECT_EQ(Told<msg::S2CTrailMsg>().todayScore, 0);
  EXPECT_EQ(Letters("活跃度奖励"), 1);
  EXPECT_EQ(Letters("生死试炼奖励"), 1) << "the chest of yesterday's win";
  EXPECT_EQ(Letters("招募"), 1) << "the day's recruiting is over";
  EXPECT_EQ(Letters("充值奖励"), 1) << "what yesterday's payment has earned";
  EXPECT_EQ(Letters("七日榜奖励"), 1) << "the rankings of the first days have closed";
  EXPECT_TRUE(May(ProtocolIn::CMD_OPERATING_GET_AWARD, kFunctional, kFunctionalRow, ActivityId::kExpTrial));
  // The same request again: what yesterday earned is handed out one time.
  EXPECT_FALSE(May(ProtocolIn::CMD_OPERATING_GET_AWARD, kFunctional, kFunctionalRow, ActivityId::kExpTrial));
  player.Send(msg::C2SSignClockIn{5});
  Pay("2004");

  GoTo("20:40");
  EXPECT_EQ(Letters("跨服帮战奖励"), 1);

  for (const int day : {6, 7, 8}) {
    GoTo("12:00");
    player.Send(msg::C2SSignClockIn{day});
    EXPECT_EQ(Told<msg::S2CClockIn>().day, day);
    Pay("2004");
  }
  for (const auto title : {"鉴宝奖励", "招财进宝奖励", "帮会任务奖励"}) {
    EXPECT_EQ(Letters(title), 1) << title << ", which the last week has left";
  }
  const int honour = Ask<msg::S2CChallengeInfo>(msg::C2SChallengeInfo()).yesterdayHonor;
  // Checked first, since two days without any honour would agree as well.
  EXPECT_GT(honour, 0);
  EXPECT_EQ(Letters("跨服帮战奖励"), 1);
  GoTo("12:00");  // on Thursday
  EXPECT_EQ(Ask<msg::S2CChallengeInfo>(msg::C2SChallengeInfo()).yesterdayHonor, honour) << "the season has ended";
  EXPECT_EQ(Letters("竞技赛季奖励"), 1);
  EXPECT_EQ(Letters("签到"), 1) << "the great prize of the eighth day";
  EXPECT_TRUE(std::ranges::none_of(Told<msg::S2CFreeBuyList>().freeBuyInfo, [](const auto& one) {
    return one.id == kPack;
  })) << "a pack whose price has come back";
  EXPECT_TRUE(signUp());
  const auto fighters = [&] { return Ask<msg::S2CSignUpMsg>(msg::C2SSignUpMsg()).signUpMsg.size(); };
  // Counted before the kick, so that the one fighter less can be laid to it.
  const auto before = fighters();
  constexpr std::int64_t kMember = 9002;
  EXPECT_TRUE(May(msg::C2SGuildKickOff{kMember}));
  EXPECT_EQ(fighters(), before - 1) << "whoever has left the guild fights for it no more";
  // Saturday, Sunday and the three days of the loop make five.
  EXPECT_EQ(Letters("充值奖励"), 5) << "one for each day with a payment";
  EXPECT_EQ(rechargeDays(), 5);
  const auto counted = [&] {  // by the carnival's quest for payments
    constexpr int kCharity = 5596830;
    Listen();
    const auto list = commands[ProtocolOut::CMD_TASK_LIST].back().command;
    for (int left = list->ReadShort(); left > 0; --left) {
      std::array<int, 6> quest;
      // Six numbers to a quest: the first is its id, the third what has been counted. A list
      // without the quest gives -1, which differs from a quest that stands at 0.
      for (int& number : quest) number = list->ReadVarint32();
      if (quest.at(0) == kCharity) return quest.at(2);
    }
    return -1;
  };
  EXPECT_EQ(counted(), 2);
  const int collection = Told<msg::S2CWuXueCollectPeriod>().period;
  // None before Friday, so the one letter found after it comes from the change of events.
  EXPECT_EQ(Letters("活动奖励"), 0);
  GoTo("12:00");  // on Friday
  EXPECT_EQ(rechargeDays(), 0) << "of the new event";
  EXPECT_EQ(counted(), 0);
  EXPECT_NE(Told<msg::S2CWuXueCollectPeriod>().period, collection);
  EXPECT_EQ(Letters("活动奖励"), 1) << "what the last one has left";
  player.Send(msg::C2SFetchMail());
  EXPECT_TRUE(Ask<msg::S2CMailList>(msg::C2SMailList()).mailPart.front().isFetch);
  GoOnDays(2, "12:00");
  EXPECT_EQ(Letters("七日目标奖励"), 1);
  EXPECT_EQ(Letters("开服充值奖励"), 1) << "the boxes of the first days' payments";
  EXPECT_FALSE(signUp());

  const auto stage = [&] {
    const auto guilds = Ask<msg::S2CKuafuBattleMsg>(msg::C2SKuafuBattleMsg()).kuafuMatchMsg;
    // The period of the last match in the list, or 0 while there is none.
    return guilds.empty() ? 0 : guilds.back().period;
  };
  GoTo("20:01");
  EXPECT_EQ(stage(), 2) << "the first that the bracket shows";
  GoTo("20:20");
  EXPECT_GT(Told<msg::S2CKuafuBattleMsg>().kuafuMatchMsg.back().period, 2) << "the guests' battles go on";
  // Fifteen noons from Sunday evening: the next day's is the first, that of the Monday two weeks
  // later the last.
  GoOnDays(15, "12:00");
  EXPECT_EQ(Letters("玄铁令奖励"), 1) << "what the season's pass has left";
}

// The player asks for nothing between his sign-up and the letters, so the rewards must come
// without his doing. Once the ranking's letter is there, its reward can't be fetched as well.
TEST_P(Turns, WhatEndsUnseenIsPaidAllTheSameAndOnce) {
  constexpr int kFirstDay = 1;
  EXPECT_TRUE(May(msg::C2SKuafuBattleSignUp()));
  GoTo("12:00");  // on Sunday
  EXPECT_EQ(Letters("七日榜奖励"), 1);
  EXPECT_FALSE(May(ProtocolIn::CMD_SEVEN_RANK_REWARD, kFirstDay)) << "it has come by letter";
  GoTo("12:00");
  EXPECT_EQ(Letters("跨服帮战奖励"), 1);
}

TEST_P(Turns, EventsCountNothingOnceTheirDayOrTheyThemselvesAreOver) {
  constexpr int kPreyOfSaturday = 122, kPreyOfSunday = 132, kOnce = 1;
  GoTo("12:00");  // on Sunday
  standIn.Set("beast", "204281102");
  // Sixty rounds, all on Sunday: Sunday's task has to pay, and Saturday's must gain nothing from
  // them.
  for (int i = 0; i < 60; ++i) {
    standIn.Order("beast");
    standIn.Order("rout");
  }
  Pass(2);
  EXPECT_TRUE(May(msg::C2SHefuActiveTaskAward{kPreyOfSunday}));
  EXPECT_FALSE(May(msg::C2SHefuActiveTaskAward{kPreyOfSaturday}));

  EXPECT_TRUE(May(msg::C2SActivityWabao{kOnce}));
  // One o'clock on Sunday, then on Monday. Monday brings a new free turn, so the refusal below
  // comes from the end of the events and not from a turn already spent.
  GoOnDays(2, "13:00");  // the next one is free, too
  standIn.Order("events");
  Pass(2);
  EXPECT_FALSE(May(msg::C2SActivityWabao{kOnce}));
}

TEST_P(Turns, TheRaidsOfADayDoNotCountForTheNext) {
  constexpr int kRaid = 5501450, kDungeon = 4109;
  standIn.Set("veteran", "0");
  SecondPlayer novice(Folder() + "/packed");
  novice.SignIn("novice");
  novice.Enter("陆小凤");
  standIn.Set("level", "20");
  standIn.Order("rise");
  const auto counted = [&] {
    // Takes in what has come before, so that Await finds the list that this request brings.
    novice.Hear();
    novice.Send(ProtocolIn::CMD_TASK_LIST);
    const auto list = novice.Await(ProtocolOut::CMD_TASK_LIST);
    for (int left = list->ReadShort(); left > 0; --left) {
      const int quest = list->ReadVarint32();
      list->ReadVarint32();
      const int done = list->ReadVarint32();
      for (int i = 0; i < 3; ++i) list->ReadVarint32();
      if (quest == kRaid) return done;
    }
    return -1;
  };
  EXPECT_EQ(counted(), 0);
  novice.Send(ProtocolIn::CMD_ENTER_RAID, kDungeon);
  novice.Arrive();
  Pass(1);
  standIn.Order("rout");
  EXPECT_EQ(counted(), 1);
  GoTo("5:01");
  EXPECT_EQ(counted(), 0);
}

// Ten sect quests can be done in a day. The player does one on Saturday, so nine can be got back
// on Sunday: 10 is refused, 9 is granted, and after that even 1 is refused. On Monday, after a day
// with none, all ten are there.
TEST_P(Turns, WhatADayLeftUndoneIsGotBackOnTheNextAndOnce) {
  constexpr int kLookedAround = 760, kVillage = 201001;
  const auto may = [&](int times) {
    return May(msg::C2SAwardRetrieveFetch{New<msg::KvIntInt>(msg::KvIntInt{ActivityId::kSectQuests, times})});
  };
  standIn.Set("veteran", "0");
  SecondPlayer novice(Folder() + "/packed");
  novice.SignIn("novice");
  novice.Enter("陆小凤");
  const auto offered = [&] {
    int times = 0;
    for (const GamePacket& packet : novice.Hear()) {
      if (packet.command || packet.id != msg::S2CAwardRetrieveList::MessageType) continue;
      // Adds up the values of all activities in the lists that have just come in; a list sent
      // twice would show as a doubled sum.
      for (const auto& activity : packet.data.As<msg::S2CAwardRetrieveList>()->data) times += activity.value;
    }
    return times;
  };
  EXPECT_EQ(offered(), 0) << "he has come today";
  standIn.Set("level", "10");
  standIn.Order("rise");

  // Of ten he does the one that asks for nothing.
  for (const int other : {5520010, 5510020, 5510030, 5510040, 5510050, 5520010}) {
    // Takes a quest and gives back the named one; 5520010 is turned away twice, first and last.
    player.Send(ProtocolIn::CMD_TASK_SHIMEN);
    player.Send(ProtocolIn::CMD_TASK_CANCEL, other);
  }
  player.Send(ProtocolIn::CMD_TASK_SHIMEN);
  player.Send(ProtocolIn::CMD_TASK_NOTIFY, kLookedAround, kVillage);
  Listen();                  // until it is done
  const auto rounds = [&] {  // before the quest that he has
    Listen();
    const auto list = commands[ProtocolOut::CMD_TASK_LIST].back().command;
    int most = 0;
    for (int left = list->ReadShort(); left > 0; --left) {
      std::array<int, 6> quest;
      for (int& number : quest) number = list->ReadVarint32();
      // The fifth number tells the rounds. The largest in the list is kept, and 0 stands for a
      // list without any.
      most = std::max(most, quest.at(4));
    }
    return most;
  };
  EXPECT_EQ(rounds(), 1);
  GoTo("5:01");
  EXPECT_EQ(rounds(), 0);
  EXPECT_EQ(offered(), 20);
  EXPECT_FALSE(may(10));
  EXPECT_TRUE(may(9));
  EXPECT_FALSE(may(1));
  GoTo("5:01");
  EXPECT_TRUE(may(10));
}

// Each test runs for both zones, eight hours east and seven hours west, so that no turn of the day
// may hang on the zone of the machine.
INSTANTIATE_TEST_SUITE_P(East, Turns, testing::Values(8, -7));

}  // namespace G::roadtest
