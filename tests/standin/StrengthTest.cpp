/*
 * Measures whether a player who does the main errands is about as strong as the game's fights ask.
 * ReachLevel raises him and calls UseUp after each order, which turns the gifts into gear, pets
 * and gems. The tests then time fights against single beasts, a dungeon boss and arena foes, and
 * compare seconds, blows and lost life with ranges. Potions must be given before the fights that
 * drink them, and levels have to go upward, since ReachLevel does nothing for a level already
 * passed.
 */
#include "config/records/ArmoryPo.h"
#include "config/records/DragonCavePo.h"
#include "config/records/NewTaskPo.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/GemProxy.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ItemVO.h"
#include "features/mounts/HorseProxy.h"
#include "features/pets/PetProxy.h"
#include "features/pvp/ArenaProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/teams/TeamProxy.h"
#include "hud/revive/ReviveProxy.h"
#include "tests/standin/WholeRoad.h"
#include "util/Lists.h"
#include "world/Ground.h"
#include "world/combat/BatController.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G::roadtest {

// Somebody who does the main errands alone, and makes use of what they give.
class Errands : public WholeRoad {
 protected:
  static constexpr int kPotion = 101001;
  static constexpr double kPace = 0.6;  // seconds from blow to blow, with the arts between them

  static int Held(int item) { return ItemProxy::Instance()->GetParcelItemNumByID(item); }

  // Hears the echo before going on, so that the next step can read what the request has changed.
  void Do(const std::function<void()>& request) {
    request();
    player.HearEcho();
  }
  void UseUp() {
    constexpr int kIron = 102003, kRuby = 103001, kTreat = 105634, kFox = 1, kBay = 2001;
    const auto items = ItemProxy::Instance();
    for (const auto& [recipe, price] : std::map<int, int>{{2, 6}, {5, 4}, {6, 4}}) {
      // A recipe is made once at most, and it is marked as made only when the iron suffices, as
      // the insertion comes second. Iron is counted anew for each: if 9 are held and recipe 2
      // takes its 6, recipe 5 has to wait with 3 left.
      if (Held(kIron) >= price && forged_.insert(recipe).second) Do([=] { ItemMessageProxy::SendMade(recipe); });
    }
    // Slots are gathered first, because putting a piece on changes the bag that the loop walks
    // through.
    std::vector<int> better;
    for (const auto& piece : items->getParcelEquip()) {
      if (items->PowerUp(piece)) better.push_back(piece->index);
    }
    for (const int slot : better) Do([=] { ItemProxy::SendItemEquip(slot); });
    for (const int contract : {101007, 106102, 106103}) {
      if (Held(contract) > 0) Do([=] { PetProxy::SendC2SPetActive(contract); });
    }
    if (const int treats = Held(kTreat)) Do([=] { PetProxy::SendC2SPetUpLevel(kFox, kTreat, treats); });
    for (int position = 1; position <= kEquipPositions; ++position) {
      if (items->getRoleEquipByType(position)) Do([=] { EquipProxy::Instance().RequestPower(position); });
    }
    if (Held(kRuby) > 0) Do([] { GemProxy::RequestGemFill(1, 1, kRuby); });
    // Once per test, from level 8 on, he gets on the mount and off again.
    if (!rides_ && MyRole().level >= 8) {
      rides_ = true;
      Do([] { HorseProxy::RequestGetOn1(kBay); });
      Do([] { HorseProxy::RequestGetOff(); });
    }
  }
  void ReachLevel(int level) {
    while (MyRole().level < level) {
      const auto errands = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::MainLine);
      const auto errand = errands.empty() ? nullptr : Find<NewTaskPo>(errands.front()->GetID());
      // An errand that asks for a higher level can't be finished yet, and without a known errand
      // there is nothing to do; both call for a rise instead.
      const bool waits = !errand || (TaskFinishCondi{errand->taskCondition} == TaskFinishCondi::RoleLevel &&
                                     errand->taskCondtionNum > MyRole().level);
      // Rises no further than needed, so the errands between are still done: at level 12 with an
      // errand for 15 and a goal of 20 he rises to 15, with a goal of 14 to 14. Without an errand
      // he goes straight to the goal.
      if (waits) standIn.Set("level", std::to_string(errand ? std::min(errand->taskCondtionNum, level) : level));
      standIn.Order(waits ? "rise" : "errand");
      player.HearEcho();
      UseUp();
    }
  }

  struct Fight {
    int blows = 0, lost = 0;  // percent of his life
  };
  // Where he stands, without arts and dodges.
  Fight FightOne(int row) {
    constexpr int kBlow = 301001, kWhole = 100;
    standIn.Set("beast", std::to_string(row));
    standIn.Order("beast");
    const auto scene = SceneController::Instance();
    const Vector3 at = SceneController::CurrentHero()->Position();
    int foe = 0;
    const auto comes = [&] {
      for (const auto& [id, one] : scene->objDic) {
        // The template and a distance below 3 tell the beast just called from others in the scene.
        if (one && one->characterVo->monsterTemplateId == row && GroundDistance(one->Position(), at) < 3) foe = id;
      }
      return foe != 0;
    };
    Fight fight;
    if (!player.Wait(comes)) return fight;
    const auto hero = SceneController::CurrentHero()->characterVo;
    for (int health = hero->batHp; health > 0 && scene->getCharacter(foe); ++fight.blows) {
      // Places are sent as whole hundredths, so 12.5 becomes 1250.
      const auto hundredth = [](float part) { return static_cast<int>(part * 100); };
      const int x = hundredth(at.x), z = hundredth(at.z);
      Request(ProtocolIn::CMD_MAP_ATK, foe, kBlow, x, z, x, z);
      standIn.Set("pass", std::to_string(kPace));
      player.HearEcho();
      // Each blow's loss is cut to a whole percent: 150 of 2000 counts as 7. Healing is never
      // subtracted, so the sum can pass 100.
      fight.lost += std::max(health - hero->batHp, 0) * kWhole / hero->batHpMax;
      if (hero->batHp < hero->batHpMax / 2) Do([] { ItemProxy::useItem({kPotion, 1, -1}); });
      // Read after the potion, else its healing would hide the next loss: healed from 400 to 700
      // and struck down to 500, he has lost 200, not 0.
      health = hero->batHp;
    }
    return fight;
  }
  void Rest() {
    standIn.Set("pass", "70");
    player.HearEcho();
  }

 private:
  std::set<int> forged_;
  bool rides_ = false;
};

