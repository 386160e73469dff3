/*
 * Checks the windows that describe martial arts: the floating tip, the illustrated book and the
 * choice that a quest offers. The tip is one view that is redrawn for whatever it is given, a book
 * of the player or a bare item, so parts filled for one must be hidden for the other. The
 * illustrated book draws its selected art through a tip view of its own. The choice window plays
 * the film of the selected art and sends the pick to the server with the quest's id.
 */
#include "config/records/NewItemPo.h"
#include "config/records/SelectNodePo.h"
#include "engine/device/Input.h"
#include "engine/motion/VideoPlayer.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueTips.h"
#include "features/martial/choice/ChooseWuXueMediator.h"
#include "features/martial/illustrated/WuXueIllustratedMediator.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "features/quests/QuestNotes.h"
#include "hud/HudNotes.h"
#include "net/messages/Quests.h"
#include "tests/GiveTables.h"
#include "tests/features/martial/StudyTest.h"
#include "ui/dialogs/MessageBoxView.h"

class ArtTip : public StudyTest {};

TEST_F(ArtTip, RedrawnForAnotherArtItKeepsNothingOfTheLast) {
  GiveBooks({{1, kOuter, 6, 3}});
  G::WuXueTips::Show(Book(1));
  // The first Show has to load the view, so the test waits for it; later calls redraw the same
  // one.
  ASSERT_TRUE(Until([] { return bool(View<G::WuXueTipView>()); }));
  const auto tip = View<G::WuXueTipView>();
  EXPECT_EQ(tip->txtCdTime->GetText(), "冷却：6秒");
  EXPECT_EQ(Lines(tip->goStarAttribute), (Texts{TextOf(12020103), TextOf(12020101), TextOf(12020102)}));
  EXPECT_EQ(Lines(tip->trsRecommendCollocation), (Texts{"寒梅三弄", "吐纳心法"}));
  EXPECT_EQ(Lines(engine::RefTo(&tip->wuXueType->Node())), (Texts{"攻击", "控制"}));

  // An item comes without a book, so vo is empty afterwards, and the cooldown, type, stars and
  // recommended arts of the book before must disappear.
  G::WuXueTips::Show(G::Find<G::NewItemPo>(kInner2), 1, 1);
  EXPECT_EQ(tip->txtName->GetText(), "龟息功");
  EXPECT_EQ(tip->txtDes->GetText(), TextOf(12020306));
  EXPECT_EQ(tip->txtDegree->GetText(), "1/2");
  EXPECT_EQ(tip->goRepairAttribute->Child(0)->Get<G::WuXueTipAttribute>()->txtCurNum->GetText(), "1190");
  EXPECT_FALSE(tip->vo || Shown(tip->txtCdTime) || Shown(tip->wuXueType));
  EXPECT_FALSE(tip->goStarAttribute->Active() || tip->goRecommendCollocation->Active());
  Press(tip->btnBg);
  EXPECT_FALSE(Shown(tip));
  G::WuXueTips::Show(Book(1));
  // Escape is pressed and then released. The tip has to use the key up, or it would also bring the
  // question whether to leave the game.
  for (const bool down : {true, false}) engine::Input::Key(engine::Input::kEscape, down);
  Settle();
  EXPECT_FALSE(Shown(tip) || View<G::MessageBoxView>()) << "nobody wants to leave the game";
}

TEST_F(ArtTip, TheIllustratedBookOpensOnTheOwnSchoolAndTellsArtsAtTheirBest) {
  Notify(G::NotificationConstant::SHOW_WUXUE_ILLUSTRATED_VIEW);
  const auto book = View<G::WuXueIllustratedView>();
  EXPECT_EQ(book->tipView->po->id, kOuter);
  // The test gives no book, so these three lines come from the art itself and not from a copy the
  // player owns.
  EXPECT_EQ(Lines(book->tipView->goStarAttribute).size(), 3u);
  const auto cells = engine::World::FindAll<G::WuXueIllustratedCell>();
  // The search covers the whole world, so cells in another open window would be counted too.
  ASSERT_EQ(cells.size(), 4u);
  Press(cells.at(1));
  EXPECT_EQ(book->tipView->po->id, kOuter2);
  EXPECT_TRUE(cells.at(1)->imgSelect->Active() && !cells.at(0)->imgSelect->Active());
  // Changing the tab also selects an art there, so the tip doesn't stay on one that is no longer
  // listed.
  Press(book->tglGroup->Node().Find("Toggle7"));
  EXPECT_EQ(book->tipView->po->id, kInner);
  Notify(G::NotificationConstant::ELF_ClOSE_SECOND_VIEW);
  EXPECT_FALSE(book);
}

TEST_F(ArtTip, AQuestOffersArtsWithTheirFilmsUntilItIsComplete) {
  constexpr int kChoice = 5500080;
  Notify(G::NotificationConstant::SHOW_CHOOSE_WUXUE_VIEW, kChoice);
  const auto window = View<G::ChooseWuXueView>();
  // The film of the first art starts with the window, before anything is pressed. Picking another
  // must stop it, so that two don't play at once.
  EXPECT_TRUE(window->mediaPlayers.at(0)->IsPlaying());
  Press(window->rightIcons.at(0));
  EXPECT_EQ(window->txtWuXueName->GetText(), "冰河倒泻");
  EXPECT_TRUE(window->mediaPlayers.at(1)->IsPlaying() && !window->mediaPlayers.at(0)->IsPlaying());
  Press(window->btnChoose);
  const auto request = Sent<msg::C2STaskSelectNode>();
  EXPECT_EQ(std::pair(request->taskId, request->param1), std::pair(kChoice, 281003));
  // Completion is told for all quests, so the window has to compare the id and stay open for
  // another one.
  Notify(G::NotificationConstant::TASK_COMPLETE, kChoice + 1);
  EXPECT_TRUE(window);
  Notify(G::NotificationConstant::TASK_COMPLETE, kChoice);
  EXPECT_FALSE(window);
}

TEST_F(ArtTip, WithoutAnOfferNoChoiceIsSent) {
  // Quest 7 gets a row that leaves this player nothing to choose. The window opens all the same,
  // and its button must send nothing.
  GiveTable<G::SelectNodePo>(R"([1, 1, 7, "4|281101"])");
  Notify(G::NotificationConstant::SHOW_CHOOSE_WUXUE_VIEW, 7);
  Press(View<G::ChooseWuXueView>()->btnChoose);
  EXPECT_FALSE(Sent<msg::C2STaskSelectNode>());
}
