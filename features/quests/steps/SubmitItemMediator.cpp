/*
 * Lets the player hand in the item that a quest asks for. Show keeps the quest in m_NewTaskPo,
 * which the other steps read, then binds a fresh window and fills it. A row's button and the
 * countdown both end in OnSelectItemHandler, which moves the quest on and closes. The toggle
 * starts and stops the countdown, and its state is kept in NewTaskProxy between openings.
 */
#include "features/quests/steps/SubmitItemMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {
namespace {

// The text in `behind` is appended before colouring, so a wanted number of 3 gives a name ending
// in "*3", all in the quality's colour.
std::string SubmitItemName(const Ptr<ItemVO>& item, std::string_view behind = {}) {
  const auto row = Find<NewItemPo>(item->itemId);
  return KitLite::GetQualityColorText(row->quality, KitLite::GetItemName(row, item).append(behind));
}

}  // namespace

void SubmitItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(m_BtnSubmit, "BtnSubmit");
  b.Part(m_TxtName, "TxtName");
  b.Part(m_ItemCell, "ItemCell");
}

void SubmitItem::Started() {
  Click(m_BtnSubmit, [this] { Select(); });
}

void SubmitItem::OnRenderer() {
  const auto item = GetData<Ptr<ItemVO>>();
  m_ItemCell->UpdateItemCell(item);
  m_TxtName->SetText(SubmitItemName(item));
}

void SubmitItemPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnClose, "BtnClose");
  b.Rows<SubmitItem>(m_DList, "Scroll/List");
  b.Part(m_Toggle, "TogAuto");
  b.Part(m_TxtTitle, "TxtTitle");
  b.Part(m_TxtTitleAuto, "TxtAuto");
}

SubmitItemMediator::SubmitItemMediator() : WindowMediator("SubmitItemMediator") {
  On(NotificationConstant::OPEN_SUBMITITEMPANEL, &SubmitItemMediator::Show);
}

void SubmitItemMediator::Show(Row<NewTaskPo> quest) {
  view.Open({.path = SubmitItemPanel::kTemplate, .history = true, .animation = true}, [this, quest](auto&, bool fresh) {
    m_NewTaskPo = quest;
    // Bind goes before Fill, so that the toggle's listener is in place when Fill sets its state.
    if (fresh) Bind();
    Fill();
  });
}

void SubmitItemMediator::Bind() {
  // The chosen row is ignored, since the quest alone settles what is handed in.
  view->m_DList->InitRendererList([this](DynamicInfinityItem&) { OnSelectItemHandler(); });
  view->m_Toggle->changed.Add([this](bool on) { OnAutoChanged(on); });
  Click(view->m_BtnClose, [this] {
    Close();
    // Sent after Close has dropped the script, so that the tracker redraws without it.
    SendNotification(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
  });
}

void SubmitItemMediator::Fill() {
  if (const auto item = ItemProxy::Instance()->GetParcelItemVOByID(m_NewTaskPo->para1)) {
    view->m_DList->SetDataProvider(std::vector{item});
    const std::string wanted = Format("*{0}", m_NewTaskPo->taskCondtionNum);
    const Str npc = Find<NewMonsterPo>(m_NewTaskPo->endNpcId)->name();
    view->m_TxtTitle->SetText(Format(KLocalization::GetLocalString(21801054), npc, SubmitItemName(item, wanted)));
  }
  // The full time is written first, because switching the toggle on can start the countdown, which
  // then writes this label itself.
  ShowSecondsLeft(kAutoSeconds);
  view->m_Toggle->SetOn(NewTaskProxy::GetSubmitAutoState());
}

void SubmitItemMediator::OnAutoChanged(bool on) {
  NewTaskProxy::SetSubmitAutoState(on);
  if (on) {
    // The handle is kept so that switching off can stop the countdown before it hands anything in.
    m_Cor = view->StartLasting(CountDownToSubmit());
  } else {
    Routines::Stop(m_Cor);
    ShowSecondsLeft(kAutoSeconds);
  }
}

Routine SubmitItemMediator::CountDownToSubmit() {
  // Without the item in the bag the countdown ends at once and nothing is handed in.
  if (!ItemProxy::Instance()->GetParcelItemVOByID(m_NewTaskPo->para1)) co_return;
  // Shows 10 down to 1 for a second each, so the item goes after ten seconds.
  for (int left = kAutoSeconds; left > 0; --left) {
    ShowSecondsLeft(left);
    co_await Seconds(1);
  }
  OnSelectItemHandler();
}

void SubmitItemMediator::ShowSecondsLeft(int seconds) {
  view->m_TxtTitleAuto->SetText(Format(KLocalization::GetLocalString(22500317), seconds));
}

void SubmitItemMediator::OnSelectItemHandler() {
  NewTaskProxy::Move2NextTriggerAndExecute(m_NewTaskPo->id);
  Close();
}

void SubmitItemMediator::Close() {
  // Needs m_NewTaskPo, and runs for handing in as well as for dismissing.
  NewTaskProxy::RemoveTaskFinishCondiByTaskID(m_NewTaskPo->id);
  view.Close(true, true);
}

}  // namespace G
