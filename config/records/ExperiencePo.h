/*
 * Loads a training step, whose name and word texts are resolved from ids and whose six challenge
 * attributes are kept as pointers to cells.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per step of the training path.
struct ExperiencePo {
  static constexpr char ASSET_NAME[] = "Experience";

  int id = 0, contextID = 0, nameId = 0, activeTasks = 0, wordId = 0;
  Cell task;
  // This pointer and the five after it are null until Load runs and are not freed by the record,
  // so the cells must outlive their use.
  const F::Cells* lxChallengeAttr = nullptr;
  const F::Cells* txChallengeAttr = nullptr;
  const F::Cells* dcChallengeAttr = nullptr;
  const F::Cells* wlChallengeAttr = nullptr;
  const F::Cells* cyChallengeAttr = nullptr;
  const F::Cells* yfChallengeAttr = nullptr;
  Cell point;
  int combat = 0;
  Cell reward;

  void Load(const F::Cells* row) {
    ReadRow(row, id, contextID, nameId, activeTasks, wordId, task, lxChallengeAttr, txChallengeAttr, dcChallengeAttr,
            wlChallengeAttr, cyChallengeAttr, yfChallengeAttr, point, combat, reward);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(word, wordId)
};

}  // namespace G
