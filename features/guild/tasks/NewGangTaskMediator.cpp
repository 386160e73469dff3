/*
 * Runs the board of guild tasks: three task cards, the number of tasks that can still be taken and
 * a row of chests earned by finished tasks. NewGangTaskProxy holds the data. Show requests the
 * list and draws what is already there, and two notifications later redraw the cards and the
 * progress separately. Accepting a task or opening a chest only sends a request; the display
 * changes when new data is announced.
 */
#include "features/guild/tasks/NewGangTaskMediator.h"

#include "config/helpers/StringUtil.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangTaskProxy.h"
#include "features/guild/OwnNotes.h"
#include "features/items/widgets/ChestItem.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/input/GoesByTap.h"
#include "ui/widgets/CommonProgressBar.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"

namespace G {

void NewGangTaskItem::Fields(Binder& b) {
  b.EachChild(stars, "Stars", 5);
  b.EachChild(items, "Items", 3);
  b.Part(txtNum, "txtNum");
  b.Part(alreadyGet, "AlreadyGet");
  b.Part(txtCantGet, "txtCantGet");
  b.Part(btnGetTask, "btnGetTask");
}

void NewGangTaskItem::UpdateTaskInfo(const NewGangTaskInfo& info) {
  using Held = NewGangTaskInfo::Held;
  // Three stars light the first three nodes and darken the other two.
  for (int i = 0; i < std::ssize(stars); ++i) stars.at(i)->SetActive(i < info.star);
  ShowRewards(items, StringUtil::BuildIdNumberVoList(info.itemsInfo));
  txtNum->SetText(std::to_string(info.restNumt()));
  // A card shows one of three things: that this task is held, a button to take it, or that it
  // cannot be taken. The button needs no task held, some of this grade left and a chance left.
  // With 2 left but 0 chances the card says it cannot be taken.
  const bool held = info.getState == Held::This;
  const bool offered =
      info.getState == Held::None && info.restNumt() > 0 && NewGangTaskProxy::Instance().RestGetChance() > 0;
  alreadyGet->SetActive(held);
  txtCantGet->SetActive(!held && !offered);
  ShowPart(btnGetTask, offered);
  // The star is copied, since info is only a reference and the click comes later. It also tells
  // the server which grade is meant.
  Click(btnGetTask, [star = info.star] { NewGangTaskProxy::Instance().SendC2SGuildTaskAccept(star); });
}

void NewGangTaskView::Fields(Binder& b) {
  constexpr int kChests = 4;
  BaseUIView::Fields(b);
  b.Part(btnClose, "btnClose");
  b.Part(btnTips, "btnTips");
  b.Parts(taskItems, "taskItem{0}", 0, 2);
  b.Part(txtRestGetChance, "TodayRestGetChance/Text");
  b.Part(progressBar, "Progress/CommonProgressBar");
  b.EachChild(progressTexts, "Progress/Texts", kChests);
  b.EachChild(chests, "Progress/Items", kChests);
  b.Part(tip, "Tip");
}

void NewGangTaskView::Created() {
  BaseUIView::Created();
  tip->SetActive(false);
}

NewGangTaskMediator::NewGangTaskMediator() : WindowMediator("NEW_GANG_TASK_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_NEW_GANG_TASK_VIEW, &NewGangTaskMediator::Show);
  On(N::UPDATE_NEW_GANG_TASK_INFO, &NewGangTaskMediator::ShowTasks, When::Live);
  On(N::UPDATE_NEW_GANG_TASK_PROGRESS, &NewGangTaskMediator::ShowProgress, When::Live);
  On(N::CLOSE_NEW_GANG_TASK_VIEW, &NewGangTaskMediator::Close);
  // The board closes along with the guild window.
  On(N::GANG_VIEW_CLOSE_GANG_UI, &NewGangTaskMediator::Close);
  On(N::REFRESH_NEW_GANG_TASK_NUM, &NewGangTaskMediator::MarkNewWeek);
}

void NewGangTaskMediator::Show() {
  NewGangTaskProxy::SendC2SGuildTaskList();
  view.Open({.path = NewGangTaskView::kTemplate, .history = true}, [this](NewGangTaskView& board, bool) {
    Click(board.btnClose, [this] { Close(); });
    // The same button shows and hides the tip. The reference is captured by value to last until
    // the click.
    Click(board.btnTips, [tip = board.tip] { tip->SetActive(!tip->Active()); });
    GoesByTap::Add(board.tip);
    ShowTasks();
    ShowProgress();
    // The flag must be cleared before the red point is updated, or the point would be worked out
    // from the old value.
    NewGangTaskProxy::Instance().isTaskRefreshRed = false;
    RedPointMgr::UpdatePoint(RedPointType::GANG_TASK);
  });
}

void NewGangTaskMediator::MarkNewWeek() {
  // With the board open the player already sees the tasks, so no mark is needed.
  if (!view) NewGangTaskProxy::Instance().isTaskRefreshRed = true;
}

void NewGangTaskMediator::ShowTasks() {
  auto& tasks = NewGangTaskProxy::Instance();
  // Cards are filled in the order of the grades. There must not be more grades than cards, because
  // at() throws past the end.
  for (int i = 0; const auto& grade : tasks.DicGangTaskInfos()) view->taskItems.at(i++)->UpdateTaskInfo(grade);
  view->txtRestGetChance->SetText(std::to_string(tasks.RestGetChance()));
}

void NewGangTaskMediator::ShowProgress() {
  const auto& chests = NewGangTaskProxy::Instance().DicGangTaskProgress();
  const int count = static_cast<int>(chests.size()), finished = NewGangTaskProxy::Instance().GangFinishTaskNum;
  // Each label sets the same finished count against its own threshold: with 7 finished, 7/5 and
  // 7/10.
  FillCells(view->progressTexts, count,
            [&](Text& label, int i) { label.SetText(Format("{0}/{1}", finished, chests.at(i).needFinishCount)); });
  FillCells(view->chests, count, [&](ChestItem& item, int i) { ShowChest(item, chests.at(i), i); });
  view->progressBar->SetChangeType(ValueChangeType::DirectSet, 1);
  view->progressBar->SetDest(0, Fill(chests, finished));
}

void NewGangTaskMediator::ShowChest(ChestItem& item, const NewGangTaskProgress& chest, int place) {
  static constexpr std::string_view kTypes[] = {"01", "03", "04", "05"}, kPlainType = "1";
  using enum ChestState;
  const int threshold = chest.needFinishCount;
  // The threshold is tested first, so isGet counts only once it is reached. For a threshold of 10,
  // 9 finished gives CantGet; 10 gives CanGet until the chest is taken.
  const auto state = NewGangTaskProxy::Instance().GangFinishTaskNum < threshold ? CantGet
                     : chest.isGet                                              ? AlreadyGet
                                                                                : CanGet;
  // At1 counts from 1, hence place + 1: place 0 gets "01" and place 1 gets "03".
  item.SetChestType(At1(kTypes, place + 1, kPlainType));
  item.SetAwardInfo(chest.itemsInfo);
  item.SetChestState(state);
  // Chest widgets are filled again at each update, so the old handler must go or a chest already
  // taken could still be clicked.
  item.OnClick = nullptr;
  if (state == CanGet)
    item.OnClick = [threshold] { NewGangTaskProxy::Instance().SendC2SGuildTaskProcessPrize(threshold); };
}

// The chests stand evenly along the bar, the first one at its start.
float NewGangTaskMediator::Fill(const std::vector<NewGangTaskProgress>& chests, int finished) {
  // Thresholds must rise from chest to chest. A single chest that is reached skips the loop and
  // gives 1, so the division by size() - 1 never meets zero.
  if (chests.empty() || finished < chests.front().needFinishCount) return 0;
  for (std::size_t i = 1; i < chests.size(); ++i) {
    const int from = chests.at(i - 1).needFinishCount, to = chests.at(i).needFinishCount;
    if (finished >= to) continue;
    // Here from <= finished < to, as earlier steps were passed, so the divisor is above zero. With
    // thresholds 5, 10, 20, 30 and 15 finished, i is 2 and part is 0.5, which gives (1 + 0.5) / 3
    // = 0.5.
    const float part = static_cast<float>(finished - from) / static_cast<float>(to - from);
    return (static_cast<float>(i - 1) + part) / static_cast<float>(chests.size() - 1);
  }
  return 1;
}

}  // namespace G
