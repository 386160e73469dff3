/*
 * Checks how server messages about activities, reward boxes, world bosses and finished dungeons
 * change the client's state. Tests feed a message with Receive or call a proxy, then compare its
 * data, the tips shown, the commands sent and the notes overheard. The proxies keep state between
 * messages, so later steps in a test rely on earlier ones, up to LogOut, which empties the lists
 * of boxes and bosses.
 */
#include "features/activities/BossVo.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/YULActivityLivePointBoxProxy.h"
#include "features/activities/YULActivityMessage.h"
#include "features/activities/YULActivitypanelBossViewProxy.h"
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/guild/GangProxy.h"
#include "net/NetNotes.h"
#include "tests/GiveItem.h"
#include "tests/Heard.h"
#include "tests/features/activities/ActivityTest.h"
#include "tests/hud/main/Overheard.h"

namespace G {
namespace {

class ActivityCommands : public ActivityTest {
 protected:
  static auto Boxes() { return YULActivityLivePointBoxProxy::Instance(); }
  static auto Bosses() { return YULActivitypanelBossViewProxy::Instance(); }

  // A sign for each box: '!' waits, 'x' is taken, '-' needs more points.
  static std::string BoxStates() {
    std::string signs;
    // The state is the index into the signs, so 1, 2 and 3 give '!', 'x' and '-'. State 0 shows as
    // '?', and a state beyond 3 makes at throw.
    for (const auto& box : Boxes()->getListActiveBox())
      signs += std::string("?!x-").at(static_cast<int>(box->boxState));
    return signs;
  }
};

TEST_F(ActivityCommands, AnOpeningAndACloseReachTheActivitysFeature) {
  const auto hall = Hall::Instance();
  // Only the named notes are kept. Take returns those since the last call in order, divided by
  // blanks, with any content behind a colon.
  Overheard notes(
      {"PARKOUR_OPEN_OR_CLOSE", "GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE", "GANG_VIEWREFRESH", "UPDATE_ACTIVITY_STATE"});
  // Activity 5115 tells its feature of both opening and close, 5141 refreshes the gang view only
  // when it opens, and 4000 causes none of these notes.
  const std::tuple<int, const char*, const char*> cases[] = {
      {5115, "PARKOUR_OPEN_OR_CLOSE UPDATE_ACTIVITY_STATE:5115", "PARKOUR_OPEN_OR_CLOSE UPDATE_ACTIVITY_STATE:5115"},
      {5141, "GANG_VIEWREFRESH UPDATE_ACTIVITY_STATE:5141", "UPDATE_ACTIVITY_STATE:5141"},
      {4000, "", ""},
  };
  for (const auto& [id, opening, close] : cases) {
    Open(id);
    EXPECT_EQ(notes.Take(), opening);
    Close(id);
    EXPECT_EQ(notes.Take(), close);
  }

  Open(5128);
  EXPECT_TRUE(notes.Take().starts_with("GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE:true"));
  EXPECT_TRUE(hall->isOpenGangWarsPre && !hall->isOpenGangWarsFinal);
  Close(5128);
  Open(5129);
  EXPECT_TRUE(!hall->isOpenGangWarsPre && hall->isOpenGangWarsFinal);
  EXPECT_EQ(GangProxy::Instance()->gangRedPointIdList, std::vector{5129});
  // The flag that 5129 raised is cleared here by the close of 5199, another id.
  Close(5199);
  EXPECT_FALSE(hall->isOpenGangWarsFinal);
}

TEST_F(ActivityCommands, LivePointsOpenBoxesThatAreTakenOneByOne) {
  // The list names the boxes already taken. Box 2 gets its sign, and 13 changes none of the five
  // shown.
  Receive(ProtocolOut::CMD_BOX_INFO_NEW, "2,13");
  EXPECT_EQ(BoxStates(), "-x---");
  Receive(ProtocolOut::CMD_ROLE_LIVENESS, Varint{900}, Varint{60});
  EXPECT_EQ(BoxStates(), "!x!--");

  GiveBagCells(0);
  // With no free cell in the bag the request ends in a tip, and no command goes out.
  Boxes()->LivePointGetRequest(1);
  EXPECT_EQ(Tips(), TextOf(21800422));
  EXPECT_FALSE(SentCommand(ProtocolIn::CDM_OPEN_BOX_NEW));

  GiveBagCells(5);
  Boxes()->LivePointGetRequest(3);
  // An answer of 1 is a refusal: a tip appears and box 3 goes on waiting. Only 0 marks it as
  // taken.
  Receive(ProtocolOut::CDM_OPEN_BOX_NEW, Varint{1});
  EXPECT_TRUE(WasSent(ProtocolIn::CDM_OPEN_BOX_NEW, 3));
  EXPECT_EQ(Tips(), TextOf(21800621));
  EXPECT_EQ(BoxStates(), "!x!--");
  // While box 3 is being asked for, the request for box 1 is ignored, so the one answer marks only
  // box 3.
  for (const int inHaste : {3, 1}) Boxes()->LivePointGetRequest(inHaste);
  Overheard notes({"ACTIVE_DEGREE_BOX_STATE_UPDATE", "LIVE_POINT_BOX_UPDATE"});
  Receive(ProtocolOut::CDM_OPEN_BOX_NEW, Varint{0});
  EXPECT_EQ(BoxStates(), "!xx--");
  EXPECT_EQ(notes.Take(), "ACTIVE_DEGREE_BOX_STATE_UPDATE LIVE_POINT_BOX_UPDATE");
  Boxes()->LivePointGetRequest(3);
  // After this the request for box 1 goes through, and the next answer counts for box 1 and not
  // for 3, which was asked for before.
  AnyAsked::NoAnswer();
  Boxes()->LivePointGetRequest(1);
  Receive(ProtocolOut::CDM_OPEN_BOX_NEW, Varint{0});
  EXPECT_EQ(BoxStates(), "xxx--");

  LogOut();
  EXPECT_EQ(BoxStates(), "");
}

TEST_F(ActivityCommands, ARewardCountsAsAskedForUntilNewCountsCome) {
  Heard taken(NotificationConstant::TAKE_ACTIVE_DEGREE_REWARD);
  Boxes()->takeActiveDegreeReward(5101);
  EXPECT_EQ(taken.Times(), 1);
  // The note is heard right after the call, but the command is looked for only once things have
  // settled. The mark that the reward was asked for stays until new counts arrive.
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_OPEN_DIVINATION_BOX, 5101));
  EXPECT_TRUE(Boxes()->IsRewardAskedFor(5101));
  GiveCounts({});
  EXPECT_FALSE(Boxes()->IsRewardAskedFor(5101));
}

