#pragma once

#include "ui/Window.h"

namespace G {

// The stage of the endless corridor, its progress, and the time that has passed against the floor's limit.
class TimeCounterView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/YULActivity/EndlessCorridor/CountTime";
  Ref<Text> m_layerText, m_timeText;
  Ref<SceneNode> m_dotTran;
  Ref<Image> m_currentProgress, m_currentTimeProgress;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  float TimeShare() const { return m_totalTime > 0 ? m_curTime / m_totalTime : 0; }
  void MoveMarker();
  void SizeTimeBar();

  float m_curTime = 0, m_totalTime = 0;
  float begun_ = 0;  // the time when the floor began
  Vector2 fullBar_;
};

class TimeCounterMediator : public WindowMediator<TimeCounterView> {
 public:
  TimeCounterMediator();

 private:
  void Open();
  void Close() { view.Close(true, true); }
  void Refresh();
  void ShowOrHide(bool shown);

  float totalProgress = 0;
};

}  // namespace G
