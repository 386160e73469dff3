/*
 * Keeps the role's meridians as the server reports them and sets them against the table of levels,
 * to tell which skills can be unlocked, what power they give and when a red tip is due. Server
 * messages update listMeridians and then send ZHENG_JING_UPDATE, so listeners read the new state.
 * Index groups the table by meridian and level, and the lookups of levels, skills and power go
 * through it. Feeding and unlocking are only requested here; the held data changes when the reply
 * arrives.
 */
#include "features/cultivation/TwelveMeridiansProxy.h"

#include "config/Entries.h"
#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/TwelveMeridiansPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/Costs.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "net/messages/Cultivation.h"
#include "util/Lists.h"

namespace G {

void TwelveMeridiansProxy::Init() {
  On(&TwelveMeridiansProxy::OnList);
  On(&TwelveMeridiansProxy::OnSkillActivated);
  On(&TwelveMeridiansProxy::OnFed);
  DataModelManager::RegisterDataModel(this);
}

void TwelveMeridiansProxy::Reset() {
  // The index of the table stays, since it holds nothing of the role.
  selectMeridian = kNone;
  listMeridians.clear();
}

auto TwelveMeridiansProxy::GetLevelUpListMeridians() const -> std::vector<Ptr<Info>> {
  std::vector<Ptr<Info>> all;
  for (const int id : Index() | std::views::keys) {
    const auto held = Held(id);
    // Held meridians are handed out as the shared objects themselves, so later replies show
    // through them. For the others a new object with just the id stands in, which is not added to
    // listMeridians.
    all.push_back(held ? held : New<Info>(id));
  }
  return all;
}

Row<TwelveMeridiansPo> TwelveMeridiansProxy::getTwelveMeridiansPo(int meridiansId, int meridiansIv) const {
  const auto* levels = Index().Find(meridiansId);
  const auto* row = levels ? levels->Find(meridiansIv) : nullptr;
  return row ? *row : Row<TwelveMeridiansPo>();
}

std::vector<int> TwelveMeridiansProxy::FeedItems(const Info& info) const {
  const auto row = getTwelveMeridiansPo(info.table_id, info.level);
  return row ? text::Ints(row->costItem, '|', text::Bad::Skip) : std::vector<int>();
}

int TwelveMeridiansProxy::MissingExp(const Info& info) const {
  // The row of the next level holds the experience needed to reach it: if that is 1000 and 300 is
  // there, 700 is missing. The next level must exist, because its row is read without a check.
  return getTwelveMeridiansPo(info.table_id, info.level + 1)->upgrade - info.exp;
}

auto TwelveMeridiansProxy::GetSkills(int zhengJingId) const -> std::vector<Skill> {
  std::vector<Skill> skills;
  const auto* levels = Index().Find(zhengJingId);
  if (!levels) return skills;
  for (const auto& [level, row] : *levels) {
    // Only levels whose row names a passive skill add an entry; the level is kept as the one that
    // unlocks it.
    if (!row->passiveSkill.Empty()) skills.push_back({text::Int(row->passiveSkill), level, row->passiveSkillCost});
  }
  return skills;
}

bool TwelveMeridiansProxy::HasSkill(const Info& info, int skillId) {
  return std::ranges::count(info.skillIdList, skillId) > 0;
}

auto TwelveMeridiansProxy::GetNextUnlockSkill(const Info& info) const -> std::optional<Skill> {
  for (const Skill& skill : GetSkills(info.table_id)) {
    // A skill is due once its level is reached and it is not yet held; the first such one in the
    // order of the levels is returned.
    if (skill.lv <= info.level && !HasSkill(info, skill.id)) return skill;
  }
  return std::nullopt;
}

auto TwelveMeridiansProxy::GetPower(const Info& info) const -> Power {
  return PowerAt(info.table_id, info.level, info.skillIdList);
}

auto TwelveMeridiansProxy::GetPowerUpgrade(const Info& info) const -> Power {
  // At the highest level there is no next row, so the figures come back empty.
  return PowerAt(info.table_id, info.level + 1, info.skillIdList);
}

auto TwelveMeridiansProxy::GetPowerGetSkill(const Info& info, int skillId) const -> Power {
  Power figures = GetPower(info);
  // Meant for a skill not yet held; one already in skillIdList would count twice.
  figures.power += GetPowerSkill({skillId});
  return figures;
}

auto TwelveMeridiansProxy::GetMaxPower(const Info& info) const -> Power {
  std::vector<int> skillIds;
  for (const Skill& skill : GetSkills(info.table_id)) skillIds.push_back(skill.id);
  // Takes the highest level in the table and all skills of the meridian, held or not. The id must
  // be in the table.
  return PowerAt(info.table_id, std::ranges::max(Index().At(info.table_id) | std::views::keys), skillIds);
}

auto TwelveMeridiansProxy::GetPowerAttribute(Cell attribute) -> Power {
  const auto attributes = ReadEntries<EquipmentAttributeVO>(attribute);
  // The power is worked out for the role's own clan, and the attributes are returned with it.
  return {PowerProxy::getAttrPower(attributes, MyRole().clan), attributes};
}

int TwelveMeridiansProxy::GetPowerSkill(const std::vector<int>& skillIds) {
  int power = 0;
  for (const int id : skillIds) {
    if (const auto skill = Find<PassiveSkillPo>(id)) power += skill->power;
  }
  return power;
}

bool TwelveMeridiansProxy::IsTwelveMerdianLvUpOpen() const {
  return ExperienceProxy::Instance().isExperienceEnd() &&
         std::ranges::any_of(listMeridians, [](const Ptr<Info>& info) { return info->level > 0; });
}

bool TwelveMeridiansProxy::IsTwelveMerdianLvUpRed() const {
  const auto isRed = [this](const Ptr<Info>& info) { return info->level > 0 && IsRedByZhengJingInfo(*info); };
  return IsTwelveMerdianLvUpOpen() && std::ranges::any_of(listMeridians, isRed);
}

bool TwelveMeridiansProxy::IsRedByZhengJingInfo(const Info& info) const {
  // A skill waiting to be unlocked decides alone: the tip then depends on its materials, and
  // feeding is not looked at.
  if (const auto skill = GetNextUnlockSkill(info)) return IsInBag(ReadEntries<ConsumptionVo>(skill->material));
  // This has to come before MissingExp, which needs a row for the next level.
  if (IsMaxLv(info.table_id, info.level)) return false;
  std::int64_t available = 0;
  for (const int item : FeedItems(info)) {
    // The product is taken in 64 bits, as a large stack times its value could overflow an int.
    // With 30 items worth 100 and 5 worth 500, 5500 is available, enough for a gap of 5000.
    available += std::int64_t{ItemProxy::Instance()->GetParcelItemNumByID(item)} * Find<NewItemPo>(item)->useValue;
  }
  return available >= MissingExp(info);
}

void TwelveMeridiansProxy::SendC2SZhengJingUseItemReq(int tableId, int itemId, int itemNum) {
  Send(msg::C2SZhengJingUseItemReq{.table_id = tableId, .item_id = itemId, .count = itemNum});
}

void TwelveMeridiansProxy::C2SZhengJingSkillActivityReq(int m_tableId) {
  Send(msg::C2SZhengJingSkillActivityReq{.table_id = m_tableId});
}

auto TwelveMeridiansProxy::Index() const -> const OrderedMap<int, Levels>& {
  // The index is built on first use, even from const methods, and kept from then on.
  if (!dictTwelveMeridiansPo.empty()) return dictTwelveMeridiansPo;
  for (const auto row : All<TwelveMeridiansPo>()) {
    Levels* levels = dictTwelveMeridiansPo.Find(row->normalMeridiansId);
    if (!levels) levels = &dictTwelveMeridiansPo.Add(row->normalMeridiansId, {});
    levels->Set(row->meridiansIv, row);
  }
  return dictTwelveMeridiansPo;
}

auto TwelveMeridiansProxy::Held(int tableId) const -> Ptr<Info> {
  return FirstWhere(listMeridians, [tableId](const Ptr<Info>& info) { return info->table_id == tableId; });
}

auto TwelveMeridiansProxy::PowerAt(int tableId, int level, const std::vector<int>& skillIds) const -> Power {
  const auto row = getTwelveMeridiansPo(tableId, level);
  // Without a row for the level the skills are not counted either.
  if (!row) return {};
  Power figures = GetPowerAttribute(row->attribute);
  figures.power += GetPowerSkill(skillIds);
  return figures;
}

void TwelveMeridiansProxy::OnList(const msg::S2CNewZhengJingResp& list) {
  // The list is built anew from copies, so pointers taken from it earlier no longer follow the
  // server.
  listMeridians.clear();
  for (const Info& info : list.newList) listMeridians.push_back(New<Info>(info));
  SendNotification(NotificationConstant::ZHENG_JING_UPDATE);
}

void TwelveMeridiansProxy::OnSkillActivated(const msg::S2CZhengJingSkillActivityResp& reply) {
  if (const auto held = Held(reply.info->table_id)) {
    held->level = reply.info->level;
    held->exp = reply.info->exp;
    for (const int skill : reply.info->skillIdList) {
      // Skills are only added, never removed, and the check keeps one already held from being
      // listed twice. A reply for a meridian that is not held changes nothing, though the
      // notification still goes out.
      if (!HasSkill(*held, skill)) held->skillIdList.push_back(skill);
    }
  }
  SendNotification(NotificationConstant::ZHENG_JING_UPDATE);
}

void TwelveMeridiansProxy::OnFed(const msg::S2CZhengJingUseItemResp& reply) {
  if (const auto held = Held(reply.info->table_id)) {
    // For a held meridian only level and experience are taken over; its skills stay as they were.
    held->level = reply.info->level;
    held->exp = reply.info->exp;
  } else {
    // The first feeding of a meridian brings it into the list, with the reply's own object.
    listMeridians.push_back(reply.info);
  }
  SendNotification(NotificationConstant::ZHENG_JING_UPDATE);
}

}  // namespace G
