/*
 * Checks how looks sent by the server reach the characters, how dresses are listed, unlocked and
 * paid for, and how the dress window scrolls and shows time. The tests send raw messages or call
 * the proxy directly, then read the proxy, the hero or the outgoing commands. The proxy is shared,
 * and it describes the player's own look only, while other roles keep theirs on their characters.
 */
#include "config/StaticGroup.h"
#include "config/records/DressPo.h"
#include "engine/device/Input.h"
#include "features/appearance/DressViewProxy.h"
#include "features/appearance/dress/DressView.h"
#include "features/items/ResourcePointType.h"
#include "features/mounts/HorseProxy.h"
#include "hud/HudNotes.h"
#include "net/messages/Appearance.h"
#include "net/messages/Mounts.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "world/characters/Hero.h"

namespace G::DressTests {

class Dresses : public GameTest {
 protected:
  // A dress id is not its model id: messages may carry both, and the checks below differ in which
  // of the two they expect.
  static constexpr int kChestnut = 2001, kDeer = 2011, kBrocade = 111, kDust = 108101;
  static constexpr int kChestnutModel = 70008, kDeerModel = 70061, kBrocadeModel = 70009, kWingsModel = 1201;

  // The brocade and wings, on a chestnut that looks like a deer.
  static void ReceiveLook(std::int64_t roleId, int rideDress, int body = kBrocadeModel, int bodyDress = kBrocade) {
    // Both the chestnut's own model and the deer's are sent. The proxy keeps the first as the
    // horse worn now and gives the second as the resource to draw.
    Receive(ProtocolOut::CMD_CURRENT_DRESS_INFO, roleId, Varint{body}, Varint{kChestnutModel}, Varint{kDeer},
            Varint{kWingsModel}, Varint{0}, Varint{bodyDress}, Varint{rideDress}, Varint{kDeerModel}, Varint{0},
            Varint{0}, Varint{0});
  }

  Ref<DressViewProxy> model = DressViewProxy::Instance();
};

TEST_F(Dresses, ALookShowsOnItsRole) {
  const auto hero = EnterScene();
  const auto other = Appear({.id = 7, .kind = RoleType::PLAYER, .roleId = 70});
  // The message names the role, 70, and not the scene id, 7. The player's own proxy must stay
  // untouched by it.
  ReceiveLook(70, kChestnut);
  EXPECT_EQ(other->characterVo->modelAvatar, kBrocadeModel);
  EXPECT_EQ(other->characterVo->horseDressId, kChestnut);
  EXPECT_FALSE(model->isChooseOnHorse);

  const auto plain = hero->modelObj;
  ReceiveLook(TestRole::kId, kChestnut);
  // The model is loaded anew, and in between there may be none, so the wait asks for one that
  // exists and differs from the old.
  EXPECT_TRUE(Until([&] { return hero->modelObj && hero->modelObj != plain; }));
  EXPECT_EQ(hero->characterVo->wingAvatar, kWingsModel);
  EXPECT_EQ(model->getHorseResourceId(), kDeerModel);
  EXPECT_EQ(model->dressNow.horseId, kChestnutModel);
  EXPECT_TRUE(model->isChooseOnHorse);

  constexpr int kOtherModel = 1003, kPlainDress = 122;  // whose own model is another
  const auto brocade = hero->modelObj;
  // A ride dress of 0 means no horse, even though the message still carries the horse models.
  ReceiveLook(TestRole::kId, 0, kOtherModel, kPlainDress);
  EXPECT_EQ(model->getHorse(), 0);
  EXPECT_FALSE(model->isChooseOnHorse);
  EXPECT_TRUE(Until([&] { return hero->modelObj && hero->modelObj != brocade; }));
}

TEST_F(Dresses, AreListedUnlockedAndChanged) {
  EnterScene();
  Receive(msg::S2CDressList{{{kChestnut, 1, 3, 0, 1}}, true});
  // The flag is false here, so the list adds to what is known. The deer comes marked as not open.
  Receive(msg::S2CDressList{{{kDeer, 0, 0, 0, 1}}, false});
  EXPECT_TRUE(model->checkOpenDress(kChestnut)) << "a partial list keeps the others";
  EXPECT_FALSE(model->checkOpenDress(kDeer));

  Heard announced(NotificationConstant::SHOW_COMMON_TIPS_VIEW);
  // One unlock has three effects: the deadline is stored, the mount becomes active and a tip is
  // announced.
  Receive(ProtocolOut::CMD_DRESS_UNLOCK, Varint{kDeer}, Varint{2}, Varint{500});
  EXPECT_EQ(model->getDressByID(kDeer)->deadLine, 500);
  EXPECT_TRUE(HorseProxy::Instance().GetHorseById(kDeer)->isActive);
  EXPECT_EQ(announced.Take<int>(), std::vector{kDeer});

  Receive(ProtocolOut::CMD_DRESS_ON, Varint{kDeer}, Varint{kChestnut}, Varint{0});
  EXPECT_EQ(model->dressNow.horseId, kDeerModel);
  // The second id is the dress that takes over, so taking off the deer puts the chestnut back.
  Receive(ProtocolOut::CMD_DRESS_OFF, Varint{kDeer}, Varint{kChestnut}, Varint{0});
  EXPECT_EQ(model->getDressVoByType(DressType::kMount)->dressId, kChestnut);

  Receive(ProtocolOut::CMD_ITEM_UNLOCK_SUCCCESS, Varint{kDeer});
  EXPECT_EQ(Tips(), TextOf(21800166) + TextOf(12512011));
}

TEST_F(Dresses, AreAskedForByTheirCommands) {
  model->unlockDress(kDeer, 1);
  model->DressOn(kChestnut);
  model->UnDress(kBrocade);
  model->GetCurrentDressInfo();
  model->reFeeDress(kDeer, 2);
  // The commands are looked for only after the queue has settled.
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRESS_UNLOCK_ONE, kDeer, 1) &&
              WasSent(ProtocolIn::CMD_DRESS_DRESS_CURRENT, kChestnut) &&
              WasSent(ProtocolIn::CMD_DRESS_DRESS_DOWN, kBrocade));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRESS_CURRENT_INFO) && WasSent(ProtocolIn::CMD_DRESS_DRESS_REFEE, kDeer, 2));
}

