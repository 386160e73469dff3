/*
 * Feeds faked server messages to the companion models and windows, then checks the requests, texts
 * and notices that result. A test gives its data through Receive, calls a model or presses a
 * button, and looks for the outcome with WasSent, SentCommand or Heard. WasSent takes the matching
 * message out, so a SentCommand after it tells whether anything more was sent. Tips likewise hands
 * over what has been said and forgets it, which is why some tests call it first without a check.
 * Requests made straight on a model are followed by Settle before they are looked for.
 */
#include "config/helpers/GameApp.h"
#include "config/records/HeroPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/LoopList.h"
#include "features/bag/BagNotes.h"
#include "features/companions/CompanionNotes.h"
#include "features/companions/OwnNotes.h"
#include "features/companions/QTRecruitProxy.h"
#include "features/companions/TorvinDaoProxy.h"
#include "features/companions/TorvinGrowth.h"
#include "features/companions/TorvinProxy.h"
#include "features/companions/window/TorvinDaoMediator.h"
#include "features/companions/window/TorvinMediator.h"
#include "features/companions/window/TorvinPages.h"
#include "features/companions/window/TorvinRecruitPage.h"
#include "features/companions/window/TorvinWidgets.h"
#include "features/items/ItemNotes.h"
#include "features/items/sources/GetWayViewMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "net/Asked.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Items.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/widgets/ChoiceRow.h"
#include "util/Format.h"

namespace G::TorvinTests {

namespace N = NotificationConstant;
using Ints = std::vector<int>;
using Ids = std::vector<std::int64_t>;
using Byte = std::uint8_t;
using Out = ProtocolOut;

class Companions : public GameTest {
 protected:
  static constexpr Byte kDone = 1;
  static constexpr std::int64_t kMonk = 71, kMaid = 72, kSmith = 73;

  Companions() {
    GiveRole();
    GiveBagCells(10);
    List();
  }

  // Tests call this again midway as the answer to a renewed request. The leading 3 is the count
  // and must match the heroes that follow.
  static void List() {
    Receive(Out::CMD_HERO_LIST, std::int16_t{3}, Hero(kMonk, 3, 300), Hero(kMaid, 2, 1), Hero(kSmith, 3, 1));
  }

