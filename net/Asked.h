#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <variant>
#include <vector>

namespace G {

// What of `Asked` doesn't depend on what was asked.
class AnyAsked {
 public:
  AnyAsked() = default;
  AnyAsked(const AnyAsked&) = delete;
  AnyAsked& operator=(const AnyAsked&) = delete;

  static void NoAnswer();   // for all that wait: the line has gone and come back
  static void Refused();    // something, and the server doesn't say what
  static void ForgetAll();  // at a logout
  static void Update();     // every frame

 protected:
  explicit AnyAsked(bool saysNo) : saysNo_(saysNo) {}
  virtual ~AnyAsked();
  void Wait();     // for one more answer
  void EndWait();  // for all

 private:
  virtual void Forget() = 0;
  virtual void Lose() = 0;      // no answer will come
  virtual void TellLost() = 0;  // once all have ended that do so together

  static void End(const std::vector<AnyAsked*>& ending);

  static inline std::vector<AnyAsked*> waiting_, lost_;
  const bool saysNo_ = false;
  float since_ = 0;  // real time of the last question
};

// Of a question whose own answer can also be a no, so that it outlives the refusal of something else.
struct AnswerSaysNo {};

// What was asked of the server, until its answer. Ends by itself when none will come: at a refusal, at a lost line and
// its return, at a logout, and after some seconds.
template <class T = std::monostate>
class Asked : public AnyAsked {
 public:
  Asked() = default;
  explicit Asked(AnswerSaysNo) : AnyAsked(true) {}
  // Told of each question that stays without an answer, but for those of a role that has left. Whoever asks anew there
  // must not do so with this very question: it may have been refused.
  template <class Act>
  explicit Asked(Act unanswered) {
    if constexpr (std::invocable<Act&, const T&>) {
      unanswered_ = std::move(unanswered);
    } else {
      unanswered_ = [act = std::move(unanswered)](const T&) mutable { act(); };
    }
  }

  explicit operator bool() const { return !questions_.empty(); }
  // Oldest first.
  const std::deque<T>& questions() const { return questions_; }

  // False while another one is under way.
  bool Begin(T question = {}) {
    if (!questions_.empty()) return false;
    Add(std::move(question));
    return true;
  }
  // For questions that may follow each other: they are answered in their order.
  void Add(T question = {}) {
    questions_.push_back(std::move(question));
    Wait();
  }
  // The oldest, for the answer that has come. None when it came too late, or unasked.
  std::optional<T> Take() {
    if (questions_.empty()) return {};
    std::optional<T> question = std::move(questions_.front());
    questions_.pop_front();
    if (questions_.empty()) EndWait();
    return question;
  }
  void Forget() override {
    questions_.clear();
    EndWait();
  }

 private:
  void Lose() override {
    lost_ = std::exchange(questions_, {});
    EndWait();
  }
  void TellLost() override {
    const auto lost = std::exchange(lost_, {});
    if (!unanswered_) return;
    for (const T& question : lost) unanswered_(question);
  }

  std::deque<T> questions_, lost_;
  std::function<void(const T&)> unanswered_;
};

}  // namespace G
