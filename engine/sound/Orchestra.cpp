/*
 * Plays notes on a FluidSynth player borrowed from Hall and renders them as stereo samples. Seat
 * has to prepare a voice before Play strikes notes on it; Read then renders a stretch, moves the
 * clock on and ends notes whose time is over. The channels of a voice are used in turn, because a
 * pitch bend acts on a whole channel. Whatever touches a player holds Hall's mutex, as the players
 * share one sound font.
 */
#include "engine/sound/Orchestra.h"

#include <fluidsynth.h>

#include <mutex>
#include <numbers>

#include "engine/core/Fault.h"
#include "engine/sound/Synth.h"

namespace engine {

static constexpr char kSoundFont[] = "/usr/share/sounds/sf2/TimGM6mb.sf2";
static constexpr int kChannelsPerVoice = 4;  // a string that rings on keeps its pitch when the next one is bent
static constexpr int kChannels = 64;
static constexpr int kBendRange = 12;
static constexpr double kStringsRing = 3;  // seconds

const Orchestra::Instrument& Orchestra::Find(std::string_view name) {
  // After the name come the program, the loudness that Seat evens out, and whether the tone lasts
  // as long as it is played. The table is static, so a chair can keep a pointer into it.
  static constexpr Instrument kInstruments[] = {
      {"zither", 107, -30, false},    {"dulcimer", 15, -30, false}, {"lute", 106, -31, false},
      {"harp", 46, -23, false},       {"guitar", 24, -26, false},   {"kalimba", 108, -29, false},
      {"long flute", 77, -25, true},  {"flute", 73, -24, true},     {"pan flute", 75, -27, true},
      {"fiddle", 110, -25, true},     {"shawm", 111, -27, true},    {"strings", 48, -25, true},
      {"choir", 52, -22, true},       {"taiko", 116, -26, false},   {"timpani", 47, -32, false},
      {"woodblock", 115, -42, false}, {"bronze", 14, -24, false},   {"bell", 112, -28, false},
      {"cymbal", 119, -36, false},    {"wind", 121, -40, true},     {"water", 122, -26, true},
  };
  for (const auto& instrument : kInstruments) {
    if (instrument.name == name) return instrument;
  }
  throw Fault(Fault::Kind::Format, "no instrument \"" + std::string(name) + "\"");
}

// All players of FluidSynth, and the sound font, which they share, as loading it takes long: so only one plays at a
// time. Whoever has finished a piece waits for the next one. They last as long as the process.
class Orchestra::Hall {
 public:
  static Hall& Get() {
    // Never deleted, so that an Orchestra that goes late at exit still finds the mutex and the
    // list.
    static Hall& hall = *new Hall;
    return hall;
  }

  std::mutex mutex;

  // The caller holds the mutex. The first player loads the font and later ones are given the same;
  // if loading fails, the next new player tries again.
  fluid_synth_t* Take() {
    if (!idle_.empty()) {
      fluid_synth_t* synth = idle_.back();
      idle_.pop_back();
      return synth;
    }
    fluid_synth_t* synth = new_fluid_synth(settings_);
    if (font_) {
      fluid_synth_add_sfont(synth, font_);
    } else if (const int id = fluid_synth_sfload(synth, kSoundFont, 1); id != FLUID_FAILED) {
      font_ = fluid_synth_get_sfont_by_id(synth, id);
    }
    return synth;
  }
  void GiveBack(fluid_synth_t* synth) {
    // Notes end only while it plays on, and what rings in its room goes with the reset.
    for (int i = 0; i < 2; ++i) {
      std::array<float, 128> rest;
      fluid_synth_all_sounds_off(synth, -1);
      // 64 frames of two sides are rendered only to let the notes end, and thrown away.
      fluid_synth_write_float(synth, 64, rest.data(), 0, 2, rest.data(), 1, 2);
      fluid_synth_system_reset(synth);
    }
    idle_.push_back(synth);
  }

 private:
  Hall() {
    // With no function set, FluidSynth drops these messages instead of printing them.
    for (const int level : {FLUID_ERR, FLUID_WARN}) fluid_set_log_function(level, nullptr, nullptr);
    settings_ = new_fluid_settings();
    fluid_settings_setnum(settings_, "synth.sample-rate", kSoundRate);
    fluid_settings_setnum(settings_, "synth.gain", 1);
    fluid_settings_setint(settings_, "synth.midi-channels", kChannels);
    fluid_settings_setint(settings_, "synth.polyphony", 128);
    fluid_settings_setint(settings_, "synth.chorus.active", 0);
    fluid_settings_setnum(settings_, "synth.reverb.room-size", 0.7);
    fluid_settings_setnum(settings_, "synth.reverb.damp", 0.4);
    fluid_settings_setnum(settings_, "synth.reverb.level", 0.6);
  }

