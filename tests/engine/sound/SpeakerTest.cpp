/*
 * Checks what reaches the ear when the scene, the AudioSource fields and the Speaker work
 * together. The speaker is opened so that the test takes the samples itself. Hear() steps the
 * engine before the speaker, so that a changed field is passed on before the samples are drawn,
 * and gives the peak of each side.
 */
#include "engine/assets/Assets.h"
#include "engine/motion/AudioSource.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Speaker.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "tests/EngineTest.h"

namespace engine::speakertest {

class SpeakerTest : public EngineTest {
 protected:
  SpeakerTest() { Speaker::OpenToTake(); }
  ~SpeakerTest() override { Speaker::Close(); }

  // The highest sample on either side in a tenth of a second.
  Vector2 Hear() {
    Vector2 peak;
    for (int frame = 0; frame < 3; ++frame) {
      engine_.Step();
      Speaker::Step();
      std::vector<float> out(static_cast<std::size_t>(2 * Mixer::kBlock * 23));
      Speaker::Take(out);
      for (std::size_t i = 0; i < out.size(); i += 2) {
        peak = {std::max(peak.x, std::abs(out[i])), std::max(peak.y, std::abs(out[i + 1]))};
      }
    }
    return peak;
  }

  static Ref<AudioSource> Play(const Ref<AudioClip>& clip, Vector3 at = {}) {
    const auto node = SceneNode::Make("Source");
    node->Transform().SetPosition(at);
    const auto source = node->Add<AudioSource>();
    source->clip = clip;
    source->Play();
    return source;
  }
};

TEST_F(SpeakerTest, ASourceIsHeardAsItsFieldsSay) {
  const auto eye = SceneNode::Make("Eye");
  eye->Add<Camera>();
  eye->Add<AudioListener>();
  eye->Transform().SetPosition({0, 10, 0});
  // 80000 samples at 8000 a second last ten seconds, longer than all the checks below together.
  const auto source = Play(AudioClip::Make("Even", std::vector<float>(80000, 0.5f), 8000), {0, 10, 15});
  const auto expect = [&](const char* when, float left, float right) {
    // The first tenth is thrown away, as it holds the passage from the old loudness to the new.
    Hear();
    const Vector2 heard = Hear();
    EXPECT_NEAR(heard.x, left, 0.01f) << when;
    EXPECT_NEAR(heard.y, right, 0.01f) << when;
  };
  expect("near, in front", 0.5f, 0.5f);
  source->volume = 0.5f;
  expect("softer", 0.25f, 0.25f);
  source->Node().Transform().SetPosition({40, 10, 0});
  // The volume leaves 0.25 and the distance halves it to 0.125 on the near side; the far side
  // keeps two fifths of that.
  expect("on the right, twice as far as it is heard in full", 0.05f, 0.125f);
  // With no range between the two distances, neither place nor side counts any more.
  source->maxDistance = source->minDistance;
  expect("from everywhere", 0.25f, 0.25f);
  source->mute = true;
  expect("mute", 0, 0);
  source->mute = false;
  source->Pause();
  expect("paused", 0, 0);
  source->Play();
  expect("again", 0.25f, 0.25f);
  Destroy(&source->Node());
  expect("gone", 0, 0);
}

TEST_F(SpeakerTest, OneSoundOfAKindBeginsAtOnceAndMusicStepsBackForAMoment) {
  const auto sound = [](const std::string& name, std::string_view text) {
    WriteFile("content/resources/Sound/" + name + ".json", text);
    return Assets::Load<AudioClip>("Sound/" + name);
  };
  const auto later = [&](float seconds) {
    for (float passed = 0; passed < seconds; passed += 0.1f) Hear();
    return Hear().x;
  };
  const auto tap = sound("tap", R"({"length": 0.3, "peak": -20, "voices": {"a": {"tone": 400, "hold": 0.2}}})");
  Play(tap);
  const float one = Hear().x;
  // A peak of -20 decibels is 10^(-20/20) = 0.1.
  EXPECT_NEAR(one, 0.1f, 0.02f);
  EXPECT_EQ(later(0.5f), 0);
  for (int i = 0; i < 3; ++i) Play(tap);
  // Three equal sounds begun together are as loud as one, since the other two do not add to it.
  EXPECT_NEAR(Hear().x, one, 0.02f);
  later(0.5f);

  Play(sound("music", R"({"length": 11, "loop": true, "level": -12, "voices": {"a": {"tone": 200, "hold": 11}}})"));
  const float alone = later(0.5f);
  EXPECT_GT(alone, 0.002f);
  // At -80 decibels the sound itself is only 0.0001 high, so what is measured next is the music
  // alone.
  Play(sound("rank", R"({"length": 2, "moment": true, "peak": -80, "voices": {"a": {"tone": 400, "hold": 2}}})"));
  EXPECT_NEAR(later(1) / alone, 0.35f, 0.03f);
  // The moment lasts two seconds and is over by now, so the music is back at its full level.
  EXPECT_NEAR(later(2) / alone, 1, 0.03f);
}

}  // namespace engine::speakertest
