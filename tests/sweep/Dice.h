#pragma once

#include <random>

#include "framework/Manifest.h"
#include "net/wire/ByteArray.h"
#include "net/wire/Layout.h"

namespace G::sweep {

// Makes up what a walk needs. Numbers are mostly small or ids of the shipped tables: any others would end nearly every
// handler at its first look-up.
class Dice {
 public:
  // The tables in "content/tables/pets…" come up most often for "features/pets".
  explicit Dice(std::string_view folder);
  void Seed(std::uint64_t seed) { numbers_.seed(seed); }

  int Below(std::size_t count) { return static_cast<int>(numbers_() % count); }
  bool Chance(int percent) { return Below(100) < percent; }
  auto Pick(const auto& choices) { return choices[static_cast<std::size_t>(Below(std::size(choices)))]; }

  int Number();
  std::string Words();
  Any Body(BodyKind kind);
  msg::Record Message(int id);
  Ptr<ByteArray> Command(int id);

  // Whether the tables hold this number beside their ids, which the dice never come up with.
  static bool InTables(int number);

 private:
  void Fill(const msg::Layout& layout, void* record, int depth);
  void Fill(const msg::Field& field, void* value, int depth);

  std::mt19937_64 numbers_;
  std::vector<const std::vector<int>*> ownIds_, itemIds_, allIds_;  // a list for each file
};

}  // namespace G::sweep
