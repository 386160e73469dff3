#pragma once

#include <array>

#include "config/TableIndex.h"
#include "config/records/MountsStarPo.h"
#include "features/mounts/HorseVO.h"
#include "framework/GameFacade.h"

namespace msg {
struct S2CDressList;
struct S2CMountHorse;
struct S2CMountHorsemanship;
struct S2CMountHorsemanshipUp;
struct S2CMountMaster;
struct S2CMountMasterUp;
}  // namespace msg

namespace G {

// The player's mounts: the collection, the grades, the horsemanship and the masteries, as the server last sent them.
class HorseProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kRatedClan = 1;  // whose rates give the power of stars and grades
  static constexpr int kMasteries = 8;
  using Horses = std::vector<Ptr<HorseVO>>;
  using Grades = std::vector<Ptr<HorseGradeSelectVO>>;
  using Masteries = std::array<HorseMasterSelectVO, kMasteries>;

  static HorseProxy& Instance() { return Module<HorseProxy>(); }
  void Init() override;
  void Reset() override;

  bool inHorseRoom = false;      // the mounts' window is open
  bool IsLastPageGrade = false;  // its model is that of the selected grade, not of the selected mount

  // Riding.
  int GetLastHorseId() const { return _lastHorseId; }
  void SetLastHorseId(int id) { _lastHorseId = id; }
  static bool IsHorse(bool isTip);  // whether the hero may ride now
  static void RequestGetOn(int horseId);
  static void RequestGetOn1(int horseId);  // whatever the scene says
  static void RequestGetOff() { RequestGetOn1(0); }
  static void RequestGetOffSkin() { RequestGetOn1(-1); }
  void OnUnlockNewHorse(int dressId);

  // The collection. It is empty until the first list of dresses; look-ups give none for what it lacks.
  Horses GetListHorse() const;  // as it is shown
  Ptr<HorseVO> GetHorseById(int horseId) const;
  Ptr<HorseVO> GetHorseByResourceId(int resourceId);
  Ptr<HorseVO> GetMyHorse();
  Ptr<HorseVO> GetMyHorseSkin();
  Ptr<HorseVO> GetMyHorseOrSkin();
  Ptr<HorseVO> GetSelectedFashiondHorse() const { return GetHorseById(selectedHorse_); }
  void SetSelect(int horseId) { selectedHorse_ = horseId; }
  void SetDefaultSelect();
  void SetActiveState(int id, int lockState);
  int GetRankLimit() const;      // of the horsemanship, as the active mounts allow
  int GetMasterLvLimit() const;  // the same for the masteries
  static void GetHorseInfo();
  void RequestActivate(int horseId) const;
  void RequestActivateByItemId(int itemId) const;
  void FirstHorseCheck(int itemId) const;  // the very first mount activates itself
  void RequestHorseStar(int dress) const;
  Row<MountsStarPo> StarRow(int horseId, int star) const { return starRows_.Find({horseId, star}); }

  // Horsemanship.
  const HorseSkillVO& GetHorseSkill() const { return _horseSkill; }
  void RequestSkillInfo();
  void RequestLvUp() const;

  // Grades. Their levels are the rows of "MountsStairs", counted through.
  int HorseGradeLevel = 1;
  int GradeExp = 0;    // gathered within the level
  int SelectCost = 0;  // the item picked on the page
  const Grades& ListHorseGradeSelect();
  Ptr<HorseGradeSelectVO> GetCurActiveHorse();  // the highest that is owned, or none
  int GetActiveHorse();                         // its dress, or 0
  Ptr<HorseGradeSelectVO> GetSelectedGradedHorse() const;
  void SetHorseGradeSelected(int grade) { selectedGrade_ = grade; }
  void SetDefaultSelectGrade();
  void ResetGradeActiveState();
  void SetHorseGradeActive(int grade);  // that one alone
  void SetGradeHorseActive(int dressId, int isActive);
  static int TopLevel();
  bool IsGradeMaxLevel() const { return HorseGradeLevel >= TopLevel(); }
  static int GetGradeExpByLv(int lv);  // needed to leave it
  int GetCurExp() const;
  std::vector<IdNumberVo> GetUpgradeOwn() const;  // the items that feed the level, with the counts held
  int GetRequestCost(int itemId, int resourceType) const;
  // What of those items completes the level; empty when all of them don't.
  std::vector<IdNumberVo> GetRequestCost(const std::vector<IdNumberVo>& held, int resourceType) const;
  void AddGradeExp(int exp);  // and the levels that it completes
  static void RequestHorseUpgrade(const std::vector<IdNumberVo>& upgradeCost);
  static void RequestHorseUpgrade();

  // Masteries.
  const Masteries& GetListMaster() const { return _listMaster; }
  static int GetMaxMasterLv();
  int GetMasterPower() const;
  void RequestMasterList();
  void RequestMaster(int pos) const;

  // Red points.
  bool CanHorseActive() const;
  bool CanHorseLvUp() const;
  bool CanHorseMaster() const;
  bool IsShowRedPointOfHorseGrade() const;
  static void UpdateRedPoint();
  static void UpdateRedPoint(int itemId);

 private:
  static constexpr int kSkillUp = 1, kGradeUp = 3;  // kinds of rise on the wire

  static Masteries FreshMasteries();
  static void Refuse(const char* text);
  void InitHorse();
  int SumOverActive(int DressPo::*column) const;
  int MissingExp(int resourceType) const;
  void SetGrade(int grade, int subLv);
  void ShowNewGrade();
  void SetListMaster(int pos, int lv);

  void ResponseS2CDressList(const msg::S2CDressList& dresses);
  void ResponseS2CMountHorse(const msg::S2CMountHorse& last);
  void ResponseS2CMountHorseManship(const msg::S2CMountHorsemanship& state);
  void ResponseS2CMountHorsemanshipUp(const msg::S2CMountHorsemanshipUp& risen);
  void ResponseS2CMountMaster(const msg::S2CMountMaster& levels);
  void ResponseS2CMountMasterUp(const msg::S2CMountMasterUp& risen);

  int _lastHorseId = 0;
  Horses horses_;  // in the order of their stars' table
  TableIndex<MountsStarPo, &MountsStarPo::mountsId, &MountsStarPo::starlevel> starRows_;
  HorseSkillVO _horseSkill;
  Grades grades_;
  Masteries _listMaster = FreshMasteries();
  int selectedHorse_ = 0, selectedGrade_ = 0;
};

}  // namespace G
