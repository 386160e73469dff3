#include "engine/sound/Score.h"

#include <random>

#include "engine/core/Fault.h"
#include "engine/core/Json.h"

namespace engine {

// A key that nobody reads would be a change that nobody hears.
static void RefuseOtherKeys(const Json& record, std::string_view known, const std::string& what) {
  for (const auto& member : record.Members()) {
    if ((" " + std::string(known) + " ").find(" " + member.key + " ") == std::string::npos) {
      throw Fault(Fault::Kind::Format, what + " has no \"" + member.key + "\"");
    }
  }
}

template <class T>
static void ReadSoundKey(const Json& record, std::string_view key, T& into) {
  if (const Json* value = record.Find(key)) value->Read(into);
}

Score::Score(const Json& sound) {
  RefuseOtherKeys(sound, "length loop moment peak level fade pace key bar seed voices phrases play", "a sound");
  sound.At("length").Read(length_);
  ReadSoundKey(sound, "loop", loops_);
  ReadSoundKey(sound, "peak", peak);
  ReadSoundKey(sound, "level", level);
  ReadSoundKey(sound, "fade", fade);
  ReadSoundKey(sound, "pace", pace_);
  ReadSoundKey(sound, "seed", seed_);
  measured = !sound.Find("level");
  double bar = 0;
  ReadSoundKey(sound, "bar", bar);
  if (const Json* key = sound.Find("key")) key_ = 60 + Notation(60).Read(key->Text(), "key").notes.at(0).pitches.at(0);
  Notation notation(key_, bar);
  if (const Json* phrases = sound.Find("phrases")) {
    for (const auto& phrase : phrases->Members()) notation.Name(phrase.key, phrase.value.Text());
  }
  Part whole;
  for (const auto& voice : sound.At("voices").Members()) {
    AddVoice(voice.key, voice.value);
    const int number = static_cast<int>(voices_.size()) - 1;
    if (const auto& notes = voices_.back().notes; !notes.empty()) {
      whole.lines.push_back({number, {notation.Read(notes, voice.key)}});
    }
  }
  parts_.push_back(std::move(whole));  // lasts no beats: the others begin with it
  const Json* play = sound.Find("play");
  for (const auto& record : play ? play->Items() : std::vector<Json>()) {
    Part part;
    for (const auto& member : record.Members()) {
      const auto voice = std::ranges::find(voices_, member.key, &Voice::name);
      if (voice == voices_.end()) throw Fault(Fault::Kind::Format, "no voice \"" + member.key + "\"");
      Line line{static_cast<int>(voice - voices_.begin()), {}};
      const bool several = member.value.kind() == Json::Kind::List;
      for (const auto& text : several ? member.value.Items() : std::vector{member.value}) {
        line.phrases.push_back(notation.Read(text.Text(), member.key));
        part.beats = std::max(part.beats, line.phrases.back().beats);
      }
      part.lines.push_back(std::move(line));
    }
    parts_.push_back(std::move(part));
  }
}

void Score::AddVoice(const std::string& name, const Json& record) {
  RefuseOtherKeys(
      record, "of level pan room at pace loose graces notes noise tone throat partials width rise hold fall flutter",
      "the voice \"" + name + "\"");
  Voice voice{.name = name, .pace = pace_};
  if (Timbre::Is(record)) {
    voice.timbre.emplace(record);
    voice.notes = "1";
  } else {
    voice.instrument = &Orchestra::Find(record.At("of").Text());
  }
  ReadSoundKey(record, "level", voice.level);
  ReadSoundKey(record, "pan", voice.pan);
  ReadSoundKey(record, "room", voice.room);
  ReadSoundKey(record, "at", voice.at);
  ReadSoundKey(record, "pace", voice.pace);
  ReadSoundKey(record, "loose", voice.loose);
  ReadSoundKey(record, "graces", voice.graces);
  ReadSoundKey(record, "notes", voice.notes);
  voices_.push_back(std::move(voice));
}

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
      const Voice& voice = voices_.at(line.voice);
      Play(voice, line.phrases.at(round % line.phrases.size()), start + voice.at, round, strikes);
    }
    start += part.beats * 60 / pace_;
  }
  return strikes;
}

void Score::Play(const Voice& voice, const Phrase& phrase, double start, int round, std::vector<Strike>& into) const {
  const int number = static_cast<int>(&voice - voices_.data());
  // The same each time that it is worked out.
  std::minstd_rand chance(static_cast<unsigned>((seed_ * 31 + round) * 977 + number * 101 + static_cast<int>(start)));
  const auto between = [&](double low, double high) {
    return low + (high - low) * static_cast<double>(chance() % 10000) / 10000;
  };
  const double beat = 60 / voice.pace;
  const bool plucked = voice.instrument && !voice.instrument->sustains;
  for (const auto& note : phrase.notes) {
    std::string marks = note.marks;
    if (marks.empty() && !voice.graces.empty() && note.length * beat > 0.6) {
      marks = voice.graces.at(chance() % voice.graces.size());
    }
    const auto has = [&](char mark) { return marks.find(mark) != marks.npos; };
    Strike strike{.at = std::max(0.0, start + note.at * beat + between(-voice.loose, voice.loose)),
                  .length = note.length * beat,
                  .voice = number,
                  .loud = note.loud ? note.loud : 0.66f};
    strike.loud *= static_cast<float>(between(0.93, 1.05) * (has('!') ? 1.25 : has('?') ? 0.7 : 1));
    strike.trembles = has('~');
    for (const int pitch : note.pitches) {
      strike.pitch = key_ + pitch;
      strike.from = has('/') ? Notation::Step(pitch, -1) - pitch : 0;
      if (has('^') || has('_')) {
        Strike grace = strike;
        grace.pitch = key_ + Notation::Step(pitch, has('^') ? 1 : -1);
        grace.length = 0.07;
        grace.loud *= 0.8f;
        into.push_back(grace);
        strike.at += 0.075;
      }
      if (has('*')) {
        // A rolling hand: it begins softly, hurries and calms down.
        const int times = std::max(2, static_cast<int>(strike.length / 0.085));
        for (int i = 0; i < times; ++i) {
          Strike one = strike;
          one.length = strike.length / times;
          one.at += one.length * i + between(0, 0.006);
          one.loud *= static_cast<float>(0.6 + 0.4 * std::sin(3.0 * (i + 1) / times)) * (i % 2 ? 0.85f : 1);
          into.push_back(one);
        }
      } else {
        into.push_back(strike);
      }
      if (plucked) strike.at += between(0.018, 0.03);  // a chord is broken upwards
    }
  }
}

}  // namespace engine
