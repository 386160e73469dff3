/*
 * Checks what blows do on the server: whom they strike, how much they hurt, and how beasts,
 * companions and duelists answer them. A fixture finds beasts by the place where they belong and
 * sends attacks over a second player's raw line, then reads the damage packets that come back. The
 * tests let the server's time go by with "pass" or run the client with Wait(), depending on which
 * side is looked at. The client must have entered the game before beasts can be looked up, because
 * they are found in its scene.
 */
#include "features/pvp/CompeteProxy.h"
#include "net/messages/Cultivation.h"
#include "net/wire/ReadVarints.h"
#include "tests/standin/SecondPlayer.h"
#include "tests/standin/WholeRoad.h"
#include "world/Ground.h"
#include "world/actions/AttackConfig.h"
#include "world/characters/Character.h"

namespace G::roadtest {

// Another player strikes at wolves of the village, which stand still: the server's clock waits for the test.
class Blows : public WholeRoad {
 protected:
  // Two wolves, with a third one some metres off.
  static constexpr Vector3 kWolf{152, 0, 99}, kOther{148, 0, 103}, kBetween{150, 0, 101};
  // The values are bits, so the victims of one blow can be combined: 1 for the first wolf and 2
  // for the second give 3 for both.
  enum Struck { kNobody = 0, kFirst = 1, kSecond = 2, kBoth = 3 };

  // from is where the striker says he stands and aim is the point he strikes at. With named set,
  // the attack carries the first wolf's id; otherwise it carries -1 and the place alone has to
  // decide.
  struct Cast {
    Vector3 from, aim;
    Struck struck;
    bool named = false;  // the first wolf
  };

  // Goes by the place where a character belongs, not where it is now, so one that has run off is
  // still found. Any character can be looked up this way, and 0 means that none belongs there.
  static int WolfAt(Vector3 place) {
    for (const auto& [id, one] : SceneController::Instance()->objDic) {
      if (one->characterVo->origPos.x == place.x && one->characterVo->origPos.z == place.z) return id;
    }
    return 0;
  }

  // Gives the wolves that one cast has struck, as a sum of bits. Old packets are read away first,
  // so earlier damage isn't counted, and the rest at the end lets each cast meet unhurt wolves in
  // their places. Places are sent in hundredths, the aim before the stand: 152 and 99 become 15200
  // and 9900.
  int Strike(SecondPlayer& line, int skill, const Cast& cast) {
    const auto hundredth = [](float part) { return static_cast<int>(part * 100); };
    line.Hear();
    line.Send(ProtocolIn::CMD_MAP_ATK, cast.named ? wolf_ : -1, skill, hundredth(cast.aim.x), hundredth(cast.aim.z),
              hundredth(cast.from.x), hundredth(cast.from.z));
    standIn.Set("pass", "2");
    int struck = kNobody;
    for (const GamePacket& packet : line.Hear()) {
      if (packet.id != ProtocolOut::CMD_MAP_DAMAGE) continue;
      const int victim = packet.command->ReadVarint32();
      if (victim == wolf_) struck |= kFirst;
      if (victim == other_) struck |= kSecond;
    }
    Rest(line);
    return struck;
  }

  // The wolves go home and are whole again.
  void Rest(SecondPlayer& line) {
    // In hundredths, so the striker goes to 500 on both axes, far from the wolves.
    constexpr int kFarOff = 50'000;
    line.Send(ProtocolIn::CMD_MAP_MOVE_POS, kFarOff, 0, kFarOff);
    standIn.Set("pass", "40");
  }
  // With blows that strike.
  void Enrage(SecondPlayer& line) {
    constexpr int kBlow = 301001;
    // A rest follows every second blow, 15 in all, so the wolf is whole and back in its place
    // before it is struck again.
    for (int i = 0; i < 30; ++i) {
      line.Send(ProtocolIn::CMD_MAP_ATK, wolf_, kBlow, 15200, 9900, 15200, 9900);
      if (i % 2 == 1) Rest(line);
    }
  }

