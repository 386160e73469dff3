#include "standin/server/Quests.h"

#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "features/items/ItemProxy.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Bag.h"
#include "standin/server/GameServer.h"
#include "standin/server/Role.h"
#include "standin/server/Tables.h"

namespace {

using G::ByteArray;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;
using Deed = G::TaskFinishCondi;

G::Row<G::NewTaskPo> Current(const Role& role) { return G::Find<G::NewTaskPo>(role.quest); }

void Finish(Session& session, Role& role) {
  const auto quest = Current(role);
  role.quest = G::text::Int(quest->activeTasks, 0);
  role.done = 0;
  session.Answer(ProtocolOut::CMD_TASK_DEL, Varint{quest->id});
  Give(session, role, quest->taskAwardId);
  SendQuests(session, role);
  Advance(session, role);
}

void Count(Session& session, Role& role, int done) {
  if (done <= role.done) return;
  role.done = done;
  if (done >= Current(role)->taskCondtionNum) return Finish(session, role);
  SendQuests(session, role);
}

// Whom or what it is about stands where the role does.
bool IsThere(const Role& role, const G::NewTaskPo& quest) {
  constexpr float kEarshot = 6;
  if (Deed{quest.taskCondition} == Deed::ViewScene) return role.scene == quest.para1;
  const int row = quest.endNpcId != 0 ? quest.endNpcId : quest.para1;
  return std::ranges::any_of(PlacedIn(role.scene), [&](const Placed& one) {
    return one.row == row && Distance(one.place, role.place) < kEarshot;
  });
}

// What the client alone can tell.
void TakeReport(Session& session, Role& role, ByteArray& command) {
  constexpr std::array kTold{Deed::Story, Deed::OpenNpcMenu, Deed::ViewScene, Deed::Collect};
  const Deed deed{command.ReadInt()};
  const int of = command.ReadInt();
  const auto quest = Current(role);
  if (!quest || std::ranges::count(kTold, deed) == 0 || !IsThere(role, *quest)) return;
  if (deed == Deed::Collect) Give(session, role, G::Find<G::NewMonsterPo>(of)->monsterDrop);
  Advance(session, role, deed, of);
}

void Submit(Session& session, Role& role, ByteArray& command) {
  const auto quest = Current(role);
  const bool asked = quest && quest->id == command.ReadInt() && Deed{quest->taskCondition} == Deed::SubmitItem;
  if (!asked || !IsThere(role, *quest)) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  if (Pay(session, role, quest->para1, quest->taskCondtionNum)) Finish(session, role);
}

}  // namespace

void SendQuests(Session& session, const Role& role) {
  constexpr Varint kZero{0}, kRunning{1};
  constexpr std::int16_t kNone = 0, kOne = 1;
  if (role.quest == 0) return session.Answer(ProtocolOut::CMD_TASK_LIST, kNone);
  session.Answer(ProtocolOut::CMD_TASK_LIST, kOne, Varint{role.quest}, kZero, Varint{role.done}, kRunning, kZero,
                 kZero);
}

void Advance(Session& session, Role& role, Deed deed, int of) {
  const auto quest = Current(role);
  if (quest && Deed{quest->taskCondition} == deed && quest->para1 == of) Count(session, role, role.done + 1);
}

void Advance(Session& session, Role& role) {
  const auto quest = Current(role);
  if (!quest) return;
  const auto worn = [](const auto& entry) {
    return G::ItemProxy::ContainerOf(entry.first) == G::ItemProxy::Container::Worn;
  };
  switch (Deed{quest->taskCondition}) {
    case Deed::WearArmor:
      return Count(session, role, static_cast<int>(std::ranges::count_if(role.items, worn)));
    case Deed::EquipStrengthenLevel:
      return Count(session, role, std::ranges::max(role.positions));
    case Deed::FriendNum:
      return Count(session, role, static_cast<int>(role.friends.size()));
    case Deed::JoinGuild:
      return Count(session, role, role.guild.id != 0);
    case Deed::Pet:
      return Count(session, role, static_cast<int>(role.pets.size()));
    case Deed::PetLevelNum: {
      int highest = 0;
      for (const auto& [id, pet] : role.pets) highest = std::max(highest, pet.level);
      return Count(session, role, highest);
    }
    default:
      return;
  }
}

void ServeQuests(GameServer& server) {
  server.OnRole({
      {ProtocolIn::CMD_TASK_LIST, [](Session& s, Role& role, auto&) { SendQuests(s, role); }},
      {ProtocolIn::CMD_TASK_NOTIFY, TakeReport},
      {ProtocolIn::CMD_TASK_SUBMIT, Submit},
  });
}
