/*
 * Keeps the player's progress in the nine towers as the server reports it. Each handler stores the
 * new values first and then sends a notification without data, so listeners read what they need
 * from this proxy. Init() must run before messages can arrive here.
 */
#include "features/dungeons/NineTowersProxy.h"

#include "config/StaticGroup.h"
#include "config/records/NineTowerPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/OwnNotes.h"
#include "net/messages/Dungeons.h"
#include "util/Lists.h"

namespace G {

void NineTowersProxy::Init() {
  On(&NineTowersProxy::OnS2CJoinNineTower);
  On(&NineTowersProxy::OnS2CNineTowerScore);
  On(&NineTowersProxy::OnS2CNineTowerResult);
  On(&NineTowersProxy::OnS2CNineTowerEndRank);
  DataModelManager::RegisterDataModel(this);
}

void NineTowersProxy::Reset() {
  // Layers count from 1, so this is the bottom one. The last ranking and the config index are left
  // as they are.
  curLayer = 1;
  curScore = 0;
}

void NineTowersProxy::C2SJoinNineTower() { Send(msg::C2SJoinNineTower{}); }

Row<NineTowerPo> NineTowersProxy::GetNineTowerPo(int layer) {
  if (layers_.empty()) {
    // Indexes the config by layer once. `emplace` keeps the first row if a layer occurs twice.
    for (const auto& row : All<NineTowerPo>()) layers_.emplace(row->layer, row);
  }
  return ValueOr(layers_, layer);
}

void NineTowersProxy::OnS2CJoinNineTower(const msg::S2CJoinNineTower& joined) {
  curLayer = joined.layer;
  SendNotification(NotificationConstant::SHOW_NINETOWERS_INFO);
  SendNotification(NotificationConstant::HIDE_NINETOWERS_VIEW);
}

void NineTowersProxy::OnS2CNineTowerScore(const msg::S2CNineTowerScore& score) {
  curScore = score.score;
  SendNotification(NotificationConstant::UPDATE_NINETOWERS_SCORE);
}

void NineTowersProxy::OnS2CNineTowerResult(const msg::S2CNineTowerResult& result) {
  constexpr int kEnded = 1;
  curLayer = result.layer;
  // Any other type only updates the layer, without a notification.
  if (result.type == kEnded) SendNotification(NotificationConstant::SHOW_NINETOWERS_RESULT);
}

void NineTowersProxy::OnS2CNineTowerEndRank(const msg::S2CNineTowerEndRank& ranking) {
  nineTowerEndRank.clear();
  for (const auto& entry : ranking.nineTowerEndRank) nineTowerEndRank.push_back({entry.name.Text(), entry.time});
  // Sorting is stable, so climbers with equal times keep the server's order: 90, 60, 90 becomes 60
  // and then the two 90s as they came.
  std::ranges::stable_sort(nineTowerEndRank, {}, &Climber::time);
  // Kept apart from `curLayer`, which can move on while the ranking still refers to its own layer.
  nineTowerEndRankLayer = ranking.layer;
  SendNotification(NotificationConstant::SHOW_NINETOWERS_ENDRANK);
}

}  // namespace G
