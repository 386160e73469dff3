/*
 * Feeds the book model with server messages and checks what it files, announces, offers and asks
 * for in return. A message about the bag or a single book changes the model's lists and raises a
 * note, which a Heard counts or hands over. Requests made on the model are read back with Sent
 * once the game has settled. The order of bag, slot and reconnect messages decides whether a book
 * counts as new and whether a slot counts as empty, so the steps of a test cannot be swapped
 * freely.
 */
#include "boot/GameReadyProxy.h"
#include "config/records/NewSkillPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/WuXueAchievementPo.h"
#include "features/chat/ChatProxy.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "net/ReconnectProxy.h"
#include "tests/Heard.h"
#include "tests/features/martial/MartialTest.h"

class MartialBooks : public MartialTest {};

TEST_F(MartialBooks, TheBagIsFiledByKindAndUnderstanding) {
  Heard changed(G::NotificationConstant::UPDATE_WUXUE_BAG);
  // The last two numbers are study and stars. Books 1 and 6 have neither and go to the resolve
  // list; 3 and 5 have both and go to the restore list. Book 2, with a star but no study, is in
  // neither. The second entry with id 1 is dropped, so book 1 stays an outer art.
  GiveBooks(
      {{1, kOuter, 3, 0}, {2, kInner, 0, 1}, {3, 281011, 5, 2}, {1, kInner}, {4, 999}, {5, kInner, 4, 2}, {6, kScrap}});
  EXPECT_EQ(IdsOf(Model().wuXueBagList), (Ids{1, 2, 3, 5, 6})) << "not the repeated id, nor the unknown item";
  EXPECT_EQ(IdsOf(Model().waigongWuXueList), (Ids{1, 3}));
  EXPECT_EQ(IdsOf(Model().neigongWuXueList), (Ids{2, 5}));
  EXPECT_EQ(IdsOf(Model().wuXueResolveList), (Ids{1, 6}));
  EXPECT_EQ(IdsOf(Model().wuXueRestoreLis), (Ids{3, 5}));
  // Item 281011 is another item id of the art kOuter. The base id ties the two together, and the
  // checks on copies and worn arts rely on it.
  EXPECT_EQ(Book(3)->baseWuXueId, kOuter);
  EXPECT_EQ(Book(1)->skillPo->id, 301011);
  EXPECT_EQ(Book(3)->skillPo->id, 301111);
  EXPECT_EQ(Book(5)->passiveSkillPos.at(1)->id, 410003);
  EXPECT_EQ(Book(6)->wuXueType, 0);

  // An empty bag message must clear the lists as well as the dictionary, or they would go on
  // showing books that are gone. Each of the two bag messages raises one note.
  Receive(msg::S2CMartialBag{});
  EXPECT_TRUE(Model().dicWuXueVo.empty() && Model().wuXueBagList.empty() && Model().wuXueRestoreLis.empty());
  EXPECT_EQ(changed.Times(), 2);
}

TEST_F(MartialBooks, SingleBooksComeGrowAndGo) {
  Heard changed(G::NotificationConstant::UPDATE_WUXUE_BAG);
  GiveBook({1, kOuter});
  GiveBook({2, kInner});
  GiveBook({3, kInner});
  // Both ticked books can be resolved at this point. Book 1 is then raised, so the request at the
  // end must carry book 3 alone, although the ticked ids still name both.
  Model().selectResolveIds = {1, 3};
  GrowBook({1, kOuter, 5, 2});
  // No book 9 exists. Growing or taking it changes nothing in the lists but still raises the note:
  // 3 given, 2 grown and 2 taken make 7.
  GrowBook({9, kOuter, 1, 1});
  TakeBook(2);
  TakeBook(9);
  EXPECT_EQ(changed.Times(), 7);
  EXPECT_EQ(std::tuple(Book(1)->studyLv, Book(1)->UnderstandLv, Book(1)->skillPo->id), std::tuple(5, 2, 301111));
  EXPECT_EQ(IdsOf(Model().wuXueBagList), (Ids{1, 3}));
  EXPECT_EQ(IdsOf(Model().neigongWuXueList), Ids{3});
  EXPECT_FALSE(Model().dicWuXueVo.Find(2));
  EXPECT_EQ(IdsOf(Model().wuXueResolveList), Ids{3}) << "what has been understood is no longer on offer";
  Model().C2SMartialResolve(Model().selectResolveIds);
  Settle();
  EXPECT_EQ(Sent<msg::C2SMartialResolve>()->id, Ids{3});
}

