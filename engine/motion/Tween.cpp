/*
 * Drives values from a start to a goal over time. The makers build a begin function that reads the
 * start, and Start wraps it in a run on the shared list runningTweens and hands out a Tween that
 * points to it. Step adds the clock's delta to each playing run; MoveTo turns the sum into a cycle
 * and a moment, and Show writes the value for it. A sequence is a run as well and passes its
 * moments on to its parts, which therefore leave the list.
 */
#include "engine/motion/Tween.h"

#include "engine/canvas/UiRect.h"
#include "engine/core/Census.h"
#include "engine/core/Output.h"
#include "engine/core/Random.h"
#include "engine/motion/Route.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"

namespace engine {

// What runs behind a handle. Time counts from the creation and includes the delay.
class TweenRun {
 public:
  // playing reads the member, not the emptied parameter, so options must stay declared before it.
  explicit TweenRun(TweenOptions given) : options(std::move(given)), playing(!options.paused) {}
  virtual ~TweenRun() = default;

  virtual void Show(double at) = 0;  // a moment of one cycle
  virtual void Reset() = 0;          // shows the start again
  virtual bool Lost() const = 0;     // its target was destroyed
  virtual bool Moves(const Ref<Object>& target) const = 0;
  virtual void Stop(const Ref<Object>& target) = 0;  // what moves it

  // The delay counts once, not per cycle: delay 1, 2 seconds and 3 loops end at 7. Endless counts
  // as one cycle here.
  double End() const { return options.delay + seconds * std::max(options.loops, 1); }

  // Also back in time, for a step of a sequence on its way back.
  void MoveTo(double to) {
    time = to;
    const double at = to - options.delay;
    if (at < 0) {
      if (cycle_ >= 0) Reset();
      cycle_ = -1;
      return;
    }
    const bool endless = options.loops < 0, done = !endless && to + kRounding >= End();
    const int last = endless ? std::numeric_limits<int>::max() : std::max(options.loops, 1) - 1;
    // Cycles of 0 seconds can't be divided into: an endless run then goes one cycle further per
    // step, any other jumps to its last.
    int cycle = seconds > 0 ? static_cast<int>(std::min<double>(at / seconds, last)) : endless ? cycle_ + 1 : last;
    if (done) cycle = last;
    // Passes through the end of each cycle that a long step skips, so that a sequence still runs
    // the calls in them. From cycle 0 to 2.5 with 1 second each, it shows the ends of 0 and 1,
    // then 0.5 of cycle 2.
    for (cycle_ = std::max(cycle_, 0); cycle_ < cycle; ++cycle_) {
      Show(Back() ? 0 : seconds);
      if (!options.thereAndBack) Reset();
    }
    cycle_ = cycle;
    const double inCycle = done ? seconds : std::min(at - cycle * seconds, seconds);
    Show(Back() ? seconds - inCycle : inCycle);
    Tell(options.onStep);
    // onStep may have ended the run. complete keeps onComplete from running again until the run
    // moves back before its end.
    if (done && !complete && !ended && !Lost()) {
      complete = true;
      Tell(options.onComplete);
    } else if (!done) {
      complete = false;
    }
  }
  void Rewind() {
    if (cycle_ >= 0) Reset();
    cycle_ = -1;
    time = 0;
    complete = false;
  }
  // Also the end of one that was kept.
  void Finish() {
    if (ended) return;
    // Set before onEnd runs, so that a Kill from inside it does nothing.
    ended = true;
    playing = false;
    Tell(options.onEnd);
  }
  static void Tell(const std::function<void()>& act) {
    if (!act) return;
    const auto running = act;  // it may be replaced by its own work
    Guard("tween", running);
  }

  static constexpr double kRounding = 1e-4;  // of summed frame times

  TweenOptions options;
  double seconds = 0, time = 0;
  bool playing, complete = false, ended = false;

