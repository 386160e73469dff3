#include "ui/dialogs/GeneralOperationBox.h"

#include "config/records/NewTaskPo.h"
#include "features/quests/QuestNotes.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

void GeneralOperationBox::Show(const Str& msg, OperationType type, int select, int task, Finished finishedAction,
                               float time, int novice) {
  IsRunning = type != OperationType::Prompt;  // which only offers something
  wanted_ = type;
  ++shows_;
  DebugUtil::log(Format("###Show General OperBox {0} {1} taskid{2}", msg, static_cast<int>(type), task),
                 DebugUtil::INFO);
  const auto shown = [=](GeneralOperationBar& bar, bool /*fresh*/) {
    bar.onFinished = onFinished;
    const auto quest = task > 0 && type != OperationType::Teleport ? Find<NewTaskPo>(task) : nullptr;
    bar.showInfo(msg, type, time, quest ? quest->workIcon.Text() : std::string_view());
    // What is asked for again and again, such as the way to a captain, goes on.
    if (currType != type || selectId != select || taskId != task) bar.Empty();
    currType = type;
    finishedAction_ = finishedAction;
    selectId = select;
    taskId = task;
    // Two NPCs belong to the first guide.
    if (novice == 230000602) NoteSender::SendNotification(NotificationConstant::START_DO_NOVICE, 392);
    if (novice == 230000601) NoteSender::SendNotification(NotificationConstant::START_DO_NOVICE, 391);
  };
  bar_.Open({.path = GeneralOperationBar::kTemplate, .layer = CanvasLayerOption::Overlay}, shown);
}

void GeneralOperationBox::onFinished() {
  const int show = shows_;
  if (const auto act = finishedAction_) act(selectId, taskId);
  // The action may have begun the next operation, which keeps the box.
  if (show == shows_) Hide();
}

void GeneralOperationBox::Hide() {
  IsRunning = false;
  if (wanted_ != OperationType::Prompt) Close();
}

void GeneralOperationBox::Close() {
  bar_.Close();
  OnClosed();
}

void GeneralOperationBox::OnClosed() {
  currType = wanted_ = OperationType::None;
  IsRunning = false;
}

void GeneralOperationBox::Reset() {
  OnClosed();
  selectId = taskId = 0;
  finishedAction_ = {};
}

}  // namespace G
