#pragma once

#include <array>
#include <deque>
#include <map>

#include "framework/ModelProxy.h"
#include "util/OrderedMap.h"

namespace G {

enum class GameNotice { ANSWERQUESTION = 1, GUILDANSWER };

// A question of the world quiz.
struct QuizQuestion {
  static constexpr int kSecondsToAnswer = 60;
  using Answers = std::array<std::string, 4>;

  std::string text;
  Answers answers;    // the right one first
  float arrival = 0;  // in game time
};

// The notices that wait for the player: a queue for each kind, the world quiz's question and the counts of the map.
class GameNoticeProxy : public ModelProxy {
 public:
  static Ref<GameNoticeProxy> Instance();
  GameNoticeProxy() : ModelProxy("GameNoticeProxy") {}
  void Reset() override;

  Ptr<QuizQuestion> answerQuestionData;  // the newest, until it is answered
  OrderedMap<int, int> m_MapNoticeDict;  // counts by type

  void enqueue(GameNotice type, Any record);
  Any dequeue(GameNotice type);  // the oldest, or none
  void UpdateMapNotice(int type, int count) { m_MapNoticeDict.Set(type, count); }

  void answerQuest(const std::string& answer) const;  // says it in the world channel, too
  void Forget(const Ptr<QuizQuestion>& question);     // a newer one stays

 private:
  std::map<GameNotice, std::deque<Any>> dicNotices;
};

}  // namespace G
