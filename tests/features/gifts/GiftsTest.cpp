/*
 * Drives the gift window from the choice of a recipient and an item to the messages that spend the
 * gift. A friendship gift first sends a friend check and is spent on the reply, while a popularity
 * gift is spent at once. The tests share the three online friends and the stocked bag that the
 * constructor sets up. The helpers find the open window through View, so Open has to run before
 * AmountAfter.
 */
#include "config/records/NewItemPo.h"
#include "engine/canvas/Ui.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatMarkup.h"
#include "features/chat/ChatNotes.h"
#include "features/friends/FriendNotes.h"
#include "features/gifts/SendGiftsNotice.h"
#include "features/gifts/SendGiftsProxy.h"
#include "features/gifts/window/SendGiftsView.h"
#include "framework/Facade.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/features/friends/FriendTest.h"
#include "ui/UiNotes.h"
#include "ui/keyboard/SmallKeyboardKeyValue.h"
#include "ui/keyboard/SmallKeyboardMediator.h"
#include "ui/tabs/TabStrip.h"
#include "util/Lists.h"

namespace G::friendtest {

// The player is a man; friends 5, 6 and 7 are women, and online.
class GiftGiving : public FriendTest {
 protected:
  using enum SmallKeyboardKeyValue::KeyValue;
  static constexpr int kWine = 104011, kBeans = 104012, kBlossom = 104021;

  GiftGiving() {
    EnterScene();
    GiveRelations({{.id = 5}, {.id = 6}, {.id = 7}});
    GiveItem(kWine, 2);
    GiveItem(kBeans, 150);
    GiveItem(kBlossom, 5);
    // Drops whatever tips the setup raised, so that a test reads its own.
    Tips();
  }

  // A friend given by id comes first in the list of recipients: 6 gives the order 6, 5, 7. With 0
  // an empty value is sent and the order is 5, 6, 7.
  static Ref<SendGiftsView> Open(Id id = 0) {
    Notify(N::ROLE_OPERATION_VIEW_OPEN_SEND_GIFTS_VIEW, id ? Any(Friends().SearchOneFriendInfo(id)) : Any());
    return View<SendGiftsView>();
  }
  static Ref<SendGiftsView> OpenWithBeans(Id id) {
    const auto window = Open(id);
    // Page 1 holds the wine in row 0 and the beans in row 1; the blossom is on page 0.
    Press(window->pages[1].rows.at(1)->toggle);
    return window;
  }
  static std::string AmountAfter(std::initializer_list<SmallKeyboardKeyValue::KeyValue> keys) {
    for (const auto key : keys) NoteSender::SendAny(N::SMALL_KEYBOARD_VIEW_SEND, key, "ZengSongLiWu");
    Settle();
    return View<SendGiftsView>()->amount->GetText();
  }
  static std::string TipOf(const Ref<Button>& button) {
    Press(button);
    return Tips();
  }
};

TEST_F(GiftGiving, AFriendGiftWaitsForTheFriendCheck) {
  const auto window = OpenWithBeans(6);
  EXPECT_EQ(window->recipientRows.at(0)->title->GetText(), NameOf(6));
  EXPECT_EQ(window->pages[1].rows.at(1)->count->GetText(), "150");
  EXPECT_TRUE(window->pages[1].rows.at(2)->mask->Active());
  // The leading zero leaves the amount at 0, and then it goes 1, 12, 120. Each of these three new
  // amounts asks the server about the limits, while going back to 12 asks nothing.
  EXPECT_EQ(AmountAfter({Zero, One, Two, Zero}), "120");
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ITEM_PLUS, Id{6}, kBeans));
  EXPECT_EQ(AmountAfter({Back, Sure}), "12");
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FRIEND_ITEM_PLUS));
  // The gain is shown for the whole amount: 12 beans give 96, or 8 apiece.
  EXPECT_EQ(window->friendly->GetText(), TextOf(21801678) + "96");

  Press(window->btnSend);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_IS_HISFRIEND, Id{6}));
  // A reply of 0 puts up a question instead of spending the gift. Cancelling sends nothing;
  // agreeing, as below, spends it.
  Receive(ProtocolOut::CMD_FRIEND_IS_HISFRIEND, Id{6}, Byte{0});
  Press(View<MessageBoxView>()->btnCancle);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FRIEND_ITEM_COST));

  Press(window->btnMinus);
  Type(window->message, "愿君多采撷");
  Press(window->btnSend);
  Receive(ProtocolOut::CMD_FRIEND_IS_HISFRIEND, Id{6}, Byte{0});
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ITEM_COST, kBeans, 11, Id{6}));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GM_MSG)) << "the gift may be refused";
  Tips();
  EXPECT_EQ(TipOf(window->btnSend), TextOf(22500103)) << "as many again would go";
  // The server's refusal ends the wait for the first 11 beans, so the next press on send is taken
  // again.
  ErrorCode::CheckError(ErrorCode::ERR_ITEM_SEND_SURPASS);

  Press(window->btnSend);
  // The reply comes twice for a single check, and the gift must still be spent once.
  for (int i = 0; i < 2; ++i) Receive(ProtocolOut::CMD_FRIEND_IS_HISFRIEND, Id{6}, Byte{1});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ITEM_COST, kBeans, 11, Id{6}));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FRIEND_ITEM_COST));
  // 150 - 11 = 139 beans left in the bag show that the gift went through, and the message now
  // follows as chat.
  GiveItem(kBeans, 139, 2);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GM_MSG, 1010, Id{6}, "愿君多采撷", 0, ByteArray().WriteBytes("")));
}

