/*
 * Decodes the operators' activities, their progress and the answer to a claim, and passes them to
 * the proxy. The list brings the activities with their rewards, the progress brings what was taken
 * or is available. Either can change a reward's state, so both end in setActState, which derives
 * the states anew and notifies. The progress and the claim's answer also stamp LastStateTime.
 */
#include "features/events/OperateMessage.h"

#include "engine/scene/Clock.h"
#include "features/chat/ChatMarkup.h"
#include "features/events/OperateProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/wire/ByteArray.h"

namespace Message {

void OperateMessage::dynoperatingActivityList(G::ByteArray& command) {
  G::OperateProxy::Activities activities;
  for (int left = command.ReadShort(); left > 0; --left) {
    activities.push_back(G::New<G::OperateListData>(ReadActivity(command)));
  }
  // Counts up with each list, even one equal to the last.
  ++G::SystemOpenProxy::Instance()->StateChangeTime;
  const auto model = G::OperateProxy::Instance();
  // Replaces the whole list, so activities missing from the new one are gone. It must come before
  // setActState, which walks this list.
  model->operateList = std::move(activities);
  model->setActState();
}

void OperateMessage::dynoperatingActivityInfo(G::ByteArray& command) {
  std::vector<G::OperateInfoData> infos;
  for (int left = command.ReadShort(); left > 0; --left) {
    // Evaluated from left to right, so the fields must keep the wire order, in which Params comes
    // before Param3.
    infos.push_back({.activityId = command.ReadVarint32(),
                     .startTime = command.ReadVarint32(),
                     .endTime = command.ReadVarint32(),
                     .closeTime = command.ReadVarint32(),
                     .Param0 = command.ReadVarint32(),
                     .Param1 = command.ReadVarint32(),
                     .Param2 = command.ReadVarint32(),
                     .Params = command.ReadString(),
                     .Param3 = command.ReadString(),
                     .Param4 = command.ReadString(),
                     .Param5 = command.ReadString()});
  }
  const auto model = G::OperateProxy::Instance();
  // This only fills the tables; the rewards keep their old states until setActState has run. The
  // other order would announce states from before this progress.
  model->setOperateInfoState(infos);
  model->setActState();
  model->LastStateTime = engine::Clock::FixedTime();
}

// Its three numbers tell nothing that the next progress won't.
void OperateMessage::CMD_DYNOPERATING_GET_AWARD(G::ByteArray& command) {
  for (int i = 0; i < 3; ++i) command.ReadVarint32();
  G::OperateProxy::Instance()->LastStateTime = engine::Clock::FixedTime();
}

G::OperateListData OperateMessage::ReadActivity(G::ByteArray& command) {
  G::OperateListData activity{.activityId = command.ReadVarint32(),
                              .startTime = command.ReadVarint32(),
                              .endTime = command.ReadVarint32(),
                              .closeTime = command.ReadVarint32(),
                              .name = command.ReadString(),
                              .aGearBanner = command.ReadString()};
  // Not sent, but looked up from the id. It has to be set before the loop, because each reward
  // copies it and later picks its key and its state rule by it.
  activity.activityType = G::OperateProxy::getActivityType(activity.activityId);
  for (int left = command.ReadShort(); left > 0; --left) {
    G::OperateListRewardData gear{.activityId = activity.activityId,
                                  .activityType = activity.activityType,
                                  .gearId = command.ReadVarint32(),
                                  .aGearReward = command.ReadString(),
                                  .aGearOrder = command.ReadVarint32(),
                                  .times = command.ReadVarint32(),
                                  .item = command.ReadString(),
                                  .desc = G::ChatMarkup::Announced(command.ReadString())};
    activity.rewardList.push_back(G::New<G::OperateListRewardData>(std::move(gear)));
  }
  return activity;
}

}  // namespace Message
