/*
 * Checks sounds that are computed from JSON descriptions, and the notation their music is written
 * in. MakeTone() gives a tone whose Read() fills a stereo buffer and returns frames, not samples,
 * so buffer sizes and indexes are doubled throughout. One test goes over the sound files of the
 * content themselves, so a new file there is tested without a change here.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/sound/Score.h"
#include "engine/sound/Synth.h"

namespace synth_test {
namespace {

using engine::Json;

// A sound of one instrument or voice.
Json Sound(std::string_view rest) { return Json::Parse("{" + std::string(rest) + "}"); }

float Peak(std::span<const float> samples) {
  float peak = 0;
  for (const float sample : samples) peak = std::max(peak, std::abs(sample));
  return peak;
}

TEST(SynthTest, SoundsLastAndPeakAsTheirFilesSay) {
  for (const std::string voice : {R"({"of": "zither", "notes": "1"})", R"({"noise": 900, "fall": 0.2})",
                                  R"({"tone": [400, 200], "partials": [1, 2.7]})", R"({"throat": 120})"}) {
    const auto tone = engine::MakeTone(Sound(R"("length": 0.25, "peak": -14, "voices": {"a": )" + voice + "}"));
    // Room for half a second in stereo, twice what the sound needs, so Read() has to stop by
    // itself.
    std::vector<float> samples(engine::kSoundRate);
    const auto frames = tone->Read(samples);
    EXPECT_EQ(frames, engine::kSoundRate / 4) << voice;
    EXPECT_NEAR(20 * std::log10(Peak(samples)), -14, 0.1) << voice;
    // The left sample of the last frame; the right one follows it.
    EXPECT_LT(std::abs(samples.at(frames * 2 - 2)), 0.001) << voice << " ends with a click";
    EXPECT_EQ(tone->Read(samples), 0) << voice;
  }
}

TEST(SynthTest, ALoopGoesOnWithItsTails) {
  // The noise begins at 0.4 and is held for 0.2, so it runs past the end at 0.5 and into the next
  // round. The first round must still begin in silence.
  const auto tone = engine::MakeTone(
      Sound(R"("length": 0.5, "loop": true, "voices": {"a": {"noise": 900, "at": 0.4, "rise": 0.05, "hold": 0.2}})"));
  std::vector<float> samples(engine::kSoundRate);  // a round
  EXPECT_EQ(tone->Read(samples), engine::kSoundRate / 2);
  const std::span head(samples.data(), 4000);
  EXPECT_EQ(Peak(head), 0);
  EXPECT_EQ(tone->Read(samples), engine::kSoundRate / 2);
  EXPECT_GT(Peak(head), 0.01) << "the end of the first round sounds on";
}

TEST(SynthTest, ASoundBeginsInSilenceWhateverWasCutOffBefore) {
  std::vector<float> samples(400);
  // This tone is dropped after 200 frames in the middle of a note. The next one begins with a rest
  // of half a second, so any sound in its first 200 frames would be left over from here.
  engine::MakeTone(Sound(R"("length": 9, "level": 0, "voices": {"a": {"of": "flute", "notes": "f 1 - - -"}})"))
      ->Read(samples);
  engine::MakeTone(Sound(R"("length": 1, "voices": {"a": {"of": "flute", "notes": ". 1", "pace": 120}})"))
      ->Read(samples);
  EXPECT_LT(Peak(samples), 0.001);
}

// What the game plays, without its music, whose files only have to tell their length.
TEST(SynthTest, SoundsOfTheContentBeginAndEndSoftly) {
  for (const auto& file : std::filesystem::directory_iterator("content/resources/Sound")) {
    SCOPED_TRACE(file.path());
    const Json sound = Json::Parse(*engine::Files::Read(file.path()), file.path().string());
    const engine::Score score(sound);
    // Scores without written notes give 0 and have no length to compare.
    if (score.Written() > 0) {
      EXPECT_NEAR(score.Written(), score.length, 0.001) << "a loop has a gap or is cut off";
    }
    if (score.level) continue;
    std::vector<float> samples(static_cast<std::size_t>(std::lround(score.length * engine::kSoundRate)) * 2);
    ASSERT_EQ(engine::MakeTone(sound)->Read(samples) * 2, samples.size());
    EXPECT_LT(std::abs(samples.front()), 0.01);
    // A loop may end at any height, as its beginning follows.
    if (!score.loop) EXPECT_LT(std::abs(samples.back()), 0.001);
    EXPECT_LE(Peak(samples), 0.27) << "louder than the other effects";
  }
}

std::string Notes(std::string_view text) {
  // At a pace of 60 a beat lasts one second, so times and lengths read as beats.
  engine::Notation notation(60, 4);
  notation.Name("gate", "1 3");
  std::string notes;
  for (const auto& note : notation.Read(text, "test").notes) {
    // Writes each note as start, pitches and length with its marks: "0.0:2,9,1.0 " is a chord of 2
    // and 9 at the start for one beat.
    notes += engine::Json(note.at).Write() + ":";
    for (const int pitch : note.pitches) notes += std::to_string(pitch) + ",";
    notes += engine::Json(note.length).Write() + note.marks + " ";
  }
  return notes;
}

TEST(SynthTest, ReadsMusicInFigures) {
  for (const auto& [text, notes] : std::vector<std::pair<std::string, std::string>>{
           {"1 - . 5,", "0.0:0,2.0 3.0:-5,1.0 "},
           {"(1 2) 3'~ D4+A4", "0.0:0,0.5 0.5:2,0.5 1.0:16,1.0~ 2.0:2,9,1.0 "},
           {"gate+1 gate'!", "0.0:2,1.0 1.0:7,1.0 2.0:12,1.0! 3.0:16,1.0! "},
           {"(1 -) x3", "0.0:0,1.0 1.0:0,1.0 2.0:0,1.0 "}}) {
    EXPECT_EQ(Notes(text), notes) << text;
  }
  // Among these are a bar one beat short, a figure that does not exist, an unknown name, and a "-"
  // with no note before it to lengthen.
  for (const std::string wrong : {"1 2 3 | 1", "8", "(1 2", "1)", "gat", "()", "- 1"}) {
    EXPECT_THROW(Notes(wrong), engine::Fault) << wrong;
  }
}

}  // namespace
}  // namespace synth_test
