#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/assets/Asset.h"

namespace engine {

class Json;
class Tone;

// A sound: its length, and what it is made of, if anything: samples, the score or recipe of its file, or a tone that is
// worked out while it plays.
class AudioClip : public Asset {
 public:
  enum class LoadState { Unloaded, Loading, Loaded, Failed };

  // Samples of all channels in turn.
  static Ref<AudioClip> Make(std::string_view name, std::vector<float> samples, int rate, int channels = 1);
  using ToneMaker = std::function<std::unique_ptr<Tone>()>;
  static Ref<AudioClip> Make(std::string_view name, ToneMaker streamed);
  static Ref<Object> Read(const Json& record);
  static Ref<Object> Invent();

  float length = 1;  // seconds
  LoadState loadState = LoadState::Loaded;

  const std::vector<float>& Samples() const { return samples_; }
  const std::shared_ptr<const Json>& Sound() const { return sound_; }
  const ToneMaker& Streamed() const { return streamed_; }
  int Rate() const { return rate_; }
  int Channels() const { return channels_; }

 private:
  friend class Microphone;  // fills them

  std::vector<float> samples_;
  std::shared_ptr<const Json> sound_;
  ToneMaker streamed_;
  int rate_ = 44100, channels_ = 1;
};

}  // namespace engine
