/*
 * Checks the previews that show a figure as a picture inside a window. The fixture opens a window
 * with three kinds of preview; a test asks one of them for a role, a monster or a reward, waits
 * for the model to load, and then looks at the model, its stage, its cameras or the picture.
 * Loading takes time, so asking, arriving and becoming visible are separate moments, and several
 * tests are about what happens when another request or the closing of the window falls between
 * them.
 */
#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/Ui.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Binder.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextureImage.h"
#include "features/appearance/widgets/ApperanceModelView.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Picture.h"
#include "tests/Touchable.h"
#include "ui/UIManager.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/previews/BoxEffect.h"
#include "ui/previews/RoleShowModelView.h"
#include "ui/previews/RotateModelView.h"
#include "ui/previews/ShowModelView.h"
#include "util/Format.h"

namespace G::previewstest {

// The tests recognise these two by the names of their models, wolf and bandit.
constexpr int kWolf = 70001, kBandit = 70002;

struct PreviewWindow : BaseUIView {
  Ref<RoleShowModelView> panel;
  Ref<ShowModelView> reward;
  Ref<RotateModelView> turner;
  // The parts are found by their names in the template, after the base class has bound its own.
  void Fields(Binder& b) override {
    BaseUIView::Fields(b);
    b.Part(panel, "RoleShowModel");
    b.Part(reward, "ShowModel");
    b.Part(turner, "Turner");
  }
};

class Previews : public GameTest {
 protected:
  // The type has to be registered before ShowUI can make the window, and the panel is initialised
  // before a test asks it for a model.
  Previews() {
    Register<PreviewWindow>({"Template/PreviewWindow"});
    window = UIManager::ShowUI<PreviewWindow>({.path = "Template/PreviewWindow"});
    panel = window->panel;
    panel->Node().ToLast();  // so that a finger meets it
    panel->InitPanel();
  }
  // This is about the picture, not the model: a model can be there while its picture is still
  // hidden.
  bool Shown() const { return panel->modelRawImage->Node().Active(); }
  // The reference belongs to the model now on the stage, so it is fetched again after each new
  // request.
  const Transform& Arrived() {
    EXPECT_TRUE(Until([&] { return bool(panel->Model()); }));
    return panel->Model()->Transform();
  }

