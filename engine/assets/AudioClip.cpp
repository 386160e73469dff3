/*
 * Makes clips from samples, from a tone maker or from a record, each filling only its own source
 * of sound.
 */
#include "engine/assets/AudioClip.h"

#include "engine/core/Json.h"

namespace engine {

Ref<AudioClip> AudioClip::Make(std::string_view name, std::vector<float> samples, int rate, int channels) {
  if (rate <= 0 || channels <= 0) throw Fault(Fault::Kind::Range, "a sound needs a rate and a channel");
  const Ref<AudioClip> clip = new AudioClip;
  clip->name = name;
  // Samples count all channels: 88200 at a rate of 44100 with 2 channels last 1 second.
  clip->length = static_cast<float>(samples.size()) / static_cast<float>(rate) / static_cast<float>(channels);
  clip->samples_ = std::move(samples);
  clip->rate_ = rate;
  clip->channels_ = channels;
  return clip;
}

Ref<AudioClip> AudioClip::Make(std::string_view name, ToneMaker streamed) {
  const Ref<AudioClip> clip = new AudioClip;
  clip->name = name;
  clip->streamed_ = std::move(streamed);
  return clip;
}

Ref<Object> AudioClip::Read(const Json& record) {
  const Ref<AudioClip> clip = new AudioClip;
  record.At("length").Read(clip->length);
  // "length" itself is one member; only a record with more describes a sound worth keeping.
  if (record.Members().size() > 1) clip->sound_ = std::make_shared<const Json>(record);
  return clip;
}

Ref<Object> AudioClip::Invent() { return new AudioClip; }

}  // namespace engine
