// hear FOLDER NAME…: writes sounds of content/resources/Sound/ as FOLDER/NAME.wav, a loop in two rounds, and tells how
// long and loud each is.
#include <cstdio>

#include "engine/core/Fault.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/sound/Score.h"
#include "engine/sound/Synth.h"

namespace {

using engine::kSoundRate;

// 16 bit, in stereo.
std::string Wave(const std::vector<float>& samples, float gain) {
  std::string bytes;
  // Writes a value as it lies in memory; WAV wants the low byte first.
  const auto put = [&](auto value) { bytes.append(reinterpret_cast<const char*>(&value), sizeof value); };
  const auto size = static_cast<std::uint32_t>(samples.size() * 2);
  bytes += "RIFF";
  // 36 is what follows this field before the samples: 4 bytes of "WAVE", 24 of the format chunk
  // and 8 of the data chunk's head.
  put(size + 36);
  bytes += "WAVEfmt ";
  put(std::uint32_t{16}), put(std::uint16_t{1}), put(std::uint16_t{2});
  // Two channels of two bytes make 4 bytes for each moment, hence the rate times 4.
  put(std::uint32_t{kSoundRate}), put(std::uint32_t{kSoundRate * 4}), put(std::uint16_t{4}), put(std::uint16_t{16});
  bytes += "data";
  put(size);
  // Nothing is clamped here, so the gain must keep each sample within -1 to 1.
  for (const float sample : samples) put(static_cast<std::int16_t>(std::lround(sample * gain * 32767)));
  return bytes;
}

void Hear(const std::string& folder, const std::string& name) {
  const std::string path = "content/resources/Sound/" + name + ".json";
  const auto text = engine::Files::Read(path);
  if (!text) throw engine::Fault("there is no " + path);
  const auto sound = engine::Json::Parse(*text, path);
  const engine::Score score(sound);
  // Two samples for each moment, and twice that for the two rounds of a loop.
  std::vector<float> samples(static_cast<std::size_t>(score.length * kSoundRate) * (score.loop ? 4 : 2));
  engine::MakeTone(sound)->Read(samples);
  // Above zero, so that silence neither divides by zero nor breaks the logarithm; it is told as
  // -80 dB.
  float peak = 0.0001f;
  for (const float sample : samples) peak = std::max(peak, std::abs(sample));
  // Only turns down: a peak of 2 gives 0.495, a peak of 0.5 stays at 1. The peak printed is the
  // one before this.
  engine::Files::Write(folder + "/" + name + ".wav", Wave(samples, std::min(1.0f, 0.99f / peak)));
  std::printf("%s: %.2f s, peak %.1f dB", name.c_str(), score.length, 20 * std::log10(peak));
  if (score.Written() > 0) std::printf(", its parts last %.3f s", score.Written());
  std::puts("");
}

}  // namespace

int main(int count, char** arguments) {
  try {
    for (int i = 2; i < count; ++i) Hear(arguments[1], arguments[i]);
  } catch (const std::exception& fault) {
    std::puts(fault.what());
    return 1;
  }
}
