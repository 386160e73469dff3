#pragma once

#include <deque>

#include "util/Singleton.h"

namespace G {

enum class SequenceOrder { One = 1000, Two = 2000, Three = 3000, Four = 4000 };

// Runs queued actions one at a time, each followed by a pause. The groups take turns.
class UISequence : public SingletonEmber<UISequence> {
 public:
  using ExecMethod = std::function<void()>;

  static void EnSequence(SequenceOrder order, ExecMethod execMethod, float duration);
  static void Clear() { Instance()->uiSequence.clear(); }

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr float kStep = 0.1f;
  struct ExecMethodEntry {
    ExecMethod execMethod;
    float duration;  // of the pause
  };

  void UpdateAfterSeconds();
  void Advance();

  std::map<SequenceOrder, std::deque<ExecMethodEntry>> uiSequence;
  std::optional<float> pause;  // left after the last action
  std::size_t index = 0;       // of the group whose turn it is
};

}  // namespace G
