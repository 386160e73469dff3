#pragma once

#include "features/cultivation/SkillProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/skillbar/MainSkillControlView.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

// A hero of level 12 in the empty city, with a strip skill and a point skill on the first two buttons.
class SkillBarTest : public CultivationTest {
 protected:
  static constexpr int kSlash = 301001, kWave = 301011, kField = 301012, kWhirl = 301013;
  static constexpr int kDodge = 301026, kRage = 301031;
  static constexpr Varint kHero{TestScene::kHeroUid};

  SkillBarTest() {
    GiveRole({.level = 12});
    GiveSlots({{1, TestBook{.id = 1, .item = TestBook::kOuter3}},
               {2, TestBook{.id = 2, .item = TestBook::kOuter}},
               {3, TestBook{.id = 3, .item = TestBook::kOuter2}}});
    hero = EnterScene();
    OpenFeatures({OpenSystemType::OPEN_SYSTEM_SKILL});
    Run(1.5f);  // the hero has made its turn of arrival
    bar = View<MainSkillControlView>();
    ForgetSent();
  }

  // The skills that the server was asked for since the last call.
  static std::vector<int> Casts() {
    std::vector<int> skills;
    while (const auto request = SentCommand(ProtocolIn::CMD_MAP_ATK)) {
      request->ReadInt();
      skills.push_back(request->ReadInt());
    }
    return skills;
  }
  static void GiveRage(int rage) {
    GiveAttributes({{RoleAttributeType::ATTRIBUTE_TYPE_MAX_RAGE, 200}});
    Receive(ProtocolOut::CMD_ANGER_INFO, kHero, Varint{rage});
  }

  Ref<Hero> hero;
  Ref<MainSkillControlView> bar;
};

}  // namespace G
