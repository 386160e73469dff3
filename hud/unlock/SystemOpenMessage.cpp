/*
 * Reads the server's messages on features opened and closed and records them in SystemOpenProxy.
 * One message carries the whole list of open features, another the change of a single one, a third
 * the features closed by the server. A single opening also sets off what greets a new feature,
 * such as triggers, lessons and requests for its data, while the whole list only refreshes the
 * marks on the skill tabs. After an opening, StateChangeTime is raised.
 */
#include "hud/unlock/SystemOpenMessage.h"

#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/QuestNotes.h"
#include "framework/EmberFacade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/wire/MessageUtil.h"

namespace Message {

using G::ByteArray;
using G::OpenSystemType;
using G::SystemOpenProxy;

void SystemOpenMessage::updateSystemOpenList(ByteArray& bytes) {
  const auto ids = ReadIds(bytes);  // first, so that a list cut short closes nothing
  const auto features = SystemOpenProxy::Instance();
  // The dictionary is emptied and filled anew, so this message replaces the earlier entries
  // instead of adding to them.
  features->clearSystemOpenDic();
  for (const int id : ids) {
    features->updateSystemOpenFromServer(id, true);
    RefreshSkillTab(id);
  }
  ++features->StateChangeTime;
}

void SystemOpenMessage::updateSystemOpen(ByteArray& bytes) {
  constexpr int kOpened = 1, kAutoAttackLesson = 7;
  const int id = bytes.ReadInt();
  if (bytes.ReadInt() != kOpened) return;
  const auto features = SystemOpenProxy::Instance();
  // This must be asked before the update, which would otherwise make a new feature look open
  // already and skip the lesson and addOpenedSystem.
  const bool wasOpen = SystemOpenProxy::isSystemOpen(id);
  features->updateSystemOpenFromServer(id, true);
  SystemOpenProxy::startTriggerByID(id);
  if (id == OpenSystemType::OPEN_SYSTEM_AUTO_ATTACK && !wasOpen) {
    G::EmberFacade::SendNotification(G::NotificationConstant::START_DO_NOVICE, kAutoAttackLesson);
  }
  FollowUp(id);
  // A repeated message for an open feature still runs the triggers and follow-ups but is not added
  // as newly opened.
  if (!wasOpen) features->addOpenedSystem(id);
  G::NewGuideProxy::Instance().ActiveTrigger(G::NewGuideType::OpenSystem, {id});
  ++features->StateChangeTime;
}

void SystemOpenMessage::closeSystemOpenList(ByteArray& bytes) {
  const auto features = SystemOpenProxy::Instance();
  for (const int id : ReadIds(bytes)) {
    features->updateSystemOpenFromServer(id, false);
    // Besides being marked as closed, the id is entered in a separate list of closings ordered by
    // the server.
    features->addListServerClose(id);
  }
}

std::vector<int> SystemOpenMessage::ReadIds(ByteArray& bytes) {
  const auto ids = G::ReadList<std::int32_t, int>(bytes, std::mem_fn(&ByteArray::ReadInt));
  return ids ? *ids : std::vector<int>();
}

void SystemOpenMessage::RefreshSkillTab(int feature) {
  // The server's word alone is not enough here: the proxy is asked again whether the feature
  // counts as open.
  if (!SystemOpenProxy::isSystemOpen(feature)) return;
  auto& slots = G::RoleWuXueSlotProxy::Instance();
  if (feature == OpenSystemType::OPEN_SYSTEM_WAIGAONG_ASSEMBLE) slots.RefreshSkillTab1RedPoint();
  if (feature == OpenSystemType::OPEN_SYSTEM_WAIGAONG_SKILL) slots.RefreshSkillTab2RedPoint();
}

void SystemOpenMessage::FollowUp(int feature) {
  RefreshSkillTab(feature);
  if (feature == OpenSystemType::OPEN_SYSTEM_YUNGONG && SystemOpenProxy::isSystemOpen(feature)) {
    G::YunGongProxy::Instance().GetOffLineYunGongFrist();
  }
  // Unlike the branch above, this one and the next do not ask whether the feature counts as open.
  if (feature == OpenSystemType::OPEN_SYSTEM_SHENGONG) G::ShenGongProxy::AskForList();
  if (feature == OpenSystemType::OPEN_SYSTEM_SUIT) G::RedPointMgr::UpdatePoint(G::RedPointType::WUXUE);
}

}  // namespace Message
