#pragma once

#include "config/define/DressType.h"
#include "features/appearance/TreasurePointVO.h"
#include "framework/EmberFacade.h"
#include "util/Cell.h"

namespace G {

struct DressPo;
struct IdNumberVo2;

// One dress that the player owns.
struct DressVO {
  int dressId = 0;
  int dressState = 0;      // above 0 while it is worn
  int dressLockState = 0;  // above 0: unlocked
  int deadLine = 0;        // in server seconds
  int star = 0;
  Row<DressPo> po;  // none for a dress that the table lacks

  bool IsTimeLimited() const { return dressLockState == 1 || dressLockState == 2; }
};

// The models that the player wears.
struct DressNow {
  int modelAvatar = 0, horseId = 0, wingAvatar = 0, weaponAvatar = 0;
  bool fromback = false;  // the server has answered a change of dress
};

// The player's dresses and treasure points. The list comes through the mounts' model.
class DressViewProxy : public ModelProxy {
 public:
  using Dresses = std::vector<Ptr<DressVO>>;

  static Ref<DressViewProxy> Instance() { return EmberFacade::Proxy<DressViewProxy>(); }
  DressViewProxy() : ModelProxy("DressViewProxy") {}
  void Reset() override;

  TreasurePointVO treasurePoint;
  DressNow dressNow;
  bool isChooseOnHorse = false;  // a mount is chosen to ride
  // Of the dress window, for the hero and the camera.
  bool m_isViewOpen = false, clickHorse = false;
  int m_dressType = DressType::kFashion;
  bool CheckIfCanChangeZoom() const { return !m_isViewOpen || m_dressType != DressType::kMount; }

  // Look-ups give none, or nothing, for what isn't owned.
  const Dresses& getDressList() const { return dataList; }
  Dresses getDressList(int id) const;                    // its group
  std::map<int, Dresses> getDataByType(int type) const;  // by group
  Ptr<DressVO> getDressByID(int id) const;
  Ptr<DressVO> getDressVoByType(int type) const;  // the one that is worn
  Row<DressPo> getDressPoByResourceId(int resId) const;
  bool checkOpenDress(int id) const;
  static int getHorse();
  static int getHorseResourceId();

  // What the server says.
  void putData(const Dresses& dresses, bool isClear);
  void SetWorn(int id, bool worn);
  void dressOn(int idOn, int idOff);
  void checkUnlockInfo();  // puts all that is worn on the hero

  // Requests. `term` is the time that is bought.
  void LevelUpTreasurePoint();
  static void unlockDress(int dressId, int term);
  static void reFeeDress(int dressId, int term);
  static void DressOn(int dressId);
  static void UnDress(int dressId);
  static void GetCurrentDressInfo();

  bool CheckDressIfCanLevelUp() const;

  // Of costs in the form "kind|id|count,…". Items are the entries of kind 1, but for copper.
  static bool checkContainItem(Cell cost);     // the bag holds enough of the first item
  static bool checkOnlyItem(Cell cost);        // all entries are of kind 1
  static bool checkOnlyItemEnough(Cell cost);  // they are, and the first one is short
  static std::string getItemId(Cell cost);
  static int getMoneyCount(Cell cost);
  static bool getMoneyEnough(Cell cost);
  static int getItemCount(int itemId);

  // What conditions of unlocking ask for.
  static int getAllEquipLevel() { return 0; }
  static int getWeaponLevel() { return 0; }
  static int getGemAllLevel();
  static int getConditionWeaponCount(Cell condition);  // "kind|least level|least quality|…"

 private:
  static constexpr int kItemCost = 1;

  static Ptr<IdNumberVo2> FirstCost(Cell cost, bool ofCopper);
  static void NoteMountOwned();
  void Wear(const DressPo& dress);

  Dresses dataList;  // in the server's order
};

}  // namespace G
