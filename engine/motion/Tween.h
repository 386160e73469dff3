#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/motion/Ease.h"

namespace engine {

class SceneNode;
class TweenRun;

struct TweenOptions {
  engine::Ease ease = Ease::OutQuad;
  float delay = 0;
  int loops = 1;  // below 0: endless
  bool thereAndBack = false;
  bool wholeUnits = false;
  bool realTime = false;    // ignores the time scale
  bool paused = false;      // waits for Play
  bool kept = false;        // stays after its end and can be restarted
  Ref<Object> target = {};  // only for Value; all others have theirs
  std::function<void()> onStep = {};
  std::function<void()> onComplete = {};
  std::function<void()> onEnd = {};  // complete or killed
};

enum class Axis { X, Y, Z };
enum class RotateMode { Shortest, Past360 };

// Moves a value from where it is to a goal. This is only a handle: all operations are harmless once it has ended.
// A tween starts from the value at its first step after the delay. One of 0 seconds takes effect at once.
class Tween {
 public:
  using Node = Ref<SceneNode>;
  // Reads the start and answers what shows a share of the way.
  using Show = std::function<void(float share)>;
  using Begin = std::function<Show()>;

  Tween() = default;

  static Tween Move(const Node& node, Vector3 to, float seconds, TweenOptions options = {});
  static Tween MoveLocal(const Node& node, Vector3 to, float seconds, TweenOptions options = {});
  static Tween Move(const Node& node, Axis axis, float to, float seconds, TweenOptions options = {});
  static Tween MoveLocal(const Node& node, Axis axis, float to, float seconds, TweenOptions options = {});
  static Tween Anchored(const Node& node, Vector2 to, float seconds, TweenOptions options = {});
  static Tween Anchored(const Node& node, Axis axis, float to, float seconds, TweenOptions options = {});
  // From where the node is through all points. With a look-ahead, a share of the path, it also turns along it.
  static Tween Path(const Node& node, std::vector<Vector3> points, float seconds, bool smooth = true,
                    float lookAhead = 0, TweenOptions options = {});
  static Tween Jump(const Node& node, Vector3 to, float height, int jumps, float seconds, TweenOptions options = {});
  static Tween Rotate(const Node& node, Vector3 degrees, float seconds, RotateMode mode = RotateMode::Shortest,
                      TweenOptions options = {});
  static Tween RotateLocal(const Node& node, Vector3 degrees, float seconds, RotateMode mode = RotateMode::Shortest,
                           TweenOptions options = {});
  static Tween LookAt(const Node& node, Vector3 point, float seconds, TweenOptions options = {});
  static Tween Scale(const Node& node, Vector3 to, float seconds, TweenOptions options = {});
  static Tween Size(const Node& node, Vector2 to, float seconds, TweenOptions options = {});
  // Swings about the present place and comes to rest there. Randomness is an angle, 0 to 180.
  static Tween Shake(const Node& node, float seconds, float strength = 1, int vibrato = 10, float randomness = 90,
                     bool fade = true, TweenOptions options = {});
  // Swells the scale and lets it swing out.
  static Tween Punch(const Node& node, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1,
                     TweenOptions options = {});

  template <class G>
  static Tween Colour(const Ref<G>& graphic, Color to, float seconds, TweenOptions options = {}) {
    G* g = &*graphic;
    return Between(
        graphic, [g] { return g->GetColor(); }, [g](const Color& color) { g->SetColor(color); }, to, seconds,
        std::move(options));
  }
  // The alpha of a graphic or of a whole group.
  template <class G>
  static Tween Fade(const Ref<G>& graphic, float to, float seconds, TweenOptions options = {}) {
    G* g = &*graphic;
    if constexpr (requires { g->alpha; }) {
      return Between(
          graphic, [g] { return g->alpha; }, [g](float alpha) { g->alpha = alpha; }, to, seconds, std::move(options));
    } else {
      return Between(
          graphic, [g] { return g->GetColor().a; }, [g](float alpha) { g->SetAlpha(alpha); }, to, seconds,
          std::move(options));
    }
  }
  template <class I>
  static Tween Fill(const Ref<I>& image, float to, float seconds, TweenOptions options = {}) {
    I* i = &*image;
    return Between(
        image, [i] { return i->FillAmount(); }, [i](float amount) { i->SetFillAmount(amount); }, to, seconds,
        std::move(options));
  }
  // Any number, vector or colour; it ends with the target of its options.
  template <class Get, class Set, class T>
  static Tween Value(Get get, Set set, T to, float seconds, TweenOptions options = {}) {
    const auto target = options.target;
    return Between(target, std::move(get), std::move(set), to, seconds, std::move(options));
  }
  static Tween Start(const Ref<Object>& target, Begin begin, float seconds, TweenOptions options);

  explicit operator bool() const;  // until its end
  bool IsPlaying() const;

  void Play() const;
  void Pause() const;
  void Restart() const;  // between the values it had when it first began
  void Rewind() const;   // to its start, paused
  void Complete() const;
  void Kill() const;  // where it is; only onEnd runs
  void OnComplete(std::function<void()> act) const;

  // Steps inside sequences count as well.
  static void KillAll(const Ref<Object>& target);
  static bool IsTweening(const Ref<Object>& target);

  friend bool operator==(const Tween&, const Tween&) = default;

 protected:
  friend class Engine;
  friend class Sequence;
  static void Step();
  static void Clear();

  template <class Get, class Set, class T>
  static Tween Between(const Ref<Object>& target, Get get, Set set, T to, float seconds, TweenOptions options) {
    const bool whole = options.wholeUnits;
    auto begin = [get = std::move(get), set = std::move(set), to, whole]() -> Show {
      return [from = T(get()), set, to, whole](float share) {
        const T value = share == 1 ? to : from + (to - from) * share;  // without rounding at the end
        set(whole ? Whole(value) : value);
      };
    };
    return Start(target, std::move(begin), seconds, std::move(options));
  }
  static float Whole(float value) { return std::round(value); }
  template <Linear T>
  static T Whole(const T& value) {
    return value.Join(value, [](float part, float) { return std::round(part); });
  }

  std::shared_ptr<TweenRun> run_;
};

// Tweens, waits and calls one after another or side by side. An empty one completes at the next step.
// The ease of its options is not used: each part has its own.
class Sequence : public Tween {
 public:
  explicit Sequence(TweenOptions options = {});

  Sequence& Append(const Tween& tween);
  Sequence& Insert(float at, const Tween& tween);
  Sequence& Wait(float seconds);
  Sequence& Call(std::function<void()> act);
  Sequence& Call(float at, std::function<void()> act);
};

}  // namespace engine