  // Each test sets these after entering the game, before it calls the methods above that use them.
  int wolf_ = 0, other_ = 0;
};

// Whatever is in AttackCfg, so that no school's arts are forgotten.
TEST_F(Blows, StrikeWhoeverStandsWhereTheyFall) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  wolf_ = WolfAt(kWolf);
  other_ = WolfAt(kOther);
  ASSERT_TRUE(wolf_ != 0 && other_ != 0);
  SecondPlayer line(Folder() + "/packed");
  line.SignIn("other");
  standIn.Set("veteran", "1");  // they bite back
  line.Enter("燕十三");

  // kBefore, kAway, kBetween and both wolves lie on one line, where x + z is 251. Seen from
  // kBefore, kAway is thus exactly opposite to the wolves, and kBetween is midway between them.
  // kElsewhere lies off that line and out of reach.
  constexpr Vector3 kBefore{154, 0, 97}, kAway{156, 0, 95}, kElsewhere{170, 0, 85};
  constexpr Cast kNamed{kBefore, kWolf, kFirst, true}, kMissed{kElsewhere, kElsewhere, kNobody};
  // By the last digits of an attack's number.
  const std::map<int, std::vector<Cast>> cases{
      {1, {kNamed, {kBefore, kAway, kFirst}, kMissed}},  // under the stick the hero looks where he runs
      {11, {{kBefore, kOther, kBoth}, {kBefore, kWolf, kBoth, true}, {kBefore, kAway, kNobody}}},
      {12, {{kBefore, kBetween, kBoth}, {kBetween, kElsewhere, kNobody}, kMissed}},
      {13, {{kBetween, kElsewhere, kBoth}, kMissed}},
      {26, {{kBefore, kWolf, kNobody}, {kBefore, kWolf, kNobody, true}}},
  };
  // Kinds that strike like another one share its casts: an attack ending in 002 uses those of 1. A
  // kind found in neither map makes at() throw, so a newly configured attack fails the test
  // instead of being passed over.
  const std::map<int, int> alike{{2, 1}, {3, 1}, {111, 11}, {14, 12}, {31, 13}, {32, 13}};
  for (const auto& attack : AttackConfig::Current()->attacks) {
    constexpr int kOfBeasts = 309000;
    if (attack->skillId > kOfBeasts) continue;
    const int kind = attack->skillId % 1000;
    // The number is only for the failure message, and it counts skipped casts too, so it matches
    // the position in the table.
    for (int i = 0; const Cast& cast : cases.at(alike.contains(kind) ? alike.at(kind) : kind)) {
      ++i;
      if (attack->ballistic.front()->lockTarget && !cast.named) continue;  // its casts always name somebody
      // These two kinds are prepared afresh before each cast.
      if (kind == 31 || kind == 32) Enrage(line);
      EXPECT_EQ(Strike(line, attack->skillId, cast), cast.struck)
          << attack->name << " " << attack->skillId << ", " << i;
    }
  }
}

TEST_F(Blows, MissWhoeverRollsAsideAndSpareWhoeverRestsInTheOpen) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  SecondPlayer line(Folder() + "/packed");
  line.SignIn("other");
  const int body = line.Enter("燕十三");
  const auto cast = [&](int skill) {
    line.Send(ProtocolIn::CMD_MAP_ATK, WolfAt(kWolf), skill, 15200, 9900, 15200, 9700);
  };
  // Watches for ten steps of 0.5 whether the player himself is struck. When he dodges, he rolls
  // again before every step.
  const auto bitten = [&](bool dodges) {
    constexpr int kDodge = 301026;
    bool struck = false;
    for (int i = 0; i < 10; ++i) {
      if (dodges) cast(kDodge);
      standIn.Set("pass", "0.5");
      for (const GamePacket& packet : line.Hear()) {
        struck |= packet.id == ProtocolOut::CMD_MAP_DAMAGE && packet.command->ReadVarint32() == body;
      }
    }
    return struck;
  };
  constexpr int kBlow = 301001;
  // One blow makes the wolf fight back. The bites expected in the second watch prove that it still
  // did, so that the first one was quiet because of the rolling.
  cast(kBlow);
  EXPECT_FALSE(bitten(true));
  EXPECT_TRUE(bitten(false));
  standIn.Set("pass", "2");
  // Reads away the bites of the time just passed, so that they don't count in the last watch.
  line.Hear();
  EXPECT_FALSE(bitten(false)) << "he hasn't struck for a while";
}

