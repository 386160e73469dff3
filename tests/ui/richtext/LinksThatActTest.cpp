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
#include "ui/dialogs/MessageBoxView.h"
#include "ui/richtext/TextHref.h"
#include "ui/richtext/TextPic.h"

namespace G {

class LinksThatAct : public GameTest {};

// Their words may promise something else.
TEST_F(LinksThatAct, SayWhatTheyDoAndAskFirst) {
  GiveRole({.level = 40});
  EnterScene();
  const auto text = SceneNode::Make("Text")->Add<TextPic>();
  text->Node().Add<TextHref>();
  struct Case {
    std::string link, question;
    int command;
  };
  for (const auto& [link, question, command] :
       {Case{"3.40.0.1.99.0", TextOf(70003010), ProtocolIn::CMD_ORGANIZE_APPLY},
        {"3.70.0.1.99.1", TextOf(70003011), ProtocolIn::CMD_GROUP_APPLY},
        {Format("10.{0}.0.0.0", TestScene::kVillage), "现在前往", ProtocolIn::CMD_MAP_TELEPORT}}) {
    SCOPED_TRACE(link);
    for (const bool agrees : {false, true}) {
      text->onHrefClick.Raise(link);
      const auto box = View<MessageBoxView>();
      ASSERT_TRUE(box);
      EXPECT_TRUE(box->txtDetailMsg->GetText().starts_with(question)) << box->txtDetailMsg->GetText();
      Press(agrees ? box->btnOk : box->btnCancle);
      Run(8);  // to the end of the teleport's bar
      EXPECT_EQ(bool(SentCommand(command)), agrees);
    }
  }
}

TEST_F(LinksThatAct, OnlyTheOwnPieceIsFoundInTheOwnSlot) {
  constexpr int kSword = 104001, kWorn = 3001;
  GiveRole({.level = 40});
  const auto text = SceneNode::Make("Text")->Add<TextPic>();
  text->Node().Add<TextHref>();
  const std::string sword = ItemProxy::toJasonStrByItemVo(New<ItemVO>(ItemVO{.index = kWorn, .itemId = kSword}));
  Heard tip(NotificationConstant::EQUIPMENT_TIPS_COMPARE);
  for (const auto& [speaker, slot] : {std::pair(MyRole().roleid, kWorn), {MyRole().roleid + 1000, 0}}) {
    ChatProxy::Instance()->TakeSnapshots("看&7-" + sword, speaker);
    text->onHrefClick.Raise(Format("2.{0}.7.0.0", speaker));
    EXPECT_EQ(tip.Take<Ptr<ItemVO>>().at(0)->index, slot);
  }
}

}  // namespace G
