/*
 * Checks the assistant's list of questions, its answers, and the window that joins the two. The
 * panels are shown first and then filled by a notification that carries their node, so the order
 * of these two steps matters.
 */
#include "config/records/ElfSubTitlePo.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/unlock/ElfAnswerPanel.h"
#include "hud/unlock/ElfMediator.h"
#include "hud/unlock/ElfQuestionPanel.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"

namespace G {

class ElfPanels : public GameTest {};

TEST_F(ElfPanels, AQuestionOfTheChosenTopicIsAskedByItsFirstKey) {
  GiveRole({.level = 20});
  const auto panel =
      UIManager::ShowUI<Panel_Question_Elf>({.path = Panel_Question_Elf::kTemplate, .layer = CanvasLayerOption::Quit});
  Notify(NotificationConstant::ELFVIEW_QUESTION_OPEN, RefTo(&panel->Node()));
  EXPECT_EQ(panel->Node().AllBelow<Toggle_Left_Elf>().size(), 3u);
  EXPECT_EQ(panel->Node().AllBelow<Toggle_Right_Elf>().size(), 2u);
  // Picking the second topic replaces the questions on the right, so the question pressed below
  // belongs to that topic. It is sent as the first of its keys, not as the text on the button.
  Press(panel->List_Toggle_Left.at(1));
  Heard asked(NotificationConstant::ELFVIEW_OPEN);
  Press(panel->Node().Below<Toggle_Right_Elf>());
  EXPECT_EQ(asked.Take<std::string>(), std::vector<std::string>{"帮贡"});
}

TEST_F(ElfPanels, AQuestionIsAnsweredInTheAssistantsWindow) {
  GiveRole({.level = 20});
  Notify(NotificationConstant::ELFVIEW_OPEN);
  Run(0.5f);
  const auto window = View<ElfView>();
  Press(window->Node().Below<Toggle_Right_Elf>());
  EXPECT_TRUE(window->pages.at(ElfView::kAnswers)->Active());
  const auto said = window->Node().AllBelow<Item_Dialoge_Elf>();
  // One press gives two lines, the player's question and then the reply.
  ASSERT_EQ(said.size(), 2u);
  EXPECT_EQ(said.at(0)->Text_Des->GetText(), "战力");
  Press(window->btnClose);
  Run(0.5f);
  EXPECT_FALSE(View<ElfView>());
}

TEST_F(ElfPanels, OnlyTheAssistantsLinesGetValues) {
  GiveRole();
  // The question is "{0}" as well, so both lines hold the same placeholder. It must stay as typed
  // in the question and become the role's name in the reply, where the escaped brackets turn into
  // a real link.
  GiveTable<ElfSubTitlePo>(R"([1,"","","1|100","{0}","{0}&lt;href=9.10001&gt;!&lt;/href&gt;"])");
  const auto panel = UIManager::ShowUI<Panel_Answer_Elf>({.path = Panel_Answer_Elf::kTemplate});
  Notify(NotificationConstant::ELFVIEW_ANSWER_OPEN, ElfAnswers{RefTo(&panel->Node()), "{0}"});
  const auto bubbles = panel->Grid->AllBelow<Item_Dialoge_Elf>();
  ASSERT_EQ(bubbles.size(), 2u);
  EXPECT_EQ(bubbles.at(0)->Text_Des->GetText(), "{0}");
  EXPECT_EQ(bubbles.at(1)->Text_Des->GetText(), "云中鹤<href=9.10001>!</href>");
  EXPECT_EQ(bubbles.at(0)->BG->Rect()->Width(), 50);
  EXPECT_EQ(bubbles.at(1)->BG->Rect()->Width(), 621);
  // Two lines of 23 + 16 + 50 + 5 = 94 each, 188 in total.
  EXPECT_NEAR(panel->Grid->Rect()->Height(), 2 * (23 + 16 + 50 + 5), 0.01);
}

}  // namespace G
