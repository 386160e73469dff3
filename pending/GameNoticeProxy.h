/*
 * Keeps one program-wide count for each notice type.
 */
#pragma once

#include "util/OrderedMap.h"

namespace G {

enum class GameNotice { ANSWERQUESTION = 1, GUILDANSWER };

class GameNoticeProxy {
 public:
  static List<Any> answerQuestionData() { return {}; }
  // Passes count as the new value, not as an increment; type is a plain int, so GUILDANSWER has to
  // be given as 2.
  static void UpdateMapNotice(int type, int count) { m_MapNoticeDict.Set(type, count); }
  static inline OrderedMap<int, int> m_MapNoticeDict;
};

}  // namespace G
