/*
 * Writes a clip's samples out as raw floats and reads them back, with no scaling or clamping
 * between.
 */
#include "features/chat/VoiceProcess.h"

#include "engine/assets/AudioClip.h"
#include "net/wire/ByteArray.h"
#include "ui/dialogs/PopTips.h"

namespace G {

std::string VoiceProcess::GetData(const engine::AudioClip& clip) {
  ByteArray bytes;
  for (const float sample : clip.Samples()) bytes.WriteFloat(sample);
  return bytes.ToArray();
}

std::vector<float> VoiceProcess::SetData(std::string_view bytes) {
  if (bytes.empty()) Tip(21800121);
  ByteArray stored{std::string(bytes)};
  // Bytes after the last whole float stay unread: 10 bytes give 2 samples.
  std::vector<float> samples(bytes.size() / sizeof(float));
  for (float& sample : samples) sample = stored.ReadFloat();
  return samples;
}

}  // namespace G
