/*
 * Holds a warrior state with one column of challenge attributes per career. Load keeps these
 * columns as pointers to nested cells, and GetListChallengeAttribute picks one and parses it on
 * request.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// One row per warrior state of a role.
struct WuzheStatePo {
  static constexpr char ASSET_NAME[] = "WuzheState";

  int id = 0, name = 0, level = 0, stateLv = 0, conditionType = 0, conditionNum = 0, challengeTask = 0;
  const F::Cells* lxChallengeAttr = nullptr;
  const F::Cells* txChallengeAttr = nullptr;
  const F::Cells* dcChallengeAttr = nullptr;
  const F::Cells* wlChallengeAttr = nullptr;
  const F::Cells* cyChallengeAttr = nullptr;
  const F::Cells* yfChallengeAttr = nullptr;
  Cell pic;
  int unlockLv = 0, unlockSkill = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, name, level, stateLv, conditionType, conditionNum, challengeTask, lxChallengeAttr, txChallengeAttr,
            dcChallengeAttr, wlChallengeAttr, cyChallengeAttr, yfChallengeAttr, pic, unlockLv, unlockSkill);
  }

  LOCAL_TEXT(Name, name)

  const std::vector<AwardVo>& GetListChallengeAttribute(int career) const {
    // The order of the columns is what ByCareer chooses by, so it must not change.
    const F::Cells* column = ByCareer(career, lxChallengeAttr, txChallengeAttr, dcChallengeAttr, wlChallengeAttr,
                                      cyChallengeAttr, yfChallengeAttr);
    // Careers count from 1 and slots from 0: career 3 uses slot 2, and only 1 to 6 stay inside the
    // array. The lambda holds the local column by reference, so it has to run before this method
    // returns.
    return challengeAttributes_[career - 1].Get([&] { return ReadEntries<AwardVo>(column); });
  }

 private:
  // One slot per career, or the first career asked for would decide the result for the others.
  std::array<Lazy<std::vector<AwardVo>>, 6> challengeAttributes_;
};

}  // namespace G
