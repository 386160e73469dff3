/*
 * Carries personal info and the ids of a concern request; sending or cancelling one does nothing.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct SendConCernRequestVO {
  std::int64_t myRoleId = 0;
  // These ids are text while myRoleId is a number, so a numeric id must be converted first.
  std::string myServerId, oppositeId, oppositeServerId;
};

struct PersonalInfoVO {
  std::int64_t roleId = 0;
  int level = 0, clan = 0, gender = 0;
  std::string birthday, gang, name;
};

class CircleProxy {
 public:
  // One for the whole process, empty until assigned.
  static inline Ptr<PersonalInfoVO> personalInfoVo;
  static void SendConcernRequest(const SendConCernRequestVO&) {}
  static void SendCancelConcernRequest(const SendConCernRequestVO&) {}
  static inline std::string circleUrl;
  // Returns the input unchanged, so 5 bytes in give the same 5 out.
  static std::string press(const std::string& inputBytes) { return inputBytes; }
};

}  // namespace G
