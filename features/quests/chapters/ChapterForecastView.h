#pragma once

#include "ui/Window.h"

namespace G {

struct NewTaskPo;
struct SubtitlesPo;

// The title of a new chapter, over the whole screen.
class ChapterForecastView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/ChapterForecast/ChapterForecast";

  Ref<Text> title, subTitle;

  void SetData(Row<SubtitlesPo> notice);
  bool IsOver() const;

 protected:
  void Fields(Binder& b) override;

 private:
  void Play(const Ref<SceneNode>& effect);

  bool loading_ = false;
  Ref<Animator> ani;
};

// Shows a chapter's title. Its quest goes on when it has played, or at once if the row says so.
class ChapterForecastMediator : public WindowMediator<ChapterForecastView> {
 public:
  static constexpr char NAME[] = "ChapterForecastMediator";

  ChapterForecastMediator() : WindowMediator(NAME) {}
  void Show(int noticeID, int taskID);

 private:
  void Begin(int noticeID, int taskID);
  Routine UpdateChapterForecast();
  void MoveQuestOn() const;

  Row<NewTaskPo> nowTask;
  RoutineHandle watch_;
};

}  // namespace G
