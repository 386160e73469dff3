#pragma once

#include <map>

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/IdNumberVo.h"
#include "util/OrderedMap.h"

namespace msg {
struct RoleSoulStone;
struct S2CSoulStoneList;
struct S2CSoulStoneRemove;
struct S2CSoulStoneSlotList;
}  // namespace msg

namespace G {

struct NewStoneBasicPo;

// The stones of one kind, as the pictorial book shows them.
struct HunShiPictorialBook {
  int type = 0;
  std::vector<Row<NewStoneBasicPo>> stoneBasicPos;
};

// The player's soul stones, in the eight holes and in their bag. The stones of suits are `SoulStoneProxy`'s.
class HunShiProxy : public GameProxy, public IDataModel {
 public:
  using Stone = Ptr<msg::RoleSoulStone>;
  using Stones = std::vector<Stone>;
  using Kind = Row<NewStoneBasicPo>;
  using Attributes = std::vector<IdNumberVo>;
  static constexpr int kHoles = 8, kLeastRareQuality = 5;

  static HunShiProxy& Instance() { return Module<HunShiProxy>(); }
  void Init() override;
  void Reset() override;

  std::map<int, Stone> equipHunShi, bagHunShi;  // by hole, and by place in the bag
  std::vector<int> soulList;                    // the holes that are unlocked
  Stones decomposeSelectList;
  Stone maxPowerStone;  // the one last recommended

  // A chain is one kind in one quality, level by level.
  static Kind KindOf(const Stone& stone);
  static std::vector<Kind> GetBasicPoList(Kind po);
  static Kind GetNextSoulStoneBasicPo(Kind po);
  static Attributes GetStoneAttr(Kind po);
  static int GetHunShiPower(const Attributes& attrItems);
  static int BasePower(Kind po);      // of the first of its chain
  static Stones Sort(Stones stones);  // the best first
  static std::vector<HunShiPictorialBook> PictorialBook();

  static std::optional<int> LayerOfHole(int index);  // the floor of the dragon cave that unlocks it
  static bool Unlock(int index);                     // that floor is cleared
  bool IsUnlocked(int index) const;
  Stone Inlaid(int index) const;
  // What may take the place of that stone, or with 0 fill an empty hole: no kind is inlaid twice.
  Stones GetRoleSoulStone(std::int64_t id) const { return Sort(Candidates(id)); }
  bool hasSoulStoneByType(int type, int quality) const;
  Attributes GetFightAttr() const;
  bool IsPicked(const Stone& stone) const;
  int GetBreakDownNum() const;
  static int GetSoulBagMaxCount();
  bool IsCanAddInSoulStoneBag(int number) const;

  bool HoleEuqip(int index) const;
  bool HoleReplace(int index) const;
  bool HoleLevelUp(int index) const;
  bool HasHint(int index) const { return HoleEuqip(index) || HoleReplace(index) || HoleLevelUp(index); }
  bool InlayIsRedPoint() const;
  static void UpdateRedPoints();

  static void SendSoulStoneSortBag();
  static void SendSoulStoneSlotUnlock(int index);
  static void SendSoulStoneUp(std::vector<std::int64_t> ids);
  static void SendSoulStoneBreakDown(std::vector<std::int64_t> ids);
  static void SendSoulStoneEquip(std::int64_t id, int index);  // 0: into the bag
  static void SendSoulStoneBuy(int id, int num);
  static void SendSoulStoneDrop(int num);

 private:
  void OnSlots(const msg::S2CSoulStoneSlotList& slots);
  void OnStones(const msg::S2CSoulStoneList& list);
  void OnRemoved(const msg::S2CSoulStoneRemove& removed);
  Stones Candidates(std::int64_t id) const;  // the same in the order of the bag
  void OnStonesChanged();

  OrderedMap<std::int64_t, Stone> allHunShiList;
  bool isFrist = true;
};

}  // namespace G
