/*
 * Shows two reward slots that open at set hours and sends the claims for them. ShowView adopts the
 * view, writes the period and then calls UpdateView, which also runs alone on an update. Each slot
 * is drawn from its base record and from the claim state found under its id, and the hour of the
 * day is needed only to word the button.
 */
#include "features/events/exciting/SpecialTimeMediator.h"

#include "config/helpers/GameApp.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void SpecialTimeItemView::Fields(Binder& b) {
  ExcitingSlotView::Fields(b);
  b.Part(txtTime, "TimeText");
  b.Part(button, "GetButton");
  b.Part(txtButton, "GetButton/Text");
}

// A grey button asks too: the server decides.
void SpecialTimeItemView::SetData(const ExcitingSpecialTimeBaseVo& slot, Claim state) const {
  const auto hours = text::Ints(slot.time, '|', text::Bad::Skip);
  // The first number is the start and the last the end: "12|14" reads 12:00-14:00. A single number
  // serves as both, and a text without numbers gives 0:00-0:00.
  const int start = hours.empty() ? 0 : hours.front(), end = hours.empty() ? 0 : hours.back();
  ShowSlot(state, slot.reward);
  txtTime->SetText(Format("{0}:00-{1}:00", start, end));
  Localize(txtButton, ButtonText(state, end));
  SetGrey(button, state != Claim::Ready);
  Click(button, [id = slot.id] { ExcitingActivityProxy::ReqC2SActivitySpecialTimeGet(id); });
}

int SpecialTimeItemView::ButtonText(Claim state, int endHour) {
  constexpr int kToCome = 19911333, kMissed = 19911334, kTake = 19910033, kTaken = 19910034;
  // NotYet stands both for a slot ahead and for one that has passed, so the hour decides. With an
  // end of 14, hour 13 gives kToCome and hour 14 gives kMissed.
  if (state == Claim::NotYet) return GameApp::getHour() < endHour ? kToCome : kMissed;
  return state == Claim::Ready ? kTake : kTaken;
}

void SpecialTimeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtCountDown, "TxtCountDown");
  b.Part(noon, "Noon");
  b.Part(night, "Night");
}

SpecialTimeMediator::SpecialTimeMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_SPECIAL_TIME_VIEW, &SpecialTimeMediator::ShowView);
  On(NotificationConstant::UPDATE_SPECIAL_TIME_VIEW, &SpecialTimeMediator::UpdateView, When::Live);
  On(NotificationConstant::HIDE_SPECIAL_TIME_VIEW, &SpecialTimeMediator::CloseView);
}

void SpecialTimeMediator::ShowView(const Ref<SceneNode>& page) {
  view.Adopt(page);
  InitView();
  UpdateView();
}

void SpecialTimeMediator::InitView() {
  if (const auto activity = ExcitingActivityProxy::Instance().Activity(ExcitingActivityType::SpecialTime)) {
    view->TxtCountDown->SetText(activity->Period());
  }
}

void SpecialTimeMediator::UpdateView() {
  const auto& model = ExcitingActivityProxy::Instance();
  const auto& slots = model.specialTimeBaseList;
  // Slots go by their place in the list: the first fills noon, the second night, whatever hours
  // they hold. The state is looked up by slot id instead.
  FillCells(std::vector{view->noon, view->night}, static_cast<int>(slots.size()),
            [&](SpecialTimeItemView& item, int i) {
              item.SetData(slots.at(i), ValueOr(model.specialTimeSingleList, slots.at(i).id));
            });
  RedPointMgr::UpdatePoint(RedPointType::EXCITING_SPECIAL_TIME);
}

}  // namespace G
