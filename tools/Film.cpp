// film NAME SOUND: walks the script tools/films/NAME.json (see docs/films.md). Writes each frame to the standard
// output as a PPM picture, and what is heard to the file SOUND, in 32 bit and stereo.
#include <cstdio>
#include <fstream>

#include "engine/Classes.h"
#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/core/Files.h"
#include "engine/core/Output.h"
#include "engine/device/Device.h"
#include "engine/motion/Animator.h"
#include "engine/motion/AudioSource.h"
#include "engine/motion/ClipEvent.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Scene.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Speaker.h"

namespace {

using namespace std::string_literals;
using engine::Clock;
using engine::Json;
using engine::Ref;
using engine::SceneNode;
using engine::Vector3;

// Does what the script says, each at its time, and what its motions call for, as a figure does in the game.
class Actor : public engine::Component {
 protected:
  // The fields are filled from the scene in the script. The operations are found by these names
  // when an event is raised on the node, so a name changed here must change in the scripts too.
  void Fields(engine::Binder& b) override {
    b.Field(does_, "does");
    b.Field(moves_, "moves");
    b.Field(watches_, "watches");
    b.Op("Act", &Actor::Act);
    b.Op("Set", &Actor::Set);
    b.Op("Go", &Actor::Go);
    b.Op("Fade", &Actor::Fade);
    b.Op("Show", &Actor::Show);
    b.Op("Hear", &Actor::Hear);
    b.Op("actionEventHandler", &Actor::Motion);
  }
  void Started() override {
    if (!moves_.empty())
      Node().Get<engine::Animator>()->controller =
          Asset<engine::AnimatorController>(moves_, "player_animator_bundle_" + moves_);
  }
  void Frame() override {
    // Each frame covers the span from its start up to, but not including, its end. At 25 frames a
    // second the first covers 0 to 0.04 s, so an act at 0 is raised in the first frame and one at
    // 0.04 in the second, none of them twice. A frame of length 0 raises nothing.
    const double from = std::exchange(seconds_, seconds_ + Clock::DeltaTime());
    for (const auto& act : does_) {
      if (act.time >= from && act.time < seconds_) act.Raise(Node());
    }
  }
  // Done anew in each late frame, since both this node and the watched one may move.
  void LateFrame() override {
    if (watches_)
      Node().Transform().SetRotation(
          engine::LookRotation(watches_->Transform().Position() - Node().Transform().Position()));
  }

 private:
  template <class T>
  static Ref<T> Asset(const std::string& name, std::string bundle) {
    // Only the bundle's name is put in lower case; the asset in it is looked up as written.
    for (char& c : bundle) c = static_cast<char>(std::tolower(c));
    const auto opened = engine::Bundle::Open("bundles/" + bundle + ".bundle");
    // A missing bundle and a missing asset end in the same fault, which names the asset.
    const Ref<T> asset = opened ? opened->Asset<T>(name) : nullptr;
    if (!asset) throw engine::Fault("there is no " + name);
    return asset;
  }

  void Act(const std::string& state) { Node().Get<engine::Animator>()->Play(state, 0, 0.0f); }
  // The event's text names the parameter of the animator and its number is the value.
  void Set(const engine::ClipEvent& to) { Node().Get<engine::Animator>()->SetInt(to.text, to.number); }
  // The text holds three coordinates with blanks between them, such as "1 0 2.5", and real is the
  // duration of the move.
  void Go(const engine::ClipEvent& to) {
    Vector3 place;
    std::sscanf(to.text.c_str(), "%f %f %f", &place.x, &place.y, &place.z);
    engine::Tween::Move(RefTo(&Node()), place, to.real, {.ease = engine::Ease::InOutSine});
  }
  // The target alpha comes from a whole number: 0 fades out, 1 fades in. The node needs a
  // FadeGroup.
  void Fade(const engine::ClipEvent& to) {
    engine::Tween::Fade(Node().Get<engine::FadeGroup>(), static_cast<float>(to.number), to.real);
  }
  // For some seconds, where it stands.
  void Show(const engine::ClipEvent& effect) {
    const auto shown = SceneNode::Copy(Asset<SceneNode>(effect.text, "effect_bundle_" + effect.text));
    shown->Transform().SetPosition(Node().Transform().Position());
    shown->Transform().SetRotation(Node().Transform().Rotation());
    // The copy is removed after effect.real seconds.
    engine::Destroy(shown, effect.real);
  }
  void Hear(const std::string& sound) {
    const auto source = SceneNode::Make(sound)->Add<engine::AudioSource>();
    source->clip = engine::Assets::Load<engine::AudioClip>("Sound/" + sound);
    // With the near distance raised to the far one, the volume does not fall off on the way
    // between them.
    source->minDistance = source->maxDistance;
    source->Play();
  }
  // Takes the events in the game's own motions, told apart by number; others are passed over.
  void Motion(const engine::ClipEvent& event) {
    constexpr int kEffect = 8, kSound = 9;
    // Motions give the duration in milliseconds and Show wants seconds, so 1500 becomes 1.5.
    if (event.number == kEffect)
      Show({.real = event.real / 1000, .text = std::string(engine::Files::NameOf(event.text))});
    // Keeps what follows the last backslash. Without one, rfind gives npos, and npos + 1 wraps to
    // 0, so the whole text stays.
    if (event.number == kSound) Hear(event.text.substr(event.text.rfind('\\') + 1));
  }

