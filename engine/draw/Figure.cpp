/*
 * Turns JSON records into figures and works out where their joints stand at a moment. `Find` keeps
 * one entry per path and fills it through `Read`, which takes the colours first, then the figure
 * this one is like, then its own joints, solids, marks and motions. The order matters: solids and
 * motions name joints, and joints name their parents, so what is named has to be there already.
 * `Pose` picks a motion, through `Now` when there is an animator, samples its tracks and chains
 * the joints from parent to child.
 */
#include "engine/draw/Figure.h"

#include <charconv>

#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Output.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Clock.h"

namespace engine {

static constexpr auto EnumTable(Raster::Mark) {
  using enum Raster::Mark;
  return std::to_array<EnumEntry<Raster::Mark>>(
      {{Shadow, "shadow"}, {Disc, "disc"}, {Ring, "ring"}, {Rim, "rim"}, {Fan, "fan"}, {Strip, "strip"}});
}

static Vector3 FigureVector(const Json& record, std::string_view key, Vector3 missing = {}) {
  const Json* parts = record.Find(key);
  if (!parts) return missing;
  const auto part = [&](std::size_t i) { return static_cast<float>(parts->At(i).Real()); };
  return {part(0), part(1), part(2)};
}

Color ColorOfText(std::string_view text) {
  std::uint32_t value = 0;
  // With six digits after the sign the value fits into 24 bits. The check of `ptr` below refuses
  // text that stops being hexadecimal halfway, such as "#12 456". "#ff8000" gives 1, 128 / 255 and
  // 0.
  const auto read = text.size() == 7 && text.front() == '#'
                        ? std::from_chars(text.data() + 1, text.data() + text.size(), value, 16)
                        : std::from_chars_result{text.data(), std::errc::invalid_argument};
  if (read.ec != std::errc() || read.ptr != text.data() + text.size()) {
    throw Fault(Fault::Kind::Format, "no colour " + std::string(text));
  }
  const auto part = [&](int shift) { return static_cast<float>(value >> shift & 255) / 255; };
  return {part(16), part(8), part(0), 1};
}

Axes Axes::Of(const Vector3& at, const Quaternion& turn, const Vector3& scale) {
  return {turn * Vector3{scale.x, 0, 0}, turn * Vector3{0, scale.y, 0}, turn * Vector3{0, 0, scale.z}, at};
}

const Figure* Figure::Find(std::string_view path) {
  static EngineStatic<std::map<std::string, std::unique_ptr<Figure>, std::less<>>> figures;
  if (path.empty()) return nullptr;
  const auto known = figures->find(path);
  if (known != figures->end()) return known->second.get();
  // The entry is made before reading starts. If that fails it stays null, and later calls for the
  // path return null without reading again.
  auto& figure = (*figures)[std::string(path)];
  Guard("figure", [&] {
    const auto text = Assets::ResourceText(path);
    if (!text) throw Fault(Fault::Kind::Format, "no figure " + std::string(path));
    auto read = std::make_unique<Figure>();
    read->Read(Json::Parse(*text, path));
    figure = std::move(read);
  });
  return figure.get();
}

// The colours come first, so that a figure like another can wear its own.
void Figure::Read(const Json& record) {
  if (const Json* colors = record.Find("colors")) {
    // A name that is there already keeps its colour. The figure this one is like is read into the
    // same map later, so its own colour of that name is passed over.
    for (const auto& [key, color] : colors->Members()) colors_.try_emplace(key, Paint(color.Text()));
  }
  if (const Json* like = record.Find("like")) {
    const auto text = Assets::ResourceText(like->Text());
    if (!text) throw Fault(Fault::Kind::Format, "no figure " + like->Text());
    // The other figure's parts go into this one, ahead of its own. Its joints can thus carry the
    // solids added here, and its motions come earlier in the list that `Now` searches.
    Read(Json::Parse(*text, like->Text()));
  }
  const auto each = [&](std::string_view key, auto act) {
    if (const Json* list = record.Find(key)) std::ranges::for_each(list->Items(), act);
  };
  // Joint 0 is the root, without name or parent. The check keeps a figure like another from
  // getting a second one.
  if (joints_.empty()) joints_.push_back({});
  each("joints", [this](const Json& one) {
    const Json* on = one.Find("on");
    const Json* node = one.Find("node");
    // `Joined` sees just the joints added so far, so a parent has a lower index than its child.
    // `Pose` depends on that.
    joints_.push_back(
        {one.At("name").Text(), node ? node->Text() : "", on ? Joined(on->Text()) : 0, FigureVector(one, "at")});
  });
  each("solids", [this](const Json& one) { AddSolid(one); });
  each("marks", [this](const Json& one) {
    const auto shape = EnumValue<Raster::Mark>(one.At("shape").Text());
    if (!shape) throw Fault(Fault::Kind::Format, "no mark " + one.At("shape").Text());
    Color color = Paint(one.At("color").Text());
    if (const Json* alpha = one.Find("alpha")) color.a = static_cast<float>(alpha->Real());
    marks_.push_back({*shape, color, static_cast<float>(one.At("radius").Real())});
    reach_ = std::max(reach_, marks_.back().radius);
  });
  each("motions", [this](const Json& one) { AddMotion(one); });
}

int Figure::Joined(std::string_view name) const {
  const auto found = std::ranges::find(joints_, name, &Joint::name);
  if (found == joints_.end()) throw Fault(Fault::Kind::Format, "no joint " + std::string(name));
  return static_cast<int>(found - joints_.begin());
}

int Figure::JointOf(std::string_view node) const {
  for (std::size_t i = 0; i < joints_.size(); ++i) {
    if (!joints_[i].node.empty() && joints_[i].node == node) return static_cast<int>(i);
  }
  return -1;
}

// A name of its own colours, or a colour itself.
Color Figure::Paint(const std::string& color) const {
  const auto known = colors_.find(color);
  return known != colors_.end() ? known->second : ColorOfText(color);
}

void Figure::AddSolid(const Json& record) {
  const Json* on = record.Find("on");
  const Json* sides = record.Find("sides");
  const Json* top = record.Find("top");
  Solid solid{on ? Joined(on->Text()) : 0, Paint(record.At("color").Text()), {}};
  const Vector3 size = FigureVector(record, "size");
  const Axes place = Axes::Of(FigureVector(record, "at"), Quaternion::Euler(FigureVector(record, "turn")));
  // How wide the top is against the base: two numbers for x and z, one for both, none for straight
  // sides. At 0 the top corners fall together in a tip.
  Vector2 narrow{1, 1};
  if (top && top->kind() == Json::Kind::List) {
    narrow = {static_cast<float>(top->At(0).Real()), static_cast<float>(top->At(1).Real())};
  } else if (top) {
    narrow = Vector2{1, 1} * static_cast<float>(top->Real());
  }
  const int corners = sides ? sides->As<int>() : 4;
  if (corners < 3 || corners > 12) throw Fault(Fault::Kind::Range, "sides of a solid");
  for (const bool upper : {false, true}) {
    for (int i = 0; i < corners; ++i) {
      // Four corners make the whole box, more of them the round shape within.
      const float angle = (static_cast<float>(i) + 0.5f) * 2 * kPi / static_cast<float>(corners);
      // The first of four corners lies at 45 degrees, where the sine is half the root of 2. Times
      // the same again that is 0.5, so a box 2 wide has its corners at x = 1 and x = -1.
      const float widen = corners == 4 ? std::sqrt(2.0f) / 2 : 0.5f;
      const Vector2 share = upper ? narrow : Vector2{1, 1};
      solid.points.push_back(place.Point({std::sin(angle) * widen * size.x * share.x, upper ? size.y : 0,
                                          std::cos(angle) * widen * size.z * share.y}));
    }
  }
  // As the joints stand, or stretched out.
  Vector3 joint;
  for (int i = solid.joint; i >= 0; i = joints_[static_cast<std::size_t>(i)].parent) {
    joint += joints_[static_cast<std::size_t>(i)].at;
  }
  for (const Vector3& point : solid.points) reach_ = std::max(reach_, Length(joint + point));
  // Half the box's diagonal: a size of 2, 1, 2 has the length 3 and gives 1.5.
  solid.size = Length(size) / 2;
  solids_.push_back(std::move(solid));
}

void Figure::AddMotion(const Json& record) {
  const Json* states = record.Find("states");
  const Json* when = record.Find("when");
  const Json* seconds = record.Find("seconds");
  Motion motion;
  if (states) {
    for (const Json& state : states->Items()) motion.states.push_back(state.Text());
  }
  if (when) motion.parameter = NameHash(when->At(0).Text());
  if (when && when->Items().size() > 1) motion.value = static_cast<float>(when->At(1).Real());
  if (seconds) motion.seconds = static_cast<float>(seconds->Real());
  motion.once = record.Find("once") != nullptr;
  for (const std::string_view kind : {"turn", "move"}) {
    const Json* tracks = record.Find(kind);
    if (!tracks) continue;
    for (const auto& [joint, keys] : tracks->Members()) {
      Track track{Joined(joint), kind == "move", {}};
      for (const Json& key : keys.Items()) {
        const auto part = [&](std::size_t i) {
          // A key is a time and then x, y and z. Parts left out are 0, so a lone time means back
          // at rest.
          return i < key.Items().size() ? static_cast<float>(key.At(i).Real()) : 0;
        };
        track.keys.push_back({part(0), {part(1), part(2), part(3)}});
      }
      // `Track::At` reads the first and the last key, so a track needs at least one.
      if (!track.keys.empty()) motion.tracks.push_back(std::move(track));
    }
  }
  motions_.push_back(std::move(motion));
}

Vector3 Figure::Track::At(float time) const {
  std::size_t next = 0;
  while (next < keys.size() && keys[next].time <= time) ++next;
  if (next == 0) return keys.front().value;
  if (next == keys.size()) return keys.back().value;
  const Key &from = keys[next - 1], &to = keys[next];
  return Lerp(from.value, to.value, (time - from.time) / (to.time - from.time));
}

// The first motion that fits is taken, so their order in the record is their rank. One without
// states fits any state.
const Figure::Motion* Figure::Now(const Animator& animator) const {
  const auto playing = animator.State();
  for (const Motion& motion : motions_) {
    if (!motion.states.empty() && std::ranges::count(motion.states, playing.name) == 0) continue;
    if (motion.once && playing.time >= 1) continue;
    const float at = motion.parameter ? animator.Float(*motion.parameter) : 1;
    if (motion.value ? at == *motion.value : at != 0) return &motion;
  }
  return nullptr;
}

void Figure::Pose(const Animator* animator, float since, std::vector<Axes>& joints) const {
  // Joints from the 25th on still get their place from their parents, but tracks don't turn or
  // move them.
  constexpr std::size_t kMost = 24;
  std::array<Vector3, kMost> turns{}, moves{};
  const std::size_t count = std::min(joints_.size(), kMost);
  const Motion* motion = animator ? Now(*animator) : nullptr;
  if (!animator && !motions_.empty()) motion = &motions_.back();
  if (motion) {
    float time = 0;
    if (!motion->states.empty()) {
      const auto playing = animator->State();
      // Time counts in runs of the state: a looping one at 2.25 is at 0.25, one that doesn't loop
      // stays at its end, 1.
      time = playing.loop ? playing.time - std::floor(playing.time) : std::min(playing.time, 1.0f);
    } else {
      // `since` is a share of the cycle. With 2 seconds, a clock at 5 and a `since` of 0.25, the
      // sum 2.75 leaves 0.75.
      time = static_cast<float>(std::fmod(Clock::Time() / motion->seconds + since, 1.0));
    }
    for (const Track& track : motion->tracks) {
      const auto joint = static_cast<std::size_t>(track.joint);
      if (joint < count) (track.moves ? moves : turns)[joint] = track.At(time);
    }
  }
  joints.resize(joints_.size());
  for (std::size_t i = 0; i < joints_.size(); ++i) {
    const Joint& joint = joints_[i];
    Axes own{.at = joint.at};
    if (i < count) {
      own.at += moves[i];
      const Vector3& turn = turns[i];
      if (turn.x != 0 || turn.y != 0 || turn.z != 0) own = Axes::Of(own.at, Quaternion::Euler(turn));
    }
    // The parent's axes are in the model's space by now, since its index is lower, so a single
    // pass is enough.
    joints[i] = joint.parent < 0 ? own : joints[static_cast<std::size_t>(joint.parent)] * own;
  }
}

}  // namespace engine
