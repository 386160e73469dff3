/*
 * Holds the player's insights by id in _wuYiDict and derives the rest from it: the worn array, the
 * sorted bag and the pruned resolve selection. The server's messages change the dictionary and
 * then call setWuYiBagList, which rebuilds those and announces the change. The C2S methods just
 * send a request, so nothing here moves until the answer comes in through OnAll or OnChanged. The
 * questions in between combine this state with the config tables and the role's level, and mostly
 * expect an insight that is held.
 */
#include "features/cultivation/WuYiProxy.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/WushuMeditationLevelPo.h"
#include "features/cultivation/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Cultivation.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"

namespace G {

static int QualityOfInsight(const msg::WushuMsg& insight) { return Find<NewItemPo>(insight.itemId)->quality; }

void WuYiProxy::Init() {
  On(&WuYiProxy::OnAll);
  On(&WuYiProxy::OnChanged);
  On(&WuYiProxy::OnComposed);
  DataModelManager::RegisterDataModel(this);
}

// Filters, `function` and tipsWuYiId keep their values, and no notification goes out.
void WuYiProxy::Reset() {
  _wuYiDict.clear();
  _wuYiPosDict = {};
  _wuYiBagList.clear();
  _selectResolves.clear();
}

WuYiProxy::Insight WuYiProxy::GetWuYiById(std::int64_t id) const {
  const Insight* held = _wuYiDict.Find(id);
  return held ? *held : nullptr;
}

// Positions count from 1, so position 7 is the last element of the array.
WuYiProxy::Insight WuYiProxy::GetWuYiByPos(int pos) const { return At1(_wuYiPosDict, pos, Insight()); }

WuYiProxy::Insight WuYiProxy::GetEquipWuYiByItemId(int itemId) const {
  // A free position is a null entry, hence the test before the item is read.
  return FirstWhere(_wuYiPosDict, [itemId](const Insight& worn) { return worn && worn->itemId == itemId; });
}

WuYiProxy::Recipe WuYiProxy::GetWushuMeditationComposeByMaterial(int itemId) const {
  // The outer loop goes over the materials, so a match as first material beats any match as
  // second. If recipe 1 has the item second and recipe 2 has it first, recipe 2 is returned.
  for (const auto material : {&WushuMeditationComposePo::material1, &WushuMeditationComposePo::material2}) {
    for (const Recipe recipe : All<WushuMeditationComposePo>()) {
      if (Function{recipe->function} != function) continue;
      if (ReadEntry<IdNumberVo>((*recipe).*material).id == itemId) return recipe;
    }
  }
  return {};
}

WuYiProxy::Insights WuYiProxy::GetBagWuYiByItemId(int itemId) const {
  return Where(_wuYiBagList, [itemId](const Insight& insight) { return insight->itemId == itemId; });
}

// Negative puts a first. Quality falls and subType rises: qualities 5 and 3 give 3 - 5 = -2, so
// the 5 leads. An item without a row goes behind those that have one, and two such items tie.
int WuYiProxy::SortResolveList(const Insight& a, const Insight& b) {
  const auto first = Find<NewItemPo>(a->itemId), second = Find<NewItemPo>(b->itemId);
  if (!first || !second) return bool(second) - bool(first);  // one unknown item must not cost the whole bag
  return first->quality != second->quality ? second->quality - first->quality : first->subType - second->subType;
}

int WuYiProxy::GetOpenLevel(int posId) const {
  constexpr int kOpenLevels = 599;
  const auto& levels = openLevels_.Get([] { return ReadEntries<IdNumberVo>(Cell(Param(kOpenLevels))); });
  return FirstWhere(levels, [posId](const IdNumberVo& position) { return position.id == posId; }).num;
}

// A position that the parameter leaves out needs level 0 and therefore counts as open.
bool WuYiProxy::CheckPosOpen(int posId) const { return MyRole().level >= GetOpenLevel(posId); }

int WuYiProxy::CheckEquipPos(const Insight& insight, bool isShowTips) const {
  const auto refuse = [](bool aloud, int tip) {
    if (aloud) Tip(tip);
    return 0;
  };
  const int pos = PosFor(*insight);
  if (pos == 0) return refuse(isShowTips, 22200064);
  // PosFor has already skipped closed positions for ordinary insights, so just the core position
  // can fail here. This tip is shown whatever isShowTips says.
  if (!CheckPosOpen(pos)) return refuse(true, 21800767);
  const auto rival = GetWuYiByPos(pos);
  // The newcomer must be strictly better: against a worn quality of 4, another 4 is refused and a
  // 5 passes.
  if (rival && QualityOfInsight(*rival) >= QualityOfInsight(*insight)) return refuse(isShowTips, 22200063);
  return pos;
}

// A core insight gets its position even while that is closed; CheckEquipPos tests this afterwards.
// Any other goes where an insight with the same identificationCode is worn, so that no code is
// worn twice, and otherwise to the lowest free position. With 1 free and the same code at 3, the
// result is 3, which is why a free position is remembered and not returned at once.
int WuYiProxy::PosFor(const msg::WushuMsg& insight) const {
  const int kind = Find<NewItemPo>(insight.itemId)->subType;
  if (kind == CommonEnum::PropSubType::AoYi) return kCorePos;
  if (kind != CommonEnum::PropSubType::WuYi) return 0;
  const int code = GetWushuMeditationByItemId(insight.itemId)->identificationCode;
  int firstFree = 0;
  for (int pos = 1; pos < kCorePos; ++pos) {
    if (!CheckPosOpen(pos)) continue;
    const auto worn = GetWuYiByPos(pos);
    if (worn && GetWushuMeditationByItemId(worn->itemId)->identificationCode == code) return pos;
    if (!worn && firstFree == 0) firstFree = pos;
  }
  return firstFree;
}

Row<WushuMeditationLevelPo> WuYiProxy::GetWushuMeditationLevelByLevel(int level) {
  return Find<WushuMeditationLevelPo>(level);
}

// The number of rows is the top level as long as the table has one row for each level, starting at
// 1.
int WuYiProxy::maxlevel() { return static_cast<int>(All<WushuMeditationLevelPo>().size()); }

int WuYiProxy::Powder() { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::TRANQUIL_POWDER); }

