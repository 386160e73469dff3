/*
 * Covers three features with one pattern: the server's data goes in, the player acts, and the
 * checks look at texts, tips and what was sent. The limited offer uses typed messages and has to
 * start its own time on the first look; the wheel and the questionnaire use numbered commands
 * whose fields are written one after another, so the order of the Varint arguments is part of what
 * is tested. The wheel tests also look at the proxy without a window, since its state must hold
 * whether or not one is open. Several tests send the same kind of message twice, to show that old
 * answers, effects or results don't survive the change.
 */
#include "config/records/QuestionNairePo.h"
#include "features/chat/ChatProxy.h"
#include "features/games/GameNotes.h"
#include "features/games/LuckyChanceProxy.h"
#include "features/games/LuckyRoundTableProxy.h"
#include "features/games/QuestionnaireProxy.h"
#include "features/games/luckychance/LuckyChanceView.h"
#include "features/games/survey/QuestionnaireMediator.h"
#include "features/games/wheel/LuckyRoundTableMediator.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveTables.h"
#include "tests/features/games/DrawsTest.h"

namespace G::rewardstest {

class LuckyOffer : public PaidRewardsTest {
 protected:
  static Ref<LuckyChanceView> Open(int id, int seconds) {
    Receive(msg::S2CRefreshLuckyChance{.plusTime = seconds, .luckyChanceId = id});
    Notify(N::SHOW_LUCKYCHANCE_VIEW);
    return View<LuckyChanceView>();
  }
  // Gives price, original price and then id x number / quality for the awards, as in "101002x5/3".
  // The quality is the last character of the image's name minus '0', so it works for a single
  // digit.
  static std::string Offer(const LuckyChanceView& view) {
    std::string offer = Seen(view.texPrice) + " " + Seen(view.texOriginalPrice);
    for (const auto& cell : view.Node().AllBelow<LuckyChanceAwardItem>())
      offer +=
          Format(" {0}x{1}/{2}", cell->itemCell->itemPo->id, Seen(cell->texNum), Seen(cell->imgQuality).back() - '0');
    return offer;
  }
};

TEST_F(LuckyOffer, TheFirstLookStartsItsTime) {
  // Offer id 0 stands for no offer: a tip appears and no window.
  EXPECT_FALSE(Open(0, 0));
  EXPECT_EQ(Tips(), "当前没有江湖奇缘");
  // No time runs yet for this offer, so showing it has to send the request that starts the time.
  const auto view = Open(1, 0);
  EXPECT_TRUE(Sent<msg::C2SOpenLuckyChance>());
  EXPECT_EQ(Offer(*view), "128 原价:648元 101002x5/3 102003x20/4 101007x1/5");
  Run(1);
  // Kept to see it die: the first award goes from quality 3 to quality 2 with the next offer, and
  // the effect on its cell must not be left behind on the reused window.
  const auto glow = view->awardItemCells.front()->effectRoot->Child(0);
  ASSERT_TRUE(glow);

  // An hour shows as 01:00:00, and one second later the hour part is gone and 59:59 remains. As
  // this offer's time already runs, the open window must not ask for a start again.
  Receive(msg::S2CRefreshLuckyChance{.plusTime = 3600, .luckyChanceId = 2});
  EXPECT_EQ(Seen(view->texEndTimer), "<color=#9EFF8E>01:00:00</color>后江湖机缘关闭");
  Run(1);
  EXPECT_EQ(Seen(view->texEndTimer), "<color=#9EFF8E>59:59</color>后江湖机缘关闭");
  EXPECT_EQ(Offer(*view), "6 原价:30元 102001x10/2 104011x3/2");
  EXPECT_FALSE(glow) << "of a better item";
  EXPECT_FALSE(Sent<msg::C2SOpenLuckyChance>());
  Receive(msg::S2CRefreshLuckyChance{.plusTime = 0, .luckyChanceId = 1});
  EXPECT_TRUE(Sent<msg::C2SOpenLuckyChance>()) << "that of the new day, before the same eyes";

  HvsdkGameHandler::Sdk = {};  // or the logout waits for the channel
  LogOut();
  Run(2);
  EXPECT_EQ(LuckyChanceProxy::Instance().endTimer, 0);
}

TEST_F(LuckyOffer, IsOrderedOnceInAWhileUntilTheServerClosesIt) {
  const auto view = Open(1, 600);
  EXPECT_FALSE(Sent<msg::C2SOpenLuckyChance>());
  Press(view->btnBuy);
  EXPECT_EQ(OrderedKey(), 9001);
  // A second order within 15 seconds is refused with a tip. OrderedKey hands out an order once, so
  // the 0 below means that no new one was made.
  Press(view->btnBuy);
  EXPECT_EQ(Tips(), Format(TextOf(22200077), 15));
  EXPECT_EQ(OrderedKey(), 0);
  // One second more than the wait, after which the same offer can be ordered again.
  Run(16);
  Press(view->btnBuy);
  EXPECT_EQ(OrderedKey(), 9001);

  // Code 1 leaves the window open but makes a press answer that the offer has expired; code 2
  // reports the purchase and closes the window.
  Receive(msg::S2CCloseLuckyChance{1});
  Press(view->btnBuy);
  EXPECT_EQ(Tips(), "本次商品已到期！");
  Receive(msg::S2CCloseLuckyChance{2});
  EXPECT_EQ(Tips(), "江湖机缘购买成功");
  EXPECT_FALSE(view);
}

class LuckyWheel : public DrawsTest {
 protected:
  // The leading 1 says that the wheel is open. The draws made, the rate drawn and the exchanges
  // follow in the order in which the proxy reads them.
  static void Tell(int draws, int rate, int exchanges = 0) {
    Receive(ProtocolOut::CMD_LUCKYWHEEL_INFO, Varint{1}, Varint{draws}, Varint{rate}, Varint{exchanges});
  }
  // The info must come first, as the window is for a wheel that is open; 0 draws leave it ready to
  // turn.
  static Ref<LuckyRoundTableView> Open() {
    Tell(0, 0);
    Notify(N::LUCKY_ROUND_TABLE_OPEN);
    return View<LuckyRoundTableView>();
  }
};

TEST_F(LuckyWheel, KeepsWhatTheServerTellsAndTurnsOnce) {
  const auto wheel = LuckyRoundTableProxy::Instance();
  // Puts the four values into one string, so a check also proves that a message left the other
  // values alone.
  const auto state = [&] {
    return Format("{0} {1} {2} {3}", int{wheel->open}, wheel->drawTime, wheel->drawSlot, wheel->exchangeNum);
  };
  wheel->requestDraw();
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LUCKYWHEEL_START));
  const auto& chat = ChatProxy::Instance()->chatPoList;
  const auto lines = chat.size();
  // The rate 20 belongs to slot 2, and the answer to a draw changes nothing but the slot. The 7
  // fits no slot and leaves it at 2. The two answers together add a single line to the chat.
  Receive(ProtocolOut::CMD_LUCKYWHEEL_START, Varint{20});
  EXPECT_EQ(state(), "0 0 2 0");
  Receive(ProtocolOut::CMD_LUCKYWHEEL_START, Varint{7});
  ASSERT_EQ(chat.size(), lines + 1);
  EXPECT_EQ(chat.back()->message, TextOf(22500008));

  Tell(3, 60, 4);
  EXPECT_EQ(state(), "1 3 5 4");
  // Three draws are already on record, so the proxy gives a tip itself and sends no request.
  wheel->requestDraw();
  EXPECT_EQ(Tips(), TextOf(22500063));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LUCKYWHEEL_START));
  // A closed wheel comes as a lone 0 without further fields. The proxy clears the open flag and
  // keeps the numbers it had.
  Receive(ProtocolOut::CMD_LUCKYWHEEL_INFO, Varint{0});
  EXPECT_EQ(state(), "0 3 5 4");
}

