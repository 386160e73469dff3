/*
 * Plays server messages into the stone room proxies and checks what the player then sees and
 * sends. Receive feeds a message, Press clicks a widget, Sent takes the next outgoing message of a
 * type, and Heard counts notifications raised after it was built. The proxies hold the rooms
 * between steps, so the steps inside a test depend on their order. Most tests start from the room
 * built by FirstRoom, and the last two follow the training path kept by StoneRoomTaskProxy.
 */
#include "config/records/StoneRoomTaskPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "features/sidedungeons/stoneroom/NewStoneRoomActivateMediator.h"
#include "features/sidedungeons/stoneroom/StoneRoomChallengeView.h"
#include "features/sidedungeons/stoneroom/StoneRoomJigsawView.h"
#include "features/sidedungeons/stoneroom/StoneRoomMediator.h"
#include "features/sidedungeons/widgets/StoneRoomMiniPanel.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/main/MainView.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveQuest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"

namespace G::StoneRoomsTests {

namespace N = NotificationConstant;

class StoneRooms : public GameTest {
 protected:
  static constexpr int kCopper = 100002, kLevelQuest = 5560011, kCountQuest = 5560012;

  StoneRooms() { GiveRole({.level = 12}); }

  static StoneRoomProxy& Rooms() { return StoneRoomProxy::Instance(); }
  // Builds room 1 with its level quest done and its count quest open, four fragment kinds, and
  // progress awards at 2 and 4 fragments, both unclaimed. The counts belong to fragments 126101 to
  // 126104 in order, so {1, 0, 0, 0} means one copy of 126101.
  static Ptr<msg::StoneroomMsg> FirstRoom(bool active, std::vector<int> counts = {0, 0, 0, 0}) {
    auto room = New<msg::StoneroomMsg>(msg::StoneroomMsg{.stoneroomId = 1, .isActive = active});
    room->stoneroomQuestMsg = {{kLevelQuest, 1}, {kCountQuest, 0}};
    for (int id = 126101; const int count : counts) room->stoneroomFragmentMsg.push_back({id++, count});
    room->stoneroomProgressAward = {{2, false}, {4, false}};
    return room;
  }
  // The list has to arrive before ShowStoneRoom: a room whose details are not there yet is
  // requested instead of shown, as AnEarlierRoomIsFetchedBeforeItShows checks.
  static void Open(const Ptr<msg::StoneroomMsg>& room) {
    Receive(msg::S2CStoneroomList{.stoneroomStatus = {{1, room->isActive, false}}, .stoneroomMsg = room});
    Rooms().ShowStoneRoom(1);
  }
  // Feeds in the server's answer alone, so a find can arrive without a press on the dig button or
  // any copper.
  static void Dig(int fragment, int count) {
    Receive(msg::S2CStoneroomRandom{.stoneroomFragmentMsg =
                                        New<msg::StoneroomFragmentMsg>(msg::StoneroomFragmentMsg{fragment, count})});
  }
  static std::string NameOf(int attribute) { return RoleAttributeType::GetRoleAttributeNameByTypeId(attribute); }
};

// Two condition lines guard the challenge, but a third requirement, the quest 5560030, has no line
// in these checks and is tested by pressing the button.
TEST_F(StoneRooms, AChallengeWaitsForItsQuestsAndItsWinActivatesTheRoom) {
  EnterScene({.id = TestScene::kVillage});
  GiveQuests({{.id = kCountQuest, .count = 2}});
  Notify(N::SHOW_STRONGER_VIEW);
  Open(FirstRoom(false));
  const auto page = View<StoneRoomView>()->challenge;
  // Reads the widget anew at each call, because the text changes while the page stays open.
  const auto line = [&](int i) { return page->conditions->Child(i)->Get<Text>()->GetText(); };
  EXPECT_EQ(line(0), Localized(12905002, RoleInfoProxy::GetRankLevelStrByLv2(12)) + "  " + TextOf(19911160));
  // With 2 of 3 counted the line carries coloured markup after its label. At 3 it ends in the same
  // text as the level line, which role level 12 already meets.
  EXPECT_TRUE(line(1).starts_with(Localized(12905003, 3) + "  <color"));
  EXPECT_EQ(page->txtAttValue->GetText(), NameOf(6) + ":  +200  " + NameOf(9) + ":  +20  ");
  EXPECT_EQ(page->awardRoot->Child(0)->Get<ItemIconCell>()->txtItemCount->GetText(), "500");
  Press(page->btnChallenge);
  ASSERT_TRUE(View<StoneRoomView>());

  // The open page has to follow the quest change by itself, as nothing reopens it here.
  GiveQuests({{.id = kCountQuest, .count = 3}});
  EXPECT_EQ(line(1), Localized(12905003, 3) + "  " + TextOf(19911160));
  Press(page->btnChallenge);
  ASSERT_TRUE(View<StoneRoomView>()) << "its quest is missing";
  GiveQuests({{.id = 5560030}, {.id = kCountQuest, .count = 3}});
  Press(page->btnChallenge);
  EXPECT_FALSE(View<StoneRoomView>());
  // Asks for more than the room window being gone: nothing may be left in front of the main view.
  EXPECT_TRUE(MainView::IsInFront());

  // Must listen before the popup's close button is pressed, since that press raises the exit
  // request.
  Heard exit(N::UI_MAIN_DUNGEON_REQUEST_EXIT);
  Receive(msg::S2CStoneroomActive{.stoneroomMsg = FirstRoom(true)});
  const auto popup = View<NewStoneRoomActivateView>();
  EXPECT_EQ(popup->txtAttributes.at(1)->GetText(), NameOf(9) + ":  +20");
  // The room grants two attributes, so the popup's third row has to be hidden.
  EXPECT_FALSE(popup->txtAttributes.at(2)->Node().Active());
  Press(popup->btnClose);
  EXPECT_EQ(exit.Times(), 1);
  EXPECT_TRUE(Rooms().GetStoneroomStatuById(1)->isActive);
}

// Follows one room from its first dig to its delving. Digging needs copper, the awards need a
// number of different fragments, and delving follows once all four kinds are held.
TEST_F(StoneRooms, FragmentsAreDugUntilTheRoomCanBeDelved) {
  Open(FirstRoom(true, {1, 0, 0, 0}));
  const auto page = View<StoneRoomView>()->jigsaw;
  Press(page->btnDigInto);
  EXPECT_EQ(Tips(), TextOf(10700002) + TextOf(19911162));
  GivePoint(kCopper, 100);
  Press(page->btnDigInto);
  EXPECT_EQ(Sent<msg::C2SStoneroomRandom>()->stoneroomId, 1);

  // The room then holds 126101 once and 126103 twice. The total counts kinds, not copies, hence
  // 2/4 and not 3/4. It changes at once, while the slot still shows 0 and reaches 2 later, which
  // is why the last check polls with Until.
  Dig(126103, 2);
  EXPECT_EQ(page->txtPsbNum->GetText(), "2/4");
  EXPECT_EQ(page->slotCounts.at(2)->GetText(), "0");
  EXPECT_TRUE(Until([&] { return page->slotCounts.at(2)->GetText() == "2"; }));

  // Presses both awards at 2/4. The one at 2 sends a claim and the one at 4 sends nothing, so the
  // second Sent comes back empty. The claimable award keeps shaking until the server confirms it,
  // not just until the press.
  for (const auto& reward : page->rewards) Press(reward->button);
  EXPECT_EQ(Sent<msg::C2SStoneroomProgressAward>()->progressCount, 2);
  EXPECT_FALSE(Sent<msg::C2SStoneroomProgressAward>());
  EXPECT_TRUE(page->rewards.at(0)->shakePos.IsPlaying());
  Receive(msg::S2CStoneroomProgressAward{.stoneroomId = 1, .progressCount = 2});
  EXPECT_FALSE(page->rewards.at(0)->shakePos.IsPlaying());

  // These two finds supply the missing kinds, which brings the room to 4/4 before btnUnderstand is
  // pressed.
  Dig(126102, 1);
  Dig(126104, 1);
  Press(page->btnUnderstand);
  EXPECT_EQ(Sent<msg::C2SStoneroomDelve>()->stoneroomId, 1);
  Receive(msg::S2CStoneroomDelve{.stoneroomId = 1});
  // A delved room gives +500 and +50, against the +200 and +20 that the challenge page lists. Room
  // 1 now counts as integrated, and room 2 becomes the normal one.
  EXPECT_EQ(page->txtActivatiAttribute->GetText(), NameOf(6) + " +500  " + NameOf(9) + " +50  ");
  EXPECT_EQ(Rooms().GetCurStoneroomMaxIntegrateId(), 1);
  EXPECT_EQ(Rooms().GetNormalStoneRoomVo()->Po->id, 2);
}

// Asking for a room while its window is covered must bring back the same window instance and
// switch it from the room reached with btnRight to room 1.
TEST_F(StoneRooms, ACoveredWindowComesBackWithTheRoomThatIsAskedFor) {
  Open(FirstRoom(true));
  const auto window = View<StoneRoomView>();
  Press(window->btnRight);
  Notify(N::SHOW_EXPERIENCE_VIEW);
  // The covered window is not hidden at once, so the test waits before asking for it again.
  ASSERT_TRUE(Until([&] { return !window->Node().Active(); }));
  Rooms().ShowStoneRoom(1);
  EXPECT_EQ(View<StoneRoomView>(), window);
  EXPECT_TRUE(window->jigsaw->Node().ActiveInScene());
}

// A fragment has to be credited to the room that owns its id, not to the selected one. 126101
// belongs to room 1, so its 3 shows up after stepping back.
TEST_F(StoneRooms, AFindReachesItsRoomWhileAnotherIsSelected) {
  Open(FirstRoom(true));
  const auto window = View<StoneRoomView>();
  Press(window->btnRight);
  EXPECT_TRUE(window->challenge->goNoOpen->ActiveInScene());
  Dig(126101, 3);
  Press(window->btnLeft);
  EXPECT_EQ(window->jigsaw->slotCounts.at(0)->GetText(), "3");
}

// A new list replaces the room's data under an open page. The later dig lifts 2/4 to 3/4 on both
// labels, which fails if the page or the proxy still works on the earlier room.
TEST_F(StoneRooms, AnOpenPageFollowsTheRoomsOfANewList) {
  Open(FirstRoom(true));
  Receive(msg::S2CStoneroomList{.stoneroomStatus = {{1, true, false}}, .stoneroomMsg = FirstRoom(true, {1, 1, 0, 0})});
  EXPECT_EQ(View<StoneRoomView>()->jigsaw->slotCounts.at(1)->GetText(), "1");
  EXPECT_EQ(View<StoneRoomView>()->txtStates.front()->GetText(), "2/4");
  Dig(126103, 1);
  EXPECT_EQ(View<StoneRoomView>()->jigsaw->txtPsbNum->GetText(), "3/4");
  EXPECT_EQ(View<StoneRoomView>()->txtStates.front()->GetText(), "3/4");
}

TEST_F(StoneRooms, AFragmentFromAMateCountsAtOnceAndAnotherRoleHasNoRooms) {
  Open(FirstRoom(true, {1, 1, 1, 0}));
  // Fragments 126101 to 126103 are held already, so this fourth kind completes the set. The total
  // is read without waiting.
  Receive(msg::S2CStoneroomFragmentUpdate{.fragmentId = 126104, .count = 1});
  EXPECT_EQ(View<StoneRoomView>()->jigsaw->txtPsbNum->GetText(), "4/4");
  LogOut();
  EXPECT_FALSE(Rooms().CurSlectStoneRoomVo());
  EXPECT_EQ(Rooms().GetCurStoneroomMaxIntegrateId(), 0);
}

// Room 2 is absent from the list and gets a plain state text. Room 1 holds two copies of one kind,
// which is 1 of 4 kinds and so 25%.
TEST_F(StoneRooms, TheMiniPanelTellsARoomsState) {
  Receive(msg::S2CStoneroomList{.stoneroomStatus = {{1, true, false}}, .stoneroomMsg = FirstRoom(true, {2, 0, 0, 0})});
  EnterScene();
  const auto panel = View<MainView>()->stoneRoomPanel->Get<StoneRoomMiniPanel>();
  panel->RefreshView(Rooms().Room(2));
  EXPECT_EQ(panel->txtStatu->GetText(), TextOf(20800009));
  panel->RefreshView(Rooms().Room(1));
  EXPECT_EQ(panel->txtStatu->GetText(), TextOf(20800010) + "25%");
}

// The list names the state of several rooms but brings details for room 2 alone. Room 77 has both
// flags set, yet the highest integrated id stays 0.
TEST_F(StoneRooms, AnEarlierRoomIsFetchedBeforeItShows) {
  const auto second = New<msg::StoneroomMsg>(msg::StoneroomMsg{.stoneroomId = 2});
  Receive(msg::S2CStoneroomList{.stoneroomStatus = {{1, true, false}, {2, false, false}, {77, true, true}},
                                .stoneroomMsg = second});
  EXPECT_EQ(Rooms().GetCurStoneroomMaxIntegrateId(), 0);
  Rooms().ShowStoneRoom(Rooms().GetNormalActiveStoneRoomVoId());
  EXPECT_EQ(Sent<msg::C2SStoneroom>()->stoneroomId, 1);
  EXPECT_FALSE(View<StoneRoomView>());
  Receive(msg::S2CStoneroom{.stoneroomMsg = FirstRoom(true, {1, 1, 1, 0})});
  EXPECT_EQ(View<StoneRoomView>()->jigsaw->txtPsbNum->GetText(), "3/4");

  // The fresh list again lacks the details of room 1, which is on screen, so they are requested
  // once more.
  Receive(msg::S2CStoneroomList{.stoneroomStatus = {{1, true, false}, {2, false, false}}, .stoneroomMsg = second});
  EXPECT_EQ(Sent<msg::C2SStoneroom>()->stoneroomId, 1);
  // A second caller asks for the same room with an empty callback while the page's request is
  // pending. The reply must still reach the page and move it from 3/4 to 4/4.
  Rooms().SendGetStoneroomData(1, [] {});  // as the hero's title does meanwhile
  Receive(msg::S2CStoneroom{.stoneroomMsg = FirstRoom(true, {1, 1, 1, 1})});
  EXPECT_EQ(View<StoneRoomView>()->jigsaw->txtPsbNum->GetText(), "4/4");
}

TEST_F(StoneRooms, TheTrainingPathFollowsTheServer) {
  const auto& path = StoneRoomTaskProxy::Instance();
  Heard passedFirst(N::FINISH_FIRST_STONE_ROOM_TASK), opened(N::SHOW_EXPERIENCE_OPEN_VIEW);
  // Node 2 is reported with state 0, so node 1 is the last one unlocked. The quest ids come as one
  // comma-separated string, and a quest counts as complete when it is listed there.
  Receive(msg::S2CStoneroomTaskInfo{.nodeId = 2, .questIds = "5560011,7", .state = 0});
  EXPECT_EQ(path.nowUnlockNodeId, 1);
  EXPECT_TRUE(path.isTaskComplete(kLevelQuest));
  EXPECT_FALSE(path.isTaskComplete(kCountQuest));
  EXPECT_TRUE(path.isActive(1));
  EXPECT_FALSE(path.isActive(2));

  // Opening node 3 tells listeners the node id, reports the first stone room task as finished, and
  // sets the current stone to 2, whose last node is 3.
  Receive(msg::S2CStoneroomTaskOpen{.nodeId = 3});
  EXPECT_EQ(opened.Take<int>(), std::vector{3});
  EXPECT_EQ(passedFirst.Times(), 1);
  EXPECT_EQ(path.nowStoneId(), 2);
  EXPECT_EQ(StoneRoomTaskProxy::StoneRoomDics().at(2).back()->id, 3);
  EXPECT_FALSE(path.IsRed()) << "the windows show the trail";
  LogOut();
  EXPECT_EQ(path.nowStoneId(), 0);
}

TEST_F(StoneRooms, TheNextNodeIsOpenedOnceAsSoonAsItCanBe) {
  // State 1 is reported twice for the same node, as a server may repeat itself, but a single open
  // request may go out.
  for (int reports = 0; reports < 2; ++reports) Receive(msg::S2CStoneroomTaskInfo{.nodeId = 1, .state = 1});
  EXPECT_TRUE(Sent<msg::C2SStoneroomTaskOpen>());
  EXPECT_FALSE(Sent<msg::C2SStoneroomTaskOpen>());
  Heard trail(N::SHOW_EXPERIENCE_OPEN_VIEW);
  Receive(msg::S2CStoneroomTaskOpen{.nodeId = 2});
  EXPECT_EQ(StoneRoomTaskProxy::Instance().nowNodeId(), 2);
  // Opening node 2 raises no trail notification, unlike node 3 in the test above.
  EXPECT_EQ(trail.Times(), 0);
  // The guard against repeated requests must not outlast its node: node 2 gets a request of its
  // own.
  Receive(msg::S2CStoneroomTaskInfo{.nodeId = 2, .state = 1});
  EXPECT_TRUE(Sent<msg::C2SStoneroomTaskOpen>());
}

}  // namespace G::StoneRoomsTests
