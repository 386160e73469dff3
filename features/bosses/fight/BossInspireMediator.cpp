#include "features/bosses/fight/BossInspireMediator.h"

#include "config/records/MartialArtBossPo.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "ui/Widgets.h"

namespace G {

void BossInspireView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Parts(kinds, "bg/type/{0}", 1, 2);
  b.Part(buff, "bg/type/buff");
  b.Part(cost, "bg/type/cost");
  b.Part(closeBtn, "bg/closeBtn");
  b.Part(noBtn, "bg/noBtn");
  b.Part(comfirmBtn, "bg/comfirmBtn");
}

BossInspireMediator::BossInspireMediator() : WindowMediator("BossInspireMediator") {
  On(NotificationConstant::OPEN_INSPIRE, &BossInspireMediator::Show);
  On(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_EXIT, &BossInspireMediator::CloseView);
  On(NotificationConstant::INSPIRE_SUCCESS, &BossInspireMediator::UpdateInfo, When::Live);
}

void BossInspireMediator::Show() {
  view.Open({.path = BossInspireView::kTemplate, .animation = true}, [this](BossInspireView& v, bool) {
    Click(v.closeBtn, [this] { CloseView(); });
    Click(v.noBtn, [this] { CloseView(); });
    Click(v.comfirmBtn, [this] { OnClickComfirmBtn(); });
    UpdateInfo();
  });
}

void BossInspireMediator::UpdateInfo() {
  const int kind = Boss() ? Boss()->inspirationType : 0, bonus = Times() * BossTrialPoxy::kPercentPerInspiration;
  for (int each = 1; const auto& node : view->kinds) node->SetActive(kind == each++);
  Localize(view->buff, kind == 1 ? 11801038 : 11801039, bonus, bonus);
  view->cost->SetText(Boss() ? std::to_string(GetCostGoldNum()) : "");
}

Row<MartialArtBossPo> BossInspireMediator::Boss() { return MainDungeonProxy::Instance()->GetCurBossPo(); }

int BossInspireMediator::Times() {
  const auto inspiration = BossTrialPoxy::Instance().s2CInsp;
  return inspiration ? inspiration->times : 0;
}

int BossInspireMediator::GetCostGoldNum() {
  const auto price = Boss() ? BossTrialPoxy::InspirationPrice(*Boss(), Times()) : std::nullopt;
  return price.value_or(std::numeric_limits<int>::max());
}

void BossInspireMediator::OnClickComfirmBtn() {
  const int price = GetCostGoldNum();
  if (ResourcePointProxy::Instance()->getPoint(ResourcePointType::GOLDINGOT) >= price)
    return BossTrialPoxy::SendInspire();
  SendNotification(NotificationConstant::HANDLER_GOLD_NOT_HAVE,
                   New<GoldNotHaveMessage>(price, [this] { OnClickComfirmBtn(); }));
  Tip(19910075);
}

}  // namespace G
