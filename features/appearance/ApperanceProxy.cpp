/*
 * Keeps the level, fragments and looks of one kind of appearance and asks the server to raise
 * them. Requests change nothing here: state_ moves only when a reply arrives, and each reply is
 * first checked for the kind, since all three proxies hear it. After a change the proxy announces
 * it and works out its red points anew. What the levels and fragments cost and give comes from
 * tables that are read on first use and kept until Reset.
 */
#include "features/appearance/ApperanceProxy.h"

#include "config/StaticGroup.h"
#include "config/records/AppearanceDebrisPo.h"
#include "config/records/AppearancePo.h"
#include "config/records/DressPo.h"
#include "config/records/NewItemPo.h"
#include "features/appearance/OwnNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "net/messages/Appearance.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

std::array<ApperanceProxy*, 3> ApperanceProxy::Kinds() {
  return {&FashionProxy::Instance(), &WeaponDecorationProxy::Instance(), &DazzleProxy::Instance()};
}

ApperanceProxy& ApperanceProxy::OfLook(const DressPo& look) {
  const auto found = FirstWhere(Kinds(), [&](const ApperanceProxy* model) { return model->kind.typeId == look.type; });
  return found ? *found : DazzleProxy::Instance();
}

void ApperanceProxy::Init() {
  On(&ApperanceProxy::ResponseS2CAppearance);
  On(&ApperanceProxy::ResponseS2CAppearanceUpLv);
  On(&ApperanceProxy::ResponseS2CAppearanceDebrisUpLv);
  On(&ApperanceProxy::unlockHuaXing);
  On(&ApperanceProxy::equipHuaXing);
  On(&ApperanceProxy::OnStars);
  On(&ApperanceProxy::ResponseS2CAppearanceEditShow);
  DataModelManager::RegisterDataModel(this);
}

void ApperanceProxy::Reset() {
  // The tables go along with the state, because their looks depend on the role's clan and must be
  // read again for another role.
  state_ = {};
  tables_.reset();
}

const ApperanceProxy::KindTables& ApperanceProxy::Tables() const {
  if (tables_) return *tables_;
  // Read into a local first, so tables_ is filled only once all four parts are complete.
  KindTables read;
  read.ReadLevels(kind.typeId);
  read.ReadFragments(kind.typeId);
  read.ReadLooks(kind.typeId);
  read.ReadStars();
  return tables_.emplace(std::move(read));
}

void ApperanceProxy::KindTables::ReadLevels(int typeId) {
  for (const auto row : All<AppearancePo>()) {
    if (row->type != typeId) continue;
    levels[row->level] = row;
    maxLevel = std::max(maxLevel, row->level);
    for (const int item : text::Ints(row->useItemShow, '|', text::Bad::Skip)) upgradeItemIds.insert(item);
    for (const int skill : text::Ints(row->passiveSkill, '|', text::Bad::Skip)) {
      // Keeps the lowest level that lists the skill, whatever the order of the rows: listed at 5
      // and at 3, it unlocks at 3.
      const int* from = passiveSkills.Find(skill);
      if (!from || row->level < *from) passiveSkills.Set(skill, row->level);
    }
  }
}

void ApperanceProxy::KindTables::ReadFragments(int typeId) {
  for (const auto row : All<AppearanceDebrisPo>()) {
    if (row->type != typeId) continue;
    fragments[row->subType][row->level] = row;
    fragItemIds.insert(row->cost);
  }
}

void ApperanceProxy::SendC2SAppearance() { Send(msg::C2SAppearance{}); }

void ApperanceProxy::ResponseS2CAppearance(const msg::S2CAppearance& record) {
  for (const auto& entry : record.appearanceMsg) {
    if (entry.type == kind.typeId) Apply(entry);
  }
}

void ApperanceProxy::Apply(const msg::AppearanceMsg& entry) {
  // Kept to tell whether the record changed anything. The red points are refreshed only after the
  // comparison, so they cannot cause an announcement by themselves.
  const State before = state_;
  state_.fragmentUseCount.clear();
  for (const auto& slot : entry.appearanceDebrisMsg) state_.fragmentUseCount[slot.subType] = slot.lv;
  state_.unLockSituation.clear();
  for (const auto& look : entry.appearanceShowMsg) {
    state_.unLockSituation.insert(look.appearanceId);
    // Unlike the two collections above, starDic is not cleared: a look that is absent from this
    // entry keeps its last known star.
    state_.starDic[look.appearanceId] = look.star;
  }
  state_.isShow = entry.isShow == 1;
  state_.huaXingId = entry.appearanceId;
  state_.level = entry.lv;
  if (!(state_ == before)) Announce(NotificationConstant::UPDATE_APPERANCE_INFO);
  UpdateLevelUpRedPoint();
  UpdateFragmentRedPoint();
  UpdateHuaXingRedPoint();
}

int ApperanceProxy::totalExp() const { return ResourcePointProxy::Instance()->getPoint(kind.ExpType); }

int ApperanceProxy::ExpOf(int level) const {
  const auto row = ValueOr(Tables().levels, level);
  return row ? row->exp : 0;
}

Cell ApperanceProxy::AttributeOfLevel(int level) const {
  const auto row = ValueOr(Tables().levels, level);
  return row ? row->attribute : Cell();
}

int ApperanceProxy::LevelExp() const {
  // ExpOf gives running totals, so a step is the difference of two rows: if level 4 begins at 200
  // and level 5 at 300, the step from 4 takes 100.
  const int goal = IsReachMaxLevel() ? Tables().maxLevel : Level() + 1;
  return ExpOf(goal) - ExpOf(goal - 1);
}

