/*
 * Checks the factory that makes heroes, horses, story actors, patrols, window models, wings and
 * effects. Models load over several frames, so the tests wait with Until, or through Made where a
 * creator only reports to a callback, before they look at the result. Others take the character or
 * the view away during the load and check that nothing comes of it. Patrols are also listed by NPC
 * and task, and that list is asked through static calls, apart from the NPC itself.
 */
#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/space/Renderer.h"
#include "tests/Heard.h"
#include "tests/world/characters/CharacterTest.h"
#include "ui/previews/ModelVariable.h"
#include "world/WorldNotes.h"
#include "world/characters/PatrolNPC.h"
#include "world/characters/SceneNodeFactory.h"

namespace G {

class ActorFactory : public CharacterTest {
 protected:
  // What a creator hands to its callback.
  static Ref<SceneNode> Made(const std::function<void(SceneNodeFactory::Made)>& create) {
    Ref<SceneNode> made;
    create([&](const Ref<SceneNode>& node) { made = node; });
    // The callback may come at once or some frames later. If it never comes, the expectation fails
    // and null is returned.
    EXPECT_TRUE(Until([&] { return static_cast<bool>(made); }));
    return made;
  }
};

TEST_F(ActorFactory, HeroWakesOnTheGroundOnceItsModelHasCome) {
  Heard entered(NotificationConstant::ROLE_LOGIN_GAME_SERVER_SUCCESS);
  // Listed beforehand so that the last check can show that the hero's entry has cleared the list.
  SceneNodeFactory::addPatroling(kElder, 7);
  const auto vo = Record(RoleType::PLAYER);
  vo->bodyDressId = 111;
  // Four units up in the air; the hero has to wake on the ground below.
  const auto made = SceneNodeFactory::createHero(vo, At(2, 3) + Vector3::Up * 4, {}, false);
  // Until the model is there the hero stays inactive, and the login notice waits with him.
  EXPECT_FALSE(made->Node().Active());
  EXPECT_EQ(entered.Times(), 0);

  ASSERT_TRUE(Until([&] { return made->Node().Active(); }));
  EXPECT_EQ(made->modelObj->Name(), "role_brocade(Clone)");
  EXPECT_TRUE(Near(made->Position(), At(2, 3)));
  EXPECT_EQ(entered.Times(), 1);
  EXPECT_FALSE(SceneNodeFactory::getPatrolingState(7));
}

TEST_F(ActorFactory, HeroWhoseModelIsUnknownWakesInThatOfItsCareer) {
  const auto vo = Record(RoleType::PLAYER);
  // No model belongs to 987, so the clan decides: 3 gives role_3.
  vo->modelAvatar = 987;
  vo->clanId = 3;
  const auto made = SceneNodeFactory::createHero(vo, At(2, 3), {}, false);
  ASSERT_TRUE(Until([&] { return made->Node().Active(); }));
  EXPECT_EQ(made->modelObj->Name(), "role_3(Clone)");
}

TEST_F(ActorFactory, NothingComesOfALoadWhoseCharacterHasGone) {
  Heard entered(NotificationConstant::ROLE_LOGIN_GAME_SERVER_SUCCESS);
  const auto vo = Record(RoleType::PLAYER);
  vo->modelAvatar = 70009;
  const auto rider = SceneNodeFactory::createHero(vo, At(2, 3), {}, true);
  // This load depends on the rider, who is disposed of before a frame has run, so the callback
  // must not be called.
  SceneNodeFactory::createHorse(vo, 70008, At(2, 3), {}, rider, [](auto&&...) { ADD_FAILURE() << "mount"; });
  rider->Dispose();
  // Disposed of in the same statement that creates it, which leaves the load without an owner.
  SceneNodeFactory::createStoryRole(3, Record(RoleType::NPC), "Npc/monk", At(0, 0), {}, "", [](int) {
    ADD_FAILURE() << "actor";
  })->Dispose();
  Run(1);
  EXPECT_EQ(entered.Times(), 0);
  // A horse's node is named after its id, so one that had come after all would be found by that
  // name.
  EXPECT_FALSE(hero->Node().Parent()->Find("70008"));
}

TEST_F(ActorFactory, StoryActorStandsWhereTheScriptPutsIt) {
  // A cgId of 0 makes a Hero, and 4 makes a plain Character.
  for (const auto& [cgId, kind] : {std::pair{0, "Hero"}, {4, "Character"}}) {
    const auto vo = Record(RoleType::NPC);
    const Vector3 inTheAir = At(3, 3) + Vector3::Up * 6;
    // Neither cgId is -1, so the wait below can't end before the callback has run.
    int told = -1;
    const auto actor = SceneNodeFactory::createStoryRole(cgId, vo, "Model/Npc/monk", inTheAir,
                                                         Quaternion::Euler(0, 70, 0), "", [&](int id) { told = id; });
    EXPECT_TRUE(actor->Node().Active());
    ASSERT_TRUE(Until([&] { return told == cgId; }));
    Settle();
    EXPECT_EQ(actor->Class().name, kind);
    EXPECT_EQ(actor->modelObj->Name(), "monk(Clone)");
    // The factory writes the new type into the caller's own record, which came in as an NPC.
    EXPECT_EQ(vo->type, RoleType::STORY_ROLE);
    // Unlike createHero, this keeps the given height and doesn't put the actor on the ground.
    EXPECT_TRUE(Near(actor->Position(), inTheAir));
    EXPECT_NEAR(actor->Node().Transform().Euler().y, 70, 0.01f);
  }
}

TEST_F(ActorFactory, PatrolStartsAtItsFirstPointAndIsListedUntilTakenOff) {
  constexpr int kWatchman = 201001202;
  EXPECT_FALSE(SceneNodeFactory::addPatrolNPC(987, 5));
  EXPECT_FALSE(SceneNodeFactory::addPatrolNPC(kElder, 5));  // has no route
  EXPECT_FALSE(SceneNodeFactory::getPatrolingState(5));

  const auto npc = SceneNodeFactory::addPatrolNPC(kWatchman, 5);
  EXPECT_NEAR(GroundDistance(npc->Position(), {55, 0, 62}), 0, 0.001f);
  EXPECT_FLOAT_EQ(npc->moveSpeed, 2.5f);
  EXPECT_EQ(npc->taskID, 5);
  EXPECT_EQ(npc->listPath.size(), 3u);
  Loaded(npc);
  // Task 5 is listed for the watchman, so taking off another NPC with the same task changes
  // nothing; both numbers have to match.
  SceneNodeFactory::delPatroling(kElder, 5);
  EXPECT_TRUE(SceneNodeFactory::getPatrolingState(5));
  SceneNodeFactory::delPatroling(kWatchman, 5);
  EXPECT_FALSE(SceneNodeFactory::getPatrolingState(5));
}

TEST_F(ActorFactory, UnknownClanHasNoDefaultDress) {
  // Clans 1 and 6 give 100 plus the clan, so 101 and 106. Numbers on either side of that range
  // give 0.
  for (const auto& [clan, dress] : {std::pair{1, 101}, {6, 106}, {0, 0}, {7, 0}, {-1, 0}}) {
    EXPECT_EQ(SceneNodeFactory::getDefaultDressId(clan), dress);
  }
}

TEST_F(ActorFactory, WindowModelIsChosenByGender) {
  constexpr int kEitherGender = 70010;
  // For kEitherGender the gender picks the model: 1 gives role_1 and 2 gives role_2. Avatar 1003
  // brings role_3 even with gender 2.
  for (const auto& [avatar, gender, name] : {std::tuple{kEitherGender, 1, "role_1(Clone)"},
                                             {kEitherGender, 2, "role_2(Clone)"},
                                             {1003, 2, "role_3(Clone)"}}) {
    const auto model = Made([&](auto done) { SceneNodeFactory::createUIRole(avatar, 1, gender, {1, 2, 3}, {}, done); });
    EXPECT_EQ(model->Name(), name);
    EXPECT_TRUE(Near(model->Transform().Position(), {1, 2, 3}));
  }
}

TEST_F(ActorFactory, WindowModelThatComesAfterItsViewIsDropped) {
  const auto open = SceneNode::Make("View")->Add<Animator>(), closed = SceneNode::Make("View")->Add<Animator>();
  const auto kept = New<ModelVariable>(), late = New<ModelVariable>();
  kept->ModelAvatar = 1004;
  // The dress wins over the avatar, which is why role_brocade comes for 1004.
  kept->bodyDressId = 111;
  late->ModelAvatar = 1005;
  std::vector<Ptr<ModelVariable>> told;
  SceneNodeFactory::createUIRole(
      kept, [&](const auto& mv) { told.push_back(mv); }, open);
  SceneNodeFactory::createUIRole(
      late, [&](const auto& mv) { told.push_back(mv); }, closed);
  // Closed while both models are still loading. Its callback must not run, and role_5, the model
  // of 1005, must not be left standing in the world.
  Destroy(closed);
  Run(1);
  EXPECT_EQ(told, std::vector{kept});
  EXPECT_EQ(kept->Model->Name(), "role_brocade(Clone)");
  EXPECT_FALSE(World::Find("role_5(Clone)"));
}

TEST_F(ActorFactory, WingsAndEffectsComeInTheirPlaces) {
  // The wing itself is a child of the node that is handed over, so it is searched for below it.
  EXPECT_TRUE(Made([](auto done) { SceneNodeFactory::createWing(1101, done); })->Find("weapon_1(Clone)"));
  EXPECT_EQ(Made([](auto done) { SceneNodeFactory::createEffect("role", "puff", done); })->Parent()->Name(),
            "Particle");
}

TEST_F(ActorFactory, FaceMaterialsAreCountedByName) {
  Renderer::MaterialList materials;
  for (const char* name : {"skin", "mouth", "eyes"}) {
    materials.push_back(Material::Make({}));
    materials.back()->name = name;
  }
  const auto model = SceneNode::Make("Model");
  // The test's list shares its materials with the renderer, so textures set through the model can
  // be read from it.
  model->Add<Renderer>()->SetMaterials(materials);
  SceneNodeFactory::UpdateFaceByIndex(111, 1, SceneNodeFactory::GetFaceIds(1234).at(1), model);
  SceneNodeFactory::UpdateFaceByIndex(111, 2, 0, model);
  SceneNodeFactory::UpdateFaceByIndex(111, 3, 0, model);
  Run(1);
  EXPECT_FALSE(materials.at(0)->TextureOf("_MainTex"));
  EXPECT_EQ(materials.at(1)->TextureOf("_MainTex")->name, "brocade_face_1");
  // The number in the texture's name is the index of the call: 1 ends up on the mouth and 3 on the
  // eyes. Nothing of index 2 remains, and the skin isn't touched.
  EXPECT_EQ(materials.at(2)->TextureOf("_MainTex")->name, "brocade_face_3");
}

}  // namespace G
