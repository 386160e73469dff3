/*
 * Runs the quest window: a list of quests, the details of the chosen one, and buttons to pursue it
 * or give it up. InitDataList makes new entries from the quests of NewTaskProxy, and
 * m_CurrentSelectTaskVO points to the entry whose details are shown. SetPanelInfo sets that
 * pointer together with the texts and rewards, while m_Select in each entry tells its row how to
 * draw itself. The buttons go by the pointer alone. Changes to the quests arrive as notifications
 * and lead to Refresh.
 */
#include "features/quests/window/NewTaskMediator.h"

#include "config/records/NewTaskPo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"
#include "world/scene/SceneItemRootController.h"

namespace G {

void ActiveTaskItemRenderer::Fields(Binder& b) {
  b.Part(m_GoSelected, "Selected");
  b.Part(m_GoUnSelected, "UnSelected");
  b.Part(m_TxtTaskName, "Name");
}

void ActiveTaskItemRenderer::Started() {
  Click(RefTo(&Node()), [this] { Select(); });
}

void ActiveTaskItemRenderer::OnRenderer() {
  const auto entry = GetData<Ptr<ActiveTaskVO>>();
  m_TxtTaskName->SetText(KitLite::ParseColorString(entry->TriggerTask->GetNewTaskPo()->name().Text()));
  m_GoSelected->SetActive(entry->m_Select);
  m_GoUnSelected->SetActive(!entry->m_Select);
}

void NewTaskPanel::RewardRow::Bind(Binder& b, std::string_view path) {
  constexpr int kCells = 4;
  b.Part(title, Format("{0}Title", path));
  b.Part(container, path);
  b.EachChild(cells, path, kCells);
}

void NewTaskPanel::RewardRow::Show(Cell itemIds) const {
  // Ids are separated by '|', so "101|102" gives two. An empty cell in the config gives none, and
  // title and container are hidden.
  const auto ids = text::Ints(itemIds.Text(), '|', text::Bad::Skip);
  ShowPart(title, !ids.empty());
  container->SetActive(!ids.empty());
  FillCells(cells, static_cast<int>(ids.size()), [&](ItemCell& cell, int i) { cell.UpdateItemCell2(ids.at(i), 1); });
}

void NewTaskPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnClose, "BtnClose");
  b.Rows<ActiveTaskItemRenderer>(m_DynList, "Scroll/List");
  b.Part(detail, "Detail");
  b.Part(empty, "Empty");
  b.Part(m_TxtName, "Detail/Name");
  b.Part(m_TxtDesc, "Detail/Desc");
  rewards.Bind(b, "Detail/Rewards");
  extraRewards.Bind(b, "Detail/ExtraRewards");
  b.Part(m_BtnGo, "Detail/BtnGo");
  b.Part(m_BtnCancel, "Detail/BtnCancel");
}

void NewTaskPanel::PlayNpcVoice() {
  // Without a root for the speaker nothing is stopped either, so speech already running goes on.
  if (!SceneItemRootController::getRootByType(SceneItemRootType::NpcSpeeker)) return;
  SoundUtil::stopAllNpcSpeek();
  SoundUtil::playNpcSpeak("Voice/zhanfei");
}

NewTaskMediator::NewTaskMediator() : WindowMediator("NewTaskMediator") {
  On(NotificationConstant::OPEN_TASKPANEL, &NewTaskMediator::Open);
  On(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS, &NewTaskMediator::Refresh, When::Live);
  On(NotificationConstant::ONRESPONSE_PERSONLUCK_FORTUNE, &NewTaskMediator::Refresh, When::Live);
}

void NewTaskMediator::Open(const std::optional<int>& taskType) {
  view.Open({.path = NewTaskPanel::kTemplate, .history = true, .animation = true},
            [this, type = taskType.value_or(0)](NewTaskPanel&, bool fresh) {
              // Has to come before InitDataList, because it clears the selection that InitDataList
              // then makes.
              if (fresh) AddUiEvent();
              InitDataList(type);
              SoundUtil::playUISound(SoundUtil::ui_sound_renwu);
            });
}

