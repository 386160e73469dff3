/*
 * Checks the guild's members, applicants and rights, first in the data and then in the rows that
 * show them. The tests in GuildMembers feed server messages to the proxies and read the sorted
 * lists, marks and rights back as short strings, so that one comparison covers a whole list. Those
 * in GuildRows need no window: they build a row, hand it an element and compare the texts and
 * pictures that result. Requests are followed by Settle before the sent message is read.
 */
#include "config/helpers/ColorUtil.h"
#include "config/helpers/GameApp.h"
#include "engine/widgets/Image.h"
#include "features/guild/OwnNotes.h"
#include "features/guild/widgets/GangEntries.h"
#include "features/guild/widgets/GangRows.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "tests/Touchable.h"
#include "tests/features/guild/GuildTest.h"

namespace G::guildtest {

class GuildMembers : public GuildTest {
 protected:
  static std::string Names(const GangMemberProxy::Members& list) {
    std::string names;
    for (const auto& member : list) names += member->name;
    return names;
  }
  // The values are chosen so that the columns order the four differently. A logoff of 0 means
  // online, which holds for a and d; B is a capital to show that sorting by name ignores case.
  static void GiveFour() {
    // Id, name, position, level, clan, power, logoff, funds, tasks, joined.
    GiveMembers({{1, "a", 1, 20, 2, 400, 0, 30, 1, 300},
                 {2, "B", 2, 40, 1, 100, 500, 10, 3, 400},
                 {3, "c", 3, 10, 4, 200, 900, 40, 2, 100},
                 {4, "d", 4, 30, 3, 300, 0, 20, 4, 200}});
  }
  // Writes one character for each right from 1 to 6, its number where it is held and a dash where
  // it is not: rights 1 and 6 give 1----6.
  static std::string RightsThat(const std::function<bool(int)>& hold) {
    std::string rights;
    for (int right = 1; right <= 6; ++right) rights += hold(right) ? Format("{0}", right) : "-";
    return rights;
  }
};

TEST_F(GuildMembers, AColumnSortsDownFirstAndThenInTurn) {
  GiveFour();
  EXPECT_EQ(Members().onlinePlayerNum, 2);
  // Those online stand first, then the others by their logoff, the latest first: c with 900 before
  // B with 500. Both lists begin in this order.
  EXPECT_EQ(Names(Members().gangMemberListBase) + Names(Members().gangMemberListDetailed), "dacBdacB");
  enum { Name, Position, Level, Clan, Power, Online };
  // The first press on a column sorts down, and pressing it again turns the order round: levels
  // 40, 30, 20, 10 give Bdac, then cadB. Position is the exception in numbers, since 1 is the
  // highest rank and comes first. In the last two rows a and d are equal, both being online, and
  // keep their order in either direction.
  const std::pair<int, std::string> base[] = {{Level, "Bdac"}, {Level, "cadB"},    {Level, "Bdac"},
                                              {Name, "dcBa"},  {Position, "aBcd"}, {Clan, "cdaB"},
                                              {Power, "adcB"}, {Online, "adcB"},   {Online, "Bcad"}};
  for (const auto& [column, expected] : base) {
    Members().SortBase(column);
    EXPECT_EQ(Names(Members().gangMemberListBase), expected) << column;
  }
  // The columns here are position, funds, tasks and joining time. Funds of 40, 30, 20 and 10, for
  // instance, give cadB. The list is sorted apart from the base one.
  for (int column = 0; const char* expected : {"aBcd", "cadB", "dBca", "Badc"}) {
    Members().SortDetailed(column++);
    EXPECT_EQ(Names(Members().gangMemberListDetailed), expected) << column;
  }
  GiveFour();
  EXPECT_EQ(Names(Members().gangMemberListBase) + Names(Members().gangMemberListDetailed), "dacBdacB")
      << "news begin anew";
}

TEST_F(GuildMembers, OnlyMarkedApplicantsAreAnswered) {
  Heard listed(Said::GANG_VIEW_REFRESH_APPLY_LIST);
  // With no applicants known the list is announced as it is, and the server is not asked.
  Members().RequestApplyPlayer();
  Settle();
  EXPECT_EQ(listed.Times(), 1);
  EXPECT_FALSE(Sent<msg::C2SFindGuildApplyMember>());
  Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::APPLY_COUNT, .applyCount = 3});
  EXPECT_FALSE(Lit(3421)) << "without the right";
  Members().RequestApplyPlayer();
  // The same three arrive twice, as when the list is opened again, and must replace the former
  // ones rather than be added to them. The ids in the refusal below would otherwise be doubled.
  for (int opened = 0; opened < 2; ++opened) {
    Receive(msg::S2CFindGuildApplyMember{.guildMemberApplyMsg = {{11, "a"}, {12, "b"}, {13, "c"}}});
  }
  EXPECT_TRUE(Sent<msg::C2SFindGuildApplyMember>());

  // Applicants start out marked, so taking the mark from b leaves 11 and 13 to be answered. Those
  // two leave the list and b stays, still unmarked, which is why the next request finds nobody.
  Members().listGangApplyVo.at(1)->isSelected = false;
  Members().RequestHandleApplyList(false);
  Settle();
  const auto refusal = Sent<msg::C2SGuildApplyHandle>();
  EXPECT_EQ(refusal->type, 0);
  EXPECT_EQ(refusal->roleId, (std::vector<std::int64_t>{11, 13}));
  EXPECT_EQ(Names(Members().listGangApplyVo), "b");

  Members().RequestHandleApplyList(true);
  EXPECT_EQ(Tips(), TextOf(22500604));
  // The switch starts as on, so the first turn clears it and the second sets it again. A newcomer
  // takes its state: 14 arrives unmarked, 15 marked.
  for (const bool all : {false, true}) {
    Members().SwitchSelectApplyAll();
    EXPECT_EQ(Members().isSelectApplyAll, all);
    Receive(msg::S2CFindGuildApplyMember{.guildMemberApplyMsg = {{12, "b"}, {all ? 15 : 14, "d"}}});
    EXPECT_EQ(Members().listGangApplyVo.at(1)->isSelected, all) << "who has applied since";
  }
  Members().RequestHandleApplyList(true);
  Settle();
  const auto welcome = Sent<msg::C2SGuildApplyHandle>();
  EXPECT_EQ(welcome->type, 1);
  // The second turn of the switch has also marked 12 again, and 14 was no longer in the last list.
  EXPECT_EQ(welcome->roleId, (std::vector<std::int64_t>{12, 15}));
}

