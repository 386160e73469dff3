#include "ui/images/RenderTextureKit.h"

#include "framework/DataModelManager.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

RoutineHandle RenderTextureKit::DoDelayAction(std::function<void()> action, float delaySecs) {
  DebugUtil::log(Format("time:{0}", delaySecs), DebugUtil::INFO);
  return engine::After(RefTo(this), delaySecs, [action = std::move(action)] {
    if (action) action();
  });
}

void RenderTextureKit::Frame() { DataModelManager::UpdateCaller(); }

}  // namespace G
