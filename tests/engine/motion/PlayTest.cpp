/*
 * Sounds, effects, timelines, camera paths, recordings and older clips run for chosen times, often
 * just short of an expected end and then just past it, to pin down when they stop. The engine's
 * Run moves the time; changing the time scale shows whether a player follows it.
 */
#include "engine/device/Microphone.h"
#include "engine/motion/AudioSource.h"
#include "engine/motion/CameraPath.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Timeline.h"
#include "engine/scene/Binder.h"
#include "tests/EngineTest.h"

namespace engine::playtest {

class PlayTest : public EngineTest {
 protected:
  Ref<SceneNode> node_ = SceneNode::Make("Player");
};

TEST_F(PlayTest, ASoundLastsAsLongAsItsClipWhateverTheTimeScale) {
  Clock::SetTimeScale(0.1f);
  const auto source = node_->Add<AudioSource>();
  source->Play();
  EXPECT_FALSE(source->IsPlaying()) << "without a clip";
  // 8,000 samples at 4,000 a second last 2 s. The pause of 5 s doesn't count, so 1 + 0.9 s is
  // still within the clip and 0.2 s more is past its end.
  source->clip = AudioClip::Make("Voice", std::vector<float>(8000), 4000);
  source->Play();
  engine_.Run(1);
  source->Pause();
  engine_.Run(5);
  source->Play();
  EXPECT_TRUE(source->IsPlaying());
  engine_.Run(0.9f);
  EXPECT_TRUE(source->IsPlaying());
  engine_.Run(0.2f);
  EXPECT_FALSE(source->IsPlaying());
  source->loop = true;
  source->Play();
  engine_.Run(9);
  EXPECT_TRUE(source->IsPlaying());
  node_->SetActive(false);
  EXPECT_FALSE(source->IsPlaying());
  // With this set, only the first activation of the node starts the sound.
  source->once = true;
  for (const bool first : {true, false}) {
    node_->SetActive(true);
    EXPECT_EQ(source->IsPlaying(), first) << "a window that was covered";
    node_->SetActive(false);
  }
  EXPECT_THROW(AudioClip::Make("Bad", {1}, 0), Fault);
}

TEST_F(PlayTest, AnEffectStopsAfterDelayDurationAndLifetime) {
  const auto parent = node_->Add<Particles>(), child = SceneNode::Make("Spark", node_)->Add<Particles>();
  parent->delay = 1;
  child->loop = true;
  // A delay of 1 s and about 1 s of default duration and lifetime: the effect plays at 1.9 s and
  // has stopped at 2.1 s. Speed 2 later halves the whole, delay included, so 1.1 s are enough.
  engine_.Run(1.9f);
  EXPECT_TRUE(parent->IsPlaying());
  engine_.Run(0.2f);
  EXPECT_TRUE(parent->IsStopped());
  EXPECT_TRUE(child->IsPlaying());
  parent->speed = 2;
  parent->Play(false);
  engine_.Run(1.1f);
  EXPECT_TRUE(parent->IsStopped());
  const float share = child->Share();
  parent->Play();
  EXPECT_EQ(child->Share(), share) << "a loop goes on";
  EXPECT_EQ(parent->Share(), -1) << "waits for its delay again";
  // Stop reaches the effect on the child node too, though it loops.
  parent->Stop();
  EXPECT_TRUE(child->IsStopped());
}

TEST_F(PlayTest, ATimelineStartsItsClipsInOrderUnlessMuted) {
  struct Qte : Component {
    std::string heard;
    void Fields(Binder& b) override { b.Op("Begin", &Qte::Begin); }
    void Begin(int id) { heard += std::to_string(id) + " "; }
  };
  const auto qte = node_->Add<Qte>();
  const auto timeline = node_->Add<Timeline>();
  timeline->length = 2;
  timeline->tracks = {{.name = "events", .clips = {{0, "Begin", 1}, {1.5f, "Begin", 2}}},
                      {.name = "sound", .audio = true, .muted = true, .clips = {{1, "Begin", 3}}}};
  engine_.Run(1);
  EXPECT_EQ(qte->heard, "1 ");
  Clock::SetTimeScale(0.1f);
  // At a tenth of the speed 5 s count as 0.5, which puts the timeline at 1.5 of its 2 s. Unlike a
  // sound, it follows the time scale.
  engine_.Run(5);
  EXPECT_TRUE(timeline->IsPlaying());
  Clock::SetTimeScale(1);
  engine_.Run(1);
  EXPECT_EQ(qte->heard, "1 2 ");
  EXPECT_FALSE(timeline->IsPlaying());
}

TEST_F(PlayTest, ACameraPathTellsItsMarksAndItsEnd) {
  // The node's children are the points of the path, in their order. After 1.1 of 2 s the flown
  // node has gone 0.55 of the way to 10, which is 5.5.
  for (float z : {0.0f, 5.0f, 10.0f}) SceneNode::Make("Point", node_)->Transform().SetPosition({0, 0, z});
  const auto flown = SceneNode::Make("Eye");
  const auto path = node_->Add<CameraPath>();
  std::string heard;
  path->reached.Add([&](const std::string& text) { heard += text + " "; });
  path->length = 2;
  path->marks = {{1, "shot2"}};
  path->flown = flown;
  path->Play();
  engine_.Run(1.1f);
  EXPECT_EQ(heard, "shot2 ");
  EXPECT_NEAR(flown->Transform().Position().z, 5.5, 0.1);
  engine_.Run(1);
  EXPECT_EQ(heard, "shot2 finished ");
  EXPECT_EQ(flown->Transform().Position(), (Vector3{0, 0, 10}));
}

TEST_F(PlayTest, TheMicrophoneHearsWhatTestsSupply) {
  EXPECT_FALSE(Microphone::Start({}, 8, 8000));
  Microphone::Supply({0.5f, -0.5f});
  // The clip has its full 8 s from the start, with the two supplied samples in front, and
  // recording ends by itself after that time.
  const auto clip = Microphone::Start({}, 8, 8000);
  ASSERT_TRUE(clip);
  EXPECT_FLOAT_EQ(clip->length, 8);
  EXPECT_FLOAT_EQ(clip->Samples().at(1), -0.5f);
  EXPECT_TRUE(Microphone::IsRecording());
  engine_.Run(8.1f);
  EXPECT_FALSE(Microphone::IsRecording());
}

TEST_F(PlayTest, AnOlderAnimationPlaysItsClips) {
  const auto player = node_->Add<ClipPlayer>();
  EXPECT_FALSE(player->Play());
  player->clips = {{"open", 1}, {"turn", 1, true}};
  EXPECT_FALSE(player->Play("close"));
  EXPECT_TRUE(player->Play("open"));
  // Half speed stretches the clip of 1 s to 2 s, so it still plays at 1.9 s and is over at 2.1 s.
  player->speed = 0.5f;
  engine_.Run(1.9f);
  EXPECT_TRUE(player->IsPlaying());
  engine_.Run(0.2f);
  EXPECT_FALSE(player->IsPlaying());
  player->Play("turn");
  engine_.Run(9);
  EXPECT_TRUE(player->IsPlaying());
}

}  // namespace engine::playtest