// Whoever stands still before a boss of his level loses his whole life and more, so he has to drink or to dodge.
TEST_F(Errands, MakeAsStrongAsTheBeastsOfTheirLevelsAsk) {
  constexpr int kBandit = 201001107, kBoss = 201001108;
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  standIn.Set("item", std::to_string(kPotion));
  for (int i = 0; i < 60; ++i) standIn.Order("give");
  for (const int level : {1, 5, 10, 20, 30, 40, 50, 60}) {
    SCOPED_TRACE(level);
    ReachLevel(level);
    const auto power = static_cast<double>(MyRole().totalPower);
    Fight common;
    for (int i = 0; i < 3; ++i) {
      const auto [blows, lost] = FightOne(kBandit);
      common = {common.blows + blows, common.lost + lost};
    }
    Rest();
    const Fight boss = FightOne(kBoss);
    Rest();
    EXPECT_NEAR(common.blows / 3.0, 5, 1);
    // Whole division: a sum of 23 percent gives 7 and passes, 24 gives 8 and fails.
    EXPECT_LT(common.lost / 3, 8);
    // At 0.6 seconds a blow, 50 blows make 30 seconds and pass, while 48 make 28.8 and fail.
    EXPECT_NEAR(boss.blows * kPace, 37, 8) << "seconds";
    EXPECT_NEAR(boss.lost, 110, 70);
    const auto land = FirstWhere(All<ArmoryPo>(), [=](const auto& row) { return row->needLevel == level; });
    const auto floor = FirstWhere(All<DragonCavePo>(), [=](const auto& row) { return row->level == level; });
    // Checked where the table has a row for this level; a power of 6000 allows 5000 to 7000.
    if (land) EXPECT_NEAR(land->recommendFight, power, power / 6);
    if (floor) EXPECT_NEAR(floor->power, power, power / 6);
  }
}

