/*
 * Plays the quest games the way a player does, with touches on the screen, shakes of the device
 * and time going by, and checks when the quest hears of it. Play sets up a quest whose para2 picks
 * the game and whose para3 holds its parameters, then lets the quest open the window itself. The
 * tests fetch the running game with View and work on its parts. They share one rule: a finished
 * game is reported once, and one given up is not reported at all.
 */
#include "engine/canvas/Ui.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "features/games/small/Divination.h"
#include "features/games/small/JigsawPuzzle.h"
#include "features/games/small/MedicationGame.h"
#include "features/games/small/SmallGameMediator.h"
#include "tests/features/quests/QuestTest.h"
#include "ui/Widgets.h"

namespace G::small_games_test {

namespace N = NotificationConstant;

class SmallGames : public QuestTest {
 protected:
  static constexpr int kQuest = 7, kPlayGame = 791, kPara1 = 33;

  // The quest has led the player to its NPC and goes on to its game.
  static void Play(const std::string& type, const std::string& parameters = "") {
    GiveRows({{.id = kQuest,
               .condition = kPlayGame,
               .para1 = kPara1,
               .para2 = type,
               .para3 = parameters,
               .endNpc = kShopkeeper}});
    StopTracker();
    GiveQuests({{.id = kQuest}});
    Script::Get(kQuest)->SetActionProcess(0);
    NewTaskProxy::Move2NextTriggerAndExecute(kQuest);
    Run(0.5f);
  }
  // WasSent takes the message it finds, which is what ends the loop. A second call therefore
  // counts just the reports since the first.
  static int Reports() {
    int reports = 0;
    while (WasSent(ProtocolIn::CMD_TASK_NOTIFY, kPlayGame, kPara1)) ++reports;
    return reports;
  }
  static bool Closes() {
    return Until([] { return !View<SmallGameView>(); }, 1);
  }

