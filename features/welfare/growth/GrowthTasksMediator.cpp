/*
 * Shows the growth tasks from the state in ChengZhangProxy. The mediator keeps only the chosen
 * chapter; Update redraws the chapters, tasks, boxes and time from the proxy. Rows carry their
 * data and callbacks into the list cells, and a claim goes out as a request through the proxy. The
 * screen doesn't change at the press: it is redrawn when a note reports new state.
 */
#include "features/welfare/growth/GrowthTasksMediator.h"

#include "config/records/GrowTaskPo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/GrowStrongerProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/growth/ChengZhangBtn.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/widgets/Claim.h"
#include "util/EachSecond.h"

namespace G {

void GrowthChapterItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(button, "");
  b.Part(txtName, "Name");
  b.Part(txtLevel, "Level");
  b.Part(mark, "Select");
  b.Part(lock, "Lock");
  b.Part(redPoint, "RedPoint");
}

void GrowthChapterItem::ScrollCellContent(const List<Any>& obj) {
  const auto chapter = obj.at(1).As<Ptr<Data>>();
  txtName->SetText(chapter->name);
  txtLevel->SetText(chapter->level);
  ShowPart(mark, chapter->chosen);
  ShowPart(lock, !chapter->open);
  ShowPart(redPoint, chapter->waits);
  Click(button, chapter->choose);
}

void GrowthTaskItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(icon, "Icon");
  b.Part(txtName, "Name");
  b.Part(txtDes, "Des");
  b.Part(txtProgress, "Progress");
  b.Part(txtScore, "Score");
  b.Part(rewards, "Rewards");
  b.Part(btnGo, "BtnGo");
  b.Part(btnTake, "BtnTake");
  b.Part(taken, "Taken");
}

void GrowthTaskItem::ScrollCellContent(const List<Any>& obj) {
  const auto task = obj.at(1).As<Ptr<Data>>();
  const GrowTaskPo& po = *task->po;
  const Claim state = task->state.Reward();
  // An unfinished task shows its count, capped at the goal; a finished one shows the full goal
  // whatever count was sent. With a goal of 10, a count of 4 gives 4/10, and a ready task with
  // count 0 gives 10/10.
  const int done = state == Claim::NotYet ? std::min(task->state.finishNum, po.taskConditionNum) : po.taskConditionNum;
  ShowSprite(icon, "NewStrong", po.icon.Text());
  txtName->SetText(po.name().Text());
  txtDes->SetText(Format(po.description(), po.taskConditionNum));
  txtProgress->SetText(Format("{0}/{1}", done, po.taskConditionNum));
  Localize(txtScore, 70002640, po.score);
  FillItemCells(rewards, ReadEntries<IdNumberVo>(po.taskAward), 0.62f);
  // At most one of the three parts is shown. An unfinished task without a way to go, where
  // strongerId is 0, shows none.
  ShowPart(btnGo, state == Claim::NotYet && po.strongerId > 0);
  ShowPart(btnTake, state == Claim::Ready);
  ShowPart(taken, state == Claim::Taken);
  btnGo->id = po.strongerId;
  btnGo->taskId = po.id;
  // The button passes both ids, but the way alone decides where to go.
  btnGo->itemGotoOnClick = [](int way, int) { GrowStrongerProxy::growStrongGoTo(way); };
  // Chapter and id are copied, so the request doesn't depend on the cell or its row data.
  Click(btnTake, [chapter = task->chapter, id = po.id] {
    ChengZhangProxy::ResponsLingQuData(chapter, ChengZhangProxy::kTaskReward, id);
  });
}

void GrowthBoxItem::Fields(Binder& b) {
  b.Part(reward, "Reward");
  b.Part(txtScore, "Score");
  b.Part(btnTake, "BtnTake");
  b.Part(taken, "Taken");
}

void GrowthBoxItem::Show(const GrowTaskPo& box) const {
  const auto model = ChengZhangProxy::Instance();
  // A taken box counts as taken whatever the score. Otherwise the score decides: with 50 points, a
  // box of 40 shows its button and a box of 60 shows the score it needs.
  const bool isTaken = std::ranges::count(model->getTaskIdList(), box.id) > 0;
  FillItemCells(reward, ReadEntries<IdNumberVo>(box.taskAward), 0.62f);
  Localize(txtScore, 70002641, box.score);
  const bool isReached = model->getScore() >= box.score;
  ShowPart(txtScore, !isReached && !isTaken);
  ShowPart(taken, isTaken);
  ShowPart(btnTake, isReached && !isTaken);
  // Sends the chapter of the box's own record, not the one chosen in the menu.
  Click(btnTake, [chapter = box.subtitlesId, id = box.id] {
    ChengZhangProxy::ResponsLingQuData(chapter, ChengZhangProxy::kBoxReward, id);
  });
}

void GrowthTasksView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Rows<GrowthChapterItem>(chapters, "Chapters");
  b.Rows<GrowthTaskItem>(tasks, "Tasks");
  b.Part(txtScore, "Score/Value");
  b.Part(txtTime, "Score/Time");
  b.EachChild(boxes, "Boxes", 4);
  b.Part(closed, "Closed");
  b.Part(chapterRewards, "Chapter/Rewards");
  b.Part(btnChapter, "Chapter/BtnTake");
  b.Part(chapterTaken, "Chapter/Taken");
}

