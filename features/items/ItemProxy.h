#pragma once

#include <bitset>

#include "config/define/CommonEnum.h"
#include "features/items/ItemVO.h"
#include "framework/EmberFacade.h"

namespace G {

struct ChuanjiabaoPo;

// All items that the player owns, by slot and by container, and all that is asked of the server about them.
// The lists of the containers are the store's own: a window may sort them, nobody else adds or removes.
class ItemProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "ItemProxy";
  static constexpr int kNoSlot = -100;

  // Each has a thousand slots: the bag up to 1000, the soul stones from 5001.
  enum class Container { Bag, TempBag, Warehouse, Worn, WaitRedeem, SoulStones };
  static Container ContainerOf(int index);
  static bool IsItemVoInParcel(const Ptr<ItemVO>& itemVo) { return ContainerOf(itemVo->index) == Container::Bag; }

  static Ref<ItemProxy> Instance() { return EmberFacade::Proxy<ItemProxy>(); }
  ItemProxy();
  void Reset() override;

  bool IsRefresh = true;                      // off while the server makes many changes to the bag
  int bagNumNoVip = 0, storeBagNum = 0;       // opened cells of the bag and the warehouse
  int openCount = 0, wareHouseOpenCount = 0;  // rows bought
  int comSuccess = 0;

  // What the windows of the bag and the warehouse show.
  ItemList BagitemList, ParcelitemList, WarehouseList;
  int BagTotalCount = 0, parcelTotalCount = 0, warehouseTotalCount = 0;
  CommonEnum::ParcelType Bagtype{}, WareHousetype{};

  // What the server says.
  void UpateItem(const ItemList& mitemList);
  void DeleteItem(int index);
  void ClearItems();  // before a full list, whose update announces it
  void GetItem(int index, int itemCount, bool recruits = true);
  static void UseritemResponse(bool result, int targetItemId);

  // In any container; of several stacks, the first that came.
  Ptr<ItemVO> GetItemByIndex(int index) const;
  Ptr<ItemVO> GetItemById(int id) const;
  int GetIndexByID(int id) const;  // or kNoSlot

  // For a window that has kept a record: the present one of that item, or none.
  Ptr<ItemVO> Unmoved(const Ptr<ItemVO>& kept) const;  // in the same slot
  Ptr<ItemVO> Follow(const Ptr<ItemVO>& kept) const;   // there, or anywhere in the bag
  static bool IsAlike(const ItemVO& a, const ItemVO& b);

  // In the bag.
  Ptr<ItemVO> GetParcelItemVOByID(int id) const;
  ItemList GetParcelItemVOListByID(int id) const;  // none when no container holds the item
  int GetParcelItemNumByID(int id) const;          // of a currency, the balance
  ItemList getParcelItemBySubType(int subType) const;
  ItemList getChatShowItemList() const;  // what is worn, then the bag

  const ItemList& GetParcelItemList() const { return Items(Container::Bag); }
  ItemList GetparcelItemListByType(int type) const;  // none unless the tab is 1 to 3
  const ItemList& getTempBagitemList() const { return Items(Container::TempBag); }
  const ItemList& GetWarehoursitemList() const { return Items(Container::Warehouse); }
  const ItemList& GetWaitRedeemitemList() const { return Items(Container::WaitRedeem); }

  // Room.
  int bagNum() const;
  bool canPutinBackpack(bool isTip) const { return canPutinBackpack(1, isTip); }
  bool canPutinBackpack(int number, bool isTip) const;
  bool getCanUnlockCell(bool showAlert) const;
  bool getCanUnlockWarehouseCell() const;
  bool CanMerge(int itemId) const;

  // Equipment, gems and soul stones.
  const ItemList& getRoleEquip() const { return Items(Container::Worn); }
  bool getRoleEquipById(int id) const;
  Ptr<ItemVO> getRoleEquipByType(int type) const;
  ItemList getParcelEquip() const;
  const ItemList& getEquip_SoulStoneList() const { return Items(Container::SoulStones); }
  ItemList getSoulStonList(int position) const;
  ItemList getParcelCanUseGemstone(int gemType) const;  // 0: of any colour
  bool PowerUp(const Ptr<ItemVO>& itemvo) const;
  // Gives an heirloom the attributes of the role's combat style and level. False when the table has none.
  bool getCJBItemVo(const Ptr<ItemVO>& vo);
  static int HeirloomLevel();

  // An item as a link of the chat carries it. Another player wrote the text: none when it is no known item.
  static std::string toJasonStrByItemVo(const Ptr<ItemVO>& itemVo);
  static Ptr<ItemVO> toItemVoByJson(std::string_view jsonStr);

  // Uses the item, or opens the feature that consumes its kind.
  static void SendUseItem(const UserItemVo& useritemvo);
  static void useItem(const UserItemVo& useritemvo);  // whatever its kind
  static void CheckAndUse(int itemID, int openId, const std::function<void(int)>& action);
  static void useTreasureMap(int itemId);

  static void SendDeleteItem(int index);
  static void SendSellItem(int index);
  static void SendMergeItem(int index);
  static void SendBreakItem(const std::vector<int>& list);
  static void SendItemAllbreak(CommonEnum::SellOrDecomposeType type);
  static void SetItemAuto(CommonEnum::SellOrDecomposeType type, bool toggle);
  static void SendItemEquip(int index);
  static void SendItemUnEquip(int index);
  static void SendItemLock(int index);
  static void SendItemUnLock(int index);
  static void SendInWareHouse(int index);
  static void SendRemoveWareHouse(int index);
  static void SendTempBagPackGetAll();
  static void SendSortItem();
  static void SendSortWareHouseItem();
  static void SendOpenBagNum();
  static void SendOpenWareHouseNum();
  static void RandomMosterAward(int id, int aid);

 private:
  static constexpr int kContainers = 6, kTabs = 3;

  const ItemList& Items(Container container) const { return containers_.at(static_cast<int>(container)); }
  ItemList TabOf(const Ptr<ItemVO>& item) const;  // none outside the bag
  std::span<const Ptr<ItemVO>> StacksOf(int id) const;
  ItemList InBag(const std::function<bool(const ItemVO&)>& wanted) const;
  static int RowsForSale();

  void File(const Ptr<ItemVO>& item);
  void Unfile(const Ptr<ItemVO>& item);
  static void AddOrUpdateItem(std::vector<Ptr<ItemVO>>& list, const Ptr<ItemVO>& old, const Ptr<ItemVO>& itemVo);
  void UnfileById(const Ptr<ItemVO>& item);
  void Mark(const Ptr<ItemVO>& item);
  void AnnounceChanges();
  void AnnounceRemoval(const Ptr<ItemVO>& item) const;
  static void RecruitIfRoom(const ItemVO& item);
  void initCJB();

  std::array<ItemList, kContainers> containers_;
  std::array<ItemList, kTabs> tabs_;
  std::unordered_map<int, Ptr<ItemVO>> bySlot_;
  std::unordered_map<int, std::vector<Ptr<ItemVO>>> byId_;      // never an empty list
  std::bitset<kContainers> changed_;                            // and not yet announced
  int changedPosition_ = 0;                                     // of the last worn item among them
  std::map<std::array<int, 3>, Row<ChuanjiabaoPo>> heirlooms_;  // by item, combat style and level
};

}  // namespace G
