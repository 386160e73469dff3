#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct GenreSkillsVO {
  int curGenreId = 0;
};

class SkillProxy : public ModelProxy {
 public:
  SkillProxy() : ModelProxy("SkillProxy") {}
  void Reset() override {}
  Ptr<GenreSkillsVO> genreSkillsVO = New<GenreSkillsVO>();

  void changeSKillCD(int /*skillID*/, int /*cd*/) {}
  void updateSkillCD(int /*skillID*/, int /*cd*/) {}
};

}  // namespace G
