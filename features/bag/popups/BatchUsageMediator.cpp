/*
 * Asks with a slider and plus and minus buttons how many pieces of a stack to use. Slider and
 * buttons both end in SetCount, which keeps the choice in m_selectNum between 1 and the stack's
 * size. On use, Resources are spent through ItemRoutes, while other kinds pass the stack and count
 * on to SHOW_SELECT_AWARD_VIEW.
 */
#include "features/bag/popups/BatchUsageMediator.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/Slider.h"
#include "features/bag/ItemRoutes.h"
#include "features/bag/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "util/Numbers.h"

namespace G {

void BatchUsageView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  b.Part(itemCell, "ItemCell");
  b.Part(txtName, "txtName");
  b.Part(m_slider, "Slider");
  b.Part(txtNum, "Slider/Handle Slide Area/Handle/txtNum");
  b.Part(btnAdd, "btnAdd");
  b.Part(btnSub, "btnSub");
  b.Part(btnUse, "btnUse");
}

BatchUsageMediator::BatchUsageMediator() : WindowMediator("BATCH_USAGE_MEDIATOR") {
  On(NotificationConstant::SHOW_BATCH_USAGE_VIEW, &BatchUsageMediator::ShowView);
  On(NotificationConstant::CLOSE_BATCH_USAGE_VIEW, &BatchUsageMediator::CloseView);
}

void BatchUsageMediator::ShowView(const StackToUse& use) {
  if (use.stack->num <= 1) return SendNotification(NotificationConstant::SHOW_SELECT_AWARD_VIEW, use);
  view.Open({.path = BatchUsageView::kTemplate, .layer = CanvasLayerOption::Window}, [=, this](auto&, bool fresh) {
    if (use.place) BaseUIView::setParent(view.Node(), use.place);
    itemVo = use.stack;
    // Only a fresh view is given its handlers; a reused one would get them a second time. They
    // read itemVo when called, so a new stack needs none of its own.
    if (fresh) AddEvent();
    UpdateView();
  });
}

void BatchUsageMediator::AddEvent() {
  Click(view->btnClose, [this] { CloseView(); });
  Click(view->btnAdd, [this] { MoveSlider(m_selectNum + 1); });
  Click(view->btnSub, [this] { MoveSlider(m_selectNum - 1); });
  Click(view->btnUse, [this] { OnUseClick(); });
  view->m_slider->changed.Add(this, &BatchUsageMediator::OnSliderValueChangeHandle);
}

void BatchUsageMediator::UpdateView() {
  const auto po = Find<NewItemPo>(itemVo->itemId);
  view->itemCell->UpdateItem(po, itemVo->num);
  view->txtName->SetText(po->name());
  MoveSlider(1);
}

void BatchUsageMediator::OnSliderValueChangeHandle(float value) {
  const float count = static_cast<float>(itemVo->num) * value;
  // Ten pieces at 0.25 give 2.5 and so 3; at 0 they give 0, which SetCount raises to 1. With ceil
  // alone, a product a hair above a whole number would go up to the next count.
  SetCount(ToInt(NADUtils::CheckIsIntegers(count) ? std::round(count) : std::ceil(count)));
}

// Quietly: read back from the slider, the count of a large stack may come out one too high.
void BatchUsageMediator::MoveSlider(int count) {
  SetCount(count);
  // Uses the count after clamping: of 10 pieces, 11 becomes 10 and the slider goes to 1. The casts
  // matter, as whole-number division would give 0 for anything but the full stack.
  view->m_slider->SetQuietly(static_cast<float>(m_selectNum) / static_cast<float>(itemVo->num));
}

void BatchUsageMediator::SetCount(int count) {
  m_selectNum = std::clamp(count, 1, itemVo->num);
  view->txtNum->SetText(std::to_string(m_selectNum));
}

void BatchUsageMediator::OnUseClick() {
  if (itemVo->subType != CommonEnum::PropSubType::Resources) {
    return SendNotification(NotificationConstant::SHOW_SELECT_AWARD_VIEW,
                            StackToUse{view->Node().Parent(), itemVo, m_selectNum});
  }
  ItemRoutes::UseStack(itemVo, m_selectNum);
  CloseView();
}

}  // namespace G
