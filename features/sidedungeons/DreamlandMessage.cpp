#include "features/sidedungeons/DreamlandMessage.h"

#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "util/Lists.h"

namespace Message {

void DreamlandMessage::GetReward(G::ByteArray& command) {
  using G::ActivityId;
  using G::DreamlandProxy;
  struct Stock {
    int activity;
    int DreamlandProxy::*points;
  };
  static constexpr Stock kStocks[] = {
      {ActivityId::kWuZhengRing, &DreamlandProxy::m_wuZhengQin},
      {ActivityId::kShenBingDao, &DreamlandProxy::m_dreamlandPoint},
      {ActivityId::kBiLuoDao, &DreamlandProxy::m_gemPoint},
      {ActivityId::kZiYanDao, &DreamlandProxy::m_itemPoint},
  };
  const Stock* stock = std::ranges::find(kStocks, command.ReadVarint32(), &Stock::activity);
  if (stock == std::end(kStocks)) return;
  DreamlandProxy& model = *DreamlandProxy::Instance();
  const int points = model.*stock->points = command.ReadVarint32();
  model.told.insert(stock->activity);
  if (stock->activity != ActivityId::kWuZhengRing) {
    G::NoteSender::SendNotification(G::NotificationConstant::UI_YULACTIVITY_PANEL_ACTIVITY_UPDATE_ITEM_NUM);
    G::NoteSender::SendNotification(G::NotificationConstant::ResponseDreamlandPoint, model.m_dreamlandPoint);
  }
  G::YULActivityProxy::Instance()->updateActivityPoint(stock->activity, points);
}

void DreamlandMessage::RandomReward(G::ByteArray& command) {
  const G::DreamlandEndData draw{command.ReadVarint32(),
                                 {command.ReadString(), command.ReadString(), command.ReadString()}};
  G::NoteSender::SendNotification(G::NotificationConstant::UI_DREAMLAND_END_AWARD_RECV,
                                  engine::New<G::DreamlandEndData>(draw));
}

}  // namespace Message
