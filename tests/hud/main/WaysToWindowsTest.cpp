/*
 * Checks that the ways from the main screen lead to windows and that its buttons do not lie on one
 * another. The fixture builds a level 70 role with its features open, a guild and some dungeon
 * progress. The first two tests open something and then call TakeWindows, which reads what is
 * shown and clears the screen, so that no case sees the window of the one before. The last test
 * opens nothing and only measures rectangles.
 */
#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Button.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "hud/main/MainMediator.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/WindowJumps.h"
#include "net/messages/Quests.h"
#include "net/messages/SideDungeons.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveGuild.h"
#include "tests/GiveRole.h"
#include "tests/OpenFeature.h"
#include "tests/hud/ShownWindows.h"
#include "ui/Widgets.h"

namespace G {

// A veteran, to whom all is open.
class WaysToWindows : public GameTest {
 protected:
  WaysToWindows() {
    GiveRole({.level = 70});
    Receive(msg::S2CLeading{0});
    OpenAllFeatures();
    EnterScene();
    GiveGuild();
    DragonTowerProxy::Instance().SetNowFinishTower(100);
    Receive(msg::S2CStoneroomList{.stoneroomStatus = {{1, false, false}},
                                  .stoneroomMsg = New<msg::StoneroomMsg>(msg::StoneroomMsg{1})});
    Receive(msg::S2CStoneroomTaskInfo{.nodeId = 3});
    Run(2);
    // Discards whatever the set-up itself brought up, so that the first reading in a test holds
    // only what that test opened.
    TakeWindows();
  }