  // Joins the values without a count in front, so the reader has to know from the message how many
  // to take.
  static ByteArray Varints(std::initializer_list<int> values) {
    ByteArray bytes;
    for (const int value : values) bytes.WriteRawVarint32(value);
    return bytes;
  }
  // The arguments stand in wire order, and their widths matter as much as their values, since one
  // wrong type shifts everything after it. The first group holds the growth 1200 and 9 free
  // points. Points run from 10 to 14 and the caps from 900 to 905, so a check that reads the wrong
  // index fails; the current aptitudes are all 500.
  static ByteArray Hero(std::int64_t id, int templateId, std::int16_t lv) {
    return Bytes(id, "阿青", Varint{templateId}, lv, Varints({0, 1200, 9}), "1|1|1|1|1", Varints({10, 11, 12, 13, 14}),
                 Varints({900, 901, 902, 903, 904, 905}), Varints({500, 500, 500, 500, 500, 500}), Varint{2}, Byte{0},
                 std::int16_t{-1}, std::vector<Byte>(4, 0), Varint{0}, Byte{0}, Byte{1}, Varint{31}, Byte{2},
                 Varints({41, 42}), Byte{1}, Varint{41}, std::int64_t{88'000});
  }
  TorvinVO& Own(std::int64_t id) { return *model.GetTorvinVO(id); }
  static Ids IdsOf(const TorvinProxy::Heroes& heroes) {
    Ids ids;
    for (const auto& hero : heroes) ids.push_back(hero->id);
    return ids;
  }

  static Ref<TorvinView> Open(int tab) {
    Notify(N::OPEN_TORVIN_SOMEONE_TAB, tab);
    return View<TorvinView>();
  }

  TorvinProxy& model = *TorvinProxy::Instance();
};

TEST_F(Companions, AreListedFieldByFieldAndSortedByTheirPlaces) {
  const TorvinVO& monk = Own(kMonk);
  EXPECT_EQ(
      (Ints{monk.lv, monk.growth, monk.point, monk.points.at(4), monk.apMax.at(5), monk.apCur.at(0), monk.resetTimes}),
      (Ints{300, 1200, 9, 14, 905, 500, 2}));
  EXPECT_EQ(monk.skillListB, (Ints{41, 42}));
  EXPECT_EQ(monk.power, 88'000);
  // The ids of 0 are fillers that bring the list to six entries. They are real objects, since
  // IdsOf follows each pointer.
  EXPECT_EQ(IdsOf(model.GetTorvinBagList()), (Ids{kMaid, kMonk, kSmith, 0, 0, 0}));

  // The smith comes to lead by being set to fight, the monk follows with a place in the last
  // line-up, and the maid, absent from it, ends the list.
  Receive(Out::CMD_HERO_LINEUP, kDone, kMonk, std::int64_t{0}, kMaid);
  Receive(Out::CMD_HERO_LINEUP, kDone, std::int64_t{0}, kMonk, std::int64_t{0});
  Receive(Out::CMD_HERO_SET_ISFIGHT, kDone, kSmith, Byte{1});
  EXPECT_EQ(IdsOf(model.GetSortTorvinVOListData()), (Ids{kSmith, kMonk, kMaid}));
}

TEST_F(Companions, PointsAndWashesGoToTheHeroThatWasAskedFor) {
  // The request takes increments but sends totals: 10, 11, 12, 13, 14 plus 3, 0, 1, 0, 0 goes out
  // as 13, 11, 13, 13, 14. The reply names no companion, so the model must remember whom it asked
  // for. The maid pays four of her nine points and keeps 5.
  model.RequestHeroConfirmAddPoint(kMaid, {3, 0, 1, 0, 0});
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_CONFIRMADDPOINT, kMaid, 13, 11, 13, 13, 14));
  Receive(Out::CMD_HERO_CONFIRMADDPOINT, kDone);
  EXPECT_EQ((Ints{Own(kMaid).points.at(0), Own(kMaid).point, Own(kMonk).point}), (Ints{13, 5, 9}));

  // The numbers are template 3, growth 1500, six caps from 1 to 6 and six current values from 7 to
  // 12. They are held apart until the save is confirmed, so the growth is still 1200 on the next
  // line.
  Receive(Out::CMD_HERO_XILIAN, kDone, kMaid, Varints({3, 1500, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}), "");
  EXPECT_EQ(Own(kMaid).growth, 1200);
  model.RequestHeroSaveXiLian(kMaid);
  Receive(Out::CMD_HERO_SAVEXILIAN, kDone);
  EXPECT_EQ((Ints{Own(kMaid).templateId, Own(kMaid).growth, Own(kMaid).apMax.at(5), Own(kMaid).apCur.at(0)}),
            (Ints{3, 1500, 6, 7}));

  constexpr Byte kLife = 4, kFull = 3;
  constexpr int kPill = 107103;
  // Replies name the kind but not the companion. Two requests for the maid may be open together,
  // as either answer belongs to her; the monk's isn't sent while they are.
  for (const auto hero : {kMaid, kMaid, kMonk}) model.RequestHeroAddZiZhi(hero, kLife, kPill);
  Settle();
  for (int time = 0; time < 2; ++time) EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_ADDZIZHI, kMaid, kLife, kPill));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_HERO_ADDZIZHI)) << "its reply would be taken for that to the last";
  Receive(Out::CMD_HERO_ADDZIZHI, kDone, kLife, Varint{510});
  // A refusal carries no value, yet it must count as an answer, or the monk's next request would
  // stay blocked. Kind 4 lands at index 3, as kinds count from 1.
  Receive(Out::CMD_HERO_ADDZIZHI, kFull);
  EXPECT_EQ((Ints{Own(kMaid).apCur.at(3), Own(kMonk).apCur.at(3)}), (Ints{510, 500}));
  model.RequestHeroAddZiZhi(kMonk, kLife, kPill);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_ADDZIZHI, kMonk, kLife, kPill));

  Tips();
  for (const auto& [code, tip] : {std::pair{2, TextOf(22500083)}, {7, TextOf(22500092)}, {8, ""}, {0, ""}}) {
    Receive(Out::CMD_HEROSKILL_LOCK, static_cast<Byte>(code));
    EXPECT_EQ(Tips(), tip) << code;
  }
}

