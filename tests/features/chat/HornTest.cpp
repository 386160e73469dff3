/*
 * Drives the loudspeaker input, the loudspeaker bar and the bullet input through their widgets,
 * and checks what they show and which command goes out. The input windows are opened by
 * notification and worked with Press and Type. The bar is reached either by a received line on
 * kHorn or by Post, which sends HORN_UI_SHOW directly. Tips and the Heard counters are read
 * between the steps, so the order of statements within a test matters.
 */
#include "engine/canvas/Ui.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/OwnNotes.h"
#include "features/chat/horn/BulletWordsMediator.h"
#include "features/chat/horn/ChatHornMediator.h"
#include "features/chat/horn/HornMediator.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemVO.h"
#include "features/role/RoleInfoProxy.h"
#include "tests/GiveItem.h"
#include "tests/features/chat/ChatTest.h"
#include "ui/Widgets.h"
#include "ui/input/PressEventTriggers.h"
#include "world/story/StoryMgr.h"

namespace G::ChatHornTests {

namespace N = NotificationConstant;

class ChatHornAndBullets : public ChatTest {
 protected:
  static constexpr int kHornItem = 104078;

  static Ref<ChatHornView> OpenInput() {
    Notify(N::CHAT_CHAT_HORN_SHOW);
    Run(0.5f);
    return View<ChatHornView>();
  }
  static void Post(const std::string& name, bool first = false) {
    Facade::SendAny(N::HORN_UI_SHOW, New<HornMediator::Post>(name, "好", first));
  }
  static bool Shows(const std::string& name) {
    // The view is looked up again at each poll, so the check follows whichever bar is open at that
    // moment.
    return Until([&] { return View<HornView>()->txtName->GetText() == "[" + name + "]"; }, 14);
  }
};

TEST_F(ChatHornAndBullets, ALoudspeakerLineNeedsTheItemATextAndTheLevel) {
  Heard clicked(N::CHAT_HORN_UI_SEND_CLICK);
  GiveRole({.level = 19});
  const auto window = OpenInput();
  // The bare call discards the tips gathered so far, so that the next check sees just what the
  // press raises.
  Tips();
  Press(window->sendBtn);
  EXPECT_TRUE(Tips().starts_with(TextOf(21800808)));
  EXPECT_EQ(clicked.Times(), 0);
  GiveItem(kHornItem, 7);
  EXPECT_EQ(window->hornCountText->GetText(), "7");
  Tips();
  Press(window->sendBtn);
  EXPECT_EQ(Tips(), TextOf(21800809));
  Type(window->inputField, "收徒");
  Press(window->sendBtn);
  EXPECT_EQ(Tips(), TextOf(12401016) + TextOf(21800310) + "20" + TextOf(21800311));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GM_MSG));
  GiveRole({.level = 20});
  Press(window->sendBtn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GM_MSG, kHorn, std::int64_t{0}, "收徒", 0, 0));
  // Three of the four presses got past the item check: the one without a text, the one at level 19
  // and the one that was sent. The notification therefore goes out before text and level are
  // checked.
  EXPECT_EQ(clicked.Times(), 3);
  EXPECT_FALSE(window);
}

TEST_F(ChatHornAndBullets, TheLoudspeakerInTheBagOpensTheInput) {
  GiveItem(kHornItem);
  Notify(N::SEND_USER_ITEM, New<UserItemVo>(kHornItem, 1, 8));
  Run(0.5f);
  EXPECT_TRUE(View<ChatHornView>());
}

TEST_F(ChatHornAndBullets, TypingIsCutAndAnInsertionThatDoesNotFitIsRefused) {
  const auto window = OpenInput();
  EXPECT_EQ(window->endNumberText->GetText(), TextOf(21800806));
  Type(window->inputField, std::string(61, 'a'));
  EXPECT_EQ(window->inputField->GetText(), std::string(60, 'a'));
  EXPECT_EQ(window->endNumberText->GetText(), TextOf(21800807) + "0");
  window->inputField->SetText(std::string(58, 'a'));
  // With 58 of the 60 places taken, #12 would need three and is refused whole, while #5 needs two
  // and just fits.
  for (const std::string key : {"12", "5"}) Notify(N::EXTENDED_CHAT_HORN_SET_INPUT_TEXT, ChatInsertion{1, key});
  EXPECT_EQ(window->inputField->GetText(), std::string(58, 'a') + "#5");
  EXPECT_EQ(OpenInput()->inputField->GetText(), "");
}

