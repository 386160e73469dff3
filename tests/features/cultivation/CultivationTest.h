/*
 * Gives the cultivation tests a role and short ways to feed it slots and meridians. The Give
 * methods gather plain structs into one server message and pass it to Receive, so the proxies are
 * filled by messages and not written to directly. The Wire overloads turn a struct into its
 * message form.
 */
#pragma once

#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "net/messages/Cultivation.h"
#include "tests/GameTest.h"
#include "tests/GiveBook.h"
#include "tests/GiveRole.h"

namespace G {

// A role whose slots and meridians are set as the server sets them.
class CultivationTest : public GameTest {
 protected:
  struct OpenSlot {
    int position = 0;
    std::optional<TestBook> art;
    int level = 1;
  };
  struct Meridian {
    int id = 0;
    std::optional<TestBook> art;
    JingMaiStep step = JingMaiStep::Upgrade;
    int grade = 1, level = 1;
  };

  CultivationTest() { GiveRole(); }

  static void GiveSlots(const std::vector<OpenSlot>& open) {
    msg::S2CMartialPosition all;
    // The braces fill the message by position: here the level comes before the art, unlike in
    // OpenSlot.
    for (const auto& slot : open) all.martialSkillPositionMsg.push_back({slot.position, slot.level, Wire(slot.art)});
    Receive(all);
  }
  static void GiveMeridians(const std::vector<Meridian>& meridians) {
    msg::S2CMeridianInfos all;
    for (const auto& meridian : meridians) all.infos.push_back(Wire(meridian));
    Receive(all);
  }
  static msg::S2CMeridianInfo Wire(const Meridian& meridian) {
    return {meridian.id, meridian.grade, meridian.level, static_cast<int>(meridian.step), Wire(meridian.art)};
  }
  // An absent art becomes a null pointer, which is how an empty slot or meridian is sent.
  static Ptr<msg::MartialSkillMsg> Wire(const std::optional<TestBook>& art) {
    return art ? New<msg::MartialSkillMsg>(art->id, art->item, art->study, art->stars) : nullptr;
  }

  RoleWuXueSlotProxy& slots = RoleWuXueSlotProxy::Instance();
  JingMaiProxy& meridians = JingMaiProxy::Instance();
};

}  // namespace G