TEST_F(Companions, DevourOnlyTheUntouchedAndLearnInPlaceOfASkill) {
  EXPECT_EQ(IdsOf(TorvinGrowth::getCanDevourTorvin(Own(kMonk))), (Ids{kSmith, kMaid}));
  Receive(Out::CMD_HERO_LOCK, kDone, kSmith, Byte{1});
  EXPECT_EQ(IdsOf(TorvinGrowth::getCanDevourTorvin(Own(kMonk))), Ids{kMaid});
  // The count travels in one byte, which ends at 255, so a list of 256 can't be described by it.
  TorvinProxy::RequestTorvinDevour(kMonk, Ids(256, kMaid));
  TorvinProxy::RequestTorvinDevour(kMonk, {kMaid});
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_PHAGO, kMonk, Byte{1}, kMaid));
  // Of the two devoured ids, 99 belongs to nobody and must do no harm. The 2 and 15 are the devour
  // level and the experience within it. The total adds the levels already filled: 100 for the
  // first, 200 for the second and 15 more make 315.
  Receive(Out::CMD_HERO_PHAGO, kMonk, Varints({2, 15, 1300}), Byte{0}, Byte{2}, kMaid, std::int64_t{99});
  EXPECT_EQ(IdsOf(model.torvinVOList), (Ids{kMonk, kSmith}));
  EXPECT_EQ(TorvinGrowth::GetTorvinTotalPhago(Own(kMonk)), 315);

  // 43 is learnt, 41 gives way and 44 goes to sameTagList. The new skill is put at the end, not in
  // the freed slot, so 41, 42 becomes 42, 43.
  Receive(Out::CMD_HERO_LEARNPASSIVESKILL, kMonk, Varints({43, 41, 44}));
  EXPECT_EQ(Own(kMonk).skillListB, (Ints{42, 43}));
  EXPECT_EQ(Own(kMonk).sameTagList, Ints{44});
  EXPECT_FALSE(TorvinGrowth::getSkillCanUse(Own(kMonk), 41));

  GiveItem(107105);  // teaches 41 and 42
  // The maid is gone and the monk knows 42 and can't use 41, so the answer hangs on the smith
  // alone.
  Own(kSmith).skillListB = {41, 42};
  EXPECT_FALSE(TorvinGrowth::AnyoneCanLearn());
  Own(kSmith).skillListB = {41};
  EXPECT_TRUE(TorvinGrowth::AnyoneCanLearn());
}

TEST_F(Companions, GrowWhenTheirCostIsAtHand) {
  TorvinVO& monk = Own(kMonk);
  EXPECT_FALSE(TorvinGrowth::getHeroRebirth(monk) || TorvinGrowth::getHeroCanCulture(monk));
  GiveItem(100032, 2);
  GiveItem(107103, 2);
  GivePoint(100002, 1000);
  EXPECT_TRUE(TorvinGrowth::getHeroRebirth(monk) && TorvinGrowth::getHeroCanCulture(monk));
  const auto& dots = Open(TorvinView::kRebirth)->dots;
  EXPECT_TRUE(dots.at(TorvinView::kRebirth)->Active() && !dots.at(TorvinView::kLevel)->Active());
  // The goods suffice for the monk, but this check looks at companions set to fight, and there is
  // none until the next message.
  EXPECT_FALSE(TorvinGrowth::getFightHeroCanCulture());
  Receive(Out::CMD_HERO_SET_ISFIGHT, kDone, kMonk, Byte{1});
  EXPECT_TRUE(TorvinGrowth::getFightHeroCanCulture() && TorvinGrowth::GetTorvinRedPoint());
  // With all aptitudes at their caps the 107103 pills no longer help, and growth depends on
  // 107102. Nine are too few and one more is enough, so the price is 10.
  monk.apCur = monk.apMax;
  GiveItem(107102, 9);
  EXPECT_FALSE(TorvinGrowth::getHeroCanCulture(monk));
  GiveItem(107102);
  EXPECT_TRUE(TorvinGrowth::getHeroCanCulture(monk));

  GiveItem(107101);
  Tips();
  EXPECT_TRUE(TorvinProxy::checkNumAndLevel(Own(kMaid)));
  // The limit is read from the table when the check runs, so the edited 5 turns the level 1 maid
  // down at once and appears in the tip.
  EditRow<SystemParamPo>(238).param = "5";
  EXPECT_FALSE(TorvinProxy::checkNumAndLevel(Own(kMaid)));
  EXPECT_EQ(Tips(), Localized(22500077, 5));
}

