/*
 * Plays the same nine days twice, each time in a world of its own, and compares what the twin owns
 * at the end. Live runs the days and, for the early twin, calls Fetch each evening; both twins
 * then fetch once more before Owned reads bag and points through a new login. Fetch sends requests
 * over whole ranges of numbers and doesn't look at the replies, so nobody has to know what is due.
 * A difference at the end means that fetching early or late has changed what is paid.
 */
#include "net/messages/Bosses.h"
#include "net/messages/Chat.h"
#include "net/messages/Events.h"
#include "net/messages/Games.h"
#include "net/messages/Guild.h"
#include "net/messages/Items.h"
#include "net/messages/Martial.h"
#include "net/messages/Pvp.h"
#include "net/messages/Recharge.h"
#include "net/messages/Welfare.h"
#include "standin/StandIn.h"
#include "tests/EngineTest.h"
#include "tests/standin/SecondPlayer.h"

namespace G::roadtest {

// What was earned doesn't end with its moment. Twins live through the same days, each in a world of his own; the one
// fetches every evening what there is, the other nothing. When the days are over both own the same. Sign-ins, gifts for
// being there and what is offered again each day may lapse.
class Twins : public EngineTest {
 protected:
  using Belongings = std::map<int, std::int64_t>;

  // From noon on a Saturday until that of the next Monday: the events begin anew on the Friday, and a newcomer's end.
  static Belongings Live(bool fetches) {
    // Each round goes from noon to noon, so nine of them lead from Saturday to the second Monday,
    // and the sixth crosses into Friday.
    constexpr int kDays = 9;
    // Each twin has a folder to himself, so nothing that the one has done is found by the other.
    const std::string packed = Folder() + (fetches ? "/early" : "/late");
    std::filesystem::create_directories(packed);
    StandIn world("build/packed", packed);
    world.Set("pass", "1");
    world.Set("veteran", "1");
    SecondPlayer twin(packed);
    twin.SignIn("twin");
    twin.Enter("燕十三");
    Each(1, 200, [&](int slot) { twin.Send(ProtocolIn::CMD_ITEM_DEL, slot); });  // a full bag takes nothing
    twin.Hear();
    const auto pass = [&](const char* time) {
      world.SkipTo(time);
      world.Set("pass", "3");
      twin.Hear();
    };
    for (int day = 0; day < kDays; ++day) {
      world.Order("toil");
      world.Set("product", "2004");
      world.Order("pay");
      // Still the evening of the same day, so the early twin fetches before midnight. The step to
      // noon then carries both past midnight and the turn in the morning.
      pass("21:30");
      if (fetches) Fetch(twin);
      pass("12:00");
    }
    // Both fetch here: the late twin for the first time, the early one for what has come since his
    // last evening. The letters wait until now for both.
    Fetch(twin);
    twin.Send(msg::C2SFetchMail());
    twin.Hear();
    // Read before world goes out of scope, so that the new login still finds its server.
    return Owned(packed);
  }

