/*
 * Checks errands from both ends of the line: through the client's proxies in the WholeRoad tests,
 * and by the bare packets a second player receives in the Players tests. The first kind sends a
 * request and waits until NewTaskProxy, RumorProxy or another proxy shows the outcome. The second
 * kind moves a hero along his chain of errands with EndErrandsUntil and reads from CMD_TASK_DEL
 * which errand ended last. ErrandsOfTheSect adds a way to draw errands until a wanted one comes
 * up.
 */
#include "config/records/DragonCavePo.h"
#include "config/records/NewTaskPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ItemProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/RumorProxy.h"
#include "net/messages/Equipment.h"
#include "net/messages/Pets.h"
#include "tests/standin/SecondPlayer.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, AMasterAndTheNextMeridianHaveErrands) {
  constexpr int kFirstOfMeridian = 5595021;
  const auto quests = NewTaskProxy::Instance();
  const auto errands = [&] { return quests->GetITriggerTasksByTaskType(TaskType::Shi); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  EXPECT_TRUE(player.Wait([&] { return bool(quests->GetTaskVO(kFirstOfMeridian)); }));
  EXPECT_TRUE(YULActivityProxy::Instance()->isActivityOpenFromServer(ActivityId::kSectQuests));
  NewTaskProxy::RequestShiMenTaskAcc();
  // Exactly one errand is expected for the one request, so the list must have been empty before
  // it.
  EXPECT_TRUE(player.Wait([&] { return errands().size() == 1; }));
}

TEST_F(WholeRoad, HearsayThatIsPaidForIsAmongTheFreshNewsAsWell) {
  const auto rumors = RumorProxy::Instance();
  const auto first = [&] { return rumors->GetV2SvoByIndex(1); };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Wait([&] { return bool(first()); }));
  RumorProxy::RequestHearsayQuery(first()->Id);
  ASSERT_TRUE(player.Wait([&] { return first()->State == RumorV2Svo::kActive; }));
  // Kept to tell the new list from the old. The paid entry is active before and after, so its
  // State cannot show that the answer has come; a different object in first place can.
  const auto before = first();
  const int unheard = rumors->GetV2SvoByIndex(2)->Id;
  RumorProxy::RequestHearsayFresh();
  ASSERT_TRUE(player.Wait([&] { return first() != before; }));
  EXPECT_EQ(first()->State, RumorV2Svo::kActive);
  // The paid entry stays while the unpaid one beside it is replaced, which is why its Id was noted
  // before the request.
  EXPECT_NE(rumors->GetV2SvoByIndex(2)->Id, unheard);

  constexpr int kPotion = 101001, kListens = 1;
  const auto held = [] { return ItemProxy::Instance()->GetParcelItemNumByID(kPotion); };
  const auto potions = held();
  // Read again after the refresh, so that the choice names an entry of the current list.
  const int news = first()->Id;
  RumorProxy::RequestHearsayChoose(news, kListens);
  EXPECT_TRUE(player.Wait([&] { return rumors->GetRumor(news) && held() > potions; }));
}

class ErrandsOfTheSect : public WholeRoad {
 protected:
  // Id of the first errand of this type, or 0 when there is none. Begin relies on 0 to see that an
  // errand has come or gone.
  static int Held() {
    const auto held = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::Shi);
    return held.empty() ? 0 : held.front()->GetID();
  }
  // Asks for one after the other until it is this one, and sets out.
  testing::AssertionResult Begin(int errand) {
    const auto quests = NewTaskProxy::Instance();
    const auto ask = [&] {
      NewTaskProxy::RequestShiMenTaskAcc();
      return player.Wait([] { return Held() != 0; });
    };
    if (!ask()) return testing::AssertionFailure() << "there is none";
    // Gives up whatever is held and asks again until the wanted errand comes. If 5510050 is held
    // and 5510020 wanted, the first is deleted, Held falls to 0 and the next is drawn. There is no
    // limit on the draws; apart from success, only a wait that runs out or an immediate repeat
    // ends the loop.
    for (int other = Held(); other != errand; other = Held()) {
      quests->RequstTaskDel(other);
      // Held must reach 0 before the next request. Otherwise ask would see the old errand still
      // there and report success at once.
      if (!player.Wait([] { return Held() == 0; }) || !ask()) return testing::AssertionFailure() << "after " << other;
      if (Held() == other) return testing::AssertionFailure() << "what was given up comes again at once";
    }
    NewTaskProxy::StartTriggerTaskItemImpl(quests->GetTaskVO(errand));
    return testing::AssertionSuccess();
  }
};