  // Waits for the screen to settle, notes the names and only then closes everything, since
  // afterwards there would be nothing left to name.
  static std::string TakeWindows() {
    Settle();
    const std::string shown = ShownWindows();
    UIManager::CleanAllUIExcept({});
    return shown;
  }
};

TEST_F(WaysToWindows, EveryJumpOpensOneUnlessTheClientHasNoSuchWindow) {
  using enum Window_ID;
  // For these the jump runs and still shows nothing.
  const std::set kDeadEnds{ROLE_BAITAN, STOVE, STORE, HorsePictorialBook};
  // Goods, notices, rewards or a record, which this server never sends.
  const std::set kNeedData{COMMERCE_YUANBAO, COMMERCE_SHANGHUI, YuBiShop,    LIMIT_SHOP,      SHOP_BANGGONG,
                           SHOP_ZHANGONG,    SHOP_XIAYIZHI,     SHOP_MENPAI, SHOP_WUZHENGQIN, NOTICE,
                           ONLINE_REWARD,    EXP_DUNGEON};
  for (int id = static_cast<int>(RANK); id <= static_cast<int>(EQUIP_UP); ++id) {
    const auto window = static_cast<Window_ID>(id);
    // An id whose jump does not run is skipped, so it needs no entry in either set.
    if (!WindowJumps::Run(window, {})) continue;
    const std::string shown = TakeWindows();
    // Works in both directions: an id outside the sets must show something and one inside them
    // must show nothing. A dead end that gains a window therefore fails here until it is taken out
    // of its set.
    EXPECT_EQ(shown.empty(), kDeadEnds.contains(window) || kNeedData.contains(window)) << id << ": " << shown << Tips();
  }
}

TEST_F(WaysToWindows, TheFixedButtonsOpenTheirsAndShowWhatWaitsThere) {
  using enum RedPointType::Id;
  const struct {
    std::string_view button, window;
    // A button that keeps NONE has only its window checked.
    int leaf = NONE;
  } cases[] = {
      {"CenterBottom/BtnBag", "BagPackView", COMPOSE},
      {"CenterBottom/BtnMail", "MailView", MAIL_UNREAD},
      {"CenterBottom/BtnFriend", "SocialConnectionsView", FRIEND_CHAT},
      {"CenterBottom/ChatBar/BtnSetting", "SettingPanelView"},
      {"LeftTop/RoleInfor/HeadBG", "RolePanelView"},
      {"LeftTop/RoleInfor/VIPBG", "NewVIPView", VIPGIFT},
      {"LeftTop/RoleInfor/btnPet", "PetPanelView", PET_SUMMON},
      {"LeftTop/BtnExpTask", "ExperienceView", EXPERIENCE},
      {"RightBottom/SkillControl/BtnSystemOpen", "SystemOpenTemplate1"},
  };
  for (const auto& [path, window, leaf] : cases) {
    SCOPED_TRACE(path);
    const auto button = MainMediator::Instance()->view->Find(path);
    Press(button);
    EXPECT_EQ(TakeWindows(), window);
    if (leaf == NONE) continue;
    for (const bool lit : {true, false}) {
      RedPointMgr::SetUpdate(leaf, lit);
      // No time passes after SetUpdate, so the image has to follow within that call, both on and
      // off.
      EXPECT_EQ(button->AllBelow<RedPointItem>().at(0)->Node().Get<Image>()->IsEnabled(), lit);
    }
  }
}

// Whatever may come up there, but for what opens over it and the rows that place themselves.
TEST_F(WaysToWindows, NoButtonOfTheMainScreenCoversAnother) {
  const auto view = MainMediator::Instance()->view;
  const std::set<std::string_view> kPanels{"BtnBecomeStronger", "FirstRechargeTips", "SubGroupMall",
                                           "SubGroupRecharge",  "ActivityChild",     "TeamChild",
                                           "ActivityEntry",     "GrowthEntry",       "BottonBtns"};
  // The lookup below asks only for the earlier button followed by the later one, so each pair must
  // be written in the order in which the walk meets them.
  const std::set<std::pair<std::string_view, std::string_view>> kInTurns{
      {"BtnLuckyChance", "BtnFirstRecharge"}, {"BtnCallFollow", "BtnFollowing"}, {"Dodge", "BtnSoul"}};
  std::vector<Ref<SceneNode>> buttons;
  for (const auto& button : view->Node().AllBelow<Button>(true)) {
    const auto node = RefTo(&button->Node());
    bool inPanel = false;
    // Climbs from the button to the view and switches on each node until a panel's name turns up.
    // From there on nothing more is switched on, and the button is left out.
    for (auto above = node; above.Get() != &view->Node(); above = above->Parent()) {
      inPanel |= kPanels.contains(above->Name());
      if (!inPanel) above->SetActive(true);
    }
    if (inPanel) continue;
    buttons.push_back(node);
  }
  view->RefreshMeridiansTaskBtn();
  // Switching nodes on can move what a layout arranges, so places are computed anew before a
  // corner is read.
  engine::Layout::Now(view->Node().Rect());
  const auto area = [](const SceneNode& node) {
    const auto corners = node.Rect()->Corners();
    const Vector2 low(corners[0]), high(corners[2]);
    return Rect{low.x, low.y, high.x - low.x, high.y - low.y};
  };
  for (auto one = buttons.begin(); one != buttons.end(); ++one) {
    for (auto other = one + 1; other != buttons.end(); ++other) {
      const bool together = !kInTurns.contains({(*one)->Name(), (*other)->Name()});
      const Rect a = area(**one), b = area(**other);
      // For a from (0,0) to (100,50) and b from (70,0) to (170,50) the overlap is 30 by 50, or
      // 1500, which is more than a quarter of 5000 and counts as covering. From x 80 it would be
      // 1000 and pass. Without the floor of zero, two negative sides would multiply to a positive
      // area.
      const Vector2 both = Most(Least(a.Max(), b.Max()) - Most(a.Min(), b.Min()), {0, 0});
      const bool covers = both.x * both.y > std::min(a.width * a.height, b.width * b.height) / 4;
      // A button nested in another is bound to overlap it, so such pairs do not count.
      const bool apart = !(*one)->IsBelow(**other) && !(*other)->IsBelow(**one);
      EXPECT_FALSE(covers && apart && together) << (*one)->Name() << " and " << (*other)->Name();
    }
  }
}

}  // namespace G
