/*
 * Keeps the frame's side of what is heard: one slot for each voice of the mixer, under the same
 * number. Begin, Set and End only change slots, and Step hands the changes to the mixer once a
 * frame. The mixer is driven by SDL's callback or by Take, while the writer fills the tracks, on
 * its own thread when there is a device. All state lives in Work; while there is none, Begin, Set,
 * End and Step do nothing.
 */
#include "engine/sound/Speaker.h"

#include <SDL.h>

#include <random>

#include "engine/assets/AudioClip.h"
#include "engine/core/Json.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/TrackWriter.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"

namespace engine {

struct Speaker::Work {
  // A voice as the frame knows it, until the mixer has done with its track.
  struct Slot {
    Voice id = 0;
    // The mixer is sent only the bare pointer, so this must hold the track until the mixer says
    // that the voice is free.
    std::shared_ptr<Track> track;
    // `told` is what was last sent, with the music's stepping back already in it; `wanted` is
    // without.
    Level wanted, told;
    float varied = 1;  // of the pitch
    bool loops = false, moment = false;
    bool begun = false, ends = false;

    float Loudness() const { return std::max(wanted.left, wanted.right); }
  };
  // An effect that was played, kept for the next time.
  struct Known {
    std::shared_ptr<Track> track;
    float begun = 0;
  };

  explicit Work(bool ownThread) : writer(ownThread) {}

  Slot* Find(Voice voice);
  Slot* FreeSlot(bool loop, const Level& level);
  std::shared_ptr<Track> TrackOf(const AudioClip& clip);
  void DropOldest();
  bool InMoment() const {
    return std::ranges::any_of(slots, [](const Slot& slot) { return slot.track && slot.moment; });
  }
  void StepBack();
  void Tell(int number);