TEST_F(ChatHornAndBullets, TheSideButtonsOfTheLoudspeaker) {
  Heard panel(N::CHAT_CHAT_EXTENDED_SHOW), closed(N::CHAT_CHAT_EXTEND_CLOSE), sources(N::SHOW_GET_WAY_VIEW);
  const auto window = OpenInput();
  Press(window->speakerLongPressEventTrigger);
  EXPECT_EQ(Tips(), TextOf(40200003));
  Press(window->emotionBtn);
  EXPECT_EQ(panel.Take<ChatInputTargetUI>().at(0), ChatInputTargetUI::HORN_UI);
  Press(window->exitBtn);
  EXPECT_EQ(closed.Times(), 1);
  EXPECT_TRUE(Until([&] { return !window; }));
  Press(OpenInput()->stallBtn);
  EXPECT_EQ(sources.Take<List<int>>().at(0).at(0), kHornItem);
}

TEST_F(ChatHornAndBullets, AReceivedLineScrollsThroughTheBarWhichThenGoes) {
  GiveChat({.channel = kHorn, .text = "收徒"});
  const auto bar = View<HornView>();
  const auto line = bar->contentMask->Child(0);
  const auto& rect = line->NeedRect();
  EXPECT_EQ(bar->txtName->GetText() + line->Get<Text>()->GetText(), "[乙]收徒");
  // The anchor is at the middle of the line, so subtracting half the width gives its left edge.
  EXPECT_FLOAT_EQ(rect.Anchored().x - rect.Width() / 2, 450);
  EXPECT_LT(bar->Node().NeedRect().Anchored().y, 0) << "in sight";
  // While the flag is set the bar sits at y 1000, but its line keeps scrolling: at 40 units a
  // second it goes from 450 to about 250.
  StoryMgr::isPlayingCG = true;
  Run(5.2f);
  // The flag is static and not tied to this test, so it is cleared at once. No time runs before
  // the next check, which still finds the bar moved away.
  StoryMgr::isPlayingCG = false;
  EXPECT_EQ(bar->Node().NeedRect().Anchored().y, 1000);
  EXPECT_NEAR(rect.Anchored().x - rect.Width() / 2, 250, 8);
  // From 250 the line has to travel that distance and its own width before its right edge reaches
  // zero. The extra half second ends just before the bar goes.
  Run((250 + rect.Width()) / 40 + 0.5f);
  EXPECT_TRUE(line);
  Run(1);
  EXPECT_FALSE(bar);
}

TEST_F(ChatHornAndBullets, MessagesWaitForTheBarAndAnnouncementsGoFirst) {
  Post("一");
  Post("二");
  Post("三");
  ASSERT_TRUE(Shows("一"));
  // Posted while 一 shows and the other two wait, so the expected order proves that it passes the
  // queue and leaves the rest in sequence.
  Post("公告", true);
  for (const char* name : {"公告", "二", "三"}) ASSERT_TRUE(Shows(name)) << name;
}

TEST_F(ChatHornAndBullets, TheQueueEndsWithItsBarAndBeginnersSeeNone) {
  Post("一");
  Post("二");
  UIManager::HideUI(View<HornView>()->uiAssetName(), true, false);
  GiveRole({.level = 1});
  Post("三");
  EXPECT_FALSE(View<HornView>());
  GiveRole({.level = 2});
  Post("四");
  Settle();
  // Seeing 四 proves that neither 二, still queued when the bar was hidden, nor 三, posted at level
  // 1, was held over.
  EXPECT_EQ(View<HornView>()->txtName->GetText(), "[四]");
}

TEST_F(ChatHornAndBullets, TheBulletInputKeepsItsTextUntilItIsSent) {
  Heard panel(N::CHAT_CHAT_EXTENDED_SHOW);
  Notify(N::BULLET_WORDS_VIEW_SHOW);
  const auto window = View<BulletWordsView>();
  Press(window->m_btnSend);
  EXPECT_EQ(Tips(), TextOf(21800796));
  const std::string typed(28, 'a');
  Type(window->m_input, typed);
  // After 28 letters the term of three characters is refused and the one of two is taken.
  for (const std::string term : {"多谢了", "多谢"})
    Notify(N::EXTENDED_CHAT_MARRY_SET_INPUT_TEXT, ChatInsertion{2, term});
  Press(window->m_btnClose);
  EXPECT_FALSE(View<BulletWordsView>());
  Notify(N::BULLET_WORDS_VIEW_SHOW);
  // The reference from before the close still works: closing hides this window and keeps its text,
  // unlike the loudspeaker input, which opens empty.
  Press(window->m_btnSend);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GM_MSG, kNearby, std::int64_t{0}, typed + "多谢", 0, 0));
  EXPECT_EQ(window->m_input->GetText(), "");
  Press(window->m_btnFace);
  EXPECT_EQ(panel.Take<ChatInputTargetUI>().at(0), ChatInputTargetUI::MARRY_UI);

  EXPECT_TRUE(ChatInput::isByteCountValue(std::string(118, 'a') + "侠"));
  EXPECT_FALSE(ChatInput::isByteCountValue(std::string(119, 'a') + "侠"));
}

}  // namespace G::ChatHornTests
