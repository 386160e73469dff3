#pragma once

#include "config/TableIndex.h"
#include "config/records/WushuMeditationComposePo.h"
#include "config/records/WushuMeditationPo.h"
#include "framework/GameFacade.h"
#include "util/IdNumberVo.h"
#include "util/Lazy.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CRefreshWushu;
struct S2CWushuCompose;
struct S2CWushuMsgs;
struct WushuMsg;
}  // namespace msg

namespace G {

struct WushuMeditationLevelPo;

// The insights that the player owns, worn or in their own bag, and the rules of wearing, raising and composing them.
class WuYiProxy : public GameProxy, public IDataModel {
 public:
  using Insight = Ptr<msg::WushuMsg>;
  using Insights = std::vector<Insight>;
  using Recipe = Row<WushuMeditationComposePo>;
  enum class Function { Compose = 1, Advance = 2 };
  enum class Undoing { Split = 1, Resolve = 2 };
  static constexpr int kCorePos = 7;  // the last one; only it takes a profound insight
  static constexpr int kFilters = 5;  // white to orange

  static WuYiProxy& Instance() { return Module<WuYiProxy>(); }
  void Init() override;
  void Reset() override;

  // What the tip asks the compose tab to show: a recipe of that function for that insight, if it isn't 0.
  std::int64_t tipsWuYiId = 0;
  Function function = Function::Compose;

  // Each may be none.
  Insight GetWuYiById(std::int64_t id) const;
  Insight GetWuYiByPos(int pos) const;
  Insight GetEquipWuYiByItemId(int itemId) const;
  Row<WushuMeditationPo> GetWushuMeditationByItemId(int itemId) const { return _wushuMeditationDict.Find({itemId}); }
  static Row<WushuMeditationLevelPo> GetWushuMeditationLevelByLevel(int level);
  Recipe GetWushuMeditationComposeByItemId(int itemId) const { return _wushuMeditationComposeDict.Find({itemId}); }
  Recipe GetWushuMeditationComposeByMaterial(int itemId) const;  // of `function`

  const Insights& wuYiBagList() const { return _wuYiBagList; }  // the best first
  Insights GetBagWuYiByItemId(int itemId) const;
  static int SortResolveList(const Insight& a, const Insight& b);

  int GetOpenLevel(int posId) const;  // 0 for one that the parameter doesn't name
  bool CheckPosOpen(int posId) const;
  int CheckEquipPos(const Insight& insight, bool isShowTips) const;  // where it would go, or 0
  bool CanEquip(const Insight& insight) const { return CheckEquipPos(insight, false) > 0; }

  static int maxlevel();
  static constexpr int kPurple = 4;
  static int Powder();                                                  // what upgrades are paid with
  static std::optional<int> UpgradeCost(const msg::WushuMsg& insight);  // of its next level
  static int GetCostNumByLvQuality(int level, int quality);             // of all levels up to that one

  // Of an insight that is held.
  bool CanUpgrade(std::int64_t id) const;
  bool CanSplit(std::int64_t id) const;
  bool IsDouble(std::int64_t id) const;  // it has several attributes

  void SetSelectResolve(const std::array<bool, kFilters>& qualities) { filters_ = qualities; }
  Insights ResolveCandidates() const;
  Insights GetResolveList();  // the same, and selects those that the filters match, in place of all others
  void SelectWuYiResolve(std::int64_t id, bool isSelect);
  const std::vector<std::int64_t>& selectResolves() const { return _selectResolves; }

  static void C2SUpLevelWushu(std::int64_t wId);
  static void C2SEquipWushu(std::int64_t wId, int wPosId);
  static void C2SDownWushu(std::int64_t wId);
  static void C2SWushuCompose(int wItemId, std::int64_t wMaterial1Id, std::int64_t wMaterial2Id);
  static void C2SSplitWushu(Undoing wType, std::vector<std::int64_t> wIds);

 private:
  int PosFor(const msg::WushuMsg& insight) const;  // its rival's, else a free one, else 0
  static Cell CostsAt(int level, int quality);

  void OnAll(const msg::S2CWushuMsgs& all);
  void OnChanged(const msg::S2CRefreshWushu& change);
  void OnComposed(const msg::S2CWushuCompose& made);
  static void TellGain(int itemId);
  void setWuYiBagList();

  OrderedMap<std::int64_t, Insight> _wuYiDict;
  std::array<Insight, kCorePos> _wuYiPosDict;
  Insights _wuYiBagList;
  std::vector<std::int64_t> _selectResolves;
  std::array<bool, kFilters> filters_{};
  Lazy<std::vector<IdNumberVo>> openLevels_;
  TableIndex<WushuMeditationPo, &WushuMeditationPo::itemId> _wushuMeditationDict;
  TableIndex<WushuMeditationComposePo, &WushuMeditationComposePo::makeItem> _wushuMeditationComposeDict;
};

}  // namespace G
