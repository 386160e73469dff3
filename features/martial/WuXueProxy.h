#pragma once

#include "features/martial/WuXueVo.h"
#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct MartialSkillMsg;
struct S2CMartialAchievement;
struct S2CMartialAlert;
struct S2CMartialBag;
struct S2CMartialBagFrist;
struct S2CMartialReduction;
struct S2CMartialRefresh;
struct S2CMartialResolveStatus;
}  // namespace msg

namespace G {

struct ConsumptionVo;
struct WuXueAchievementPo;
struct WuXueUnderstandPo;

// What one level of understanding brings, and how far away it is.
struct WuXueStarAttribute {
  enum class State { Reached, Next, Later };

  State state = State::Reached;
  std::string desc;
};

// The martial-art books that the player owns, as the server last sent them, and the rules and texts of books.
class WuXueProxy : public GameProxy, public IDataModel {
 public:
  using Book = Ptr<WuXueVo>;
  using Books = std::vector<Book>;
  using BookIds = std::vector<std::int64_t>;
  using Levels = OrderedMap<int, Row<WuXueUnderstandPo>>;
  using Attributes = OrderedMap<int, int>;

  // The study levels that one level of understanding opens.
  struct StudyStage {
    int stepLv = 0, stepMaxLv = 0;  // done, and in all
    bool isOpen = false;            // else the next step is to understand
  };

  static constexpr int MAX_NUM_WUXUE_BAG = 300;
  static constexpr int WuXueStudyRedPoint = 100401, WuXueUnderstandRedPoint = 100402;
  static constexpr std::array kAttributeIds{6, 9, 10};  // most health, inner damage, inner defence

  static WuXueProxy& Instance() { return Module<WuXueProxy>(); }
  void Init() override;
  void LoadCompleted() override { DicWuXueIllustrated(); }
  void Reset() override { missed_.clear(); }  // every login brings all books

  // A window may sort these lists; nobody else adds or removes.
  Books wuXueBagList, waigongWuXueList, neigongWuXueList;  // all, the outer and the inner arts
  Books wuXueResolveList;                                  // not understood at all
  Books wuXueRestoreLis;                                   // understood more than once
  OrderedMap<std::int64_t, Book> dicWuXueVo;
  BookIds selectResolveIds;  // ticked on the bag page
  bool isAutoResolve = false;

  // The master totals, with the row reached and the next one; each may be none.
  int sumStar = 0, sumXiuWei = 0;
  Row<WuXueAchievementPo> curStarPo, nextStarPo, curXiuWeiPo, nextXiuWeiPo;
  // The row that a total has reached, and the first that takes as much or more.
  static Row<WuXueAchievementPo> getStarWuXueAchievementPo(int para);
  static Row<WuXueAchievementPo> getXiuWeiWuXueAchievementPo(int para);

  // The tables, by base art and by school. The inner arts stand behind the last school.
  const OrderedMap<int, Levels>& DicWuXueUnderstandPo() const;
  const Levels& UnderstandRows(int baseId) const;  // empty for an unknown art
  Row<WuXueUnderstandPo> UnderstandRow(int baseId, int level) const;
  const OrderedMap<int, std::vector<int>>& DicWuXueIllustrated();

  // None for an unknown item; in the bag also for an id that is there. `frist`: not new, so the chat is silent.
  Book CreateWuXueVo(const msg::MartialSkillMsg& data) const;
  Book WuXueBagAdd(const msg::MartialSkillMsg& data, bool frist, const Book& known = {});
  // Bring a book's skills to its level of understanding.
  void CreateSkills(const Book& book) const;
  void CreateWaiGongSkillPo(const Book& vo) const;
  void CreateNeiGongSkillPo(const Book& vo) const;
  Row<NewSkillPo> SkillAt(Row<NewItemPo> po, int understandLv) const;
  std::vector<Row<PassiveSkillPo>> PassiveSkillsAt(Row<NewItemPo> po, int understandLv) const;
  // Offers a new outer art for an empty slot.
  static void WuXueQuickUse(const Book& vo);

  // The arts in the skill slots, then those in the meridians. The bag may still list them.
  static Books WornArts();
  static bool IsWorn(std::int64_t uId);

  // Material for understanding, without what is worn or already chosen.
  Books GetWuxueListById(int baseWuxueId, const BookIds& selectedList = {}) const;  // untouched copies
  Books GetOneStarWuxueList(const BookIds& selectedList) const;
  // The chosen ones first, copies of the item `wuxueId` last.
  static int Sort(const Book& a, const Book& b, const BookIds& list, int wuxueId);

  static void C2SMartialBag();                   // the server sends it unasked at the login
  static void C2SMartialResolve(BookIds books);  // nothing without a book
  static void C2SMartialReduction(std::int64_t wId);
  static void C2SMartialResolveStatus(bool bStatus);

