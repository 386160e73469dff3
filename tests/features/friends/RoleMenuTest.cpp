/*
 * Opens the role menu on role 8 in many situations and checks which entries it offers and what
 * choosing one sends, then covers sworn groups, the own card, emotes and a wedding car.
 * Notifications and presses go in, server replies are fed with Receive, and the outcome is read
 * from sent commands, tips and views. A check that finds a sent command uses it up, and Tips
 * empties what it returns, so later checks see just what is new. State given to the client stays
 * for the rest of a test, which makes the order of steps matter.
 */
#include "engine/canvas/GridLayout.h"
#include "engine/motion/Animator.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/friends/PersonalInfoViewProxy.h"
#include "features/friends/SwornProxy.h"
#include "features/friends/card/SeeEquipmentMediator.h"
#include "features/friends/contacts/FriendFunctionMediator.h"
#include "features/friends/emotes/AnimationActionMediator.h"
#include "features/friends/menu/RoleOperationMediator.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/teams/TeamProxy.h"
#include "net/messages/Guild.h"
#include "net/messages/Role.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveGuild.h"
#include "tests/GiveTeam.h"
#include "tests/features/friends/FriendTest.h"
#include "world/characters/Hero.h"
#include "world/characters/WeddingCar.h"
#include "world/scene/SceneController.h"

namespace G::friendtest {

class RoleMenu : public FriendTest {
 protected:
  using Kinds = std::vector<int>;
  // What differs from one pick to the next. The defaults describe somebody online, without a guild
  // and picked from no particular source.
  struct Picked {
    const char* source = "";
    Id guild = 0;
    int online = 1;
  };

  // The notification alone shows nothing to read yet: the client first asks for the role's mini
  // info, so the view is fetched after the reply is in. A second call asks again and gives a menu
  // for the new values.
  static Ref<RoleOperationView> Pick(const Picked& role) {
    Facade::SendAny(N::ROLE_OPERATION_VIEW_SHOW, Id{8}, role.source);
    Settle();
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_MINI_INFO_QUERY, Id{8}));
    // The fields are read by position and wire type. The 1 after the id says the role was found; a
    // 0 there, with nothing behind it, is the answer for a role that is gone.
    Receive(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, Id{8}, Varint{1}, "乙", Varint{2}, Varint{3}, Varint{44}, "青城",
            Varint{role.online}, Varint{0}, role.guild, Varint{70}, Varint{0}, Varint{0});
    return View<RoleOperationView>();
  }
  // Keeps the order of the cells, so a comparison checks how the entries are sorted as well as
  // which are there.
  static Kinds Offers(const Picked& role) {
    Kinds kinds;
    for (const auto& cell : Pick(role)->grid->Node().AllBelow<OperationCellView>())
      kinds.push_back(static_cast<int>(cell->m_ot));
    return kinds;
  }
  static void Choose(int kind, const Picked& role) {
    for (const auto& cell : Pick(role)->grid->Node().AllBelow<OperationCellView>()) {
      // Returning here also skips the failure below, which is reached when no cell has the wanted
      // kind.
      if (static_cast<int>(cell->m_ot) == kind) return Press(cell->button);
    }
    ADD_FAILURE() << kind << " is not offered";
  }
  // The default member stands for the own role. Whether the captain is that role or 8 decides
  // which team entries appear.
  static TestTeam Pair(Id captain) { return {.captain = captain, .members = {{}, {.id = 8, .name = "乙"}}}; }
  // The own position is 2, and a larger number ranks lower: 4 can be kicked, another 2 cannot.
  // Powers are bits: 31 sets the lowest five and brings entries 21 and 22, while 16 sets just the
  // fifth and brings 21 alone.
  static void LeadGuild(int powers, int positionOfOther) {
    GiveGuild({.position = 2, .powers = powers});
    const auto member = New<GangMemberVO>();
    member->position = positionOfOther;
    GangMemberProxy::Instance().dicGangMembers.Set(8, member);
  }
};

