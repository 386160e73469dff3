#include "features/bag/ComposeProxy.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"

namespace G {

void RegisterBag() {
  Provide<ComposeProxy>();

  RedPointChecker::Add(RedPointType::COMPOSE, [] { return ComposeProxy::Instance().IsRed(); });
}

}  // namespace G
