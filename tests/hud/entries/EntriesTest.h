#pragma once

#include "config/records/OpenSystemPo.h"
#include "features/role/RoleNotes.h"
#include "hud/main/MainMediator.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Quests.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/hud/ShownWindows.h"
#include "tests/hud/main/Overheard.h"
#include "ui/Widgets.h"

namespace G::entriestest {

namespace N = NotificationConstant;

// A role of level 30 in the city, who is through with the guide.
class EntriesTest : public GameTest {
 protected:
  // What makes a button appear: its feature, if it has one, and then its data. And the window that it opens.
  struct Case {
    std::string_view button;
    int feature;
    std::string_view window;
    std::function<void()> give = {};
  };

  EntriesTest() {
    EditRow<OpenSystemPo>(5437).readyLv = 65;  // an entry that this level doesn't show yet
    GiveRole({.level = 30});
    Receive(msg::S2CLeading{0});
    EnterScene();
  }

  static void ToggleCorner() {
    Run(0.6f);
    Press(MainMediator::Instance()->view->btnSwitchFunction);
  }
  // Until the buttons have followed a change and stand still.
  static void Rest() { Run(2.1f); }

  static void Check(const Ref<SceneNode>& group, const std::vector<Case>& cases) {
    for (const auto& [name, feature, window, give] : cases) {
      SCOPED_TRACE(name);
      const auto button = group->Find(name);
      EXPECT_FALSE(button->Active());
      if (feature != 0) OpenFeature(feature);
      if (give) {
        Run(0.6f);
        EXPECT_FALSE(button->Active());
        give();
        Notify(N::SERVER_DAY_UPDATE);
      }
      Rest();
      UIManager::CleanAllUIExcept({});
      ASSERT_TRUE(button->Active());
      Press(button);
      EXPECT_EQ(ShownWindows(), window);
      UIManager::CleanAllUIExcept({});
    }
  }

  // The buttons that show, with their places: "BtnBoss(-33,-33)".
  static std::string Places(const Ref<SceneNode>& group) {
    std::vector<std::string> places;
    for (const auto& button : group->Children()) {
      const Vector2 at = button->Rect()->Anchored();
      if (button->ActiveInScene()) places.push_back(Format("{0}({1:0},{2:0})", button->Name(), at.x, at.y));
    }
    return text::Join(places, " ");
  }
};

}  // namespace G::entriestest
