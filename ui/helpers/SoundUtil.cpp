/*
 * Plays interface sounds, voices and scene music, and keeps their loudness in line with the
 * settings. Interface sounds, voices and music load a clip asynchronously and end in Play, which
 * makes a new node for it, while playSound uses a source that the caller brings. Since a clip may
 * arrive late, playBGM and playSound check on arrival whether the request still holds. SceneMusic
 * finds the music by its node name below the sound root, and pausing, volume and pitch rely on
 * that. The login music has no such root and is held in loginSound.
 */
#include "ui/helpers/SoundUtil.h"

#include "config/records/ScenePo.h"
#include "engine/Engine.h"
#include "engine/core/Files.h"
#include "engine/motion/AudioSource.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Scene.h"
#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "resource/bundles/AssetLoader.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/Lists.h"
#include "util/TimerController.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneItemRootController.h"
#include "world/story/StoryMgr.h"

namespace G {
namespace {

struct SoundUtilState {
  std::map<std::string, Ref<engine::AudioClip>> loaded;  // of the interface
  Ptr<Timer> loudAgain;                                  // of the music
};
engine::EngineStatic<SoundUtilState> soundUtilState;

// A voice, which is loud whatever the effects are.
struct Speaks : Component {};

// Gives none both for an asset that is missing and for one that is no audio clip, so callers need
// a single check.
Ref<engine::AudioClip> SoundUtilClip(const Ref<Object>& asset) { return dynamic_cast<engine::AudioClip*>(asset.Get()); }

Ref<SceneNode> SoundUtilRoot() { return SceneItemRootController::getRootByType(SceneItemRootType::Sound); }

}  // namespace

// None as long as there is no settings proxy. Where isOpenMusic has just returned true, the
// settings exist and may be used unchecked.
Ptr<SettingModel> SoundUtil::Settings() {
  const auto settings = EmberFacade::Proxy<SettingProxy>();
  return settings ? settings->SettingModel : nullptr;
}

bool SoundUtil::isOpenMusic(int type) {
  const auto settings = Settings();
  return settings && ((type == 1 && settings->blBGM) || (type == 2 && settings->blSoundEffect));
}

void SoundUtil::playUISound(std::string_view templateName, float seconds) {
  if (!isOpenMusic(2)) return;
  LoadOnce(templateName, [seconds](const Ref<engine::AudioClip>& clip) { LoadSound(clip, seconds, Kind::Effect); });
}

// The empty callback is enough, since LoadOnce itself stores the clip for later.
void SoundUtil::loadTouches() {
  for (const char* name : {ui_sound_default, ui_sound_guangbi}) LoadOnce(name, [](const Ref<engine::AudioClip>&) {});
}

// From the second time on at once: a touch is to be heard when it is felt.
void SoundUtil::LoadOnce(std::string_view name, std::function<void(const Ref<engine::AudioClip>&)> act) {
  // With a stored clip the callback runs before LoadOnce returns, otherwise some time after. Only
  // clips that did load are stored, so a failed name is tried again on the next call.
  if (const auto clip = ValueOr(soundUtilState->loaded, std::string(name))) return act(clip);
  AssetProxy::LoadSoundAsync("", name, [name = std::string(name), act = std::move(act)](const Ref<Object>& asset) {
    const auto clip = SoundUtilClip(asset);
    if (clip) act(soundUtilState->loaded[name] = clip);
  });
}

void SoundUtil::playSound(const Ref<engine::AudioSource>& audioSource, int resId, bool isLoop) {
  if (!audioSource || (!isOpenMusic(2) && !isLoop)) return;  // steps begin unheard: effects may come on meanwhile
  audioSource->loop = isLoop;
  AssetProxy::LoadAssetAsyncById(resId, [=](const Ref<Object>& asset) {
    const auto clip = SoundUtilClip(asset);
    // The source may be gone by the time the clip arrives. A changed loop flag shows that a later
    // call has taken the source over.
    if (!clip || !audioSource || audioSource->loop != isLoop) return;  // the last: who walked stands again
    audioSource->clip = clip;
    // The setting is in percent: 80 gives a volume of 0.8. A loop that starts at 0 is made audible
    // by setEffectVolume once effects are switched on.
    audioSource->volume = isOpenMusic(2) ? Settings()->iEffectSound * 0.01f : 0;
    AssetLoader::Instance()->StartRoutine(PlayOnceLoaded(audioSource, resId));
  });
}

// Waits up to one second of real time for the clip's data, then plays whether or not it is ready.
// The source is taken by value because the routine outlives the call, and is tested again after
// each frame since it may be destroyed meanwhile. The asset is released on every way out.
engine::Routine SoundUtil::PlayOnceLoaded(Ref<engine::AudioSource> audioSource, int resId) {
  using LoadState = engine::AudioClip::LoadState;
  const float start = Clock::RealTime();
  while (audioSource && audioSource->clip->loadState != LoadState::Loaded && Clock::RealTime() - start <= 1) {
    if (audioSource->clip->loadState == LoadState::Failed) {
      DebugUtil::log("!!!!!解码错误!!!!!!", DebugUtil::INFO);
      break;
    }
    co_await engine::NextFrame();
  }
  if (audioSource) audioSource->Play();
  AssetProxy::UnloadAsset(resId);
}

Ref<engine::AudioSource> SoundUtil::Play(std::string_view name, const Ref<engine::AudioClip>& clip,
                                         const Ref<SceneNode>& parent) {
  const auto source = SceneNode::Make(name, parent)->Add<engine::AudioSource>();
  source->clip = clip;
  source->minDistance = source->maxDistance = 1;
  source->linearRolloff = true;
  source->Play();
  return source;
}

// Of the seconds only -1 has a meaning, an endless loop. With any other value the node lives for
// the length of the clip. The login clip counts as music even when it is asked for as an effect.
void SoundUtil::LoadSound(const Ref<engine::AudioClip>& clip, float seconds, Kind kind) {
  const bool login = clip->name == ui_sound_login;
  const auto root = login ? nullptr : SoundUtilRoot();
  const auto source = Play(clip->name, clip, root);
  const Ref<SceneNode> node = &source->Node();
  // Without a root the node belongs to no scene part and has to survive a change of scene.
  if (!root) node->KeepAcrossScenes();
  if (login) {
    engine::Destroy(loginSound);  // nobody could end it any more
    loginSound = node;
  }
  if (const auto settings = Settings()) {
    const bool music = login || kind == Kind::Music;
    // Music is played at four fifths of its setting: 50 gives 50 * 0.8 * 0.01 = 0.4. An effect at
    // 50 gives 0.5.
    source->volume = (music ? settings->iVolume * 0.8f : settings->iEffectSound) * 0.01f;
  }
  source->loop = seconds == -1;
  if (!source->loop) engine::Destroy(node, clip->length);
}

void SoundUtil::PlayVoice(std::string_view name, const Ref<engine::AudioClip>& clip, const Ref<SceneNode>& parent) {
  SceneNode& node = Play(name, clip, parent)->Node();
  // The mark keeps setEffectVolume from changing the volume of a voice.
  node.Add<Speaks>();
  engine::Destroy(&node, clip->length);
}

void SoundUtil::LoadVoice(std::string_view fileName, std::function<void(const Ref<engine::AudioClip>&)> play) {
  if (!isOpenMusic(2)) return;
  using engine::Files;
  AssetProxy::LoadSoundAsync(Files::FolderOf(fileName), Files::NameOf(fileName),
                             [play = std::move(play)](const Ref<Object>& asset) {
                               if (const auto clip = SoundUtilClip(asset)) play(clip);
                             });
}

void SoundUtil::playNpcSpeak(std::string_view fileName) {
  LoadVoice(fileName, [name = std::string(fileName)](const Ref<engine::AudioClip>& clip) {
    PlayVoice(name, clip, SceneItemRootController::getRootByType(SceneItemRootType::NpcSpeeker));
  });
}

void SoundUtil::stopAllNpcSpeek() {
  SceneNodeUtility::removeAllChild(SceneItemRootController::getRootByType(SceneItemRootType::NpcSpeeker));
}

void SoundUtil::playAudio(std::string_view fileName, bool setBgmVolume, const Ref<SceneNode>& parent) {
  LoadVoice(fileName, [=](const Ref<engine::AudioClip>& clip) {
    const auto root = SoundUtilRoot();
    // The given parent is used only while the sound root exists and the parent is still there when
    // the clip arrives.
    PlayVoice(clip->name, clip, root && parent ? parent : root);
    const auto settings = Settings();
    // At a setting of 50 or less, a volume of 0.5 would not lower the music but could raise it.
    if (setBgmVolume && settings && settings->iVolume > 50) setBGMVolume(0.5f, clip->length);
  });
}

void SoundUtil::playBGM(Cell fileName) {
  DebugUtil::log("play bgm " + std::string(fileName.Text()), DebugUtil::INFO);
  // Noted before any of the checks, so that even a call that returns early makes older loads out
  // of date. If A is asked for and then B, a late A no longer matches and is dropped.
  wantedMusic = fileName.Text();
  const auto root = SoundUtilRoot();
  if (!isOpenMusic(1) || !root) return;
  if (fileName.Empty()) return SceneNodeUtility::removeAllChild(root);
  // The node bears the name of its music, so finding it means that this music is in place and must
  // not start afresh.
  if (root->Find(fileName.Text())) return;
  AssetProxy::LoadSoundAsync("", fileName.Text(), [name = wantedMusic](const Ref<Object>& asset) {
    const auto root = SoundUtilRoot();
    if (!root || name != wantedMusic) return;  // outside of a scene nobody could end it
    // This clears everything below the root, including short sounds, and also when the new clip
    // turns out to be missing.
    SceneNodeUtility::removeAllChild(root);
    if (const auto clip = SoundUtilClip(asset)) LoadSound(clip, -1, Kind::Music);
  });
}

// Works only while the clip's name, which LoadSound gives to the node, equals the music name in
// the scene record.
Ref<engine::AudioSource> SoundUtil::SceneMusic() {
  const auto root = SoundUtilRoot();
  const auto scene = SceneController::curScenePo;
  const auto node = root && scene ? root->Find(scene->music.Text()) : nullptr;
  return node ? node->Get<engine::AudioSource>() : nullptr;
}

void SoundUtil::setBGMState(bool isOpen) {
  if (const auto music = SceneMusic()) {
    if (!isOpen) return music->Pause();
    // Music that is already playing is left alone, so that it doesn't start again.
    if (!music->IsPlaying()) music->Play();
  } else if (const auto scene = SceneController::curScenePo; scene && SoundUtilRoot()) {
    playBGM(scene->music);
  }
}

void SoundUtil::setBGMVolume() {
  const auto music = SceneMusic();
  const auto settings = Settings();
  if (music && settings) music->volume = settings->iVolume * 0.01f;
}

void SoundUtil::setBGMVolume(float volume, float time) {
  if (!SoundUtilRoot()) return;
  if (const auto music = SceneMusic()) music->volume = volume;
  auto& timer = soundUtilState->loudAgain;
  // The earlier timer must go, or it would bring the music back during the later voice. If a voice
  // of 4 seconds is followed after 3 by one of 5, the volume returns at second 8.
  if (timer) TimerController::getInstance().deleteTimer(timer);
  timer = TimerController::getInstance().createTimer(time, 1);
  timer->addTimerCompleteEventListener([](Timer&) {
    // The field is emptied along with the timer, so the next call doesn't delete it a second time.
    TimerController::getInstance().deleteTimer(std::exchange(soundUtilState->loudAgain, {}));
    if (!StoryMgr::isPlayingCG) setBGMVolume();
  });
  timer->start();
}

float SoundUtil::MusicLevel() { return isOpenMusic(1) ? Settings()->iVolume * 0.01f : 0; }

// A story silences the fight around it, not its own effects.
float SoundUtil::EffectLevel() {
  const bool heard = ActBatSysUtils::getActEffectSoundState() || StoryMgr::isPlayingCG;
  return heard && isOpenMusic(2) ? Settings()->iEffectSound * 0.01f : 0;
}

void SoundUtil::setEffectVolume() {
  const auto settings = Settings();
  if (!settings) return;
  const auto music = SceneMusic();
  const bool on = settings->blSoundEffect;
  // Goes through all sources in the world, not just those started here. Music and login sound are
  // passed over because they follow the music setting. When effects are off, loops are only muted
  // so that they can come back, while single sounds are stopped, voices among them.
  for (const auto& source : World::FindAll<engine::AudioSource>()) {
    if (source == music || loginSound == &source->Node() || source->PlaysByItself()) continue;
    if (source->clip && !source->clip->Samples().empty()) continue;  // somebody's own voice
    if (!source->Node().Get<Speaks>()) source->volume = on ? settings->iEffectSound * 0.01f : 0;  // steps go on unheard
    if (!on && !source->loop) source->Stop();
  }
}

void SoundUtil::setMusicPitch(bool IgnoreTimeScale) {
  // Otherwise the music follows the speed of the game: a time scale of 0.5 gives a pitch of 0.5.
  if (const auto music = SceneMusic()) music->pitch = IgnoreTimeScale ? 1 : Clock::TimeScale();
}

void SoundUtil::pauseAllSound() {
  if (isOpenMusic(1)) setBGMState(false);
  if (isOpenMusic(2)) ActBatSysUtils::stopActEffectSound();
}

void SoundUtil::resumeAllSound() {
  if (isOpenMusic(1)) setBGMState(true);
  ActBatSysUtils::resumeActEffectSound();  // the switch may have been turned meanwhile
}

void SoundUtil::resumeBgmPlay() {
  if (!StoryMgr::isPlayingCG) resumeAllSound();
}

void SoundUtil::clearAllPlaySound() {
  SceneNodeUtility::removeAllChild(SoundUtilRoot());
  // The login sound is not below the root, so clearing the root doesn't reach it.
  engine::Destroy(loginSound);
  loginSound = {};
}

void SoundUtil::pauseLoginSound() {
  if (loginSound) loginSound->Get<engine::AudioSource>()->Pause();
}

void SoundUtil::resumeLoginSound() {
  if (loginSound) loginSound->Get<engine::AudioSource>()->Play();
}

}  // namespace G
