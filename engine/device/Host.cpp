/*
 * Finds answers to the client's calls by function name and passes messages from the host on to
 * scene nodes. Texts pass through PlainText::Out towards the host and through PlainText::In on the
 * way back.
 */
#include "engine/device/Host.h"

#include "engine/Engine.h"
#include "engine/core/PlainText.h"
#include "engine/core/Pool.h"
#include "engine/scene/Scene.h"

namespace engine {

static EngineStatic<std::map<std::string, Host::Answer, std::less<>>> hostAnswers;

void Host::On(std::string_view function, Answer answer) {
  hostAnswers->insert_or_assign(std::string(function), std::move(answer));
}

Any Host::Ask(std::string_view function, std::span<const Any> args) {
  const auto found = hostAnswers->find(function);
  if (found == hostAnswers->end()) throw Fault("the host has no function " + std::string(function));
  const Answer answer = found->second;  // it may replace itself
  // The caller's arguments stay as they are; texts are converted in this copy.
  std::vector<Any> told(args.begin(), args.end());
  for (Any& arg : told) {
    if (auto text = arg.Try<std::string>()) arg = PlainText::Out(*std::move(text));
  }
  const Any given = answer(told);
  const auto text = given.Try<std::string>();
  return text ? Any(PlainText::In(*text)) : given;
}

void Host::Receive(std::string_view node, std::string_view operation, std::string_view text) {
  // The views may be gone when this runs, so it owns its strings.
  Pool::Hand([node = std::string(node), operation = std::string(operation), text = PlainText::In(std::string(text))] {
    if (const auto target = World::Find(node)) target->Send(operation, text);
  });
}

}  // namespace engine
