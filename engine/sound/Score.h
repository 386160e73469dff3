#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/sound/Notation.h"
#include "engine/sound/Orchestra.h"
#include "engine/sound/Synth.h"
#include "engine/sound/Timbre.h"

namespace engine {

class Json;

// What a sound's file says: its voices, and when each plays what.
class Score {
 public:
  struct Voice {
    std::string name;
    const Orchestra::Instrument* instrument = nullptr;
    std::optional<Timbre> timbre;  // instead of an instrument
    double level = 0, pan = 0, room = 0.3;
    double at = 0;         // when it begins
    double pace = 60;      // beats a minute
    double loose = 0.008;  // how many seconds off the beat a hand may be
    std::string graces;    // marks for long notes that have none, by chance; "." for none
    std::string notes;     // from the beginning of the sound on
  };

  explicit Score(const Json& sound);

  const std::vector<Voice>& Voices() const { return voices_; }
  bool Loops() const { return loops_; }
  double Length() const { return length_; }
  std::size_t Frames() const { return static_cast<std::size_t>(std::lround(length_ * kSoundRate)); }
  int Key() const { return key_; }
  // As written: what all phrases together last. 0 when the voices have no common parts.
  double Written() const;
  // The notes of one time round, which differs a little from the others.
  std::vector<Strike> Round(int round) const;

  double level = 0, peak = -12, fade = 0.03;
  bool measured = true;  // brought to its peak, as it has no level

 private:
  // What a voice plays in a part; with several the next one each time round.
  struct Line {
    int voice;
    std::vector<Phrase> phrases;
  };
  struct Part {
    std::vector<Line> lines;
    double beats = 0;
  };
  void AddVoice(const std::string& name, const Json& record);
  void Play(const Voice& voice, const Phrase& phrase, double start, int round, std::vector<Strike>& into) const;

  double length_ = 0, pace_ = 60;
  int key_ = 60, seed_ = 1;
  bool loops_ = false;
  std::vector<Voice> voices_;
  std::vector<Part> parts_;
};

}  // namespace engine