TEST_F(Blows, HurtMoreByWhatTheAttackerHasGained) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  wolf_ = WolfAt(kWolf);
  SecondPlayer line(Folder() + "/packed");
  line.SignIn("other");
  standIn.Set("veteran", "1");
  const int body = line.Enter("燕十三");
  // The average of the plain hits that this player lands on this wolf; other victims, other
  // strikers and other kinds of hit are left out. The rest after each blow lets the next one meet
  // a whole wolf.
  const auto usualDamage = [&] {
    constexpr int kBlow = 301001, kTimes = 12;
    int sum = 0, count = 0;
    for (int i = 0; i < kTimes; ++i) {
      line.Hear();
      line.Send(ProtocolIn::CMD_MAP_ATK, wolf_, kBlow, 15200, 9900, 15400, 9700);
      standIn.Set("pass", "2");
      for (const GamePacket& packet : line.Hear()) {
        if (packet.id != ProtocolOut::CMD_MAP_DAMAGE) continue;
        int victim = 0, by = 0, health = 0, most = 0, damage = 0, kind = 0;
        ReadVarints(*packet.command, victim, by, health, most, damage, kind);
        if (victim != wolf_ || by != body || kind != 0) continue;
        sum += damage;
        ++count;
      }
      Rest(line);
    }
    // With no hit at all this gives 0 instead of dividing by zero.
    return sum / std::max(count, 1);
  };
  const int before = usualDamage();
  standIn.Set("item", "120005");
  for (int i = 0; i < 40; ++i) standIn.Order("give");
  for (int i = 0; i < 16; ++i) line.Send(msg::C2SActiveAnger{});  // a third more damage
  // The threshold is a fifth, below the expected third, which leaves room for chance: if 100 was
  // usual before, it now has to be more than 120.
  EXPECT_GT(usualDamage(), before * 6 / 5);
}

TEST_F(Blows, OfTeammatesWhoAgreedOnADuelHurt) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  const int body = other.Enter("燕十三");
  const std::int64_t friendId = Meet(body);
  ASSERT_TRUE(TeamUp(other, friendId));
  const int home = SceneController::curScenePo->id;

  constexpr int kAgree = 1, kBlow = 301001;
  other.Send(ProtocolIn::CMD_MAP_TELEPORT, errand::kCity);
  other.Arrive();
  for (const bool isOnSquare : {false, true}) {
    other.Send(ProtocolIn::CMD_MAP_MOVE_POS, ToHundredths(isOnSquare ? Vector3{50, 0, 50} : Vector3{90, 0, 50}));
    other.Hear();
    Request(ProtocolIn::CMD_CHALLENGE_INVITE, friendId);  // the client asks only there
    // The echo shows that the server has dealt with the invitation. Without it, silence on the
    // other line could just mean that the answer was still on its way.
    ASSERT_TRUE(player.HearEcho());
    EXPECT_EQ(other.Hears(ProtocolOut::CMD_CHALLENGE_INVITE), isOnSquare) << "elsewhere he couldn't even refuse";
  }
  other.Send(ProtocolIn::CMD_CHALLENGE_ACCEPT, kAgree, MyRole().roleid);
  other.Await(ProtocolOut::CMD_MAP_TELEPORT);
  other.Send(ProtocolIn::CMD_MAP_READY);
  const auto foe = [&] { return SceneController::Instance()->getCharacter(body); };
  // The opponent has to be present in the client's scene, with a model, before he can be struck
  // there.
  ASSERT_TRUE(player.Wait([&] { return CompeteProxy::isCompeting() && foe() && foe()->modelObj; }));
  // The condition never holds, so this just lets the client run on for the whole time.
  player.Wait([] { return false; }, 10);  // the count before the first blow, and both agree that they are enemies
  Request(ProtocolIn::CMD_MAP_ATK, body, kBlow, 0, 0, 0, 0);
  EXPECT_TRUE(player.Wait([&] { return foe()->characterVo->batHp < foe()->characterVo->batHpMax; }, 5));

  CompeteProxy::requestCompeteGiveUp();
  ASSERT_TRUE(player.Wait([&] { return SceneController::curScenePo->id == home; }));
  EXPECT_TRUE(player.Wait([&] { return TeamProxy::Instance()->IsInMyTeam(friendId); })) << "they are friends again";
  EXPECT_TRUE(other.Hears(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER)) << "else the captain would stand last";
}

