#pragma once

#include <span>
#include <string_view>
#include <vector>

typedef struct _fluid_synth_t fluid_synth_t;

namespace engine {

// A note as it is played, in seconds from the beginning.
struct Strike {
  double at = 0, length = 1;
  int voice = 0;
  int pitch = 60;     // half tones; 60 is a C4
  float loud = 0.6f;  // 0 to 1
  int from = 0;       // so many half tones away it begins, and slides
  bool trembles = false;
};

// The instruments that FluidSynth plays, each voice on its own chair.
class Orchestra {
 public:
  struct Instrument {
    std::string_view name;
    int program;
    float loud;  // one note of it, in dB
    bool sustains;
  };
  // Raises Format when there is none of this name.
  static const Instrument& Find(std::string_view name);

  Orchestra();
  ~Orchestra();
  Orchestra(const Orchestra&) = delete;
  Orchestra& operator=(const Orchestra&) = delete;

  // `level` in dB, where at 0 all instruments are about equally loud; `pan` from -1 to 1, `room` from 0 to 1.
  void Seat(int voice, const Instrument& instrument, double level, double pan, double room);
  void Play(const Strike& strike);
  // The next moment, in stereo.
  void Read(std::span<float> stereo);

 private:
  class Hall;
  struct Note {
    Strike strike;
    int channel;
    bool sustains;
    double end;
  };
  struct Chair {
    const Instrument* instrument = nullptr;
    int next = 0;
  };
  void Bend(const Note& note);

  fluid_synth_t* synth_;
  std::vector<Chair> chairs_;
  std::vector<Note> notes_;
  double time_ = 0;
};

}  // namespace engine
