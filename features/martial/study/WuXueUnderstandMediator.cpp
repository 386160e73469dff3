/*
 * Builds the page on which the arts of the meridians are understood, out of a strip of slots, a
 * common view on the left and the section that does the work. A chosen slot first updates the icon
 * in the common view and then goes on to the callback of the shared page. The mediator supplies
 * the notes, the window and the red-dot refresh for the shared page logic.
 */
#include "features/martial/study/WuXueUnderstandMediator.h"

#include "features/cultivation/widgets/RoleWuXueSlot.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/widgets/WuXuePanelLeftCommonView.h"
#include "ui/Widgets.h"

namespace G {

void WuXueUnderstandView::Fields(Binder& b) {
  UnderstandPage::Fields(b);
  b.Part(skillView, "Skill");
  b.Part(leftCommonView, "WuXuePanelLeftCommonView");
  b.Part(understand, "Understand");
}

void WuXueUnderstandView::BindStrip(std::function<void()> chosen) {
  leftCommonView->ServePage(RefTo(&Node()));
  skillView->SelectFunc = [this, chosen = std::move(chosen)](const RoleWuXueSlot& slot) {
    leftCommonView->RefreshJingMaiIcon(slot.Index);
    chosen();
  };
  // Comes after SelectFunc is set, so that a choice made while the strip is being shown is heard
  // as well.
  skillView->ShowView();
}

void WuXueUnderstandView::RefreshMeans() {
  leftCommonView->RefreshNeiLiView();
  // A slot without an art has a null vo and gets no dot; the proxy isn't asked about it.
  skillView->ShowRedPoints(
      [](const RoleWuXueSlot& slot) { return slot.vo && WuXueProxy::Instance().CheckCanUnderstand(slot.vo); });
}

void WuXueUnderstandView::RefreshMasters() { leftCommonView->RefreshMasterViews(); }

WuXueUnderstandMediator::WuXueUnderstandMediator()
    : UnderstandPageMediator("WUXUE_UNDERSTAND_MEDIATOR",
                             {.show = NotificationConstant::SHOW_WUXUE_UNDERSTAND_VIEW,
                              .close = NotificationConstant::CLOSE_WUXUE_UNDERSTAND_VIEW,
                              .assembly = Window_ID::NEIGONGASSEMBLE,
                              .refreshRedPoint = [] { WuXueProxy::Instance().RefreshWuXueUnderstandRedPoint(); }}) {
  On(NotificationConstant::UPDATE_NEIGONGASSEMBLE_VIEW, &WuXueUnderstandMediator::RefreshArts, When::Live);
  On(NotificationConstant::REFRESH_STAR_OR_XIUWEI_MASTER_VIEW, &WuXueUnderstandMediator::MastersChanged, When::Live);
}

}  // namespace G