 private:
  // Odd cycles run backwards: 0.25 into cycle 1 of 1 second shows 0.75.
  bool Back() const { return options.thereAndBack && cycle_ % 2 == 1; }
  int cycle_ = -1;  // not begun
  [[no_unique_address]] Census::Entry<Census::Timers> counted_;
};

class TweenMotion : public TweenRun {
 public:
  TweenMotion(const Ref<Object>& target, Tween::Begin begin, double length, TweenOptions given)
      : TweenRun(std::move(given)), target_(target), watched_(target.LifeOf()), begin_(std::move(begin)) {
    // Lengths up to kRounding become 0, for which Show goes straight to the goal.
    seconds = length > kRounding ? length : 0;
  }

  void Show(double at) override {
    // The start is read here, at the first showing, and not at creation, so it takes in what
    // changed during the delay. show_ is then kept, and later cycles use the same start.
    if (!show_) show_ = begin_();
    show_(Eased(options.ease, seconds > 0 ? static_cast<float>(at / seconds) : 1));
  }
  void Reset() override {
    if (show_) show_(0);
  }
  // Undoes what a tween of 0 seconds did before it became part of a sequence.
  void Forget() {
    Reset();
    // Lets the next Show read a new start, when the sequence gets to this part.
    show_ = nullptr;
  }
  // watched_ tells a tween that never had a target, which can't be lost, from one whose target is
  // gone.
  bool Lost() const override { return watched_ && !target_; }
  bool Moves(const Ref<Object>& target) const override { return watched_ && target_ == target; }
  void Stop(const Ref<Object>& target) override {
    if (Moves(target)) Finish();
  }

 private:
  Ref<Object> target_;
  bool watched_;
  Tween::Begin begin_;
  Tween::Show show_;
};

class TweenSequence : public TweenRun {
 public:
  struct Part {
    double at;
    std::shared_ptr<TweenRun> run;  // none: a call
    std::function<void()> call;
    double End() const { return run ? at + run->End() : at; }
  };

  using TweenRun::TweenRun;

  void Add(Part part) {
    hasMotion_ = hasMotion_ || part.run;
    seconds = std::max(seconds, part.End());
    const auto later = [](double at, const Part& other) { return at < other.at; };
    // Inserts behind parts of the same time, so that they run in the order they were added.
    parts_.insert(std::upper_bound(parts_.begin(), parts_.end(), part.at, later), std::move(part));
  }
  void Show(double at) override {
    const double from = last_;
    // Stored before the parts run, because a call may rewind this sequence and Reset then sets
    // last_ to -1, which has to stay.
    last_ = at;
    // By index, since calls may add and kill parts.
    for (std::size_t i = 0; from <= at && i < parts_.size() && !ended; ++i) {
      const Part part = parts_[i];
      // Leaves out parts that begin later or had their end in an earlier step. A call at exactly
      // from has run already; the -1 at the start lets one at 0 run.
      if (part.at > at || part.End() <= from || (!part.run && part.at <= from)) continue;
      Go(part, at);
    }
    for (std::size_t i = parts_.size(); from > at && i-- > 0 && !ended;) {
      if (i >= parts_.size()) continue;
      const Part part = parts_[i];
      // The mirror of the way forward: from 2 back to 1, a call at 1 runs and one at 2 doesn't, as
      // it ran on the way there.
      if (part.End() < at || part.at > from || (!part.run && part.at >= from)) continue;
      Go(part, at);
    }
  }
  void Reset() override {
    // Last part first, so that the earliest start wins: with x from 0 to 5 and then 5 to 9,
    // rewinding gives 5, then 0.
    for (std::size_t i = parts_.size(); i-- > 0;) {
      if (parts_[i].run && !parts_[i].run->Lost()) parts_[i].run->Rewind();
    }
    last_ = -1;
  }
  // A sequence of calls and waits alone is never lost; one with motion is lost when no part is
  // left that can move.
  bool Lost() const override { return hasMotion_ && !HasMotion(); }
  bool Moves(const Ref<Object>& target) const override {
    return std::any_of(parts_.begin(), parts_.end(), [&](const Part& part) {
      return part.run && !part.run->ended && !part.run->complete && part.run->Moves(target);
    });
  }
  void Stop(const Ref<Object>& target) override {
    bool killed = false;
    for (std::size_t i = 0; i < parts_.size(); ++i) {
      const auto run = parts_[i].run;
      if (!run || run->ended) continue;
      run->Stop(target);
      killed = killed || run->ended;
    }
    // Goes on with the other parts while one is left, and ends only if this very call stopped the
    // last.
    if (killed && !HasMotion()) Finish();
  }

