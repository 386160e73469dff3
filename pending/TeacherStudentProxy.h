/*
 * Takes requests about teachers and students. It adds no fields of its own, so Reset has nothing
 * to clear.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class TeacherStudentProxy : public ModelProxy {
 public:
  TeacherStudentProxy() : ModelProxy("TeacherStudentProxy") {}
  void Reset() override {}
  void requestGivePower() {}
  void requestMemberInfor() {}
  void requestTSInfo() {}
  void requestConfig() {}
  void requestGetTeacher() {}
  void requestGraduate() {}
  // Returns without calling the action, so callers cannot count on its effects.
  void teamValidate(const std::function<void()>& /*action*/) {}
};

}  // namespace G
