/*
 * Tests the friends feature from the server's messages to the widgets: applications, contacts and
 * groups, private talks, unread marks and wishes. Opening the frame asks the server for the
 * friends, and the page appears once the relations have been answered. News then change the
 * proxy's lists, which the open page follows. Many checks depend on order, such as a request that
 * must come before its answer, or a short run that lets a pressed button work again.
 */
#include "config/define/ChatType.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Device.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/PrivateChatHistory.h"
#include "features/chat/window/ChatExtendedMediator.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/friends/adding/AddFriendViews.h"
#include "features/friends/contacts/FriendFunctionMediator.h"
#include "features/friends/hub/SocialConnectionsMediator.h"
#include "features/friends/wishes/FriendWishViewMediator.h"
#include "hud/HudNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "net/Asked.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveChat.h"
#include "tests/features/friends/FriendTest.h"
#include "ui/UIClean.h"
#include "ui/UIManager.h"
#include "ui/tabs/TabStrip.h"

namespace G::friendtest {

class FriendPage : public FriendTest {
 protected:
  // The page comes with the answer, so the relations are given between the notification and the
  // lookup of the view. The focus picks the tab and, if set, the contact to talk to.
  static Ref<FriendFunctionView> Open(const std::vector<TestFriend>& relations = {},
                                      const std::vector<ByteArray>& groups = {}, const FocusParameter& focus = {}) {
    Notify(N::SOCIAL_CONNECTIONS_OPEN, New<FocusParameter>(focus));
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_GET_MYFRIENDS));
    GiveRelations(relations, groups);
    return View<FriendFunctionView>();
  }
  // Row 0 holds friends without a group, row 1 the blacklist, and the server's groups follow from
  // row 2. Group 11 starts with 5, who is offline, and 7. Group 12 is empty and carries a tag in
  // its name.
  static Ref<FriendFunctionView> OpenGroups() {
    const auto page = Open({{.id = 5, .online = 0}, {.id = 6}, {.id = 7}, {.id = 8}, {.id = 9, .status = 2}},
                           {Bytes(Varint{11}, "同门", "5,7"), Bytes(Varint{12}, "<b>故交", "")});
    Press(page->tabs->M_TabObjList.at(1));
    return page;
  }
  // The last field is the power and differs by role, so that a cell can be told by it: role 8 has
  // 9008.
  static void Apply(Id id) {
    Receive(ProtocolOut::CMD_FRIEND_APPLY_NOTIFY, Byte{3}, id, NameOf(id), Varint{21}, "", Varint{1}, Varint{0},
            Varint{0}, Varint{1}, Id{9000} + id);
  }
};

TEST_F(FriendPage, AnApplicantBecomesAFriendAndEndsOnTheBlacklist) {
  Heard waiting(N::FRIEND_RECEIVE_NEW_APPLY);
  // Role 8 applies twice. Each message is announced, but the list keeps one entry for him, as the
  // count of 3 shows after role 10 has applied too.
  for (const Id id : {8, 9, 8}) Apply(id);
  EXPECT_EQ(waiting.Times(), 3);
  const auto page = Open();
  EXPECT_TRUE(page->applicationMark->Active());
  Apply(10);
  EXPECT_EQ(waiting.Times(), 0) << "whoever sees the friends has the mark there";
  Press(page->btnAddFriend);
  const auto list = View<AppListView>();
  EXPECT_EQ(list->m_text->GetText(), Localized(22500676, 3));
  const auto first = list->m_itemParentNode->Child(0)->Get<AppFriendCellView>();
  EXPECT_EQ(first->power->GetText(), "9008");
  Press(first->btnAccept);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ADDAPPLY, Id{8}));
  EXPECT_FALSE(Friends().RedPoint);
  // The run lets the buttons work again. Role 9 has moved up into the first cell meanwhile, and
  // ignoring him sends nothing to the server.
  Run(0.6f);
  Press(first->btnIgnore);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FRIEND_ADDAPPLY));
  Press(list->m_btnAccAll);
  // Role 10 is the one left to accept, and with nobody waiting the list closes by itself.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ADDAPPLY, Id{10}));
  EXPECT_FALSE(View<AppListView>());

  Press(page->tabs->M_TabObjList.at(1));
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({}));
  EXPECT_EQ(page->linkMan->rows.at(0)->onLineCount->GetText(), "1/1");
  const auto fv = Friends().SearchOneFriendInfo(8);
  EXPECT_EQ(std::tie(fv->lv, fv->team, fv->sex, fv->friendly, fv->clan, fv->camp),
            std::tuple(33, "青城", 2, 1500, 4, 5));
  // He is a friend by now, so his application is dropped. The same happens further down while he
  // is blacklisted.
  Apply(8);
  EXPECT_TRUE(Friends().M_FriRequestList.empty());

  Notify(N::FRIEND_ADD_BLACKLIST, Id{8});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ADDBLACKLIST, Id{8}));
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.status = 2}));
  // CheckIsFriend gives 1 for a friend without a group, 2 for the blacklist, 3 for a friend in a
  // group and -1 for somebody who is none of these.
  EXPECT_EQ(Friends().CheckIsFriend(8), 2);
  EXPECT_TRUE(Friends().M_OnLineFriend.empty());
  Apply(8);
  EXPECT_TRUE(Friends().M_FriRequestList.empty());
  // A message with status 1 takes him off the blacklist and makes him a friend again.
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({}));
  EXPECT_EQ(Friends().CheckIsFriend(8), 1);
  EXPECT_TRUE(Friends().M_FriendGroupList.at(1)->FriendVO.empty());
  Notify(N::FRIEND_FUNCTION_DEL, Id{8});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_DEL, Id{8}));
  Receive(ProtocolOut::CMD_FRIEND_DEL, Id{8});
  EXPECT_EQ(Friends().CheckIsFriend(8), -1);
}