  static Vector2 OnScreen(const SceneNode& node) {
    return Vector2(UIManager::uiCamera()->WorldToScreen(node.Transform().Position()));
  }
  static void Touch(TouchPhase phase, Vector2 at) {
    Input::Touch(0, phase, at.x, at.y);
    Settle();
  }
  // Positions are read from the node when the finger goes down, so a piece that has moved since is
  // still hit. The finger lifts exactly at the target point.
  static void Drag(const SceneNode& node, Vector2 to) {
    Touch(TouchPhase::Began, OnScreen(node));
    Touch(TouchPhase::Moved, to);
    Touch(TouchPhase::Moved, to + Vector2{1, 0});
    Touch(TouchPhase::Ended, to);
  }
  static void Place(const Ref<JigsawPuzzleFrag>& piece) { Drag(piece->Node(), OnScreen(*piece->m_target)); }
  static void Add(const MedicationGame& game, int ingredient) {
    Drag(game.listItem.at(ingredient)->Node(), OnScreen(*game.pool));
    Run(0.2f);
  }
};

TEST_F(SmallGames, AnEffectIsWatchedForItsTime) {
  Heard hidden(N::HIDEN_NAVIGATION), shown(N::SHOW_NAVIGATION);
  // The 2500 are milliseconds. Play already lets 0.5 seconds pass, so 1.8 more make 2.3 and
  // nothing is reported; another 0.6 make 2.9 and the time is up.
  Play("10", "FlowerEffect|2500");
  EXPECT_EQ(hidden.Take<std::string>(), std::vector<std::string>{"SmallGameViewNew"});
  EXPECT_EQ(View<ShowEffect>()->EffectContainer->ChildCount(), 1);
  Run(1.8f);
  EXPECT_EQ(Reports(), 0);
  Run(0.6f);
  EXPECT_EQ(Reports(), 1);
  EXPECT_TRUE(Closes());
  EXPECT_EQ(shown.Times(), 1);
}

TEST_F(SmallGames, AGameThatCannotStartLeavesNoWindow) {
  // The last number is how many faults get caught. Types 2, 11 and x end quietly, while the effect
  // with one or three parameters instead of two raises a fault. In each case the window has to
  // close and the navigation to come back once.
  const struct {
    const char *type, *parameters;
    std::size_t faults;
  } cases[] = {{"2", "", 0}, {"11", "", 0}, {"x", "", 0}, {"10", "FlowerEffect", 1}, {"10", "a|1|2", 1}};
  for (const auto& [type, parameters, faults] : cases) {
    SCOPED_TRACE(std::string(type) + " " + parameters);
    Heard closed(N::SHOW_NAVIGATION);
    GiveRows({{.id = kQuest, .para2 = type, .para3 = parameters}});
    Notify(N::SHOW_SMALL_GAME_VIEW, Find<NewTaskPo>(kQuest));
    EXPECT_TRUE(Closes());
    EXPECT_EQ(closed.Times(), 1);
    EXPECT_EQ(TakeCaught(), faults);
  }
  // Without a quest as its body the notification fails in the caller's hands and isn't caught on
  // the way.
  EXPECT_THROW(Notify(N::SHOW_SMALL_GAME_VIEW), Fault);
}

TEST_F(SmallGames, ASecondStartReplacesTheGameAndAClosedOneReportsNothing) {
  Play("10", "FlowerEffect|2000");
  // The second start comes while the first effect still plays, so a single ShowEffect must remain.
  // Waiting 3 seconds after the close goes beyond the effect's 2, which shows that no report was
  // left pending.
  Notify(N::SHOW_SMALL_GAME_VIEW, Find<NewTaskPo>(kQuest));
  Run(0.2f);
  EXPECT_EQ(World::FindAll<ShowEffect>().size(), 1u);
  Notify(N::CLOSE_SMALL_GAME_VIEW);
  Run(3);
  EXPECT_FALSE(View<SmallGameView>());
  EXPECT_EQ(Reports(), 0);
}

TEST_F(SmallGames, TheJigsawIsSolved) {
  Play("1");
  const auto game = View<JigsawPuzzle>();
  const auto first = game->m_frags.front();
  // A reference, so each look at piece gives its present place, whereas tray keeps the place it
  // started from.
  const Transform& piece = first->Node().Transform();
  const Vector3 tray = piece.Position();
  EXPECT_NEAR(piece.LocalPosition().y, -260, 0.01f);
  EXPECT_FALSE(first->m_target->Active());

  // Dropped on the target of another piece, it is first seen far from the tray, then glides back
  // within 0.6 seconds at half its size.
  Drag(first->Node(), OnScreen(*game->m_frags.back()->m_target));
  EXPECT_GT(Distance(piece.Position(), tray), 100);
  Run(0.6f);
  EXPECT_LT(Distance(piece.Position(), tray), 0.01f);
  EXPECT_EQ(piece.LocalScale().x, 0.5f);
  EXPECT_FALSE(first->CheckIfCollision());

  Place(first);
  Run(0.6f);
  EXPECT_TRUE(game->m_particle1->Active());
  // A piece in its place is fixed: this drag must not move it, and it keeps its full size.
  Ui::Drag(&first->Node(), {300, 0});
  EXPECT_LT(Distance(piece.Position(), first->m_target->Transform().Position()), 0.01f);
  EXPECT_EQ(piece.LocalScale().x, 1);
  EXPECT_TRUE(first->CheckIfCollision());

  // The first piece already lies in place, so the others complete the picture. It appears between
  // 2.5 and 3.1 seconds later in place of the pieces, and the report follows within another 2.
  for (const auto& other : std::span(game->m_frags).subspan(1)) Place(other);
  Run(2.5f);
  EXPECT_FALSE(game->m_all->Active());
  Run(0.6f);
  EXPECT_TRUE(game->m_all->Active());
  EXPECT_FALSE(first->Node().Active());
  EXPECT_EQ(Reports(), 0);
  EXPECT_EQ(Tips(), TextOf(21801783));
  Run(2);
  EXPECT_EQ(Reports(), 1);
  EXPECT_TRUE(Closes());
}

TEST_F(SmallGames, AClosedJigsawCountsOnlyWhenItWasSolved) {
  Play("1");
  // Six pieces solve the puzzle. Closed after five it reports nothing; closed after six it reports
  // once, even though the finished picture hasn't been shown yet. The comparison gives 0 or 1,
  // which is the number of reports expected.
  for (const int placed : {5, 6}) {
    Notify(N::SHOW_SMALL_GAME_VIEW, Find<NewTaskPo>(kQuest));
    Run(0.2f);
    const auto game = View<JigsawPuzzle>();
    for (const auto& piece : std::span(game->m_frags).first(placed)) Place(piece);
    Press(game->m_closeBtn);
    // Longer than the roughly 5 seconds a solved puzzle takes to finish, so a late or double
    // report would be noticed.
    Run(6);
    EXPECT_FALSE(View<SmallGameView>());
    EXPECT_EQ(Reports(), placed == 6);
  }
}

TEST_F(SmallGames, TheMedicineIsMade) {
  Play("9");
  const auto game = View<MedicationGame>();
  const SceneNode& first = game->listItem.front()->Node();
  const Vector3 start = first.Transform().Position();
  EXPECT_TRUE(game->effectFinger->Active());
  // Let go 60 units beside the middle of the pool, the ingredient misses and returns to its start.
  // The first touch is enough to remove the finger that shows what to do.
  Drag(first, OnScreen(*game->pool) + Vector2{60, 0});
  EXPECT_EQ(first.Transform().Position(), start);
  EXPECT_FALSE(game->effectFinger->Active());

  std::string levels;
  for (int i = 0; i < 5; ++i) {
    EXPECT_FALSE(game->poolHandle->Active());
    Add(*game, i);
    // Writes down the pool after each ingredient: empty after one, half after two and full from
    // the third on, hence "-hfff". All five are still needed to finish.
    levels += game->poolMedicationHalf->Active() ? 'h' : game->poolMedicationFull->Active() ? 'f' : '-';
  }
  EXPECT_EQ(levels, "-hfff");
  Run(1.5f);
  EXPECT_EQ(Reports(), 0);
  Run(0.5f);
  EXPECT_TRUE(game->endPanel->Active() && !game->startPanel->Active());
  // The icon can be shown once the end panel is up; its cell lies there and would otherwise not be
  // active in the scene.
  game->showIcon(101001);
  EXPECT_TRUE(game->itemCellView->Node().ActiveInScene());
  EXPECT_EQ(Reports(), 1);
  Run(2);
  EXPECT_TRUE(Closes());
}

TEST_F(SmallGames, TheMedicineIsGivenUp) {
  Play("9");
  const auto game = View<MedicationGame>();
  // Nobody touches anything, so the finger has to vanish by itself.
  Run(6.5f);
  EXPECT_FALSE(game->effectFinger->Active());
  // Four of the five ingredients, so the medicine isn't done when the window closes and no report
  // may follow.
  for (int i = 0; i < 4; ++i) Add(*game, i);
  Press(game->btnClose);
  Run(5);
  EXPECT_FALSE(View<SmallGameView>());
  EXPECT_EQ(Reports(), 0);
}

TEST_F(SmallGames, AShakeDrawsTheFortune) {
  Play("5");
  const auto game = View<Divination>();
  // The first reading, -2, is no shake by itself. The step to -1.3 is 0.7 and too small, the one
  // to -0.4 is 0.9 and starts the draw with one vibration. The swing to 2 comes while the draw
  // runs and must not start another.
  for (const auto& [x, vibrations] : {std::pair(-2.f, 0), {-1.3f, 0}, {-0.4f, 1}, {2.f, 1}}) {
    Input::Accelerate({x, 0, 0});
    Settle();
    EXPECT_EQ(Device::Current().vibrations, vibrations) << x;
  }
  ASSERT_TRUE(Until([&] { return game->signRight->Active(); }));
  EXPECT_EQ(Reports(), 0);
  ASSERT_TRUE(Until([&] { return game->signInfo->Active(); }));
  EXPECT_EQ(game->signName->GetText(), TextOf(21801777));
  EXPECT_EQ(game->CloseTip->GetText(), Localized(21801779, 5));
  // The tip counts down from 5 to 0, and the window stays a moment longer, so the report can be
  // checked before it closes.
  Run(5.5f);
  EXPECT_EQ(game->CloseTip->GetText(), Localized(21801779, 0));
  EXPECT_EQ(Reports(), 1);
  Run(0.8f);
  EXPECT_TRUE(Closes());
}

TEST_F(SmallGames, TheDrawIsGivenUpWhileTheCanisterRattles) {
  Play("5");
  const auto game = View<Divination>();
  Press(game->rollBarrellBtn);
  // The button starts the same draw as a shake. Closing while the canister is active has to stop
  // what would come after it, which the 4 seconds of waiting would bring to light.
  EXPECT_TRUE(game->signCanister->Active());
  Press(game->closeBtn);
  Run(4);
  EXPECT_FALSE(View<SmallGameView>());
  EXPECT_EQ(Reports(), 0);
}

}  // namespace G::small_games_test
