/*
 * Raises link strings directly on a TextPic's onHrefClick and checks what the TextHref on the same
 * node does with them. One test looks for the command that goes out, the other for the item that
 * arrives with a tip. Both give the player a role before a link is raised.
 */
#include "features/chat/ChatProxy.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/richtext/TextHref.h"
#include "ui/richtext/TextPic.h"

namespace G {

class LinksThatAct : public GameTest {};

TEST_F(LinksThatAct, ApplyAndSetOutAtOnce) {
  GiveRole({.level = 40});
  EnterScene();
  const auto text = SceneNode::Make("Text")->Add<TextPic>();
  text->Node().Add<TextHref>();
  for (const auto& [link, command] : {std::pair(std::string("3.40.0.1.99.0"), ProtocolIn::CMD_ORGANIZE_APPLY),
                                      {"3.70.0.1.99.1", ProtocolIn::CMD_GROUP_APPLY},
                                      {Format("10.{0}.0.0.0", TestScene::kVillage), ProtocolIn::CMD_MAP_TELEPORT}}) {
    text->onHrefClick.Raise(link);
    Run(8);  // to the end of the teleport's bar
    EXPECT_TRUE(SentCommand(command)) << link;
  }
}

TEST_F(LinksThatAct, OnlyTheOwnPieceIsFoundInTheOwnSlot) {
  constexpr int kSword = 104001, kWorn = 3001;
  GiveRole({.level = 40});
  const auto text = SceneNode::Make("Text")->Add<TextPic>();
  text->Node().Add<TextHref>();
  const std::string sword = ItemProxy::toJasonStrByItemVo(New<ItemVO>(ItemVO{.index = kWorn, .itemId = kSword}));
  Heard tip(NotificationConstant::EQUIPMENT_TIPS_COMPARE);
  // The sword was written with index 3001. It keeps that index when the speaker is the player,
  // while for another speaker, here the own id plus 1000, it must arrive with index 0.
  for (const auto& [speaker, slot] : {std::pair(MyRole().roleid, kWorn), {MyRole().roleid + 1000, 0}}) {
    // The 7 before the dash is the number that the link below carries as its third field.
    ChatProxy::Instance()->TakeSnapshots("看&7-" + sword, speaker);
    text->onHrefClick.Raise(Format("2.{0}.7.0.0", speaker));
    EXPECT_EQ(tip.Take<Ptr<ItemVO>>().at(0)->index, slot);
  }
}

}  // namespace G