TEST_F(ErrandsOfTheSect, WhoGoesAlongWithTheWatchmanHasEscortedHim) {
  constexpr int kEscort = 5510050;
  constexpr Vector3 kEndOfHisWay{47, 0, 73};
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  ASSERT_TRUE(Begin(kEscort));
  ASSERT_TRUE(player.Wait([] { return !TestPlayer::Message().empty(); }));
  TestPlayer::ClearWay();
  ASSERT_TRUE(player.WalkTo(kEndOfHisWay, 2));
  // Either no errand or the next one counts as done; what matters is that this one is gone.
  EXPECT_TRUE(player.Wait([] { return Held() != kEscort; }));
}

TEST_F(ErrandsOfTheSect, WhoLacksWhatHeIsToBringBuysItOnTheWay) {
  constexpr int kDeliver = 5510020, kPotion = 101001;
  const auto& items = *ItemProxy::Instance();
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  // Sells one stack per turn. The wait ends when the lookup gives another stack or none, so the
  // same stack is not sold twice and the loop ends with no potions left.
  while (const auto potions = items.GetParcelItemVOByID(kPotion)) {
    ItemProxy::SendSellItem(potions->index);
    ASSERT_TRUE(player.Wait([&] { return items.GetParcelItemVOByID(kPotion) != potions; }));
  }
  ASSERT_TRUE(Begin(kDeliver));
  // He starts from 0 potions, so the one he holds now was bought after he set out.
  EXPECT_TRUE(player.Wait([&] { return items.GetParcelItemNumByID(kPotion) == 1; }));
  EXPECT_TRUE(player.Wait([] { return TestPlayer::Sees("SubmitItemPanel"); }));
}

TEST_F(WholeRoad, ARoundThatEndsInTheTowerTakesNobodyOutOfTheFight) {
  const auto& tower = DragonTowerProxy::Instance();
  const auto round = [] {
    const auto held = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::WuZhengRing);
    return held.empty() ? 0 : held.front()->GetID();
  };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  NewTaskProxy::RequestAcceptWuZheng();
  ASSERT_TRUE(player.Wait([&] { return NewTaskFinishCondi::IsNewTaskCondiActive(round()); }));  // he sets out
  // Both values are taken before he enters the tower, since the checks below compare against them.
  const int first = round(), cleared = tower.NowFinishTower();
  const auto hunt = Find<NewTaskPo>(first);
  MainDungeonProxy::RequestEnter(tower.NowFloorPo()->dungeonId);
  ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  // The errand's own record supplies which beast and how many: with a taskCondtionNum of 3, the
  // order is given three times.
  standIn.Set("beast", std::to_string(hunt->para1));
  for (int i = 0; i < hunt->taskCondtionNum; ++i) standIn.Order("beast");
  standIn.Order("rout");
  ASSERT_TRUE(player.Wait([&] { return tower.NowFinishTower() > cleared; }));
  EXPECT_NE(round(), first);
  // Here the wait is meant to run out. No message may appear during the whole of it, and one that
  // does is printed with the failure.
  EXPECT_FALSE(player.Wait([] { return !TestPlayer::Message().empty(); }, 2)) << TestPlayer::Message();
}

