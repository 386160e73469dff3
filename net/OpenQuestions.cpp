#include "net/OpenQuestions.h"

#include "engine/Engine.h"
#include "engine/scene/Clock.h"
#include "net/NetworkProxy.h"
#include "net/transport/GameNetworkAdapter.h"
#include "net/transport/GamePacket.h"
#include "ui/helpers/AtWindow.h"

namespace G {

// Whether one answer is enough for a kind of question.
static engine::EngineStatic<std::map<int, bool>> questionKinds;

struct OpenQuestion {
  Ptr<GamePacket> packet;
  std::string bytes;
  int kind;
  bool once;
  float since;

  bool IsSame(const OpenQuestion& other) const { return kind == other.kind && bytes == other.bytes; }
};

static engine::EngineStatic<std::vector<OpenQuestion>> openQuestions;

void OpenQuestions::Add(std::initializer_list<int> messages, std::initializer_list<int> commands, bool once) {
  for (const int message : messages) questionKinds->emplace(message, once);
  for (const int command : commands) questionKinds->emplace(-command, once);
}

void OpenQuestions::Note(const Ptr<GamePacket>& sent) {
  constexpr float kAhead = 1;  // seconds that a window may ask before it comes into sight
  constexpr std::size_t kMost = 48;
  const auto known = questionKinds->find(sent->Kind());
  if (known == questionKinds->end()) return;
  const auto [kind, once] = *known;
  const float now = Clock::RealTime();
  auto& open = *openQuestions;
  if (!IsAtWindow()) std::erase_if(open, [=](const auto& one) { return now - one.since > kAhead; });
  F::IO::ByteStream bytes;
  GameNetworkAdapter().Serialize(*sent, bytes);
  const OpenQuestion question{sent, bytes.Bytes(), kind, once, now};
  const bool waits = once && NetworkProxy::Instance().connected();  // for an answer of its own
  if (!waits) std::erase_if(open, [&](const auto& one) { return one.IsSame(question); });
  open.push_back(question);
  if (open.size() > kMost) open.erase(open.begin());
}

// That to a message has the next id, that to a command the same one. They come in the order of their questions.
void OpenQuestions::Hear(const GamePacket& answer) {
  const int kind = answer.Kind(), asked = kind > 0 ? kind - 1 : kind;
  auto& open = *openQuestions;
  const auto oldest = std::ranges::find_if(open, [=](const auto& one) { return one.once && one.kind == asked; });
  if (oldest != open.end()) open.erase(oldest);
}

void OpenQuestions::Refused() { std::erase_if(*openQuestions, std::mem_fn(&OpenQuestion::once)); }

void OpenQuestions::Repeat() {
  if (!IsAtWindow()) return Forget();
  const auto open = std::exchange(*openQuestions, {});
  for (auto one = open.begin(); one != open.end(); ++one) {
    const bool comesAgain = std::any_of(one + 1, open.end(), [&](const auto& later) { return later.IsSame(*one); });
    if (!comesAgain) NetworkProxy::Instance().Send(one->packet);
  }
}

void OpenQuestions::Forget() { openQuestions->clear(); }

}  // namespace G
