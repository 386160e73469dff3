/*
 * Measures what a crowded fight costs the client in processor time per frame, and what the start
 * costs in time and the whole run in memory. One client enters the scene; then brawls of a small
 * and of a full crowd take turns in it. A brawl lays out the server's commands for one repeating
 * round of 120 frames, brings its crowd in, checks that the client really acts on the commands,
 * and then times ten rounds. The crowd must disperse before the next brawl, which uses the same
 * ids again.
 */
#include <malloc.h>

#include "benches/Bench.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "world/actions/ActController.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::worldbench {

// What the groups before this one have held is not this one's.
static void ForgetPeakMemory() {
  // The freed heap goes back to the system first, because writing 5 to clear_refs resets the peak
  // to the memory resident at that moment.
  malloc_trim(0);
  std::ofstream("/proc/self/clear_refs") << 5;
}

static double PeakMemory() {
  std::ifstream status("/proc/self/status");
  for (std::string word; status >> word;) {
    // The kernel gives the value in units of 1024 bytes, so 500000 becomes 512 MB.
    if (double kibibytes = 0; word == "VmHWM:" && status >> kibibytes) return kibibytes * 1024 / 1e6;
  }
  throw Fault("the system doesn't tell the peak of the memory");
}

// The client of the tests, with its hero in the city.
struct Client : GameTest {
  Client() { EnterScene(); }
  void TestBody() override {}
};

// The server's side of a brawl before the hero's eyes. Everybody walks away, walks back, stops, casts and hits, each
// at a time of its own.
class Brawl {
 public:
  Brawl(int players, int monsters) {
    // The client takes no more players once the scene is crowded, so they come first.
    for (int i = 0; i < players + monsters; ++i) {
      crowd_.push_back({.id = kFirstId + i,
                        .kind = i < players ? RoleType::PLAYER : RoleType::MONSTER,
                        .at = Home(i),
                        .speed = kSpeed,
                        .hp = kHealth,
                        .maxHp = kHealth,
                        .name = Format("路人{0}", i),
                        .roleId = kFirstId + i,
                        .clan = 1 + i % 2});
    }
    for (int i = 0; i < players + monsters; ++i) {
      // With 110 players and 90 monsters, player 95 fights character 115 (110 + 95 % 90), and 115
      // fights player 5. There must be at least one monster.
      const int foe = i < players ? players + i % monsters : i - players;
      // Starts are spread evenly over the round: of 200 characters, number 100 begins at frame 60.
      Plan(crowd_.at(i), crowd_.at(foe), i * kRound / (players + monsters));
    }
    Announce(crowd_);
    const auto arrived = [this] { return Share([](Character& one) { return bool(one.modelObj); }) == 1; };
    if (!GameTest::Until(arrived, 120)) throw Fault("the crowd doesn't arrive");
    // Plans wrap around the round's end, so in the first round some get a stop or a hit before
    // their first step. After two rounds everybody is well into the cycle.
    for (int frame = 0; frame < 2 * kRound; ++frame) Play(frame);
    CheckOneRound();
  }

  // The time of each frame in ms, shortest first, from the bytes on the line to the frame's end.
  std::vector<double> Measure() const {
    std::vector<double> times(10 * kRound);
    for (int frame = 0; double& time : times) {
      const double start = CpuTime();
      // The constructor has played three whole rounds, so frame 0 follows on without a break.
      Play(frame++);
      time = (CpuTime() - start) * 1e3;
    }
    std::ranges::sort(times);
    return times;
  }

  void Disperse() const {
    std::vector<int> ids;
    for (const TestCharacter& one : crowd_) ids.push_back(one.id);
    Disappear(ids);
  }

 private:
  static constexpr int kFirstId = 1000, kHealth = 1000;
  static constexpr int kSlash = 301001, kDart = 302001, kBite = 309001;
  // In frames.
  static constexpr int kLeg = 45, kCast = 30, kRound = 2 * kLeg + kCast;
  // The way covered in one leg at 30 frames a second: 2 * 45 / 30 = 3.
  static constexpr float kSpeed = 2, kWay = kSpeed * kLeg / 30;

  struct Command {
    int id;
    ByteArray bytes;
  };

  // Rows of 15 with half a unit between neighbours: place 17 is in column -5 and row 1, which is
  // (-2.5, 0, 1) from the scene's spot.
  static Vector3 Home(int place) {
    constexpr int kAbreast = 15;
    const auto column = static_cast<float>(place % kAbreast - kAbreast / 2), row = static_cast<float>(place / kAbreast);
    return TestScene().at + Vector3{column, 0, row + 1} * 0.5f;
  }

  static ByteArray Spot(Vector3 place) {
    return GameTest::Bytes(Varint{ToInt(place.x * 100)}, Varint{ToInt(place.z * 100)});
  }

  static Character& Of(const TestCharacter& one) { return *SceneController::Instance()->getCharacter(one.id); }

  static bool IsCasting(Character& one) {
    const auto action = one.ActCtrl()->curAction;
    return action && action->actionId == ActionID::atk01;
  }

