/*
 * Exercises the notices that an activity raises from its opening to its close, the tips view that
 * invites the player, and the choices remembered on the device. Packets go in through the base
 * fixture; results are read from the hall's message list and from the notes it sends out. Taking
 * the notes also empties them, so an expectation covers what happened since the previous Take.
 */
#include "boot/BootNotes.h"
#include "engine/device/Preferences.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/reminders/ActivityOpenTipsMediator.h"
#include "features/guildbattles/FactionBonfireProxy.h"
#include "features/pets/PetSummonProxy.h"
#include "tests/EditRow.h"
#include "tests/EnterScene.h"
#include "tests/features/activities/ActivityTest.h"
#include "tests/hud/main/Overheard.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {
namespace {

class ActivityNotice : public ActivityTest {
 protected:
  using Ids = std::vector<int>;

  static Ids Notices() {
    const auto notices = Hall::Instance()->getNotifyMessage();
    return notices ? IdsOf(notices) : Ids();
  }

  Overheard notes{{"ACTIVITY_NOTIFY_ADD", "ACTIVITY_NOTIFY_DEL", "ACTIVITY_NOTIFY_MESSAGE_ITEM_UPDATE"}};
};

TEST_F(ActivityNotice, LastsFromTheOpeningToTheClose) {
  // Opening 5109 twice leaves one entry but sends its ADD note twice, and the list comes out
  // ordered by id, not by opening.
  for (const int id : {5109, 5147, 5115, 5109}) Open(id);
  EXPECT_EQ(Notices(), (Ids{5109, 5115, 5147}));
  EXPECT_EQ(IdsOf(Hall::getNotifyMessageInLv(Hall::Instance()->getNotifyMessage())), (Ids{5109, 5115}));
  EXPECT_EQ(notes.Take(),
            "ACTIVITY_NOTIFY_ADD:5109 ACTIVITY_NOTIFY_ADD:5147 ACTIVITY_NOTIFY_ADD:5115 ACTIVITY_NOTIFY_ADD:5109");
  EXPECT_TRUE(Hall::Instance()->isActivityOpenFromServer(5115));

  Close(5115);
  EXPECT_EQ(notes.Take(), "ACTIVITY_NOTIFY_DEL:5115");
  EXPECT_FALSE(Hall::Instance()->isActivityOpenFromServer(5115));
  GiveCounts({{.id = 5109, .num = 1}, {.id = 5147, .num = 1}});
  EXPECT_EQ(Notices(), Ids{5147});
  LogOut();
  EXPECT_EQ(Notices(), Ids{});
}

TEST_F(ActivityNotice, IsRaisedOnlyForWhatThePlayerWantsAndCanDo) {
  // The counts and the stored settings have to be there before the openings that they hold back.
  // The same stored 2 silences 5115 but not 5147.
  GiveCounts({{.id = 5109, .num = 1}});
  engine::Preferences::SetInt("7000000001Push5115", 2);
  engine::Preferences::SetInt("7000000001Push5147", 2);
  for (const int id : {5101, 5109, 5115, 5141, 5147, 4000}) Open(id);
  EXPECT_EQ(Notices(), Ids{5147});
  GiveRole({.guildId = 5});
  Open(5141);
  EXPECT_EQ(Notices(), (Ids{5141, 5147}));
}

TEST_F(ActivityNotice, TheDeviceKeepsTheReminderOfEachRole) {
  const auto hall = Hall::Instance();
  hall->saveNotifyState(5109, false);
  hall->saveNotifyState(5101, true);
  // False is stored as 2 and true as 1, under a key that begins with the role's id.
  EXPECT_EQ(engine::Preferences::Int("7000000001Notify5109"), 2);
  EXPECT_EQ(engine::Preferences::Int("7000000001Notify5101"), 1);
  EXPECT_FALSE(hall->getActivityVO(5101)->notifyState) << "its row allows no reminder";

  // Role 8 has saved nothing and gets the notice; the test's own role saved false above. Logging
  // out in between clears the list, or role 8's notice would still be there.
  for (const auto& [role, notices] : {std::pair(std::int64_t{8}, Ids{5109}), std::pair(TestRole::kId, Ids{})}) {
    LogOut();
    SignIn();
    GiveRole({.id = role});
    Open(5109);
    EXPECT_EQ(Notices(), notices) << role;
  }
}

TEST_F(ActivityNotice, OpensNoReminderInScenesThatItsRowNames) {
  EnterScene();
  const std::string here = std::to_string(SceneController::curScenePo->subType);
  // Nothing closes the view between the turns, so the turn that expects none has to come first.
  // The second list works only while the test scene's subtype is not 99.
  for (const std::string& silent : {"98|" + here, std::string("98|99")}) {
    EditRow<GameSystemPo>(5109).tipForbidSubtype = silent;
    Notify(NotificationConstant::SHOW_ACTIVITY_OPEN, 5109);
    EXPECT_EQ(bool(View<ActivityOpenTipsView>()), silent == "98|99");
  }
}

TEST_F(ActivityNotice, AsksNobodyToGoWhereHeIs) {
  EnterScene();
  for (const bool atFire : {true, false}) {
    FactionBonfireProxy::Instance().IsIng = atFire;
    Notify(NotificationConstant::SHOW_ACTIVITY_OPEN, ActivityId::kBonfireRobbers);
    EXPECT_EQ(bool(View<ActivityOpenTipsView>()), !atFire);
  }
}

TEST_F(ActivityNotice, AsksAgainBehindADungeon) {
  EnterScene();
  Notify(NotificationConstant::SHOW_ACTIVITY_OPEN, 5109);
  // The view outlives the loading. Its plate is hidden in an arena and shown again in the open
  // world, so the view can be dereferenced in both states.
  const auto shownAfter = [](int state, const auto& news) {
    SceneController::sceneState = state;
    Notify(news);
    return View<ActivityOpenTipsView>()->plate->Active();
  };
  EXPECT_FALSE(shownAfter(SceneState::Arena, NotificationConstant::CLOSE_LOADING_SCENE_VIEW));
  EXPECT_TRUE(shownAfter(SceneState::OpenWorld, NotificationConstant::CLOSE_LOADING_SCENE_VIEW));
}

TEST_F(ActivityNotice, LeadsThereOrIsDismissed) {
  const auto hall = Hall::Instance();
  Overheard opened({"UI_ACTIVITYHALLVIEW_CLOSE", "OPEN_TEAMPLATPANEL", "OPEN_TEAMAPPLYLISTPANEL"});
  Open(5115);
  hall->addNotifyMessageByType(NotifyMessageType::Team, 0);
  const auto team = hall->getNotifyMessage().at(0), parkour = hall->getNotifyMessage().at(1);
  EXPECT_EQ(Hall::sortNotifyMessage(parkour, team), -1);
  team->action(team->id);
  parkour->action(parkour->id);
  EXPECT_EQ(opened.Take(), "OPEN_TEAMPLATPANEL:3 UI_ACTIVITYHALLVIEW_CLOSE");

  notes.Take();
  team->closeAction();
  EXPECT_EQ(notes.Take(), "ACTIVITY_NOTIFY_DEL:10000");
  hall->addNotifyMessageByType(NotifyMessageType::Team, 0);
  parkour->closeAction();
  EXPECT_EQ(notes.Take(), "ACTIVITY_NOTIFY_ADD:0 ACTIVITY_NOTIFY_DEL:5115");
  EXPECT_EQ(Notices(), Ids{ActivityNotifyMessageVo::kTeamId}) << "somebody still asks to join";
}

TEST_F(ActivityNotice, AllGoWithTheFirstCountsAroundFive) {
  // The cases build on one another: 5:00 on day 4 resets, 5:05 does not because that day has had
  // its reset, and 5:09 on day 5 is a new day's first. 4:55 and 5:10 fall outside the span.
  const struct {
    int day, hour, minute;
    bool resets;
  } cases[] = {{3, 4, 55, false}, {3, 5, 10, false}, {4, 5, 0, true}, {4, 5, 5, false}, {5, 5, 9, true}};
  const auto summon = PetSummonProxy::Instance().Summons().At(PetSummonType::Normal);
  for (const auto& [day, hour, minute, resets] : cases) {
    // Reopened each turn so that the list is not empty beforehand; the summon count is zeroed
    // likewise, to make a refill visible.
    Open(5147);
    notes.Take();
    summon->SetRestFreeCountDay(0);
    SetTime(hour, minute, 0, day);
    // An empty packet is enough: its arrival triggers the reset, not its entries.
    GiveCounts({});
    EXPECT_EQ(Notices().empty(), resets) << day << " " << hour << ":" << minute;
    EXPECT_EQ(notes.Take(), resets ? "ACTIVITY_NOTIFY_MESSAGE_ITEM_UPDATE:0" : "");
    EXPECT_EQ(summon->restFreeCountDay(), resets ? summon->maxFreeCountDay : 0);
  }
}

}  // namespace
}  // namespace G
