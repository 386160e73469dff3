/*
 * Turns a line of figures into notes, timed in beats and pitched in half tones above the key.
 * Reader goes through the text once: Sequence collects, One reads a single word, and Group calls
 * Sequence again for what stands in brackets. Loudness is settled when a sequence ends, because a
 * "to" needs the mark that follows it. A phrase must be named before a text uses it, as One copies
 * its notes on the spot.
 */
#include "engine/sound/Notation.h"

#include "engine/core/Fault.h"

namespace engine {

void Phrase::Append(const Phrase& next) {
  // Each note is copied and moved behind what is there: at beat 1 of a phrase added after 4 beats,
  // it lands at 5. `next` must be another phrase, since the list grows during the walk.
  for (WrittenNote note : next.notes) {
    note.at += beats;
    notes.push_back(std::move(note));
  }
  beats += next.beats;
}

// Counts in tones, five to an octave, and turns the count back into half tones. Pitch 4 by 2
// steps: place 2 becomes 4, which is 9. Pitch 5 lies one above the 4, so a step up gives 7 + 1 =
// 8. Rounding down keeps pitches below the key right: -3 is tone 9 of octave -1, and one step up
// gives 0.
int Notation::Step(int pitch, int steps) {
  static constexpr std::array kTones = {0, 2, 4, 7, 9};
  const int octave = static_cast<int>(std::floor(pitch / 12.0)), tone = pitch - octave * 12;
  // A tone between two of the five stays as far above the lower one.
  int lower = 4;
  while (kTones.at(lower) > tone) --lower;
  const int wanted = octave * 5 + lower + steps;
  const int moved = static_cast<int>(std::floor(wanted / 5.0));
  return moved * 12 + kTones.at(wanted - moved * 5) + tone - kTones.at(lower);
}

class Notation::Reader {
 public:
  Reader(const Notation& notation, std::string_view text, std::string_view source)
      : notation_(notation), text_(text), source_(source) {}

  Phrase All() { return Sequence(false); }

 private:
  // How loud it is from a place on, or on the way to the next one.
  struct Dynamic {
    double at;
    float loud;
    bool changes;
  };

  [[noreturn]] void Raise(const std::string& what) const {
    throw Fault(Fault::Kind::Format,
                what + " in \"" + std::string(source_) + "\" before \"" + std::string(text_.substr(at_, 20)) + "\"");
  }

  std::string_view Word() {
    while (at_ < text_.size() && text_[at_] == ' ') ++at_;
    const auto start = at_;
    // A bracket is a word of its own even without spaces, so "(3 5)" gives four words. An empty
    // word therefore means the end of the text.
    if (at_ < text_.size() && (text_[at_] == '(' || text_[at_] == ')')) return text_.substr(at_++, 1);
    while (at_ < text_.size() && std::string_view(" ()").find(text_[at_]) == std::string_view::npos) ++at_;
    return text_.substr(start, at_ - start);
  }

  // Up to its closing bracket, or to the end.
  Phrase Sequence(bool group) {
    Phrase phrase, last;
    std::vector<Dynamic> dynamics;
    // Beats in brackets are shortened later, so bars aren't counted there.
    const double bar = group ? 0 : notation_.bar_;
    auto word = Word();
    for (; !word.empty() && word != ")"; word = Word()) {
      if (const float loud = Loudness(word)) {
        dynamics.push_back({phrase.beats, loud, false});
      } else if (word == "to") {
        // Starts from the loudness reached so far. In "p 1 2 to 3 4 f 5" the 4 is half way from
        // 0.52 to 0.79 and gets 0.655.
        dynamics.push_back({phrase.beats, LoudAt(dynamics, phrase.beats), true});
      } else if (word == "|") {
        // The small addition puts a full bar just above zero instead of just below the next: with
        // bars of 4, 4 beats leave 0.001 and pass, 3 leave 3.001 and raise.
        const double over = bar ? std::fmod(phrase.beats + 0.001, bar) : 0;
        if (over > 0.01) Raise("a bar of " + std::to_string(over).substr(0, 4) + " beats");
      } else if (word == "-") {
        if (phrase.notes.empty()) Raise("nothing to hold");
        const double end = phrase.beats;
        // Only notes that reach the end grow: in "(3 5) -" the 5 gets longer and the 3 doesn't.
        // After a rest none does, and the silence lasts a beat more.
        for (auto& note : phrase.notes) {
          if (note.at + note.length > end - 0.001) note.length += 1;
        }
        phrase.beats += 1;
      } else if (word.starts_with('x') && word.size() > 1) {
        // The number counts the first time too: "5 x3" adds two more. What is repeated is the last
        // word or bracket, without the beats that a "-" added.
        for (int i = 1; i < std::atoi(std::string(word.substr(1)).c_str()); ++i) phrase.Append(last);
      } else {
        last = word == "(" ? Group() : One(word);
        phrase.Append(last);
      }
    }
    // The two are equal just when the end is the wrong one: a group that ran out of text, or a ")"
    // outside of any group.
    if (word.empty() == group) Raise(group ? "a ( is left open" : "a ) too many");
    // Notes that brackets or a named phrase have already given a loudness keep it.
    for (auto& note : phrase.notes) {
      if (!note.loud && !dynamics.empty()) note.loud = LoudAt(dynamics, note.at);
    }
    return phrase;
  }

