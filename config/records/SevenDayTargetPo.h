#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// One row per page of a day of the seven-day target.
struct SevenDayTargetPo {
  static constexpr char ASSET_NAME[] = "SevenDayTarget";

  int id = 0, period = 0, day = 0, dayName = 0, pageId = 0, pageName = 0, pageType = 0, para1 = 0, para2 = 0;
  Cell para3, para4;

  void Load(const F::Cells* row) {
    ReadRow(row, id, period, day, dayName, pageId, pageName, pageType, para1, para2, para3, para4);
  }

  // The same column holds quests or rewards, as the page's kind says.
  const std::vector<int>& ListTaskId() const {
    return listTaskId_.Get([this] {
      auto ids = text::Ints(para3, '|', text::Bad::Skip);
      std::erase_if(ids, [](int id) { return id < 1; });
      return ids;
    });
  }
  const std::vector<Reward>& ListReward() const {
    return listReward_.Get([this] { return ReadEntries<Reward>(para3); });
  }

 private:
  Lazy<std::vector<int>> listTaskId_;
  Lazy<std::vector<Reward>> listReward_;
};

}  // namespace G
