/*
 * Reads a stone room from a config row and turns its packed columns into typed lists. Load stores
 * the raw cells; the list accessors parse them when asked and keep the results in Lazy members, so
 * Load has to come first and the returned references must not outlive the row. Attributes and
 * awards exist once per career and all go through Awards.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// What a number of collected fragments earns.
struct StoneRoomProgressReward {
  int condition = 0;
  int itemId = 0;
  int itemNum = 0;
};

// One row per stone room.
struct StoneroomPo {
  static constexpr char ASSET_NAME[] = "Stoneroom";

  int id = 0, name = 0;
  Cell roomIcon, roomSmallIcon, roomTitleIcon;
  int unlockTask = 0;
  Cell task;
  int challengeTask = 0;
  // The raw pointers here are borrowed, not owned. Their cells must stay alive after Load, because
  // the accessors parse them later.
  const F::Cells* lxChallengeAttr = nullptr;
  const F::Cells* txChallengeAttr = nullptr;
  const F::Cells* dcChallengeAttr = nullptr;
  const F::Cells* wlChallengeAttr = nullptr;
  const F::Cells* cyChallengeAttr = nullptr;
  const F::Cells* yfChallengeAttr = nullptr;
  const F::Cells* lxAward = nullptr;
  const F::Cells* txAward = nullptr;
  const F::Cells* dcAward = nullptr;
  const F::Cells* wlAward = nullptr;
  const F::Cells* cyAward = nullptr;
  const F::Cells* yfAward = nullptr;
  Cell fragment;
  const F::Cells* activeCost = nullptr;
  const F::Cells* progress = nullptr;
  int titleName = 0;
  Cell titlePic1, titlePic2;
  const F::Cells* lxAttr = nullptr;
  const F::Cells* txAttr = nullptr;
  const F::Cells* dcAttr = nullptr;
  const F::Cells* wlAttr = nullptr;
  const F::Cells* cyAttr = nullptr;
  const F::Cells* yfAttr = nullptr;

  void Load(const F::Cells* row) {
    ReadRow(row, id, name, roomIcon, roomSmallIcon, roomTitleIcon, unlockTask, task, challengeTask, lxChallengeAttr,
            txChallengeAttr, dcChallengeAttr, wlChallengeAttr, cyChallengeAttr, yfChallengeAttr, lxAward, txAward,
            dcAward, wlAward, cyAward, yfAward, fragment, activeCost, progress, titleName, titlePic1, titlePic2, lxAttr,
            txAttr, dcAttr, wlAttr, cyAttr, yfAttr);
  }

  // The accessor has a capital letter because the int column already takes name.
  LOCAL_TEXT(Name, name)

  const std::vector<int>& ListTask() const {
    return listTask_.Get([this] { return Ids(task); });
  }
  const std::vector<int>& ListFragment() const {
    return listFragment_.Get([this] { return Ids(fragment); });
  }
  const std::vector<StoneRoomProgressReward>& ListProgress() const {
    return listProgress_.Get([this] { return ReadEntries<StoneRoomProgressReward>(progress); });
  }
  const std::vector<ConsumptionVo>& ListActiveCost() const {
    return listActiveCost_.Get([this] { return ReadEntries<ConsumptionVo>(activeCost); });
  }

  // The attributes of the opened room, those of its challenge, and the challenge's rewards.
  const std::vector<AwardVo>& GetListAward(int career) const {
    return Awards(attributes_, career, lxAttr, txAttr, dcAttr, wlAttr, cyAttr, yfAttr);
  }
  const std::vector<AwardVo>& GetListChallengeAttribute(int career) const {
    return Awards(challengeAttributes_, career, lxChallengeAttr, txChallengeAttr, dcChallengeAttr, wlChallengeAttr,
                  cyChallengeAttr, yfChallengeAttr);
  }
  const std::vector<AwardVo>& GetListChallengeAward(int career) const {
    return Awards(challengeAwards_, career, lxAward, txAward, dcAward, wlAward, cyAward, yfAward);
  }

 private:
  using ForCareers = std::array<Lazy<std::vector<AwardVo>>, 6>;

  // Drops ids below 1, so 3|0|8 gives 3 and 8. The list can therefore be shorter than the cell,
  // and positions need not match.
  static std::vector<int> Ids(Cell text) {
    auto ids = text::Ints(text, '|', text::Bad::Skip);
    std::erase_if(ids, [](int id) { return id < 1; });
    return ids;
  }
  // career must be 1 to 6, because career - 1 indexes the six slots: career 3 uses slot 2. Callers
  // pass the columns in the order lx, tx, dc, wl, cy, yf, which must stay the same in all three.
  static const std::vector<AwardVo>& Awards(const ForCareers& lists, int career, const auto&... columns) {
    const F::Cells* column = ByCareer(career, columns...);
    return lists[career - 1].Get([&] { return ReadEntries<AwardVo>(column); });
  }

  Lazy<std::vector<int>> listTask_, listFragment_;
  Lazy<std::vector<StoneRoomProgressReward>> listProgress_;
  Lazy<std::vector<ConsumptionVo>> listActiveCost_;
  // Each kind of list has its own array, and each career its own slot, so a list parsed for one
  // career is not handed to another.
  ForCareers attributes_, challengeAttributes_, challengeAwards_;
};

}  // namespace G