TEST_F(GiftGiving, APopularityGiftGoesAtOnceAndIsTheOneThatItsPageShows) {
  const auto window = Open(7);
  Press(window->tabs->M_TabObjList.at(0));
  Press(window->tabs->M_TabObjList.at(1));
  Press(window->pages[1].rows.at(1)->toggle);
  // No row on page 0 is pressed. The beans chosen on page 1 must not go in place of the blossom
  // that page 0 shows.
  Press(window->tabs->M_TabObjList.at(0));
  EXPECT_EQ(window->pages[0].rows.at(0)->gain->GetText(), TextOf(21801673) + "3");
  // 3 is within the 5 owned but 39 is not, so the second digit is dropped and a tip raised.
  EXPECT_EQ(AmountAfter({Three, Nine}), "3");
  EXPECT_EQ(Tips(), "数量不能超过拥有的数量");
  Press(window->btnSend);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ITEM_COST, kBlossom, 3, Id{7}));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FRIEND_IS_HISFRIEND) || SentCommand(ProtocolIn::CMD_FRIEND_ITEM_PLUS));
}

TEST_F(GiftGiving, WhatChangesTheBagLeavesTheChoice) {
  const auto window = OpenWithBeans(0);
  Press(window->recipientRows.at(1)->toggle);
  AmountAfter({Nine});
  GiveItem(kWine, 1);  // loot
  // More beans in the bag must not disturb the chosen amount, which happens to be nine as well.
  // The returned value lets TakeItem remove them below.
  const int given = GiveItem(kBeans, 9);
  Notify(N::REFRESH_SEND_GIFTS_VIEW);
  EXPECT_EQ(window->pages[1].rows.at(0)->count->GetText(), "3");
  EXPECT_EQ(window->amount->GetText(), "9");
  ForgetSent();
  Press(window->btnSend);
  Receive(ProtocolOut::CMD_FRIEND_IS_HISFRIEND, Id{6}, Byte{1});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ITEM_COST, kBeans, 9, Id{6}));
  // Nine beans leave, as many as were sent, and the amount starts again from 0.
  TakeItem(given);
  EXPECT_EQ(window->amount->GetText(), "0");
  AmountAfter({Two});
  Press(window->btnSend);
  // Two checks have gone out since ForgetSent, one for the nine beans and one for the two.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_IS_HISFRIEND, Id{6}) &&
              WasSent(ProtocolIn::CMD_FRIEND_IS_HISFRIEND, Id{6}));
  RemoveFriend(Friends().M_OnLineFriend, 6);
  // The second refresh starts with the recipient already gone, and must not settle on the next
  // friend in the list either.
  for (int i = 0; i < 2; ++i) Notify(N::REFRESH_SEND_GIFTS_VIEW);
  EXPECT_EQ(TipOf(window->btnSend), TextOf(21801683)) << "nobody else gets it";
}