TEST_F(Companions, AreRatedByTheirFormulas) {
  const TorvinVO& monk = Own(kMonk);
  TorvinFormulas::Rates rates;
  // The text has a repeated 6, an empty part and a three-part entry for 7, and parsing must cope
  // with them all. The size of 2 checked below means that derived holds just 6 and 20: 7 leaves no
  // key, and 20 is present with the value 0, since at throws for a missing key.
  TorvinFormulas::GetAttributeList(rates, "6|1.5,6|200,,7|5|1,20|2");
  std::map<int, int> derived{{6, 1}};
  TorvinFormulas::GetTwoAttributeDic(derived, rates, {{6, 0.5f}}, 100, monk);
  const std::pair<int, int> cases[] = {
      {TorvinFormulas::GetPingFen(monk), 1712},
      {TorvinFormulas::GetAttribute1Value(6, rates, {{6, 2}}, 10, 1500, 500), 16},
      {TorvinFormulas::GetAttribute2Value(100, 1.5f, 1200, 800), 144},
      {derived.at(6), 241},
      {derived.at(20), 0},
      {static_cast<int>(derived.size()), 2},
  };
  for (const auto& [got, expected] : cases) EXPECT_EQ(got, expected);
}

TEST_F(Companions, TheDeadAskForTheirLifeOnce) {
  Heard died(N::UPDATE_TORVIN_DEAD_MAIN_INFO);
  // A newer time replaces the older one: the monk's 30 gives way to 2, so three seconds are enough
  // for the request. The maid's 0 calls off what her 2 would have caused.
  Receive(Out::CMD_HERO_DEAD, kMonk, Byte{30});
  Receive(Out::CMD_HERO_DEAD, kMonk, Byte{2});
  Receive(Out::CMD_HERO_DEAD, kMaid, Byte{2});
  Receive(Out::CMD_HERO_DEAD, kMaid, Byte{0});
  EXPECT_EQ(died.Take<std::string>().front(), "71,30");
  Run(3);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_RELIVE, kMonk));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_HERO_RELIVE));
}

TEST_F(Companions, AreRaisedSentAndNamedInTheirWindow) {
  const auto window = Open(TorvinView::kLevel);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_GETATTRIBUTE, kMaid));
  // Cells follow the sorted list of maid, monk and smith, so index 1 is the monk. The maid, being
  // first, was chosen on opening, hence the request for her above.
  Press(window->list->Cells().at(1));
  model.RequestHeroList();
  Notify(N::UPDATE_TORVIN_DATA);
  List();
  EXPECT_EQ(model.curTorvinVO->id, kMonk) << "a new one has come, and the choice stays";
  Press(window->level->btnOne);
  EXPECT_EQ(Tips(), TextOf(21800620));
  GiveItem(107101);
  Press(window->level->btnOne);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_UPLV_ONE, kMonk));
  Receive(Out::CMD_HERO_UPLV_ONE, kDone, kMonk, Byte{1}, Varints({0, 301, 10, 10, 11, 12, 13, 14}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_GETATTRIBUTE, kMonk));
  Press(window->btnFight);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_SET_ISFIGHT, kMonk));

  // The whole line is sent, not just the change. The maid holds the first place, so the monk takes
  // the next and the zero keeps the third empty.
  Receive(Out::CMD_HERO_LINEUP, kDone, kMaid, std::int64_t{0}, std::int64_t{0});
  Press(window->btnLine);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_LINEUP, kMaid, kMonk, std::int64_t{0}));

  Press(window->btnName);
  Type(window->inputName, "小石");
  Press(window->btnRename);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_CHANGENAME, kMonk, "小石"));
}