void NewTaskMediator::AddUiEvent() {
  m_CurrentSelectTaskVO = {};  // a new window shows none, so its buttons must not act on an old one
  view->m_DynList->InitRendererList(
      [this](DynamicInfinityItem& row) { OnItemSelect(row.GetData<Ptr<ActiveTaskVO>>()); });
  Click(view->m_BtnClose, [this] { ClosePanel(); });
  Click(view->m_BtnCancel, [this] { GiveUp(); });
  Click(view->m_BtnGo, [this] { Go(); });
}

// The quest that the player looks at stays chosen: no button may turn to another one under the finger.
void NewTaskMediator::Refresh() {
  // Taken before InitDataList(0), which moves the selection to the first quest in the list.
  const auto shown = m_CurrentSelectTaskVO;
  InitDataList(0);
  const auto same = FirstWhere(view->m_DynList->GetDataProvider<Ptr<ActiveTaskVO>>(), [&](const auto& entry) {
    // Compared by quest ID, since the entries have just been made anew and their pointers cannot
    // match. With nothing shown before, no entry matches.
    return shown && entry->TriggerTask->GetID() == shown->TriggerTask->GetID();
  });
  // If the quest is gone from the list, the first one stays chosen.
  if (same) OnItemSelect(same);
}

void NewTaskMediator::InitDataList(int taskType) {
  std::vector<Ptr<ActiveTaskVO>> entries;
  for (const auto& quest : NewTaskProxy::Instance()->GetInteractiveTasks(TaskMode::All, true)) {
    if (quest->GetNewTaskPo()->isShowTask <= 0) continue;
    // With a taskType of 0 the first listed quest is chosen, as entries is empty only until one
    // has been added. Quests left out by isShowTask do not count as the first. With a taskType
    // above 0 the type decides instead.
    const bool selected = taskType > 0 ? static_cast<int>(quest->GetTaskType()) == taskType : entries.empty();
    entries.push_back(New<ActiveTaskVO>(ActiveTaskVO{quest, selected}));
    if (selected) SetPanelInfo(entries.back());
  }
  // Both tests are needed. The pointer is null when no quest of the wanted type was found in a new
  // window, and it still holds the former entry when the list has become empty.
  view->detail->SetActive(m_CurrentSelectTaskVO && !entries.empty());
  view->empty->SetActive(entries.empty());
  view->m_DynList->SetDataProvider(std::move(entries));
}

void NewTaskMediator::OnItemSelect(const Ptr<ActiveTaskVO>& item) {
  SetPanelInfo(item);
  // Compares pointers, so the item has to come from the list's present data; an equal entry from
  // an older list would leave no row marked.
  for (const auto& entry : view->m_DynList->GetDataProvider<Ptr<ActiveTaskVO>>()) entry->m_Select = entry == item;
  view->m_DynList->RefreshDataProvider();
}

void NewTaskMediator::SetPanelInfo(const Ptr<ActiveTaskVO>& vo) {
  m_CurrentSelectTaskVO = vo;
  const auto task = vo->TriggerTask->GetNewTaskPo();
  // Values other than 1 hide the button.
  ShowPart(view->m_BtnCancel, task->canGiveUp == 1);
  view->m_TxtName->SetText(KitLite::ParseColorString(task->name().Text()));
  view->m_TxtDesc->SetText(KitLite::ParseColorString(task->taskDesc().Text()));
  view->rewards.Show(task->iconAwardID);
  view->extraRewards.Show(task->iconAwardID2);
}

void NewTaskMediator::GiveUp() const {
  if (!m_CurrentSelectTaskVO) return;
  const auto& quest = m_CurrentSelectTaskVO->TriggerTask;
  // Fortune quests have a request of their own that takes no ID; the others are deleted by quest
  // ID.
  if (quest->GetTaskType() == TaskType::Fortune) return NewTaskProxy::RequestDropPersonLuck();
  NewTaskProxy::Instance()->RequstTaskDel(quest->GetID());
}

// Closed first: some quests lead to this very window.
void NewTaskMediator::Go() {
  if (!m_CurrentSelectTaskVO) return;
  // A copy and not a reference into the entry, so the quest is still at hand after ClosePanel,
  // whatever becomes of the selection.
  const auto quest = m_CurrentSelectTaskVO->TriggerTask;
  ClosePanel();
  KitLite::StartTriggerTaskItemImplByManuallyClick(quest);
}

}  // namespace G
