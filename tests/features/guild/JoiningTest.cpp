/*
 * Plays a player who looks for a guild, applies to it or founds one, and an officer who edits the
 * texts of his guild. Most of it works on the window for joining and founding: Open announces it,
 * answers its request for the list with three guilds, and the tests then press, type and compare
 * the rows through Listed. A message stays the window's only way to learn the outcome, so a test
 * that expects a change must first receive the server's answer. The notice tests open a smaller
 * window for each text and check it up to the message sent.
 */
#include "engine/canvas/UiRect.h"
#include "engine/widgets/TextInput.h"
#include "features/friends/FocusParameter.h"
#include "features/friends/FriendNotes.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/guild/join/GangCreateView.h"
#include "features/guild/panel/GangNoticeViewMediator.h"
#include "features/guild/widgets/GangEntries.h"
#include "features/guild/widgets/GangRows.h"
#include "features/shop/ShopNotes.h"
#include "features/shop/exchange/InsufficientJadeMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/GiveItem.h"
#include "tests/OpenFeature.h"
#include "tests/features/guild/GuildTest.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/TabStrip.h"

namespace G::guildtest {

class GuildJoining : public GuildTest {
 protected:
  // Called by each test rather than by a constructor, because a test may first have to give a
  // guild or choose another note. ASSERT_TRUE leaves only this function, not the test, and needs
  // it to return void. The three guilds differ in name, level and member count, so that each
  // column yields an order of its own.
  void Open(std::string_view how = Said::GANG_VIEW_OPEN_CREATE_UI) {
    OpenFeatures({OpenSystemType::OPEN_SYSTEM_JOINGANG, OpenSystemType::OPEN_SYSTEM_CREATEGANG});
    Notify(how);
    window = View<GangCreateView>();
    ASSERT_TRUE(Sent<msg::C2SFindGuildList>());
    Receive(msg::S2CFindGuildList{.guildSimpleMsg = {{11, 1, "青云", 30, "甲", false},
                                                     {25, 3, "丐帮", 10, "乙", false},
                                                     {112, 2, "青城", 20, "丙", true}}});
  }
  // Gives the names in the order of the rows, with a star after the selected one, so that one
  // comparison covers both order and selection.
  std::string Listed() const {
    std::string names;
    for (const auto& row : RowsOf<GangJoinInfo>(window->join_scroll)) {
      names += row->txt_name->GetText() + (row->img_selected->Node().Active() ? "* " : " ");
    }
    return names;
  }