GrowthTasksMediator::GrowthTasksMediator() : WindowMediator("GrowthTasksMediator") {
  namespace N = NotificationConstant;
  On(N::STRONG_OPEN, &GrowthTasksMediator::Open);
  On(N::TABALLDOWN, &GrowthTasksMediator::Update, When::Live);
  On(N::UPDATEGROWTASK, &GrowthTasksMediator::Update, When::Live);
  // Unlike the updates above, these two are heard with the window closed too, so RewardTaken has
  // to test the view before it draws.
  On(N::STRONGAWARDLINGQU, &GrowthTasksMediator::RewardTaken);
  On(N::STRONZHANGJIEGAWARDLINGQU, &GrowthTasksMediator::RewardTaken);
}

void GrowthTasksMediator::Open() {
  const auto model = ChengZhangProxy::Instance();
  model->initZhangJieData();
  view.Open({.path = GrowthTasksView::kTemplate, .history = true}, [this, model](GrowthTasksView& window, bool fresh) {
    // Handlers and the timer are set up only for a fresh window; doing it on each opening would
    // start one more timer every time.
    if (fresh) {
      Click(window.btnClose, [this] { view.Close(); });
      ClickEnabled(window.btnChapter,
                   [this] { ChengZhangProxy::ResponsLingQuData(chapter_, ChengZhangProxy::kChapterReward, 0); });
      EachSecond("GrowthTasks", [this] {
        // The tick can come after the window has closed, so the view is tested before use, and the
        // result tells whether it is still there.
        if (view) ShowTime();
        return bool(view);
      });
    }
    // The newest of the open chapters, where the player is at work.
    chapter_ = model->GrrowUpId.empty() ? 0 : model->GrrowUpId.front();
    // No early exit, so the last open chapter in the list wins. With 1, 2 and 3 listed and the
    // first two open, it is 2; with none open the first stays, and an empty list leaves 0.
    for (const int chapter : model->GrrowUpId) {
      if (model->IsOpen(chapter)) chapter_ = chapter;
    }
    Update();
  });
}

void GrowthTasksMediator::Update() {
  ShowChapters();
  ShowTasks();
  ShowBoxes();
  ShowTime();
}

void GrowthTasksMediator::RewardTaken() {
  // Stands before the test of the view, so it also runs when no window is open.
  ChengZhangProxy::Instance()->isHaveRedPoint();
  if (view) Update();
}

void GrowthTasksMediator::ShowChapters() {
  const auto model = ChengZhangProxy::Instance();
  std::vector<Ptr<GrowthChapterItem::Data>> rows;
  // Names and levels are looked up by position and not by chapter id, so i has to advance with
  // every chapter of the list.
  for (int i = 0; const int chapter : model->GrrowUpId) {
    const auto choose = [this, chapter] {
      chapter_ = chapter;
      // The whole window is redrawn, as tasks, chapter reward and selection mark all depend on the
      // chosen chapter.
      Update();
    };
    rows.push_back(New<GrowthChapterItem::Data>(model->GrowTaskNameDic[i], model->GrowTaskShoWLv[i],
                                                model->IsOpen(chapter), chapter == chapter_, model->HasReward(chapter),
                                                choose));
    ++i;
  }
  view->chapters->SetRows(rows);
  view->chapters->RefreshCells();
}

void GrowthTasksMediator::ShowTasks() {
  const auto model = ChengZhangProxy::Instance();
  std::vector<Ptr<GrowthTaskItem::Data>> rows;
  std::vector<IdNumberVo> rewards;
  for (const auto& po : model->GTPList) {
    if (po->subtitlesId != chapter_) continue;
    rows.push_back(New<GrowthTaskItem::Data>(chapter_, po, model->TaskOf(chapter_, po->id)));
    // The chapter's reward stands in the records of its tasks; the first one that isn't empty is
    // used, and the others are not read.
    if (rewards.empty()) rewards = ReadEntries<IdNumberVo>(po->subtitleAward);
  }
  const bool open = model->IsOpen(chapter_);
  const Claim state = model->ChapterReward(chapter_);
  ShowPart(view->tasks, open);
  ShowPart(view->closed, !open);
  view->tasks->SetRows(rows);
  view->tasks->RefreshCells();
  FillItemCells(view->chapterRewards, rewards, 0.62f);
  // Three states: taken hides the button and shows the mark, ready enables the button, and not yet
  // leaves it visible but disabled.
  ShowPart(view->btnChapter, state != Claim::Taken);
  EnableButton(view->btnChapter, state == Claim::Ready);
  ShowPart(view->chapterTaken, state == Claim::Taken);
}

void GrowthTasksMediator::ShowBoxes() const {
  const auto boxes = ChengZhangProxy::Instance()->Boxes();
  view->txtScore->SetText(std::to_string(ChengZhangProxy::Instance()->getScore()));
  FillCells(view->boxes, static_cast<int>(boxes.size()), [&](GrowthBoxItem& box, int i) { box.Show(*boxes.at(i)); });
}

void GrowthTasksMediator::ShowTime() const {
  const int left = ChengZhangProxy::Instance()->getLeftTime();
  // Runs on each update and each second, so the line vanishes by itself once the time is up.
  ShowPart(view->txtTime, left > 0);
  Localize(view->txtTime, 70002642, CUtils::GetTimeDesBySecond(left));
}

}  // namespace G
