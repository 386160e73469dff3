/*
 * Holds the state of the meridians and the cultivation level, and answers what can be opened,
 * raised or fitted with an art. Server messages are the source: handlers copy them into
 * dictJingMai, work out the next meridian to open, then notify the windows. The requests at the
 * C2S methods change nothing locally; their effect shows when an answer arrives. The red-point
 * questions are computed afresh from this state, the config tables, the bag and the other proxies.
 */
#include "features/cultivation/JingMaiProxy.h"

#include "config/define/CommonEnum.h"
#include "config/records/MeridiansLevelPo.h"
#include "config/records/MeridiansPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/WuXueLevelPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueVo.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Cultivation.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

void JingMaiProxy::Init() {
  On(&JingMaiProxy::OnMeridians);
  On(&JingMaiProxy::OnOpened);
  On(&JingMaiProxy::OnLevelled);
  On(&JingMaiProxy::OnBrokenThrough);
  On(&JingMaiProxy::OnMeridian);
  On(&JingMaiProxy::OnCultivation);
  On(&JingMaiProxy::OnArtPlaced);
  On(&JingMaiProxy::OnArtTaken);
  // Creates the meridians before any message can arrive, since the handlers only fill existing
  // entries and setCurJingMaiId expects all of them.
  Reset();
  DataModelManager::RegisterDataModel(this);
}

void JingMaiProxy::LoadCompleted() {
  for (const auto row : All<MeridiansLevelPo>()) {
    _maxRank = std::max(_maxRank, row->rank);
    // Only a grade's first level supplies its limit, and try_emplace keeps the first one if the
    // table repeats it.
    if (row->level == 1) DicBreakLevel.try_emplace(row->rank, row->limitLevel);
  }
  for (const auto item : All<NewItemPo>()) {
    // Appended without clearing, so this is meant to run once.
    if (item->subType == CommonEnum::PropSubType::neiliMedic) _neiLiItemPoList.push_back(item);
  }
}

void JingMaiProxy::Reset() {
  for (int id = 1; id <= kMeridians; ++id) dictJingMai.Set(id, New<JingMaiVo>(id));
  selectJingmaiId = 0;
  // Level 0 means "not told yet", which keeps the first sync after a reset from being celebrated
  // as a rise.
  XiuWeiLevel = 0;
}

int JingMaiProxy::CurMaxNeiLiBonus() const { return CurMaxNeiLi + DragonTowerProxy::Instance().BonusMaxNeiLi; }

void JingMaiProxy::SyncXiuWeiLevel(int xiuwei, int xiuWeiLevel) {
  XiuWei = xiuwei;
  // Must compare before the new level is stored. From 0 to 5 is silent, 5 to 6 is announced, 6 to
  // 6 is not.
  if (XiuWeiLevel > 0 && XiuWeiLevel < xiuWeiLevel) SendNotification(NotificationConstant::SHOW_XIU_WEI_UPDATE_SUCCESS);
  XiuWeiLevel = xiuWeiLevel;
  SendNotification(NotificationConstant::UPDATE_XIUWEI_LEVEL);
  if (const auto hero = SceneController::CurrentHero()) hero->SetWuXueLevel(XiuWeiLevel, true);
  const auto level = Find<WuXueLevelPo>(XiuWeiLevel);
  // A level that the table lacks gives a cap of 0.
  CurMaxNeiLi = level ? level->internalForceLimit : 0;
}

std::vector<Row<WuXueLevelPo>> JingMaiProxy::GetWuxueRanks() {
  std::vector<Row<WuXueLevelPo>> ranks;
  for (const auto level : All<WuXueLevelPo>()) {
    // A rank is a distinct quality, and its first row in table order represents it: qualities 1,
    // 1, 2, 2 yield the first and third rows.
    if (std::ranges::count(ranks, level->quality, &WuXueLevelPo::quality) == 0) ranks.push_back(level);
  }
  return ranks;
}