TEST_F(RoleMenu, OffersWhatFits) {
  const struct {
    const char* situation;
    std::function<void()> arrange;  // on top of the rows before
    Picked role;
    Kinds kinds;
  } rows[] = {
      {"stranger in the scene", [] {}, {"Scene"}, {2, 0, 9, 7, 12}},
      {"of a guild", [] {}, {.guild = 5}, {2, 9, 7, 12, 19}},
      {"blacklisted", [] { GiveRelations({{.status = 2}}); }, {}, {2, 9, 8}},
      {"only in a group", [] { GiveRelations({}, {Bytes(Varint{11}, "同门", "8")}); }, {}, {2, 3, 4, 5, 7, 6, 12}},
      {"friend", [] { GiveRelations({{}}); }, {}, {2, 3, 4, 5, 7, 12}},
      {"team member", [] { GiveTeam(Pair(TestRole::kId)); }, {"team"}, {2, 3, 4, 5, 7, 13, 14, 15}},
      {"raid member", [] { GiveGroup(Pair(TestRole::kId)); }, {"group"}, {2, 3, 4, 5, 7, 24, 25}},
      {"without a guild", [] { LeadGuild(31, 4); }, {}, {2, 3, 4, 5, 7, 12, 20}},
      {"lower in the guild", [] {}, {"gang"}, {2, 3, 4, 5, 7, 12, 21, 22}},
      {"only to be kicked", [] { LeadGuild(16, 4); }, {"gang"}, {2, 3, 4, 5, 7, 12, 21}},
      {"equal in the guild", [] { LeadGuild(31, 2); }, {"gang"}, {2, 3, 4, 5, 7, 12}},
  };
  for (const auto& row : rows) {
    // The friend given in the fifth row is why 3, 4 and 5 stay in the rows below it. The source
    // matters too: the row without a guild comes after the team was given, yet has 12 again
    // instead of 13 to 15. GiveRelations replaces what was there, so entry 6 goes once no group is
    // passed.
    row.arrange();
    EXPECT_EQ(Offers(row.role), row.kinds) << row.situation;
  }
  EXPECT_EQ(View<RoleOperationView>()->team->GetText(), TextOf(21801661) + "青城");
  const auto menu = View<RoleOperationView>();
  // The last row offers six entries, two to a line, hence three cell heights.
  EXPECT_EQ(menu->background->Rect()->Size().y, menu->emptyHeight + 3 * menu->grid->cellSize.y + 40);
  // The own role gets no query. Pick has used up the earlier ones, so a command found here would
  // be new.
  Notify(N::ROLE_OPERATION_VIEW_SHOW, TestRole::kId);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_MINI_INFO_QUERY));
}

TEST_F(RoleMenu, AnEntryActsOrRefusesAndTheMenuCloses) {
  Choose(9, {});
  EXPECT_TRUE(View<RoleOperationView>()) << "friends are not open yet";
  Tips();
  OpenFeature(5220);
  Choose(9, {});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ADDAPPLY, Id{8}));
  EXPECT_EQ(Tips(), TextOf(22500512));
  // Somebody offline is refused with a tip, but the menu closes all the same.
  Choose(12, {.online = 0});
  EXPECT_EQ(Tips(), TextOf(21801108));
  EXPECT_FALSE(View<RoleOperationView>());
  Choose(12, {});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_INVITE, -1, Id{8}));
  Choose(7, {});
  // Blacklisting asks first, and the request leaves after the answer.
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ADDBLACKLIST, Id{8}));
  GiveTeam(Pair(8));
  EXPECT_EQ(Offers({"team"}), (Kinds{2, 9, 7, 17, 18}));
  LeadGuild(31, 4);
  Choose(20, {});
  EXPECT_EQ(Tips(), TextOf(70002203));
}

TEST_F(RoleMenu, WhoLeavesAGroupLeavesTheOneThatListsThem) {
  // Role 8 stands in the second group, so a request that named the first one would carry 11
  // instead of 12.
  GiveRelations({}, {Bytes(Varint{11}, "同门", "9"), Bytes(Varint{12}, "故交", "8")});
  Choose(6, {});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_GROUP_REMOVE_ROLE, Id{8}, 12));
}

