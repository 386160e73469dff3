/*
 * Turns a sound's record into voices and phrases, and these into strikes in seconds, one round at
 * a time. The constructor reads the whole record and refuses unknown keys; Round then works only
 * from what it built. It walks the parts one after another, lets Play place the notes, sways them
 * and copies strikes for voices that double another. The generator is seeded anew for each phrase,
 * so a round asked for twice comes out the same. The strikes aren't sorted by time.
 */
#include "engine/sound/Score.h"

#include <numbers>

#include "engine/core/Fault.h"

namespace engine {

// A key that nobody reads would be a change that nobody hears.
static void RefuseOtherKeys(const Json& record, const Json& fields, std::string_view others, const std::string& what) {
  for (const auto& member : record.Members()) {
    // The spaces around both make only whole words match: "key" is found in "level key voices",
    // "ke" isn't.
    if (!fields.Find(member.key) &&
        (" " + std::string(others) + " ").find(" " + member.key + " ") == std::string::npos) {
      throw Fault(Fault::Kind::Format, what + " has no \"" + member.key + "\"");
    }
  }
}

void Score::Voice::Fields(JsonFields& f) {
  f("level", level);
  f("pan", pan);
  f("room", room);
  f("at", at);
  f("pace", pace);
  f("loose", loose);
  f("graces", graces);
  f("notes", notes);
  f("doubles", doubles);
}

void Score::Fields(JsonFields& f) {
  f("length", length);
  f("loop", loop);
  f("peak", peak);
  f("fade", fade);
  f("pace", pace_);
  f("bar", bar_);
  f("sway", sway_);
  f("seed", seed);
}

// The order matters: bar and pace are read before the notation and the voices take them over,
// phrases get their names before notes are read, and all voices exist before `play` looks them up.
Score::Score(const Json& sound) {
  RefuseOtherKeys(sound, Json::From(*this), "moment level key voices phrases play", "a sound");
  sound.Read(*this);
  if (const Json* decibels = sound.Find("level")) level = decibels->Real();
  if (const Json* note = sound.Find("key")) key = Notation(0).Read(note->Text(), "key").notes.at(0).pitches.at(0);
  Notation notation(key, bar_);
  if (const Json* phrases = sound.Find("phrases")) {
    for (const auto& phrase : phrases->Members()) notation.Name(phrase.key, phrase.value.Text());
  }
  const Json* play = sound.Find("play");
  Part whole;  // lasts no beats: the others begin with it
  for (const auto& record : sound.At("voices").Members()) {
    AddVoice(record.key, record.value);
    Voice& voice = voices.back();
    // In a sound without `play`, a voice that has no notes and doubles nobody strikes the key note
    // once.
    if (voice.notes.empty() && voice.doubles.empty() && !play) voice.notes = "1";
    if (!voice.notes.empty()) {
      whole.lines.push_back({static_cast<int>(voices.size()) - 1, {notation.Read(voice.notes, voice.name)}});
    }
  }
  parts_.push_back(std::move(whole));
  if (!play) return;
  for (const auto& record : play->Items()) {
    Part& part = parts_.emplace_back();
    for (const auto& member : record.Members()) {
      const auto voice = std::ranges::find(voices, member.key, &Voice::name);
      if (voice == voices.end()) throw Fault(Fault::Kind::Format, "no voice \"" + member.key + "\"");
      // An index stays right when the score is copied or moved; an address into `voices` might
      // not.
      Line& line = part.lines.emplace_back(static_cast<int>(voice - voices.begin()));
      const bool several = member.value.kind() == Json::Kind::List;
      for (const auto& text : several ? member.value.Items() : std::vector{member.value}) {
        line.phrases.push_back(notation.Read(text.Text(), member.key));
        // The longest phrase sets the part's length in every round: alternatives of 8 and 16 beats
        // make it 16.
        part.beats = std::max(part.beats, line.phrases.back().beats);
      }
    }
  }
}

void Score::AddVoice(const std::string& name, const Json& record) {
  Voice voice{.name = name, .pace = pace_};
  RefuseOtherKeys(record, Json::From(voice), "of noise tone throat partials width rise hold fall flutter",
                  "the voice \"" + name + "\"");
  record.Read(voice);
  if (Timbre::Is(record)) {
    voice.timbre.emplace(record);
  } else {
    voice.instrument = &Orchestra::Find(record.At("of").Text());
  }
  voices.push_back(std::move(voice));
}

// Parts of 16 and 8 beats at pace 120 give 24 * 60 / 120 = 12 seconds. Notes written in the voices
// themselves add nothing, since their part has 0 beats.
double Score::Written() const {
  double beats = 0;
  for (const auto& part : parts_) beats += part.beats;
  return beats * 60 / pace_;
}

std::vector<Strike> Score::Round(int round) const {
  std::vector<Strike> strikes;
  double start = 0;
  for (const auto& part : parts_) {
    for (const auto& line : part.lines) {
      const Voice& voice = voices.at(line.voice);
      Play(voice, line.phrases.at(round % line.phrases.size()), start + voice.at, round, strikes);
    }
    start += part.beats * 60 / pace_;
  }
  // The bound is taken before copies are appended, so that a copy is neither swayed twice nor
  // doubled again.
  for (std::size_t i = 0, written = strikes.size(); i < written; ++i) {
    strikes.at(i).at = Swayed(strikes.at(i).at);
    Strike along = strikes.at(i);
    const std::string& leader = voices.at(along.voice).name;
    for (along.voice = 0; along.voice < std::ssize(voices); ++along.voice) {
      if (voices.at(along.voice).doubles == leader) strikes.push_back(along);
    }
  }
  return strikes;
}

double Score::Swayed(double at) const {
  // With 4 beats a bar and pace 120 a phrase is 8 seconds. At a sway of 0.05 a strike at 2 moves
  // to about 2.064, while those at 0, 4 and 8 stay. Without a bar the phrase is 0 and must not
  // divide.
  const double phrase = 4 * bar_ * 60 / pace_;
  return phrase > 0 ? at + sway_ * phrase / (2 * std::numbers::pi) * std::sin(at / phrase * 2 * std::numbers::pi) : at;
}

double Score::Between(Chance& chance, double low, double high) {
  return low + (high - low) * static_cast<double>(chance() % 10000) / 10000;
}

void Score::Play(const Voice& voice, const Phrase& phrase, double start, int round, std::vector<Strike>& into) const {
  const int number = static_cast<int>(&voice - voices.data());
  // The same each time that it is worked out.
  Chance chance(static_cast<unsigned>((seed * 31 + round) * 977 + number * 101 + static_cast<int>(start)));
  const double beat = 60 / voice.pace;
  for (const auto& note : phrase.notes) {
    std::string marks = note.marks;
    const bool adorned = marks.empty() && !voice.graces.empty() && note.length * beat > 0.6;
    if (adorned) marks = voice.graces.at(chance() % voice.graces.size());
    const auto has = [&](char mark) { return marks.find(mark) != marks.npos; };
    Strike strike{.at = std::max(0.0, start + note.at * beat + Between(chance, -voice.loose, voice.loose)),
                  .length = note.length * beat,
                  .voice = number,
                  .loud = note.loud ? note.loud : 0.66f,
                  .trembles = has('~')};
    strike.loud *= static_cast<float>(Between(chance, 0.93, 1.05) * (has('!') ? 1.25 : has('?') ? 0.7 : 1));
    for (const int pitch : note.pitches) {
      strike.pitch = key + pitch;
      strike.from = has('/') ? Notation::Step(pitch, -1) - pitch : 0;
      if (has('^') || has('_')) {
        // The grace ends 0.005 seconds before its main note, which moves back by 0.075. That delay
        // stays in `strike`, so the chord's later pitches come later too.
        Strike grace = strike;
        grace.pitch = key + Notation::Step(pitch, has('^') ? 1 : -1);
        grace.length = 0.07;
        grace.loud *= 0.8f;
        into.push_back(grace);
        strike.at += 0.075;
      }
      if (has('*')) {
        Roll(strike, into);
      } else {
        into.push_back(strike);
      }
      // A hand breaks a chord upwards; a bow or a breath doesn't.
      if (voice.instrument && !voice.instrument->sustains) strike.at += Between(chance, 0.018, 0.03);
    }
  }
}

// A rolling hand: it begins softly, swells and calms down.
void Score::Roll(const Strike& strike, std::vector<Strike>& into) {
  // A strike of 0.6 seconds becomes 7 blows of about 0.086. Their loudness starts near 0.77 of the
  // strike's, swells and ends near 0.66, with every second blow softer by 0.85.
  const int times = std::max(2, static_cast<int>(strike.length / 0.085));
  for (int i = 0; i < times; ++i) {
    Strike one = strike;
    one.length = strike.length / times;
    one.at += one.length * i;
    one.loud *= static_cast<float>(0.6 + 0.4 * std::sin(3.0 * (i + 1) / times)) * (i % 2 ? 0.85f : 1);
    into.push_back(one);
  }
}

}  // namespace engine