TEST_F(Companions, PointsAreSentAsAWholeAndNeverMoreThanThereAre) {
  const auto page = Open(TorvinView::kPoints)->points;
  // Twelve presses meet nine free points, so three do nothing and the row stands at 12 + 9 = 21.
  // Taking one back gives 20, and the freed point raises the first row from 10 to 11.
  for (int i = 0; i < 12; ++i) Press(page->rows.at(2)->btnAdd);
  EXPECT_EQ(page->txtLeft->GetText(), "0");
  Press(page->rows.at(2)->btnSub);
  Press(page->rows.at(0)->btnAdd);
  Press(page->btnConfirm);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_CONFIRMADDPOINT, kMaid, 11, 11, 20, 13, 14));
  const auto list = View<TorvinView>()->list;
  Tips();
  // The monk is chosen while the maid's request is open. The monk's one added point must outlive
  // both the refusal and the maid's reply, which leaves 9 - 1 = 8.
  Press(list->Cells().at(1));
  Press(page->rows.at(0)->btnAdd);
  Press(page->btnConfirm);
  EXPECT_EQ(Tips(), TextOf(22500103)) << "the reply would be taken for that to the first";
  Receive(Out::CMD_HERO_CONFIRMADDPOINT, kDone);
  EXPECT_EQ(page->txtLeft->GetText(), "8") << "what was refused stays chosen";
  Press(page->btnConfirm);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_CONFIRMADDPOINT, kMonk, 11, 11, 12, 13, 14));
  Press(list->Cells().at(0));
  EXPECT_EQ(page->rows.at(2)->value->GetText(), "20");
  EXPECT_EQ(page->txtLeft->GetText(), "0");
}

TEST_F(Companions, APlanTakesThePointsOfALevelAndCanEnd) {
  // With no points to spend, the rows fill a plan of five instead. When i is 4 just four are
  // placed and the plan is refused; that round's press adds the fifth, and the sixth changes
  // nothing, as the 5 sent later shows.
  Own(kMaid).point = 0;
  const auto page = Open(TorvinView::kPoints)->points;
  for (int i = 0; i < 6; ++i) {
    if (i == 4) Press(page->btnPlan);  // one is missing
    Press(page->rows.at(1)->btnAdd);
  }
  EXPECT_EQ(Tips(), Format(TextOf(70002460), 5));
  Press(page->btnConfirm);
  EXPECT_EQ(Tips(), TextOf(70002459));
  Press(page->btnPlan);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_ADDPOINTWAY, kMaid, Byte{0}, Byte{5}, Byte{0}, Byte{0}, Byte{0}));
  // A plan of zeros is accepted and ends the current one, although four out of five was refused.
  for (int i = 0; i < 5; ++i) Press(page->rows.at(1)->btnSub);
  Press(page->btnPlan);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_ADDPOINTWAY, kMaid, Byte{0}, Byte{0}, Byte{0}, Byte{0}, Byte{0}));
}

TEST_F(Companions, DevourWashAndLearnOnlyWhatThePlayerPicks) {
  const auto window = Open(TorvinView::kDevour);
  Press(window->devour->btnDevour);
  EXPECT_EQ(Tips(), TextOf(70002421));
  // The first candidate is the smith. The dialog foretells 100 experience, exactly the price of
  // level 1, so nothing is left over towards the 200 of the next.
  Press(window->devour->list->Child(0)->Get<ChoiceRow>()->pick);
  Press(window->devour->btnDevour);
  EXPECT_NE(View<MessageBoxView>()->txtDetailMsg->GetText().find("获得100点经验，吞噬等级达1级 0/200"),
            std::string::npos);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_PHAGO, kMaid, Byte{1}, kSmith));

  Press(window->tabs.at(TorvinView::kWash));
  EXPECT_FALSE(window->wash->btnSave->Node().Active());
  const auto washed = [] {
    Receive(Out::CMD_HERO_XILIAN, kDone, kMaid, Varints({3, 1500, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}), "");
  };
  // A result is at hand before the second wash is asked for. From that press on the server may
  // hold a newer one, so saving has to wait for the reply.
  washed();
  Press(window->wash->btnWash);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_XILIAN, kMaid));
  Press(window->wash->btnSave);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_HERO_SAVEXILIAN)) << "nobody has seen the last result";
  washed();
  Press(window->wash->btnSave);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_SAVEXILIAN, kMaid));

  Press(window->tabs.at(TorvinView::kSkills));
  GiveItem(107106);
  Press(window->skills->list->Child(2)->Get<ChoiceRow>()->pick);
  Press(window->skills->books->Child(0)->Get<ChoiceRow>()->btnAct);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_LEARNPASSIVESKILL, kMaid, 43, Byte{1}, 42));
  GiveItem(107105);
  // The reply at the end of the first round is what changes the tip: before it the earlier lesson
  // is still open, after it the book itself is judged.
  for (const int tip : {22500103, 70002422}) {  // what was learnt can't be kept yet; it is better than this one
    Tips();
    Press(window->skills->books->Child(0)->Get<ChoiceRow>()->btnAct);
    EXPECT_EQ(Tips(), TextOf(tip));
    Receive(Out::CMD_HERO_LEARNPASSIVESKILL, kMaid, Varints({43, 41, 0}));
  }
}