TEST_F(MartialBooks, OnlyANewBookIsToldInTheChat) {
  const auto& lines = G::ChatProxy::Instance()->chatPoList;
  GiveBooks({{1, kOuter}});
  // Book 1 is already in the bag, so receiving it singly is no news for the chat. The full bag
  // message before it is silent, too.
  GiveBook({1, kOuter});
  EXPECT_TRUE(lines.empty());
  GiveBook({2, kInner});
  ASSERT_EQ(lines.size(), 1);
  EXPECT_TRUE(lines.front()->message.ends_with(G::ChatProxy::buildShowEquipString(kInner, std::to_string(kInner))));
}

TEST_F(MartialBooks, ANewOuterArtIsOfferedForTheFirstEmptySlot) {
  // The first has the same base art as kOuter under a different item id, so wearing it must block
  // an offer of kOuter. The second is a different art and merely fills its slot.
  const TestBook same{90, 281011}, other{91, kOuter2};
  const struct {
    const char* what;
    std::vector<std::optional<TestBook>> slots;
    int item;
    std::vector<int> offered;
  } cases[] = {
      {"never the first", {{}, {}, {}}, kOuter, {2}},
      {"not a taken one", {{}, other, {}}, kOuter, {3}},
      {"none is empty", {{}, other}, kOuter, {}},
      {"worn in the first", {same, {}}, kOuter, {}},
      {"worn in a later one", {{}, {}, same}, kOuter, {}},
      {"an inner art", {{}, {}}, kInner, {}},
      {"another school's", {{}, {}}, TestBook::kForeign, {}},
  };
  Heard offers(G::NotificationConstant::GET_WUXUE);
  std::int64_t id = 0;
  for (const auto& c : cases) {
    GiveSlots(c.slots);
    // A fresh id makes the book new to the bag in each round; a repeated one would bring no offer
    // for that reason alone.
    GiveBook({++id, c.item});
    std::vector<int> offered;
    for (const auto& [book, slot] : offers.Take<G::BookForSlot>()) {
      EXPECT_EQ(book, Book(id));
      offered.push_back(slot);
    }
    EXPECT_EQ(offered, c.offered) << c.what;
  }
  // Slot 2 is emptied first and the same book, id 90, then returns to the bag. Without the
  // exception it would look like a new art with an empty slot waiting for it.
  GiveSlots({{}, same});
  Receive(msg::S2CDownSkillInPosition{.positionId = 2});
  GiveBook(same);
  EXPECT_EQ(offers.Times(), 0) << "the player has just taken it off";
}

TEST_F(MartialBooks, WhatCameAsTheLineWentIsOfferedOnItsReturn) {
  G::Facade::Proxy<G::GameReadyProxy>()->OnGameReady();
  GiveBooks({{1, kOuter}});
  GiveSlots({{}, {}});
  Heard offers(G::NotificationConstant::GET_WUXUE);
  G::ReconnectProxy::Renew().Raise();
  // Book 2 arrives after the line was lost, while the known slots may be out of date, so the offer
  // is held back. The next bag message brings it, and for book 2 alone, since book 1 was there
  // before.
  GiveBooks({{1, kOuter}, {2, kOuter2}});
  EXPECT_EQ(offers.Times(), 0) << "the slots may be of before";
  Receive(msg::S2CMartialBag{{{.id = 1, .martialId = kOuter}, {.id = 2, .martialId = kOuter2}}});
  const auto offered = offers.Take<G::BookForSlot>();
  ASSERT_EQ(offered.size(), 1);
  EXPECT_EQ(offered.front().book, Book(2));
}