std::vector<Row<NewItemPo>> ApperanceProxy::GetUpgradeItemInfo() const {
  std::vector<Row<NewItemPo>> items;
  const auto row = ValueOr(Tables().levels, Level());
  if (!row || row->useItemShow.Empty()) return items;
  // An unreadable id becomes 0 instead of being dropped, so the list can hold empty rows;
  // UseAllItem checks for them.
  for (const int id : text::Ints(row->useItemShow, '|', text::Bad::Zero)) items.push_back(Find<NewItemPo>(id));
  return items;
}

int ApperanceProxy::ItemCount(int itemId) { return ItemProxy::Instance()->GetParcelItemNumByID(itemId); }

ApperanceProxy::Attributes ApperanceProxy::GetNextLevelAddAttributes() const {
  const int next = IsReachMaxLevel() ? Level() : Level() + 1;
  return LevelUpAttribute::GetAddAttributes(AttributeOfLevel(Level()), AttributeOfLevel(next));
}

bool ApperanceProxy::UseUpgradeItem(int itemId) const {
  const auto stack = ItemProxy::Instance()->GetParcelItemVOByID(itemId);
  const int missing = LevelExp() - Exp();
  // SendUse stands last, so nothing is sent unless the item is in the bag, experience is missing
  // and the item gives some.
  return stack && missing > 0 && Find<NewItemPo>(itemId)->useValue2 > 0 && SendUse(*stack, missing) > 0;
}

void ApperanceProxy::UseAllItem() const {
  // Counted down across all stacks by what each request should give, without waiting for replies.
  // With 250 missing, 2 items of 100 leave 50; from 10 items of 20 only 3 are then sent, which
  // brings it to -10 and ends the sending.
  int missing = ExpOf(Tables().maxLevel) - totalExp();
  WalkBack(GetUpgradeItemInfo(), [&](Row<NewItemPo> item) {
    const auto stacks = item ? ItemProxy::Instance()->GetParcelItemVOListByID(item->id) : ItemList();
    if (!stacks) return;
    for (const auto& stack : stacks) {
      if (missing > 0) missing -= SendUse(*stack, missing);
    }
  });
}

// No more of the stack than it takes. Answers the experience that this gives.
int ApperanceProxy::SendUse(const ItemVO& stack, int missingExp) const {
  const int each = Find<NewItemPo>(stack.itemId)->useValue2;
  // Rounds up, for a missingExp of at least 1: 250 missing at 100 each takes 249 / 100 + 1 = 3
  // items, while 200 takes exactly 2. The test of each also keeps the division from a zero.
  const int count = each > 0 ? std::min(stack.num, (missingExp - 1) / each + 1) : stack.num;
  Send(msg::C2SAppearanceUseItem{.idx = stack.index, .num = count, .type = kind.typeId});
  return count * each;
}

void ApperanceProxy::AfterUpgradeItemUse() const { Announce(NotificationConstant::UPDATE_APPERANCE_EXP); }

void ApperanceProxy::ResponseS2CAppearanceUpLv(const msg::S2CAppearanceUpLv& risen) {
  if (risen.type != kind.typeId) return;
  // Stored before the announcement, so a listener that asks for Level() gets the new one.
  state_.level = risen.lv;
  Announce(NotificationConstant::UPDATE_APPERANCE_EXP);
  UpdateLevelUpRedPoint();
  UpdateHuaXingRedPoint();  // some open at a level
}

std::vector<int> ApperanceProxy::FragmentIndex() const {
  const auto slots = std::views::keys(Tables().fragments);
  return {slots.begin(), slots.end()};
}

Cell ApperanceProxy::AttributeOfFragment(int subType, int level) const {
  // The slot must be one of FragmentIndex, as at() throws for others; an unknown level merely
  // gives an empty cell.
  const auto row = ValueOr(Tables().fragments.at(subType), level);
  return row ? row->attribute : Cell();
}

ApperanceFragmentVO ApperanceProxy::GetFragment(int subType) const {
  const auto& rows = Tables().fragments.at(subType);
  // Level 0 has a row too, so 11 rows mean a limit of 10.
  const int limit = static_cast<int>(rows.size()) - 1, used = ValueOr(state_.fragmentUseCount, subType);
  // With 3 uses of 10 the goal is 4 and the gain runs from 3 to 4. At 10 the goal stays 10, which
  // shows the last step, from 9 to 10.
  const int goal = std::min(std::max(used, 0) + 1, limit);
  const auto row = ValueOr(rows, std::clamp(used, 0, limit));
  const int itemId = row ? row->cost : 0;
  // A negative count means that not even level 0 is reached, so the gain is counted from nothing
  // up to level 1.
  const Cell from = used < 0 ? Cell() : AttributeOfFragment(subType, goal - 1);
  return {Find<NewItemPo>(itemId), ItemCount(itemId), limit, used,
          LevelUpAttribute::GetAddAttributes(from, AttributeOfFragment(subType, goal))};
}

void ApperanceProxy::UseFrag(int subType) const {
  Send(msg::C2SAppearanceDebrisUpLv{.type = kind.typeId, .subType = subType});
}

void ApperanceProxy::ResponseS2CAppearanceDebrisUpLv(const msg::S2CAppearanceDebrisUpLv& risen) {
  if (risen.type != kind.typeId) return;
  state_.fragmentUseCount[risen.subType] = risen.lv;
  UpdateFragmentRedPoint();
  // Carries the slot, so that a listener can refresh that one alone.
  Announce(NotificationConstant::UPDATE_APPERANCE_FRAGMENT, risen.subType);
}

}  // namespace G
