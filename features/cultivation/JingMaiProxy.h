#pragma once

#include <climits>
#include <map>

#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CAddSkillInMeridian;
struct S2CDownSkillInMeridian;
struct S2CMeridianBreak;
struct S2CMeridianInfo;
struct S2CMeridianInfos;
struct S2CMeridianUplevel;
struct S2COPenMeridian;
struct S2CXiuWeiFrist;
}  // namespace msg

namespace G {

struct MeridiansLevelPo;
struct MeridiansPo;
struct NewItemPo;
struct WuXueLevelPo;
struct WuXueVo;

enum class JingMaiStep { NoOpen = -1, Upgrade = 0, Submit = 1, Challenge = 2, FinishBreak = 3 };

// One meridian. Once open, it is the place of an inner art.
struct JingMaiVo {
  int id = 0, grade = 0, level = 0;
  JingMaiStep step = JingMaiStep::NoOpen;
  Ptr<WuXueVo> wuxueVo;

  bool IsOpen() const { return step != JingMaiStep::NoOpen; }
};

// The role's eight meridians and its cultivation, as the server last sent them.
class JingMaiProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kMeridians = 8;
  enum class BreakAction { Start = 1, Submit = 2, Finish = 4 };

  static JingMaiProxy& Instance() { return Module<JingMaiProxy>(); }
  void Init() override;
  void LoadCompleted() override;
  void Reset() override;

  OrderedMap<int, Ptr<JingMaiVo>> dictJingMai;  // by id, from 1
  int selectJingmaiId = 0;                      // as the windows last chose
  int CurJingMaiId = INT_MAX;                   // the next to open, or the last when all are open
  std::map<int, int> DicBreakLevel;             // the role level that a grade's break-through asks

  int XiuWei = 0, XiuWeiLevel = 0;  // cultivation: points and level
  int CurMaxNeiLi = 0;              // the level's cap on inner power
  int CurMaxNeiLiBonus() const;     // with what the dragon tower adds
  void SyncXiuWeiLevel(int xiuwei, int xiuWeiLevel);
  static std::vector<Row<WuXueLevelPo>> GetWuxueRanks();  // the first level of each rank
  // The medicines for inner power that are always on offer, then one for each stack of the others in the bag.
  std::vector<Row<NewItemPo>> GetNeiLiItemList() const;

  // Grades and their levels. The highest of nothing is INT_MIN.
  int maxRank() const { return _maxRank; }
  static int getRankMaxLevel(int rank);
  static Row<MeridiansLevelPo> GetMeridiansPoRank(int rank);  // the first level
  static Row<MeridiansLevelPo> getMeridiansLevelPo(int rank, int level);

  Row<MeridiansPo> NextToOpen() const;  // none when all are open
  // How much of its cost the player owns.
  int curOpenJingMaiValue() const;  // in percent, 100 at most
  bool isCanOpenJingMai() const { return curOpenJingMaiValue() == kWhole; }
  bool isCanLearnJingMai() const;  // any of it

  // Whether an open meridian, other than the named one, holds that art.
  bool GetIsAssembleSameTypeWuxue(int baseId, int jingMaiId = 0) const;
  int GetWuXueNumByStar(int starLv) const;  // placed arts with so many stars or more

  bool isShowRedJingMaiItem(const Ptr<JingMaiVo>& vo) const;
  bool HasBetterArt(const JingMaiVo& meridian) const;  // the bag has a better copy of the one that it holds
  bool isShowRedJingMai() const;
  bool IsShowJingMaiRedPoint() const { return (isCanOpenJingMai() && isCanLearnJingMai()) || isShowRedJingMai(); }
  bool isShowRedNeiGongAssembleBag() const;
  bool isShowRedXiuWei() const;

  static void C2SOPenMeridian();
  static void C2SMeridianUplevel(int mid);
  static void C2SMeridianBreak(int mid, BreakAction mstep);
  void C2SAddSkillInMeridian(std::int64_t uId) const;  // into the selected meridian
  static void C2SDownSkillInMeridian(int mid);
  static void C2SUpXiuwei();

 private:
  static constexpr int kWhole = 100;

  static bool IsAlwaysOnOffer(Row<NewItemPo> medicine);
  static bool OwnsBreakMaterials(const MeridiansLevelPo& level);
  bool WantsArt(const JingMaiVo& meridian, const Ptr<WuXueVo>& art) const;
  Ptr<JingMaiVo> NamedMeridian(int id) const;
  void setJingMaiData(const msg::S2CMeridianInfo& info);
  void setCurJingMaiId();

  void OnMeridian(const msg::S2CMeridianInfo& info);
  void OnMeridians(const msg::S2CMeridianInfos& all);
  void OnOpened(const msg::S2COPenMeridian& opened);
  void OnLevelled(const msg::S2CMeridianUplevel& levelled);
  void OnBrokenThrough(const msg::S2CMeridianBreak& broken);
  void OnCultivation(const msg::S2CXiuWeiFrist& cultivation);
  void OnArtPlaced(const msg::S2CAddSkillInMeridian& placed);
  void OnArtTaken(const msg::S2CDownSkillInMeridian& taken);

  std::vector<Row<NewItemPo>> _neiLiItemPoList;
  int _maxRank = INT_MIN;
};

}  // namespace G