TEST_F(MartialBooks, MasterRowsFollowTheTotals) {
  // A missing row reads as 0, so the arrays below can also state that there is no current or no
  // next row.
  const auto id = [](auto row) { return row ? row->id : 0; };
  const auto rows = [&] {
    return std::array{id(Model().curStarPo), id(Model().nextStarPo), id(Model().curXiuWeiPo), id(Model().nextXiuWeiPo)};
  };
  Heard changed(G::NotificationConstant::REFRESH_STAR_OR_XIUWEI_MASTER_VIEW);
  // 10 stars reach row 2 with row 3 ahead, and 700 is past the last row, 6, so nothing follows.
  // With 4 stars not even row 1 is reached. Totals may fall as well as rise.
  Receive(msg::S2CMartialAchievement{.sumStar = 10, .sumXiuWei = 700});
  EXPECT_EQ(rows(), (std::array{2, 3, 6, 0}));
  Receive(msg::S2CMartialAchievement{.sumStar = 4, .sumXiuWei = 19});
  EXPECT_EQ(rows(), (std::array{0, 1, 4, 5}));
  EXPECT_EQ(changed.Times(), 2);
  EXPECT_EQ(id(Model().getStarWuXueAchievementPo(19)), 2);
  EXPECT_EQ(id(Model().getXiuWeiWuXueAchievementPo(11)), 5);
}

TEST_F(MartialBooks, AutomaticResolvingIsAskedForAndSetByTheServer) {
  Heard changed(G::NotificationConstant::UPDATE_WUXUE_BAG_AUTORESOLVE);
  Model().C2SMartialResolveStatus(true);
  Model().C2SMartialResolve(Model().selectResolveIds);
  Settle();
  EXPECT_TRUE(Sent<msg::C2SMartialResolveStatus>()->status);
  EXPECT_FALSE(Sent<msg::C2SMartialResolve>()) << "nothing is ticked";
  // Asking does not change the flag; it follows the server's answer, and the note is raised with
  // that answer.
  EXPECT_FALSE(Model().isAutoResolve);
  Receive(msg::S2CMartialResolveStatus{.status = true});
  EXPECT_TRUE(Model().isAutoResolve);
  EXPECT_EQ(changed.Times(), 1);
}

TEST_F(MartialBooks, MaterialIsFoundAndOrdered) {
  GiveBooks({{1, kOuter},
             {2, 281011},
             {3, kOuter, 1, 0},
             {4, kOuter, 0, 1},
             {5, kInner, 2, 1},
             {6, kOuter},
             {7, kOuter2, 0, 1}});
  // Book 3 is studied, book 4 has a star and book 6 is excluded by the argument. Book 2 counts as
  // a copy because its base art is the same.
  EXPECT_EQ(IdsOf(Model().GetWuxueListById(kOuter, {6})), (Ids{1, 2}));
  EXPECT_EQ(IdsOf(Model().GetOneStarWuxueList({7})), (Ids{4, 5}));
  auto books = Model().wuXueBagList;
  // Book 3 is in the list passed in and comes first, although it is of kOuter. The other books of
  // that item, 1, 4 and 6, go last, so that different arts are used before them. Item 281011 is
  // not counted among these here.
  std::ranges::stable_sort(books, [](auto a, auto b) { return G::WuXueProxy::Sort(a, b, {3}, kOuter) < 0; });
  EXPECT_EQ(IdsOf(books), (Ids{3, 7, 2, 5, 1, 4, 6}));
}

TEST_F(MartialBooks, TheIllustratedBookListsArtsBySchoolAndInnerArtsLast) {
  const auto& arts = Model().DicWuXueIllustrated();
  EXPECT_EQ(arts.At(1), (std::vector{kOuter, kOuter2, TestBook::kOuter3, kOuter + 3}));
  EXPECT_EQ(arts.At(4),
            (std::vector{TestBook::kForeign, TestBook::kForeign + 1, TestBook::kForeign + 2, TestBook::kForeign + 3}));
  // The inner arts do not follow their ids: kInner + 2 stands last.
  EXPECT_EQ(arts.At(7), (std::vector{kInner, kInner2, kInner + 3, kInner + 4, kInner + 2}));
}
