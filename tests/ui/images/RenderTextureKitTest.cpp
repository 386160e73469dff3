/*
 * Steps the engine by hand to show that RenderTextureKit runs a delayed action once after its half
 * second, and that a registered data updater is called on each of the three steps.
 */
#include "framework/DataModelManager.h"
#include "tests/EngineTest.h"
#include "ui/images/RenderTextureKit.h"

namespace G::rendertexturekittest {

struct Counter : Object, IDataUpdater {
  void Update() override { ++calls; }
  int calls = 0;
};

class RoutineHost : public EngineTest {};

TEST_F(RoutineHost, DelaysActionsAndDrivesTheDataModels) {
  EXPECT_FALSE(RenderTextureKit::GetInstance());
  SceneNode::Make("Utility")->Add<RenderTextureKit>();
  Counter model;
  DataModelManager::RegisterDataUpdater(&model);
  int acts = 0;
  RenderTextureKit::GetInstance()->DoDelayAction([&] { ++acts; }, 0.5f);
  // An action without a body has to run out as quietly as a real one.
  RenderTextureKit::GetInstance()->DoDelayAction({}, 0.5f);
  engine_.Step(0.25f);
  EXPECT_EQ(acts, 0);
  engine_.Step(0.25f);
  engine_.Step(0.25f);
  EXPECT_EQ(acts, 1);
  EXPECT_EQ(model.calls, 3);
}

}  // namespace G::rendertexturekittest
