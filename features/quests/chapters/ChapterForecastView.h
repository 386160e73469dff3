#pragma once

#include "ui/Window.h"

namespace G {

struct NewTaskPo;

// The title of a new chapter, over the whole screen. Its quest goes on when it has played, or at once if the row says
// so.
class ChapterForecastView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/ChapterForecast/ChapterForecast";

  static void ShowChapterForecastView(int noticeID, int taskID);

 private:
  static void Begin(int noticeID, int taskID);
  static Routine UpdateChapterForecast();
  static void CoverScreen(bool covered);
  static void MoveQuestOn();

  void SetData(int noticeID);
  void Play(const Ref<SceneNode>& effect);
  bool IsOver() const;

  // The ending must also come for a window that somebody else has destroyed.
  static inline Window<ChapterForecastView> window_;
  static inline Row<NewTaskPo> nowTask;
  static inline RoutineHandle watch_;

  bool loading_ = false;
  Ref<Animator> ani;
};

}  // namespace G