std::vector<Row<NewItemPo>> JingMaiProxy::GetNeiLiItemList() const {
  std::vector<Row<NewItemPo>> medicines;
  // These come from the table, whether or not the player owns them.
  std::ranges::copy_if(_neiLiItemPoList, std::back_inserter(medicines), &IsAlwaysOnOffer);
  constexpr int kSubType = static_cast<int>(CommonEnum::PropSubType::neiliMedic);
  for (const auto& stack : ItemProxy::Instance()->getParcelItemBySubType(kSubType)) {
    const auto medicine = Find<NewItemPo>(stack->itemId);
    // Skips what the first part already listed. If A is always on offer and the bag holds stacks
    // of A, B and B, the result is A, B, B.
    if (!IsAlwaysOnOffer(medicine)) medicines.push_back(medicine);
  }
  return medicines;
}

int JingMaiProxy::getRankMaxLevel(int rank) {
  int highest = INT_MIN;
  for (const auto row : All<MeridiansLevelPo>()) {
    if (row->rank == rank) highest = std::max(highest, row->level);
  }
  return highest;
}

Row<MeridiansLevelPo> JingMaiProxy::GetMeridiansPoRank(int rank) {
  // Takes the first match in table order, so it is the grade's lowest level only while the rows
  // are sorted by level.
  return FirstWhere(All<MeridiansLevelPo>(), [&](const auto& row) { return row->rank == rank; });
}

Row<MeridiansLevelPo> JingMaiProxy::getMeridiansLevelPo(int rank, int level) {
  return FirstWhere(All<MeridiansLevelPo>(), [&](const auto& row) { return row->rank == rank && row->level == level; });
}

Row<MeridiansPo> JingMaiProxy::NextToOpen() const {
  const auto* meridian = dictJingMai.Find(CurJingMaiId);
  // The open test is needed because CurJingMaiId stays on the last meridian when all are open.
  // Before the first message it is INT_MAX, which finds nothing.
  return meridian && !(*meridian)->IsOpen() ? Find<MeridiansPo>(CurJingMaiId) : nullptr;
}

int JingMaiProxy::curOpenJingMaiValue() const {
  const auto next = NextToOpen();
  if (!next) return 0;
  const auto [item, needed] = next->CostVo();
  const int owned = ItemProxy::Instance()->GetParcelItemNumByID(item);
  // Owning 3 of 4 gives 75. Owning 10 of 4 would give 250 and is cut to 100, because
  // isCanOpenJingMai tests for exactly 100.
  return std::min(kWhole, ToInt(static_cast<float>(owned) / static_cast<float>(needed) * kWhole));
}

bool JingMaiProxy::isCanLearnJingMai() const {
  const auto next = NextToOpen();
  return next && ItemProxy::Instance()->GetParcelItemNumByID(next->CostVo().itemId) >= 1;
}

bool JingMaiProxy::GetIsAssembleSameTypeWuxue(int baseId, int jingMaiId) const {
  return std::ranges::any_of(dictJingMai | std::views::values, [&](const Ptr<JingMaiVo>& meridian) {
    // Ids start at 1, so the default 0 for jingMaiId excludes no meridian.
    return meridian->id != jingMaiId && meridian->IsOpen() && meridian->wuxueVo &&
           meridian->wuxueVo->baseWuXueId == baseId;
  });
}

int JingMaiProxy::GetWuXueNumByStar(int starLv) const {
  return static_cast<int>(std::ranges::count_if(dictJingMai | std::views::values, [&](const Ptr<JingMaiVo>& meridian) {
    return meridian->wuxueVo && meridian->wuxueVo->UnderstandLv >= starLv;
  }));
}

// What earns the red point depends on the step: materials before the last act of a break-through,
// inner power for a level-up. Closed meridians and those at Submit or Challenge never earn it.
bool JingMaiProxy::isShowRedJingMaiItem(const Ptr<JingMaiVo>& vo) const {
  const auto level = getMeridiansLevelPo(vo->grade, vo->level);
  if (!level) return false;
  if (vo->step == JingMaiStep::FinishBreak) return OwnsBreakMaterials(*level);
  if (vo->step != JingMaiStep::Upgrade) return false;
  // At the top level of a grade there is nothing to pay here, only a further grade to reach: with
  // 5 as the highest grade, a full grade 3 shows red and a full grade 5 does not.
  if (vo->level >= getRankMaxLevel(vo->grade)) return vo->grade < _maxRank;
  return YunGongProxy::Instance().NeiLi() >= level->CostVo().itemCount;
}