TEST_F(FriendPage, WhoeverBecomesAFriendOtherwiseAppliesNoLonger) {
  for (const Id id : {8, 9}) Apply(id);
  // Role 9 was accepted by another way than the list. His application goes, and the red point
  // stays for role 8 until he is a friend too.
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.id = 9}));
  EXPECT_EQ(IdsOf(Friends().M_FriRequestList), Ids{8});
  EXPECT_TRUE(Friends().RedPoint);
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.id = 8}));
  EXPECT_TRUE(Friends().M_FriRequestList.empty());
  EXPECT_FALSE(Friends().RedPoint);
}

TEST_F(FriendPage, NewsOfAFriendBeforeTheGroupsDoesNotListItTwice) {
  // Both messages come before the server has sent a friend list. The second has to update the
  // entry made by the first.
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({}));
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.friendly = 1600}));
  EXPECT_EQ(IdsOf(Friends().M_FriendDataList), Ids{8});
}

TEST_F(FriendPage, PlayersAreRecommendedSearchedAndAsked) {
  Press(Open()->btnAddFriend);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_RECOMMEND));
  // The record opens with the role's id. The server answers a search that found nobody with a lone
  // id of 0.
  const auto found = [](Id id) { return Bytes(id, NameOf(id), Byte{1}, Byte{2}, Varint{30}, Varint{4}, Id{777}); };
  Receive(ProtocolOut::CMD_FRIEND_RECOMMEND, Short{2}, found(20), found(21));
  const auto window = View<FAddFriendView>();
  EXPECT_EQ(window->m_itemParentNode->AllBelow<AddFriendCellView>().size(), 2);
  // The field is still empty, so the press ends in a tip.
  Press(window->m_btnSearch);
  EXPECT_EQ(Tips(), TextOf(22500648));
  Type(window->m_textSearch, "侠客22");
  Press(window->m_btnSearch);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ROLENAME_SEARCH, "侠客22"));
  Receive(ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH, Id{0});
  EXPECT_EQ(Tips(), TextOf(21800393));
  Receive(ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH, found(22));
  const auto cell = window->m_itemParentNode->Below<AddFriendCellView>();
  EXPECT_EQ(cell->power->GetText(), "777");
  Press(cell->btnAdd);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ADDAPPLY, Id{22}));
  EXPECT_TRUE(cell->asked->Active());
  // The cell on show has to follow the relation and change from asked to friend without a new
  // search.
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.id = 22}));
  EXPECT_TRUE(cell->isFriend->Active() && !cell->asked->Active()) << "he has said yes";
  Receive(ProtocolOut::CMD_FRIEND_DEL, Id{22});
  Receive(ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH, found(22));
  Press(cell->btnAdd);
  // A full list of relations stands in for the lost single message and must update the cell as
  // well.
  GiveRelations({{.id = 22}});
  EXPECT_TRUE(cell->isFriend->Active()) << "his yes went down with the line";
  Receive(ProtocolOut::CMD_FRIEND_DEL, Id{22});
  Receive(ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH, found(22));
  // At level 1 the player may not add friends and gets a tip instead.
  GiveRole({.level = 1});
  Press(cell->btnAdd);
  EXPECT_EQ(Tips(), TextOf(22200019));
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.id = 23}));
  Receive(ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH, found(23));
  EXPECT_TRUE(cell->isFriend->Active() && !cell->btnAdd->Node().Active()) << "he would be asked again";
}