TEST_F(ActivityCommands, TimedBoxesArePassedOn) {
  Heard boxes(NotificationConstant::UI_YULACTIVITY_RECV_UPDATE_BOX_STATE);
  // The second number is the count of boxes that follow. With none, the swap number is stored but
  // no note goes out; with one, its index, id and time follow in that order.
  Receive(ProtocolOut::CMD_BOX_INFO, Byte{4}, std::int16_t{0});
  EXPECT_EQ(boxes.Times(), 0);
  EXPECT_EQ(Boxes()->toDaySwapNumber, 4);
  Receive(ProtocolOut::CMD_BOX_INFO, Byte{4}, std::int16_t{1}, Byte{2}, Varint{300}, Varint{7200});
  const RecvBoxInfoData box = boxes.Take<List<RecvBoxInfoData>>().at(0).at(0);
  EXPECT_EQ((std::array{box.idx, box.boxID, box.time}), (std::array{2, 300, 7200}));
}

TEST_F(ActivityCommands, WorldBossesFollowTheServer) {
  Bosses()->RequestBossData();
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_WORLDBOSS_INFO, Byte{1}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_WORLDBOSS_INFO, Byte{2}));
  ASSERT_EQ(IdsOf(Bosses()->listVo), (std::vector{1, 2}));
  const auto boss = Bosses()->listVo.at(1);

  Overheard notes({"UI_YULACTIVITY_BOSS_INFO", "UI_YULACTIVITY_PANEL_BOSSVIEW_REDPOINT"});
  // Three messages together make up the boss: this one brings state 1 and time 600, the next its
  // health, where 5000 becomes 0.5, so 10000 is full. After the refresh for boss 2 it is alive.
  Receive(ProtocolOut::CMD_WORLDBOSS_INFO, Byte{2}, Byte{9}, Byte{0}, Varint{5}, Byte{2}, Byte{1}, Varint{600});
  Receive(ProtocolOut::CMD_WORLDBOSS_GETHP, Byte{2}, std::int16_t{5000});
  Receive(ProtocolOut::CMD_WORLDBOSS_REFRESH, Varint{2});
  EXPECT_EQ(std::tuple(boss->state, boss->time, boss->HP, boss->isAlive), std::tuple(1, 600, 0.5f, true));
  // With 1 in front, the tip is filled with 3 and 5 and the second boss stays alive. With 2 in
  // front, another tip comes and that boss is no longer alive.
  Receive(ProtocolOut::CMD_WORLDBOSS_TREASUREBOX_INFO, Byte{1}, Byte{3});
  EXPECT_EQ(Tips(), Format(TextOf(21800289), 3, 5));
  EXPECT_TRUE(boss->isAlive);
  EXPECT_EQ(notes.Take(), "UI_YULACTIVITY_BOSS_INFO UI_YULACTIVITY_PANEL_BOSSVIEW_REDPOINT");
  Receive(ProtocolOut::CMD_WORLDBOSS_TREASUREBOX_INFO, Byte{2}, Byte{3});
  EXPECT_EQ(Tips(), TextOf(21800290));
  EXPECT_FALSE(boss->isAlive);

  Receive(ProtocolOut::CMD_WORLDBOSS_OPENSTATE, Byte{1});
  // Logging out empties the list of bosses but keeps the open state that was just received.
  LogOut();
  EXPECT_TRUE(Bosses()->listVo.empty());
  EXPECT_TRUE(Bosses()->WorldBossNianOpenState);
}

