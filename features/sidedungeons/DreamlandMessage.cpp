/*
 * Takes in the visits left for an activity and the outcome of a chest draw. Visits go into the
 * DreamlandProxy counter that belongs to the activity before anyone is notified, while a draw is
 * passed on in the notification itself and not stored.
 */
#include "features/sidedungeons/DreamlandMessage.h"

#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/sidedungeons/Dreamland.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"

namespace Message {

void DreamlandMessage::GetReward(G::ByteArray& command) {
  const int activity = command.ReadVarint32();
  const auto* land = G::Dreamland::With(&G::Dreamland::activity, activity);
  // Only the three dreamlands and the ring have counters; for another activity the rest of the
  // message stays unread.
  if (!land && activity != G::ActivityId::kWuZhengRing) return;
  G::DreamlandProxy& model = *G::DreamlandProxy::Instance();
  // The record's member pointer picks the counter to fill. The visits come first on the wire and
  // the burning points second, so the two statements can't change places.
  const int points = model.*(land ? land->visits : &G::DreamlandProxy::m_wuZhengQin) = command.ReadVarint32();
  (land ? model.dreamLandBurningPoint : model.wuZhengQinBurnningPoint) = command.ReadVarint32();
  model.told.insert(activity);
  if (land) {
    G::NoteSender::SendNotification(G::NotificationConstant::UI_YULACTIVITY_PANEL_ACTIVITY_UPDATE_ITEM_NUM);
    G::NoteSender::SendNotification(G::NotificationConstant::ResponseDreamlandPoint, model.m_dreamlandPoint);
  }
  G::YULActivityProxy::Instance()->updateActivityPoint(activity, points);
}

void DreamlandMessage::RandomReward(G::ByteArray& command) {
  // Braces fix the reading order: the index, then the three drops, with the opened chest's first.
  const G::DreamlandEndData draw{command.ReadVarint32(),
                                 {command.ReadString(), command.ReadString(), command.ReadString()}};
  G::NoteSender::SendNotification(G::NotificationConstant::UI_DREAMLAND_END_AWARD_RECV,
                                  engine::New<G::DreamlandEndData>(draw));
}

}  // namespace Message
