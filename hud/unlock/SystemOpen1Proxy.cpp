/*
 * Works out the state of each notice from the role's level and the list of rewards already taken,
 * which the server sends whole. The window reads its rows, their states and its starting place
 * from here. When a new list arrives it is stored first, and only then are the listeners notified,
 * as they read it back through these methods.
 */
#include "hud/unlock/SystemOpen1Proxy.h"

#include "config/StaticGroup.h"
#include "config/records/SystemNoticePo.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void SystemOpen1Proxy::Init() { DataModelManager::RegisterDataModel(this); }

std::vector<Row<SystemNoticePo>> SystemOpen1Proxy::SystemNoticeTable() {
  const auto rows = All<SystemNoticePo>();
  std::vector<Row<SystemNoticePo>> notices(rows.begin(), rows.end());
  // Notices of equal level keep their order in the table, so each call gives the same sequence and
  // an index stays valid between calls.
  StableSort(notices, [](const auto& a, const auto& b) { return a->needLv - b->needLv; });
  return notices;
}

SystemOpen1Proxy::State SystemOpen1Proxy::GetItemState(const SystemNoticePo& data) const {
  if (isAlreadyGetId(data.id)) return State::STATE_ALREADY_GET;
  // With a required level of 30, a role of level 29 has STATE_ING and one of level 30 has
  // STATE_DONE, until the id is in the list of taken rewards.
  return MyRole().level >= data.needLv ? State::STATE_DONE : State::STATE_ING;
}

bool SystemOpen1Proxy::isAlreadyGetId(int id) const { return std::ranges::count(_alreadyTakeRewardList, id) > 0; }

// In the order of levels, the rewards that wait come before the goals.
Row<SystemNoticePo> SystemOpen1Proxy::Next() const {
  return FirstWhere(SystemNoticeTable(), [this](const auto& notice) { return !isAlreadyGetId(notice->id); });
}

int SystemOpen1Proxy::GetSelectedIndex() const {
  const auto notices = SystemNoticeTable();
  // When all rewards are taken, Next gives null and the search ends past the last notice; the
  // minimum brings it back, so 10 notices give index 9.
  const auto next = std::ranges::find(notices, Next());
  return static_cast<int>(std::min(next - notices.begin(), std::ssize(notices) - 1));
}

void SystemOpen1Proxy::C2SGetReward(int id) { Request(ProtocolIn::CMD_LEVEL_REWARD, id); }

void SystemOpen1Proxy::S2CUpdateTakeRewardList(const Str& str) {
  _alreadyTakeRewardList = text::Ints(str.Text(), ',', text::Bad::Skip);
  ++SystemOpenProxy::Instance()->StateChangeTime;
  // The last id in the list is announced as the reward just taken, but not once every reward is
  // taken.
  if (!_alreadyTakeRewardList.empty() && Next()) {
    Facade::SendNotification(NotificationConstant::GET_LEVEL_REWARD, _alreadyTakeRewardList.back());
  }
  Facade::SendNotification(NotificationConstant::LV_REWARD_UPDATE);
  Facade::SendNotification(NotificationConstant::SYSTEM_OPEN_UI_UPDATE);
}

}  // namespace G