TEST_F(FriendPage, AGroupUnfoldsWithThoseOnLineFirst) {
  const auto groups = OpenGroups()->linkMan;
  // Row 3 is watched because it is pushed down when row 2 unfolds.
  const auto row = groups->rows.at(2), last = groups->rows.at(3);
  EXPECT_EQ(row->onLineCount->GetText(), "1/2");
  Press(row->button);
  // The group names 5 before 7, but 7 is online and comes first.
  EXPECT_EQ(groups->members->cells.at(0)->face.name->GetText(), "侠客7");
  // The two members take 210: row 3 moves from -220 to -430 and returns when the group is folded.
  EXPECT_EQ(last->Node().Transform().LocalPosition().y, -430);
  EXPECT_EQ(groups->holder->Rect()->SizeDelta().y, 485);
  Receive(ProtocolOut::CMD_FRIEND_ONLINE_STATE_UPDATE, Id{5}, Byte{1});
  // Role 5 is counted and loses his dark cover at once, while he keeps the second cell.
  EXPECT_EQ(row->onLineCount->GetText(), "2/2");
  EXPECT_FALSE(groups->members->cells.at(1)->dark->Active());
  Heard menu(N::ROLE_OPERATION_VIEW_SHOW);
  Press(groups->members->cells.at(1)->face.head->Child(0));
  EXPECT_EQ(menu.Take<Id>(), Ids{5});
  Press(row->button);
  EXPECT_EQ(last->Node().Transform().LocalPosition().y, -220);
}

TEST_F(FriendPage, GroupsAreMadeEditedAndDeleted) {
  const auto page = OpenGroups();
  const auto dialog = page->editGroup;
  // Types a name, presses the cells to mark and confirms. The marks are indexes into the dialog's
  // cells, not role ids.
  const auto confirm = [&](std::string_view name, std::vector<int> marks) {
    dialog->input->SetText(name);
    for (const int i : marks) Press(dialog->cells.at(i)->select);
    Press(dialog->btnSure);
  };
  // Takes the button as a pointer to member, so that one helper covers both editing and deleting
  // of the group in row 2.
  const auto choose = [&](Ref<Button> ChooseEditView::*button) {
    Press(page->linkMan->rows.at(2)->btnEdit);
    Press((*page->chooseEdit).*button);
  };
  Press(page->linkMan->btnNewGroup);
  EXPECT_TRUE(UIClean::CloseFront());
  EXPECT_FALSE(dialog->Node().Active());
  Press(page->linkMan->btnNewGroup);
  // Group 11 already has this name. The tip names it and no group is created.
  confirm("同门", {0});
  EXPECT_EQ(Tips(), TextOf(22500645) + "同门");
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FRIEND_GROUP_CREATE));
  Press(page->linkMan->btnNewGroup);
  // The refused name is still there when the dialog is opened again.
  EXPECT_EQ(dialog->input->GetText(), "同门");
  confirm("知己", {0, 2});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_GROUP_CREATE, "知己", "8,6"));

  choose(&ChooseEditView::btnEdit);
  // The name of group 12 is taken, tag included, so group 11 can't be renamed to it.
  confirm("<b>故交", {0});
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FRIEND_GROUP_EDIT));
  EXPECT_TRUE(Tips().starts_with(TextOf(22500645)));
  choose(&ChooseEditView::btnEdit);
  // A group may keep its own name. The newly marked 6 is put before the members 5 and 7.
  confirm("同门", {0});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_GROUP_EDIT, 11, "同门", "6,5,7"));
  choose(&ChooseEditView::btnEdit);
  // Cell 0 is role 8 this time, because 6 already counts as a member.
  confirm("师门", {0});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_GROUP_EDIT, 11, "师门", "8,6,5,7"))
      << "the next edit doesn't wait for the server's answer";

  choose(&ChooseEditView::btnDelete);
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_GROUP_REMOVE, 11));
}

TEST_F(FriendPage, AFriendStandsOnceWhereverTheServerNamesTheGroup) {
  // Role 5 is placed by his status and by the list of group 11, role 7 by his status alone. Both
  // have to end up once in their group, which leaves role 6 in row 0.
  const auto page = Open({{.id = 5, .status = 11}, {.id = 6}, {.id = 7, .status = 12}},
                         {Bytes(Varint{11}, "同门", "5"), Bytes(Varint{12}, "故交", "")});
  Press(page->tabs->M_TabObjList.at(1));
  for (const int row : {0, 2, 3}) EXPECT_EQ(page->linkMan->rows.at(row)->onLineCount->GetText(), "1/1") << row;
  EXPECT_EQ(Friends().M_OnLineFriend.size(), 3);
  EXPECT_EQ(Friends().CheckIsFriend(5), 3);
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.id = 5, .status = 11, .friendly = 1600}));
  EXPECT_EQ(Friends().SearchOneFriendInfo(5)->friendly, 1600);

  const auto tellGroups = [] {
    Receive(ProtocolOut::CMD_FRIEND_GROUP_INFO, Short{2}, Bytes(Varint{11}, "同门", ""), Bytes(Varint{12}, "故交", ""));
  };
  // Status 1 and an empty group list both fail to name group 12, yet neither takes role 7 out of
  // it.
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.id = 7}));
  tellGroups();
  EXPECT_EQ(page->linkMan->rows.at(3)->onLineCount->GetText(), "1/1") << "told once more, they stay where they are";
  // After the player has removed him, the same empty lists leave him without a group.
  Friends().SendToRemoveRole(7);
  tellGroups();
  EXPECT_EQ(Friends().CheckIsFriend(7), 1);
}

