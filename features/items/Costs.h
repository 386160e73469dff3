#pragma once

#include "util/Names.h"

namespace G {

struct ConsumptionVo;
struct IdNumberVo;
struct Note;

enum class CountForm { Digits, Short };  // "12345" or "1.2万"

// "have/need" in the first colour when it is enough, else in the second.
std::string CostText(std::int64_t have, std::int64_t need, std::string_view enough, std::string_view lacking,
                     CountForm form = CountForm::Digits);

// A price, in red as long as the player can't pay it, whatever comes into the purse or leaves it.
void ShowPrice(const Ref<Text>& label, int currency, std::int64_t price);

// Whether a notification of items or currencies, whichever it is, concerns one of the ids of a cost.
bool Touches(const Note& change, const List<Ptr<IdNumberVo>>& cost);

// Whether the player holds all of them, items and currencies.
bool IsInBag(const std::vector<ConsumptionVo>& costs);

}  // namespace G