  fluid_settings_t* settings_;
  fluid_sfont_t* font_ = nullptr;
  std::vector<fluid_synth_t*> idle_;
};

Orchestra::Orchestra() {
  const std::lock_guard lock(Hall::Get().mutex);
  synth_ = Hall::Get().Take();
}

Orchestra::~Orchestra() {
  const std::lock_guard lock(Hall::Get().mutex);
  Hall::Get().GiveBack(synth_);
}

void Orchestra::Seat(int voice, const Instrument& instrument, double level, double pan, double room) {
  // 64 channels with four to a voice leave room for voices 0 to 15.
  if (voice >= kChannels / kChannelsPerVoice) throw Fault(Fault::Kind::Range, "a sound has too many voices");
  chairs_.resize(std::max<std::size_t>(chairs_.size(), voice + 1));
  chairs_.at(voice).instrument = &instrument;
  const std::lock_guard lock(Hall::Get().mutex);
  const auto control = [](double part) { return static_cast<int>(std::lround(127 * std::clamp(part, 0.0, 1.0))); };
  for (int i = 0; i < kChannelsPerVoice; ++i) {
    const int channel = voice * kChannelsPerVoice + i;
    // By MIDI custom the tenth channel of sixteen is for drums. Voice 2 already reaches it with 2
    // * 4 + 1 = 9, and would lose its instrument there.
    if (channel % 16 == 9) fluid_synth_set_channel_type(synth_, channel, CHANNEL_TYPE_MELODIC);
    fluid_synth_bank_select(synth_, channel, 0);
    fluid_synth_program_change(synth_, channel, instrument.program);
    fluid_synth_pitch_wheel_sens(synth_, channel, kBendRange);
    // An instrument that is louder by itself is turned down further. A guitar (-26) at level -28
    // gives 10 to the power of -40 / 40, a tenth, which is sent as 13.
    fluid_synth_cc(synth_, channel, 7, control(std::pow(10, (level - 38 - instrument.loud) / 40)));
    // From -1 to 1 becomes 0 to 127, with the middle at 64.
    fluid_synth_cc(synth_, channel, 10, control(pan / 2 + 0.5));
    fluid_synth_cc(synth_, channel, 91, control(room));
  }
}

void Orchestra::Play(const Strike& strike) {
  const std::lock_guard lock(Hall::Get().mutex);
  Chair& chair = chairs_.at(strike.voice);
  // Voice 2 goes through channels 8, 9, 10, 11 and then 8 again, so a string rings on undisturbed
  // for the next three strikes.
  const int channel = strike.voice * kChannelsPerVoice + chair.next++ % kChannelsPerVoice;
  const bool sustains = chair.instrument->sustains;
  // Plucked and struck notes ring for at least three seconds, however short they are written;
  // sustained ones stop at their length.
  const double length = sustains ? strike.length : std::max(strike.length, kStringsRing);
  // What still sounds there would be bent along.
  std::erase_if(notes_, [&](const Note& old) {
    if (old.channel != channel) return false;
    fluid_synth_noteoff(synth_, channel, old.strike.pitch);
    return true;
  });
  notes_.push_back({strike, channel, sustains, time_ + length});
  // Bend counts from here, so the strike gets the time of this clock.
  notes_.back().strike.at = time_;
  // Before the note begins, since the channel may still be bent from its last one.
  Bend(notes_.back());
  // At least 1, because MIDI takes a velocity of 0 as the end of a note.
  fluid_synth_noteon(synth_, channel, strike.pitch, std::clamp(static_cast<int>(strike.loud * 127), 1, 127));
}

void Orchestra::Bend(const Note& note) {
  const double time = time_ - note.strike.at;
  double bend = 0;
  if (note.strike.from) {
    // Strings first speak at the old pitch, then are pressed.
    const double part = std::clamp((time - 0.05) / std::min(0.18, note.strike.length / 2), 0.0, 1.0);
    // `from` is the distance to the old pitch in half tones. The factor falls smoothly from 1 to
    // 0, so the note arrives at its own pitch.
    bend = note.strike.from * (0.5 + 0.5 * std::cos(part * std::numbers::pi));
  }
  if (note.strike.trembles) {
    // The trembling sets in after a quarter of a second and is at its full 0.35 half tones after
    // 0.65.
    const double depth = 0.35 * std::clamp((time - 0.25) / 0.4, 0.0, 1.0);
    bend += depth * std::sin(time * 5.3 * 2 * std::numbers::pi);
  }
  // 8192 is no bend and 12 half tones up are 16383, the most that 14 bits hold. The divisor must
  // match the range that Seat sets.
  fluid_synth_pitch_bend(synth_, note.channel, 8192 + static_cast<int>(bend / kBendRange * 8191));
  if (note.sustains) {
    // A breath, or a bow: it swells and gives way, a long one out of nothing.
    const double part = std::min(time / std::max(note.strike.length, 0.1), 1.0);
    // One second starts from 0.8, three from 0.5, and no length from below 0.45.
    const double low = std::clamp(0.95 - note.strike.length * 0.15, 0.45, 0.8);
    const double swell = low + (1 - low) * std::sin((part * 0.9 + 0.08) * std::numbers::pi);
    fluid_synth_cc(synth_, note.channel, 11, static_cast<int>(127 * swell));
  }
}

void Orchestra::Read(std::span<float> stereo) {
  const std::lock_guard lock(Hall::Get().mutex);
  std::erase_if(notes_, [&](const Note& note) {
    if (time_ < note.end) {
      // Bends and swells move once a call, so longer stretches make coarser steps.
      if (note.sustains || note.strike.from || note.strike.trembles) Bend(note);
      return false;
    }
    fluid_synth_noteoff(synth_, note.channel, note.strike.pitch);
    return true;
  });
  const int frames = static_cast<int>(stereo.size() / 2);
  fluid_synth_write_float(synth_, frames, stereo.data(), 0, 2, stereo.data(), 1, 2);
  // Only after rendering: a note struck next begins where this stretch ends.
  time_ += static_cast<double>(frames) / kSoundRate;
}

}  // namespace engine
