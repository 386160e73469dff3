/*
 * A short film is played, and the tests read one pixel of its picture, the events it tells and its
 * sound. Films are written under "packed" and opened by their bare name. Told empties the record,
 * so a check covers only what came since the last one. The engine moves the time, except where the
 * speaker is open: there the film goes by the sound that is taken. The last test plays damaged
 * copies.
 */
#include "engine/assets/Texture.h"
#include "engine/core/Files.h"
#include "engine/motion/VideoPlayer.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Speaker.h"
#include "tests/EngineTest.h"

namespace engine::videoplayertest {

class VideoPlayerTest : public EngineTest {
 protected:
  VideoPlayerTest() {
    player_->happened.Add([this](VideoEvent event) { heard_ += std::string(EnumName(event)) + " "; });
    WriteFile("packed/colours.mp4", colours_);
  }

  // 'R', 'G' or 'B', a second of each; '-' without a picture.
  char Seen() {
    if (!player_->Picture()) return '-';
    const Color color = player_->Picture()->Pixel(32, 18);
    // Compression seldom keeps a colour exact, hence 0.8 rather than 1.
    return color.r > 0.8f ? 'R' : color.g > 0.8f ? 'G' : color.b > 0.8f ? 'B' : '?';
  }
  std::string Told() { return std::exchange(heard_, {}); }