  Mixer mixer;
  TrackWriter writer;
  SDL_AudioDeviceID device = 0;
  std::array<Slot, Mixer::kVoices> slots;
  std::map<std::string, Known, std::less<>> known;
  std::optional<Ear> ear;
  std::minstd_rand chance;  // the game's own draws are the same without a device
  Voice last = 0;
  float music = 1;  // what is left of it during a big moment
};

std::unique_ptr<Speaker::Work> Speaker::work_;

void Speaker::Open() {
  constexpr int kFrames = 512;  // a press is heard within 50 ms
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
  // Where there is no card, some drivers complain at length when asked for one.
  if (SDL_GetNumAudioDevices(SDL_FALSE) == 0) return SDL_QuitSubSystem(SDL_INIT_AUDIO);
  // Stays local until the device is open, so that a failure leaves the speaker closed. The
  // callback's pointer to the mixer survives the move below, since only the owner changes, not the
  // address.
  auto work = std::make_unique<Work>(true);
  SDL_AudioSpec wanted{};
  wanted.freq = kSoundRate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = kFrames;
  wanted.userdata = &work->mixer;
  wanted.callback = [](void* mixer, Uint8* out, int bytes) {
    static_cast<Mixer*>(mixer)->Mix({reinterpret_cast<float*>(out), static_cast<std::size_t>(bytes) / sizeof(float)});
  };
  work->device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (work->device == 0) return SDL_QuitSubSystem(SDL_INIT_AUDIO);
  work_ = std::move(work);
  SDL_PauseAudioDevice(work_->device, 0);
}

void Speaker::OpenToTake() { work_ = std::make_unique<Work>(false); }

void Speaker::Take(std::span<float> out) {
  // Everything that can be written is written before mixing, so what is taken doesn't depend on
  // how fast a thread is.
  while (work_->writer.Write()) {
  }
  work_->mixer.Mix(out);
}

void Speaker::Close() {
  if (!work_) return;
  if (work_->device != 0) {
    constexpr int kFading = 50;  // ms
    // Ending all slots and stepping once tells the mixer to fade out, and the delay leaves its
    // callback time for it: 50 ms is about four blocks of 512 frames. The device must be closed
    // before Work goes, because the callback uses its mixer.
    for (auto& slot : work_->slots) slot.ends = true;
    Step();
    SDL_Delay(kFading);
    SDL_CloseAudioDevice(work_->device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  work_ = nullptr;
}

Speaker::Voice Speaker::Begin(const AudioClip& clip, bool loop, const Level& level) {
  constexpr float kSame = 0.05f, kPitchVaries = 0.03f;
  // A silent loop still gets a voice, as Set may make it louder later; a silent effect would be
  // over by then.
  if (!work_ || (!loop && std::max(level.left, level.right) == 0)) return 0;
  const bool moment = clip.Sound() && clip.Sound()->Find("moment"), small = clip.Sound() && !loop && !moment;
  if (small) {
    const auto known = work_->known.find(clip.name);
    if (known != work_->known.end() && Clock::RealTime() - known->second.begun < kSame) return 0;
  }
  if (moment && work_->InMoment()) return 0;  // ten rare pieces get one phrase
  // The slot comes first, so that a sound that is refused in a crowd costs no track.
  Work::Slot* const slot = work_->FreeSlot(loop, level);
  const auto track = slot ? work_->TrackOf(clip) : nullptr;
  if (!track) return 0;
  const auto number = static_cast<Voice>(slot - work_->slots.data());
  *slot = {.id = ++work_->last * Mixer::kVoices + number, .track = track, .wanted = level};
  slot->loops = loop;
  slot->moment = moment;
  if (small) slot->varied = std::uniform_real_distribution<float>(1 - kPitchVaries, 1 + kPitchVaries)(work_->chance);
  return slot->id;
}

void Speaker::Set(Voice voice, const Level& level) {
  Work::Slot* const slot = work_ ? work_->Find(voice) : nullptr;
  if (slot) slot->wanted = level;
}

void Speaker::End(Voice voice) {
  Work::Slot* const slot = work_ ? work_->Find(voice) : nullptr;
  if (slot) slot->ends = true;
}

double Speaker::Played(Voice voice) {
  const Work::Slot* const slot = work_ ? work_->Find(voice) : nullptr;
  return slot ? static_cast<double>(slot->track->Released()) / slot->track->Rate() : 0;
}

std::optional<Speaker::Ear> Speaker::Listener() { return work_ ? work_->ear : std::nullopt; }

void Speaker::Step() {
  if (!work_) return;
  // Forgotten each frame, so a listener that is gone leaves none behind. With several live ones
  // the last camera counts.
  work_->ear.reset();
  for (const auto& camera : Camera::All()) {
    const auto listener = camera->Node().Get<AudioListener>();
    if (!listener || !listener->IsLive()) continue;
    const auto& eye = camera->Node().Transform();
    work_->ear = {eye.Position(), eye.Right()};
  }
  work_->StepBack();
  for (int i = 0; i < Mixer::kVoices; ++i) work_->Tell(i);
}

Speaker::Work::Slot* Speaker::Work::Find(Voice voice) {
  // An id is a running count times kVoices plus the slot's number, so the remainder finds the
  // slot: if kVoices were 40, count 3 and slot 7 would give 127, and 127 % 40 is 7. Comparing the
  // whole id keeps an old one from reaching the slot's next user. 0 needs its own test, since an
  // empty slot 0 has that id.
  Slot& slot = slots.at(voice % Mixer::kVoices);
  return voice != 0 && slot.id == voice && !slot.ends ? &slot : nullptr;
}

// In a crowd only what is louder than another gets through, in its place. Some slots are left for what loops.
Speaker::Work::Slot* Speaker::Work::FreeSlot(bool loop, const Level& level) {
  constexpr int kCrowd = 32;
  Slot* free = nullptr;
  Slot* quietest = nullptr;
  int count = 0;
  for (Slot& slot : slots) {
    if (!slot.track) {
      free = &slot;
    } else if (!slot.loops && !slot.moment && !slot.ends) {
      ++count;
      if (!quietest || slot.Loudness() < quietest->Loudness()) quietest = &slot;
    }
  }
  if (!loop && count >= kCrowd) {
    if (quietest->Loudness() >= std::max(level.left, level.right)) return nullptr;
    // The quietest isn't cut off: it fades in its own slot while the new sound takes the free one.
    // At equal loudness the older sound stays.
    quietest->ends = true;
  }
  return free;
}

std::shared_ptr<Track> Speaker::Work::TrackOf(const AudioClip& clip) {
  constexpr float kLongest = 10;  // seconds that are held whole
  const auto stream = [this](const Track::Make& tone) {
    const auto track = Track::Streamed(tone);
    writer.Add(track);
    return track;
  };
  if (clip.Streamed()) return stream(clip.Streamed());
  const auto sound = clip.Sound();
  if (!sound) {
    return clip.Samples().empty() ? nullptr : Track::Of(clip.Samples(), clip.Rate(), clip.Channels());
  }
  const auto make = [sound] { return MakeTone(*sound); };
  if (clip.length > kLongest) return stream(make);
  Known& effect = known[clip.name];
  // Set for a reused track too: Begin measures from it whether the same effect has just begun, and
  // DropOldest picks by it.
  effect.begun = Clock::RealTime();
  if (effect.track) return effect.track;
  effect.track = Track::Whole(make, clip.length, sound->Find("loop") != nullptr);
  writer.Add(effect.track);
  const auto track = effect.track;
  DropOldest();
  return track;
}

void Speaker::Work::DropOldest() {
  constexpr std::size_t kMost = 12 << 20;  // bytes: more than a minute
  std::size_t bytes = 0;
  for (const auto& [name, effect] : known) bytes += effect.track->Bytes();
  if (bytes <= kMost) return;
  // Drops one effect a call, not as many as it takes to get below the limit. If it is still
  // playing, its slot keeps the track alive.
  known.erase(std::ranges::min_element(known, {}, [](const auto& entry) { return entry.second.begun; }));
}

void Speaker::Work::StepBack() {
  constexpr float kLeft = 0.35f, kSeconds = 0.6f;
  // From 1 down to 0.35 takes 0.65 * 0.6 = 0.39 seconds, and the way back as long.
  const float step = Clock::RealDelta() / kSeconds;
  music = std::clamp(music + (InMoment() ? -step : step), kLeft, 1.0f);
}

void Speaker::Work::Tell(int number) {
  Slot& slot = slots.at(static_cast<std::size_t>(number));
  if (!slot.track) return;
  // A voice that the mixer has never heard of can go at once; one that has begun must wait until
  // the mixer is done with its track.
  if (slot.begun ? mixer.IsFree(number) : slot.ends) {
    slot = {};
    return;
  }
  Level level = slot.wanted;
  if (slot.track->IsStreamed()) {
    level.left *= music;
    level.right *= music;
  }
  if (slot.begun && !slot.ends && level == slot.told) return;
  const auto wish = slot.ends ? Mixer::Wish::End : level.held ? Mixer::Wish::Hold : Mixer::Wish::Play;
  const bool sent = mixer.Send({.voice = number,
                                .track = slot.begun ? nullptr : slot.track.get(),
                                .loops = slot.loops,
                                .left = level.left,
                                .right = level.right,
                                .speed = level.pitch * slot.varied,
                                .wish = wish});
  // What the mixer didn't take stays unmarked, so the next Step tries again, with the track if it
  // is the first message.
  if (!sent) return;
  slot.begun = true;
  slot.told = level;
}

}  // namespace engine
