#include "features/martial/WuXueProxy.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"

namespace G {

void RegisterMartial() {
  Provide<WuXueProxy>();
  RedPointChecker::Add(RedPointType::WUXUESTUDY,
                       [] { return WuXueProxy::Instance().WuXueStudyUnderstandAssemblyRed(); });
}

}  // namespace G
