#pragma once

#include "config/TableIndex.h"
#include "config/records/WuXueSuitPo.h"
#include "framework/GameFacade.h"

namespace msg {
struct S2CWuxueSuit;
struct S2CWuxueSuitActiveUp;
struct S2CWuxueSuitReset;
}  // namespace msg

namespace G {

struct WuXueSuitVo {
  int type = 0, subType = 0, pos = 0;  // all from 1
  int rank = 0;                        // 0: not activated
};

// What a position asks for a rank, beside what the player has of it.
struct WuXueSuitDemand {
  static constexpr int kOuterArts = 101, kInnerArts = 102;

  int kind = 0, count = 0, stars = 0, placed = 0;  // so many placed arts of so many stars
  int itemId = 0, cost = 0, owned = 0;

  static WuXueSuitDemand Of(const WuXueSuitPo& row, int pos);
  bool IsMet() const { return placed >= count && owned >= cost; }
};

// The ranks of the sixteen positions of the martial suits, as the server last sent them.
class WuXueSuitProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kTypes = 2, kSubTypes = 2, kPositions = 4;
  using Ranks = std::array<int, kPositions>;

  static WuXueSuitProxy& Instance() { return Module<WuXueSuitProxy>(); }
  void Init() override;
  void Reset() override { ranks_ = {}; }

  std::optional<WuXueSuitVo> getSuitVo(int type, int subType, int pos) const;
  int getSuitRank(int type, int subType, int pos) const;  // 0 for what is no position
  Row<WuXueSuitPo> getSuitPo(int type, int subType, int rank) const { return _dictPo.Find({type, subType, rank}); }

  static bool IsOpen(int type);  // by the role's level

  // What could be raised now.
  bool isShowRedPos(int type, int subType, int pos, int rank) const;
  bool isShowTypeRed(int type) const;
  bool isShowRed() const;

  static void C2SWuxueSuitActiveUp(int wType, int wSubType, int wPos);
  static void C2SWuxueSuitReset(int wType, int wSubType, int wPos);

 private:
  void OnS2CWuxueSuit(const msg::S2CWuxueSuit& all);
  void OnS2CWuxueSuitActiveUp(const msg::S2CWuxueSuitActiveUp& raised);
  void OnS2CWuxueSuitReset(const msg::S2CWuxueSuitReset& reset);
  void Change(const WuXueSuitVo& position);

  std::array<std::array<Ranks, kSubTypes>, kTypes> ranks_{};
  TableIndex<WuXueSuitPo, &WuXueSuitPo::type, &WuXueSuitPo::subType, &WuXueSuitPo::rank> _dictPo;
};

}  // namespace G
