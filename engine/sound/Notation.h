#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A note as it is written: in beats from the beginning of its phrase, and half tones above the key.
struct WrittenNote {
  double at = 0, length = 1;
  std::vector<int> pitches;  // more than one is a chord
  float loud = 0;            // 0 to 1; 0 until a mark says so
  std::string marks;         // how it is played

  bool Has(char mark) const { return marks.find(mark) != marks.npos; }
};

struct Phrase {
  std::vector<WrittenNote> notes;
  double beats = 0;

  void Append(const Phrase& next);
};

// Reads music written in figures: "mp 1 2 (3 5) 6 | 5 - 3' ." (see docs/sound.md).
class Notation {
 public:
  // `key`: the note 1, in half tones; 60 is a C4. `bar`: how many beats each has; 0 when bars aren't counted.
  explicit Notation(int key, double bar = 0) : key_(key), bar_(bar) {}

  // A phrase that later ones can name. Raises Format with the place of what can't be read.
  void Name(const std::string& name, std::string_view text) { phrases_[name] = Read(text, name); }
  Phrase Read(std::string_view text, std::string_view source) const;

  // `pitch` moved by steps of the five tones.
  static int Step(int pitch, int steps);

 private:
  class Reader;

  int key_;
  double bar_;
  std::map<std::string, Phrase, std::less<>> phrases_;
};

}  // namespace engine