bool JingMaiProxy::HasBetterArt(const JingMaiVo& meridian) const {
  // The test of wuxueVo comes first because WantsArt also accepts arts for an empty meridian,
  // which is not an improvement on anything.
  return meridian.wuxueVo && std::ranges::any_of(WuXueProxy::Instance().neigongWuXueList,
                                                 [&](const Ptr<WuXueVo>& art) { return WantsArt(meridian, art); });
}

bool JingMaiProxy::isShowRedJingMai() const {
  return std::ranges::any_of(dictJingMai | std::views::values,
                             [this](const Ptr<JingMaiVo>& meridian) { return isShowRedJingMaiItem(meridian); });
}

// Unlike HasBetterArt, this also counts arts that could fill an open, empty meridian.
bool JingMaiProxy::isShowRedNeiGongAssembleBag() const {
  return std::ranges::any_of(WuXueProxy::Instance().neigongWuXueList, [this](const Ptr<WuXueVo>& art) {
    return std::ranges::any_of(dictJingMai | std::views::values,
                               [&](const Ptr<JingMaiVo>& meridian) { return WantsArt(*meridian, art); });
  });
}

bool JingMaiProxy::isShowRedXiuWei() const {
  const auto next = Find<WuXueLevelPo>(XiuWeiLevel + 1);
  // At the last level there is no next row, so the answer is false however many points are left.
  return next && XiuWei >= next->point;
}

void JingMaiProxy::C2SOPenMeridian() { Send(msg::C2SOPenMeridian{}); }

void JingMaiProxy::C2SMeridianUplevel(int mid) { Send(msg::C2SMeridianUplevel{.id = mid}); }

void JingMaiProxy::C2SMeridianBreak(int mid, BreakAction mstep) {
  // The numbers of BreakAction go to the server as they are, so they must not be renumbered. They
  // are not the values of JingMaiStep.
  Send(msg::C2SMeridianBreak{.id = mid, .step = static_cast<int>(mstep)});
}

void JingMaiProxy::C2SAddSkillInMeridian(std::int64_t uId) const {
  // A window must have set selectJingmaiId first; after a reset it is 0, which is no meridian's
  // id.
  Send(msg::C2SAddSkillInMeridian{.meridianId = selectJingmaiId, .id = uId});
}

void JingMaiProxy::C2SDownSkillInMeridian(int mid) { Send(msg::C2SDownSkillInMeridian{.meridianId = mid}); }

void JingMaiProxy::C2SUpXiuwei() { Send(msg::C2SUpXiuwei{}); }

bool JingMaiProxy::IsAlwaysOnOffer(Row<NewItemPo> medicine) { return medicine->useValue3 == 1; }

bool JingMaiProxy::OwnsBreakMaterials(const MeridiansLevelPo& level) {
  // A row without both costs counts as not affordable, and the test must precede reading them.
  if (level.breakStep2.Empty() || level.breakStep4.Empty()) return false;
  const ConsumptionVo &submitted = level.BreakStep2Vo(), &last = level.BreakStep4Vo();
  // The two costs lie in different stores: the submitted one is counted in resource points, the
  // last one in items of the bag.
  return ResourcePointProxy::Instance()->getPoint(submitted.itemId) >= submitted.itemCount &&
         ItemProxy::Instance()->GetParcelItemNumByID(last.itemId) >= last.itemCount;
}

