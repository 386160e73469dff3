#pragma once

#include <memory>
#include <span>
#include <vector>

namespace engine {

class Json;

// A voice that no instrument has: noise, a tone or a throat, which glide and fade.
class Timbre {
 public:
  // One strike of it, until it has faded.
  class Sound {
   public:
    // `pitch`: how many times higher than written. `seconds`: how long the note is.
    Sound(const Timbre& timbre, double pitch, double seconds, float loud, int seed);
    // Adds to what is there already; false once nothing is left.
    bool Mix(std::span<float> stereo);

   private:
    double Source(double hertz);
    double Shape() const;

    const Timbre* timbre_;
    double pitch_, hold_, length_, time_ = 0, tilt_ = 0;
    float left_, right_;
    unsigned chance_;
    std::vector<double> phases_;
    std::array<std::array<double, 2>, 3> filters_{};
    std::array<double, 3> from_, to_;  // a throat's vowels
  };

  explicit Timbre(const Json& voice);
  // Whether it says what it is made of.
  static bool Is(const Json& voice);

 private:
  enum class Kind { Noise, Tone, Throat };

  // Some way along what a list glides through.
  static double Along(const std::vector<double>& values, double part);

  Kind kind_ = Kind::Noise;
  std::vector<double> hertz_, partials_{1};
  double width_ = 1, rise_ = 0.002, hold_ = 0, fall_ = 0.2, flutter_ = 0, pan_ = 0;
};

}  // namespace engine
