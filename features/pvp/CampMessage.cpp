/*
 * Reads the server's camp messages and passes them on: the limits and the granted scene go into
 * CampProxy's m_campVO, the scores to its update, and the losses of a death into a tip. Fields
 * must be read in the order they were sent.
 */
#include "features/pvp/CampMessage.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/helpers/ShownName.h"
#include "config/records/NewItemPo.h"
#include "features/pvp/CampProxy.h"
#include "features/pvp/OwnNotes.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "ui/dialogs/TipByCode.h"
#include "world/scene/SceneController.h"

namespace Message {

void CampMessage::GetFullAndRecommend(G::ByteArray& command) {
  G::CampVO& camp = G::CampProxy::Instance()->m_campVO;
  camp.m_limitCamp = command.ReadByte();
  camp.m_recommendCamp = command.ReadByte();
  G::Facade::SendNotification(G::NotificationConstant::UI_CHANGE_CAMP_OPEN);
}

void CampMessage::GetEnterResult(G::ByteArray& command) {
  constexpr int kGranted = 1;
  const int result = command.ReadByte();
  // Goes on only for a granted entry. Codes 2 to 4 have their own tips, and other codes end here
  // too.
  if (G::TipByCode(result, {{2, 21800150}, {3, 21800160}, {4, 21800161}}) || result != kGranted) return;
  const int scene = command.ReadVarint32();
  G::CampProxy::Instance()->m_campVO.m_jinDiID = scene;
  // The scene is stored before the walk there begins.
  G::SceneController::autoFindRoad({G::MapType::TYPE_SCENE, scene});
}

void CampMessage::OnResponseCampPvpScore(G::ByteArray& command) {
  // The message carries no count, so exactly six scores are read.
  std::vector<int> scores(6);
  for (int& score : scores) score = command.ReadVarint32();
  G::CampProxy::Instance()->UpdateCampPvpScore(std::move(scores));
}

void CampMessage::OnResponseCampDieLost(G::ByteArray& command) {
  // The killer's name comes first on the wire, and declarations separated by commas are evaluated
  // in that order.
  const std::string killer = G::ShownName(command.ReadString()), losses = command.ReadString();
  std::string notice = G::Localized(21800158) + killer + G::Localized(21800159);
  for (const auto& loss : G::ReadEntries<G::Reward>(G::Cell(losses))) {
    // Items that the config doesn't have are left out of the notice.
    if (const auto item = G::Find<G::NewItemPo>(loss.itemId))
      notice += G::Format("{0}{1} ", loss.itemNum, item->name());
  }
  G::PopTips::ShowPopTips(notice);
}

}  // namespace Message
