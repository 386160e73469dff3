/*
 * Looks up the display text of a summon's odds in two constant tables, one keyed by summon type
 * and pet quality, the other by summon type and item id.
 */
#include "features/pets/summon/PetOdds.h"

namespace G {

// Scans the rows in order and returns the first match. The view outlives the table because it
// points at a string literal.
template <class Prize>
static std::string_view PetOddsIn(std::initializer_list<std::tuple<PetSummonType, Prize, std::string_view>> rows,
                                  PetSummonType type, Prize prize) {
  for (const auto& [rowType, rowPrize, odds] : rows) {
    if (rowType == type && rowPrize == prize) return odds;
  }
  // Normal with S matches no row, for example, and ends here with an empty text.
  return {};
}

std::string_view PetOdds::OfPet(PetSummonType type, PetQuality quality) {
  using enum PetSummonType;
  using enum PetQuality;
  return PetOddsIn<PetQuality>({{Normal, B, "1.42%"},
                                {Normal, A, "0.07%"},
                                {Advanced, A, "1.51%"},
                                {Advanced, S, "0.3%"},
                                {Advanced, SS, "0.06%"}},
                               type, quality);
}

std::string_view PetOdds::OfItem(PetSummonType type, int itemId) {
  using enum PetSummonType;
  return PetOddsIn<int>({{Normal, 105634, "56.74%"},
                         {Normal, 105635, "24.82%"},
                         {Normal, 105636, "10.64%"},
                         {Advanced, 105635, "54.41%"},
                         {Advanced, 105636, "21.15%"},
                         {Advanced, 153300, "6.04%"}},
                        type, itemId);
}

}  // namespace G