  void Plan(const TestCharacter& one, const TestCharacter& foe, int firstFrame) {
    const auto send = [&](int frame, int command, const auto&... args) {
      // A command past the end lands at the start of the round: frame 100 plus 45 goes to slot 25.
      round_.at((firstFrame + frame) % kRound).push_back({command, GameTest::Bytes(args...)});
    };
    const Varint id{one.id}, foeId{foe.id};
    const Varint skill{one.kind == RoleType::MONSTER ? kBite : one.clan == 1 ? kSlash : kDart};
    const ByteArray home = Hundredths(one.at), away = Hundredths(one.at + Vector3{0, 0, kWay});
    // `left` lies between 880 and 999 and is the same each round, so nobody's health runs out
    // however long the brawl goes on.
    const Varint left{kHealth - 1 - firstFrame}, most{kHealth}, damage{25}, plainHit{0};
    send(0, ProtocolOut::CMD_MAP_MOVE_START1, id, home, 0.f, away);
    send(kLeg, ProtocolOut::CMD_MAP_MOVE_START1, id, away, 180.f, home);
    send(2 * kLeg, ProtocolOut::CMD_MAP_MOVE_END1, id, home, 180.f);
    send(2 * kLeg + 1, ProtocolOut::CMD_MAP_ATK, id, std::int16_t{1}, foeId, Spot(foe.at), skill, Spot(one.at));
    send(2 * kLeg + kCast / 2, ProtocolOut::CMD_MAP_DAMAGE, foeId, id, left, most, damage, plainHit, skill);
  }

  void Play(int frame) const {
    GameTest::InOneFrame([&] {
      for (const auto& [id, bytes] : round_.at(frame % kRound)) GameTest::Receive(id, bytes);
    });
  }

  // A client that ignored the commands would be quick, too.
  void CheckOneRound() const {
    double walking = 0, casting = 0, barred = 0;
    for (int frame = 0; frame < kRound; ++frame) {
      std::map<const Character*, Vector3> before;
      for (const TestCharacter& one : crowd_) before[&Of(one)] = Of(one).Position();
      Play(frame);
      walking += Share([&](Character& one) { return one.Position() != before.at(&one); }) / kRound;
      casting += Share(IsCasting) / kRound;
      barred += Share([](Character& one) { return one.characterInfoBar->Node().Active(); }) / kRound;
    }
    // Walking takes 90 of the 120 frames and casting at most about 30, so full obedience gives
    // shares near 0.75 and 0.25; the limits leave some room below that.
    if (walking < 0.7 || casting < 0.2 || barred < 0.99) {
      throw Fault(Format("of the crowd only {0} walk, {1} cast and {2} have a head bar", walking, casting, barred));
    }
  }

  double Share(const std::function<bool(Character&)>& test) const {
    const auto count = std::ranges::count_if(crowd_, [&](const TestCharacter& one) { return test(Of(one)); });
    return static_cast<double>(count) / static_cast<double>(crowd_.size());
  }

  std::vector<TestCharacter> crowd_;
  std::array<std::vector<Command>, kRound> round_;  // by frame
};

struct FrameTimes {
  double median, late;  // the 99th percentile
};

static FrameTimes TimeBrawl(int players, int monsters) {
  const Brawl brawl(players, monsters);
  const std::vector<double> times = brawl.Measure();
  brawl.Disperse();
  // Of 1200 sorted times these are the ones at 600 and 1188.
  return {times.at(times.size() / 2), times.at(times.size() * 99 / 100)};
}

static double Median(std::vector<double> values) {
  std::ranges::sort(values);
  return values.at(values.size() / 2);
}

static void BenchWorld() {
  constexpr int kPlayers = 110, kMonsters = 90, kHighQuality = 2, kTurns = 21;
  ForgetPeakMemory();
  const double before = CpuTime();
  const Client client;
  const double start = CpuTime() - before;

  const auto settings = Facade::Proxy<SettingProxy>();
  settings->SetQuality(kHighQuality);
  settings->SetPeopleNum(kPlayers);  // or most of them would be hidden
  // By turns, as other work on the machine slows even the processor's own time.
  std::vector<double> medians, lates, growths;
  for (int turn = 0; turn < kTurns; ++turn) {
    const FrameTimes few = TimeBrawl(kPlayers / 4, kMonsters / 4), all = TimeBrawl(kPlayers, kMonsters);
    medians.push_back(all.median);
    lates.push_back(all.late);
    // Both brawls of a turn run close together, so a slow spell of the machine mostly cancels out.
    // 49 characters against 200 would give about 4 if the cost were purely in proportion to the
    // crowd.
    growths.push_back(all.median / few.median);
  }
  RaiseCaught();

  Figure("world_frame_median", Median(medians), "ms");
  Figure("world_frame_p99", Median(lates), "ms");
  Figure("world_frame_growth", Median(growths));
  Figure("world_start", start, "s");
  Figure("world_memory", PeakMemory(), "MB");
}

static const Bench bench_world("world", BenchWorld);

}  // namespace G::worldbench