// The row of a level prices the step from it to the next, with one column for each quality:
// quality 4 reads costItem4. A level without a row, or a quality outside 1 to 6, gives an empty
// cell.
Cell WuYiProxy::CostsAt(int level, int quality) {
  const auto row = GetWushuMeditationLevelByLevel(level);
  if (!row) return {};
  const std::array costs{row->costItem1, row->costItem2, row->costItem3,
                         row->costItem4, row->costItem5, row->costItem6};
  return At1(costs, quality, Cell());
}

std::optional<int> WuYiProxy::UpgradeCost(const msg::WushuMsg& insight) {
  const auto costs = ReadEntries<IdNumberVo>(CostsAt(insight.level, QualityOfInsight(insight)));
  if (costs.empty()) return {};
  return costs.front().num;
}

// Adds up the steps already taken. Level 4 sums the rows 1, 2 and 3, and level 1 costs 0. The
// bound keeps a level above the table from asking for rows past the last one.
int WuYiProxy::GetCostNumByLvQuality(int level, int quality) {
  int sum = 0;
  for (int passed = 1; passed < std::min(level, maxlevel() + 1); ++passed) {
    for (const auto& cost : ReadEntries<IdNumberVo>(CostsAt(passed, quality))) sum += cost.num;
  }
  return sum;
}

bool WuYiProxy::CanUpgrade(std::int64_t id) const {
  const auto insight = GetWuYiById(id);
  const auto cost = UpgradeCost(*insight);
  // The level is tested apart from the cost, so a price in the top row doesn't allow a further
  // upgrade. No price at all also means no.
  return insight->level < maxlevel() && cost && Powder() >= *cost;
}

// Splitting undoes the recipe that makes this item, so there must be one and it must name both
// materials.
bool WuYiProxy::CanSplit(std::int64_t id) const {
  const auto recipe = GetWushuMeditationComposeByItemId(GetWuYiById(id)->itemId);
  return recipe && !recipe->material1.Empty() && !recipe->material2.Empty();
}

bool WuYiProxy::IsDouble(std::int64_t id) const {
  const auto row = GetWushuMeditationByItemId(GetWuYiById(id)->itemId);
  return row && ReadEntries<IdNumberVo>(row->basicValue).size() > 1;
}

WuYiProxy::Insights WuYiProxy::ResolveCandidates() const {
  // An item without a row in the meditation table counts as not double and stays a candidate.
  return Where(_wuYiBagList, [this](const Insight& insight) { return !IsDouble(insight->id); });
}

