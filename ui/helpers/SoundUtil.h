#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneNode.h"
#include "util/Cell.h"

namespace engine {
class AudioClip;
class AudioSource;
}  // namespace engine

namespace G {

struct SettingModel;

// Plays every sound that doesn't belong to a model: music, the clicks of windows, voices. Obeys the player's settings.
// What plays is a node below a root of the scene, named after its clip.
class SoundUtil {
 public:
  static constexpr char ui_sound_default[] = "click";
  static constexpr char ui_sound_login[] = "denglu";
  static constexpr char ui_sound_enter[] = "enter_game";
  static constexpr char ui_sound_gang[] = "ui_banghui";
  static constexpr char ui_sound_baitan[] = "ui_baitan";
  static constexpr char ui_sound_bag[] = "ui_baoguo";
  static constexpr char ui_sound_dazao[] = "ui_dazao";
  static constexpr char ui_sound_fuli[] = "ui_fuli";
  static constexpr char ui_sound_gems[] = "ui_gems";
  static constexpr char ui_sound_guangbi[] = "ui_guanbi";
  static constexpr char ui_sound_huodong[] = "ui_huodong";
  static constexpr char ui_sound_skill[] = "ui_jineng";
  static constexpr char ui_sound_paihang[] = "ui_paihang";
  static constexpr char ui_sound_renwu[] = "ui_renwulan";
  static constexpr char ui_sound_shop[] = "ui_shangcheng";
  static constexpr char ui_sound_set[] = "ui_shezhi";
  static constexpr char ui_sound_tankuang[] = "ui_tankuang";
  static constexpr char ui_sound_waiguan[] = "ui_waiguan";
  static constexpr char ui_sound_zhujue[] = "ui_zhujue";
  static constexpr char ui_sound_zudui[] = "ui_zuduipingtai";
  static constexpr char ui_dungeon_end[] = "ui_tongguan";
  static constexpr char wave_Jinruzhandou[] = "Jinruzhandou";

  static bool isOpenMusic(int type);  // 1 music, 2 all other sounds

  static void PlayUIDefaultSound() { playUISound(ui_sound_default); }
  // Once, or with -1 seconds again and again. The login music outlives its scene.
  static void playUISound(std::string_view templateName, float seconds = 1);
  static void loadTouches();  // before the first one
  // On a source that is there already.
  static void playSound(const Ref<engine::AudioSource>& audioSource, int resId, bool isLoop);
  // A voice line of a character. Callers end the one before with stopAllNpcSpeek.
  static void playNpcSpeak(std::string_view fileName);
  static void stopAllNpcSpeek();
  // Any other voice, below `parent` if it has one. May halve the music while it lasts.
  static void playAudio(std::string_view fileName, bool setBgmVolume, const Ref<SceneNode>& parent = {});

  // In place of all that plays, unless it is that music.
  static void playBGM(Cell fileName);
  // The music of the current scene. It starts when it doesn't play yet.
  static void setBGMState(bool isOpen);
  static void setBGMVolume();                          // as the player set it
  static void setBGMVolume(float volume, float time);  // for some seconds; in a story until its end
  static void setEffectVolume();                       // as the player set it, and whether there are any
  static float MusicLevel();                           // of films
  static float EffectLevel();                          // of the effects that bring their own sounds
  static void setMusicPitch(bool IgnoreTimeScale);
  static void pauseAllSound();
  static void resumeAllSound();
  static void resumeBgmPlay();  // the same, unless a story is playing
  static void clearAllPlaySound();

  static bool IsPlayLoginSound() { return static_cast<bool>(loginSound); }
  static void pauseLoginSound();
  static void resumeLoginSound();

 private:
  enum class Kind { Music, Effect };

  static Ptr<SettingModel> Settings();
  static Ref<engine::AudioSource> SceneMusic();
  static Ref<engine::AudioSource> Play(std::string_view name, const Ref<engine::AudioClip>& clip,
                                       const Ref<SceneNode>& parent);
  static void PlayVoice(std::string_view name, const Ref<engine::AudioClip>& clip, const Ref<SceneNode>& parent);
  static void LoadSound(const Ref<engine::AudioClip>& clip, float seconds, Kind kind);
  static void LoadOnce(std::string_view name, std::function<void(const Ref<engine::AudioClip>&)> act);
  static void LoadVoice(std::string_view fileName, std::function<void(const Ref<engine::AudioClip>&)> play);
  static engine::Routine PlayOnceLoaded(Ref<engine::AudioSource> audioSource, int resId);

  static inline Ref<SceneNode> loginSound;
  static inline std::string wantedMusic;  // the one asked for last
};

}  // namespace G