TEST_F(FriendPage, AFriendMovesIntoAGroupAndOut) {
  const auto page = OpenGroups();
  const auto fv = Friends().SearchOneFriendInfo(7);
  Notify(N::FRIEND_SHOW_CHANGE_GROUP, fv);
  // No group has been chosen yet, so confirming ends in a tip.
  Press(View<ChangeGroupView>()->btnSure);
  EXPECT_EQ(Tips(), TextOf(21801176));
  Notify(N::FRIEND_SHOW_CHANGE_GROUP, fv);
  Press(View<ChangeGroupView>()->cells.at(1)->M_Toggle);
  Press(View<ChangeGroupView>()->btnSure);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_GROUP_ADD_FRIEND, Id{7}, 12));
  // Row 2 changes without waiting for an answer: 7 has left, and 5 remains offline.
  EXPECT_EQ(page->linkMan->rows.at(2)->onLineCount->GetText(), "0/1");
  Notify(N::FRIEND_GROUP_REMOVE_ROLE, fv);
  // The removal names group 12, so the move above has already been taken over.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_GROUP_REMOVE_ROLE, Id{7}, 12));
}

TEST_F(FriendPage, TheTalkIsWithWhomThePlayerAskedForEvenWhenOthersStandFirst) {
  // Role 20 is no friend, so the client has to ask the server who he is before he can be listed as
  // a contact.
  GivePrivateChat({.from = {.id = 20}});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ROLEID_SEARCH, Id{20}));
  EXPECT_TRUE(RedPointMgr::IsRedPointActive(520));
  Receive(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, Id{20}, "丙", Byte{1}, Byte{2}, Varint{30}, Varint{4}, Varint{0});
  GivePrivateChat();
  const auto offLine = New<FriendVO>(FriendVO{.id = 8, .clan = 2, .name = "乙", .friendly = 1500});
  const auto talk = Open({}, {}, {.m_tab = 0, .m_fv = offLine})->talk;
  EXPECT_EQ(IdsOf(Friends().M_LatelyList), (Ids{20, 8}));
  EXPECT_FALSE(RedPointMgr::IsRedPointActive(520));
  // Role 20 stands first in the list, but the talk belongs to the contact handed over in the
  // focus.
  ASSERT_EQ(talk->m_fv, offLine);
  EXPECT_EQ(talk->m_textDegree->GetText(), TextOf(21800642) + "（1500）");

  // The player's own line belongs to the talk with 8. The line from 20 lights the red point and
  // adds nothing here, which leaves the two lines counted below.
  GivePrivateChat({.text = "在", .from = TestPrivateChat::Player(), .to = {}});
  GivePrivateChat({.from = {.id = 20}});
  EXPECT_TRUE(RedPointMgr::IsRedPointActive(520));
  ASSERT_EQ(talk->m_mtcvParentNode->ChildCount(), 2);
  EXPECT_EQ(talk->m_mtcvParentNode->Child(0)->Find("Root")->Transform().LocalPosition().x, 60);
  EXPECT_EQ(talk->m_mtcvParentNode->Child(1)->Find("Root/ChatBG/Text")->Get<Text>()->GetText(), "在");

  Press(talk->Node().Find("FriendDegree"));
  // A friendliness of 1500 fills 1500 / 2000 * 5 = 3.75 hearts, so the fourth one is three
  // quarters full.
  EXPECT_FLOAT_EQ(talk->m_sfv->hearts.hearts.at(3)->FillAmount(), 0.75f);
  Press(talk->m_sfv->mask);
  Press(talk->m_buttonTrash);
  Agree();
  EXPECT_EQ(talk->m_mtcvParentNode->ChildCount(), 0);
  // Clearing the talk drops its stored lines as well as those on the screen.
  EXPECT_FALSE(FriendFunctionProxy::GetChatList(8));
}

TEST_F(FriendPage, ALongTalkShowsItsNewestLineInABubbleOfItsHeight) {
  const auto talk = Open({}, {}, {.m_tab = 0, .m_fv = New<FriendVO>(FriendVO{.id = 8, .clan = 2})})->talk;
  // These twelve take the indexes 0 to 11, and the long line below gets 12.
  for (int i = 0; i < 12; ++i) GivePrivateChat();
  GivePrivateChat({.text = "今晚可有空同去练功？带两壶好酒，我们在华山之巅赏雪。"});
  const auto scroll = talk->Node().Find("Scroll View")->Get<engine::ScrollView>();
  for (const char* when : {"as it grows", "opened again"}) {
    Run(0.5f);
    // Position 0 is the end of the talk with the newest line. The second pass checks it after the
    // view has been filled anew.
    EXPECT_NEAR(scroll->Position().y, 0, 0.01f) << when;
    talk->ResetView(talk->m_fv, FriendFunctionProxy::GetChatList(8));
  }
  Run(0.5f);
  const auto height = [&](int line) {
    return talk->m_mtcvParentNode->Child(line)->Find("Root/ChatBG")->Rect()->Height();
  };
  EXPECT_LT(height(0), 50);
  // The long text wraps, so its bubble must be clearly higher than that of a short line.
  EXPECT_GT(height(12), height(0) + 20);
}