  std::vector<engine::ClipEvent> does_;
  std::string moves_;  // a file of the game's motions
  Ref<SceneNode> watches_;
  // Time this actor has lived through, summed from its frames; does_ is timed against it.
  double seconds_ = 0;
};

// A script may say only in which words it is unlike another one.
Json ReadScript(const std::string& name) {
  const std::string path = "tools/films/" + name + ".json";
  auto text = engine::Files::Read(path);
  if (!text) throw engine::Fault("there is no " + path);
  const Json script = Json::Parse(*text, path);
  const Json* const like = script.Find("like");
  if (!like) return script;
  // The other script is resolved first, so it may itself be like a third. Words it leaves open
  // stay in its text for this script to fill.
  text = ReadScript(like->Text()).Write();
  for (const auto& [word, json] : script.Members()) {
    // A text goes in without its quotes, anything else as JSON. The member "x": 5 turns "{x} 0 2"
    // into "5 0 2".
    const std::string place = "{" + word + "}", value = json.kind() == Json::Kind::Text ? json.Text() : json.Write();
    // The search goes on behind the inserted value, so a value that contains its own word does not
    // loop for ever.
    for (std::size_t at = 0; (at = text->find(place, at)) != text->npos; at += value.size())
      text->replace(at, place.size(), value);
  }
  return Json::Parse(*text, path);
}

void WriteFrame() {
  const auto picture = engine::Device::Capture();
  const int width = picture->Width(), height = picture->Height();
  std::string rows = "P6 " + std::to_string(width) + " " + std::to_string(height) + " 255\n";
  // PPM begins with the top row while the captured rows begin at the bottom, so they are written
  // from the last to the first.
  for (int y = height - 1; y >= 0; --y) {
    for (int x = 0; x < width; ++x) {
      const auto& pixel = picture->Pixels()[static_cast<std::size_t>(y) * width + x];
      // P6 has three bytes for a pixel, so nothing beyond the third is written.
      rows.append({static_cast<char>(pixel[0]), static_cast<char>(pixel[1]), static_cast<char>(pixel[2])});
    }
  }
  std::fwrite(rows.data(), 1, rows.size(), stdout);
}

void Record(const std::string& name, const char* soundFile) {
  using engine::Mixer;
  using engine::Speaker;
  constexpr int kRate = 25;
  const Json script = ReadScript(name);
  const Json& size = script.At("size");
  engine::Engine film({.screen = {size.At(0).As<int>(), size.At(1).As<int>()}});
  // The scenes name this class, so it must be known before the first one loads.
  engine::Register<Actor>();
  Speaker::OpenToTake();
  std::ofstream sound(soundFile, std::ios::binary);
  if (const Json* music = script.Find("music")) {
    const auto source = SceneNode::Make("Music")->Add<engine::AudioSource>();
    // Each shot loads a new scene, and the music has to play on through all of them.
    source->Node().KeepAcrossScenes();
    source->clip = Ref<engine::AudioClip>(dynamic_cast<engine::AudioClip*>(engine::AudioClip::Read(*music).Get()));
    source->minDistance = source->maxDistance;
    source->Play();
  }
  double due = 0;  // blocks of sound
  for (const Json& shot : script.At("shots").Items()) {
    // Every shot puts its scene under the film's name, in place of the one before.
    engine::World::Provide(name, shot.At("scene").Write());
    const auto loaded = engine::World::LoadScene(name);
    while (!loaded->Done()) film.Step(0);
    // Rounded to whole frames: 0.5 s is 12.5 and becomes 13.
    const int frames = static_cast<int>(std::lround(shot.At("length").As<double>() * kRate));
    for (int i = 0; i < frames; ++i) {
      film.Step(1.0f / kRate);
      Speaker::Step();
      // A frame need not be worth a whole number of blocks, so the rest is carried over. At 1.6
      // blocks a frame, five frames take 1, 2, 1, 2 and 2, which makes 8. Without the carry, sound
      // and picture would drift apart.
      due += static_cast<double>(engine::kSoundRate) / kRate / Mixer::kBlock;
      std::vector<float> heard(static_cast<std::size_t>(due) * 2 * Mixer::kBlock);
      due -= std::floor(due);
      Speaker::Take(heard);
      sound.write(reinterpret_cast<const char*>(heard.data()),
                  static_cast<std::streamsize>(heard.size() * sizeof(float)));
      WriteFrame();
    }
  }
  Speaker::Close();
  // Leaves with the first report caught, if there is one. By then the film is written, but the
  // tool still ends in failure.
  for (const auto& line : engine::Output::Caught()) throw engine::Fault(line.source + ": " + line.text);
}

}  // namespace

int main(int count, char** arguments) {
  try {
    if (count == 3) Record(arguments[1], arguments[2]);
    // 2 means a wrong number of arguments, 1 a fault during the film.
    return count == 3 ? 0 : 2;
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "%s\n", fault.what());
    return 1;
  }
}