TEST_F(Companions, AreAskedForAnewOnceTheLineIsBack) {
  const auto window = Open(TorvinView::kWash);
  Receive(Out::CMD_HERO_XILIAN, kDone, kMaid, Varints({3, 1500, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}), "");
  EXPECT_TRUE(window->wash->btnSave->Node().Active());
  ForgetSent();
  // What was known before the line broke is now doubtful. The list and the wash result are asked
  // for again, and nothing built on the old ones may be sent meanwhile.
  ReconnectProxy::Renew().Raise();
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_LIST));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_VIEW_HERO_XILIAN, kMaid));
  Press(window->wash->btnSave);
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_HERO_SAVEXILIAN, kMaid)) << "nobody has seen what the server would save";
  Press(window->btnLine);
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_HERO_LINEUP, kMaid, std::int64_t{0}, std::int64_t{0}))
      << "it would send the others out of the line";
  GiveItem(107101);
  EXPECT_FALSE(window->none->Active()) << "they are only on their way";
  Press(window->list->Cells().at(0));
  EXPECT_TRUE(window->tabs.at(TorvinView::kWash)->IsOn()) << "no place is empty";
  List();
  EXPECT_FALSE(window->wash->btnSave->Node().Active()) << "a later wash may have taken its place";
}

TEST_F(Companions, WhoIsSentHomeWaitsInTheBagAsALetter) {
  EnterScene();
  Own(kMonk).lv = 5;
  const auto window = Open(TorvinView::kRebirth);
  const int letter = Own(kMaid).Po()->itemId;
  Press(window->rebirth->btnRecycle);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_RECYCLEITEM, kMaid));
  // From here on one letter is expected for the maid. The first gain meets that expectation and
  // stays in the bag; the second goes beyond it.
  Receive(Out::CMD_HERO_RECYCLEITEM, kDone, kMaid);
  Heard used(N::USE_TORVIN_ITEM);
  const int slot = GiveItem(letter);
  Receive(Out::CMD_ITEM_GET, Varint{slot}, Varint{1});
  EXPECT_EQ(used.Times(), 0);
  Receive(Out::CMD_ITEM_GET, Varint{slot}, Varint{1});
  EXPECT_EQ(used.Times(), 1) << "a letter found elsewhere is used at once";

  // Room is usePet less the companions held and less the letter used above. If usePet were 6 with
  // two companions left, three of these six letters would be used.
  const int places = Find<NewLvConfigPo>(MyRole().level)->usePet;
  for (int i = 0; i < places; ++i) Receive(Out::CMD_ITEM_GET, Varint{slot}, Varint{1});
  EXPECT_EQ(used.Times(), places - std::ssize(model.torvinVOList) - 1) << "no more than there is room for";
}