TEST_F(LuckyWheel, RunsToThePrizeThatWasDrawn) {
  const auto view = Open();
  EXPECT_EQ(Seen(view->slots.at(0)) + Seen(view->slots.at(4)), TextOf(70002695) + "返50%");
  Run(0.5f);
  Press(view->btnDraw);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LUCKYWHEEL_START));
  // Rate 50 is slot 4, which ends with the pointer at 180 degrees. The info arrives right behind
  // the answer, yet the prize must stay hidden until the turn is over.
  Receive(ProtocolOut::CMD_LUCKYWHEEL_START, Varint{50});
  Tell(1, 50);
  EXPECT_FALSE(view->result->IsLive());
  Run(3.5f);
  EXPECT_EQ(Seen(view->result), Format(TextOf(70002697), "返50%"));
  EXPECT_NEAR(view->pointer->Transform().LocalEuler().z, 180, 0.1f);
  EXPECT_EQ(Seen(view->txtDraw), TextOf(21800821)) << "which the prize waits for";
  // One exchange means the prize was collected, so the button goes. The next message, with 0
  // draws, brings the window back to its first state.
  Tell(1, 50, 1);
  EXPECT_FALSE(view->btnDraw->IsLive());
  Tell(0, 0);
  EXPECT_EQ(Seen(view->txtDraw) + Seen(view->rule), TextOf(21900261) + TextOf(21900262)) << "of the next week";
  EXPECT_FALSE(view->result->IsLive());
}

TEST_F(LuckyWheel, ShowsAPrizeWhoseDrawWentDownWithTheLine) {
  const auto view = Open();
  Run(0.5f);
  Press(view->btnDraw);
  // The answer to the draw never comes, and the info alone tells of it. The prize must then show
  // almost at once, as there is no turn to wait for.
  Tell(1, 50);
  Run(0.1f);
  EXPECT_EQ(Seen(view->result), Format(TextOf(70002697), "返50%"));
  EXPECT_EQ(Seen(view->txtDraw), TextOf(21800821)) << "which the prize waits for";
}

