/*
 * Handles the looks and stars of one kind of appearance: it reads their rows, answers questions
 * about them, sends the player's requests and takes in the replies. ReadLooks must run before
 * ReadStars, which keeps only the stars of looks already read. The request methods change no
 * state; the handlers of the server's messages store what was unlocked, worn, shown or starred.
 * After an unlocking or new stars the red points are worked out first and the news is announced
 * last, so that listeners find both up to date.
 */
#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DressPo.h"
#include "config/records/MountsStarPo.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/appearance/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Appearance.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

// Skips rows of another type, rows whose isOpen isn't 0 and rows for another clan than the
// player's; career 0 fits every clan. The result therefore holds for the clan at the time of
// reading. If several looks are free, the last one read becomes the default.
void ApperanceProxy::KindTables::ReadLooks(int typeId) {
  for (const auto row : All<DressPo>()) {
    if (row->type != typeId || row->isOpen != 0 || (row->career != 0 && row->career != MyRole().clan)) continue;
    looks.Set(row->id, row);
    if (IsFree(*row)) defaultDressId = row->id;
    if (const auto item = GetUnlockCondition(*row, UnLockCondition::kItem)) huaXingItemIds.insert(item->param1);
  }
}

void ApperanceProxy::KindTables::ReadStars() {
  for (const auto row : All<MountsStarPo>()) {
    if (!looks.Find(row->mountsId)) continue;
    // The first row for a look and star stays. A second one is only logged, but its cost items are
    // still collected below.
    if (!stars.try_emplace({row->mountsId, row->starlevel}, row).second) DebugUtil::log("MountsStarPo重复！", 2);
    for (const Cell cost : {row->needItem, row->needCost}) {
      for (const auto& [id, count] : ReadEntries<IdNumberVo>(cost)) starItemIds.insert(id);
    }
  }
}

bool ApperanceProxy::IsFree(const DressPo& look) {
  return look.unlockCondition1.Empty() && look.unlockCondition2.Empty() && look.unlockCondition3.Empty();
}

// Searches unlockCondition3 alone. In each entry place 1 is the type and places 2 and 3 are its
// params; a missing place reads as -1. The first entry of the wanted type wins.
std::optional<UnLockCondition> ApperanceProxy::GetUnlockCondition(const DressPo& look, int type) {
  for (const auto& entry : StringUtil::SplitToList1(look.unlockCondition3.Text())) {
    const auto number = [&](int n) { return text::Int(At1(entry, n, ""), -1); };
    if (number(1) == type) return UnLockCondition{type, number(2), number(3)};
  }
  return {};
}

// Falls back to the default look when the stored id has no look in this kind's tables.
int ApperanceProxy::HuaXingId() const {
  return Tables().looks.Find(state_.huaXingId) ? state_.huaXingId : DefaultDressId();
}

Ptr<DressSVO> ApperanceProxy::EntryOf(Row<DressPo> look) const {
  // A free look counts as unlocked even when unLockSituation doesn't hold it.
  return New<DressSVO>(look, IsFree(*look) || state_.unLockSituation.contains(look->id),
                       state_.redLooks.contains(look->id));
}

std::vector<Ptr<DressSVO>> ApperanceProxy::GetHuaXingList() const {
  std::vector<Ptr<DressSVO>> entries;
  for (const auto& [id, look] : Tables().looks) entries.push_back(EntryOf(look));
  // The comparator returns a difference, so low quality comes first; being stable, the sort keeps
  // equal qualities in the order of the tables.
  StableSort(entries, [](const auto& a, const auto& b) { return a->dressPo->quality - b->dressPo->quality; });
  return entries;
}

int ApperanceProxy::LookOfItem(int itemId) const {
  for (const auto& [id, look] : Tables().looks) {
    const auto item = GetUnlockCondition(*look, UnLockCondition::kItem);
    if (item && item->param1 == itemId) return id;
  }
  return 0;
}

void ApperanceProxy::useUnLockItem(int huaXingId) const { Send(msg::C2SAppearanceActive{.appearanceId = huaXingId}); }

void ApperanceProxy::unlockHuaXing(const msg::S2CAppearanceActive& unlocked) {
  // The message names a look but no kind, so an id outside these tables is ignored.
  const auto* look = Tables().looks.Find(unlocked.appearanceId);
  if (!look) return;
  state_.unLockSituation.insert(unlocked.appearanceId);
  // A newly unlocked look starts at star 1, while a star that is already stored is kept.
  state_.starDic.try_emplace(unlocked.appearanceId, 1);
  // EntryOf copies the look's red mark, so this has to come before the entry is built.
  UpdateHuaXingRedPoint();
  Announce(NotificationConstant::UPDATE_HUAXING_ACTIVE, EntryOf(*look));
}

void ApperanceProxy::equipHuaXingRequest(int huaXingId) const {
  Send(msg::C2SAppearanceShow{.appearanceId = huaXingId});
}

void ApperanceProxy::equipHuaXing(const msg::S2CAppearanceShow& worn) {
  if (!Tables().looks.Find(worn.appearanceId)) return;
  state_.huaXingId = worn.appearanceId;
  Announce(NotificationConstant::UPDATE_HUAXING_EQUIP, worn.appearanceId);
}

void ApperanceProxy::SendC2SAppearanceEditShow(bool isShow) const {
  Send(msg::C2SAppearanceEditShow{.type = kind.typeId, .isShow = isShow});
}

void ApperanceProxy::ResponseS2CAppearanceEditShow(const msg::S2CAppearanceEditShow& switched) {
  if (switched.type != kind.typeId) return;
  state_.isShow = switched.isShow == 1;
  Announce(NotificationConstant::SWITCH_IS_SHOW_HUAXING);
}

int ApperanceProxy::GetStar(int id) const { return ValueOr(state_.starDic, id); }

Row<MountsStarPo> ApperanceProxy::GetMountsStarPo(int id, int star) const {
  return ValueOr(Tables().stars, {id, star});
}

// The row of the current star holds the cost of the next step: at star 2 both costs are read from
// row 2. Without such a row the answer is false.
bool ApperanceProxy::CheckStarCost(int id) const {
  const auto row = GetMountsStarPo(id, GetStar(id));
  const auto holds = [](Cell cost) {
    return ResourcePointProxy::IsItemEnough(StringUtil::BuildIdNumberVoList(cost), false);
  };
  return row && holds(row->needItem) && holds(row->needCost);
}

void ApperanceProxy::RequestStar(int id) const {
  if (!CheckStarCost(id)) return PopTips::ShowPopTips("材料不足");
  Send(msg::C2SDressUpStar{.dressId = id});
}

void ApperanceProxy::OnStars(const msg::S2CDressList& dresses) {
  // One list may mix several kinds. The type is looked up in the whole table, so a look that
  // ReadLooks left out still gets its star stored.
  const auto isOwn = [this](const auto& dress) {
    const auto row = Find<DressPo>(dress.dressId);
    return row && row->type == kind.typeId;
  };
  const auto own = Where(dresses.list, isOwn);
  // A list without this kind's looks causes neither a recount nor a notification.
  if (own.empty()) return;
  for (const auto& dress : own) state_.starDic[dress.dressId] = dress.star;
  UpdateHuaXingRedPoint();
  Announce(NotificationConstant::UPDATE_HUAXING_STAR);
}

}  // namespace G
