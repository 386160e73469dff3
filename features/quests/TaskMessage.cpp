/*
 * Decodes the server's commands on quests, hearsay and the camps' battle, and passes the results
 * to NewTaskProxy and RumorProxy or sends them out as notifications. Each read moves the ByteArray
 * on, so fields must be read completely and in the order sent. Lists begin with their count, and
 * an entry that can't be built is left out while the rest still arrives.
 */
#include "features/quests/TaskMessage.h"

#include "engine/Engine.h"
#include "engine/core/Output.h"
#include "features/pvp/CampFightResultVO.h"
#include "features/pvp/CompeteProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/RumorProxy.h"
#include "features/recharge/VipTaskProxy.h"

namespace Message {

using G::ByteArray;
using G::NewTaskProxy;

void TaskMessage::GetTaskList(ByteArray& command) {
  std::vector<Ptr<G::TaskVO>> quests;
  // A count of zero or less skips the loop, and the proxy is still given an empty list.
  for (int left = command.ReadShort(); left > 0; --left) {
    if (const auto quest = ReadTask(command)) quests.push_back(quest);
  }
  // Quests sent as 1, 2, 3 reach the proxy as 3, 2, 1.
  std::ranges::reverse(quests);
  NewTaskProxy::Instance()->OnResponseUpdateTaskList(quests);
}

Ptr<G::TaskVO> TaskMessage::ReadTask(ByteArray& command) {
  // All six numbers are read before the quest is built. If the table lacks the id, the next entry
  // is still read from its proper place.
  const int id = command.ReadVarint32(), quality = command.ReadVarint32(), condition = command.ReadVarint32();
  const int status = command.ReadVarint32(), finishNum = command.ReadVarint32(), process = command.ReadVarint32();
  Ptr<G::TaskVO> quest;
  // The constructor raises for an unknown id. Guard keeps that from ending the whole list, and the
  // quest stays empty.
  Guard("quest list", [&] { quest = New<G::TaskVO>(id); });
  if (!quest) return {};
  quest->quality = quality;
  quest->condition = condition;
  quest->status = status;
  quest->finishNum = finishNum;
  quest->paramProcess = process;
  return quest;
}

void TaskMessage::ResponseTaskRemove(ByteArray& command) {
  NewTaskProxy::Instance()->OnResponseRemoveTask(command.ReadVarint32());
  G::VipTaskProxy::RecvCmdTaskList();
}

void TaskMessage::ResponseFortuneInfo(ByteArray& command) {
  G::PersonLuckFortuneVO chain;
  // The command carries no count of steps. Their number comes from PersonLuckFortuneVO, and
  // changing it there would shift each read that follows.
  for (auto& step : chain.steps) {
    // Initialisers in braces are evaluated from left to right, so the reads follow the written
    // order. Arguments of an ordinary call would give no such guarantee.
    step = {.QuestID = command.ReadVarint32(), .Value = command.ReadVarint32(), .FortuneID = command.ReadVarint32()};
  }
  chain.FinishNum = command.ReadVarint32();
  chain.Status = command.ReadVarint32();
  NewTaskProxy::Instance()->OnResponsePersonLuckFortune(chain);
}

void TaskMessage::ClearAllTask(ByteArray&) { NewTaskProxy::Instance()->OnResponseClearAllTasks(); }

void TaskMessage::ResponseZhuRongZH(ByteArray& command) {
  NewTaskProxy::OnResponseAccZhuRongZh(command.ReadVarint32());
}

void TaskMessage::ResponseAccpetWuZheng(ByteArray& command) {
  NewTaskProxy::OnResponseAccpetWuZhengTask(command.ReadVarint32());
}

void TaskMessage::ResponseAccPvp(ByteArray& command) { NewTaskProxy::OnResponseAccPvpTask(command.ReadVarint32()); }

void TaskMessage::ResponsePvpKillInfo(ByteArray& command) {
  // Here too the braces fix the order of the reads.
  const G::CampFightResultVO kill{.m_Type = command.ReadVarint32(),
                                  .m_Name = command.ReadString(),
                                  .m_Clan = command.ReadVarint32(),
                                  .m_Gender = command.ReadVarint32()};
  // During a competition the report is read but not passed on.
  if (!G::CompeteProxy::isCompeting()) NewTaskProxy::Instance()->OnResponsePvpKillInfo(New<G::CampFightResultVO>(kill));
}

void TaskMessage::ResponseCampInfo(ByteArray& command) {
  // The numbers go into locals first, because reads placed directly in the call below could run in
  // any order.
  const int exp = command.ReadVarint32(), lv = command.ReadVarint32();
  const int bekill = command.ReadVarint32(), kill = command.ReadVarint32();
  NewTaskProxy::Instance()->OnResponseCampInfo(exp, lv, bekill, kill);
}

void TaskMessage::ResponseFlyShoesInfo(ByteArray& command) {
  NewTaskProxy::Instance()->flight.Take();
  NewTaskProxy::Instance()->FlyShoesDttm = command.ReadLong();
}

void TaskMessage::ResponseVentureInfos(ByteArray& command) {
  G::RumorProxy::Ventures ventures;
  for (int left = command.ReadShort(); left > 0; --left) {
    // Both reads stand outside the Guard, so a venture that fails to build doesn't disturb the
    // reading of the next.
    const int id = command.ReadVarint32(), start = command.ReadVarint32();
    Guard("venture list", [&] { ventures.Set(id, New<G::RumorSVO>(id, start)); });
  }
  G::RumorProxy::Instance()->OnResponseVentureInfo(std::move(ventures));
}

// Reads nothing and leaves DictRumor as it is; the ventures themselves are stored through
// ResponseVentureInfos.
void TaskMessage::ResponseVentureAdd(ByteArray&) {
  G::NoteSender::SendNotification(G::NotificationConstant::OPEN_RUMORNEW);
}

void TaskMessage::ResponseHearsayList(ByteArray& command) {
  const int first = command.ReadVarint32(), second = command.ReadVarint32(), countLeft = command.ReadVarint32();
  std::vector<Ptr<G::RumorV2Svo>> entries;
  for (int left = command.ReadShort(); left > 0; --left) {
    const int id = command.ReadVarint32(), slot = command.ReadVarint32(), state = command.ReadVarint32();
    // The slot becomes the entry's Index, by which GetV2SvoByIndex finds it.
    Guard("hearsay list", [&] { entries.push_back(New<G::RumorV2Svo>(id, slot, state)); });
  }
  // The two numbers go out in reverse: read as 5 and 9, they are sent as 9, 5. Listeners depend on
  // these positions.
  G::NoteSender::SendNotification(G::NotificationConstant::UPDATE_REFRESHTIME, List<int>{second, first});
  G::NoteSender::SendNotification(G::NotificationConstant::UPDATE_RUMORLEFTCOUNT, countLeft);
  // The list comes last. Its own notification, UPDATE_RUMORV2INFO, thus goes out after the refresh
  // times and the count left.
  G::RumorProxy::Instance()->OnResponseHearsayList(std::move(entries));
}

void TaskMessage::ResponseHearsayQuery(ByteArray& command) {
  const int id = command.ReadVarint32(), state = command.ReadVarint32();
  G::RumorProxy::Instance()->OnResponseHearsayQuery(id, state);
}

void TaskMessage::ResponseHearsayChoose(ByteArray& command) {
  G::RumorProxy::Instance()->OnResponseHearsayChoose(command.ReadVarint32());
}

}  // namespace Message
