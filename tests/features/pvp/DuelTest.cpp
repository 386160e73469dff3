/*
 * Plays both ends of a duel: it sends the client's requests and feeds in the server's answers,
 * then checks the invitation, countdown and result views. An invitation is answered with 1 to
 * accept and 2 to decline. Its dialog queues behind one already open, and a change of the duel's
 * status clears both. Countdown and result belong to the duel's own scene, so the scene has to be
 * entered before the messages arrive.
 */
#include "features/pvp/CompeteProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/duel/CompeteInviteMediator.h"
#include "features/pvp/duel/CompeteResultMediator.h"
#include "features/pvp/duel/CompeteStartMediator.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/features/pvp/PvpTest.h"

namespace G {

// The area is the square of the city from (33, 33) to (67, 67).
class Duel : public PvpTest {
 protected:
  static constexpr int kScene = 205005;
  static constexpr std::int64_t kRival = 7'000'000'002;
  // The inside point has 44 and 57, both between 33 and 67. The outside one misses by a single
  // unit on one axis.
  static constexpr Vector3 kInside{44, 0, 57}, kOutside{68, 0, 50};

  // Level 45 and clan 4 appear in the dialog as 武侠5级 and 少林. The result is whatever dialog is open
  // after half a second: an earlier invitation if one is still unanswered, or null where none may
  // be shown.
  static Ref<CompeteInviteView> Invite(std::int64_t inviter = kRival) {
    Receive(ProtocolOut::CMD_CHALLENGE_INVITE, inviter, "对手", 45, 4);
    Run(0.5f);
    return View<CompeteInviteView>();
  }
  static void CountIn() { Receive(ProtocolOut::CMD_CHALLENGE_STATUS, std::uint8_t{0}, Varint{10}); }
};

TEST_F(Duel, IsArrangedOnlyInItsArea) {
  for (const auto& [scene, allowed] : {std::pair(TestScene{TestScene::kCity, kInside}, true),
                                       {{TestScene::kVillage, kInside}, false},
                                       {{TestScene::kCity, kOutside}, false}}) {
    EnterScene(scene);
    Tips();
    CompeteProxy::requestCompeteInvite(kRival);
    // The dialog opens in every one of these places. Outside the area even declining sends
    // nothing, and a tip is given instead, but the dialog closes all the same.
    Press(Invite()->btnGiveUp);
    EXPECT_EQ(bool(WasSent(ProtocolIn::CMD_CHALLENGE_INVITE, kRival)), allowed);
    EXPECT_EQ(bool(WasSent(ProtocolIn::CMD_CHALLENGE_ACCEPT, 2, kRival)), allowed);
    EXPECT_EQ(Tips().starts_with(TextOf(21800376)), !allowed);
    EXPECT_FALSE(View<CompeteInviteView>());
  }
}

TEST_F(Duel, AnswersOneInvitationAfterTheOtherUnlessTheyAreWithdrawn) {
  EnterScene({.at = kInside});
  const auto first = Invite();
  EXPECT_EQ(first->txtInvite->GetText(), "对手（武侠5级 少林）邀请你切磋");
  // Two more invitations arrive while the first is open. There is one waiting place, so 6 replaces
  // 5 and is shown after the first is answered.
  Invite(5);
  Invite(6);
  Press(first->btnAccept);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_CHALLENGE_ACCEPT, 1, kRival));
  Run(0.5f);
  Press(View<CompeteInviteView>()->btnGiveUp);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_CHALLENGE_ACCEPT, 2, std::int64_t{6}));
  Settle();
  EXPECT_FALSE(View<CompeteInviteView>()) << "only the latest waited";

  const std::function<void()> withdrawals[] = {[] { Receive(ProtocolOut::CMD_CHALLENGE_CLEARINVITE); }, CountIn,
                                               [] { Receive(ProtocolOut::CMD_CHALLENGE_STATUS, std::uint8_t{1}); }};
  for (const auto& withdraw : withdrawals) {
    ASSERT_TRUE(Invite());
    // A second invitation is left waiting on purpose: if a withdrawal closed just the open dialog,
    // this one would pop up during the half second that follows.
    Invite(5);
    withdraw();
    Run(0.5f);
    EXPECT_FALSE(View<CompeteInviteView>());
  }
  Tips();
  Receive(ProtocolOut::CMD_CHALLENGE_ACCEPT, "对手");
  EXPECT_EQ(Tips(), "对手" + TextOf(21800377));
}

TEST_F(Duel, IsCountedInFoughtAndDecidedInItsScene) {
  EnterScene({.id = kScene});
  EXPECT_FALSE(Invite());
  CountIn();
  const auto v = View<CompeteStartView>();
  // The anchor is still hidden after 1.5 seconds and shows "three" at 2.2. The sprites then change
  // each second, with "start" at 5.2, and at 6.2 both anchor and mask are gone.
  Run(1.5f);
  EXPECT_FALSE(Shown(v->countAnchor));
  Run(0.7f);
  for (const char* sprite : {"three", "two", "one", "start"}) {
    EXPECT_EQ(SpriteOf(v->countBG->Below<Image>()), sprite);
    Run(1);
  }
  EXPECT_FALSE(Shown(v->countAnchor) || Shown(v->mask));
  const Vector3 place = v->btnGiveUp->Node().Transform().LocalPosition();
  for (const bool back : {false, true}) {
    // False slides the button 500 down and true brings it back to where it began. The wait of 0.7
    // seconds covers the movement.
    Notify(NotificationConstant::MAIN_UI_ANIM_ACTION, back);
    Run(0.7f);
    EXPECT_EQ(v->btnGiveUp->Node().Transform().LocalPosition(), place - Vector3::Up * (back ? 0 : 500));
  }
  Press(v->btnGiveUp);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_CHALLENGE_GIVEUP));

  for (const auto& [result, sprite] : {std::pair(1, "Win"), {2, "Lose"}, {3, "Draw"}}) {
    Receive(ProtocolOut::CMD_CHALLENGE_RESULT, static_cast<std::uint8_t>(result));
    EXPECT_EQ(SpriteOf(View<CompeteResultView>()->img), sprite);
  }
  // The result has closed the countdown view. Outside the duel's scene the same message shows
  // nothing, even after a second.
  EXPECT_FALSE(v);
  EnterScene();
  Receive(ProtocolOut::CMD_CHALLENGE_RESULT, std::uint8_t{1});
  Run(1);
  EXPECT_FALSE(View<CompeteResultView>());
}

TEST_F(Duel, IsAcceptedAtAllAsTheServerConfirms) {
  CompeteProxy::requestCompeteSetState(CompeteState::OFF);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_CHALLENGE_SET, 2));
  // The state follows the server's number, where 1 is on and both 2 and 0 are off. With 1 in the
  // middle the state has to change in both directions.
  for (const int state : {2, 1, 0}) {
    Receive(ProtocolOut::CMD_CHALLENGE_SET, Varint{state});
    EXPECT_EQ(CompeteProxy::getCompeteState(), state == 1 ? CompeteState::ON : CompeteState::OFF);
  }
}

}  // namespace G