TEST_F(FriendPage, ALineIsWrittenToARoleThatTheServerFirstHasToName) {
  // The focus carries a bare id. The talk has to ask for the role, and its contact comes with the
  // answer.
  const auto talk = Open({}, {}, {.m_tab = 0, .m_roleId = 20})->talk;
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ROLEID_SEARCH, Id{20}));
  Receive(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, Id{20}, "丙", Byte{1}, Byte{2}, Varint{30}, Varint{4}, Varint{0});
  Press(talk->m_btnSend);
  EXPECT_EQ(Tips(), TextOf(21801797));
  // The limit is 60 characters and an insertion of this kind is written with a "#" before it.
  // "#123" would make 57 + 4 = 61 and is refused, "#12" makes 60 and fits.
  const std::string typed(57, '.');
  Type(talk->m_inputMsg, typed);
  Notify(N::EXTENDED_CHAT_PRIVATE_SET_INPUT_TEXT, ChatInsertion{1, "123"});
  EXPECT_EQ(Tips(), Localized(21800797, 60));
  Notify(N::EXTENDED_CHAT_PRIVATE_SET_INPUT_TEXT, ChatInsertion{1, "12"});
  EXPECT_EQ(talk->m_inputMsg->GetText(), typed + "#12");
  talk->m_inputMsg->SetText("久仰");
  Press(talk->m_btnSend);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GM_MSG, 1010, Id{20}, "久仰", 0, ByteArray().WriteBytes("")));
  // The field is emptied on sending. If no answer comes, the text has to return so that it isn't
  // lost.
  EXPECT_EQ(talk->m_inputMsg->GetText(), "");
  AnyAsked::NoAnswer();
  EXPECT_EQ(talk->m_inputMsg->GetText(), "久仰") << "he is away";
}

TEST_F(FriendPage, NewsLeaveWhoWritesAtHisTalkAndAreSeenInTheList) {
  const auto page = Open({{.id = 8}}, {}, {.m_tab = 0, .m_fv = New<FriendVO>(FriendVO{.id = 8, .isOnline = 1})});
  // With the focus in the field, a new friend and a stranger's line must not take the page away
  // from the writer.
  page->talk->m_inputMsg->Focus();
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.id = 9}));
  GivePrivateChat({.from = {.id = 20}});
  Receive(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, Id{20}, "丙", Byte{1}, Byte{2}, Varint{30}, Varint{4}, Varint{0});
  EXPECT_TRUE(page->talk->Node().Active());
  ASSERT_EQ(page->lately->cells.size(), 2);
  // The stranger wrote last and stands first, while the choice stays with the talker in the second
  // cell.
  const auto stranger = page->lately->cells.at(0), talker = page->lately->cells.at(1);
  EXPECT_TRUE(talker->toggle->IsOn());
  // The draft belongs to its contact: it is put away when another talk is chosen and comes back
  // with its own.
  Type(page->talk->m_inputMsg, "明日见");
  Press(stranger->toggle);
  EXPECT_FALSE(page->talk->m_inputMsg->HasFocus()) << "a keyboard would cover a phone";
  EXPECT_FALSE(RedPointMgr::IsRedPointActive(520)) << "nothing is left to read";
  EXPECT_EQ(page->talk->m_inputMsg->GetText(), "");
  Press(talker->toggle);
  EXPECT_EQ(page->talk->m_inputMsg->GetText(), "明日见");
  // A desktop has no keyboard that covers the screen, so there the field takes the focus when a
  // talk is chosen.
  engine::Device::Current().isDesktop = true;
  Press(stranger->toggle);
  EXPECT_TRUE(page->talk->m_inputMsg->HasFocus());
  Press(talker->toggle);

  // The contact is offline, so the text stays in the field until the server sends the player's own
  // line back.
  Receive(ProtocolOut::CMD_FRIEND_ONLINE_STATE_UPDATE, Id{8}, Byte{0});
  Press(page->talk->m_btnSend);
  EXPECT_EQ(page->talk->m_inputMsg->GetText(), "明日见") << "it may not go out";
  GivePrivateChat({.text = "明日见", .from = TestPrivateChat::Player(), .to = {}});
  EXPECT_EQ(page->talk->m_inputMsg->GetText(), "");

  // Once nobody is writing, news of the friends may turn the page to them.
  page->talk->m_inputMsg->EndFocus();
  Receive(ProtocolOut::CMD_FRIEND_DEL, Id{9});
  EXPECT_TRUE(page->linkMan->Node().Active()) << "else the friends come to the front";
}