TEST_F(GuildMembers, ThePlayerFollowsChangesOfOwnPositionAndItsRights) {
  const auto appoint = [](std::int64_t role, int position) {
    Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::EDIT_TYPE,
                                 .GuildMemberType = New<msg::GuildMemberType>(msg::GuildMemberType{role, position})});
  };
  const auto grant = [](int position, int mask) {
    Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::EDIT_POWERS,
                                 .GuildTypePowers = New<msg::GuildTypePowers>(msg::GuildTypePowers{position, mask})});
    return RightsThat([](int right) { return Rights().HavePowerHero(right); });
  };
  GiveGuild();
  GiveFour();
  // Changes the position of another member, so the rights given to position 2 must not reach the
  // player.
  appoint(4, 2);
  EXPECT_EQ(Members().gangMemberListDetailed.at(0)->position, 2);
  EXPECT_EQ(grant(2, 33), "------");
  appoint(TestRole::kId, 2);
  // Right n is bit n - 1 of the mask, so 33 = 1 + 32 stands for rights 1 and 6.
  EXPECT_EQ(grant(2, 33), "1----6");
}

TEST_F(GuildMembers, OnlyPositionsWhoseRightsDifferAreSaved) {
  // Masks again: 31 holds rights 1 to 5, 63 holds six, and 40 = 8 + 32 holds 4 and 6. Position 9
  // is not in the message and has no rights.
  Receive(msg::S2CFindGuildType{.guildTypePowers = {{1, 31}, {2, 63}, {3, 40}, {4, 0}}});
  const std::tuple<int, std::string, std::string> positions[] = {{1, "12345-", "------"},
                                                                 {2, "123456", "123-5-"},
                                                                 {3, "---4-6", "-2-45-"},
                                                                 {4, "------", "---4--"},
                                                                 {9, "------", "------"}};
  for (const auto& row : positions) {
    const int position = std::get<0>(row);
    EXPECT_EQ(RightsThat([&](int right) { return Rights().HavePowerByPosition(position, right); }), std::get<1>(row));
    EXPECT_EQ(RightsThat([&](int right) { return GangPowerProxy::CanPowerEdit(position, right); }), std::get<2>(row));
  }
  // Position 2 loses right 5, whose bit is 16, so 63 becomes 47. Position 3 is changed and changed
  // back and thus equals what the server has, and position 9 is unknown. One message is the whole
  // result.
  Rights().SetMemberPower(2, 5, false);
  Rights().SetMemberPower(3, 2, true);
  Rights().SetMemberPower(3, 2, false);
  Rights().SetMemberPower(9, 1, true);
  EXPECT_FALSE(Rights().HavePowerByPosition(2, 5)) << "as it will be";
  Rights().RequestSetPower();
  Settle();
  const auto sent = Sent<msg::C2SGuildTypeEdit>();
  EXPECT_EQ(Format("{0} {1}", sent->type, sent->powers), "2 47");
  EXPECT_FALSE(Sent<msg::C2SGuildTypeEdit>());
}

