/*
 * Tests small visual components by attaching them to bare nodes, letting engine time pass and
 * reading back colours, orders and flags. Several of them remove themselves when their work is
 * done, so a reference that turns false is the sign of a finished effect. Components do their work
 * in engine steps, which is why most checks come after one.
 */
#include "engine/assets/Texture.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Device.h"
#include "engine/space/Renderer.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextureImage.h"
#include "tests/EngineTest.h"
#include "ui/effects/CollisionEvent.h"
#include "ui/effects/FadeInOut.h"
#include "ui/effects/TemplateEffects.h"
#include "ui/effects/TextEffects.h"

namespace G::effects_test {

class EffectsTest : public EngineTest {};

// Fading out takes no time here, but the cover stays until a fade-in is asked for. That one lasts
// its two seconds, and then the component destroys itself: alive at 1.9 s, gone at 2.1 s.
TEST_F(EffectsTest, FadesCoverTheScreenAndGo) {
  const auto fade = SceneNode::Make("Camera")->Add<FadeInOut>();
  fade->color = {0, 0, 1};
  fade->fadeOut(0);
  engine_.Run(1);
  EXPECT_EQ(engine::Device::Capture()->Pixel(7, 7), fade->color) << "covered until a fade-in";
  fade->fadeIn(2);
  engine_.Run(1.9f);
  EXPECT_TRUE(fade);
  engine_.Run(0.2f);
  EXPECT_FALSE(fade);
}

TEST_F(EffectsTest, TextsOfARebuiltFontAreDrawnAnewOnce) {
  struct Counting : Text {
    // Counts the requests to redraw and does not pass them on, so nothing is really rebuilt.
    void SetVerticesDirty() override { ++times; }
    int times = 0;
  };
  const auto repair = SceneNode::Make("Text")->Add<UIFontDirty>();
  const auto text = repair->Node().Add<Counting>();
  const Ref<Font> own(new Font), other(new Font);
  text->SetFont(own);
  engine_.Step();
  const auto drawnAfter = [&](std::initializer_list<Ref<Font>> fonts) {
    // Setting the font may itself have asked for a redraw, so the count starts anew for each
    // question.
    text->times = 0;
    for (const auto& font : fonts) Font::textureRebuilt.Raise(font);
    engine_.Run(0.1f);
    return text->times;
  };
  // Two notices about the same font in one go lead to one redraw. A font that the text does not
  // use leads to none.
  EXPECT_EQ(drawnAfter({own, own}), 1);
  EXPECT_EQ(drawnAfter({other}), 0);
}

TEST_F(EffectsTest, ImagesAppearOneAfterAnother) {
  const auto node = SceneNode::Make("Story");
  // Stays inactive until all three images are listed, so the script does not start with an
  // incomplete story.
  node->SetActive(false);
  const auto story = node->Add<JQZTScript>();
  for (int i = 0; i < 3; ++i) {
    story->Imags.push_back(SceneNode::Make("Image", node)->Add<engine::TextureImage>());
    story->Imags.back()->SetAlpha(0);
  }
  const auto last = story->Imags[2];
  node->SetActive(true);
  // The third image is still invisible at 1.4 s and has begun to appear at 2.0 s. By 2.6 s the
  // story has removed its whole node.
  engine_.Run(1.4f);
  EXPECT_EQ(last->GetColor().a, 0);
  engine_.Run(0.6f);
  EXPECT_GT(last->GetColor().a, 0);
  engine_.Run(0.6f);
  EXPECT_FALSE(node);
}

TEST_F(EffectsTest, EffectsDrawAboveTheirCanvas) {
  const auto window = SceneNode::Make("Window");
  window->Add<engine::Canvas>()->sortingOrder = 400;
  const auto effect = SceneNode::Make("Effect", window);
  const auto renderer = SceneNode::Make("Part", effect)->Add<engine::Renderer>();
  effect->Add<KUIFxNode>();
  engine_.Step();
  // One above the 400 of the canvas around it. The renderer sits on a child, so the whole effect
  // is searched and not just its own node.
  EXPECT_EQ(renderer->sortingOrder, 401);
}

// The first line to touch a point owns it until that same line leaves. Line B comes and goes
// meanwhile without marking the point again or releasing it.
TEST_F(EffectsTest, APointBelongsToTheFirstLineThatTouchesIt) {
  struct Line : CollisionEvent {
    using CollisionEvent::Contact;
  };
  const auto point = SceneNode::Make("Point");
  const auto mark = SceneNode::Make("Mark", point);
  const auto circle = point->Add<CircleEvent>();
  const auto a = SceneNode::Make("A")->Add<Line>(), b = SceneNode::Make("B")->Add<Line>();
  int marked = 0;
  a->m_actIsColl = b->m_actIsColl = [&](CircleEvent&) { ++marked; };
  a->Contact(point, true);
  EXPECT_EQ(marked, 0) << "not on the layer of the windows";
  // Contacts count only for points on this layer, so the same call that did nothing above now
  // marks the point.
  point->SetLayer("UI");
  a->Contact(point, true);
  b->Contact(point, true);
  b->Contact(point, false);
  EXPECT_EQ(circle->m_lineName, "A");
  EXPECT_EQ(marked, 1);
  a->Contact(point, false);
  EXPECT_FALSE(circle->m_isCrossed);
  EXPECT_FALSE(mark->Active());
}

}  // namespace G::effects_test
