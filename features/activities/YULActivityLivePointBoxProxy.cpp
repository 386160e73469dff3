/*
 * Works out which boxes today's live points open. The message handlers write LivePointToday or
 * LiveBoxGetStr and then call updateBoxState(), which rebuilds the list from the table and sends a
 * notification; a write without that call leaves old states in the list. Rewards for completing
 * activities are kept apart: their ids stay in askedRewards_ until new counts, a reconnect or a
 * reset clears them.
 */
#include "features/activities/YULActivityLivePointBoxProxy.h"

#include "config/StaticGroup.h"
#include "config/records/LivePointBoxPo.h"
#include "features/activities/OwnNotes.h"
#include "features/items/ItemProxy.h"
#include "framework/Facade.h"
#include "net/ReconnectProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

Ref<YULActivityLivePointBoxProxy> YULActivityLivePointBoxProxy::Instance() {
  return Facade::Proxy<YULActivityLivePointBoxProxy>();
}

YULActivityLivePointBoxProxy::YULActivityLivePointBoxProxy() : ModelProxy(NAME) {
  // An answer may be lost with the connection, so after a reconnect the rewards may be asked for
  // again.
  ReconnectProxy::Renew().Add(this, &YULActivityLivePointBoxProxy::ForgetAskedRewards);
}

void YULActivityLivePointBoxProxy::Reset() {
  // With -1, a box that needs 0 points or more can't be ready before the server has told.
  LivePointToday = -1;
  requestIds.Forget();
  _listActiveBox.clear();
  ForgetAskedRewards();
}

Ptr<ActiveDegreeBoxVO> YULActivityLivePointBoxProxy::getActiveDegreeBoxVO(int id) const {
  return FirstWhere(_listActiveBox, [id](const auto& box) { return box->id == id; });
}

bool YULActivityLivePointBoxProxy::isBoxReceived(int id) const {
  return std::ranges::count(text::Ints(LiveBoxGetStr, ',', text::Bad::Skip), id) > 0;
}

bool YULActivityLivePointBoxProxy::haveBoxToReceive() const {
  return std::ranges::any_of(_listActiveBox, [](const auto& box) { return box->boxState == BoxState::receive; });
}

void YULActivityLivePointBoxProxy::updateBoxState() {
  _listActiveBox.clear();
  for (const auto row : All<LivePointBoxPo>()) {
    _listActiveBox.push_back(New<ActiveDegreeBoxVO>(StateOf(*row), row->id, row));
  }
  SendNotification(NotificationConstant::ACTIVE_DEGREE_BOX_STATE_UPDATE);
}

void YULActivityLivePointBoxProxy::LivePointGetRequest(int id) {
  // A box still waiting for its answer isn't asked for twice, and the backpack is checked only for
  // a new question.
  if (std::ranges::count(requestIds.questions(), id) > 0 || !ItemProxy::Instance()->canPutinBackpack(true)) return;
  requestIds.Add(id);
  Request(ProtocolIn::CDM_OPEN_BOX_NEW, id);
}

void YULActivityLivePointBoxProxy::onTakeActiveDegreeResponse(int result, int id) {
  if (result != 0) return Tip(21800621);
  // Keeps the text in the server's form without waiting for a new one: "1,3" and box 5 give
  // "1,3,5".
  LiveBoxGetStr += Format(",{0}", id);
  updateBoxState();
}

void YULActivityLivePointBoxProxy::takeActiveDegreeReward(int id) {
  askedRewards_.insert(id);
  Request(ProtocolIn::CMD_OPEN_DIVINATION_BOX, id);
  SendNotification(NotificationConstant::TAKE_ACTIVE_DEGREE_REWARD);
}

BoxState YULActivityLivePointBoxProxy::StateOf(const LivePointBoxPo& box) const {
  // Taken comes first, because a taken box still has enough points: with 60 today and a need of 50
  // it would otherwise look ready again.
  if (isBoxReceived(box.id)) return BoxState::received;
  return box.needLivePoint <= LivePointToday ? BoxState::receive : BoxState::cannotReceived;
}

}  // namespace G