  // Whatever can be asked for; the rest is refused.
  static void Fetch(SecondPlayer& twin) {
    HandIn(twin);
    FetchDaily(twin);
    FetchEvents(twin);
    FetchTracks(twin);
    twin.Hear();
  }
  static void Each(int first, int last, auto ask) {
    for (int i = first; i <= last; ++i) ask(i);
  }
  static void HandIn(SecondPlayer& twin) {
    twin.Send(ProtocolIn::CMD_TASK_LIST);
    const auto list = twin.Await(ProtocolOut::CMD_TASK_LIST);
    constexpr std::array kForBeingThere{5580110, 5580120};
    // Each entry has six numbers. The id is used and the other five are read past, or the next id
    // would be wrong. Quests are sent in whether they are done or not.
    for (int left = list->ReadShort(); left > 0; --left) {
      const int quest = list->ReadVarint32();
      if (std::ranges::count(kForBeingThere, quest) == 0) twin.Send(ProtocolIn::CMD_TASK_SUBMIT, quest);
      for (int i = 0; i < 5; ++i) list->ReadVarint32();
    }
  }
  static void FetchDaily(SecondPlayer& twin) {
    Each(5101, 5160, [&](int activity) { twin.Send(ProtocolIn::CMD_OPEN_DIVINATION_BOX, activity); });
    Each(1, 9, [&](int box) {
      twin.Send(ProtocolIn::CDM_OPEN_BOX_NEW, box);
      // This one counts from zero: boxes 1 to 9 become 0 to 8.
      twin.Send(ProtocolIn::CMD_ARENA_OPENBOX, box - 1);
      twin.Send(msg::C2SGetWinReward{box});
      twin.Send(msg::C2SGetGradeReward{box});
      twin.Send(msg::C2SCampBattleAward{box});
      twin.Send(msg::C2SGuildTaskProcessPrize{box});
      twin.Send(msg::C2SGetType1Reward{box});
      for (int type = 1; type <= 2; ++type) twin.Send(msg::C2SGetEverydayReward{type, box});
    });
    twin.Send(msg::C2SGetAllTaskAward());
    twin.Send(ProtocolIn::CMD_LIMITRECRUIT_GETAWARD);
  }
  static void FetchEvents(SecondPlayer& twin) {
    Each(1, 12, [&](int id) {
      twin.Send(msg::C2SCumulativeRechargeAward{id});
      twin.Send(msg::C2SCumulativeCostAward{id});
      twin.Send(msg::C2SGetCarnivalRewardMsg{id});
      twin.Send(msg::C2SActivityCumulativeRechargeAward{id});
      twin.Send(msg::C2SActivityCumulativeCostAward{id});
      twin.Send(msg::C2SActivitySevenLoginGet{id});
      // Stages go in fives, so the ids 1 to 12 ask for 5 to 60.
      twin.Send(msg::C2SActivityWabaoStageReward{5 * id});
      twin.Send(msg::C2SActivityCostLeagueAward{id});
      twin.Send(msg::C2SHefuPowerAward{id});
      twin.Send(msg::C2SHefuActiveTaskAward{id});
      twin.Send(msg::C2SHefuPowerUpAward{id});
      twin.Send(msg::C2SGetjinbaoshenfuReward{id});
      twin.Send(msg::C2SGetReward{1, id - 1});
      twin.Send(ProtocolIn::CMD_SEVEN_RANK_REWARD, id);
      for (int race = 2; race <= 8; ++race) twin.Send(msg::C2SGetRotatePowerRankRewardMsg{race, id});
    });
    for (const int amount : {60, 100, 300, 500, 980, 1000}) {
      twin.Send(msg::C2SGetEveryday{amount});
      twin.Send(msg::C2SActivityGetEveryday{amount});
      for (const int day : {3, 5, 7}) {
        twin.Send(msg::C2SGetTarget{day, amount});
        twin.Send(msg::C2SActivityGetTarget{day, amount});
      }
      Each(1, 5, [&](int page) { twin.Send(ProtocolIn::CMD_OPERATING_GET_AWARD, page, page, amount); });
      Each(1, 9, [&](int event) { twin.Send(ProtocolIn::CMD_DYNOPERATING_GET_AWARD, event, amount); });
    }
    for (const int activity : {5101, 5131, 5146}) twin.Send(ProtocolIn::CMD_OPERATING_GET_AWARD, 10, 13, activity);
  }
  static void FetchTracks(SecondPlayer& twin) {
    Each(0, 9, [&](int step) {
      twin.Send(msg::C2SSevenDayAward{step});
      twin.Send(msg::C2SGetOneSprintReward{1, step});
      // The bound on step keeps this to the steps 0 to 3 with nine types each, 36 requests in all.
      for (int type = 1; type <= 9 && step <= 3; ++type) twin.Send(msg::C2SGetOneSprintServerReward{type, step});
      for (int day = 1; day <= 2; ++day) twin.Send(msg::C2SGetType2Reward{day, step});
      for (int kind = 1; kind <= 3; ++kind) twin.Send(ProtocolIn::CMD_GET_TASKREWARD, 1, kind, step);
      // Names no step, so it is sent again in each of the ten turns, in case several are due one
      // after another.
      twin.Send(msg::C2SLilianExperienceAward());
      twin.Send(msg::C2SGetBossReward());
    });
    twin.Send(msg::C2SGetBlackironRewardMsg());
  }

  // As a new login lists it, whatever lies where.
  static Belongings Owned(const std::string& packed) {
    SecondPlayer twin(packed);
    twin.SignIn("twin");
    twin.Send(ProtocolIn::CMD_LOGIN, twin.role);
    Belongings owned;
    for (const GamePacket& packet : twin.Hear()) {
      if (packet.command && packet.id == ProtocolOut::CMD_POINT_INFO) {
        for (int left = packet.command->ReadShort(); left > 0; --left) {
          const int point = packet.command->ReadVarint32();
          // A point's amount is a total and is set, while items are added up, since one item can
          // lie in several cells. The long after it has to be read to reach the next point.
          owned[point] = packet.command->ReadVarint32();
          packet.command->ReadLong();
        }
      }
      const auto list = packet.id == msg::S2CItemList::MessageType && packet.data ? packet.data.As<msg::S2CItemList>()
                                                                                  : Ptr<msg::S2CItemList>();
      // Takes the full listing alone; a list of changes would count the same items again.
      if (!list || !list->isClear) continue;
      for (const auto& item : list->item) owned[item.itemId] += item.num;
    }
    return owned;
  }
};

TEST_F(Twins, OwnTheSameWheneverTheyFetch) {
  const Belongings early = Live(true), late = Live(false);
  // Goes through the numbers of both, so that what one twin lacks altogether is compared as 0: 3
  // against nothing fails just as 3 against 2 does.
  std::set<int> all;
  for (const auto& [item, count] : early) all.insert(item);
  for (const auto& [item, count] : late) all.insert(item);
  for (const int item : all) {
    const auto of = [&](const Belongings& owned) { return owned.contains(item) ? owned.at(item) : 0; };
    EXPECT_EQ(of(early), of(late)) << item;
  }
}

}  // namespace G::roadtest
