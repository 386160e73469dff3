#include "config/Entries.h"
#include "config/records/DungeonPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/ActivityId.h"
#include "features/items/ResourcePointType.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/role/StateLvProxy.h"
#include "net/messages/Items.h"
#include "standin/server/Errand.h"
#include "standin/server/Pay.h"
#include "tests/GameTest.h"
#include "tests/standin/SecondPlayer.h"

namespace G {

// How long a level takes whoever does only one thing, by what the server pays for it.
class Pay : public GameTest {
 protected:
  static std::int64_t Needed(int level) { return Find<NewLvConfigPo>(level)->exp; }

  static int Experience(Cell award) {
    return FirstWhere(ReadEntries<Reward>(award),
                      [](const Reward& part) { return part.itemId == ResourcePointType::EXPERIENCE; })
        .itemNum;
  }
  // On each level, to whoever reaches it by them alone where none asks for it.
  static std::map<int, std::int64_t> MainErrands() {
    std::map<int, std::int64_t> paid;
    int level = 1;
    for (auto quest = Find<NewTaskPo>(errand::kGreeting); quest;
         quest = Find<NewTaskPo>(text::Int(quest->activeTasks, 0))) {
      if (TaskFinishCondi{quest->taskCondition} == TaskFinishCondi::RoleLevel) {
        level = std::max(level, quest->taskCondtionNum);
      }
      paid[level] += Experience(quest->taskAwardId);
      for (; paid[level] > Needed(level); ++level) {
        paid[level + 1] = paid[level] - Needed(level);
        paid[level] = Needed(level);
      }
    }
    return paid;
  }
  static double Errand(int id, int level) {
    const auto quest = Find<NewTaskPo>(id);
    return std::max(Experience(quest->taskAwardId), pay::ShareOfLevel(level, pay::ShareOf(TaskType{quest->taskType})));
  }
  // As on the stand-in's first day, when the world is ahead of most.
  static double Prey(int id, int level) {
    constexpr int kAge = 8;
    const auto row = Find<NewMonsterPo>(id);
    return pay::OfPrey(*row, row->lv, level) * StateLvProxy::BonusOf(level, kAge) / 100;
  }
  static double Hunt(int level) {  // of the strongest before the city's gates that he is up to
    double most = 0;
    for (const auto beast : All<NewMonsterPo>()) {
      const bool common = beast->sceneId == errand::kCity && beast->npcType == RoleType::MONSTER &&
                          beast->gameSystemId == 0 && beast->lv <= std::max(level, 12);
      if (common) most = std::max(most, Prey(beast->id, level));
    }
    return most;
  }
  static double Fort(int level) {
    constexpr int kFort = 4101, kBandit = 204011101, kLeader = 204011102, kBandits = 4;
    return std::max(Experience(Find<DungeonPo>(kFort)->award), pay::ShareOfLevel(level, pay::kRun)) +
           kBandits * Prey(kBandit, level) + Prey(kLeader, level);
  }
  static double Bonfire(int level) {
    constexpr int kRules = 147;
    const int times = Find<GameSystemPo>(ActivityId::kGuildBonfire)->lastTime / ParamInt(kRules);
    return times * pay::ShareOfLevel(level, pay::kWarmth);
  }
};

TEST_F(Pay, ALevelTakesAQuarterOfAnHourWhateverOneDoesBesideItsMainErrand) {
  struct Deed {
    const char* name;
    int opens;
    double minutes;
    std::function<double(int level)> experience;
  };
  // With the way there, as long as they took a player.
  const Deed deeds[] = {
      {"an errand for the sect", 10, 0.4, [](int level) { return Errand(5520010, level); }},
      {"a round against villains", 10, 0.5, [](int level) { return Errand(5540010, level); }},
      {"an errand for the guild", 15, 0.4, [](int level) { return Errand(5542020, level); }},
      {"ten beasts", 10, 0.65, [](int level) { return 10 * Hunt(level); }},
      {"the bandits' fort", 10, 1.2, Fort},
  };
  constexpr int kHighest = 60, kSlower = 21, kSlowest = 31;  // up to 20 the main errands bring a level a minute
  constexpr int kEvenings = 20;                              // there one only sits by
  constexpr double kLeast = 5, kLeastOfSlowest = 8, kMost = 18;
  const auto paid = MainErrands();
  for (int level = deeds[0].opens; level <= kHighest; ++level) {
    // Where the main errands bring whole levels, the other deeds are measured without them.
    const auto left = static_cast<double>(Needed(level) - (level < kSlower ? 0 : ValueOr(paid, level)));
    for (const Deed& deed : deeds) {
      if (level < deed.opens) continue;
      const double minutes = deed.minutes * left / deed.experience(level);
      EXPECT_LE(minutes, kMost) << deed.name << " at " << level;
      if (level >= kSlower) {
        EXPECT_GE(minutes, level >= kSlowest ? kLeastOfSlowest : kLeast) << deed.name << " at " << level;
      }
    }
    if (level < kEvenings) continue;
    EXPECT_GE(Bonfire(level), left / 2) << "an evening at the fire at " << level;
    EXPECT_LE(Bonfire(level), Needed(level)) << "an evening at the fire at " << level;
  }
}

TEST_F(Pay, MastersWhoTakeANoviceAlongRaiseHimNoFasterThanHisOwnFights) {
  constexpr int kSwordsman = 201003105, kPoisoner = 204281304;  // of 50 and 80
  EXPECT_LE(Prey(kSwordsman, 10), Hunt(10));
  EXPECT_LE(Prey(kPoisoner, 20), static_cast<double>(Needed(20)) / 8);
}

TEST_F(Pay, TheNextMainErrandIsNeverMoreThanALevelAway) {
  constexpr int kFirst = 20;
  const auto toReach = [](int level) {
    std::int64_t sum = 0;
    while (--level > 0) sum += Needed(level);
    return sum;
  };
  std::int64_t experience = 0;
  for (auto quest = Find<NewTaskPo>(errand::kGreeting); quest;
       quest = Find<NewTaskPo>(text::Int(quest->activeTasks, 0))) {
    if (TaskFinishCondi{quest->taskCondition} == TaskFinishCondi::RoleLevel) {
      const int level = quest->taskCondtionNum;
      if (level > kFirst) EXPECT_LE(toReach(level) - experience, Needed(level - 1) * 1.01) << "to level " << level;
      experience = std::max(experience, toReach(level));
    }
    experience += Experience(quest->taskAwardId);
  }
}

namespace roadtest {

// What he has gained since he last listened.
static std::vector<std::int64_t> Gains(SecondPlayer& hunter) {
  std::vector<std::int64_t> gains;
  for (const GamePacket& one : hunter.Hear()) {
    if (one.command || one.id != msg::S2CPointMsg::MessageType) continue;
    const auto gain = one.data.As<msg::S2CPointMsg>();
    if (gain->pointId == ResourcePointType::EXPERIENCE) gains.push_back(gain->cumulate);
  }
  return gains;
}

// Three stand together, and are back within half a minute.
TEST_F(Players, GainMoreByCulpritsOnlyWhileTheDayAsksForThem) {
  constexpr int kAskedFor = 5;
  standIn.Set("level", "30");
  const auto hunter = Join("燕十三");
  std::map<std::int64_t, int> times;
  for (int round = 0; round < 3; ++round) {
    standIn.Order("rout");
    for (const std::int64_t gain : Gains(*hunter)) ++times[gain];
    Pass(32);
  }
  EXPECT_EQ(times.rbegin()->second, kAskedFor);
}

// Its beasts are as strong as whoever comes, and he may come as often as he likes.
TEST_F(Players, GainLittleByBeastsOfALandThatIsAlwaysOpen) {
  constexpr int kLand = 4118, kFortiethOfLevel = 21'125;
  standIn.Set("level", "65");
  const auto hunter = Join("燕十三");
  hunter->Send(ProtocolIn::CMD_ENTER_RAID, kLand);
  hunter->Arrive();
  standIn.Order("rout");
  const auto gains = Gains(*hunter);
  const std::int64_t sum = std::accumulate(gains.begin(), gains.end(), std::int64_t{0});
  EXPECT_GT(sum, 0);
  EXPECT_LT(sum, kFortiethOfLevel);
}

}  // namespace roadtest

}  // namespace G
