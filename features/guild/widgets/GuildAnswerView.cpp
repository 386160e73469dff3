/*
 * Shows one step of the guild's quiz and runs the countdown of a question. showView picks the
 * panels by state and notes when the question ends; the count starts at once if the node is
 * active, and otherwise in Enabled, which works out the rest from that end. startTimeCount
 * replaces the running routine, and CountTime redraws once a second and calls countTimeEnd at
 * zero.
 */
#include "features/guild/widgets/GuildAnswerView.h"

#include "config/helpers/ColorUtil.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/scene/Clock.h"
#include "features/guild/GangProxy.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "world/scene/SceneController.h"

namespace G {

void GuildAnswerView::Fields(Binder& b) {
  b.Part(cg, "");
  b.Part(txtContent, "BG/Content/TxtContent");
  b.Part(tranCount, "BG/CountTime");
  b.Part(slider, "BG/CountTime/SliderOutLine/Image");
  b.Part(txtTime, "BG/CountTime/TxtTime");
  b.Part(tranReveal, "BG/Reveal");
  b.Part(txtReveal, "BG/Reveal/BG/TxtContent");
}

void GuildAnswerView::showView(const GuildAnswerVO& vo) {
  using enum Guild_Answer_State;
  const auto state = GuildAnswerVO::StateOf(vo.step);
  if (state == None) return;
  txtContent->SetText(vo.content);
  tranCount->SetActive(state == Answering);
  tranReveal->SetActive(state == Revealing);
  if (state == Revealing) showPlayer(vo.bestPlayer);
  if (state != Answering) return;
  countTime = vo.answerSec;
  end_ = Clock::Time() + countTime;
  if (Node().ActiveInScene()) startTimeCount();
}

void GuildAnswerView::Enabled() {
  // Time went on while the view was off. If end_ is 120 and the view comes up at 107.4, the count
  // starts from 13; if the end has passed, it starts from 0 and goes straight to the closing part
  // of CountTime.
  countTime = std::max(std::round(end_ - Clock::Time()), 0.0f);
  startTimeCount();
}

void GuildAnswerView::setTransparent(bool value) const {
  // Alpha 0 is also what startTimeCount reads to leave the hero and his tasks alone.
  cg->alpha = value ? 0 : 1;
  cg->blocksTouches = !value;
}

void GuildAnswerView::showPlayer(std::string_view names) const {
  txtReveal->SetText(names.empty() ? Localized(21801426) : ColorUtil::ColorText("70b2ea", names) + Localized(21801427));
}

void GuildAnswerView::startTimeCount() {
  // A second routine beside the first would lower the same countTime, and the clock would run
  // twice as fast.
  StopRoutines();
  StartRoutine(CountTime());
  if (countTime <= 0 || cg->alpha == 0) return;  // nobody answers
  if (const auto scene = SceneController::Instance()) scene->heroRunStop();
  NoteSender::SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "guildAnswer");
}

Routine GuildAnswerView::CountTime() {
  for (; countTime > 0; --countTime) {
    ShowTime();
    co_await Seconds(1);
  }
  countTime = 0;
  ShowTime();
  // The end asks the server, which may answer that no time is left: that must not go round without a pause.
  while (!ends_.Pass(1, false)) co_await NextFrame();
  if (countTimeEnd) countTimeEnd();
}

void GuildAnswerView::ShowTime() const {
  slider->SetFillAmount(countTime / GangProxy::answer);
  txtTime->SetText(Format("{0}{1}", countTime, Localized(21800014)));
}

}  // namespace G
