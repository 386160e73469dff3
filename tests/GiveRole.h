#pragma once

#include "util/Names.h"

// The role of a test, as far as it matters to it: GiveRole({.level = 12, .guildId = 5}).
struct TestRole {
  static constexpr std::int64_t kId = 7'000'000'001;

  std::int64_t id = kId;
  std::string name = "云中鹤";
  int gender = 1, clan = 1, camp = 0;
  int level = 1;
  int title = 0;
  std::int64_t exp = 0;
  std::int64_t guildId = 0;
  std::string guild;
  std::int64_t power = 0;
};

// All as the server sends them, in a `GameTest`.
void GiveRole(const TestRole& role = {});
void GiveLevel(int level);  // the hero rises to it
void GiveAttributes(std::initializer_list<std::pair<int, int>> values);
