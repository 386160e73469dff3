#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

struct EnumDefine {
  enum class ObjType { None };
};

// Root of all that lives in a scene. Characters go by the id of their record, not by the ids here.
class BaseObject : public Component {
 public:
  int Id = 0, Uid = 0;
  std::string Name;
  EnumDefine::ObjType ObjType = EnumDefine::ObjType::None;

  void Init(int uid) {
    Uid = uid;
    ObjType = EnumDefine::ObjType::None;
  }
  virtual void Die() {}
  virtual void Dispose() {}
};

}  // namespace G
