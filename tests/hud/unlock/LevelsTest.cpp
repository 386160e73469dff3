/*
 * Checks that a role finds a usable window wherever the game sends it, at the level it has by
 * then. A test works out that level, sets up a role with just the features open at it, follows the
 * way and looks at the first page of the window on top. Windows are closed after the check, so
 * that the next way starts from the bare scene.
 */
#include "config/Entries.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewStrongPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/OpenSystemPo.h"
#include "engine/canvas/Ui.h"
#include "features/items/ResourcePointType.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/QuestScripts.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/WindowJumps.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Errand.h"
#include "standin/server/FeatureLevels.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/sweep/FirstPage.h"
#include "ui/UIManager.h"
#include "ui/helpers/Localized.h"
#include "ui/input/PointerClickListener.h"

namespace G {

// Whatever the game leads a role to is open to it by then.
class Levels : public GameTest {
 protected:
  Levels() { EnterScene(); }

  // A feature that opens exactly at this level counts as open. The message states the number of
  // features before the list itself. Tips raised by the opening are thrown away, so that a later
  // tip comes from the way being tried.
  static void Begin(int level) {
    const auto features = features::OpenAt([=](int opens) { return opens <= level; });
    GiveRole({.level = level});
    Receive(ProtocolOut::CMD_OPENEDSYATEM_INFO, static_cast<int>(features.size()), features);
    Run(0.5f);  // the main screen shows what has opened
    Tips();
  }
  static void ExpectOpen(const std::string& way, int level, const std::function<void()>& take) {
    Begin(level);
    take();
    Settle();
    // The tips go into the failure, as they usually hold the reason why nothing opened.
    if (sight::Windows().empty()) {
      ADD_FAILURE() << way << " leads to no window at level " << level << ". " << Tips();
    } else {
      ExpectPage(way, level);
    }
  }
  // Needs at least one open window, since it takes the last of the list. An empty result means
  // that nothing is lacking; the press function lets the check go through the tabs by itself.
  static void ExpectPage(const std::string& way, int level) {
    const auto windows = sight::Windows();
    const auto press = [](const sight::Node& tab) {
      engine::Ui::Click(tab);
      Settle();
    };
    EXPECT_EQ(sweep::FirstPage::Lack(windows.back(), press), "") << way << " at level " << level;
    UIManager::CleanAllUIExcept();
    Settle();
  }

  // Of those who do nothing else.
  static int LevelAfter(std::int64_t experience) {
    // Pays for one level after another. If levels 1 and 2 cost 100 and 200, then 250 leaves 150
    // after the first, which is less than 200, so the level is 2. Exactly 100 also gives level 2.
    int level = 1;
    while (experience >= Find<NewLvConfigPo>(level)->exp) experience -= Find<NewLvConfigPo>(level++)->exp;
    return level;
  }
};

TEST_F(Levels, AnErrandLeadsToWhatTheAwardsBeforeItHaveOpened) {
  std::int64_t experience = 0;
  int askedFor = 1;
  for (int id = errand::kGreeting; id != 0;) {
    const auto quest = Find<NewTaskPo>(id);
    // Errands with a path of their own are not tried, but their awards still count below.
    if (QuestScripts::Of(*quest).path == QuestScript::Path::None) {
      // The level is the higher of what the awards so far have paid for and what an earlier errand
      // demanded. The errand's own award comes later, because the role doesn't have it yet while
      // on the errand.
      ExpectOpen(quest->name().Text(), std::max(LevelAfter(experience), askedFor),
                 [=] { NewTaskFinishCondi::LeadTo(id); });
    }
    // Whoever gets past such an errand has reached its level, even if the awards alone wouldn't
    // carry that far.
    if (TaskFinishCondi{quest->taskCondition} == TaskFinishCondi::RoleLevel) askedFor = quest->taskCondtionNum;
    for (const auto& [item, count] : ReadEntries<Reward>(quest->taskAwardId)) {
      experience += item == ResourcePointType::EXPERIENCE ? count : 0;
    }
    // A value that gives no number becomes 0 and ends the chain.
    id = text::Int(quest->activeTasks, 0);
  }
}

TEST_F(Levels, AWayToGrowStrongerLeadsToWhatIsOpen) {
  for (const auto way : All<NewStrongPo>()) {
    if (Window_ID{way->interfaceId} == Window_ID::STONE_ROOM) continue;  // from the second room on
    // Tried at the lowest level that should do, where a missing feature would show.
    ExpectOpen(Localized(way->nameId), features::LevelOf(way->openLevelD),
               [=] { ElfProxy::OpenUIByID(way->interfaceId); });
  }
  ExpectOpen("a chart of the trail", features::LevelOf(OpenSystemType::OPEN_SYSTEM_EXPERIENCE),
             [] { ElfProxy::OpenUIByID(Window_ID::NEIGONGASSEMBLE); });
  for (const auto way : All<OpenSystemPo>()) {  // after a lost fight
    if (way->isBattleFail == 0) continue;
    ExpectOpen(way->name().Text(), way->openLv, [=] { ElfProxy::OpenUIByID(way->battleFailUi); });
  }
}

// Links, items and people may name any of them.
TEST_F(Levels, EachJumpLeadsToWhatIsOpenOrSaysThatItIsNot) {
  using enum Window_ID;
  // These may open nothing and say nothing. For the others, a jump without a window must at least
  // give a tip.
  const std::set kWithoutWindow{ROLE_BAITAN, STOVE, STORE, HorsePictorialBook, NOTICE, EXP_DUNGEON};
  // The other shops have that one.
  const std::map<Window_ID, int> kGoods{
      {SHOP_ZHANGONG, 102003}, {SHOP_XIAYIZHI, 101001}, {SHOP_MENPAI, 102002}, {SHOP_WUZHENGQIN, 102004}};
  constexpr int kOre = 102001;
  for (const int level : {1, 12}) {
    // Set up once per level and not per jump, so the windows and tips of one jump must be cleared
    // before the next.
    Begin(level);
    for (const auto window : WindowJumps::Ids()) {
      const std::string way = std::to_string(static_cast<int>(window));
      // The item goes second in the arguments. Shops named in kGoods get an item of their own, the
      // rest the ore.
      ElfProxy::OpenUIByID(static_cast<int>(window), {0, kGoods.contains(window) ? kGoods.at(window) : kOre});
      Settle();
      // Read even when a window opened, so that its tip can't pass for that of the next jump.
      const std::string tip = Tips();
      if (!sight::Windows().empty()) {
        ExpectPage(way, level);
      } else if (!kWithoutWindow.contains(window)) {
        EXPECT_NE(tip, "") << way << " at level " << level;
      }
    }
  }
}

}  // namespace G