TEST_F(RoleMenu, TheEntriesAboutTeamsSendTheirRequests) {
  // Entries 13 and 17 send the same command and body; the captain decides which of them is
  // offered.
  const struct {
    int kind;
    const char* source;
    Id captain;
    int command;
    ByteArray body;
  } rows[] = {
      {13, "team", TestRole::kId, 5009, Bytes(Byte{1}, 40)},
      {14, "team", TestRole::kId, 5007, Bytes(40, 2, Id{8})},
      {15, "team", TestRole::kId, 5018, Bytes(Id{8})},
      {17, "team", 8, 5009, Bytes(Byte{1}, 40)},
      {18, "team", 8, 5033, Bytes()},
      {24, "group", TestRole::kId, 5507, Bytes(40, 2, Id{8})},
      {25, "group", TestRole::kId, 5518, Bytes(Id{8})},
  };
  EnterScene();
  for (const auto& row : rows) {
    TeamProxy::Instance()->Reset();  // an update doesn't change who leads
    GiveTeam(Pair(row.captain));
    // Team and raid are both given in each round, so the source alone picks between their entries.
    GiveGroup(Pair(row.captain));
    Choose(row.kind, {row.source});
    EXPECT_TRUE(WasSent(row.command, row.body)) << row.kind;
  }
  TeamProxy::Instance()->Reset();
  GiveTeam({.captain = 8, .members = {{.follows = true}, {.id = 8, .name = "乙"}}});
  // With role 8 leading, the entries are 2, 9, 7, 17 and 18, so index 3 is entry 17.
  const auto follow = Pick({"team"})->grid->Node().AllBelow<OperationCellView>().at(3);
  EXPECT_EQ(follow->label->GetText(), TextOf(21800578)) << "pressed again, it ends";
}

TEST_F(RoleMenu, TheEntriesAboutFriendsAndGuildsReachTheirFeatures) {
  Choose(2, {});
  EXPECT_EQ(Sent<msg::C2SFindRoleData>()->roleId, 8);
  Choose(19, {.guild = 5});
  EXPECT_EQ(Sent<msg::C2SGuildApplyJoin>()->guildId, std::vector{5});
  Tips();
  Receive(msg::S2CGuildApplyJoin{});
  EXPECT_EQ(Tips(), TextOf(22500512));
  LeadGuild(31, 4);
  Choose(21, {"gang"});
  // Nothing may leave before the question is answered.
  EXPECT_FALSE(Sent<msg::C2SGuildKickOff>());
  Agree();
  EXPECT_EQ(Sent<msg::C2SGuildKickOff>()->roleId, 8);
  // Has to listen before the choice that sends the notification.
  Heard position(N::GANG_VIEW_CHANGE_POSITION);
  Choose(22, {"gang"});
  EXPECT_EQ(position.Take<Id>(), Ids{8});

  GiveRelations({{.status = 2}});
  // Entries 8 and 4 send the same command, but lifting a blacklisting needs no confirmation while
  // deleting a friend does.
  Choose(8, {});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_DEL, Id{8}));
  GiveRelations({{}});
  Choose(4, {});
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_DEL, Id{8}));
  OpenFeature(5220);
  Choose(0, {"Scene"});
  GiveRelations({{}});
  EXPECT_EQ(View<FriendFunctionView>()->talk->m_fv->id, 8);
}

TEST_F(RoleMenu, ADeletedFriendCanBeForgottenUnlessSworn) {
  // A stranger who is gone brings just a tip; a friend who is gone brings the question whether to
  // delete him.
  Receive(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, Id{8}, Varint{0});
  EXPECT_EQ(Tips(), TextOf(21801107));
  GiveRelations({{}});
  Receive(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, Id{8}, Varint{0});
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_DEL, Id{8}));
  // Role 8 is now in a sworn group, which must block the deletion before any question or request.
  Facade::Proxy<SwornProxy>()->Dic_GroupID_SwornData.Add(1, New<SwornData>(SwornData{.List_RoleID_Index = {{8, 2}}}));
  Notify(N::FRIEND_FUNCTION_DEL, Id{8});
  EXPECT_EQ(Tips(), TextOf(21800392));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FRIEND_DEL));
  Receive(ProtocolOut::CMD_SWORN_TITLE_QUALITY, Byte{2});
  EXPECT_EQ(Tips(), TextOf(21800243));
}

class Company : public FriendTest {};