TEST_F(GiftGiving, TwoThatWaitForTheirAnswersGoToTheirOwnRecipients) {
  const auto window = OpenWithBeans(5);
  for (const int row : {0, 1}) {
    Press(window->recipientRows.at(row)->toggle);
    // The amount starts afresh with each recipient: after the 1 for friend 5, typing 2 gives 2 and
    // not 12.
    AmountAfter({row == 0 ? One : Two});
    Press(window->btnSend);
  }
  ForgetSent();
  // The answers come in reverse order, so a waiting gift has to be found by the id in the reply
  // and not by its turn.
  Receive(ProtocolOut::CMD_FRIEND_IS_HISFRIEND, Id{6}, Byte{1});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ITEM_COST, kBeans, 2, Id{6}));
  Receive(ProtocolOut::CMD_FRIEND_IS_HISFRIEND, Id{5}, Byte{1});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ITEM_COST, kBeans, 1, Id{5}));
}

TEST_F(GiftGiving, TheAmountIsTypedOnTheKeypad) {
  const auto window = OpenWithBeans(6);
  Press(window->btnAmount);
  const auto keys = View<SmallKeyboardView>()->Node().AllBelow<SmallKeyView>();
  for (const char* digit : {"4", "2"})
    Press(FirstWhere(keys, [&](const auto& key) { return key->m_textKey->GetText() == digit; })->m_btnClickKey);
  EXPECT_EQ(window->amount->GetText(), "42");
}

TEST_F(GiftGiving, RefusesWhatCannotBeSent) {
  const auto window = Open(5);
  EXPECT_EQ(TipOf(window->btnSend), TextOf(21801680));
  EXPECT_EQ(TipOf(window->btnMinus), TextOf(21801679));
  AmountAfter({Two});
  EXPECT_EQ(TipOf(window->btnPlus), TextOf(70002201));
  EXPECT_EQ(TipOf(window->btnSend), TextOf(21801682));

  Press(window->pages[1].rows.at(1)->toggle);
  Press(window->btnPlus);
  // Changes the friend's record in place, so that sex alone sets this gift of beans apart from one
  // that would go.
  Friends().SearchOneFriendInfo(5)->sex = 1;
  EXPECT_EQ(TipOf(window->btnSend), TextOf(21801681));

  Press(window->pages[1].rows.at(0)->toggle);
  Press(window->btnPlus);
  // The wine passes the check that stopped the beans. The online list is emptied without a
  // refresh, so the refusal has to come from a look at the list on sending.
  Friends().M_OnLineFriend.clear();
  EXPECT_EQ(TipOf(window->btnSend), TextOf(22500328));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FRIEND_IS_HISFRIEND));
}

