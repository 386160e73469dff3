/*
 * Gives the team tests a common player, short names for two others, and access to the model and
 * the open question. The player is set up before each test body, and a test may change his role or
 * scene afterwards. The IdsOf pair turns the model's lists into ids, so that comparisons cover
 * both who is listed and in which order.
 */
#pragma once

#include "features/teams/OwnNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "tests/GameTest.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "world/scene/SceneController.h"

// Commands stand as numbers here: the server knows them by nothing else.
namespace G::teamtest {

namespace Said = NotificationConstant;
using Byte = std::uint8_t;
using Count = std::int16_t;
using Ids = std::vector<std::int64_t>;

inline constexpr std::int64_t kMe = TestRole::kId, kYi = 7'000'000'002, kBing = 7'000'000'003;
inline const TestMember me, yi{.id = kYi, .name = "乙"}, bing{.id = kBing, .name = "丙"};

class TeamTest : public GameTest {
 protected:
  TeamTest() { GiveRole({.camp = 1, .level = 10}); }
  // The current scene is static and points into this fixture, so it has to be cleared before
  // scene_ is gone.
  ~TeamTest() override { SceneController::curScenePo = {}; }

  static TeamProxy& Model() { return *TeamProxy::Instance(); }
  static Ref<MessageBoxView> Box() { return View<MessageBoxView>(); }

  void StandIn(const ScenePo& scene) {
    // The row refers to its data, so the scene is first copied to a place that lasts as long as
    // the test.
    scene_ = scene;
    SceneController::curScenePo = Row<ScenePo>(&scene_);
  }

  static Ids IdsOf(const TeamMembers& players) {
    Ids ids;
    for (const auto& player : players) ids.push_back(player->RoleID);
    return ids;
  }
  static Ids IdsOf(const Teams& teams) {
    Ids ids;
    for (const auto& team : teams) ids.push_back(team->ID);
    return ids;
  }

 private:
  ScenePo scene_;
};

}  // namespace G::teamtest
