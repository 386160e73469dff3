#pragma once

#include <optional>
#include <random>
#include <string>
#include <vector>

#include "engine/core/Json.h"
#include "engine/sound/Notation.h"
#include "engine/sound/Orchestra.h"
#include "engine/sound/Timbre.h"

namespace engine {

// What a sound's file says (see docs/sound.md): its voices, and when each plays what.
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
    std::string doubles;   // the voice whose notes it plays along

    void Fields(JsonFields& f);
  };

  explicit Score(const Json& sound);

  // As written: what all parts together last.
  double Written() const;
  // The notes of one time round, which differs a little from the others.
  std::vector<Strike> Round(int round) const;
  void Fields(JsonFields& f);

  double length = 0;  // of one time round
  bool loop = false;
  std::optional<double> level;  // music's, in dB; without one the sound is brought to its peak
  double peak = -12, fade = 0.03;
  int key = 60, seed = 1;  // of the note 1, and of all chances
  std::vector<Voice> voices;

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
  using Chance = std::minstd_rand;

  static double Between(Chance& chance, double low, double high);
  static void Roll(const Strike& strike, std::vector<Strike>& into);
  void AddVoice(const std::string& name, const Json& record);
  void Play(const Voice& voice, const Phrase& phrase, double start, int round, std::vector<Strike>& into) const;

  // Where a moment falls when each phrase of four bars begins and ends a little slower than it goes.
  double Swayed(double at) const;

  double pace_ = 60, bar_ = 0, sway_ = 0;
  std::vector<Part> parts_;
};

}  // namespace engine