TEST_F(FriendPage, AContactThatWasAskedForIsTalkedToWhateverElseIsSaid) {
  const auto talk = Open({}, {}, {.m_tab = 0, .m_roleId = 20})->talk;
  GivePrivateChat({.from = {.id = 21}});
  // The answer for 21, who merely wrote, comes first. It must not take the talk that was opened
  // for 20.
  for (const Id id : {21, 20})
    Receive(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, id, NameOf(id), Byte{1}, Byte{2}, Varint{30}, Varint{4}, Varint{0});
  ASSERT_TRUE(talk->m_fv);
  EXPECT_EQ(talk->m_fv->id, 20);
}

TEST_F(FriendPage, WhoeverWroteWhatWasNeverReadIsAContactFromTheLoginOn) {
  for (const Id id : {20, 8, 9}) GivePrivateChat({.from = {.id = id}});
  // Role 20 counts as read and 9 turns out to be blacklisted, which leaves 8. Reset stands for a
  // new login, and the stored unread lines have to bring him back.
  PrivateChatHistory::MarkUnread(20, false);
  Friends().Reset();
  RedPointMgr::SetUpdate(520, false);
  // The relations come twice to show that a contact isn't listed a second time.
  for (int i = 0; i < 2; ++i) GiveRelations({{.id = 8, .online = 0}, {.id = 9, .status = 2}});
  EXPECT_EQ(IdsOf(Friends().M_LatelyList), Ids{8}) << "the other was blacklisted elsewhere";
  EXPECT_TRUE(RedPointMgr::IsRedPointActive(520));
}

TEST_F(FriendPage, ALineThatComesWhileItsTalkIsCoveredIsUnreadUntilItIsSeen) {
  const auto talk = Open({}, {}, {.m_tab = 0, .m_fv = New<FriendVO>(FriendVO{.id = 8})})->talk;
  // Lets a role write a line and tells whether it now counts as unread.
  const auto unread = [](Id id) {
    GivePrivateChat({.from = {.id = id}});
    return PrivateChatHistory::Unread().contains(id);
  };
  // The talk is open and visible, so the line is read as it arrives.
  EXPECT_FALSE(unread(8));
  // The world chat covers the talk, which stays open underneath. Lines that arrive now have to
  // wait as unread.
  Notify(N::MAIN_UI_CHAT_SHOW, ChatType::CHAT_TAB_WORLD);
  Run(0.5f);
  for (int i = 0; i < 12; ++i) EXPECT_TRUE(unread(8));
  Notify(N::MAIN_UI_CHAT_HIDDEN);
  Run(0.5f);
  EXPECT_TRUE(talk->Node().ActiveInScene());
  // Uncovering the talk counts as reading it, and it shows the newest of the lines that came
  // meanwhile.
  EXPECT_FALSE(PrivateChatHistory::Unread().contains(8));
  EXPECT_NEAR(talk->Node().Find("Scroll View")->Get<engine::ScrollView>()->Position().y, 0, 0.01f);

  Notify(N::MAIN_UI_CHAT_SHOW, ChatType::CHAT_TAB_WORLD);
  Run(0.5f);
  EXPECT_TRUE(unread(8));
  UIManager::CleanAllUIExcept();
  EXPECT_TRUE(PrivateChatHistory::Unread().contains(8)) << "a journey has closed it unseen";
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.status = 2}));
  EXPECT_TRUE(PrivateChatHistory::Unread().empty()) << "who is blacklisted has nothing to say";
  EXPECT_FALSE(RedPointMgr::IsRedPointActive(520));
}

TEST_F(FriendPage, ApplicationsDontBarTheWayToTheSearch) {
  const auto page = Open();
  Apply(8);
  Press(page->btnAddFriend);
  // Role 9 applies while the list is already open and has to join it.
  Apply(9);
  const auto list = View<AppListView>();
  EXPECT_EQ(list->m_text->GetText(), Localized(22500676, 2)) << "an answer to all is for those who are seen";
  Receive(ProtocolOut::CMD_FRIEND_ATTR, Relation({.id = 9}));
  EXPECT_EQ(list->m_text->GetText(), Localized(22500676, 1));
  // Role 8 is still unanswered. Having gone back from the list is enough for the next press to
  // lead to the search.
  Press(list->m_btnReturn);
  EXPECT_FALSE(View<AppListView>() || page->applicationMark->Active());
  Press(page->btnAddFriend);
  EXPECT_TRUE(View<FAddFriendView>());
}

