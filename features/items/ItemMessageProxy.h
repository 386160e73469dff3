#pragma once

#include "features/items/ItemVO.h"
#include "framework/GameFacade.h"

namespace msg {
struct RoleEquipSlot;
struct RoleItem;
struct S2CDropItemInChannel;
struct S2CEquipMake;
struct S2CEquipSlot;
struct S2CEquipUp;
struct S2CItemList;
struct S2CItemRemove;
}  // namespace msg

namespace G {

// Brings the server's items into the store, and asks for equipment to be made and improved.
class ItemMessageProxy : public GameProxy {
 public:
  static constexpr int kAllItems = -1;

  static ItemMessageProxy& Instance() { return Module<ItemMessageProxy>(); }
  void Init() override;

  // None, and logged, for an item that the table lacks or a count below 0.
  static Ptr<ItemVO> NewItemVo(const msg::RoleItem& item);
  // A position with its level and gems, be it empty. None for position 0.
  static Ptr<ItemVO> buildEquipedData(const msg::RoleEquipSlot& slot);

  static void SendMade(int id);
  static void SendEquipUp(int id, int type, int idx);
  // Merges the stacks of one item in the bag, or those of all.
  static void ArrangeItem(int destItem);

  // As if bag and purse had just come: most pages are filled by them, whatever else they show.
  void AnnounceAll();

 private:
  void GetItemList(const msg::S2CItemList& list);
  void ItemRemove(const msg::S2CItemRemove& removal);
  void GetDropItemInChannel(const msg::S2CDropItemInChannel& drop);
  void GetEquipSlot(const msg::S2CEquipSlot& slots);
  void ResponseS2CEquipMake(const msg::S2CEquipMake& made);
  void ResponseS2CEquipUp(const msg::S2CEquipUp& upgrade);

  // What has just left its slot, and may come again in another.
  struct Departed {
    Ptr<ItemVO> item;
    float at = 0;
  };

  std::vector<Ptr<ItemVO>> Gained(const ItemList& items);
  static std::map<int, int> Counts();  // by item, wherever it lies
  static void TellGains(const std::map<int, int>& before);
  void Depart(const Ptr<ItemVO>& item);
  static void UpdateRedPoints();
  static void MergeStacks(const std::vector<Ptr<ItemVO>>& stacks, int most);

  std::vector<Departed> departed_;
  bool isBack_ = false;  // and the items haven't been told since
};

}  // namespace G