  Ref<GangCreateView> window;
};

TEST_F(GuildJoining, APlayerLooksAtGuildsAndApplies) {
  Open();
  // The list begins sorted by level from the highest, 3, 2, 1, and its first row is selected at
  // once, which is why the declaration of guild 25 is asked for without a touch.
  EXPECT_EQ(Listed(), "丐帮* 青城 青云 ");
  EXPECT_EQ(Sent<msg::C2SFindGuildDeclaration>()->guildId, 25);
  Receive(msg::S2CFindGuildDeclaration{"丐帮", "行侠", 77});
  EXPECT_EQ(Line(window->txt_gangName, window->txt_declaration, window->txt_leader), "丐帮 行侠 乙");
  // Six long lines are more than a usual declaration holds; the text must still fit into its box.
  std::string rows;
  for (int i = 0; i < 6; ++i) rows += "行侠仗义替天行道行侠仗义替天行道\n";
  Receive(msg::S2CFindGuildDeclaration{"丐帮", rows, 77});
  EXPECT_LE(window->txt_declaration->PreferredHeight(), window->txt_declaration->Box().Height());
  Press(window->btn_join);
  EXPECT_EQ(Sent<msg::C2SGuildApplyJoin>()->guildId, std::vector{25});
  // The answer marks the guild as applied to, which blocks a second application until a refusal,
  // which names the guild by its name, lifts the mark.
  Receive(msg::S2CGuildApplyJoin{false});
  EXPECT_EQ(window->txt_join->GetText(), TextOf(22500512));
  Press(window->btn_join);
  EXPECT_FALSE(Sent<msg::C2SGuildApplyJoin>());
  Receive(msg::S2CGuildRefuse{"丐帮"});
  Press(window->btn_join);
  EXPECT_EQ(Sent<msg::C2SGuildApplyJoin>()->guildId, std::vector{25}) << "refused, he may ask again";
  Receive(msg::S2CGuildApplyJoin{false});

  Press(RowsOf<GangJoinInfo>(window->join_scroll).at(2)->btn_onClick);
  Receive(msg::S2CFindGuildDeclaration{"青云", "", 88});
  EXPECT_EQ(window->txt_join->GetText(), TextOf(22500475));
  // Of the three guilds 25 has been applied to above and 112 came with that mark in the list, so
  // only 11 is left.
  Press(window->btn_joinAll);
  EXPECT_EQ(Sent<msg::C2SGuildApplyJoin>()->guildId, std::vector{11});

  Heard chat(Said::SOCIAL_CONNECTIONS_OPEN);
  Press(window->btn_chat);
  // The leader's id is not in the list of guilds; 88 came with the declaration of the selected
  // guild.
  EXPECT_EQ(chat.Take<Ptr<FocusParameter>>().at(0)->m_roleId, 88);
  EXPECT_FALSE(window);
}

TEST_F(GuildJoining, AColumnSortsDownFirstAndKeepsTheSelection) {
  Open();
  // Member counts 30, 20, 10 give the first order, and a second press turns it round. By name 青城
  // stands above 青云 because 城 (U+57CE) has a higher code than 云 (U+4E91). Changing to another
  // column begins downwards again, even for the level, by which the list was sorted at the start.
  const std::pair<int, const char*> presses[] = {{2, "青云 青城 丐帮* "},
                                                 {2, "丐帮* 青城 青云 "},
                                                 {0, "青城 青云 丐帮* "},
                                                 {1, "丐帮* 青城 青云 "},
                                                 {1, "青云 青城 丐帮* "}};
  for (const auto& [column, order] : presses) {
    Press(window->columns.at(column));
    EXPECT_EQ(Listed(), order) << column;
  }
  EXPECT_TRUE(window->columns.at(1)->up->Active());
  EXPECT_FALSE(window->columns.at(1)->down->Active() || window->columns.at(0)->down->Active());
}

TEST_F(GuildJoining, ASearchTakesAnIdOrAName) {
  Open();
  // Digits followed by a letter are refused as an id, a Chinese character followed by a letter as
  // a name. A lone letter is neither and gets both tips, joined by a comma.
  const std::pair<const char*, std::string> refused[] = {{"", TextOf(22500508)},
                                                         {"a", TextOf(22500509) + "，" + TextOf(22500510)},
                                                         {"12a", TextOf(22500510)},
                                                         {"青a", TextOf(22500509)},
                                                         {"武当", TextOf(22500511)}};
  for (const auto& [text, tip] : refused) {
    window->input_search->SetText(text);
    Press(window->btn_search);
    EXPECT_EQ(Tips(), tip) << text;
  }
  EXPECT_EQ(Listed(), "丐帮* 青城 青云 ");
  // An id matches in part: 11 is found in 11 and in 112 but not in 25. The former selection is not
  // among the results, so the first of them is selected.
  Type(window->input_search, "11");
  Press(window->btn_search);
  EXPECT_EQ(Listed(), "青云* 青城 ");
  EXPECT_EQ(window->input_search->GetText(), "");
}

TEST_F(GuildJoining, FoundingIsCheckedInOrderAndLeadsToTheGuildWindow) {
  // The forbidden words have to be loaded before the names and declarations below can be refused
  // for them.
  LoadSensitiveWords();
  Open();
  Press(window->cwd->M_TabObjList.at(1));
  Press(window->btn_create);
  EXPECT_EQ(Tips(), "20级才能创建帮会");
  GiveRole({.level = 20});
  // The rows with two faults fix the order of the checks. A forbidden word in either text is
  // reported before an empty one, and an empty name before an empty declaration. Wide spaces count
  // as empty, and both two and eight characters are a wrong length.
  const std::tuple<const char*, const char*, int> refused[] = {{"外挂帮", "", 22500499},
                                                               {"", "代练", 22500500},
                                                               {"", "好", 22500501},
                                                               {"\u3000\u3000\u3000", "好", 22500501},
                                                               {"青云门1", "好", 22500502},
                                                               {"青云", "好", 22500503},
                                                               {"一二三四五六七八", "好", 22500503},
                                                               {"青云门", "", 22500504}};
  for (const auto& [name, declaration, tip] : refused) {
    window->input_name->SetText(name);
    window->input_declaration->SetText(declaration);
    Press(window->btn_create);
    EXPECT_EQ(Tips(), TextOf(tip)) << name;
  }
  EXPECT_EQ(window->txt_cost->GetText(), "<color=#FF0000>500</color>");
  Heard poor(Said::SHOW_INSUFFICIENT_JADE), guildWindow(Said::GANG_VIEW_OPEN_GANG_UI);
  // The name is still 青云门 from the last row of the table, so only the declaration is missing. What
  // stops the founding now is the price, and no message may go out.
  window->input_declaration->SetText("广纳贤才");
  Press(window->btn_create);
  EXPECT_EQ(poor.Times(), 1);
  EXPECT_FALSE(Sent<msg::C2SCreateGuild>());

  Press(View<InsufficientJadeView>()->CloseBtn);
  GivePoint(100003, 500);
  EXPECT_EQ(window->txt_cost->GetText(), "500");
  Press(window->btn_create);
  const auto sent = Sent<msg::C2SCreateGuild>();
  EXPECT_EQ(sent->guildName.Text() + " " + sent->declaration.Text(), "青云门 广纳贤才");
  // The window closes when the guild itself arrives, not when the request is sent.
  GiveGuild();
  EXPECT_FALSE(window);
  EXPECT_EQ(guildWindow.Times(), 1);
}

TEST_F(GuildJoining, AMemberOnlyReadsTheList) {
  // The guild must be there before the window opens, since it is a member who is to see the list
  // without the tabs and buttons for joining.
  GiveGuild();
  Open(Said::GANG_VIEW_OPEN_GANG_LIST_UI);
  Receive(msg::S2CFindGuildDeclaration{"丐帮", "行侠", TestRole::kId});
  EXPECT_EQ(window->txt_title->GetText(), "查看帮会列表");
  EXPECT_FALSE(window->cwd);
  for (const auto& button : {window->btn_join, window->btn_joinAll, window->btn_chat})
    EXPECT_FALSE(button->Node().Active());
}

class GuildNotice : public GuildTest {};

TEST_F(GuildNotice, AnOfficerEditsEitherTextWhileHeHasTheRight) {
  LoadSensitiveWords();
  GiveGuild({.position = 3, .powers = 2});
  Receive(msg::S2CFindGuild{.guildName = "青云", .roleName = "甲", .notice = "今晚集合", .declaration = "招人"});
  // The value chooses the text: 1 is the notice, 0 the declaration. 今晚集合 has 4 characters, and 26
  // more may follow, so the limit is 30.
  Notify(Said::GANG_VIEW_OPEN_NOTICE_UI, 1);
  auto window = View<GangNoticeView>();
  EXPECT_EQ(Line(window->txt_title, window->input_field, window->txt_wordsNum), "帮会公告 今晚集合 还可输入26字");
  for (const auto& [text, tip] : {std::pair{"", 22500516}, {"卖外挂", 22500500}}) {
    window->input_field->SetText(text);
    Press(window->btn_ok);
    EXPECT_EQ(Tips(), TextOf(tip));
  }
  // One character more than the limit is typed, and the last one is cut off before sending.
  Type(window->input_field, std::string(31, 'x'));
  EXPECT_EQ(window->txt_wordsNum->GetText(), "还可输入0字");
  Press(window->btn_ok);
  EXPECT_EQ(Sent<msg::C2SEditGuildNotice>()->notice.Text(), std::string(30, 'x'));
  EXPECT_FALSE(window);

  Notify(Said::GANG_VIEW_OPEN_NOTICE_UI, 0);
  Press(View<GangNoticeView>()->btn_ok);
  EXPECT_EQ(Sent<msg::C2SEditGuildDeclaration>()->declaration.Text(), "招人");

  Notify(Said::GANG_VIEW_OPEN_NOTICE_UI, 0);
  // The right is taken away while the window is open. It is checked again at the press, which then
  // closes the window without sending the text.
  Rights().heroPower = 0;
  Press(View<GangNoticeView>()->btn_ok);
  EXPECT_EQ(Tips(), "没有编辑公告和宣言的权限");
  EXPECT_FALSE(Sent<msg::C2SEditGuildDeclaration>() || View<GangNoticeView>());
}

}  // namespace G::guildtest
