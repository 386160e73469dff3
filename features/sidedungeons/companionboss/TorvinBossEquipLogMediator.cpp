/*
 * Shows the equipment log in a window of its own. Opening it copies the log from TorvinBossProxy
 * into the list, and each row turns its entry into text by itself.
 */
#include "features/sidedungeons/companionboss/TorvinBossEquipLogMediator.h"

#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/TorvinBossProxy.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void TorvinBossLogItem::Fields(Binder& b) { b.Part(txtLog, "Text"); }

// An entry with an unknown item or type yields an empty line, so its row stays blank.
void TorvinBossLogItem::OnRenderer() { txtLog->SetText(GetData<Ptr<TorvinBossEquipLogVo>>()->Line()); }

void TorvinBossEquipLogView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<TorvinBossLogItem>(listRenderere, "Scroll View/List");
  b.Part(btnClose, "BtnClose");
  b.Part(none, "None");
}

TorvinBossEquipLogMediator::TorvinBossEquipLogMediator() : WindowMediator("TORVINBOSS_EQUIPLOG_MEDIATOR") {
  On(NotificationConstant::SHOW_TORVINBOSS_EQUIPLOG_VIEW, &TorvinBossEquipLogMediator::Show);
  On(NotificationConstant::HIDE_TORVINBOSS_EQUIPLOG_VIEW, &TorvinBossEquipLogMediator::Close);
}

void TorvinBossEquipLogMediator::Show() {
  view.Open({.path = TorvinBossEquipLogView::kTemplate}, [this](TorvinBossEquipLogView& v, bool) {
    const auto& log = TorvinBossProxy::Instance().listEquipLog;
    Click(v.btnClose, [this] { Close(); });
    v.listRenderere->InitRendererList();
    // The list takes a vector while the log is a deque, hence the copy, which keeps the newest
    // entry on top. Entries that arrive later appear when the window is opened again.
    v.listRenderere->SetDataProvider(std::vector(log.begin(), log.end()));
    v.none->SetActive(log.empty());
  });
}

}  // namespace G
