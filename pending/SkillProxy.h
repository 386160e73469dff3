/*
 * Holds the current genre and answers skill id and cooldown queries with 0. Reset keeps the genre
 * object as it is.
 */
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
  // Allocated with the proxy, so curGenreId reads as 0 before anything is set, without a null
  // test.
  Ptr<GenreSkillsVO> genreSkillsVO = New<GenreSkillsVO>();

  int GetSkillIDByBehaviour(int /*behavior*/) const { return 0; }
  int getSkillCD(int /*id*/) const { return 0; }
  void changeSKillCD(int /*skillID*/, int /*cd*/) {}
  void updateSkillCD(int /*skillID*/, int /*cd*/) {}
};

}  // namespace G