TEST_F(Blows, OfACompanionFallNearItsHero) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  const auto hero = SceneController::CurrentHero();
  constexpr int kFirstCompanion = 100'000;
  // A companion's id follows from its hero's: hero 12 has companion 100012.
  const int companion = kFirstCompanion + hero->characterVo->id;
  ASSERT_NE(Meet(companion), -1);
  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  other.Enter("燕十三");
  wolf_ = WolfAt(kWolf);
  constexpr int kBlow = 301001;
  float farthest = 0;
  other.Send(ProtocolIn::CMD_MAP_ATK, wolf_, kBlow, 15200, 9900, 15400, 9700);
  // Returns false on purpose, so that the distance is taken again and again for the whole time and
  // the greatest one is kept.
  player.Wait(
      [&] {
        const auto knight = SceneController::Instance()->getCharacter(companion);
        farthest = std::max(farthest, GroundDistance(knight->Position(), hero->Position()));
        return false;
      },
      10);
  EXPECT_LT(farthest, 8) << "somebody else fights a hundred metres off";
}

TEST_F(Blows, OfABossAreForWhomItsLinePointsAt) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  const int body = other.Enter("燕十三");
  const int boss = WolfAt({28, 0, 142});
  ASSERT_NE(boss, 0);
  constexpr int kBlow = 301001;
  // Takes the next line that is sent and reads both its ends, the hunter first and then the
  // hunted.
  const auto hunts = [&](int whom) {
    const auto line = other.Await(ProtocolOut::CMD_MAP_HATRED_LINE);
    return line->ReadVarint32() == boss && line->ReadVarint32() == whom;
  };
  other.Send(ProtocolIn::CMD_MAP_ATK, boss, kBlow, 2800, 14200, 2800, 14000);
  EXPECT_TRUE(hunts(body));
  Request(ProtocolIn::CMD_MAP_ATK, boss, kBlow, 2800, 14200, 2800, 14000);
  // The boss must know of the second attacker before the first one runs off, or it would have
  // nobody to turn to.
  ASSERT_TRUE(player.HearEcho());
  other.Send(ProtocolIn::CMD_MAP_MOVE_POS, 15000, 0, 5000);
  EXPECT_TRUE(hunts(SceneController::CurrentHero()->characterVo->id)) << "who fights on";
  Request(ProtocolIn::CMD_MAP_MOVE_POS, 15000, 0, 5000);
  ASSERT_TRUE(player.HearEcho());
  // A line that leads back to the boss itself means that it hunts nobody.
  EXPECT_TRUE(hunts(boss)) << "it has lost both";
}

TEST_F(Players, ArePaidForEachQuestionThatTheyWereAsked) {
  constexpr int kRobber = 201001102, kEvent = 7, kRobbers = 100;
  const auto player = Join("甲", false);
  standIn.Set("beast", std::to_string(kRobber));
  for (int i = 0; i < kRobbers; ++i) standIn.Order("beast");
  standIn.Order("rout");
  const auto heard = [&](int command) {
    return player->Heard([=](const GamePacket& one) { return one.command && one.id == command; });
  };
  const int asked = heard(ProtocolOut::CMD_RANDOM_MOSTER);
  // With a single question, paying for each couldn't be told from paying once.
  ASSERT_GT(asked, 1);
  // Sends one answer more than there were questions: for 5 questions 6 answers go out, and exactly
  // 5 may be paid.
  for (int i = 0; i <= asked; ++i) player->Send(ProtocolIn::CMD_RANDOM_MOSTERAWARD, kEvent, 2);
  EXPECT_EQ(heard(ProtocolOut::CMD_RANDOM_MOSTERAWARD), asked);
}

}  // namespace G::roadtest
