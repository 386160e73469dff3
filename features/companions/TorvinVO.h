#pragma once

#include <array>
#include <map>

#include "util/Cell.h"
#include "util/ExactTimeRecord.h"
#include "util/Names.h"

namespace G {

struct HeroPo;

// What a wash rolls anew.
struct TorvinTalents {
  enum Aptitude { kAttack, kDefence, kFire, kLife, kPrecise, kTenacity };
  using Aptitudes = std::array<int, 6>;

  int templateId = 0;
  int growth = 0;  // in thousandths, as the aptitudes
  Aptitudes apMax{}, apCur{};
};

// A hero companion that the player owns.
struct TorvinVO : TorvinTalents {
  using Points = std::array<int, 5>;  // of arm, savvy, body, breathing and bone
  static constexpr int kAttributes = 41;

  std::int64_t id = 0;  // 0 in an empty cell of the bag
  std::string name;
  int lv = 0, exp = 0;
  int point = 0;            // not yet given out
  std::string addPointway;  // how those of a new level are: "2|0|1|0|2"
  Points points{};
  Aptitudes apCurTemp{};  // before the last fostering
  int resetTimes = 0;
  bool isLock = false, isFight = false;
  int order = -1;  // its place in the line-up, from 0
  int rebirthCount = 0, devourLv = 0, devourExp = 0, breaktrough = 0;
  std::vector<int> skillListZ, skillListB, sameTagList;  // the active and the passive ones
  int sceneHeroId = 0;
  std::int64_t power = 0;
  std::map<int, int> real;  // the attributes as the server worked them out

  Row<HeroPo> Po() const;
  int GetDeadTime() const;  // seconds until it revives
};

struct TorvinDeadInfo {
  std::int64_t heroId = 0;
  ExactTimeRecord record;
};

}  // namespace G
