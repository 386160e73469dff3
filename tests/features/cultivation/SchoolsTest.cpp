/*
 * Plays through the schools window, whose one view shows schools, life skills or training
 * depending on the page it is opened with. Server lists fill the proxy and the window redraws from
 * it, while buttons send requests that the tests compare field by field. Switching and resetting
 * ask in a message box first, so their requests leave only after its OK button. Rows are looked up
 * again after each change instead of being kept.
 */
#include "features/bosses/BossNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/schools/SchoolsMediator.h"
#include "features/items/ResourcePointType.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

// The server's lists: a count of two bytes, then the entries.
class Schools : public GameTest {
 protected:
  Schools() { GiveRole(); }
  static ByteArray Numbers(std::initializer_list<int> numbers) {
    ByteArray bytes;
    for (const int number : numbers) RequestWriter::Put(bytes, Varint{number});
    return bytes;
  }
  static Ref<SchoolsView> Open(const std::vector<int>& page) {
    Notify(NotificationConstant::SHOW_SKILLS_UI, List<int>(page));
    return View<SchoolsView>();
  }
  // Reads the list's data and not its row widgets, so it also covers entries that have no widget
  // on screen.
  static std::string Lines(const Ref<SchoolsView>& window) {
    std::string lines;
    for (const auto& entry : *window->list->GetDataProvider<Ptr<SchoolsEntry>>()) {
      lines += entry->name + " " + entry->level + "\n";
    }
    return lines;
  }
  // Settling first gives the list time to lay out its rows. The search goes by the index a row
  // shows, because the order of the found objects says nothing about their place in the list.
  static Ref<SchoolsItem> Row(int i) {
    Settle();
    return FirstWhere(World::FindAll<SchoolsItem>(), [i](const auto& row) { return row->DRect().Index == i; });
  }
};

TEST_F(Schools, PointsAreExchangedAndTheOtherSchoolIsChosenAfterAQuestion) {
  const auto window = Open({1});
  EXPECT_TRUE(window->txtEmpty->Node().Active());
  Receive(ProtocolOut::CMD_SCHOOL_PRE, std::int16_t{1}, Numbers({1101, 2, 0, 0}), Numbers({100, 11, 7, 8}),
          std::int16_t{0});
  // The server names only 1101, yet the school's other skill is listed as well, at level 0.
  EXPECT_EQ(Lines(window), TextOf(12010601) + " 2/5\n" + TextOf(12010603) + " 0/5\n");
  // Two levels at 5 points each are spent out of 100.
  EXPECT_EQ(window->facts.at(1)->GetText(), "流派点 90/100");
  Press(window->btnExchange);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SCHOOL_POINT, 1));
  Press(window->btnSwitch);
  // The question is still open, so nothing may have been sent yet.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_SCHOOL_SWITCH));
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SCHOOL_SWITCH, 12));
}

TEST_F(Schools, PointsRaiseASkillOfTheSchoolChosenLastAndComeBack) {
  const auto window = Open({1});
  // The packet names school 11 as current, and the switch that follows makes it 12. Skill 1201 at
  // level 2 has used 10 of the 14 points.
  Receive(ProtocolOut::CMD_SCHOOL_PRE, std::int16_t{1}, Numbers({1201, 2, 0, 0}), Numbers({14, 11, 7, 8}),
          std::int16_t{0});
  Receive(ProtocolOut::CMD_SCHOOL_SWITCH, Varint{12});
  EXPECT_EQ(Lines(window), TextOf(12010605) + " 2/5\n");
  EXPECT_FALSE(Row(0)->btnLearn->Node().Active()) << "4 points are left, and it costs 5";
  // One more point makes 15 - 10 = 5, just the price of the next level, and the button appears.
  Receive(ProtocolOut::CMD_SCHOOL_POINT, Numbers({15, 8, 8}));
  Press(Row(0)->btnLearn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SCHOOL_SKILL_UPDATE, 1201, std::uint8_t{1}));
  Press(Row(0)->btnReset);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SCHOOL_SKILL_UPDATE, 1201, std::uint8_t{2}));
}

TEST_F(Schools, LifeSkillsAreLearnedAndUsed) {
  // Making something needs a free bag cell. With one given, the refusal below comes from the
  // missing energy alone.
  GiveBagCells(1);
  const auto window = Open({8});
  Receive(ProtocolOut::CMD_LIFESKILL_PRE, std::int16_t{1}, Numbers({5, 3, 40, 5}), std::int16_t{1}, Numbers({51}));
  // Rows count from 0 and types from 1, so row 3 is type 4, not learned yet, and row 4 is type 5
  // from the packet.
  EXPECT_FALSE(Row(3)->btnMake->Node().Active());
  EXPECT_EQ(Row(4)->txtLevel->GetText(), "3级 40/60");
  Press(Row(3)->btnLearn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LIFESKILL_NEW, std::uint8_t{4}));
  Press(Row(4)->btnMake);
  EXPECT_EQ(Tips(), TextOf(21800560));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LIFESKILL_USE));
  GivePoint(ResourcePointType::ENERGY, 100);
  // With energy there, the same row can train and make. Training sends method 1 with a count of 1.
  Press(Row(4)->btnLearn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LIFESKILL_EXP, 5, std::uint8_t{1}, std::uint8_t{1}))
      << "there is nothing new to learn";
  Press(Row(4)->btnMake);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LIFESKILL_USE, 5));
  Notify(NotificationConstant::HIDE_SKILLS_UI);
  // The reference turns false once its window has been destroyed.
  EXPECT_FALSE(window);
}

TEST_F(Schools, TrainingTellsWhereItsPointsWent) {
  // Page 4 falls back to the school page until training data has arrived, so the window is opened
  // again after the packet.
  EXPECT_EQ(Open({4})->txtTitle->GetText(), TextOf(70002560)) << "who has no training sees his school";
  Receive(ProtocolOut::CMD_TRAIN_PRE, Numbers({9, 70, 4, 6}), std::int16_t{1}, Numbers({1, 2}), std::int16_t{0});
  const auto window = Open({4});
  EXPECT_EQ(Lines(window), "气血 2点\n");
  EXPECT_EQ(window->facts.at(1)->GetText(), "修炼经验 70");
  EXPECT_FALSE(window->btnExchange->Node().Active());

  // Another panel now covers the window; opening it with a new page must bring it back to the
  // front.
  Notify(NotificationConstant::OPEN_FIGHTBOSSMAINPANEL);
  EXPECT_NE(UIManager::getPeekView()->uiAssetName(), "SchoolsView");
  Open({8});
  EXPECT_EQ(UIManager::getPeekView()->uiAssetName(), "SchoolsView");
}

}  // namespace G
