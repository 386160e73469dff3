/*
 * Joins the strip of skill slots to the shared page of understanding: it reports a selection in
 * the strip, reads the art of the selected slot and redraws the slots. The mediator adds no logic
 * of its own and only gives its base the notifications, the assembly window and the refresh of red
 * points.
 */
#include "features/martial/study/WaiGongWuXueUnderstandMediator.h"

#include "features/cultivation/widgets/SkillSlotsView.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "ui/Widgets.h"

namespace G {

void WaiGongWuXueUnderstandView::Fields(Binder& b) {
  UnderstandPage::Fields(b);
  b.Part(skillsView, "Left");
  b.Part(understand, "Understand");
}

void WaiGongWuXueUnderstandView::BindStrip(std::function<void()> chosen) {
  // The event is that of all strips.
  SkillSlotsView::onSkillSlotViewSelected.Add(
      {RefTo(this), [this, chosen = std::move(chosen)](const Ref<SkillSlotUnitView>& slot) {
         if (slot->Node().IsBelow(Node())) chosen();
       }});
  // Follows the subscription, so that a selection raised here already reaches the callback.
  skillsView->SelectChangeableSlot();
}

PlacedArt WaiGongWuXueUnderstandView::Chosen() const {
  // Nothing is stored here: each call asks the strip, so the answer follows its present selection.
  return PlacedArt::OfSlot(skillsView->GetSelectedSkillSlotView());
}

void WaiGongWuXueUnderstandView::RefreshStrip() { skillsView->UpdateView(); }

WaiGongWuXueUnderstandMediator::WaiGongWuXueUnderstandMediator()
    : UnderstandPageMediator("WAIGONG_WUXUE_UNDERSTAND_MEDIATOR",
                             {.show = NotificationConstant::SHOW_WAIGONG_WUXUE_UNDERSTAND_VIEW,
                              .close = NotificationConstant::CLOSE_WAIGONG_WUXUE_UNDERSTAND_VIEW,
                              .assembly = Window_ID::WAIGONGASSEMBLE,
                              .refreshRedPoint = [] { RoleWuXueSlotProxy::Instance().RefreshWuXueStudyRedPoint(); }}) {}

}  // namespace G