TEST_F(Companions, WhoIsSentHomeAsTheLineGoesStaysALetter) {
  EnterScene();
  const auto window = Open(TorvinView::kRebirth);
  const int letter = Own(kMaid).Po()->itemId;
  GiveItem(107101);
  Press(window->rebirth->btnRecycle);
  Press(View<MessageBoxView>()->btnOk);
  // The recycle request loses its reply, and the letter turns up in a full bag list rather than as
  // a single gain. It is still announced as a gain, but using it would call back the companion
  // just sent home.
  AnyAsked::NoAnswer();
  ReconnectProxy::Renew().Raise();
  Heard gains(N::GET_ITEMS), used(N::USE_TORVIN_ITEM);
  Receive(msg::S2CItemList{.item = {{.itemId = letter, .idx = 1, .num = 1}}, .isClear = true});
  EXPECT_EQ(gains.Times(), 1);
  EXPECT_EQ(used.Times(), 0);
}

TEST_F(Companions, PillsRaiseTheAptitudeBesideThem) {
  const auto page = Open(TorvinView::kTrain)->train;
  GiveItem(107103);
  // Row index 2 is kind 3 on the wire. The reply repeats the kind, and the text sets the new 510
  // against the third cap, 902.
  Press(page->rows.at(2)->btnAdd);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_ADDZIZHI, kMaid, Byte{3}, 107103));
  Receive(Out::CMD_HERO_ADDZIZHI, kDone, Byte{3}, Varint{510});
  EXPECT_EQ(page->rows.at(2)->value->GetText(), "510/902");
}

TEST_F(Companions, WhatWasRecruitedIsShownWhereItWas) {
  GiveItem(107107);
  const auto page = Open(TorvinView::kRecruit)->recruit;
  Run(3);
  Press(page->common->btnOne);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HERO_RECRUIT, 1, 1));
  Receive(Out::CMD_HERO_RECRUIT, "107104|5,107101|2");
  EXPECT_EQ(page->gains->ChildCount(), 2);
  Press(page->btnResultOk);
  EXPECT_FALSE(page->result->Active());
}

TEST_F(Companions, OneOfAnItemIsCheeredOnceItHasCome) {
  constexpr int item = 107101;
  EditRow<HeroPo>(3).itemId = item;
  // This opens nothing yet but marks the item as waited for. The first success uses up the mark
  // and shows the view; the next finds none and gives a tip.
  Notify(N::OPEN_TORVINGAINPANEL, Find<NewItemPo>(item));
  EXPECT_FALSE(View<TorvinGainView>());
  Notify(N::USE_ITEM_SUCCESS, item);
  EXPECT_TRUE(View<TorvinGainView>());
  Tips();
  Notify(N::USE_ITEM_SUCCESS, item);
  EXPECT_EQ(Tips(), Localized(70002463, Find<HeroPo>(3)->name())) << "who wasn't waited for";
}

TEST_F(Companions, ARecruitIsFreeOnceItsTimeIsUp) {
  const auto recruits = QTRecruitProxy::Instance();
  // Time passes before each request, so the tries fall about 597.5, 600 and 602.5 seconds after
  // the last free draw. The first is too early, ten at once aren't free, and the third goes out.
  const auto asked = [&](int count) {
    Run(2.5f);
    recruits->RequestRecuit(QTRecruitProxy::kCommon, count);
    Settle();
    return bool(WasSent(ProtocolIn::CMD_HERO_RECRUIT, 1, count));
  };
  Receive(Out::CMD_HERO_RECRUIT_INFO, Varint{4}, GameApp::getSreverSecond() - 595, std::int64_t{-1}, Varint{0});
  EXPECT_FALSE(asked(1));
  EXPECT_FALSE(asked(10));
  EXPECT_TRUE(asked(1));
  GiveItem(107107, 2);
  // The wait starts anew here, so the two requests below rest on the 107107 items instead of on
  // time.
  Receive(Out::CMD_HERO_RECRUIT_INFO, Varint{5}, GameApp::getSreverSecond(), std::int64_t{-1}, Varint{0});
  Receive(Out::CMD_HERO_RECRUIT, "107104|5");
  for (int time = 0; time < 2; ++time) EXPECT_TRUE(asked(1));

  Receive(Out::CMD_LIMITRECRUIT_INFO, Varints({1, 5, 6, 7, 1, 8, 3}), "", Varints({9, 2}), std::int64_t{5}, "甲",
          std::int64_t{70}, std::int64_t{TestRole::kId}, "乙", std::int64_t{60}, std::int64_t{60}, Varint{0});
  EXPECT_TRUE(recruits->IsOpenLimitRec());
  EXPECT_EQ(recruits->LimitRecSvoData->GetMyRank(), 1);
  EXPECT_TRUE(recruits->LimitRecSvoData->MemberOthers().empty());
  EXPECT_EQ(recruits->LimitRecSvoData->GetHeroSkills(), (Ints{31, 41}));
}