TEST_F(FriendPage, ADoubleTapAnswersOneApplicant) {
  const auto page = Open();
  for (const Id id : {8, 9, 10}) Apply(id);
  Press(page->btnAddFriend);
  const auto list = View<AppListView>();
  // Looked up anew for each press, so that the second tap would hit the next applicant if it
  // weren't held back.
  const auto first = [&] { return list->m_itemParentNode->Child(0)->Get<AppFriendCellView>(); };
  for (int left = 2; left >= 1; --left) {
    for (int tap = 0; tap < 2; ++tap) Press(left == 2 ? first()->btnAccept : first()->btnIgnore);
    EXPECT_EQ(list->m_text->GetText(), Localized(22500676, left));
    // Buttons work again after this, which lets the next round answer an applicant of its own.
    Run(0.6f);
  }
}

TEST_F(FriendPage, TheEmotionPanelLiftsTheFrameAndWritesIntoTheTalk) {
  // The emotions are loaded in the background, and the panel has nothing to press before they are
  // there.
  ASSERT_TRUE(Until([] { return !ChatProxy::Instance()->_dicDynamicEmotion().empty(); }));
  const auto talk = Open({}, {}, {.m_tab = 0, .m_fv = New<FriendVO>(FriendVO{.id = 8, .clan = 2})})->talk;
  const auto height = [] { return View<SocialConnectionsView>()->pages->Transform().LocalPosition().y; };
  const float rest = height();
  Press(talk->m_btnFace);
  // The frame moves up by 171 to make room for the panel and returns to its old place when the
  // panel is closed.
  EXPECT_EQ(height(), rest + 171);
  const auto emotion = View<ChatExtendedView>()->emoticonScrollView->content->Child(0);
  Press(emotion);
  // An emotion is written as "#" and the name of its node.
  EXPECT_TRUE(talk->m_inputMsg->GetText().starts_with("#" + emotion->Name()));
  Press(View<ChatExtendedView>()->exitBtn);
  EXPECT_EQ(height(), rest);
}

TEST_F(FriendPage, FriendlinessFillsTheHeartsOfItsBand) {
  // The values fit the friendliness divided by the upper end of its band, times 5. 999 / 1000
  // gives 4.995 and 1000 / 2000 gives 2.5, so the hearts drop on entering a new band. The result
  // stays between 0 and 5, even for -400 or 60000.
  for (const auto& [friendly, text, hearts] : {std::tuple{-400, 21800641, 0.f},
                                               {999, 21800641, 4.995f},
                                               {1000, 21800642, 2.5f},
                                               {4500, 21800644, 2.5f},
                                               {27000, 21800646, 5.f},
                                               {60000, 21800646, 5.f}}) {
    const FriendVO fv{.friendly = friendly};
    EXPECT_EQ(fv.M_FriendLy(), TextOf(text)) << friendly;
    EXPECT_FLOAT_EQ(fv.Hearts(5), hearts) << friendly;
  }
}

TEST_F(FriendPage, TheFrameIsLockedOnlyWhileAPageIsToComeAndALateAnswerOpensNone) {
  Notify(N::SOCIAL_CONNECTIONS_OPEN, New<FocusParameter>());
  const auto frame = View<SocialConnectionsView>();
  // The lock holds from the request until the relations arrive.
  EXPECT_TRUE(frame->lock->Active());
  EXPECT_FALSE(frame->tabs->M_TabObjList.at(1)->Active());
  GiveRelations({});
  EXPECT_FALSE(frame->lock->Active());
  Press(frame->tabs->M_TabObjList.at(2));
  EXPECT_FALSE(View<FriendFunctionView>());
  EXPECT_FALSE(frame->lock->Active());
  GivePrivateChat();
  EXPECT_TRUE(TabStrip::GetRedPoint(frame->tabs).at(0)->Active());

  // The tab asks for the page once more, but the frame is closed before the answer, which must
  // then open nothing.
  Press(frame->tabs->M_TabObjList.at(0));
  Notify(N::SOCIAL_CONNECTIONS_CLOSE);
  GiveRelations({});
  EXPECT_FALSE(View<FriendFunctionView>());
}

TEST_F(FriendPage, AContactWhoseHeadWasTouchedCanBeTalkedToAgain) {
  const auto page = Open({}, {}, {.m_tab = 0, .m_fv = New<FriendVO>(FriendVO{.id = 8, .clan = 2})});
  const auto contact = page->lately->cells.at(0);
  // Touching the head ends the talk. The contact must not stay chosen, or the next press on it
  // would change nothing.
  Press(contact->face.head->Child(0));
  EXPECT_FALSE(page->talk->Node().Active());
  EXPECT_TRUE(page->noTalk->Active());
  Press(contact->toggle);
  EXPECT_TRUE(page->talk->Node().Active());
}

TEST_F(FriendPage, AnAnswerWithoutAFrameOpensNoPage) {
  Notify(N::FRIEND_FUNCTION_OPEN);
  // The relations were asked for without a frame, so there is nowhere to show the page.
  GiveRelations({});
  EXPECT_FALSE(View<FriendFunctionView>());
}