  // What stands in brackets shares one beat.
  Phrase Group() {
    Phrase group = Sequence(true);
    if (group.beats == 0) Raise("nothing between brackets");
    // A held note takes a larger share: "(1 - 2)" gives the 1 two thirds of the beat and the 2 one
    // third.
    for (auto& note : group.notes) note.at /= group.beats, note.length /= group.beats;
    group.beats = 1;
    return group;
  }

  // A rest, a note, a chord or a named phrase, each with its marks.
  Phrase One(std::string_view word) {
    if (word == ".") return {{}, 1};
    // Two small letters make a name, while "b3" is a lowered third. Words such as "mf" or "to"
    // never get here, as Sequence takes them first.
    const bool named = std::islower(word.front()) && word.size() > 1 && std::islower(word[1]);
    const auto marks = std::min(word.find_first_of("~/^_*!?"), word.size());
    std::string_view rest = word.substr(0, marks);
    Phrase phrase;
    if (named) {
      const auto end = std::min(rest.find_first_of("',+-"), rest.size());
      const auto found = notation_.phrases_.find(rest.substr(0, end));
      if (found == notation_.phrases_.end()) Raise("no phrase \"" + std::string(rest.substr(0, end)) + "\"");
      phrase = found->second;
      rest.remove_prefix(end);
      // Octaves must come off the front before the steps are read: "theme'-1" goes a step down and
      // an octave up. With nothing left the steps are 0.
      const int octaves = Octaves(rest), steps = std::atoi(std::string(rest).c_str());
      for (auto& note : phrase.notes) {
        for (int& pitch : note.pitches) pitch = Step(pitch, steps) + octaves;
      }
    } else {
      // One note of one beat; each pitch read below joins it, so "1+3+5" is a chord.
      phrase = {{{}}, 1};
      while (!rest.empty()) {
        phrase.notes.front().pitches.push_back(Pitch(rest));
        if (!rest.empty() && rest.front() == '+') rest.remove_prefix(1);
      }
    }
    for (auto& note : phrase.notes) note.marks += word.substr(marks);
    return phrase;
  }

  // Takes a note off the front: "5'", "#4", "D5", "Bb3".
  int Pitch(std::string_view& rest) {
    // A letter has its sign behind it and needs an octave; a figure has the sign in front. With
    // key 60, "C4" is 5 * 12 - 60 = 0 and "Bb3" is 48 + 10 - 60 = -2, while "#4" is 6 and "5'" is
    // 19 in any key.
    static constexpr std::array kMajor = {0, 2, 4, 5, 7, 9, 11};
    const auto start = rest;
    const auto take = [&rest](std::string_view any) -> char {
      if (rest.empty() || any.find(rest.front()) == any.npos) return 0;
      const char c = rest.front();
      rest.remove_prefix(1);
      return c;
    };
    const auto bend = [&] {
      const char sign = take("#b");
      return sign == '#' ? 1 : sign ? -1 : 0;
    };
    if (const char name = take("CDEFGAB")) {
      const int pitch = kMajor.at(std::string_view("CDEFGAB").find(name)) + bend();
      if (const char octave = take("0123456789")) return (octave - '0' + 1) * 12 + pitch - notation_.key_;
    } else {
      const int pitch = bend();
      if (const char degree = take("1234567")) return kMajor.at(degree - '1') + pitch + Octaves(rest);
    }
    Raise("no note \"" + std::string(start) + "\"");
  }

  static int Octaves(std::string_view& rest) {
    int pitch = 0;
    for (; !rest.empty() && (rest.front() == '\'' || rest.front() == ','); rest.remove_prefix(1)) {
      pitch += rest.front() == ',' ? -12 : 12;
    }
    return pitch;
  }

  // 0 says that the word is no loudness mark, so no mark may have that value.
  static float Loudness(std::string_view word) {
    static constexpr std::pair<std::string_view, float> kMarks[] = {{"pp", 0.44f}, {"p", 0.52f}, {"mp", 0.6f},
                                                                    {"mf", 0.69f}, {"f", 0.79f}, {"ff", 0.92f}};
    for (const auto& [mark, loud] : kMarks) {
      if (word == mark) return loud;
    }
    return 0;
  }
  // From a "to" on evenly up to the next mark.
  static float LoudAt(const std::vector<Dynamic>& dynamics, double at) {
    const Dynamic* now = nullptr;
    for (const auto& next : dynamics) {
      if (next.at > at) {
        if (!now) return 0;
        const auto part = static_cast<float>((at - now->at) / (next.at - now->at));
        return now->changes ? now->loud + (next.loud - now->loud) * part : now->loud;
      }
      now = &next;
    }
    // After the last mark its own loudness holds, even for a "to" with nothing to lead to.
    return now ? now->loud : 0;
  }

  const Notation& notation_;
  std::string_view text_, source_;
  std::size_t at_ = 0;
};

Phrase Notation::Read(std::string_view text, std::string_view source) const {
  return Reader(*this, text, source).All();
}

}  // namespace engine
