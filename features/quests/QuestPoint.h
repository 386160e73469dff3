#pragma once

#include "config/records/NewTaskPo.h"
#include "util/Text.h"

namespace G {

// Where the quests are done that lead to a place: "x|z" in one column, or each in its own.
struct QuestPoint {
  static Vector3 Of(const NewTaskPo& quest) {
    const std::string_view x = quest.para2.Text();
    return x.find('|') == x.npos ? At(x, quest.para3.Text()) : In(x);
  }
  static Vector3 In(std::string_view point) {
    const auto bar = std::min(point.find('|'), point.size());
    return At(point.substr(0, bar), point.substr(std::min(bar + 1, point.size())));
  }

 private:
  static Vector3 At(std::string_view x, std::string_view z) { return {text::Float(x), 0, text::Float(z)}; }
};

}  // namespace G