namespace {

// Id in the last CMD_TASK_DEL among the packets heard, or 0 if there was none. With 5501185
// followed by 5501190, the result is 5501190. Packets without a command are skipped before
// anything is read from them.
int LastEnded(SecondPlayer& hero) {
  int last = 0;
  for (const GamePacket& one : hero.Hear()) {
    if (one.command && one.id == ProtocolOut::CMD_TASK_DEL) last = one.command->ReadVarint32();
  }
  return last;
}

// Looks before each order, so nothing is ordered if the errand has already ended. Only the latest
// ended errand is compared, and after 60 orders it stops without reporting, which leaves the
// caller's own expectation to show the failure.
void EndErrandsUntil(int last, SecondPlayer& hero, StandIn& standIn) {
  constexpr int kMost = 60;
  for (int i = 0; i < kMost && LastEnded(hero) != last; ++i) standIn.Order("errand");
}

}  // namespace

TEST_F(Players, CannotGiveAwayWhatTheirErrandAsksFor) {
  constexpr int kFox = 101007, kJoinFox = 5500970, kSlots = 20;
  const auto hero = Join("甲", false);
  EndErrandsUntil(errand::kReport, *hero, standIn);
  // Tries to sell and to break every slot from 1 to 20, as the test does not know which one holds
  // the piece the errand asks for.
  for (int slot = 1; slot <= kSlots; ++slot) {
    hero->Send(ProtocolIn::CMD_EQUIP_SELL, slot);
    hero->Send(ProtocolIn::CMD_EQUIP_BREAK, std::int16_t{1}, slot);
  }
  for (const int quality : {0, 1}) hero->Send(ProtocolIn::CMD_ITEM_ALL_BREAK, static_cast<std::uint8_t>(quality));
  // Putting on whatever is left ends the errand only if the needed piece outlasted the selling and
  // breaking above.
  for (int slot = 1; slot <= kSlots; ++slot) hero->Send(ProtocolIn::CMD_ITEM_EQUIP, slot);
  EXPECT_EQ(LastEnded(*hero), errand::kDress);
  // The same for a pet: the fox is offered for decomposing first, and must still be there to be
  // activated.
  hero->Send(msg::C2SPetDecompose{{{.itemId = kFox, .count = 1}}});
  hero->Send(msg::C2SPetActive{kFox});
  EXPECT_EQ(LastEnded(*hero), kJoinFox);
}

TEST_F(Players, NeedNoOtherGemForTheErrandOnceOneIsInlaid) {
  constexpr int kBefore = 5501185, kAsksForGem = 5501190, kGem = 103001, kMoment = 10;
  const auto hero = Join("甲", false);
  standIn.Set("item", std::to_string(kGem));
  // The gem is given and inlaid before the errand that asks for it begins, so nothing more is sent
  // once that errand is reached.
  standIn.Order("give");
  hero->Send(msg::C2SGemToSlot{.slotPos = 1, .gemPos = 1, .gemItemId = kGem});
  EndErrandsUntil(kBefore, *hero, standIn);
  Pass(kMoment);
  EXPECT_EQ(LastEnded(*hero), kAsksForGem);
}

// Equipment that is paid for a level is offered to who knows that he has it.
TEST_F(Players, HearOfTheirLevelBeforeItsErrandPays) {
  constexpr int kBefore = 5501242, kAsksForLevel = 5501245, kLevel = 33;
  const auto hero = Join("甲", false);
  EndErrandsUntil(kBefore, *hero, standIn);
  for (const int level : {kLevel - 1, kLevel}) {
    // Discards what was heard so far, so that the loop below sees only the packets that follow the
    // rise to 33, not those of the rise to 32.
    hero->Hear();
    standIn.Set("level", std::to_string(level));
    standIn.Order("rise");
  }
  // The order of the packets is what is tested. If level 33 comes first and the errand's end after
  // it, whenPaid is 33; the other way round it stays 0.
  int known = 0, whenPaid = 0;
  for (const GamePacket& one : hero->Hear()) {
    if (one.id == ProtocolOut::CMD_PLAYER_LEVEL) {
      one.command->ReadVarint32();  // whose it is
      known = one.command->ReadVarint32();
    }
    if (one.id == ProtocolOut::CMD_TASK_DEL && one.command->ReadVarint32() == kAsksForLevel) whenPaid = known;
  }
  EXPECT_EQ(whenPaid, kLevel);
}

}  // namespace G::roadtest
