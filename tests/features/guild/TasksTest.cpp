/*
 * Opens the board of guild tasks and feeds it task lists, held tasks and chest prizes, comparing
 * what it shows and which requests its buttons send. The fixture joins a guild first, and Board()
 * opens the window through its notification. The same data lights the red dot 3441, so some tests
 * check it beside the board. The last test leaves the board and follows the dividend from its
 * request to the sums in GangProfitProxy.
 */
#include "engine/assets/Sprite.h"
#include "engine/widgets/Slider.h"
#include "features/guild/GangProfitProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangTaskProxy.h"
#include "features/guild/tasks/NewGangTaskMediator.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ChestItem.h"
#include "features/items/widgets/ItemIconCell.h"
#include "net/wire/ProtocolOut.h"
#include "tests/features/guild/GuildTest.h"
#include "ui/images/ExtendImage.h"
#include "ui/widgets/CommonProgressBar.h"

namespace G::guildtest {

class GuildTasks : public GuildTest {
 protected:
  GuildTasks() { GiveGuild(); }

  static Ref<NewGangTaskView> Board() {
    Notify(Said::SHOW_NEW_GANG_TASK_VIEW);
    return View<NewGangTaskView>();
  }
  // Writes an offer as the number left and a mark: + can be taken, * is held, - is refused. The
  // chances left for the player come last.
  static std::string Offers(const NewGangTaskView& board) {
    std::string offers;
    for (const auto& item : board.taskItems) {
      offers += item->txtNum->GetText() + (item->btnGetTask->Node().Active() ? "+" : "") +
                (item->alreadyGet->Active() ? "*" : "") + (item->txtCantGet->Active() ? "-" : "") + " ";
    }
    return offers + board.txtRestGetChance->GetText();
  }
};

TEST_F(GuildTasks, OneTaskIsHeldAtATimeWithinTheLimits) {
  auto board = Board();
  EXPECT_TRUE(Sent<msg::C2SGuildTaskList>());
  // A row holds the stars, the times taken and the times finished. Seven taken of three stars
  // leave 60 - 7 = 53, four stars have no row and keep their full 30, and ten taken of five stars
  // leave 0. Six stars have no place on the board.
  Receive(msg::S2CGuildTaskList{.task = {{3, 7, 1}, {5, 10, 2}, {6, 1, 1}}});
  EXPECT_EQ(Offers(*board), "53+ 30+ 0- 3");
  const auto four = board->taskItems.at(1);
  EXPECT_EQ(four->Node().AllBelow<ItemIconCell>().size(), 2u);
  EXPECT_TRUE(four->stars.at(3)->Active() && !four->stars.at(4)->Active());

  Press(four->btnGetTask);
  EXPECT_EQ(Sent<msg::C2SGuildTaskAccept>()->star, 4);
  // Accepting closes the window, so the board is fetched again. The held task lowers its own offer
  // from 30 to 29 and blocks the others.
  Receive(msg::S2CGuildTaskAccept{4});
  EXPECT_FALSE(board);
  board = Board();
  EXPECT_EQ(Offers(*board), "53- 29* 0- 3");
  // No star in this message means that no task is held, so the offers open again, and one finished
  // task leaves 3 - 1 = 2 chances.
  Receive(msg::S2CGuildMemberTask{.completeCount = 1});
  EXPECT_EQ(Offers(*board), "53+ 29+ 0- 2");
  Receive(msg::S2CGuildMemberTask{.completeCount = 3});
  EXPECT_EQ(Offers(*board), "53- 29- 0- 0");
}

TEST_F(GuildTasks, TheBarRunsFromChestToChest) {
  const auto board = Board();
  const auto bar = board->progressBar->Node().Get<engine::Slider>();
  // The chests stand at equal distances on the bar though their thresholds do not. 20 is halfway
  // from 10 to 30, so half of the first third, 1/6; 45 is halfway from 30 to 60, so 1/2. 45 comes
  // last because the checks below build on it.
  for (const auto& [finished, fill] : {std::pair{9, 0.f}, {20, 1 / 6.f}, {30, 1 / 3.f}, {200, 1.f}, {45, 0.5f}}) {
    Receive(msg::S2CGuildTaskList{.task = {{3, 0, finished - 4}, {4, 0, 4}}});
    EXPECT_NEAR(bar->Value(), fill, 1e-4) << finished;
  }
  EXPECT_EQ(board->progressTexts.at(2)->GetText(), "45/60");
  EXPECT_EQ(board->chests.at(1)->imgIcon->GetSprite()->name, "baoxiang_lv003");
  // Each bit is a claimed chest. With 45 finished the first two are reached, so 0b01 leaves the
  // second to claim and 0b11 leaves none.
  Receive(msg::S2CGuildTaskProcessPrize{0b01});
  EXPECT_TRUE(Lit(3441));
  Press(board->chests.at(1));
  EXPECT_EQ(Sent<msg::C2SGuildTaskProcessPrize>()->process, 2);
  Receive(msg::S2CGuildTaskProcessPrize{0b11});
  EXPECT_FALSE(Lit(3441));
  Heard contents(Said::SHOW_CHEST_TIP_VIEW);
  // A claimed chest shows its contents when pressed and sends no second claim.
  Press(board->chests.at(1));
  EXPECT_EQ(contents.Take<std::string>(), std::vector<std::string>{"100006|100"});
  EXPECT_FALSE(Sent<msg::C2SGuildTaskProcessPrize>());
}

TEST_F(GuildTasks, ANewWeekIsMarkedUntilTheBoardIsSeen) {
  const auto taken = [](int count) { Receive(msg::S2CGuildTaskList{.task = {{3, count, 0}}}); };
  EXPECT_TRUE(Lit(3441));
  const auto board = Board();
  // A count that falls, here from 5 to 2, tells of a new week. With the board open it counts as
  // seen, while the fall to 0 after closing lights the dot.
  taken(5);
  taken(2);
  EXPECT_FALSE(Lit(3441));
  Press(board->btnClose);
  taken(0);
  EXPECT_TRUE(Lit(3441));
  Receive(msg::S2CGuildMemberTask{.star = 3});
  EXPECT_FALSE(Lit(3441));
  Receive(msg::S2CGuildMemberTask{.star = 4});
  EXPECT_TRUE(Lit(3441));
}

TEST_F(GuildTasks, TheDividendAddsUpTheThresholdsThatAreReached) {
  constexpr int kCommand = ProtocolOut::CMD_GUILD_TASK_DIVIDEND_LIST;
  const auto profit = GangProfitProxy::Instance();
  profit->SendToServerGetGDPValue();
  Settle();
  EXPECT_TRUE(WasSent(kCommand, std::int64_t{3120}));
  EXPECT_EQ(profit->GenerateBaseValue(5130), 0);
  // The leading 16-bit number says how many pairs of activity and value follow. The next list
  // names another activity and must leave what is known of 5130 in place.
  Receive(kCommand, std::int16_t{2}, Varint{5130}, Varint{9}, Varint{5130}, Varint{3});
  Receive(kCommand, std::int16_t{1}, Varint{5141}, Varint{2});
  EXPECT_EQ(profit->CheckIfCanGet(5130), (std::vector{1, 2}));
  EXPECT_EQ(profit->GenerateBaseValue(5130), 30);
  EXPECT_EQ(profit->GenerateBaseValue(5141), 50);
  LogOut();
  EXPECT_EQ(profit->GenerateBaseValue(5141), 0);
}

}  // namespace G::guildtest
