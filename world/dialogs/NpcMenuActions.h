#pragma once

#include "world/dialogs/OpenNpcDialogVO.h"

namespace G {
struct Dreamland;
}

// What the entries of the NPCs' menus do. Each closes the dialog itself, unless it is meant to stay.
namespace G::NpcMenuActions {

using Npc = OpenNpcDialogVO;
using Action = std::function<void(const Npc&)>;

void Close(const Npc& npc);
void QuickTeam(const Npc& npc);

// The common forms. All close the dialog but `Shows`.
Action Sends(std::string_view notification, Any body = {});
Action Shows(std::string_view notification, Any body = {});
Action ClosesAndSends(std::string_view notification, int body);
Action TeleportsTo(int scene);

// Dungeons.
void EnterTower(const Npc& npc);
void EnterHiddenRealm(const Npc& npc);
void FightRobbers(const Npc& npc);
void EnterLevelRush(const Npc& npc);
void FindLevelRushTeam(const Npc& npc);
void ShowStoneRoom(const Npc& npc);
Action EntersDreamland(const Dreamland& land);
Action UsesCorridor(int command);

// The dragon gates.
void ShowDragonGates(const Npc& npc);
void EnterDragonGate(const Npc& npc);
void ChallengeNextGate(const Npc& npc);
void LeaveDragonGate(const Npc& npc);

// Quests.
void AcceptWuZheng(const Npc& npc);
void AcceptSectQuest(const Npc& npc);
void AcceptZhuRong(const Npc& npc);
void AcceptGuildDaily(const Npc& npc);

// Activities.
void ChallengeSchool(const Npc& npc);
void TakeRetrial(const Npc& npc);
void TakeFinalExam(const Npc& npc);
void VisitTreasure(const Npc& npc);
void VisitGhosts(const Npc& npc);
void SignUpForPeaches(const Npc& npc);
void JoinPeachRobbery(const Npc& npc);
void ChangeCamp(const Npc& npc);
void EnterGuildWars(const Npc& npc);
void EnterHundredRiders(const Npc& npc);
void OpenFlowers(const Npc& npc);
void StartCashCarrier(const Npc& npc);

// The parkour.
void StartNormalRun(const Npc& npc);
void StartMasterRun(const Npc& npc);
void ShowRunRanks(const Npc& npc);

// Between players.
void TakeTeacher(const Npc& npc);
void Graduate(const Npc& npc);
void OpenDuelRules(const Npc& npc);
void ExplainMarriage(const Npc& npc);

}  // namespace G::NpcMenuActions