class Questionnaire : public DrawsTest {};

TEST_F(Questionnaire, WaitsUntilTheServerHasTheAnswers) {
  auto& survey = QuestionnaireProxy::Instance();
  const int& changes = SystemOpenProxy::Instance()->StateChangeTime;
  // A copy of the counter, whereas changes is a reference and follows it. Going from group 4 to 5
  // leaves the questionnaire visible, so the two messages count as one change.
  const int before = changes;
  Receive(ProtocolOut::CMD_QUESTIONNAIRE_CURRENT_GROUPID, Varint{4});
  Receive(ProtocolOut::CMD_QUESTIONNAIRE_CURRENT_GROUPID, Varint{5});
  EXPECT_TRUE(survey.IsShow());
  EXPECT_EQ(changes, before + 1);

  OrderedMap<int, std::string> answers;
  answers.Add(9, "好");
  survey.RequestData(answers);
  Settle();
  const auto bytes = SentCommand(ProtocolIn::CMD_QUESTIONNAIRE_COMMIT);
  // Four little-endian integers and a text: group 5, 1 answer, question 9 (octal 11), 3 bytes of
  // UTF-8. That makes 4 x 4 + 3 = 19 bytes, and the length must be given because the zeros would
  // otherwise end the string.
  EXPECT_EQ(bytes->ToArray().substr(bytes->Position()), std::string("\5\0\0\0\1\0\0\0\11\0\0\0\3\0\0\0好", 19));
  Receive(ProtocolOut::CMD_QUESTIONNAIRE_COMMIT);
  EXPECT_FALSE(survey.IsShow());
  EXPECT_EQ(changes, before + 2);
}

TEST_F(Questionnaire, IsSentOnceEachQuestionHasItsAnswer) {
  // The first number is the question, the second its group. Questions 1 and 2 have choices, 3 is
  // answered by typing, and 4 belongs to group 7. Group 9 has no question and so opens no form.
  GiveTable<QuestionNairePo>(
      R"([1, 1, 0, 1, 0, "论剑切磋|闯荡副本|帮会同乐|游历山水"], [2, 1, 0, 1, 0, "太快|正好|太慢"],
                                [3, 1, 0, 2, 0], [4, 7, 0, 2, 0])");
  Receive(ProtocolOut::CMD_QUESTIONNAIRE_CURRENT_GROUPID, Varint{9});
  Notify(N::WELFARE_QUESTIONNAIREOPEN);
  EXPECT_EQ(Tips(), TextOf(70002705)) << "a form without questions";
  Receive(ProtocolOut::CMD_QUESTIONNAIRE_CURRENT_GROUPID, Varint{1});
  Notify(N::WELFARE_QUESTIONNAIREOPEN);
  const auto view = View<QuestionnaireView>();
  const auto questions = view->questions->AllBelow<QuestionnaireItem>();
  // This choice is made for group 1 and must be lost once the form has been through group 7, or it
  // would be sent for a question it wasn't given to.
  Press(questions.at(0)->choices.at(1));
  Receive(ProtocolOut::CMD_QUESTIONNAIRE_CURRENT_GROUPID, Varint{7});
  Press(view->btnSend);
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_QUESTIONNAIRE_COMMIT)) << "these were the answers to other questions";
  Receive(ProtocolOut::CMD_QUESTIONNAIRE_CURRENT_GROUPID, Varint{1});
  Press(view->btnSend);
  EXPECT_FALSE(questions.at(0)->choices.at(1)->IsOn());
  Press(questions.at(0)->choices.at(1));
  // Two presses on one question: the later choice replaces the earlier, so 太慢 is what gets sent.
  Press(questions.at(1)->choices.at(0));
  Press(questions.at(1)->choices.at(2));
  Press(view->btnSend);
  // The tip names 3, the typed question that still lacks its answer, and the form stays open for
  // it.
  EXPECT_EQ(Tips(), Format(TextOf(70002698), 3));
  Type(questions.at(2)->input, "无");
  Press(view->btnSend);
  const auto sent = SentCommand(ProtocolIn::CMD_QUESTIONNAIRE_COMMIT);
  EXPECT_EQ(std::pair(sent->ReadInt(), sent->ReadInt()), std::pair(1, 3));
  for (const auto& [id, answer] : {std::pair(1, "闯荡副本"), {2, "太慢"}, {3, "无"}}) {
    EXPECT_EQ(sent->ReadInt(), id);
    EXPECT_EQ(sent->ReadBytes(), answer);
  }
  Receive(ProtocolOut::CMD_QUESTIONNAIRE_COMMIT);
  EXPECT_TRUE(Until([&] { return !view; }));
}

}  // namespace G::rewardstest