  Ref<PreviewWindow> window;
  Ref<RoleShowModelView> panel;
};

// The picture stays hidden until the model has loaded. The weapon must lie in the one layer that
// the camera draws, or the role would appear unarmed. A drag of 100 to the right turns the role
// from 130 to 30, one degree for each unit.
TEST_F(Previews, RoleStandsDressedAndArmedAndTurnsUnderTheFinger) {
  panel->showRoleModal(New<ModelVariable>(
      ModelVariable{.ModelAvatar = 1004, .WeaponAvatar = 1104, .CareerId = 4, .bodyDressId = 111, .rotation = 130}));
  EXPECT_FALSE(Shown());
  Run(1);
  EXPECT_TRUE(Shown());
  const auto role = panel->modelObj->Find("role_brocade(Clone)");
  EXPECT_EQ(1 << role->Find("Bip001/Bip001 R Hand/weapon_4(Clone)")->Layer(), panel->modelCamera->cullingMask);
  EXPECT_EQ(role->Get<Animator>()->controller->name, "Role_10002");
  Ui::Drag(RefTo(&panel->modelRawImage->Node()), {100, 0});
  EXPECT_NEAR(role->Transform().LocalEuler().y, 30, 0.01f);
}

// A camera could otherwise catch the figure of another preview, so the stages keep more than 50
// apart and lie well below the scene.
TEST_F(Previews, NoStageStandsInThePictureOfAnother) {
  const Vector3 here = panel->modelObj->Transform().Position();
  EXPECT_GT(Distance(here, window->reward->apperanceModelView->role->modelObj->Transform().Position()), 50);
  EXPECT_LT(here.y, -50) << "nor in the scene";
}

// At 30 frames a second the checks fall after 38 and 41 frames, on either side of the fortieth.
// The second request is overtaken at once by another; the two seconds that follow are 60 frames,
// long enough for the mirrored role to have shown itself by mistake.
TEST_F(Previews, MirroredRoleShowsAfterFortyFramesUnlessAnotherIsAskedFor) {
  const auto mirrored = New<ModelVariable>(ModelVariable{.ModelAvatar = 1002, .ShowMirror = true, .rotation = 90});
  panel->showRoleModal(mirrored);
  const Transform& role = Arrived();
  Run(38 / 30.f);
  EXPECT_FALSE(Shown());
  Run(3 / 30.f);
  EXPECT_TRUE(Shown());
  EXPECT_NEAR(role.LocalEuler().y, 15, 0.01f);

  panel->showRoleModal(mirrored);
  panel->showMonsterModel(987, "");
  Run(2);
  EXPECT_FALSE(Shown());
}

TEST_F(Previews, MonsterIsPlacedByItsParameter) {
  struct Case {
    const char* parameter;
    Vector3 place, turn;
    float scale;
  };
  // Four numbers are a place and a scale, seven a place, a turn and a scale. Any other count, such
  // as none or the five of the last case, falls back as a whole to the default place and 0.4, and
  // not even the numbers that are there are used.
  for (const auto& [parameter, place, turn, scale] : {Case{"", {0, 0.35f, 0}, {}, 0.4f},
                                                      {"1|2|3|0.5", {1, 2, 3}, {}, 0.5f},
                                                      {"1|2|3|10|20|30|0.7", {1, 2, 3}, {10, 20, 30}, 0.7f},
                                                      {"1|2|3|10|20", {0, 0.35f, 0}, {}, 0.4f}}) {
    SCOPED_TRACE(parameter);
    panel->showMonsterModel(kWolf, parameter);
    const Transform& wolf = Arrived();
    EXPECT_EQ(wolf.LocalPosition(), place);
    EXPECT_NEAR(Distance(wolf.LocalEuler(), turn), 0, 0.01f);
    EXPECT_EQ(wolf.LocalScale(), Vector3::One * scale);
  }
  // The stage has two cameras, and the picture's material needs the target of the second as its
  // _BlackTex.
  const auto cameras = panel->modelObj->AllBelow<Camera>();
  ASSERT_EQ(cameras.size(), 2u);
  EXPECT_EQ(panel->modelRawImage->GetMaterial()->TextureOf("_BlackTex").Get(), cameras.back()->target.Get());
}

// The wolf is loaded beforehand, so the second request for it overtakes the bandit still on its
// way. When the bandit arrives, it must neither replace the wolf nor be left anywhere in the
// world.
TEST_F(Previews, ModelThatComesTooLateIsDropped) {
  panel->showTorvinModal(kWolf, 0, false);
  Arrived();
  panel->showMonsterModel(kBandit, "");
  panel->showMonsterModel(kWolf, "");  // comes at once
  Run(1);
  EXPECT_TRUE(panel->modelObj->Find("wolf(Clone)"));
  EXPECT_FALSE(World::Find("bandit(Clone)"));

  // The same holds when the window closes while a model is loading.
  panel->showMonsterModel(70003, "");
  UIManager::HideUI("PreviewWindow");
  Run(1);
  EXPECT_FALSE(World::Find("villager(Clone)"));
}

TEST_F(Previews, RewardIsShownInThePreviewOfItsKind) {
  GiveRole({.clan = 2});
  const auto reward = window->reward;
  const auto shown = [&] {
    return std::array{reward->petModelSceneNode->Active(), reward->apperanceModelView->Node().Active(),
                      reward->horseModelSceneNode->Active()};
  };
  // Entries are parted by commas, their fields by bars. In kind 2 the middle number is matched
  // with the clan of the role, here 2: the third text has such an entry and shows the appearance,
  // while the second has only 1 and 3 and leaves the same preview as the case before it.
  for (const auto& [text, previews] : {std::pair{"1|1", std::array{true, false, false}},
                                       {"2|1|101,2|3|103", {true, false, false}},
                                       {"2|1|101,2|2|102", {false, true, false}},
                                       {"5|111", {false, false, true}}}) {
    reward->ShowModel(text, ShowModelType::Vip);
    EXPECT_EQ(shown(), previews) << text;
  }

  const auto kit = RenderTextureKit::GetInstance();
  // The object is found again by the name and the pair {9, 9} it was asked for with. Hiding the
  // window must release it, which is looked for only after things have settled.
  kit->SetHorseModelTexture(0, 0, "70021", {9, 9}, {}, {}, SceneNode::Make("Picture")->Add<TextureImage>(), 655);
  ASSERT_TRUE(Until([&] { return bool(kit->GetRoleRenderObject(0, "70021", {9, 9}, 0)); }));
  UIManager::HideUI("PreviewWindow");
  Settle();
  EXPECT_FALSE(kit->GetRoleRenderObject(0, "70021", {9, 9}, 0));
}

// The 60 units arrive as two moves of 30, between one start and one end.
TEST_F(Previews, OwnerOfAPictureHearsOfTheFinger) {
  std::string heard;
  window->turner->onDragStartHandler = [&](const PointerData&) { heard += "down "; };
  window->turner->onDragHandler = [&](const PointerData& data) { heard += Format("{0} ", data.delta.x); };
  window->turner->onDragEndHandler = [&](const PointerData&) { heard += "up"; };
  Ui::Drag(Touchable(RefTo(&window->turner->Node())), {60, 0});
  EXPECT_EQ(heard, "down 30 30 up");
}

TEST_F(Previews, AllBoxesShareOneGlow) {
  // Each call makes a node of its own, but both show the same texture, so the glow is drawn once
  // however many boxes there are.
  const auto one = BoxEffect::GetQualityRawImage()->Get<TextureImage>();
  const auto two = BoxEffect::GetQualityRawImage()->Get<TextureImage>();
  EXPECT_NE(one, two);
  EXPECT_EQ(one->GetTexture()->Width(), 256);
  EXPECT_EQ(one->GetTexture(), two->GetTexture());
  EXPECT_EQ(two->GetMaterial()->shader->name, "UI/GRenderShaderM");
  EXPECT_FLOAT_EQ(two->Uv().width, 0.3f);
  EXPECT_FALSE(two->catchesTouches);
  // The shared effect needs a little time before it stands below its node, and the camera some
  // frames more before anything is seen in it.
  Run(0.5f);
  EXPECT_TRUE(World::Find("Utility/BoxEffect/BoxEffect")->Child(0)->Name().starts_with("Q_MainIcon_05"));
  const auto camera = World::Find("Utility/BoxEffect/GRender_WhiteCamera")->Get<Camera>();
  EXPECT_TRUE(Until([&] { return SeesAnything(*camera); }));
}

}  // namespace G::previewstest
