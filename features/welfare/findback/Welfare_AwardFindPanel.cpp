/*
 * Fills a page of missed activities, each with its time left and its ways to find it back. The
 * mediator adopts the page and gives the proxy's list to the renderer, and fills it again after a
 * successful claim. Each item counts down by itself: ShowTime books the next call of Time by name,
 * and Time calls ShowTime again until 0 is reached.
 */
#include "features/welfare/findback/Welfare_AwardFindPanel.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/AwardRetrievePo.h"
#include "config/records/GameSystemPo.h"
#include "features/recharge/OpenRecharge.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/Welfare_AwardFindProxy.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

std::string Welfare_AwardFindItem::GetTime(std::int64_t seconds) {
  struct Unit {
    int seconds, textId;
  };
  static constexpr std::array<Unit, 4> kUnits{{{86400, 21800053}, {3600, 21800052}, {60, 21800057}, {1, 21800014}}};
  const auto in = [](const Unit& unit, std::int64_t span) {
    return std::to_string(span / unit.seconds) + Localized(unit.textId);
  };
  // Writes the largest unit that the span exceeds and the one below it: 3700 gives 3700 / 3600 = 1
  // and then 100 / 60 = 1. The loop stops before the last unit, so there is always one below.
  for (std::size_t i = 0; i + 1 < kUnits.size(); ++i) {
    const Unit& unit = kUnits.at(i);
    if (seconds > unit.seconds) return in(unit, seconds) + in(kUnits.at(i + 1), seconds % unit.seconds);
  }
  return in(kUnits.back(), seconds);
}

void Welfare_AwardFindItem::OnRenderer() {
  const auto missed = GetData<Ptr<AwardFindData>>();
  ShowActivity(missed->temid);
  // The end is in seconds and the server's clock in milliseconds: an end of 1000 at 990500 leaves
  // 9500 / 1000 = 9. An end that has passed gives 0.
  time = std::max<std::int64_t>((missed->time * 1000 - GameApp::getServerTime()) / 1000, 0);
  // Drops the call booked for the item's previous data; otherwise two countdowns would run on one
  // field and it would fall too fast.
  StopCalls();
  ShowTime();
  Click(btn_FreeFind,
        [id = missed->id] { Welfare_AwardFindProxy::RequestAwardGet(id, Welfare_AwardFindProxy::kFree); });
  Click(btn_GetWay, [] { OpenRecharge(); });
  ShowPart(btn_FreeFind, missed->freeState == AwardFindData::kOpen);
  ShowPart(text_ymfzh, missed->freeState == AwardFindData::kTaken);
  const bool takesToken = missed->itemState == AwardFindData::kOpen;
  ShowPart(btn_TokenFind, takesToken);
  ShowPart(btn_GetWay, takesToken);
  ShowPart(get, takesToken);
  ShowPart(text_ylpzh, missed->itemState == AwardFindData::kTaken);
}

void Welfare_AwardFindItem::Fields(Binder& b) {
  b.Part(icon, "Icon");
  b.Part(text_Name, "Name");
  b.Part(text_Time, "Time");
  b.Part(btn_FreeFind, "FreeFind");
  b.Part(btn_TokenFind, "TokenFind");
  b.Part(btn_GetWay, "GetWay");
  b.Part(get, "Get");
  b.Part(text_ymfzh, "FoundFree");
  b.Part(text_ylpzh, "FoundByToken");
  // The name has to match the one that ShowTime gives to CallLater.
  b.Op("Time", &Welfare_AwardFindItem::Time);
}

// One that the tables lack has neither name nor picture.
void Welfare_AwardFindItem::ShowActivity(int retrieveId) {
  const auto retrieve = G::Find<AwardRetrievePo>(retrieveId);
  const auto activity = retrieve ? G::Find<GameSystemPo>(retrieve->systemId) : nullptr;
  ShowPart(icon, bool(activity));
  ShowPart(text_Name, bool(activity));
  if (!activity) return;
  icon->SetSprite("Activity", activity->icon.Text());
  text_Name->SetText(activity->name());
}

void Welfare_AwardFindItem::ShowTime() {
  text_Time->SetText(GetTime(time));
  if (time > 0) CallLater("Time", 1);
}

void Welfare_AwardFindItem::Time() {
  --time;
  ShowTime();
}

void Welfare_AwardFindPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<Welfare_AwardFindItem>(list, "listContainer/List");
}

Welfare_AwardFindMediator::Welfare_AwardFindMediator() : WindowMediator("Welfare_AwardFindMediator") {
  On(NotificationConstant::WELFARE_AWARDGTDATA, &Welfare_AwardFindMediator::Show);
  On(NotificationConstant::WELFARE_AWARDGETSUCCESS, &Welfare_AwardFindMediator::Fill, When::Live);
}

void Welfare_AwardFindMediator::Show(const Ref<SceneNode>& page) {
  // The list is set up only when Adopt answers true, but filled on every show.
  if (view.Adopt(page)) view->list->InitRendererList();
  Fill();
}

void Welfare_AwardFindMediator::Fill() { view->list->SetDataProvider(Welfare_AwardFindProxy::Instance()->list); }

}  // namespace G