TEST_F(ActivityCommands, ABossBoxThatIsRefusedSaysWhy) {
  // Kind and code together choose the tip. A tip of 0 in this table means that nothing is shown,
  // as for kind 2 with code 0.
  const std::array<int, 3> cases[] = {
      {1, 1, 21800291}, {1, 0, 21800292}, {2, 1, 21800293}, {2, 0, 0}, {3, 1, 21800294}};
  for (const auto [kind, code, tip] : cases) {
    Receive(ProtocolOut::CMD_WORLDBOSS_TREASUREBOX_ERROR, Byte(kind), Byte(code));
    EXPECT_EQ(Tips(), tip ? TextOf(tip) : "");
  }
}

TEST_F(ActivityCommands, ADungeonEndsWithItsSettlement) {
  const std::string stop = "ROLE_CONTROL_STOP_AUTO_ATTACK:YULActivityMessage 1 CMD_RAID_FINISH_OUT";
  Overheard notes(
      {"ROLE_CONTROL_STOP_AUTO_ATTACK", "CMD_RAID_FINISH_OUT", "UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE"});
  Heard won(NotificationConstant::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE);
  // Each result stops the automatic attack and passes the finish on. Then 0 opens the panel for a
  // loss, 1 the one for a win, and 2 neither, so won hears exactly one account.
  for (const int result : {0, 1, 2}) {
    Receive(ProtocolOut::CMD_ACTIVITY_FINISH, Varint{7}, Varint{result}, "101001|2", Varint{95}, Varint{8});
    EXPECT_EQ(notes.Take(), result == 0 ? stop + " UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE" : stop);
  }
  const auto accounts = won.Take<Ptr<DungeonAccountData>>();
  ASSERT_EQ(accounts.size(), 1u);
  // The binding names all four fields by position, so adding or reordering fields in the account
  // affects this line.
  const auto& [dungeon, win, award, time] = *accounts.front();
  // The 7 that was sent arrives as dungeon 60001, while award and time are passed on as they came.
  EXPECT_EQ(Format("{0} {1} {2} {3}", dungeon, win, award, time), "60001 1 101001|2 95");
}

}  // namespace
}  // namespace G
