/*
 * Keeps the role's divine skills sorted by type and judges whether one can be raised. A full list
 * from the server replaces everything, while a level reply changes one entry in place; both then
 * have the red point worked out again from the stored list.
 */
#include "features/cultivation/ShenGongProxy.h"

#include "config/Entries.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/items/ItemProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Cultivation.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"

namespace G {

void ShenGongProxy::Init() {
  On(&ShenGongProxy::OnS2CShengong);
  On(&ShenGongProxy::OnS2CShengongUpLevel);
  DataModelManager::RegisterDataModel(this);
}

void ShenGongProxy::AskForList() {
  if (SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_SHENGONG)) Send(msg::C2SShengong{});
}

// Unlike AskForList, this asks without checking the feature and shows a waiting sign, which
// OnS2CShengong hides.
void ShenGongProxy::C2SShengong() {
  Send(msg::C2SShengong{});
  ActivityIndicator::ShowNetWaitingForASecond();  // the reply may never come
}

void ShenGongProxy::C2SShengongUpLevel(int sType) { Send(msg::C2SShengongUpLevel{.type = sType}); }

bool ShenGongProxy::isShowRedShengongItem(const msg::ShengongMsg& skill) const {
  constexpr int kMostCosts = 2;
  // The cost stands in the row of the level to be reached: a skill at 4 reads the row for 5.
  // Without such a row there is nothing to raise.
  const auto next = getShengongPo(skill.type, skill.level + 1);
  if (!next) return false;
  const auto costs = ReadEntries<IdNumberVo>(next->cost);
  // At most the first two costs are checked, and each must be covered. An empty cost list passes.
  return std::ranges::all_of(costs | std::views::take(kMostCosts), [](const IdNumberVo& cost) {
    return ItemProxy::Instance()->GetParcelItemNumByID(cost.id) >= cost.num;
  });
}

bool ShenGongProxy::isShowRedShengong() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_SHENGONG) &&
         std::ranges::any_of(_listShengong, [this](const Skill& skill) { return isShowRedShengongItem(*skill); });
}

void ShenGongProxy::OnS2CShengong(const msg::S2CShengong& all) {
  ActivityIndicator::HideActivityIndicatorView();
  _listShengong.clear();
  for (const auto& skill : all.shengongMsg) _listShengong.push_back(New<msg::ShengongMsg>(skill));
  std::ranges::stable_sort(_listShengong, {}, [](const Skill& skill) { return skill->type; });
  // The list must be complete and sorted by now, as the point's test and the event's listeners
  // read it.
  RedPointMgr::UpdatePoint(RedPointType::SHENGONG);
  listArrived.Raise();
}

void ShenGongProxy::OnS2CShengongUpLevel(const msg::S2CShengongUpLevel& raised) {
  if (const auto skill = FirstWhere(_listShengong, [&](const Skill& known) { return known->type == raised.type; })) {
    // Changing the shared entry keeps the sort order, since the type stays the same.
    skill->level = raised.level;
    SendNotification(NotificationConstant::SELECT_SHENGONG_ITEM, skill);
  }
  RedPointMgr::UpdatePoint(RedPointType::SHENGONG);
}

}  // namespace G
