/*
 * Checks how newly opened features are announced and how the rewards for reached levels are
 * offered. Announcements wait in a queue and are shown one after another, while the rewards follow
 * the list of those already taken, which the server sends.
 */
#include "engine/widgets/LoopList.h"
#include "hud/OwnNotes.h"
#include "hud/main/MainView.h"
#include "hud/unlock/SystemOpen1Mediator.h"
#include "hud/unlock/SystemOpenPopMediator.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"

namespace G {

class Announcements : public GameTest {};

// Feature 5202 is announced and gone within 2 s, and only then comes 5203. That one has a button
// on the main screen, so its icon must come to rest on the horse button and then vanish too.
TEST_F(Announcements, TwoFeaturesTakeTurnsWithOrWithoutAButton) {
  EnterScene();
  const auto horse = View<MainView>()->btnHorse;
  SystemOpenProxy::Instance()->addWaitToShowSystem(5202);
  SystemOpenProxy::Instance()->addWaitToShowSystem(5203);
  EXPECT_EQ(View<SystemOpenPopView>()->txtName->GetText(), TextOf(10602020));
  Run(2);
  EXPECT_FALSE(View<SystemOpenPopView>());

  ASSERT_TRUE(Until([] { return bool(World::FindOne<SystemOpenPopView>()); }));
  EXPECT_EQ(View<SystemOpenPopView>()->txtName->GetText(), TextOf(10602030));
  OpenFeature(5203);
  Run(2.5f);
  EXPECT_NEAR(Distance(View<OpenItemView>()->Node().Transform().Position(), horse->Node().Transform().Position()), 0,
              0.01);
  Run(3);
  EXPECT_FALSE(View<OpenItemView>());
  EXPECT_FALSE(View<SystemOpenPopView>());
}

TEST_F(Announcements, TheTrackOffersTheRewardsOfTheLevelsReached) {
  GiveRole({.level = 12});
  // The text lists the rewards already taken. With "1" the index is 1 and the button asks for
  // reward 2; with "1,2" the index moves on to 2.
  Receive(ProtocolOut::CMD_LEVEL_REWARD, "1");
  EXPECT_EQ(SystemOpen1Proxy::Instance().GetSelectedIndex(), 1);
  Notify(NotificationConstant::SYSTEM_OPEN_UI_OPEN);
  Run(0.5f);
  const auto faces = View<SystemOpenView1>()->Node().AllBelow<SystemOpenItemStateView1>();
  const auto ready = std::ranges::find_if(faces, [](const auto& face) { return face->ButtonGet->Node().Active(); });
  // Ends the test here if nothing can be collected, since the iterator is used below.
  ASSERT_NE(ready, faces.end());
  Press((*ready)->ButtonGet);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEVEL_REWARD, 2));
  Receive(ProtocolOut::CMD_LEVEL_REWARD, "1,2");
  EXPECT_TRUE((*ready)->ImageAlreadyGet->Node().Active());
  EXPECT_EQ(SystemOpen1Proxy::Instance().GetSelectedIndex(), 2);
}

}  // namespace G
