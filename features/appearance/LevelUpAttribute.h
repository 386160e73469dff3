#pragma once

#include "util/Cell.h"
#include "util/Names.h"

namespace G {

// One attribute with its present value and what the next step adds.
struct LevelUpAttribute {
  int id = 0, nowValue = 0, addValue = 0;

  // Of two texts "id|value,…", in the order in which the attributes are first named.
  static std::vector<LevelUpAttribute> GetAddAttributes(Cell now, Cell next);
  // That attribute's line, which is added when it is new.
  static LevelUpAttribute& LineOf(std::vector<LevelUpAttribute>& lines, int id);

  std::string GetDescri() const;   // the value and the gain
  std::string GetDescri2() const;  // the gain as a look's bonus
  std::string GetDescri3() const;  // the gain, or without one the value

 private:
  std::string Named(std::string_view values) const;
  std::string NumToString(int value) const;
  std::string Now() const;
  std::string Gain() const;
};

}  // namespace G