TEST_F(Company, SwornSiblingsNeedFriendlinessAndAreCalledByRank) {
  EnterScene();
  // The two values lie on either side of the limit: 500 is enough, 499 is not, and one such member
  // fails the whole team.
  GiveRelations({{.id = 8, .friendly = 500}, {.id = 9, .friendly = 499}});
  GiveTeam({.members = {{}, {.id = 8}}});
  EXPECT_TRUE(SwornProxy::ifFriendDegreeSatisfy());
  GiveTeam({.members = {{}, {.id = 8}, {.id = 9}}});
  EXPECT_FALSE(SwornProxy::ifFriendDegreeSatisfy());
  EXPECT_EQ(SwornProxy::GetNameList({.List_RoleID_Index = {{8, 1}, {TestRole::kId, 2}, {9, 3}}}),
            (std::vector<std::string>{"大姐", "我", "三妹"}));
}

TEST_F(Company, TheOwnCardShowsTheRoleAndHomeTownsStandByProvince) {
  GiveRole({.level = 40, .power = 1234});
  EnterScene();
  Notify(N::SEE_PLAYER_EQUIPMENT_SHOW, TestRole::kId);
  const auto card = View<SeeEquipmentView>();
  EXPECT_EQ(card->name->GetText(), "云中鹤");
  // One child for each digit of 1234.
  EXPECT_EQ(card->power->Child(0)->ChildCount(), 4);
  EXPECT_FALSE(card->slots.at(0).itemCell->Node().Active());
  Press(card->btnClose);
  EXPECT_FALSE(View<SeeEquipmentView>());

  const auto info = Facade::Proxy<PersonalInfoViewProxy>();
  info->SendToLoadPerInfo();
  // Loading twice must not list the cities twice.
  info->SendToLoadPerInfo();
  EXPECT_EQ(info->m_cityDic.At("浙江"), (std::vector<std::string>{"杭州", "绍兴"}));
}

TEST_F(Company, AnEmotePlaysAtMostOnceInAWhileAndNotInAJump) {
  const auto hero = EnterScene();
  Notify(N::UI_OPEN_ANIMATION_ACTION);
  const auto window = View<AnimationActionView>();
  ASSERT_EQ(window->list->ChildCount(), 2);
  Press(window->list->Child(1));
  // Follows the first press with no time between, so it must be dropped: the request for 12 is
  // found once and no second one is left.
  Press(window->list->Child(0));
  Run(0.5f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_ACTION, 1, TestScene::kHeroUid, 12));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_ACTION));
  Run(0.5f);
  EXPECT_TRUE(View<AnimationActionView>());
  hero->jumpNum = 1;
  Notify(N::PLAY_ANIMATION, 1);
  EXPECT_EQ(Tips(), TextOf(21800135));
  Notify(N::UI_OPEN_ANIMATION_ACTION);
  SceneController::isInDungeon = true;
  Run(0.5f);
  Press(View<AnimationActionView>()->list->Child(0));
  EXPECT_EQ(Tips(), TextOf(21800775));
}

TEST_F(Company, TheEmotesOpenAgainWhileTheirPanelSlidesOut) {
  EnterScene();
  Notify(N::UI_OPEN_ANIMATION_ACTION);
  Press(View<AnimationActionView>()->btnClose);
  // The panel is still sliding out here. If reopening didn't stop that, the end of the slide would
  // take the panel away within the second that follows.
  Run(0.2f);
  Notify(N::UI_OPEN_ANIMATION_ACTION);
  Run(1);
  EXPECT_TRUE(View<AnimationActionView>());
}

TEST_F(Company, AWeddingCarTakesTheHeroAlongUntilItGoes) {
  const auto hero = EnterScene();
  const auto car = Appear({.id = 7, .kind = RoleType::NPC, .row = 201003912, .at = {60, 0, 50}});
  Run(3);
  // The position goes out in hundredths: 60 and 50 become 6000 and 5000.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_SUPPER_TELEPORT1, TestScene::kMapUid, 6000, 0, 5000));
  EXPECT_TRUE(car->animator->Bool("Run"));
  EXPECT_GT(hero->Position().x, 55);
  // Moving by tapping is off during the ride and must come back once the car has gone, or the hero
  // would stay stuck.
  EXPECT_FALSE(SceneController::Instance()->rayIsMove);
  Disappear({7});
  Run(1);
  EXPECT_TRUE(SceneController::Instance()->rayIsMove);
}

}  // namespace G::friendtest