  // What the server would allow now.
  bool CheckCanStudy(const Book& wuXueVo) const;  // whether or not its stage is open
  StudyStage StudyStageOf(int baseId, int studyLv, int understandLv) const;
  StudyStage StudyStageOf(const Book& vo) const { return StudyStageOf(vo->baseWuXueId, vo->studyLv, vo->UnderstandLv); }
  bool CheckIsStudy(const Book& wuXueVo) const { return StudyStageOf(wuXueVo).isOpen; }
  bool CheckCanUnderstand(const Book& wuXueVo) const;
  bool CanGrow(const Book& vo) const { return CheckIsStudy(vo) ? CheckCanStudy(vo) : CheckCanUnderstand(vo); }
  bool NeiGongCanEquip() const;
  bool NeiGongCanEquip(int id) const;  // into that meridian
  Books GetNeiGongWuXueList() const;   // for the selected meridian, best first

  // The red points of the arts in the meridians: worked out now, and as last stored.
  bool GetNeiGongWuXueStudyRedPoint() const;
  bool GetNeiGongWuXueUnderstandRedPoint() const;
  void RefreshWuXueStudyRedPoint() { SetRedPoint(WuXueStudyRedPoint, GetNeiGongWuXueStudyRedPoint()); }
  void RefreshWuXueUnderstandRedPoint() { SetRedPoint(WuXueUnderstandRedPoint, GetNeiGongWuXueUnderstandRedPoint()); }
  void SetRedPoint(int pointId, bool show);  // raises for another id than the two
  bool isShowRedWuXueStudy() const { return DicRedPoint.At(WuXueStudyRedPoint); }
  bool isShowRedWuXueUnderstand() const { return DicRedPoint.At(WuXueUnderstandRedPoint); }
  bool WuXueStudyUnderstandAssemblyRed() const;
  static bool isShowRedWuXueBag() { return false; }  // nothing in the bag page waits for the player

  // What an art does. An item tells it at the levels that it comes with. Empty when a row is missing.
  static std::string GetMaetialEffectDes(const Book& vo);
  std::string GetMaetialEffectDes(Row<NewItemPo> po) const;
  std::string GetWaiGongMaetialEffectDes(Row<NewItemPo> po) const;
  std::string GetNeiGongMaetialEffectDes(Row<NewItemPo> po) const;
  static std::string GetWaiGongEffectDes(Row<NewSkillPo> skillPo, int studyLv);
  static std::string GetNeiGongEffectDes(Row<PassiveSkillPo> po);
  static std::string StudyLevelText(int studyLv);

  // In the order of `kAttributeIds`.
  Attributes GetRepairAttribute(const Book& vo) const;
  Attributes GetRepairAttribute(Row<NewItemPo> itemPo, int studyLv, int understandLv) const;
  static Attributes GetNextLevelRepairAttribute(int studyLv);  // the gain; empty at the first and the last level

  // What understanding brings, by the book's item.
  std::vector<WuXueStarAttribute> GetStarAttributes(int wuXueId, int understandLv) const;
  std::vector<std::string> GetStarAttributeStr(int wuXueId, int understandLv) const;  // reached, from level 2 on
  std::string GetNextStarAttributeStrDes(int wuxueId, int understandLv) const;
  std::vector<Row<WuXueUnderstandPo>> GetWuXueUnderstandPo(const Book& vo) const;  // reached, from level 1 on
  std::string UnderstandLevelToQuality(int level) const;

 private:
  enum class Change { Added = 1, Grown = 2, Gone = 3 };
  enum class Master { Star = 1, XiuWei = 2 };

  void OnBag(const msg::S2CMartialBag& bag);
  void OnFirstBag(const msg::S2CMartialBagFrist& bag);
  void OnRestored(const msg::S2CMartialReduction&) {}  // the book itself changes by a refresh
  void OnRefresh(const msg::S2CMartialRefresh& refresh);
  void OnMasters(const msg::S2CMartialAchievement& masters);
  void OnAutoResolve(const msg::S2CMartialResolveStatus& resolve);
  void OnAlert(const msg::S2CMartialAlert& alert);

  void Rebuild(const std::vector<msg::MartialSkillMsg>& books);
  void Gain(const msg::MartialSkillMsg& data);
  void Grow(const msg::MartialSkillMsg& data);
  void Lose(std::int64_t id);
  void ListByStars(const Book& book);
  std::array<Books*, 5> Lists();
  void RefreshUnderstandPoints();
  static std::pair<Row<WuXueAchievementPo>, Row<WuXueAchievementPo>> MasterRows(Master master, int total);
  Books Unchosen(const BookIds& chosen, const std::function<bool(const WuXueVo&)>& wanted) const;

  bool AnyPlacedArt(bool (WuXueProxy::*test)(const Book&) const) const;

  OrderedMap<int, bool> DicRedPoint{{WuXueStudyRedPoint, false}, {WuXueUnderstandRedPoint, false}};
  mutable OrderedMap<int, Levels> understandRows_;  // built on first use
  OrderedMap<int, std::vector<int>> illustrated_;
  BookIds missed_;  // came as the line went
};

}  // namespace G
