/*
 * Sends quest lists and removals as server commands, and can take away the mediator that follows
 * new quests.
 */
#include "tests/GiveQuest.h"

#include "framework/Facade.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"

void GiveQuests(const std::vector<TestQuest>& quests) {
  std::vector<G::Varint> numbers;
  for (const auto& [id, quality, count, status, finishNum, process] : quests) {
    // The order is that of the wire. Two quests make twelve numbers in a row behind a count of 2.
    for (const int number : {id, quality, count, status, finishNum, process}) numbers.push_back(G::Varint{number});
  }
  GameTest::Receive(G::ProtocolOut::CMD_TASK_LIST, static_cast<std::int16_t>(quests.size()), numbers);
}

void RemoveQuest(int id) { GameTest::Receive(G::ProtocolOut::CMD_TASK_DEL, G::Varint{id}); }

void StopTracker() { G::Facade::RemoveMediator("NewTaskMiniMediator"); }
