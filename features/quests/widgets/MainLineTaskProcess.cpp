/*
 * Shows the progress of the main line as a bar with title and percentage, and sends markers to the
 * bar when it grows. Frame polls the first main line quest and acts only when its rate differs
 * from m_Rate. It then starts MoveBar and stores the new rate. MoveBar compares its target with
 * m_Rate at each step, so this one field both remembers the last rate and ends an outdated
 * movement.
 */
#include "features/quests/widgets/MainLineTaskProcess.h"

#include "config/helpers/StringUtil.h"
#include "config/records/NewTaskPo.h"
#include "features/companions/TorvinDaoProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/Curves.h"
#include "ui/effects/UiEffect.h"
#include "util/RateGate.h"
#include "util/Text.h"

namespace G {

void MainLineTaskProcess::Fields(Binder& b) {
  b.Part(progress, "Progress");
  b.Part(m_ImgTitle, "Progress/Title");
  b.Part(m_ImgBar, "Progress/Bar");
  b.Part(m_GoBarLight, "Progress/BarLight");
  b.Part(m_TxtRate, "Progress/Rate");
  b.Part(m_NewEffect, "Progress/NewEffect");
  b.Part(m_GoRedPoint, "RedPoint");
  b.Field(m_CurvesScript, "m_CurvesScript");
}

void MainLineTaskProcess::Created() {
  HideParts(progress, m_GoRedPoint, m_NewEffect, m_GoBarLight);
  SetBarValue(0);
  for (const auto& mover : m_CurvesScript) {
    ShowPart(mover, false);
    mover->OnMoveEnd = WhenAlive(RefTo(this), [this] { OnMoveEndHandler(); });
  }
}

void MainLineTaskProcess::SetBarValue(float value) const {
  m_ImgBar->SetFillAmount(value);
  // At 1 and above a text replaces the number; 0.37 reads "37%".
  m_TxtRate->SetText(value >= 1 ? Localized(21801506) : Format("{0:0.##}%", value * 100));
}

void MainLineTaskProcess::Frame() {
  if (!EveryNth(10)) return;
  m_GoRedPoint->SetActive(TorvinDaoPracticeProxy::Instance()->TorvinDaoPraRedPoint);
  const auto quests = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::MainLine);
  progress->SetActive(!quests.empty());  // behind the last quest nothing goes on
  if (quests.empty()) return;
  const auto task = quests.front()->GetNewTaskPo();
  if (task->knightIslandRate.Empty()) throw Fault(Format("主线任务的进度有误！{0}", task->id));
  const auto stageAndRate = StringUtil::SplitOften1(task->knightIslandRate);
  if (stageAndRate.size() < 2) throw Fault(Format("策划检查任务进度knightIslandRate{0}", task->id));
  // The first piece picks the title sprite, the second is the rate in percent.
  const int rate = text::Int(stageAndRate.at(1));
  if (rate == m_Rate) return;
  ShowSprite(m_ImgTitle, "StoneRoom", "qtzf_" + stageAndRate.front());
  // Gets the old rate as an argument because m_Rate changes just below. MoveBar waits before it
  // first looks at m_Rate, so by then the field equals its target.
  StartRoutine(MoveBar(m_Rate, rate));
  // This is still the old rate: the first filling from 0 moves the bar without markers.
  if (m_Rate >= 1) StartRoutine(MoveEffect());
  m_Rate = rate;
  m_NewEffect->SetActive(rate >= 100);
}

Routine MainLineTaskProcess::MoveBar(int from, int to) {
  constexpr float kSteps = 40;
  for (float step = 1; step <= kSteps; ++step) {
    co_await Seconds(0.02f);
    if (to != m_Rate) co_return;  // a newer change has taken over
    // Cut to whole percents: from 20 to 30, step 6 of 40 gives 21.5 and shows 21. The 40 steps
    // take about 0.8 seconds.
    SetBarValue(std::trunc(Lerp(static_cast<float>(from), static_cast<float>(to), step / kSteps)) / 100);
  }
}

Routine MainLineTaskProcess::MoveEffect() {
  for (const auto& mover : m_CurvesScript) {
    co_await Seconds(0.2f);
    UiEffect(RefTo(&mover->Node()), "UI_torvindaojindu");
    mover->Begin();
  }
}

void MainLineTaskProcess::OnMoveEndHandler() {
  m_GoBarLight->SetActive(true);
  After(RefTo(this), 0.1f, [this] { m_GoBarLight->SetActive(false); });
}

}  // namespace G
