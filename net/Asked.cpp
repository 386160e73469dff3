#include "net/Asked.h"

#include <algorithm>

#include "config/helpers/GameApp.h"
#include "engine/core/Output.h"
#include "engine/scene/Clock.h"
#include "net/OpenQuestions.h"

namespace G {

AnyAsked::~AnyAsked() {
  for (auto* list : {&waiting_, &lost_}) std::erase(*list, this);
}

void AnyAsked::Wait() {
  since_ = engine::Clock::RealTime();
  if (std::ranges::count(waiting_, this) == 0) waiting_.push_back(this);
}

void AnyAsked::EndWait() { std::erase(waiting_, this); }

void AnyAsked::ForgetAll() {
  while (!waiting_.empty()) waiting_.back()->Forget();
}

void AnyAsked::NoAnswer() { End(waiting_); }

void AnyAsked::Refused() {
  OpenQuestions::Refused();
  std::vector<AnyAsked*> ending;
  std::ranges::copy_if(waiting_, std::back_inserter(ending), std::not_fn(&AnyAsked::saysNo_));
  End(ending);
}

void AnyAsked::Update() {
  constexpr float kPatience = 10;      // seconds
  if (GameApp::pingCount > 0) return;  // the line is silent: what was asked may still be done, or it counts as lost
  const float now = engine::Clock::RealTime();
  std::vector<AnyAsked*> late;
  std::ranges::copy_if(waiting_, std::back_inserter(late),
                       [=](const AnyAsked* asked) { return now - asked->since_ > kPatience; });
  End(late);
}

// Whoever hears of it may ask anew, and end the life of others.
void AnyAsked::End(const std::vector<AnyAsked*>& ending) {
  for (AnyAsked* asked : std::vector(ending)) {
    asked->Lose();
    lost_.push_back(asked);
  }
  while (!lost_.empty()) {
    AnyAsked* const asked = lost_.front();
    lost_.erase(lost_.begin());
    engine::Guard("no answer", [&] { asked->TellLost(); });
  }
}

}  // namespace G
