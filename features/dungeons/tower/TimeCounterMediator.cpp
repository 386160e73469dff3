/*
 * Shows the corridor's stage, its progress and the time spent. The view reads the times once in
 * Created and then counts by the clock in Frame, without further messages; the mediator redraws
 * the stage and the progress on each update note. Time and progress have separate bars and don't
 * affect each other.
 */
#include "features/dungeons/tower/TimeCounterMediator.h"

#include "config/helpers/ShowTimeUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/SystemParamPo.h"
#include "engine/scene/Clock.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/EndlessCorridorProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "ui/Widgets.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

void TimeCounterView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_layerText, "Image/Name");
  b.Part(m_timeText, "Image/Count");
  b.Part(m_currentProgress, "Image/Slice/Blood");
  b.Part(m_currentTimeProgress, "Image/Slice/TimeBlood");
  b.Part(m_dotTran, "Image/Slice/dot");
}

void TimeCounterView::Created() {
  BaseUIView::Created();
  const auto& record = EndlessCorridorProxy::Instance()->m_endlessRorridorVo;
  m_totalTime = static_cast<float>(record.m_totalTime);
  m_curTime = m_totalTime - static_cast<float>(record.m_remainTime);
  // Dates the start back by the time already spent, so a window opened in mid-floor counts on
  // correctly. With 300 seconds in total and 240 left, 60 have passed; at clock time 1000 the
  // start is 940, and at 1010 Frame shows 70.
  begun_ = Clock::Time() - m_curTime;
  // Must be read before the first SizeTimeBar, which overwrites the width that serves as the full
  // one.
  fullBar_ = m_currentTimeProgress->Node().NeedRect().SizeDelta();
  MoveMarker();
  SizeTimeBar();
}

void TimeCounterView::Frame() {
  // Once the dungeon has ended, the text, the marker and the bar stay at their last values.
  if (MainDungeonProxy::Instance()->endedAt) return;
  m_curTime = std::min(Clock::Time() - begun_, m_totalTime);
  m_timeText->SetText(MinSec(ToInt(m_curTime)));
  MoveMarker();
  SizeTimeBar();
}

void TimeCounterView::MoveMarker() {
  constexpr float kTrack = 184;
  // The track is centred on 0: the marker starts at -92, passes 0 at half time and ends at 92.
  m_dotTran->Transform().SetLocalPosition({TimeShare() * kTrack - kTrack / 2, 0, 0});
}

void TimeCounterView::SizeTimeBar() {
  const float underMarker = m_dotTran->NeedRect().SizeDelta().x + 3;
  // The bar reaches a little past its share so that it ends under the marker, but never beyond
  // full width. With a bar of 200 and a marker of 10, half time gives 100 + 13 = 113.
  const float width = std::min(fullBar_.x, TimeShare() * fullBar_.x + underMarker);
  m_currentTimeProgress->Node().NeedRect().SetSizeDelta({width, fullBar_.y});
}

TimeCounterMediator::TimeCounterMediator() : WindowMediator("TimeCounterMediator") {
  On(NotificationConstant::UI_TIMECOUNT_OPEN, &TimeCounterMediator::Open);
  On(NotificationConstant::UI_TIMECOUNT_CLOSE, &TimeCounterMediator::Close);
  On(NotificationConstant::UI_TIMECOUNT_UPDATE, &TimeCounterMediator::Refresh, When::Live);
  On(NotificationConstant::UI_TIMECOUNT_SHOW_OR_HIDE, &TimeCounterMediator::ShowOrHide, When::Live);
}

void TimeCounterMediator::Open() {
  constexpr int kCorridorParam = 154, kProgressField = 2;
  const auto fields = StringUtil::SplitOften1(Param(kCorridorParam).Text());
  // The total is the third field. If it is absent or can't be read as a number, the earlier total
  // stays, which is 0 at first.
  if (fields.size() > kProgressField) totalProgress = text::Float(fields.at(kProgressField), totalProgress);
  view.Open({.path = TimeCounterView::kTemplate, .animation = true}, [this](TimeCounterView& window, bool) {
    window.m_timeText->SetText("00:00");
    // Update notes are handled just while the window is live, so the first values have to be drawn
    // here.
    Refresh();
  });
}

void TimeCounterMediator::Refresh() {
  const auto& record = EndlessCorridorProxy::Instance()->m_endlessRorridorVo;
  view->m_layerText->SetText(Localized(21800226) + std::to_string(record.m_guanKaNum) + Localized(21800763));
  const auto progress = static_cast<float>(record.m_currentProgress);
  // Without a known total the bar stays empty instead of dividing by zero.
  view->m_currentProgress->SetFillAmount(totalProgress > 0 ? progress / totalProgress : 0);
  SendNotification(NotificationConstant::UI_ENDLESS_CORRIDOR_UPDATE_MAP_NAME);
}

void TimeCounterMediator::ShowOrHide(bool shown) { view.Node()->SetActive(shown); }

}  // namespace G
