/*
 * Hands log lines and debug rays to the engine, and drops them when BuildingConfig::isDebug is
 * off.
 */
#include "util/DebugUtil.h"

#include "engine/core/Output.h"
#include "engine/space/Records.h"
#include "util/BuildingConfig.h"

namespace G {

void DebugUtil::log(Cell str, int aType) {
  if (!BuildingConfig::isDebug || target != CONSOLE || aType < ERROR || aType > INFO) return;
  // aType is the index, so the order must follow ERROR 0, WARNING 1, INFO 2.
  constexpr std::array kinds{engine::OutputKind::Error, engine::OutputKind::Warning, engine::OutputKind::Info};
  engine::Output::Write(kinds.at(aType), std::string(str.Text()));
}

void DebugUtil::drawRay(const Vector3& start, const Vector3& dir, const Color& color, float duration) {
  if (BuildingConfig::isDebug) engine::DrawDebugLine(start, start + dir, color, duration);
}

}  // namespace G
