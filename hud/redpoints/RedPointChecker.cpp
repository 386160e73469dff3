/*
 * Stores one test per id and runs it on request, asking `Has` first because `at` throws for a
 * missing id.
 */
#include "hud/redpoints/RedPointChecker.h"

namespace G {

void RedPointChecker::Add(int id, std::function<bool()> check) { Instance().checks_[id] = std::move(check); }

bool RedPointChecker::CheckPoint(int point) { return Has(point) && Instance().checks_.at(point)(); }

}  // namespace G
