/*
 * Plays music, clicks, login music and voices through SoundUtil and reads back which audio sources
 * run and how loud they are. The fixture packs small sound bundles, starts the content, enters a
 * scene and sets full volume. Clips arrive in the background, so a request is heard only after the
 * engine has run; some tests use that gap to overtake a request or to remove its root. The
 * switches and volumes sit in one settings model that SoundUtil obeys.
 */
#include "config/records/ScenePo.h"
#include "engine/motion/AudioSource.h"
#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "tests/resource/ContentTest.h"
#include "ui/helpers/SoundUtil.h"
#include "util/TimerController.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneItemRootController.h"

namespace sound_util_test {
namespace {

using engine::AudioSource;
using engine::Ref;
using engine::SceneNode;
using G::SceneItemRootType;
using G::SoundUtil;

class SoundUtilTest : public ContentTest {
 protected:
  SoundUtilTest() {
    PackVersion("nowhere");
    Bundles sounds;
    for (const std::string name : {"click", "denglu", "town", "field", "growl"}) {
      // Each bundle is named after its sound and holds one clip with a length of 2. The running
      // times in the tests are chosen around that length.
      sounds["audio_bundle_" + name] = R"({")" + name + R"(": {"length": 2}})";
    }
    Pack(sounds);
    EXPECT_TRUE(Start());
    G::SceneItemRootController::OnEnterScene();
    scene_.music = "town";
    G::SceneController::curScenePo = G::Row<G::ScenePo>(&scene_);
    Settings().iVolume = 100;
  }
  // The static row points at a member of this fixture, so it has to be cleared before the member
  // goes.
  ~SoundUtilTest() override { G::SceneController::curScenePo = {}; }