TEST_F(Errands, FellABossThatAsksForATeamOnlyWithOneAndByTheirOwnHands) {
  constexpr int kLevel = 30, kBoss = 281302, kTarget = 1, kLowest = 1, kHighest = 90;
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  standIn.Set("item", std::to_string(kPotion));
  for (int i = 0; i < 60; ++i) standIn.Order("give");
  ReachLevel(kLevel);
  enum class Way { Alone, Idle, Together };
  for (const Way way : {Way::Alone, Way::Idle, Way::Together}) {
    SCOPED_TRACE(static_cast<int>(way));
    // The team made for this round stays for the next one, so Together must follow Idle.
    if (way == Way::Idle) {
      TeamProxy::RequestCreateATeam(kTarget, kLowest, kHighest, 1);
      Do([] { TeamProxy::Instance()->RequestCallRobot(); });
    }
    MainDungeonProxy::RequestEnter(kBoss);
    ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
    SceneController::CurrentHero()->BatCtrl()->SwitchAutoBattle(true);
    if (way == Way::Idle) {
      // A condition that is never met makes this a pause of five seconds, in which he still
      // fights.
      player.Wait([] { return false; }, 5);
      SceneController::CurrentHero()->BatCtrl()->SwitchAutoBattle(false);
    }
    const float began = engine::Clock::Time();
    const auto hasFallen = [] { return ReviveProxy::Instance()->m_roleDied; };
    const auto hasWon = [] { return TestPlayer::Sees("MainDungeon_Panel_Win_Account_Template"); };
    const auto isOver = [&] { return hasFallen() || hasWon(); };
    const int patience = way == Way::Idle ? 150 : 300;
    for (int second = 0; second < patience && !player.Wait(isOver, 1); ++second) {
      const auto hero = SceneController::CurrentHero()->characterVo;
      if (hero->batHp < hero->batHpMax / 2) Do([] { ItemProxy::useItem({kPotion, 1, -1}); });
    }
    // Idle may run out of time undecided; the other two must end in a fall or a win, and the win
    // belongs to Together.
    ASSERT_TRUE(isOver() || way == Way::Idle);
    EXPECT_EQ(hasWon(), way == Way::Together);
    if (way == Way::Together) EXPECT_NEAR(engine::Clock::Time() - began, 100, 40) << "seconds";
    if (way == Way::Together) continue;
    hasFallen() ? ReviveProxy::SendToRevive(1) : MainDungeonProxy::RequestLeave();
    ASSERT_TRUE(player.Wait([] { return !SceneController::isInDungeon && TestPlayer::SeesGame(); }));
    Rest();
  }
}

TEST_F(Errands, FindFoesWhoStandUpToThemInTheArenaOnEachLevel) {
  constexpr float kLongest = 130;
  ArenaProxy& arena = ArenaProxy::Instance();
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  arena.IsAutoBattle = false;  // else the next fight follows by itself
  for (const int level : {20, 60}) {
    SCOPED_TRACE(level);
    ReachLevel(level);
    Do(ArenaProxy::SendC2SChallengeMatch);
    Do(ArenaProxy::SendC2SChallengeStar);
    ASSERT_TRUE(player.Wait([&] { return arena.leftTime > 0 && TestPlayer::SeesGame(); }));
    const auto hero = SceneController::CurrentHero();
    hero->BatCtrl()->SwitchAutoBattle(true);
    const float began = engine::Clock::Time();
    int health = hero->characterVo->batHp, lost = 0;
    // Adds up the life lost each time it is asked, counting drops alone: 900, 700, 800, 750 make
    // 250.
    const auto isOver = [&] {
      lost += std::max(health - hero->characterVo->batHp, 0);
      health = hero->characterVo->batHp;
      return arena.leftTime == 0;
    };
    ASSERT_TRUE(player.Wait(isOver, kLongest));
    EXPECT_NEAR(engine::Clock::Time() - began, 45, 25) << "seconds";
    EXPECT_GT(lost, hero->characterVo->batHpMax / 2);
    ASSERT_TRUE(player.Wait([] { return TestPlayer::Sees("ArenaPanelView"); })) << "for the next fight";
    UIManager::CleanAllUIExcept();
  }
}

}  // namespace G::roadtest