TEST_F(FriendPage, AWishPlaysBesideWhatElseIsOnTheScreen) {
  EnterScene();
  auto& layer = UIManager::GetCanvasLayer(CanvasLayerOption::UIEffect)->Node();
  // Shares the effect layer with the wish, whose end may clear its own node and nothing beside it.
  const auto other = SceneNode::Make("other", RefTo(&layer));
  Receive(ProtocolOut::CMD_ROLE_WISH_NOTIFY, Id{8}, "甲", Varint{1});
  Run(0.1f);
  EXPECT_EQ(layer.Find("FriendWish")->ChildCount(), 1);
  Run(5);
  EXPECT_EQ(layer.Find("FriendWish")->ChildCount(), 0);
  EXPECT_TRUE(other);
}

TEST_F(FriendPage, WishesAreShownInTurn) {
  // One friend with the default id 8, the sender of the first wish.
  GiveRelations({{}});
  Receive(ProtocolOut::CMD_ROLE_WISH, "甲", Id{8}, Varint{1}, Varint{30});
  Receive(ProtocolOut::CMD_ROLE_WISH, "乙", Id{9}, Varint{2}, Varint{104001});
  const auto window = View<FriendWishView>();
  EXPECT_TRUE(window->head->Child(0)->ActiveInScene());
  // The window is taken by the first wish, so this one waits behind the second.
  Receive(ProtocolOut::CMD_ROLE_WISH, "丙", Id{10}, Varint{1}, Varint{31});
  Run(1);
  Press(window->btnFlowers);
  Press(window->btnFlowers);
  // Flowers are sent as 2 and the egg as 1, together with the id of the one who made the wish.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_WISHTYPE, Id{8}, 2));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_WISHTYPE)) << "the second press isn't for the next wish";
  Receive(ProtocolOut::CMD_ROLE_WISHTYPE);
  EXPECT_EQ(Tips(), Localized(22500032, "甲", TextOf(22500031)));
  EXPECT_FALSE(window->head->Active());
  EXPECT_TRUE(window->prompt->GetText().starts_with("乙"));
  Press(window->btnFlowers);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_WISHTYPE)) << "nor is one that comes after the answer";
  // After a change of wish the buttons rest for a moment, and without this run the egg would not
  // be sent.
  Run(1);
  Press(window->btnEgg);
  Receive(ProtocolOut::CMD_ALERT_MSG, Varint{ErrorCode::ERR_FRIEND_WISH_ERROR});
  EXPECT_TRUE(window->prompt->GetText().starts_with("丙")) << "an expired wish gives way to the next";
  // Takes the tip of the refusal away, so that a later check reads its own.
  Tips();
  Receive(ProtocolOut::CMD_ROLE_WISH, "丁", Id{11}, Varint{1}, Varint{32});
  Run(1);
  Press(window->btnEgg);
  // Closing drops the third wish while its answer is under way, and the fourth moves up. The
  // refusal that follows belongs to the dropped one and must leave the fourth in place.
  Press(window->btnClose);
  Receive(ProtocolOut::CMD_ALERT_MSG, Varint{ErrorCode::ERR_FRIEND_WISH_ERROR});
  EXPECT_TRUE(window->prompt->GetText().starts_with("丁")) << "the refusal was for one that is gone";
  Tips();
  Press(window->btnClose);
  Run(1);
  EXPECT_FALSE(View<FriendWishView>());
  Receive(ProtocolOut::CMD_ROLE_WISH_NOTIFY, Id{8}, "甲", Varint{1});
  EXPECT_EQ(Tips(), Localized(22500033, "甲"));
}

TEST_F(FriendPage, TheNextWishBringsBackOneThatWasSweptAwayAndALostAnswerCanBeGivenAgain) {
  GiveRelations({{}});
  Receive(ProtocolOut::CMD_ROLE_WISH, "甲", Id{8}, Varint{1}, Varint{30});
  // This removes the window while its wish is still unanswered. The next wish has to open it
  // again.
  UIManager::CleanAllUIExcept();
  Run(1);
  Receive(ProtocolOut::CMD_ROLE_WISH, "甲", Id{8}, Varint{1}, Varint{35});
  const auto window = View<FriendWishView>();
  ASSERT_TRUE(window);
  // With no answer from the server the button must be released, so the second round sends the same
  // wish reply again.
  for (int press = 0; press < 2; ++press) {
    Run(1);
    Press(window->btnEgg);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_WISHTYPE, Id{8}, 1));
    AnyAsked::NoAnswer();
  }
  // Two wishes came and one is closed here, so the window stays for the other.
  Press(window->btnClose);
  Run(1);
  EXPECT_TRUE(window) << "each wish has its turn";
}

}  // namespace G::friendtest