// To fill it, or as a better copy of the one that it holds.
bool JingMaiProxy::WantsArt(const JingMaiVo& meridian, const Ptr<WuXueVo>& art) const {
  const auto& placed = meridian.wuxueVo;
  // A negative result means that the art sorts before the placed one. Only copies of the same base
  // art are compared, so a different art never counts as better.
  if (placed) return art->baseWuXueId == placed->baseWuXueId && WuXueVo::Sort(art, placed) < 0;
  // An empty meridian takes only an art that no other open meridian holds.
  return meridian.IsOpen() && !GetIsAssembleSameTypeWuxue(art->baseWuXueId, meridian.id);
}

// Answers null for an id outside the entries made by Reset, so callers must test the result.
Ptr<JingMaiVo> JingMaiProxy::NamedMeridian(int id) const {
  if (const auto* meridian = dictJingMai.Find(id)) return *meridian;
  DebugUtil::log(Format("no meridian {0}", id), DebugUtil::ERROR);
  return {};
}

void JingMaiProxy::setJingMaiData(const msg::S2CMeridianInfo& info) {
  const auto meridian = NamedMeridian(info.id);
  if (!meridian) return;
  meridian->grade = info.grade;
  meridian->level = info.level;
  meridian->step = static_cast<JingMaiStep>(info.step);
  // A message without an art empties the meridian, since each message gives its whole state.
  meridian->wuxueVo = info.martialSkillMsg ? WuXueProxy::Instance().CreateWuXueVo(*info.martialSkillMsg) : nullptr;
}

void JingMaiProxy::setCurJingMaiId() {
  // Finds the lowest closed meridian: with 1 to 3 open it stops at 4, and with all open it stays
  // at 8.
  CurJingMaiId = 1;
  while (CurJingMaiId < kMeridians && dictJingMai.At(CurJingMaiId)->IsOpen()) ++CurJingMaiId;
}

void JingMaiProxy::OnMeridian(const msg::S2CMeridianInfo& info) {
  // The state and the next meridian must both be current before the windows are told to redraw.
  setJingMaiData(info);
  setCurJingMaiId();
  SendNotification(NotificationConstant::UPDATE_JINGMAI_ITEM, info.id);
  SendNotification(NotificationConstant::UPDATE_NEIGONGASSEMBLE_VIEW);
}

void JingMaiProxy::OnMeridians(const msg::S2CMeridianInfos& all) {
  for (const auto& info : all.infos) setJingMaiData(info);
  // Once is enough after the whole batch. Meridians that the message does not name keep their
  // state.
  setCurJingMaiId();
  SendNotification(NotificationConstant::UPDATE_NEIGONGASSEMBLE_VIEW);
}

// The window that plays the opening reserves the gain tips itself: without it, nobody would free them.
void JingMaiProxy::OnOpened(const msg::S2COPenMeridian& opened) {
  SendNotification(NotificationConstant::PLAY_WUXUETUOMAI_VIEW, opened.meridianId);
}

// Announces success only; grade, level and step change through setJingMaiData. The same holds for
// OnBrokenThrough.
void JingMaiProxy::OnLevelled(const msg::S2CMeridianUplevel& levelled) {
  SendNotification(NotificationConstant::SUCCESS_UPGRADE_BREAK, levelled.id);
}

void JingMaiProxy::OnBrokenThrough(const msg::S2CMeridianBreak& broken) {
  SendNotification(NotificationConstant::SUCCESS_JINGMAI_BREAK, broken.id);
}

void JingMaiProxy::OnCultivation(const msg::S2CXiuWeiFrist& cultivation) {
  SyncXiuWeiLevel(cultivation.nowPoint, cultivation.levelId);
}

// The art itself comes with the meridian's next state.
void JingMaiProxy::OnArtPlaced(const msg::S2CAddSkillInMeridian&) {
  SendNotification(NotificationConstant::UPDATE_NEIGONGASSEMBLE_VIEW);
}

void JingMaiProxy::OnArtTaken(const msg::S2CDownSkillInMeridian& taken) {
  // Taking an art out is applied here at once, unlike placing one.
  if (const auto meridian = NamedMeridian(taken.meridianId)) meridian->wuxueVo = nullptr;
  SendNotification(NotificationConstant::UPDATE_NEIGONGASSEMBLE_VIEW);
}

}  // namespace G