TEST_F(GiftGiving, HoldsTheChosenRecipientToTheLimits) {
  const auto window = OpenWithBeans(6);
  Press(window->recipientRows.at(2)->toggle);
  // Each row holds the used and received counts and the tip they bring, 0 for none. At 19 and 9
  // one more fits and the amount stays 1. At 20 used it falls to 0, and when 10 are received as
  // well, 22500329 is the tip that shows.
  for (const auto& [used, received, tip] : {std::tuple(19, 9, 0), {20, 9, 22500330}, {20, 10, 22500329}}) {
    Press(window->btnPlus);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ITEM_PLUS, Id{7}, kBeans));
    Receive(ProtocolOut::CMD_FRIEND_ITEM_PLUS, Id{7}, Varint{kBeans}, static_cast<Short>(used),
            static_cast<Short>(received));
    EXPECT_EQ(window->amount->GetText(), tip ? "0" : "1");
    EXPECT_EQ(Tips(), tip ? TextOf(tip) : "");
  }
  Press(window->btnPlus);
  // Friend 7 is the one chosen, so full limits for friend 6 must neither lower the amount nor
  // raise a tip.
  Receive(ProtocolOut::CMD_FRIEND_ITEM_PLUS, Id{6}, Varint{kBeans}, Short{20}, Short{10});
  Press(window->btnMinus);
  EXPECT_EQ(Tips(), "") << "the last friend's limits";
  for (int i = 0; i < 3; ++i) {
    constexpr int kFinger = 0;
    // Pressing and releasing by hand puts the taps 0.1 seconds apart. The minus above left 0, so
    // three taps make 3.
    engine::Ui::Press(RefTo(&window->btnPlus->Node()), kFinger);
    engine::Ui::Release(RefTo(&window->btnPlus->Node()), kFinger);
    Run(0.1f);
  }
  EXPECT_EQ(window->amount->GetText(), "3") << "quick taps count, though each asks the server";
}

TEST_F(GiftGiving, TheRecipientsFollowTheOnlineFriends) {
  auto window = Open(6);
  RemoveFriend(Friends().M_OnLineFriend, 6);
  Notify(N::REFRESH_SEND_GIFTS_VIEW);
  EXPECT_EQ(window->recipientRows.size(), 2u);
  // The row's node must leave its parent too, and not just the list of rows.
  EXPECT_EQ(window->recipientRows.at(0)->Node().Parent()->ChildCount(), 2);

  Press(window->btnClose);
  window = Open();
  EXPECT_EQ(window->recipientRows.at(0)->title->GetText(), NameOf(5));

  Press(window->btnClose);
  Friends().M_OnLineFriend.clear();
  window = Open();
  EXPECT_EQ(Tips(), TextOf(21801677));
  EXPECT_EQ(TipOf(window->btnPlus), TextOf(21801683));
}

TEST_F(GiftGiving, TheMessageIsLimitedAndFiltered) {
  const auto window = OpenWithBeans(5);
  const auto insert = [](int kind, std::string text) {
    Notify(N::EXTENDED_CHAT_SEND_GIFT_INPUT_TEXT, ChatInsertion{kind, text});
  };
  const std::string start = "外挂" + std::string(113, 'a');
  insert(ChatInput::kText, start);
  insert(ChatInput::kEmotion, "12");
  // The text is full once the emotion is in, so one more letter is turned away with a tip that
  // names 60.
  insert(ChatInput::kText, "b");
  EXPECT_EQ(window->message->GetText(), start + "#12" + std::string(ChatMarkup::kCodeEnd));
  EXPECT_EQ(Tips(), Localized(21800797, 60));

  // Sets an amount, so that the filtered word at the start of the message is what holds the gift
  // back.
  Press(window->btnPlus);
  Press(window->btnSend);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FRIEND_IS_HISFRIEND));
}

TEST_F(GiftGiving, AReceivedGiftIsShownAndFadesAway) {
  Receive(ProtocolOut::CMD_ITEM_FZONE_RECEIVE, Varint{999}, Varint{1}, "无名");
  EXPECT_FALSE(View<SendGiftsNotice>());
  Receive(ProtocolOut::CMD_ITEM_FZONE_RECEIVE, Varint{kBlossom}, Varint{12}, "阿朱");
  const auto notice = View<SendGiftsNotice>();
  EXPECT_EQ(notice->senderName->GetText(), "阿朱");
  EXPECT_EQ(notice->value->GetText(), "送给你桃花枝x12");
  // The notice is still opaque after 1.5 seconds, transparent by 5.5 and closed by 6.5.
  Run(1.5f);
  EXPECT_EQ(notice->value->GetColor().a, 1);
  Run(4);
  EXPECT_EQ(notice->value->GetColor().a, 0);
  Run(1);
  EXPECT_FALSE(notice);
}

}  // namespace G::friendtest