  static G::SettingModel& Settings() { return *G::EmberFacade::Proxy<G::SettingProxy>()->SettingModel; }
  // What plays below a root of the scene.
  std::string Playing(SceneItemRootType type = SceneItemRootType::Sound) {
    // Gives requested clips time to load and start. Every call therefore moves the clock on by 0.2
    // seconds.
    engine_.Run(0.2f);
    std::string names;
    for (const auto& node : G::SceneItemRootController::getRootByType(type)->Children()) {
      if (node->Get<AudioSource>()->IsPlaying()) names += node->Name() + " ";
    }
    return names;
  }
  static Ref<AudioSource> Sound(std::string_view name) {
    const auto node = G::SceneItemRootController::getRootByType(SceneItemRootType::Sound)->Find(name);
    return node ? node->Get<AudioSource>() : nullptr;
  }
  G::ScenePo scene_;
};

TEST_F(SoundUtilTest, PlaysOneMusicAtATime) {
  SoundUtil::playBGM("town");
  SoundUtil::PlayUIDefaultSound();
  EXPECT_EQ(Playing(), "town click ");
  // At the full setting of 100 music plays at 0.8 and a click at 0.75.
  EXPECT_FLOAT_EQ(Sound("town")->volume, 0.8f);
  EXPECT_FLOAT_EQ(Sound("click")->volume, 0.75f);
  const auto town = Sound("town");
  // Asking for the music that already plays keeps its source, as the comparison with the stored
  // reference shows.
  SoundUtil::playBGM("town");
  engine_.Run(5);
  EXPECT_EQ(Playing(), "town ") << "clicks end, music goes on";
  EXPECT_EQ(Sound("town"), town);
  SoundUtil::setBGMState(false);
  EXPECT_EQ(Playing(), "");
  SoundUtil::setBGMState(true);
  SoundUtil::playBGM("field");
  EXPECT_EQ(Playing(), "field ");
  SoundUtil::clearAllPlaySound();
  EXPECT_EQ(Playing(), "");
}

TEST_F(SoundUtilTest, MusicThatPlaysDoesNotBeginAnew) {
  SoundUtil::playBGM("town");
  engine_.Run(0.2f);
  // Without the loop the music ends 2 seconds after its start. About 1.7 seconds have gone by when
  // the state is set, and the check comes at about 2.4; a restart in between would still be heard
  // then.
  Sound("town")->loop = false;
  engine_.Run(1.5f);
  SoundUtil::setBGMState(true);
  engine_.Run(0.5f);
  EXPECT_EQ(Playing(), "");
}

TEST_F(SoundUtilTest, MusicThatComesTooLateIsNotPlayed) {
  SoundUtil::playBGM("field");
  EXPECT_EQ(Playing(), "field ");
  // The engine does not run between these two requests, so "town" is still loading when "field" is
  // asked for again. Its clip then comes too late and is dropped, and "field" was never
  // interrupted.
  SoundUtil::playBGM("town");
  SoundUtil::playBGM("field");
  EXPECT_EQ(Playing(), "field ") << "it still plays";
  SoundUtil::playBGM("town");
  // The root goes away while "town" loads, so the finished clip has no place to play from and no
  // node may be made for it.
  Destroy(G::SceneItemRootController::getRootByType(SceneItemRootType::Sound));
  engine_.Run(0.2f);
  EXPECT_FALSE(engine::World::Find("town")) << "nobody could end it";
}

TEST_F(SoundUtilTest, ObeysBothSwitches) {
  Settings().blSoundEffect = false;
  SoundUtil::PlayUIDefaultSound();
  SoundUtil::playUISound(SoundUtil::ui_sound_login, -1);
  SoundUtil::playNpcSpeak("Voice/growl");
  SoundUtil::playAudio("growl", true);
  // Music has its own switch and plays on while effects, login sound and voices are off.
  SoundUtil::playBGM("town");
  EXPECT_EQ(Playing(), "town ");
  EXPECT_EQ(Playing(SceneItemRootType::NpcSpeeker), "");
  EXPECT_FALSE(SoundUtil::IsPlayLoginSound());
  // Ends the music first; otherwise the silence below would not show that the second switch blocks
  // a new start.
  SoundUtil::clearAllPlaySound();
  Settings().blBGM = false;
  SoundUtil::playBGM("town");
  EXPECT_EQ(Playing(), "");
}

TEST_F(SoundUtilTest, TurnedOffAndOnAgainStepsAreHeardAndVoicesGoOn) {
  const auto play = [](const char* name, const Ref<engine::AudioClip>& clip, bool loop) {
    const auto source = SceneNode::Make(name)->Add<AudioSource>();
    source->clip = clip;
    source->loop = loop;
    source->Play();
    return source;
  };
  const auto steps = play("steps", engine::Assets::Load<engine::AudioClip>("Sound/footstep"), true);
  // 8000 samples at a rate of 8000 make one second of voice.
  const auto voice = play("voice", engine::AudioClip::Make("line", std::vector<float>(8000), 8000), false);
  for (const bool on : {false, true}) {
    Settings().blSoundEffect = on;
    // Turning effects off sets the volume of the steps to 0 instead of stopping them, so the loop
    // is heard again at 0.75 once they are back on. The voice keeps its volume of 1 in both
    // rounds.
    SoundUtil::setEffectVolume();
    EXPECT_TRUE(steps->IsPlaying() && voice->IsPlaying());
    EXPECT_FLOAT_EQ(steps->volume, on ? 0.75f : 0);
    EXPECT_EQ(voice->volume, 1);
  }
}

TEST_F(SoundUtilTest, LoginMusicOutlivesItsScene) {
  SoundUtil::playUISound(SoundUtil::ui_sound_login, -1);
  engine_.Run(0.2f);
  const auto music = engine::World::Find("denglu");
  // A second request destroys the node of the first, and the old reference turns empty with it.
  SoundUtil::playUISound(SoundUtil::ui_sound_login, -1);
  engine_.Run(0.2f);
  EXPECT_FALSE(music) << "only one of it";
  engine::World::LoadScene("mainScene");
  // The clip has a length of 2, so being heard after 5 seconds shows both that it repeats and that
  // its node survived the change of scene.
  engine_.Run(5);
  ASSERT_TRUE(SoundUtil::IsPlayLoginSound());
  const auto source = engine::World::Find("denglu")->Get<AudioSource>();
  SoundUtil::pauseLoginSound();
  EXPECT_FALSE(source->IsPlaying());
  SoundUtil::resumeLoginSound();
  EXPECT_TRUE(source->IsPlaying());
  SoundUtil::clearAllPlaySound();
  EXPECT_FALSE(SoundUtil::IsPlayLoginSound());
}

TEST_F(SoundUtilTest, VoicesHalveLoudMusic) {
  // At 40 the music plays at 0.4 * 0.8 = 0.32 and stays there, being below 0.5 already. At 80 the
  // same sum gives 0.64, which a voice pulls down to 0.5.
  for (const auto& [volume, during] : {std::pair(40, 0.32f), {80, 0.5f}}) {
    Settings().iVolume = volume;
    SoundUtil::clearAllPlaySound();
    SoundUtil::playBGM("town");
    engine_.Run(0.2f);
    SoundUtil::playAudio("Voice/growl", true);
    EXPECT_EQ(Playing(), "town growl ");
    EXPECT_FLOAT_EQ(Sound("town")->volume, during);
    // Longer than the voice lasts. The timers are then updated by hand before the volume is read
    // again.
    engine_.Run(2.5f);
    G::TimerController::getInstance().update();
  }
  EXPECT_FLOAT_EQ(Sound("town")->volume, 0.8f);
}

TEST_F(SoundUtilTest, NpcsSpeakUntilStopped) {
  SoundUtil::playNpcSpeak("Voice/growl");
  engine_.Run(0.2f);
  const auto root = G::SceneItemRootController::getRootByType(SceneItemRootType::NpcSpeeker);
  ASSERT_EQ(root->ChildCount(), 1);
  // The node keeps the whole path as its name, unlike one from playAudio, which is called just
  // "growl".
  EXPECT_EQ(root->Child(0)->Name(), "Voice/growl");
  Settings().iEffectSound = 10;
  SoundUtil::setEffectVolume();
  EXPECT_EQ(root->Child(0)->Get<AudioSource>()->volume, 1) << "as the next line will be";
  SoundUtil::stopAllNpcSpeek();
  // The nodes are gone at once, without another run of the engine.
  EXPECT_EQ(root->ChildCount(), 0);
}

}  // namespace
}  // namespace sound_util_test
