/*
 * Tests the image widgets and the sprite loading behind them. Atlases load in the background and
 * answer through callbacks, so most tests ask for several pictures, run the engine, and check that
 * the last one asked for is shown. The others compare the vertices of drawn meshes with worked-out
 * values, or answer web requests from a local handler.
 */
#include "config/records/ScenePo.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Web.h"
#include "engine/widgets/Toggle.h"
#include "resource/patch/ContentFiles.h"
#include "tests/WindowTest.h"
#include "ui/images/CircleImage.h"
#include "ui/images/ExtendImage.h"
#include "ui/images/NetImage.h"
#include "ui/images/SliceImage.h"
#include "ui/images/SpriteManager.h"
#include "world/scene/SceneController.h"

namespace images_test {
namespace {

using engine::Ref;
using engine::SceneNode;
using engine::Sprite;
using engine::Vector2;
using G::SpriteManager;

class ImagesTest : public WindowTest {
 protected:
  ImagesTest() : WindowTest({.invent = true}) {
    // The atlases "A" and "B" of the tests are looked up as bundles with lower-case names, so both
    // must stand in the index.
    const auto index = G::PatchFiles::ReadIndex("atlas_bundle_a.bundle;x;1;;1\natlas_bundle_b.bundle;x;1;;1");
    G::ContentFiles::Set(index, index);
  }
  template <class T>
  static Ref<T> Make() {
    return SceneNode::Make("Image", RefTo(&G::UIManager::rootCanvas()->Node()))->template Add<T>();
  }
};

TEST_F(ImagesTest, LoadsEachAtlasOnce) {
  std::string log;
  const auto load = [&](const char* atlas, const char* sprite) {
    SpriteManager::LoadSpriteAsync(atlas, sprite, [&log](const Ref<Sprite>& s) { log += s->name + " "; });
  };
  load("A", "a1");
  load("A", "a2");
  load("B", "b");
  load("A", "a3");
  EXPECT_EQ(log, "");
  engine_.RunUntil([&] { return !log.empty(); }, 5);
  // The request that started the load is answered first, then the two that waited, the later one
  // before the earlier. Callers cannot count on the order in which they asked.
  EXPECT_EQ(log, "a1 a3 a2 ");
  engine_.Run(1);
  EXPECT_EQ(log, "a1 a3 a2 b ");
  load("A", "a4");
  // The atlas is kept, so the callback runs inside the call, without the engine.
  EXPECT_EQ(log, "a1 a3 a2 b a4 ") << "at once";
}

TEST_F(ImagesTest, StaysHiddenUntilItsPictureComes) {
  const auto image = Make<G::ExtendImage>();
  const auto plain = Make<engine::Image>(), dead = Make<engine::Image>();
  EXPECT_FALSE(image->IsEnabled());
  image->SetSprite("A", "a", true, engine::Image::Type::Sliced);
  // Both requests wait for the same atlas; whatever order they are answered in, the later one must
  // win.
  for (const char* sprite : {"old", "new"}) G::ShowSprite(plain, "B", sprite);
  G::ShowSprite(dead, "B", "b");
  // Its picture is still loading, and the answer must cope with an image that is gone.
  engine::Destroy(RefTo(&dead->Node()));
  EXPECT_FALSE(plain->IsEnabled());
  engine_.Run(1);
  EXPECT_TRUE(image->IsEnabled());
  // The true in the request asks for the sprite's own size, which replaces the size the image was
  // made with.
  EXPECT_EQ(image->Box().Size(), (Vector2{64, 64}));
  EXPECT_EQ(image->DrawType(), engine::Image::Type::Sliced);
  EXPECT_TRUE(plain->IsEnabled());
  EXPECT_EQ(plain->GetSprite()->name, "new");
}

TEST_F(ImagesTest, ShowsThePictureAskedLast) {
  const auto image = Make<G::ExtendImage>();
  int answers = 0;
  const auto show = [&](const char* atlas, const char* sprite) { image->SetSprite(atlas, sprite, [&] { ++answers; }); };
  for (const char* sprite : {"first", "second", "third"}) show("A", sprite);
  engine_.Run(1);
  EXPECT_EQ(image->GetSprite()->name, "third");
  // Atlas "B" has yet to load while "A" is already there, so "quick" is shown first. When "slow"
  // arrives it may change neither the sprite nor the draw type.
  image->SetSprite("B", "slow", true, engine::Image::Type::Sliced);
  show("A", "quick");
  engine_.Run(1);
  EXPECT_EQ(image->GetSprite()->name, "quick");
  EXPECT_EQ(image->DrawType(), engine::Image::Type::Simple);
  // The callback goes with four requests, "first" to "third" and "quick", while "slow" has none.
  // Three answers mean that one picture was passed over without a call.
  EXPECT_EQ(answers, 3) << "one for each picture that was shown";
}

TEST_F(ImagesTest, DrawsCirclesAndParts) {
  const auto circle = Make<G::CircleImage>();
  circle->SetSprite(Sprite::Make(engine::Texture::Make(64, 64)));
  circle->SetSegments(4);
  ASSERT_EQ(circle->Mesh().vertices.size(), 20u);
  const auto& first = circle->Mesh().vertices[1];
  // This vertex is the leftmost point of the circle, 50 from the middle, and takes the middle of
  // the texture's left edge.
  EXPECT_EQ(Vector2(first.position.x, first.position.y), (Vector2{-50, 0}));
  EXPECT_EQ(first.uv, (Vector2{0, 0.5f}));
  // The count is capped, or a mesh of this size would use up the memory.
  circle->SetSegments(2'000'000'000);
  EXPECT_LT(circle->Mesh().vertices.size(), 10'000u);

  G::ScenePo scene;
  scene.miniMapX = scene.miniMapZ = 1000;
  G::SceneController::curScenePo = engine::Row<G::ScenePo>(&scene);
  const auto slice = Make<G::SliceImage>();
  slice->SetSprite(Sprite::Make(engine::Texture::Make(64, 64)));
  slice->SetCenter({500, 200});
  ASSERT_EQ(slice->Mesh().vertices.size(), 4u);
  // The centre at 500 and 200 on a map of 1000 gives 0.5 and 0.2. The image shows a tenth of the
  // map, so the corners lie 0.05 to either side: 0.45 to 0.55 and 0.15 to 0.25.
  EXPECT_EQ(slice->Mesh().vertices[0].uv, (Vector2{0.45f, 0.15f}));
  EXPECT_EQ(slice->Mesh().vertices[2].uv, (Vector2{0.55f, 0.25f}));
  // The scene is a local variable, so the static row must not keep pointing at it.
  G::SceneController::curScenePo = {};
}

TEST_F(ImagesTest, ShowsThePhotoAskedLast) {
  int asked = 0;
  engine::Web::On("http://photo/", [&](const engine::WebCall& call) {
    ++asked;
    // The last digit of the address becomes the side of the picture, so the width tells which
    // photo was shown.
    const int size = call.address.back() - '0';
    return engine::WebAnswer{engine::Texture::Make(size, size)->Png()};
  });
  const auto image = Make<G::NetImage>();
  for (const char* url : {"http://photo/1", "http://photo/2"}) image->SetUrl(url);
  engine_.Run(1);
  ASSERT_TRUE(image->GetTexture());
  EXPECT_EQ(image->GetTexture()->Width(), 2);
  const int before = asked;
  const auto other = Make<G::NetImage>();
  other->SetUrl("http://photo/2");
  // The photo is shared from memory: it is there before the engine runs again, and the count of
  // web calls does not rise.
  EXPECT_TRUE(other->GetTexture() == image->GetTexture());
  EXPECT_EQ(asked, before);
}

}  // namespace
}  // namespace images_test