TEST_F(Companions, TheIslandOpensRoomByRoom) {
  const auto practice = TorvinDaoPracticeProxy::Instance();
  GiveItem(103025);
  Tips();
  // The 3 counts the pairs 1 and 4, 25 and 1, 7 and 2; the 11 after them is the draw count. Room 7
  // is the newest although 25 is larger, and the index 6 counts from 0.
  Receive(Out::CMD_KNIGHT_ISLAND_PRE, std::int16_t{3}, Varints({1, 4, 25, 1, 7, 2, 11}), Byte{1});
  EXPECT_EQ(Tips(), Localized(21800275, 7));
  EXPECT_EQ((Ints{practice->getNewOpenRoomByIndex(), practice->drawCount}), (Ints{6, 11}));
  EXPECT_TRUE(practice->TorvinDaoPraRedPoint);

  const auto scripture = SceneNode::Copy(Assets::Load<SceneNode>("UI/TorvinDaoPractice/ZJInfoItem"))->Get<ZJInfoItem>();
  // Progress may arrive before the unlock and must be kept, since the unlock message doesn't
  // repeat the 50.
  Receive(Out::CMD_TAIXUAN_INFO, Varints({1, 2, 50}));
  EXPECT_FALSE(scripture->m_GoContainer->Active());
  Receive(Out::CMD_KNIGHT_ISLAND_SEND_UNLOCKINFO, Varints({1, 2}));
  EXPECT_EQ(scripture->m_TxtPercent->GetText(), "50/200");

  const auto island = TorvinDaoProxy::Instance();
  island->OnResponseKinghtIslandDraw({{103025, 2}}, 4);
  island->OnResponseKinghtIslandParticularRoom(99, 3, 5);
  EXPECT_EQ((Ints{island->curKnightIslandId, island->curRerandomCount, island->curRewardCount}), (Ints{99, 3, 5}));
}

TEST_F(Companions, PractiseInTheNewestRoomForAToken) {
  Press(Open(TorvinView::kLevel)->btnIsland);
  auto island = View<TorvinDaoPracticeView>();
  Receive(Out::CMD_KNIGHT_ISLAND_PRE, std::int16_t{2}, Varints({1, 4, 2, 7, 11}), Byte{0});
  EXPECT_EQ(island->txtDraws->GetText(), "11");
  // Without a token the press leads to the view of ways to get one. With it the draw goes out for
  // room 2, the newer of the two received.
  Press(island->tokens.at(0).button);
  ASSERT_TRUE(View<GetWayView>());
  Press(View<GetWayView>()->btnClose);
  GiveItem(103020);
  Press(island->tokens.at(0).button);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_KNIGHT_ISLAND_DRAW, 2, 103020));
  Press(island->tokens.at(0).button);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_KNIGHT_ISLAND_DRAW)) << "the room may be at its end";
  Press(island->btnClose);
  // The reply comes while the window is closed. It must still end the wait, or the reopened window
  // would refuse to draw.
  Receive(Out::CMD_KNIGHT_ISLAND_DRAW, Varints({2, 8}));
  Notify(N::OPEN_QTD_PRACTICE);
  island = View<TorvinDaoPracticeView>();
  Press(island->tokens.at(0).button);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_KNIGHT_ISLAND_DRAW, 2, 103020));
  Press(island->rooms.at(4));
  EXPECT_FALSE(island->practice->Active());

  for (int time = 0; time < 2; ++time) {
    Press(island->btnJackpot);
    Receive(Out::CMD_KNIGHT_ISLAND_GOLDPOOL, std::int16_t{0}, Varint{5200});
    Press(island->jackpot->Node().Find("Bg/CloseBtn"));
    EXPECT_FALSE(island->jackpot->Node().Active());
  }
}

}  // namespace G::TorvinTests
