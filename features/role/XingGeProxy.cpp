/*
 * Holds the personality values and the buffs they unlock, both built from the tables on first use
 * and again after a reset. Other methods go through XingGeData and XingGeBuffList, not the fields,
 * so that they never meet an unbuilt list. Buff flags are set by the server's messages or worked
 * out from the values by RefreshBuffActivity.
 */
#include "features/role/XingGeProxy.h"

#include <numeric>

#include "config/helpers/StringUtil.h"
#include "config/records/CharacterEffectPo.h"
#include "config/records/CharacterPo.h"
#include "features/role/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"

namespace G {

XingGeBuffVO::XingGeBuffVO(const CharacterEffectPo& row)
    : id(row.id), buffName(row.name().Text()), icon(row.icon.Text()), pictureMerge(row.pictureMerge.Text()) {
  // The table writes its tags in round brackets.
  std::string both(row.description.Text());
  std::ranges::replace(both, '(', '<');
  std::ranges::replace(both, ')', '>');
  const auto texts = StringUtil::SplitOften1(both);
  condition = texts.front();
  // At1 counts from 1, so this is the second piece of the text, or empty if there is none.
  description = At1(texts, 2, "");
}

void XingGeProxy::Reset() {
  values_.clear();
  buffs_.clear();
}

std::vector<int>& XingGeProxy::XingGeData() {
  if (values_.empty()) values_.resize(All<CharacterPo>().size());
  return values_;
}

XingGeProxy::Buffs& XingGeProxy::XingGeBuffList() {
  if (buffs_.empty()) {
    for (const auto row : All<CharacterEffectPo>()) buffs_.push_back(New<XingGeBuffVO>(*row));
  }
  return buffs_;
}

int XingGeProxy::GetXingGeValue(int id) { return At1(XingGeData(), id); }

std::string XingGeProxy::GetXingGeName(int type, int value) {
  // The name cell holds two names: the second is for values from 1 up, the first for 0 and below.
  return StringUtil::SplitOften1(Find<CharacterPo>(type)->name).at(value >= 1 ? 1 : 0);
}

bool XingGeProxy::GetShan_E() {
  const auto& values = XingGeData();
  // A sum of exactly 0 counts as good: 3, -5 and 2 give true.
  return std::accumulate(values.begin(), values.end(), std::int64_t{0}) >= 0;
}

Ptr<XingGeBuffVO> XingGeProxy::FindBuff(int id) {
  return FirstWhere(XingGeBuffList(), [=](const auto& buff) { return buff->id == id; });
}

bool XingGeProxy::BuffIsActivity(int id) {
  const auto conditions = StringUtil::SplitIntArray3(Find<CharacterEffectPo>(id)->needCharacter);
  return std::ranges::all_of(conditions, [this](const std::vector<int>& condition) {
    const int value = GetXingGeValue(condition.at(0)), threshold = condition.at(1);
    // The sign of the threshold gives the direction: 10 needs a value of 10 or more, -10 needs -10
    // or less. A threshold of 0 is never met, while a buff without conditions is unlocked.
    return (threshold > 0 && value >= threshold) || (threshold < 0 && value <= threshold);
  });
}

XingGeProxy::Buffs XingGeProxy::GetEquipBuff() { return Where(XingGeBuffList(), &XingGeBuffVO::isEquip); }

bool XingGeProxy::showRedPoint() {
  constexpr int kSlots = 4;
  const auto worn = std::ranges::count_if(XingGeBuffList(), &XingGeBuffVO::isEquip);
  // With 3 buffs unlocked and 2 worn there is one left to put on; with all slots taken the point
  // stays off.
  return worn < kSlots && std::ranges::count_if(XingGeBuffList(), &XingGeBuffVO::isActivity) > worn;
}

void XingGeProxy::SortedList() {
  std::ranges::stable_sort(XingGeBuffList(), {}, [](const Ptr<XingGeBuffVO>& buff) {
    const bool locked = !buff->isEquip && !buff->isActivity;
    // False sorts before true. Worn and unlocked buffs get 0 as their last key, so the stable sort
    // keeps their former order within each group.
    return std::tuple(!buff->isEquip, locked, locked ? buff->id : 0);
  });
}

void XingGeProxy::RefreshBuffActivity(bool needTip) {
  const Buffs buffs = XingGeBuffList();  // a copy: whoever is told may sort the list
  for (const auto& buff : buffs) {
    const bool unlocked = BuffIsActivity(buff->id);
    // The old flag must be read before it is overwritten, or a buff that was already unlocked
    // could not be told from a new one. A buff whose conditions no longer hold is locked again.
    if (needTip && unlocked && !buff->isActivity) SendNotification(NotificationConstant::UNLOCK_NEW_BUFF, buff);
    buff->isActivity = unlocked;
  }
}

void XingGeProxy::SendEquipBuff(int id, int activity) { Request(ProtocolIn::CMD_CHARACTER_BUFF_INFO, id, activity); }

void XingGeProxy::SnedResetXingGe(int id) { Request(ProtocolIn::CMD_CHARACTER_RESET, id); }

}  // namespace G
