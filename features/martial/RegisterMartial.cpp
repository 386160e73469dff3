#include "features/martial/WuXueProxy.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"

namespace G {

void RegisterMartial() {
  Provide<WuXueProxy>();
  Register<WuXueIcon>("WuXueIcon");
  RedPointChecker::Add(RedPointType::WUXUESTUDY,
                       [] { return WuXueProxy::Instance().WuXueStudyUnderstandAssemblyRed(); });
}

}  // namespace G