 private:
  bool HasMotion() const {
    return std::any_of(parts_.begin(), parts_.end(),
                       [](const Part& part) { return part.run && !part.run->ended && !part.run->Lost(); });
  }
  static void Go(const Part& part, double at) {
    if (!part.run) {
      Tell(part.call);
    } else if (!part.run->ended && !part.run->Lost()) {
      // The clamp gives a part its exact end when a step goes past it, and 0 on the way back: a
      // part at 1 that lasts 0.5 gets 0.5 at 1.7.
      part.run->MoveTo(std::clamp(at - part.at, 0.0, part.run->End()));
    }
  }

  std::vector<Part> parts_;
  double last_ = -1;
  bool hasMotion_ = false;
};

// Owns the runs that Step drives itself. Parts of a sequence are held by the sequence instead.
static std::vector<std::shared_ptr<TweenRun>> runningTweens;

void Tween::Step() {
  // Taken before the loop, so that tweens started by callbacks wait for the next step.
  const std::size_t count = runningTweens.size();
  for (std::size_t i = 0; i < count; ++i) {
    // A copy of the pointer, since a tween started by a callback can move the list's storage.
    const auto run = runningTweens[i];
    if (run->ended) continue;
    if (run->Lost()) {
      // Ends without Finish, so onEnd doesn't run for a lost target.
      run->ended = true;
      continue;
    }
    if (!run->playing) continue;
    // Only read for runs on the list; parts follow the clock of their sequence.
    const double dt = run->options.realTime ? Clock::RealDelta() : Clock::DeltaTime();
    // One whose target refuses the value has no use.
    if (!Guard("tween", [&] { run->MoveTo(run->time + dt); })) run->ended = true;
    // A callback that restarted the run has cleared complete, and the run stays.
    if (!run->complete || !run->playing) continue;
    run->playing = false;
    if (!run->options.kept) run->Finish();
  }
  std::erase_if(runningTweens, [](const auto& run) { return run->ended; });
}

// Drops the runs without their onEnd.
void Tween::Clear() { runningTweens.clear(); }

Tween Tween::Start(const Ref<Object>& target, Begin begin, float seconds, TweenOptions options) {
  const auto run = std::make_shared<TweenMotion>(target, std::move(begin), seconds, std::move(options));
  runningTweens.push_back(run);
  // Show takes a run of 0 seconds to its goal whatever the moment. The callbacks still wait for
  // the next step.
  if (run->playing && run->seconds == 0 && run->options.delay <= 0) run->Show(0);
  Tween tween;
  tween.run_ = run;
  return tween;
}

Tween::operator bool() const { return run_ && !run_->ended && !run_->Lost(); }
bool Tween::IsPlaying() const { return *this && run_->playing; }

void Tween::Play() const {
  // A kept run that is complete needs Restart or Rewind first.
  if (*this && !run_->complete) run_->playing = true;
}
void Tween::Pause() const {
  if (*this) run_->playing = false;
}
void Tween::Restart() const {
  if (!*this) return;
  run_->Rewind();
  run_->playing = true;
}
void Tween::Rewind() const {
  if (!*this) return;
  run_->Rewind();
  run_->playing = false;
}
void Tween::Complete() const {
  if (!*this || run_->complete) return;
  // An endless run never counts as done in MoveTo, so it gets one loop to be able to complete.
  if (run_->options.loops < 0) run_->options.loops = 1;
  run_->MoveTo(run_->End());
  if (!run_->complete) return;  // its own callback began it anew
  run_->playing = false;
  if (!run_->options.kept) run_->Finish();
}
void Tween::Kill() const {
  if (*this) run_->Finish();
}
void Tween::OnComplete(std::function<void()> act) const {
  if (*this) run_->options.onComplete = std::move(act);
}

void Tween::KillAll(const Ref<Object>& target) {
  if (!target) return;
  // By index, since an onEnd may start tweens and so grow the list.
  for (std::size_t i = 0; i < runningTweens.size(); ++i) {
    const auto run = runningTweens[i];
    if (!run->ended) run->Stop(target);
  }
}
bool Tween::IsTweening(const Ref<Object>& target) {
  return target && std::any_of(runningTweens.begin(), runningTweens.end(),
                               [&](const auto& run) { return run->playing && !run->ended && run->Moves(target); });
}

static float& TweenPart(Vector3& value, Axis axis) {
  return axis == Axis::X ? value.x : axis == Axis::Y ? value.y : value.z;
}

// What reads and what writes one axis of a position.
static auto TweenAxis(Transform& place, auto position, auto setPosition, Axis axis) {
  const auto get = [=, &place] {
    Vector3 at = (place.*position)();
    return TweenPart(at, axis);
  };
  const auto set = [=, &place](float value) {
    // Reads the position again for each write, so that tweens on other axes of the same node can
    // run side by side.
    Vector3 at = (place.*position)();
    TweenPart(at, axis) = value;
    (place.*setPosition)(at);
  };
  return std::pair(get, set);
}

Tween Tween::Move(const Node& node, Vector3 to, float seconds, TweenOptions options) {
  // The functions hold a bare reference to the transform. Whatever shows a run must therefore ask
  // Lost first, as Step, Go and the handle do.
  auto& place = node->Transform();
  return Between(
      node, [&place] { return place.Position(); }, [&place](const Vector3& at) { place.SetPosition(at); }, to, seconds,
      std::move(options));
}
Tween Tween::MoveLocal(const Node& node, Vector3 to, float seconds, TweenOptions options) {
  auto& place = node->Transform();
  return Between(
      node, [&place] { return place.LocalPosition(); }, [&place](const Vector3& at) { place.SetLocalPosition(at); }, to,
      seconds, std::move(options));
}
Tween Tween::Move(const Node& node, Axis axis, float to, float seconds, TweenOptions options) {
  const auto [get, set] = TweenAxis(node->Transform(), &Transform::Position, &Transform::SetPosition, axis);
  return Between(node, get, set, to, seconds, std::move(options));
}
Tween Tween::MoveLocal(const Node& node, Axis axis, float to, float seconds, TweenOptions options) {
  const auto [get, set] = TweenAxis(node->Transform(), &Transform::LocalPosition, &Transform::SetLocalPosition, axis);
  return Between(node, get, set, to, seconds, std::move(options));
}
Tween Tween::Anchored(const Node& node, Vector2 to, float seconds, TweenOptions options) {
  auto& rect = node->NeedRect();
  return Between(
      node, [&rect] { return rect.Anchored(); }, [&rect](const Vector2& at) { rect.SetAnchored(at); }, to, seconds,
      std::move(options));
}
Tween Tween::Anchored(const Node& node, Axis axis, float to, float seconds, TweenOptions options) {
  auto& rect = node->NeedRect();
  // Any axis but X is taken as Y.
  const auto get = [&rect, axis] { return axis == Axis::X ? rect.Anchored().x : rect.Anchored().y; };
  const auto set = [&rect, axis](float value) {
    const Vector2 at = rect.Anchored();
    rect.SetAnchored(axis == Axis::X ? Vector2{value, at.y} : Vector2{at.x, value});
  };
  return Between(node, get, set, to, seconds, std::move(options));
}

Tween Tween::Path(const Node& node, std::vector<Vector3> points, float seconds, bool smooth, float lookAhead,
                  TweenOptions options) {
  auto& place = node->Transform();
  auto begin = [&place, points = std::move(points), smooth, lookAhead]() -> Show {
    std::vector<Vector3> all{place.Position()};
    for (const Vector3& point : points) {
      // Drops a point equal to the one before, such as a first point where the node already
      // stands.
      if (point != all.back()) all.push_back(point);
    }
    return [&place, route = Route(all, smooth), lookAhead](float share) {
      const Vector3 at = route.At(share * route.Length());
      place.SetPosition(at);
      // At holds at the end of the route, so ahead shrinks to zero there and the node keeps its
      // last rotation.
      const Vector3 ahead = route.At((share + lookAhead) * route.Length()) - at;
      if (lookAhead > 0 && ahead != Vector3::Zero) place.SetRotation(LookRotation(ahead));
    };
  };
  return Start(node, std::move(begin), seconds, std::move(options));
}

Tween Tween::Jump(const Node& node, Vector3 to, float height, int jumps, float seconds, TweenOptions options) {
  auto& place = node->Transform();
  auto begin = [&place, to, height, jumps = static_cast<float>(std::max(jumps, 1))]() -> Show {
    return [&place, from = place.Position(), to, height, jumps](float share) {
      // The part of the present hop, 0 to 1; 4 * hop * (1 - hop) peaks at 1 halfway. With 2 jumps,
      // share 0.25 is hop 0.5 and full height, and share 1 is hop 0, on the ground.
      const float hop = share * jumps - std::floor(share * jumps);
      place.SetPosition(from + (to - from) * share + Vector3::Up * (height * 4 * hop * (1 - hop)));
    };
  };
  return Start(node, std::move(begin), seconds, std::move(options));
}

// Shortest turns as a whole; the other way each angle runs by itself, so that it can go round.
Tween Tween::Rotate(const Node& node, Vector3 degrees, float seconds, RotateMode mode, TweenOptions options) {
  auto& place = node->Transform();
  if (mode == RotateMode::Past360) {
    return Between(
        node, [&place] { return place.Euler(); }, [&place](const Vector3& to) { place.SetEuler(to); }, degrees, seconds,
        std::move(options));
  }
  // A quaternion keeps no whole turns: 370 degrees ends as 10.
  auto begin = [&place, to = Quaternion::Euler(degrees)]() -> Show {
    return [&place, from = place.Rotation(), to](float share) { place.SetRotation(Slerp(from, to, share)); };
  };
  return Start(node, std::move(begin), seconds, std::move(options));
}
Tween Tween::RotateLocal(const Node& node, Vector3 degrees, float seconds, RotateMode mode, TweenOptions options) {
  auto& place = node->Transform();
  if (mode == RotateMode::Past360) {
    return Between(
        node, [&place] { return place.LocalEuler(); }, [&place](const Vector3& to) { place.SetLocalEuler(to); },
        degrees, seconds, std::move(options));
  }
  auto begin = [&place, to = Quaternion::Euler(degrees)]() -> Show {
    return [&place, from = place.LocalRotation(), to](float share) { place.SetLocalRotation(Slerp(from, to, share)); };
  };
  return Start(node, std::move(begin), seconds, std::move(options));
}
Tween Tween::LookAt(const Node& node, Vector3 point, float seconds, TweenOptions options) {
  auto& place = node->Transform();
  auto begin = [&place, point]() -> Show {
    const Quaternion from = place.Rotation();
    const Vector3 way = point - place.Position();
    // A node that stands on the point has no direction to look in and keeps its rotation.
    return [&place, from, to = way == Vector3::Zero ? from : LookRotation(way)](float share) {
      place.SetRotation(Slerp(from, to, share));
    };
  };
  return Start(node, std::move(begin), seconds, std::move(options));
}
Tween Tween::Scale(const Node& node, Vector3 to, float seconds, TweenOptions options) {
  auto& place = node->Transform();
  return Between(
      node, [&place] { return place.LocalScale(); }, [&place](const Vector3& scale) { place.SetLocalScale(scale); }, to,
      seconds, std::move(options));
}
Tween Tween::Size(const Node& node, Vector2 to, float seconds, TweenOptions options) {
  auto& rect = node->NeedRect();
  return Between(
      node, [&rect] { return rect.Size(); }, [&rect](const Vector2& size) { rect.SetSize(size); }, to, seconds,
      std::move(options));
}

Tween Tween::Shake(const Node& node, float seconds, float strength, int vibrato, float randomness, bool fade,
                   TweenOptions options) {
  auto& place = node->Transform();
  // Vibrato is swings per second: 10 for 0.5 seconds gives 5. At least 2, so that one stop lies
  // away from the start.
  const int swings = std::max(2, static_cast<int>(static_cast<float>(vibrato) * seconds));
  auto begin = [&place, swings, strength, randomness, fade]() -> Show {
    // Each swing goes to about the other side of the one before, the last one back.
    std::vector<Vector3> stops{place.LocalPosition()};
    float angle = Random::Float(0, 360);
    for (int i = 1; i < swings; ++i) {
      // With 5 swings the power falls from 4/5 to 1/5 of the strength.
      const float power = fade ? strength * static_cast<float>(swings - i) / static_cast<float>(swings) : strength;
      const Vector3 way{std::cos(angle * kRadians), std::sin(angle * kRadians), 0};
      stops.push_back(stops[0] + place.LocalRotation() * way * power);
      angle += 180 + Random::Float(-randomness, randomness);
    }
    stops.push_back(stops[0]);
    return [&place, stops = std::move(stops)](float share) {
      const float at = std::clamp(share, 0.0f, 1.0f) * static_cast<float>(stops.size() - 1);
      // Share 1 falls on the last stop; the limit keeps i + 1 in range and Lerp reaches that stop.
      // With 6 stops, share 0.5 is halfway from stop 2 to 3.
      const std::size_t i = std::min(static_cast<std::size_t>(at), stops.size() - 2);
      place.SetLocalPosition(Lerp(stops[i], stops[i + 1], at - static_cast<float>(i)));
    };
  };
  return Start(node, std::move(begin), seconds, std::move(options));
}
Tween Tween::Punch(const Node& node, Vector3 by, float seconds, int vibrato, float elasticity, TweenOptions options) {
  auto& place = node->Transform();
  const float swings = std::max(1.0f, std::round(static_cast<float>(vibrato) * seconds));
  auto begin = [&place, by, swings, elasticity]() -> Show {
    return [&place, from = place.LocalScale(), by, swings, elasticity](float share) {
      // Half sine waves that fade out. With 2 swings, share 0.25 gives 0.75 of by, and share 0.75
      // gives -0.25, which elasticity scales; at 0 the scale only swings outwards.
      const float swing = std::sin(share * swings * kPi) * (1 - share);
      place.SetLocalScale(from + by * (swing < 0 ? swing * elasticity : swing));
    };
  };
  return Start(node, std::move(begin), seconds, std::move(options));
}

Sequence::Sequence(TweenOptions options) {
  run_ = std::make_shared<TweenSequence>(std::move(options));
  runningTweens.push_back(run_);
}
// seconds is the end of the latest part or wait, so after a part of 2 seconds and a wait of 1 this
// inserts at 3.
Sequence& Sequence::Append(const Tween& tween) { return Insert(static_cast<float>(run_->seconds), tween); }
Sequence& Sequence::Insert(float at, const Tween& tween) {
  if (!tween) return *this;
  // Off the list, or Step would move it as well as the sequence and finish it at its end, and a
  // looping sequence couldn't replay it.
  std::erase(runningTweens, tween.run_);
  tween.run_->playing = true;
  // A tween of 0 seconds showed its goal at creation; this takes it back until its turn comes.
  if (auto* motion = dynamic_cast<TweenMotion*>(tween.run_.get())) motion->Forget();
  static_cast<TweenSequence&>(*run_).Add({at, tween.run_, {}});
  return *this;
}
Sequence& Sequence::Wait(float seconds) {
  // Only lengthens the sequence; no part stands for a wait, and a negative one counts as 0.
  run_->seconds += std::max(seconds, 0.0f);
  return *this;
}
Sequence& Sequence::Call(std::function<void()> act) { return Call(static_cast<float>(run_->seconds), std::move(act)); }
Sequence& Sequence::Call(float at, std::function<void()> act) {
  // A call later than the present end lengthens the sequence up to its time.
  static_cast<TweenSequence&>(*run_).Add({at, {}, std::move(act)});
  return *this;
}

}  // namespace engine