// Filters are indexed by quality from 1, so quality 1 reads the first. A quality above kFilters
// matches none and is left for the player to select by hand. No notification is sent, unlike in
// SelectWuYiResolve.
WuYiProxy::Insights WuYiProxy::GetResolveList() {
  const auto candidates = ResolveCandidates();
  _selectResolves.clear();
  for (const auto& insight : candidates) {
    if (At1(filters_, QualityOfInsight(*insight), false)) _selectResolves.push_back(insight->id);
  }
  return candidates;
}

// An id is kept once at most, however often it is selected. The notification goes out even if
// nothing changed.
void WuYiProxy::SelectWuYiResolve(std::int64_t id, bool isSelect) {
  if (!isSelect) {
    std::erase(_selectResolves, id);
  } else if (std::ranges::count(_selectResolves, id) == 0) {
    _selectResolves.push_back(id);
  }
  SendNotification(NotificationConstant::SELECT_WUYI_RESOLVE);
}

void WuYiProxy::C2SUpLevelWushu(std::int64_t wId) { Send(msg::C2SUpLevelWushu{.id = wId}); }

void WuYiProxy::C2SEquipWushu(std::int64_t wId, int wPosId) { Send(msg::C2SEquipWushu{.id = wId, .posId = wPosId}); }

void WuYiProxy::C2SDownWushu(std::int64_t wId) { Send(msg::C2SDownWushu{.id = wId}); }

void WuYiProxy::C2SWushuCompose(int wItemId, std::int64_t wMaterial1Id, std::int64_t wMaterial2Id) {
  Send(msg::C2SWushuCompose{.itemId = wItemId, .material1Id = wMaterial1Id, .material2Id = wMaterial2Id});
}

void WuYiProxy::C2SSplitWushu(Undoing wType, std::vector<std::int64_t> wIds) {
  // The enum's numbers go to the server as they are, so they can't be renumbered here alone.
  Send(msg::C2SSplitWushu{.type = static_cast<int>(wType), .id = std::move(wIds)});
}

void WuYiProxy::OnAll(const msg::S2CWushuMsgs& all) {
  _wuYiDict.clear();
  // These are new objects: an Insight that someone kept from before no longer follows the
  // dictionary.
  for (const auto& insight : all.wushuMsg) _wuYiDict.Set(insight.id, New<msg::WushuMsg>(insight));
  setWuYiBagList();
}

void WuYiProxy::OnChanged(const msg::S2CRefreshWushu& change) {
  constexpr int kAdded = 1, kChanged = 2, kRemoved = 3;
  const Insight told = change.wushuMsg;
  if (change.type == kAdded) {
    _wuYiDict.Set(told->id, told);
    TellGain(told->itemId);
  } else if (change.type == kChanged) {
    // Writes into the held object, so those who keep a pointer to it see the new values. A change
    // to an unknown id is ignored.
    if (const auto held = GetWuYiById(told->id)) *held = *told;
  } else if (change.type == kRemoved) {
    _wuYiDict.Remove(told->id);
  }
  setWuYiBagList();
}

void WuYiProxy::OnComposed(const msg::S2CWushuCompose& made) {
  SendNotification(NotificationConstant::SHOW_WUYI_COMPOSE_EFFECT, made.itemId);
}

void WuYiProxy::TellGain(int itemId) {
  const auto item = Find<NewItemPo>(itemId);
  if (item) Tip(21801640, 1, ColorUtil::GetColorStringByQualityBlack(item->name().Text(), item->quality));
}

// Must follow each change of _wuYiDict, or the bag and the worn positions go stale.
void WuYiProxy::setWuYiBagList() {
  _wuYiBagList.clear();
  _wuYiPosDict = {};
  for (const auto& [id, insight] : _wuYiDict) {
    // Position 0 means the bag. A number outside 0 to kCorePos lands in neither list, though the
    // insight can still be found by id.
    if (insight->posId == 0) _wuYiBagList.push_back(insight);
    if (insight->posId >= 1 && insight->posId <= kCorePos) At1(_wuYiPosDict, insight->posId) = insight;
  }
  StableSort(_wuYiBagList, SortResolveList);
  // An insight that is gone or now worn must not stay selected, or its id could be sent off to be
  // resolved. The notification comes last, when all lists agree.
  std::erase_if(_selectResolves, [this](std::int64_t id) {
    const auto insight = GetWuYiById(id);
    return !insight || insight->posId != 0;
  });
  SendNotification(NotificationConstant::UPDATE_WUYI_VIEW);
}

}  // namespace G
