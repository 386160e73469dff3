/*
 * Lists the inner arts and puts the chosen one into the meridian selected in JingMaiProxy.
 * ShowReplaceList lays out the panel and hands the arts to the list, whose rows then draw
 * themselves. A tap on a row checks the selection again, sends the request and asks for the view
 * to be hidden.
 */
#include "features/martial/widgets/WuXueReplacePanel.h"

#include "config/records/NewItemPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueProxy.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/Window_ID.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/OpenSources.h"
#include "util/TimerMgr.h"

namespace G {

void WuXueReplaceItem::Fields(Binder& b) {
  WuXueBookItem::Fields(b);
  b.Part(txtInfo, "InfoText");
  b.Part(btnStudy, "StudyButton");
  b.Part(btnReplace, "ReplaceButton");
}

void WuXueReplaceItem::OnRenderer() {
  WuXueBookItem::OnRenderer();
  txtInfo->SetText(vo->po->descrip().Text());

  const auto& meridians = JingMaiProxy::Instance();
  const auto* selected = meridians.dictJingMai.Find(meridians.selectJingmaiId);
  // An unknown selected id counts as a free meridian, so the row then offers study rather than
  // replacement.
  const bool taken = selected && (*selected)->wuxueVo;
  ShowPart(btnStudy, !taken);
  ShowPart(btnReplace, taken);
  // Both buttons lead to the same handler; only the one on show is bound in this pass.
  Click(taken ? btnReplace : btnStudy, [this] { wuXueReplaceHandler(); });
}

void WuXueReplaceItem::wuXueReplaceHandler() const {
  const auto& meridians = JingMaiProxy::Instance();
  // An art of a type already assembled is refused with a tip, and the view stays open for another
  // choice.
  if (meridians.GetIsAssembleSameTypeWuxue(vo->baseWuXueId, meridians.selectJingmaiId)) return Tip(19911159);
  meridians.C2SAddSkillInMeridian(vo->uId);
  NoteSender::SendNotification(NotificationConstant::HIDE_WUXUEREPLACE_VIEW);
}

void WuXueReplacePanel::Fields(Binder& b) {
  b.Part(replaceListPanel, "ListContainer");
  b.Rows<WuXueReplaceItem>(replaceList, "ListContainer/List");
  b.Part(btnBack, "BtnBack");
  b.Part(btnGetWay, "BtnGetWay");
  b.Part(btnGetWuxue, "btnRec");
}

void WuXueReplacePanel::Created() {
  constexpr int kInsight = 165013;  // which understanding costs
  replaceList->InitRendererList();
  Click(btnGetWuxue, [] { ElfProxy::OpenUIByID(Window_ID::CHU_E_YANG_SHAN); });
  Click(btnGetWay, [] { OpenSources(kInsight); });
}

void WuXueReplacePanel::ShowReplaceList(const Ptr<WuXueVo>& placed) const {
  auto arts = WuXueProxy::Instance().GetNeiGongWuXueList();
  const bool any = !arts.empty();
  replaceListPanel->SetActive(any);
  ShowPart(btnGetWuxue, !any);
  ShowPart(btnGetWay, any);
  // Only the presence of `placed` matters here: going back makes sense when an art already sits in
  // the meridian.
  ShowPart(btnBack, any && placed);

  // Shorter above the back button.
  replaceListPanel->NeedRect().SetSizeDelta({368, placed ? 430.0f : 450.0f});
  replaceListPanel->NeedRect().SetAnchored({0, placed ? 15.0f : 30.0f});
  if (!any) return;
  // This moves the arts away, which is why their emptiness was noted in `any` beforehand.
  replaceList->SetDataProvider(std::move(arts));
  const auto toTop = [list = replaceList] { list->LocateRenderItemAtIndex(0, 0.3f); };
  // The scroll runs once, 0.1 s after the data is set. WhenAlive covers a list that is destroyed
  // during the wait.
  TimerMgr::Instance()->CreateTimerByTime("ScrollReplaceListToTop", WhenAlive(replaceList, toTop), 0.1f, 1);
}

}  // namespace G
