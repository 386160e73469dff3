#pragma once

#include "util/Names.h"

// A quest as the server reports it: GiveQuests({{.id = TestQuest::kWolves, .count = 2}}).
struct TestQuest {
  static constexpr int kTalk = 5500010, kWolves = 5500020, kShop = 5500040, kSquare = 5500050;  // of the main line
  static constexpr int kBag = 5510010, kSect = 5520010, kRing1 = 5540010, kRing2 = 5540020, kHearsay = 5550010;

  int id = kTalk;
  int quality = 0, count = 0, status = 1, finishNum = 0, process = 0;
};

// As the server sends them, in a `GameTest`. The client takes the last one first.
void GiveQuests(const std::vector<TestQuest>& quests);
void RemoveQuest(int id);
// For tests that run scripts by hand: new quests no longer start by themselves.
void StopTracker();
