#pragma once

#include "config/Record.h"

namespace G {

// One row per mail template.
struct MailPo {
  static constexpr char ASSET_NAME[] = "Mail";

  int id = 0;
  Cell mailName, mailContent, mailReward;

  void Load(const F::Cells* row) { ReadRow(row, id, mailName, mailContent, mailReward); }
};

}  // namespace G
