/*
 * Keeps the role's rage and its step on the rage track, both as the server last sent them. They
 * come by two ways: a typed message names the step, from which the lists, bonus sums and skill are
 * worked out anew, while a raw message brings the current rage value alone. Each way ends in
 * notifications without a payload, so listeners read the state back from the proxy. The step's row
 * must be set before the rank, the point or the skill column is read from it.
 */
#include "features/cultivation/AngerProxy.h"

#include "config/helpers/StringUtil.h"
#include "config/records/AngerSystemPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Cultivation.h"
#include "net/wire/ByteArray.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

void AngerProxy::Init() {
  On(&AngerProxy::GetAngerInfo);
  DataModelManager::RegisterDataModel(this);
}

// Emptying poList makes SetData copy the table again at the next message, and id 0 makes that
// message count as a change of step.
void AngerProxy::Reset() {
  poList.clear();
  iconNameList.clear();
  dicAttributes.clear();
  po = nullptr;
  id = uid = rage = _skillId = 0;
}

int AngerProxy::Rage() {
  // The raised value is stored too: with 0 kept and a minimum of 20, rage becomes 20 and stays
  // there if the minimum later falls, until SetRage replaces it.
  rage = std::max(rage, RageMin());
  return rage;
}

int AngerProxy::RageMax() {
  return RoleInfoProxy::Instance()->GetAttriValueInt(RoleAttributeType::ATTRIBUTE_TYPE_MAX_RAGE);
}

int AngerProxy::RageMin() {
  return RoleInfoProxy::Instance()->GetAttriValueInt(RoleAttributeType::ATTRIBUTE_TYPE_MIN_RAGE);
}

bool AngerProxy::IsFull(float value) {
  const int most = RageMax();
  // Without the first test, a maximum of 0 would make an empty bar full, since 0 >= 0.
  return most >= 1 && value >= static_cast<float>(most);
}

int AngerProxy::skillId() {
  constexpr int kFirstStep = 1;
  // 0 stands both for "not worked out yet" and for "no skill", so only another value ends the
  // search here.
  if (_skillId != 0) return _skillId;
  // A clan without a rage skill comes here at every call, and must keep the step that it has reached.
  if (!po) po = Find<AngerSystemPo>(kFirstStep);
  if (po) SetSkillId();
  return _skillId;
}

// Rank and Point read through po unchecked: call them only once GetAngerInfo or skillId has set
// it.
int AngerProxy::Rank() const { return po->rank; }

int AngerProxy::Point() const { return po->point; }

std::string AngerProxy::GetAttr(int rank, int point, std::string_view link) const {
  // Searches poList, so the answer is empty before the first step arrives as well as for an
  // unknown pair.
  const auto step = FirstWhere(poList, [&](const auto& row) { return row->rank == rank && row->point == point; });
  if (!step) return {};
  std::string text;
  for (const auto& bonus : StringUtil::BuildIdNumberVoList(step->attribute)) {
    if (!text.empty()) text += '\t';
    text += BonusText(bonus->id, bonus->num, link);
  }
  return text;
}

// Percentages are kept in hundredths: 150 on such an attribute reads "+1.5%", while 150 on a plain
// one reads "+150".
std::string AngerProxy::BonusText(int attribute, int value, std::string_view link) {
  return Format("{0}{1}+{2}", RoleAttributeType::GetRoleAttributeNameByTypeId(attribute), link,
                RoleInfoProxy::IsFloatAttribute(attribute) ? Format("{0:0.0}%", value / 100.0) : std::to_string(value));
}

void AngerProxy::ActiveAnger() { Send(msg::C2SActiveAnger{}); }

void AngerProxy::GetAngerInfo(const msg::S2CAnger& anger) {
  const auto step = Find<AngerSystemPo>(anger.id);
  // An unknown step leaves the former state whole and announces nothing.
  if (!step) return DebugUtil::log(Format("no rage step {0}", anger.id), DebugUtil::ERROR);
  // True for any other id, lower ones included: 0 to 3 counts, 3 to 3 does not.
  const bool rises = std::exchange(id, anger.id) != anger.id;
  po = step;
  // The order matters: SetIconName and SetAllAttributes walk the list filled here,
  // SetAllAttributes also reads id, and SetSkillId reads po.
  SetData();
  SetIconName();
  SetAllAttributes();
  SetSkillId();
  if (rises) SendNotification(NotificationConstant::UPDATE_ANGER_INFO);
  SendNotification(NotificationConstant::UPDATE_ANGER_INFO_REDPOINT);
}

void AngerProxy::SetData() {
  if (poList.empty()) std::ranges::copy(All<AngerSystemPo>(), std::back_inserter(poList));
}

void AngerProxy::SetIconName() {
  iconNameList.clear();
  for (const auto step : poList) {
    const auto icon = step->rankIcon.Text();
    if (std::ranges::count(iconNameList, icon) == 0) iconNameList.emplace_back(icon);
  }
}

// Sums the bonuses of every step up to id: with +5, +7 and +9 on steps 1 to 3, id 2 gives 12. The
// break relies on rows in ascending order of id.
void AngerProxy::SetAllAttributes() {
  dicAttributes.clear();
  for (const auto step : poList) {
    if (step->id > id) break;
    for (const auto& bonus : StringUtil::BuildIdNumberVoList(step->attribute)) {
      const int* sum = dicAttributes.Find(bonus->id);
      dicAttributes.Set(bonus->id, (sum ? *sum : 0) + bonus->num);
    }
  }
}

// Needs po. A clan outside the table leaves _skillId as it was.
void AngerProxy::SetSkillId() {
  static constexpr std::pair<int, int AngerSystemPo::*> kColumns[] = {
      {NewClanType::CLAN_TYPE_XUESHAN, &AngerSystemPo::skillEffect1},
      {NewClanType::CLAN_TYPE_SHAOLIN, &AngerSystemPo::skillEffect2},
      {NewClanType::CLAN_TYPE_EMEI, &AngerSystemPo::skillEffect3},
      {NewClanType::CLAN_TYPE_WUDU, &AngerSystemPo::skillEffect4},
  };
  for (const auto& [clan, column] : kColumns) {
    if (clan == MyRole().clan) _skillId = (*po).*column;
  }
}

}  // namespace G

void Message::AngerMessage::GetAngerInfo(G::ByteArray& command) {
  // The two reads must keep this order, which is that of the fields on the wire.
  const int uid = command.ReadVarint32(), rage = command.ReadVarint32();
  if (uid != G::RoleInfoProxy::Instance()->getMyUID()) return;
  auto& anger = G::AngerProxy::Instance();
  anger.uid = uid;
  anger.SetRage(rage);
  G::NoteSender::SendNotification(G::NotificationConstant::UPDATE_RAGEVALUE);
}
