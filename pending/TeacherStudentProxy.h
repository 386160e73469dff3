#pragma once

#include "framework/ModelProxy.h"

namespace G {

class TeacherStudentProxy : public ModelProxy {
 public:
  TeacherStudentProxy() : ModelProxy("TeacherStudentProxy") {}
  void Reset() override {}
  void requestGivePower() {}
};

}  // namespace G
