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
    TakeWindows();
  }

  static std::string TakeWindows() {
    Settle();
    const std::string shown = ShownWindows();
    UIManager::CleanAllUIExcept({});
    return shown;
  }
};

TEST_F(WaysToWindows, EveryJumpOpensOneUnlessTheClientHasNoSuchWindow) {
  using enum Window_ID;
  const std::set kDeadEnds{ROLE_BAITAN, STOVE, STORE, HorsePictorialBook};
  // Goods, notices, rewards or a record, which this server never sends.
  const std::set kNeedData{COMMERCE_YUANBAO, COMMERCE_SHANGHUI, YuBiShop,    LIMIT_SHOP,      SHOP_BANGGONG,
                           SHOP_ZHANGONG,    SHOP_XIAYIZHI,     SHOP_MENPAI, SHOP_WUZHENGQIN, NOTICE,
                           ONLINE_REWARD,    EXP_DUNGEON};
  for (int id = static_cast<int>(RANK); id <= static_cast<int>(EQUIP_UP); ++id) {
    const auto window = static_cast<Window_ID>(id);
    if (!WindowJumps::Run(window, {})) continue;
    const std::string shown = TakeWindows();
    EXPECT_EQ(shown.empty(), kDeadEnds.contains(window) || kNeedData.contains(window)) << id << ": " << shown << Tips();
  }
}

TEST_F(WaysToWindows, TheFixedButtonsOpenTheirsAndShowWhatWaitsThere) {
  using enum RedPointType::Id;
  const struct {
    std::string_view button, window;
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
      EXPECT_EQ(button->AllBelow<RedPointItem>().at(0)->Node().Get<Image>()->IsEnabled(), lit);
    }
  }
}

}  // namespace G