class GuildRows : public GuildTest {
 protected:
  template <class Widget>
  static Ref<Widget> Put() {
    const auto layout = Assets::Load<SceneNode>(Format("Template/Guild/{0}", ShortName<Widget>()));
    return SceneNode::Copy(layout)->template Get<Widget>();
  }
  // Its texts, an offline one in brackets, and the pictures that are shown.
  static std::string Look(DynamicInfinityItem& row, const Any& element) {
    row.SetData(element);
    // Colouring a single bar gives the grey tag with the bar behind it; what stands before the bar
    // is the opening tag. It becomes a bracket, while a tag of another colour would stay visible
    // in the result.
    const std::string grey = ColorUtil::GetColorStringByQuality("|", 7);
    std::vector<std::string> seen;
    for (const auto& label : row.Node().AllBelow<Text>()) {
      seen.push_back(
          text::Replaced(text::Replaced(label->GetText(), grey.substr(0, grey.find('|')), "["), "</color>", "]"));
    }
    for (const auto& image : row.Node().AllBelow<Image>()) {
      if (image->Node().Name().starts_with("img_")) seen.push_back(image->Node().Name().substr(4));
    }
    return text::Join(seen, " ");
  }
  // Away for that many seconds, and a member for as long.
  static Ptr<GangMemberVO> Member(std::int64_t id, int position, int away) {
    const int since = static_cast<int>(GameApp::getSreverSecond()) - away;
    return New<GangMemberVO>(GangMemberVO{id, "乙", position, 12, 1, 800, away ? since : 0, 30, 4, since});
  }

  const std::string level = RoleInfoProxy::GetRankLevelStrByLv2(12), clan = NewClanType::GetClanName(1).Text();
};

TEST_F(GuildRows, AMemberIsShownOnBothTabs) {
  const auto base = Put<GangMemberInfo>();
  const auto detailed = Put<GangMemberXiangXiInfo>();
  // The times sit on the borders: 3599 seconds are still within the hour, 3600 are one hour, 86400
  // one day, and 190000 are cut down to 2 days. The player's own row counts as online on the first
  // tab whatever its logoff says, but the second tab goes by the logoff. An unknown position such
  // as 9 has neither name nor picture.
  const std::tuple<Ptr<GangMemberVO>, std::string, std::string> cases[] = {
      {Member(8, 1, 0), "乙 帮主 {0} {1} 800 在线 icon_bangzhu", "乙 帮主 30 4次 1小时内 icon_bangzhu"},
      {Member(8, 2, 3599), "[乙] [副帮主] [{0}] [{1}] [800] [1小时内] icon_fubangzhu",
       "[乙] [副帮主] [30] [4次] [1小时内] icon_fubangzhu"},
      {Member(8, 3, 3600), "[乙] [官员] [{0}] [{1}] [800] [1小时前] icon_guanyuan",
       "[乙] [官员] [30] [4次] [1小时] icon_guanyuan"},
      {Member(8, 9, 190000), "[乙]  [{0}] [{1}] [800] [2天前]", "[乙]  [30] [4次] [2天]"},
      {Member(TestRole::kId, 4, 86400), "乙 帮众 {0} {1} 800 在线 self", "[乙] [帮众] [30] [4次] [1天] self"},
  };
  for (const auto& [member, onBase, onDetailed] : cases) {
    EXPECT_EQ(Look(*base, member), Format(onBase, level, clan));
    EXPECT_EQ(Look(*detailed, member), onDetailed);
  }
}

TEST_F(GuildRows, EachRowShowsOnlyItsOwnKindOfElement) {
  const auto guild = Put<GangJoinInfo>();
  const auto listed = New<GangSimpleVO>(
      GangSimpleVO{.building1Lv = 2, .name = "青云", .memberAmount = 23, .leaderName = "甲", .isSelected = true});
  EXPECT_EQ(Look(*guild, listed), "青云 2 23/50 甲 selected");
  // An element of a foreign type leaves this row as it was, whereas the row for a line of text
  // further down is emptied by one.
  EXPECT_EQ(Look(*guild, 5), "青云 2 23/50 甲 selected");
  EXPECT_EQ(Look(*Put<GangApplicationInfo>(), Member(8, 0, 0)), Format("乙 {0} {1} 800", level, clan));

  const auto line = Put<GangHanHuaInfo>();
  EXPECT_EQ(Look(*line, std::string("招人")), "招人");
  EXPECT_EQ(Look(*line, listed), "");

  int picked = 0;
  guild->OnSelectHandler = [&](auto&) { ++picked; };
  Touchable(RefTo(&guild->Node()));
  Press(guild->btn_onClick);
  EXPECT_EQ(picked, 1);
}

TEST_F(GuildRows, APositionThatCannotBeGivenTakesNoTouch) {
  // Built by hand from the two named children; they are in place before the component is added to
  // their parent.
  const auto node = SceneNode::Make("Position");
  const auto mark = SceneNode::Make("img_selected", node)->Add<Image>();
  const auto face = SceneNode::Make("btn_onClick", node)->Add<Image>();
  face->Node().Add<Button>();
  const auto position = node->Add<GangZhiWeiInfo>();
  // State 1 is the marked position and 0 one that can be chosen. States 2 and 3 take the touch
  // away and show no mark.
  const std::tuple<int, bool, bool> cases[] = {{2, false, false}, {3, false, false}, {1, true, true}, {0, false, true}};
  for (const auto& [state, marked, touchable] : cases) {
    position->SetState(GangPositionSetState{state});
    EXPECT_EQ(mark->Node().Active(), marked) << state;
    EXPECT_EQ(face->catchesTouches, touchable) << state;
  }
}

}  // namespace G::guildtest