  // With a tone that ends half a second before.
  const std::string colours_ = *Files::Read("tests/engine/motion/colours.mp4");
  Ref<VideoPlayer> player_ = SceneNode::Make("Player")->Add<VideoPlayer>();
  std::string heard_;
};

TEST_F(VideoPlayerTest, ShowsEachPictureAtItsTime) {
  player_->Open("colours.mp4");
  engine_.Run(1);
  EXPECT_EQ(Seen(), '-') << "isn't played yet";
  player_->Play();
  engine_.Run(0.5f);
  EXPECT_EQ(Told(), "FirstFrame ");
  EXPECT_EQ(player_->Picture()->Width(), 64);
  EXPECT_EQ(Seen(), 'R');
  engine_.Run(1);
  EXPECT_EQ(Seen(), 'G');
  player_->Pause();
  engine_.Run(5);
  EXPECT_EQ(Seen(), 'G');
  player_->Play();
  engine_.Step(1);  // a long frame: what it has missed is left out
  EXPECT_EQ(Seen(), 'B');
  // The film plays on from its start without a second FirstFrame, as the empty record after 2.9 s
  // shows.
  player_->Rewind();
  engine_.Step();
  EXPECT_EQ(Seen(), 'R');
  engine_.Run(2.9f);
  EXPECT_EQ(Told(), "");
  engine_.Run(0.2f);
  EXPECT_EQ(Told(), "Finished ");
  EXPECT_FALSE(player_->IsPlaying());
  // The last picture stays after the end; only Stop, below, takes it away.
  EXPECT_EQ(Seen(), 'B');
  player_->loop = true;
  player_->Play();
  // These are one round of 3 s and half a second of the next, so Finished is told once and red is
  // back.
  engine_.Run(3.5f);
  EXPECT_EQ(Told(), "Finished ");
  EXPECT_EQ(Seen(), 'R');
  player_->Stop();
  EXPECT_EQ(Seen(), '-');
  EXPECT_THROW(player_->Open("../secret"), Fault);
}

TEST_F(VideoPlayerTest, BeginsAnewWhenItsWindowComesBack) {
  player_->playOnStart = false;
  player_->Open("colours.mp4");
  player_->Play();
  engine_.Run(1.5f);
  player_->Node().SetActive(false);
  engine_.Run(5);
  EXPECT_EQ(Told(), "FirstFrame ");
  player_->Node().SetActive(true);
  engine_.Run(0.5f);
  // Red means that it began again: going on from 1.5 s would have left red behind.
  EXPECT_EQ(Seen(), 'R');
  Destroy(&player_->Node());
  engine_.Run(5);
  EXPECT_EQ(Told(), "FirstFrame ");
}

TEST_F(VideoPlayerTest, IsHeardAndKeepsTheTimeOfItsSound) {
  VideoPlayer::ownLevel = [] { return 1.0f; };  // an earlier test's game may have set it
  Speaker::OpenToTake();
  // Blocks of sound for a frame: 23 last as long.
  const auto hear = [&](int frames, int blocks = 11) {
    float peak = 0;
    for (int i = 0; i < frames; ++i) {
      engine_.Step();
      Speaker::Step();
      std::vector<float> out(static_cast<std::size_t>(2 * Mixer::kBlock * blocks));
      Speaker::Take(out);
      for (const float sample : out) peak = std::max(peak, std::abs(sample));
    }
    return peak;
  };
  player_->Open("colours.mp4");
  player_->Play();
  EXPECT_GT(hear(45), 0.3f);
  EXPECT_EQ(Seen(), 'R');
  hear(45);
  EXPECT_EQ(Seen(), 'G');
  player_->mute = true;
  // Takes out the sound still on its way from before the change, so that the next five frames can
  // be measured as silence.
  hear(5);
  EXPECT_EQ(hear(5), 0);
  player_->mute = false;
  EXPECT_GT(hear(5), 0.3f);
  player_->Stop();
  hear(5);
  EXPECT_EQ(hear(5), 0);
  Told();
  player_->Play();
  hear(95, 23);
  EXPECT_EQ(Told(), "FirstFrame Finished ") << "the tone has ended before";
  for (const bool shown : {false, true}) player_->Node().SetActive(shown);
  EXPECT_FALSE(player_->sound->IsPlaying());
  Speaker::Close();
}

TEST_F(VideoPlayerTest, ABrokenFileHarmsNobody) {
  const auto with = [this](std::string_view old, std::string_view fresh) {
    std::string film = colours_;
    // Overwrites as many bytes as the new text has, so the film keeps its length and later data
    // its place. If the old text isn't found, replace throws.
    return film.replace(film.find(old), fresh.size(), fresh);
  };
  // What tells the size of the pictures.
  using namespace std::string_view_literals;
  // The suffix keeps the zero byte in the text, where a plain C string would end.
  const auto size = "\x67\x64\x00\x0a\xac\x72\x04"sv;
  // The missing file must come first, since the later cases leave a broken.mp4 behind. The film
  // cut at 4,800 bytes still holds its first picture, so FirstFrame comes before the Error.
  const struct {
    const char* is;
    std::optional<std::string> file;
    const char* told;
  } films[] = {
      {"missing", {}, "Error "},
      {"empty", "", "Error "},
      {"something else", R"({"length": 4})", "Error "},
      {"cut in its head", colours_.substr(0, 800), "Error "},
      {"cut in the midst", colours_.substr(0, 4800), "FirstFrame Error "},
      {"nothing but zeros", colours_.substr(0, 2290) + std::string(colours_.size() - 2290, '\0'), "Error "},
      {"in pieces", colours_ + std::string("\0\0\0\x08moof"sv), "Error "},
      {"with pictures of another codec", with("avc1\0"sv, "hvc1"), "Error "},
      {"60,000 x 60,000", with(size, "\x67\x64\x00\x0a\xac\x72\x04\x40\x03\xa9\x80\x07\x53\x64\x00"sv), "Error "},
      {"16,000 x 8,000", with(size, "\x67\x64\x00\x0a\xac\x72\x04\x40\x0f\xa0\x03\xe9\x90\x00"sv), "Error "},
  };
  for (const auto& film : films) {
    if (film.file) WriteFile("packed/broken.mp4", *film.file);
    player_->Open("broken.mp4");
    player_->Play();
    // One player takes all the films in turn, so an error must leave it able to open the next. 4 s
    // is longer than the whole film.
    engine_.Run(4);
    EXPECT_EQ(Told(), film.told) << film.is;
    EXPECT_FALSE(player_->IsPlaying()) << film.is;
  }
}

}  // namespace engine::videoplayertest
