/*
 * Describes windows as JSON templates, shows them and lets time pass, to check components that act
 * without further calls. Host writes the template and returns the root node of the window, from
 * which each test finds its parts by path. Times and frames add up within a test, so each
 * expectation depends on the runs before it. Files and the screen size that a component reads are
 * set before its window is shown.
 */
#include "engine/assets/Material.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Files.h"
#include "engine/device/Screen.h"
#include "engine/motion/Particles.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextureImage.h"
#include "tests/WindowTest.h"
#include "ui/effects/TextEffects.h"
#include "ui/widgets/TemplateWidgets.h"

namespace template_widgets_test {
namespace {

using engine::Ref;
using engine::SceneNode;

// Components that work by themselves once a template carries them.
class TemplateWidgetsTest : public WindowTest {
 protected:
  TemplateWidgetsTest() : WindowTest({.invent = true}) {}

  // Takes the members of a JSON object without the outer braces. They follow the root entry and
  // its comma, so at least one is needed. Each call overwrites the same file.
  static Ref<SceneNode> Host(std::string_view parts) {
    WriteFile("content/resources/Template/Host.json", "{\"\": {\"DarkView\": {}}, " + std::string(parts) + "}");
    return RefTo(&G::UIManager::ShowUI({.path = "Template/Host"})->Node());
  }
};

TEST_F(TemplateWidgetsTest, LettersHopOneAfterAnother) {
  const auto word = Host(R"("Word": {"TxtAni": {"m_Objs": ["@Word/a", "@Word/b"], "m_InitYPos": 5}},
                            "Word/a": {}, "Word/b": {})")
                        ->Find("Word");
  // Shows each letter as up or at rest. Rest is y = 5, from m_InitYPos, and the extra 0.01 allows
  // for rounding. The calls add up: the samples lie at 0.05, 0.25, 0.6, 0.85 and 1.1 seconds, and
  // the last finds the first letter in the air again.
  const auto heights = [&](float seconds) {
    engine_.Run(seconds);
    std::string up;
    for (const auto& letter : word->Children()) up += letter->Transform().LocalPosition().y > 5.01f ? "^" : "_";
    return up;
  };
  EXPECT_EQ(heights(0.05f), "__");
  EXPECT_EQ(heights(0.2f), "^_");
  EXPECT_EQ(heights(0.35f), "_^");
  EXPECT_EQ(heights(0.25f), "__");
  EXPECT_EQ(heights(0.25f), "^_") << "and again";
  word->SetActive(false);
  word->SetActive(true);
  EXPECT_EQ(heights(0.05f), "__") << "from the start";
  word->Get<G::TxtAni>()->SetEnabled(false);
  // 0.25 seconds after the restart the first letter would be up, as in the first round. With the
  // component disabled it stays down.
  EXPECT_EQ(heights(0.2f), "__");
}

TEST_F(TemplateWidgetsTest, UnderlinesALink) {
  const auto link = Host(R"("Link": {"Text": {"fontSize": 20}, "UnderLineText": {}})")->Find("Link");
  const auto text = link->Get<engine::Text>();
  text->SetFontSize(20);
  int clicks = 0;
  // A line of text is 10 units for each letter, a wide one 20.
  for (const auto& [words, line] : {std::pair("abcde", 5), std::pair("a", 1), std::pair("中文", 4)}) {
    text->SetText(words);
    link->Get<G::UnderLineText>()->CreateLink([&] { ++clicks; }, -3);
    EXPECT_EQ(link->ChildCount(), 1) << "the line before has gone";
    // The line is made of underscores, 10 wide each: "abcde" is 50 wide and needs 5, the two wide
    // letters are 40 and need 4.
    EXPECT_EQ(link->Find("Underline")->Get<engine::Text>()->GetText(), std::string(line, '_'));
  }
  EXPECT_TRUE(engine::Ui::Click(link));
  // CreateLink ran three times on this node, but one click counts once: a new handler replaces the
  // one before.
  EXPECT_EQ(clicks, 1);
}

TEST_F(TemplateWidgetsTest, OutlineFadesInAndPulses) {
  const auto image = Host(R"("Suit": {"Image": {}, "OutLine": {}})")->Find("Suit")->Get<engine::Image>();
  image->Node().Get<G::OutLine>()->SetOutLineMaterial(false);
  // Steps on and reads the shader value. The calls below reach frames 51, 201 and 351: half
  // strength on the way up, full, and half again on the way down.
  const auto strength = [&](int frames) {
    for (int i = 0; i < frames; ++i) engine_.Step();
    return image->GetMaterial()->Float("_OutLineAlpha");
  };
  EXPECT_NEAR(strength(51), 0.5f, 0.02f);
  EXPECT_NEAR(strength(150), 1, 0.02f);
  EXPECT_NEAR(strength(150), 0.5f, 0.1f);
  for (int i = 0; i < 300; ++i) {
    const float now = strength(1);
    EXPECT_TRUE(now > -0.03f && now < 1.03f) << now;
  }
}

TEST_F(TemplateWidgetsTest, EffectsGrowWithTheScreen) {
  // The width is twice 1136, so the spark's scale of 3 has to become 6.
  engine::Screen::SetResolution(1136 * 2, 640);
  const auto fire = Host(R"("Fire": {"UIParticleScale": {}}, "Fire/Spark": {"scale": [3, 3], "Particles": {}})");
  engine_.Step();
  EXPECT_FLOAT_EQ(fire->Find("Fire/Spark")->Transform().LocalScale().x, 6);
}

TEST_F(TemplateWidgetsTest, FilmShowsFromItsFirstFrame) {
  // The film is found in two steps: videoName "intro" names intro.json, and its entry names
  // opening.mp4.
  WriteFile("packed/opening.mp4", *engine::Files::Read("tests/engine/motion/colours.mp4"));
  WriteFile("content/resources/intro.json", R"({"video": {"file": "opening.mp4"}})");
  const auto film = Host(R"("Film": {"TextureImage": {}, "PlayVideoOnPanex": {"videoName": "intro"}})")->Find("Film");
  const auto picture = film->Get<engine::TextureImage>();
  // Switched off by hand, so that finding it enabled later shows that the player turned it on,
  // together with its first texture.
  picture->SetEnabled(false);
  EXPECT_FALSE(picture->GetTexture());
  engine_.Run(0.2f);
  EXPECT_TRUE(picture->IsEnabled() && picture->GetTexture());
}

}  // namespace
}  // namespace template_widgets_test
