/*
 * Holds one handbook per type and lays what the server reports over entries built from the config.
 * Nothing exists until the first list arrives: OnS2CIllustrationList then calls BuildHandbooks and
 * fills in experience, levels, stars and statuses. Until that moment, and again after Reset, the
 * lookups by type find no handbook and answer with an empty list, false or 0. Every later list
 * changes the same entry objects in place, then tells the views how much has grown and has the red
 * points checked again.
 */
#include "features/bag/HandbookProxy.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/DressPo.h"
#include "config/records/IllustratedHandbookLevelPo.h"
#include "config/records/IllustratedHandbookPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewPetPo.h"
#include "features/bag/BagNotes.h"
#include "features/equipment/PowerProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Bag.h"
#include "ui/helpers/Localized.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

void HandbookProxy::Init() {
  On(&HandbookProxy::OnS2CIllustrationList);
  DataModelManager::RegisterDataModel(this);
}

Ptr<RoleIllustrationVo> HandbookProxy::FindHandbook(int type) const { return ValueOr(dictHandbook, type); }

std::vector<Ptr<IllustratedHandbookVo>> HandbookProxy::getHandbookList(int type) const {
  const auto handbook = FindHandbook(type);
  if (!handbook) return {};
  auto entries = Where(ValuesOf(handbook->dict), [](const auto& entry) { return IsForOwnClan(*entry->po); });
  // Quality 3 with id 12 gives 3012 and comes before quality 2 with id 900, which gives 2900.
  // Quality is sure to decide only while the ids differ by less than 1000.
  std::ranges::stable_sort(entries, std::greater(),
                           [](const auto& entry) { return entry->quality * 1000 + entry->templateId; });
  return entries;
}

// Filters by clan as getHandbookList does, so that a dot isn't lit for an entry the player can't
// find in the list.
bool HandbookProxy::IsShowRed(int type) const {
  const auto handbook = FindHandbook(type);
  return handbook && std::ranges::any_of(ValuesOf(handbook->dict), [](const auto& entry) {
           return entry->status == IllustratedHandbookVo::kRaisable && IsForOwnClan(*entry->po);
         });
}

// Looks are made for a clan, or for all.
bool HandbookProxy::IsForOwnClan(const IllustratedHandbookPo& po) {
  return !HandbookType::IsAppearance(po.type) || po.career == 0 || po.career == MyRole().clan;
}

int HandbookProxy::PowerNow(int type) const {
  const auto handbook = FindHandbook(type);
  return handbook ? PowerOf(getHandbookLevelPo(type, handbook->lv)) : 0;
}

// PowerNow hands the result to PowerOf unchecked, because that takes an empty row as 0.
Row<IllustratedHandbookLevelPo> HandbookProxy::getHandbookLevelPo(int type, int level) {
  return FirstWhere(All<IllustratedHandbookLevelPo>(),
                    [=](const auto& row) { return row->type == type && row->level == level; });
}

OrderedMap<int, int> HandbookProxy::getUseValue(Cell useValue) {
  OrderedMap<int, int> bonuses;
  for (const auto& [id, value] : ReadEntries<IdNumberVo>(useValue)) bonuses.Set(id, value);
  return bonuses;
}

int HandbookProxy::PowerOf(Row<IllustratedHandbookLevelPo> level) {
  return level ? ToInt(Round(PowerProxy::getHandbookPower(getUseValue(level->useValue)))) : 0;
}

std::string HandbookProxy::getHandbookName(int type) {
  // In the order of HandbookType, which counts from 1: POE has the first name, WING the fifth. The
  // fallback 0 becomes an empty string.
  constexpr std::array kNames{21801591, 12900003, 19911090, 19911091, 19911092};
  const int name = At1(kNames, type, 0);
  return name != 0 ? Localized(name) : "";
}

void HandbookProxy::C2SIllustrationList(int mType) { Send(msg::C2SIllustrationList{.type = mType}); }
void HandbookProxy::C2SIllustrationRefresh(int tId) { Send(msg::C2SIllustrationRefresh{.templateId = tId}); }

// What the list doesn't name keeps its values. The first one is no growth.
void HandbookProxy::OnS2CIllustrationList(const msg::S2CIllustrationList& list) {
  // Has to be read before the handbooks are built, since an empty map is the only sign of a first
  // list.
  const bool isFirst = dictHandbook.empty();
  if (isFirst) BuildHandbooks();
  auto growth = HandbookGrowth::None;
  for (const auto& news : list.illustration) {
    const auto handbook = FindHandbook(news.type);
    if (!handbook) continue;
    // The exchange stores the new value and compares the old one in a single step. The level is
    // tested second because experience starts over with it: going from level 2 with 80 to level 3
    // with 10 is no gain of experience, yet gives Level.
    if (std::exchange(handbook->exp, news.exp) < news.exp) growth = HandbookGrowth::Exp;
    if (std::exchange(handbook->lv, news.lv) < news.lv) growth = HandbookGrowth::Level;
    for (const auto& fragment : news.frag) {
      const auto* entry = handbook->dict.Find(fragment.templateId);
      if (!entry) continue;
      (*entry)->star = fragment.star;
      (*entry)->status = fragment.status;
    }
  }
  // Sent after the whole list is taken over, so that listeners read the new state. On the first
  // list each value rises from 0, which would look like growth.
  SendNotification(NotificationConstant::UPDATE_HANDBOOK_VIEW, isFirst ? HandbookGrowth::None : growth);
  SendNotification(NotificationConstant::UPDATE_HANDBOOK_REDPOINT);
  for (const int point : {RedPointType::PET_HANDBOOK, RedPointType::HORSE_HANDBOOK}) RedPointMgr::UpdatePoint(point);
}

void HandbookProxy::BuildHandbooks() {
  for (const auto row : All<IllustratedHandbookPo>()) {
    // The map makes a null pointer for a type it meets first, hence the check on the next line. Of
    // two rows with the same id the first one stays.
    auto& handbook = dictHandbook[row->type];
    if (!handbook) handbook = New<RoleIllustrationVo>();
    if (!handbook->dict.Find(row->id)) handbook->dict.Add(row->id, NewEntry(row));
  }
}

Ptr<IllustratedHandbookVo> HandbookProxy::NewEntry(Row<IllustratedHandbookPo> row) {
  const auto entry = New<IllustratedHandbookVo>(IllustratedHandbookVo{.templateId = row->id, .po = row});
  // The type decides which table targetId points into: pets have their own, and take their name
  // from their item; the other types are looked up among the dresses. When the row isn't found,
  // the entry is still made, with quality 0 and no name.
  if (row->type != HandbookType::POE) {
    if (const auto dress = Find<DressPo>(row->targetId)) {
      entry->quality = dress->quality;
      entry->name = dress->name().Text();
    }
  } else if (const auto pet = Find<NewPetPo>(row->targetId)) {
    entry->quality = pet->quality;
    if (const auto token = Find<NewItemPo>(pet->itemId)) entry->name = token->name().Text();
  } else {
    DebugUtil::log("NewPetPo == null", DebugUtil::INFO);
  }
  return entry;
}

}  // namespace G
