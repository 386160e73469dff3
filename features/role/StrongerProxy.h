#pragma once

#include <map>

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"

namespace msg {
struct S2CAllModulePower;
struct S2CModulePower;
}  // namespace msg

namespace G {

struct NewStrongPo;
struct StrongleveLPo;

// The modules of a role that give it power.
struct PowerType {
  enum : int {
    MARTIAL_ALL = 0,
    MERIDIAN = 1,
    MARTIAL = 2,
    WAIGONGCAOWEI = 3,
    CAREER_ALL = 100,
    TREASURE_ALL = 200,
    TITLE_ALL = 300,
    MINGPAN_ALL = 400,
    EQUIP_ALL = 500,
    EQUIP_GEM = 501,
    APPEARANCE_ALL = 600,
    APPEARANCE_TYPE_1 = 601,
    APPEARANCE_TYPE_2 = 602,
    APPEARANCE_TYPE_3 = 603,
    MOUNT_ALL = 700,
    MERIDIANS_ALL = 800,
    FOOD_ALL = 900,
    SHENGONG_ALL = 1000,
    INTERNALFORCE_ALL = 1100,
    STONEROOM_ALL = 1200,
    PET_ALL = 1300,
    LILIAN_ALL = 1400,
    STONEROOMTASK_ALL = 1500,
    WUXUESUIT_ALL = 1700,
    HUNSHI = 2100,
  };
};

// The power of each module as the server last told it, and how that compares with what the role's level calls for.
class StrongerProxy : public GameProxy, public IDataModel {
 public:
  using Entries = std::vector<Row<NewStrongPo>>;
  static constexpr int kPowerCategory = 1;  // the others hold hints

  static StrongerProxy& Instance() { return Module<StrongerProxy>(); }
  void Init() override;
  void Reset() override { _dicPower.clear(); }

  void RequestPower(int type) const;
  void RequestAllPower() const;
  std::int64_t GetPowerByType(int type) const;
  void SetPowerByType(int type, std::int64_t power) { _dicPower[type] = power; }

  // By the kind of an entry of the guide. An unknown kind has the largest number of both.
  std::int64_t GetPowerValueByType(int subType) const;
  static int GetPowerMaxByType(int subType);
  float GetPowerRate(int subType) const;
  static std::string GetPowerTypeDes(float rate);  // the verdict, in its colour

  static Entries GetListByType(int type);            // those whose feature is open
  static Entries GetListType();                      // the first row of each category that has such an entry
  static Entries GetListStrongerResource(int type);  // most stars first
  static int GetRecommendBattlePower();
  static int GetTotalPowerType();  // the role's rating, 1 to 6

 private:
  static const StrongleveLPo& OfLevel();
  void OnPower(const msg::S2CModulePower& reply);
  void OnAllPowers(const msg::S2CAllModulePower& reply);

  std::map<int, std::int64_t> _dicPower;
};

}  // namespace G
