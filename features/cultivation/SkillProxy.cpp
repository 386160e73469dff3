/*
 * Links the buttons of the skill bar with the skills behind them, fills in skill descriptions,
 * starts cooldowns and answers questions about the seats in listSkills. A button's behaviour
 * becomes a position, and the position leads through RoleWuXueSlotProxy to the art in that slot
 * and its skill, while dodge and rage bypass the slots. The seats are a separate list, read for
 * levels, totals and the upgrade check. Requests sent from here leave that list as it is.
 */
#include "features/cultivation/SkillProxy.h"

#include "config/helpers/StringUtil.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/SkillSeatPo.h"
#include "features/cultivation/AngerProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/SkillVos.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "login/UserPersistentData.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "world/combat/GameCDMgr.h"

namespace G {

// The pointers to these three objects are const, so new data has to be written into the objects,
// not put in their place.
SkillProxy::SkillProxy()
    : ModelProxy(NAME),
      genreSkillsVO(New<GenreSkillsVO>()),
      lifeSkillsVO(New<LifeSkillsVO>()),
      trainSkillsVO(New<TrainVO>()) {}

int SkillProxy::GetSkillIDByBehaviour(int behavior) {
  if (behavior == kRageBehavior) return AngerProxy::Instance().skillId();
  if (behavior == kDodgeBehavior) return getDodgeSkillId(MyRole().clan);
  // Behaviour 0 reads position 1 and behaviour 5 position 6; anything outside that range becomes
  // position 0.
  return SkillIn(getSkillSeatByBehaviorType(behavior));
}

int SkillProxy::GetBehaviorBySkill(int skill) {
  const auto row = Find<NewSkillPo>(skill);
  if (!row) return 0;
  // The slots are searched before the skill's type is looked at, so a skill found at position 3
  // gives behaviour 2 whatever its type.
  for (int position = 1; position <= kSeats; ++position) {
    if (SkillIn(position) == skill) return getBehaviorBySeat(position);
  }
  if (IsOfType(row, SkillType::Dodge)) return kDodgeBehavior;
  return IsOfType(row, SkillType::Rage) ? kRageBehavior : 0;
}

Row<SkillSeatPo> SkillProxy::GetSkillSeat(int career, int seat) {
  Row<SkillSeatPo> last;
  for (const auto row : All<SkillSeatPo>()) {
    // The loop runs on after a match, so the last fitting row of the table wins.
    if (row->career == career && row->seat == seat) last = row;
  }
  return last;
}

bool SkillProxy::CheckSkillIgnoreAbnormalState(int skillId) {
  const auto skill = Find<NewSkillPo>(skillId);
  return skill && skill->isFreeCast == 1;
}

int SkillProxy::getSkillCD(int id) {
  const auto skill = Find<NewSkillPo>(id);
  // Integer division drops the fraction: 1500 ms gives 1.
  return skill ? skill->skillCd / 1000 : 0;
}

void SkillProxy::changeSKillCD(int skillID, int cd) {
  // This writes to the table's row itself, so getSkillCD and the skill tip show the new value too.
  if (const auto skill = Find<NewSkillPo>(skillID)) skill->SetSkillCd(cd);
}

void SkillProxy::updateSkillCD(int skillID, int cd) {
  constexpr float kTickSeconds = 0.05f;
  // The timer starts before the notification goes out, so a listener that asks GameCDMgr finds the
  // cooldown already there.
  GameCDMgr::getInstance().startCDTimer(skillID, static_cast<float>(cd), kTickSeconds);
  SendNotification(NotificationConstant::MAINUI_UPDATE_SKILL_CD,
                   New<IdValueVO<int, int>>(GetBehaviorBySkill(skillID), skillID));
}

bool SkillProxy::isSkillInCD() const {
  return std::ranges::any_of(listSkills, [](const SkillSlotVo& seat) {
    const auto cooldown = GameCDMgr::getInstance().getGameCD(seat.skillId);
    // A skill without an entry in GameCDMgr counts as ready.
    return cooldown && cooldown->isInCD();
  });
}

std::string SkillProxy::Describe(Row<NewSkillPo> skill, int level, HealShare healing) {
  const Str form = skill->descrip();
  // Without parameters the text is returned as it stands and is not run through the formatter.
  if (skill->descripParam.Empty()) return form.Text();
  std::vector<std::string> values;
  for (const auto& fields : StringUtil::SplitToList1(skill->descripParam)) {
    // An entry of an unknown kind adds no value, so the placeholders of the text count only the
    // entries that gave one.
    if (const auto value = DescribedValue(fields, level, healing)) {
      values.push_back(Format("<color=#{0}>{1}</color>", fields.at(0), *value));
    }
  }
  return FormatList(form, std::vector<FormatArg>(values.begin(), values.end()));
}

std::string SkillProxy::createSkillDes(int skillID) const {
  const auto skill = Find<NewSkillPo>(skillID);
  // The level of a counting seat goes first, even if it is 0; the role's level is used only when
  // no such seat holds the skill.
  return skill ? Describe(skill, SeatLevel(skillID).value_or(MyRole().level), HealShare::FixedIfWhole) : "";
}

std::optional<int> SkillProxy::SeatLevel(int skillID) const {
  for (const auto& seat : listSkills) {
    // The last seat is passed over, so a skill that sits only there has no seat level.
    if (seat.HasLevel() && seat.skillId == skillID) return seat.lv;
  }
  return {};
}

std::optional<SkillSlotVo> SkillProxy::GetSeatData(int seat) const {
  const auto found = std::ranges::find(listSkills, seat, &SkillSlotVo::id);
  // The caller gets a copy; a change to it reaches the list only through AddSeatData.
  return found == listSkills.end() ? std::nullopt : std::optional(*found);
}

void SkillProxy::AddSeatData(const SkillSlotVo& data) {
  const auto found = std::ranges::find(listSkills, data.id, &SkillSlotVo::id);
  if (found != listSkills.end()) *found = data;
}

int SkillProxy::GetSkillSlotIdBySkillId(int skillId) const {
  return FirstWhere(listSkills, [&](const SkillSlotVo& seat) { return seat.skillId == skillId; }).id;
}

int SkillProxy::AllSlotsLvTotal() const {
  int total = 0;
  for (const auto& seat : listSkills) {
    if (seat.HasLevel()) total += seat.lv;
  }
  return total;
}

bool SkillProxy::IsSlotCanUpgrade() const {
  return std::ranges::any_of(listSkills,
                             [](const SkillSlotVo& seat) { return seat.HasLevel() && CanPayLevelUp(seat.lv); });
}

bool SkillProxy::CanPayLevelUp(int level) {
  const auto cost = Find<NewLvConfigPo>(level);
  // The cost row is that of the present level, not of the next one. A seat at level 10 needs a
  // role of at least 11, and level 0 is refused because the seat is closed.
  if (level == 0 || level >= MyRole().level || !cost) return false;
  const auto points = ResourcePointProxy::Instance();
  return points->getPoint(ResourcePointType::ENERGY) >= cost->skillUpCostExperience &&
         points->getPoint(ResourcePointType::COPPER) >= cost->skillUpCostSilver;
}

std::vector<int> SkillProxy::GetAutoReleaseEquipedSkills() const {
  const auto selected = UserPersistentData::GetOrNew()->GetAutoSkillReleaseSettings(MyRole().roleid);
  std::vector<int> skills;
  for (const auto& seat : listSkills) {
    // The result follows the order of the seats, not that of the settings, and a selected skill
    // that sits in no seat is left out.
    if (std::ranges::count(selected, seat.skillId) > 0) skills.push_back(seat.skillId);
  }
  return skills;
}

void SkillProxy::InsertSkill(int slotId, int skillId) { Request(ProtocolIn::CMD_SKILL_POSITION_ADD, slotId, skillId); }

void SkillProxy::UpgradeSelectedSlot(int slotId) { Request(ProtocolIn::CMD_SKILL_POSITION_UPLV, slotId); }

void SkillProxy::UpgradeAllSlots() { Request(ProtocolIn::CMD_SKILL_POSITION_ATUOUPLV); }

// Reads the row without a check, so callers must rule out a missing one first.
bool SkillProxy::IsOfType(Row<NewSkillPo> skill, SkillType type) { return skill->skillType == static_cast<int>(type); }

int SkillProxy::FirstSkill(SkillType type, int career) {
  const auto skill =
      FirstWhere(All<NewSkillPo>(), [&](const auto& row) { return IsOfType(row, type) && row->career == career; });
  return skill ? skill->id : 0;
}

int SkillProxy::SkillIn(int position) {
  const auto* slot = RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot.Find(position);
  // An empty slot has no art and an art may have no skill; both end as 0, like a position without
  // a slot.
  const auto art = slot ? (*slot)->WuXueVo : nullptr;
  return art && art->skillPo ? art->skillPo->id : 0;
}

// The fields are a colour, a kind, and then a text or pairs of a start and its gain with each level.
std::optional<std::string> SkillProxy::DescribedValue(const std::vector<std::string>& fields, int level,
                                                      HealShare healing) {
  constexpr std::string_view kGrowing = "1", kHeal = "2", kText = "3";
  constexpr float kWholeShare = 10'000;
  // A start of 100 with a gain of 5 gives 150 at level 10. It reads two neighbouring fields, so a
  // growing value needs four fields in all and a heal six.
  const auto grown = [&](int at) {
    return text::Float(fields.at(at)) + static_cast<float>(level) * text::Float(fields.at(at + 1));
  };
  const std::string& kind = fields.at(1);
  if (kind == kText) return fields.at(2);
  if (kind == kGrowing) return Format("{0}", grown(2));
  if (kind != kHeal) return {};

  // Digits alone make a whole share: "1500" is one, "0.15" is not because of its point.
  const bool isWhole = fields.at(2).find_first_not_of("0123456789") == std::string::npos;
  // A fixed share ignores the gain in field 3.
  const float share = isWhole && healing == HealShare::FixedIfWhole ? text::Float(fields.at(2)) : grown(2);
  const int strength = RoleInfoProxy::Instance()->GetAttriValueInt(RoleAttributeType::ATTRIBUTE_TYPE_LIAOSHANGQIANGDU);
  // The share counts in ten-thousandths. With a strength of 2000, a fixed share of 1500 gives 300;
  // a flat part of 100 with a gain of 5 adds 150 at level 10, so the text shows 450.
  return Format("{0}", static_cast<float>(strength) * (share / kWholeShare) + grown(4));
}

}  // namespace G