TEST_F(Dresses, CostsAreHeldAgainstTheBag) {
  GiveRole();
  GiveItem(kDust, 2);
  Receive(ProtocolOut::CMD_TREASURE_POINT_INFO, Varint{0}, Varint{50});
  // The dust is there but the copper is not, so the check fails until the next line pays in 1000.
  EXPECT_FALSE(model->CheckDressIfCanLevelUp());
  GivePoint(ResourcePointType::COPPER, 1000);
  EXPECT_TRUE(model->CheckDressIfCanLevelUp());
  // No answer is sent in this loop, so the proxy raises the level by itself. It stops at 2, though
  // the third call still sends its command.
  for (const int level : {1, 2, 2}) {
    model->LevelUpTreasurePoint();
    Settle();
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRESS_TREASURE_POINT_LEVEL_UP));
    EXPECT_EQ(model->treasurePoint.level, level);
  }

  // A cost is a comma-separated list of kind, id and amount. The bag holds 2 dust and 1000 copper,
  // so 3 dust or 1001 copper is one too many. An empty cost needs no items and counts as
  // affordable, and an entry of kind 2 makes the cost more than items alone.
  const struct {
    const char* cost;
    bool holdsItem, onlyItems, isShort, hasMoney;
  } cases[] = {{"", false, false, false, true},
               {"1|108101|2", true, true, false, true},
               {"1|108101|3,1|100002|1001", false, true, true, false},
               {"2|5|1,1|100002|1000,1|108101|1", true, false, false, true}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.cost);
    EXPECT_EQ(model->checkContainItem(c.cost), c.holdsItem);
    EXPECT_EQ(model->checkOnlyItem(c.cost), c.onlyItems);
    // True means that something is lacking, the opposite of what the method's name suggests.
    EXPECT_EQ(model->checkOnlyItemEnough(c.cost), c.isShort);
    EXPECT_EQ(model->getMoneyEnough(c.cost), c.hasMoney);
  }
}

TEST_F(Dresses, TheStripComesToRestOnAPage) {
  EnterScene();
  const auto view = UIManager::ShowUI<DressView>({.path = DressView::kTemplate});
  view->speed = 50;
  view->setPageNum(19);
  // Turns the strip's position into screen pixels; the mouse calls below add it to the centre, 640
  // by 360.
  const Vector3 strip = view->rightView->Transform().Position() * (720.0f / 640);
  // The 19 dresses make three pages. A pull of 80 turns one page but stops at either end, and a
  // pull of 8 is too short and springs back.
  for (const auto& [way, page] : {std::pair{80.0f, 1}, {-80, 2}, {-8, 2}, {-80, 3}, {-80, 3}, {80, 2}}) {
    // Press, drag while held, then release at the same spot.
    for (const auto& [down, x] : {std::pair{true, 0.0f}, {true, way}, {false, way}}) {
      Input::Mouse(0, down, 640 + strip.x + x, 360 + strip.y);
      Settle();
    }
    Run(0.5f);
    EXPECT_EQ(view->currentPage, page);
    // Pages lie 400 apart, so page 3 rests at -800.
    EXPECT_EQ(view->PanelMove->Transform().LocalPosition().x, (1 - page) * 400);
  }
}

TEST_F(Dresses, TheTimeLeftIsShown) {
  EnterScene();
  const auto view = UIManager::ShowUI<DressView>({.path = DressView::kTemplate});
  // 91000 seconds are one day and 4600 more, which gives one hour. 3590 seconds round down to 59
  // minutes, and with nothing left the text is empty.
  for (const auto& [left, text] : {std::pair{91000, "剩余1天1小时"}, {3590, "剩余0小时59分"}, {0, ""}}) {
    // The deadline is in seconds while kNow is in milliseconds, hence the division.
    view->setChooseTime(New<DressVO>(kDeer, 0, 1, static_cast<int>(kNow / 1000) + left, 0, Find<DressPo>(kDeer)));
    Settle();
    EXPECT_EQ(view->timeLeft->GetText(), text);
  }
}

}  // namespace G::DressTests
