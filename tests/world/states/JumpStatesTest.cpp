/*
 * Steers the hero through single and chained jumps and checks the phases, the places reached and
 * the commands sent to the server. Received packets make another player jump or break into the
 * hero's own chain. Reading a sent command also removes it, so the order and number of reads
 * matter.
 */
#include "net/wire/ProtocolOut.h"
#include "tests/world/control/SteeredHeroTest.h"
#include "world/WorldNotes.h"

namespace G {

class Jumps : public SteeredHeroTest {
 protected:
  // The quarter second after each press is long enough for the next one to count and short enough
  // to stay in the air.
  void Chain(int jumps) {
    for (int i = 0; i < jumps; ++i) {
      Jump();
      Run(0.25f);
    }
  }
  // Drains the queue, so a second call returns only the jumps sent since the first.
  static std::vector<int> JumpsSent() {
    std::vector<int> numbers;
    while (const auto jump = SentCommand(ProtocolIn::CMD_MAP_JUMP)) numbers.push_back(jump->ReadByte());
    return numbers;
  }
  static bool Shown(const std::string& effect) { return World::Find(effect) || World::Find(effect + "(Clone)"); }
};

TEST_F(Jumps, RiseFallAndLandingAreReportedInTurn) {
  hero->SetYaw(90);
  Jump();
  EXPECT_EQ(hero->animator->Int("JumpNum"), 1);
  ASSERT_TRUE(Reaches(Status::JUMP_DOWN));
  const Vector3 top = hero->Position();
  EXPECT_TRUE(Near(top, At(3.7f, 0) + Vector3::Up * 4.7f, 0.2f));
  EXPECT_TRUE(hero->animator->Bool("JumpDown"));
  ASSERT_TRUE(Reaches(Status::JUMP_CUSION));
  EXPECT_TRUE(Near(hero->Position(), At(9, 0), 0.3f));
  // The count is back at 0 as soon as landing begins, not only when the hero is idle.
  EXPECT_EQ(hero->jumpNum, 0);

  Jump();  // not while it lands
  // Landing takes between 0.4 and 0.6 s, and the press above neither shortens it nor is kept for
  // later.
  Run(0.4f);
  EXPECT_EQ(hero->currentStatus(), Status::JUMP_CUSION);
  Run(0.2f);
  EXPECT_EQ(hero->currentStatus(), Status::IDLE);
  EXPECT_FALSE(hero->animator->Bool("JumpCushion"));

  // Fields must be read in the order they were written: number, place, yaw. The three commands
  // carry the places of take-off, top and landing.
  const auto jump = SentCommand(ProtocolIn::CMD_MAP_JUMP);
  EXPECT_EQ(jump->ReadByte(), 1);
  EXPECT_TRUE(Near(ReadPlace(*jump), At(0, 0)));
  EXPECT_NEAR(jump->ReadFloat(), 90, 0.01f);
  EXPECT_TRUE(Near(ReadPlace(*SentCommand(ProtocolIn::CMD_MAP_JUMPDOWN)), top, 0.02f));
  EXPECT_TRUE(Near(ReadPlace(*SentCommand(ProtocolIn::CMD_MAP_JUMPEND)), hero->Position(), 0.02f));
}

TEST_F(Jumps, ChainHasFourAndTheLastOneGlides) {
  Heard fourth(NotificationConstant::OnUseJumpfly4);
  hero->SetPosition(At(0, -19));
  Jump();  // the next press comes too soon
  // The first of these four presses follows the one above with no time between and is dropped; the
  // other three count as 2, 3 and 4.
  Chain(4);
  for (const char* effect : {"leap", "streak"}) EXPECT_TRUE(Shown(effect)) << effect;
  const Vector3 from = hero->Position();
  // Neither a fifth press nor the stick has an effect now: the hero covers 8 units along z in 0.5
  // s and loses no height.
  Jump();
  Push(90);
  Run(0.5f);
  EXPECT_TRUE(Near(hero->Position(), from + Vector3{0, 0, 8}, 0.6f));
  EXPECT_EQ(hero->Position().y, from.y);
  EXPECT_EQ(JumpsSent(), (std::vector{1, 2, 3, 4}));
  EXPECT_EQ(fourth.Times(), 1);
}

TEST_F(Jumps, WingsBringTheirOwnEffects) {
  Heard fourth(NotificationConstant::OnUseJumpfly4);
  hero->characterVo->wingDressId = 301;
  Chain(4);
  EXPECT_TRUE(Shown("gust"));
  EXPECT_FALSE(Shown("leap"));
  EXPECT_EQ(fourth.Times(), 1) << "an errand asks for it";
}

TEST_F(Jumps, StickSteersInTheAirByElevenDegreesOrMore) {
  Chain(1);
  // A heading ends up half a degree above its bearing. From 90.5, a push to 100 is too small a
  // turn and is ignored, while 102 is enough. Take-off and the two accepted turns each send the
  // same jump number, hence three ones.
  for (const auto& [bearing, heading] : {std::pair{90.0f, 90.5f}, {100, 90.5f}, {102, 102.5f}}) {
    Push(bearing);
    EXPECT_NEAR(LookRotation(hero->moveDirect).EulerAngles().y, heading, 0.01f);
  }
  Settle();
  EXPECT_EQ(JumpsSent(), (std::vector{1, 1, 1}));
}

TEST_F(Jumps, NeverEndOffTheGround) {
  struct Case {
    const char* what;
    float from, gap, height;  // of the ground beyond the yard
    bool crosses;
  };
  // The yard ends at z 20, and a jump peaks after about 3.7 units and lands after about 9. From 19
  // the peak is near 22.7, past a gap of 20 to 21.5; from 15 it is near 18.7, before the gap of 20
  // to 22. A gap of 15 is out of reach, and 12 is higher than the rise of about 4.7.
  const Case cases[] = {
      {"a gap in the rise", 19, 1.5f, 0, true},
      {"a gap in the fall", 15, 2, 0, true},
      {"a drop", 19, 0, -6, true},
      {"a ledge", 19, 0, 3, true},
      {"an abyss", 19, 15, 0, false},
      {"a wall", 19, 0, 12, false},
  };
  for (const auto& [what, from, gap, height, crosses] : cases) {
    // The ground is 20 deep, so a centre at 30 + gap puts its near edge at 20 + gap.
    const auto beyond = Floor(At(0, 30 + gap) + Vector3::Up * height, {20, 20});
    beyond->Add<NavArea>()->size = {20, 20};
    hero->SetPosition(At(0, from));
    Jump();
    ASSERT_TRUE(Reaches(Status::IDLE)) << what;
    EXPECT_EQ(hero->Position().z > At(0, 20 + gap).z, crosses) << what;
    EXPECT_NEAR(hero->Position().y, At(0, 0).y + (crosses ? height : 0), 0.001f) << what;
    EXPECT_TRUE(hero->IsOverGround()) << what;
    // Ground left standing would be there for the next case too.
    Destroy(beyond);
  }
}

TEST_F(Jumps, EndBesideAHouseNotWithin) {
  Wall(At(0, 9), {12, 8});
  for (const bool cutShort : {false, true}) {
    hero->SetPosition(At(0, 0));
    Jump();
    if (cutShort) {
      // An uninterrupted jump would come down around z 9, the middle of the house. Here it is cut
      // short in mid-air instead, and the hero must still end within 0.05 of walkable ground.
      ASSERT_TRUE(Until([&] { return hero->Position().z > At(0, 6).z; }));
      hero->EndJump();
    } else {
      ASSERT_TRUE(Reaches(Status::IDLE));
    }
    EXPECT_TRUE(Nav::Nearest(hero->Position(), 0.05f)) << hero->Position().z - At(0, 0).z;
  }
}

TEST_F(Jumps, OthersSurviveAnyNumberAndClanThatTheServerSends) {
  const auto other = Loaded(Add(RoleType::PLAYER))->As<Player>();
  other->characterVo->clanId = 9;
  // 0 and 200 lie outside the chain of four, yet must still start a jump.
  for (const std::uint8_t number : {1, 0, 200}) {
    Receive(ProtocolOut::CMD_MAP_JUMP, number, Varint{other->characterVo->id}, Hundredths(At(1, 1)), 0.0f);
    EXPECT_EQ(other->currentStatus(), Status::JUMP_UP);
  }
  EXPECT_TRUE(Until([&] { return other->currentStatus() == Status::IDLE; }));
  // Only the hero's own landings are reported to the server.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_JUMPEND));

  hero->characterVo->clanId = 0;
  Chain(4);
  EXPECT_EQ(hero->jumpNum, 4);
}

TEST_F(Jumps, AHitLetsThemGoOnAndALashEndsTheirChain) {
  const Varint me{TestScene::kHeroUid}, wolf{Appear({.id = 7, .at = At(3, 0)})->characterVo->id}, wave{301011};
  hero->SetPosition(At(0, -19));
  Chain(4);
  Receive(ProtocolOut::CMD_MAP_DAMAGE, me, wolf, Varint{90}, Varint{100}, Varint{10}, Varint{0}, wave);
  EXPECT_EQ(hero->currentStatus(), Status::JUMP_UP);

  // The target is in hundredths: 50000 and 49000 stand for At(0, -10).
  Receive(ProtocolOut::CMD_MAP_REPEL, wolf, me, Varint{50000}, Varint{49000}, wave, Varint{2000});
  Run(1);
  EXPECT_TRUE(Near(hero->Position(), At(0, -10)));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_MOVE_END1)) << "the server knows where it ends";
  // Otherwise the four jumps of the first chain would be counted as well. The single 1 shows that
  // counting starts over.
  ForgetSent();
  Chain(1);
  EXPECT_EQ(JumpsSent(), std::vector{1});
}

}  // namespace G
