/*
 * Leads a role through a chain of quests, one at a time. Errands holds the number of the current
 * one and how far it is. Deeds come in through TakeReport and the two forms of Advance, which end
 * in Count; it stores the progress and either tells the client or calls Finish. Finish gives the
 * award, moves on to the next quest and asks Advance again, so a quest that is already fulfilled
 * ends at once.
 */
#include "standin/server/Quests.h"

#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "features/items/ItemProxy.h"
#include "net/ErrorCode.h"
#include "net/messages/Quests.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "standin/server/Friends.h"
#include "standin/server/Guild.h"
#include "standin/server/Pets.h"
#include "standin/server/Tables.h"

namespace {

using G::ByteArray;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;
using Deed = G::TaskFinishCondi;

struct Errands {
  int quest = errand::kGreeting, done = 0;  // how often its deed is done; 0 when the errand is over

  void Fields(auto& f) { f("quest", quest, "done", done); }
};

// Empty when the table has no row for the number, as at the end of the chain. Finish and Count
// don't check this, so their callers must have a quest.
G::Row<G::NewTaskPo> Current(const Role& role) { return G::Find<G::NewTaskPo>(role.Of<Errands>().quest); }

void SendQuests(Session& session, Role& role) {
  constexpr Varint kZero{0}, kRunning{1};
  constexpr std::int16_t kNone = 0, kOne = 1;
  const auto quest = Current(role);
  if (!quest) return session.Answer(ProtocolOut::CMD_TASK_LIST, kNone);
  // What has to be handed over counts as soon as it is there.
  const bool hands = Deed{quest->taskCondition} == Deed::SubmitItem;
  // Whoever holds 7 where 5 are asked is shown 5. The stored count plays no part for such a quest.
  const int done = hands ? std::min(Held(role, quest->para1), quest->taskCondtionNum) : role.Of<Errands>().done;
  session.Answer(ProtocolOut::CMD_TASK_LIST, kOne, Varint{quest->id}, kZero, Varint{done}, kRunning, kZero, kZero);
}

void Finish(Session& session, Role& role) {
  const auto quest = Current(role);
  // The next quest is in place before the award is given, so whatever the award sets off counts
  // for the new one and can't finish the old one twice.
  role.Of<Errands>() = {G::text::Int(quest->activeTasks, 0), 0};
  session.Answer(ProtocolOut::CMD_TASK_DEL, Varint{quest->id});
  Give(session, role, quest->taskAwardId);
  SendQuests(session, role);
  // The new quest may ask for what the role already has, say three friends. Then this finishes it
  // too, and so on down the chain.
  Advance(session, role);
}

// Progress only grows: taking off a piece of armour doesn't lower it, and a number that isn't
// higher sends nothing.
void Count(Session& session, Role& role, int done) {
  if (done <= role.Of<Errands>().done) return;
  role.Of<Errands>().done = done;
  if (done >= Current(role)->taskCondtionNum) return Finish(session, role);
  SendQuests(session, role);
}

// Whom or what it is about stands where the role does.
bool IsThere(const Role& role, const G::NewTaskPo& quest) {
  constexpr float kEarshot = 6;
  // For a visit it is enough to be in the scene, wherever one stands.
  if (Deed{quest.taskCondition} == Deed::ViewScene) return role.scene == quest.para1;
  // Who ends the quest comes first; without one, it is about what the quest itself names.
  const int row = quest.endNpcId != 0 ? quest.endNpcId : quest.para1;
  return std::ranges::any_of(PlacedIn(role.scene), [&](const Placed& one) {
    return one.row == row && Distance(one.place, role.place) < kEarshot;
  });
}

// What the client alone can tell.
void TakeReport(Session& session, Role& role, ByteArray& command) {
  // Other deeds are counted by the server and are ignored when a client reports them, without a
  // refusal.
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
  // The number must be that of the current quest, so a late request for one already finished is
  // refused.
  const bool asked = quest && quest->id == command.ReadInt() && Deed{quest->taskCondition} == Deed::SubmitItem;
  if (!asked || !IsThere(role, *quest)) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  // If Pay fails, the quest stays as it is.
  if (Pay(session, role, quest->para1, quest->taskCondtionNum)) Finish(session, role);
}

}  // namespace

int CurrentQuest(const Role& role) { return role.Of<Errands>().quest; }

// Both the kind of the deed and what it was done to must match. Each call adds one.
void Advance(Session& session, Role& role, Deed deed, int of) {
  const auto quest = Current(role);
  if (quest && Deed{quest->taskCondition} == deed && quest->para1 == of)
    Count(session, role, role.Of<Errands>().done + 1);
}

// Counts anew from what the role has now, where the other form adds single deeds.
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
      return Count(session, role, CountFriends(role));
    case Deed::JoinGuild:
      // True counts as 1, so being in a guild at all fulfils it.
      return Count(session, role, GuildOf(role).id != 0);
    case Deed::Pet:
      return Count(session, role, CountPets(role));
    case Deed::PetLevelNum:
      return Count(session, role, HighestPet(role));
    case Deed::SubmitItem:
      // Holding the things only changes what is shown; they are handed over in Submit.
      return SendQuests(session, role);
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
  server.OnEntry([](Session& s, Role& role) {
    if (role.veteran) s.Answer(msg::S2CLeading{0});  // through with the guide
  });
  server.OnArrival(SendQuests);
}
