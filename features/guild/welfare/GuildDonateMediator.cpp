/*
 * Shows what each kind of donation costs and gives, passes the player's choice to GuildDonateProxy
 * and lists past donations on request. The proxy holds the amounts and the number of donations
 * left, so the window keeps no figures of its own and redraws from the proxy when notified. Cards
 * are filled by index when the window opens, while Refresh only rewrites the counter and the
 * greying. The record panel opens empty and gets its lines when the reply comes in through
 * FillRecord.
 */
#include "features/guild/welfare/GuildDonateMediator.h"

#include "config/helpers/ShowTimeUtil.h"
#include "features/guild/GuildDonateProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Guild.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "util/Lists.h"

namespace G {

void GuildDonateItemView::Fields(Binder& b) {
  b.Part(txtRewardNum0, "TxtRewardNum0");
  b.Part(txtRewardNum1, "TxtRewardNum1");
  b.Part(txtNeedNum, "TxtNeedNum");
  b.Part(btnDonate, "BtnDonate");
}

// The index counts from zero and serves the reward, the cost and the request alike, so the order
// of the cards must match the proxy's order of donations. The click handler takes it by value
// because it runs after Set has returned.
void GuildDonateItemView::Set(int index) const {
  const auto reward = GuildDonateProxy::Reward(index);
  txtRewardNum0->SetText(std::to_string(reward.GuildDonate));
  txtRewardNum1->SetText(std::to_string(reward.GuildMoney));
  txtNeedNum->SetText(std::to_string(GuildDonateProxy::Cost(index)));
  Click(btnDonate, [index] { GuildDonateProxy::Instance().Donote(index); });
}

void GuildDonateItemView::SetBtnDonateGray(bool isGray) const { SetGrey(btnDonate, isGray); }

void GuildDonateView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtNum, "TxtNum");
  b.EachChild(ItemViews, "Content", static_cast<int>(GuildDonateProxy::kCurrencies.size()));
  b.Part(btnClose, "BtnClose");
  b.Part(btn_Notes, "BtnRecord");
  b.Part(obj_DonateHistory, "DonateHistory");
  b.Part(btn_Close_DonateHistory, "DonateHistory/btn_close");
  b.Part(obj_DonateHistory_Item, "DonateHistory/Scroll View/Viewport/Content/DonateItem");
}

GuildDonateMediator::GuildDonateMediator() : WindowMediator("GuildDonateMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_GUILD_DONATE, &GuildDonateMediator::Show);
  On(N::GANG_VIEW_CLOSE_GANG_UI, &GuildDonateMediator::Close);
  On(N::UPDATE_GUILD_DONATE, &GuildDonateMediator::Refresh, When::Live);
  // Not limited to When::Live, since the red point has to follow the currencies while the window
  // is closed too; PointChanged therefore tests the view itself.
  On(N::UPDATE_RESOURCE_POINT, &GuildDonateMediator::PointChanged);
  On(N::GET_DONOTE_RECORD, &GuildDonateMediator::FillRecord, When::Live);
}

void GuildDonateMediator::Show() {
  view.Open({.path = GuildDonateView::kTemplate}, [this](GuildDonateView& window, bool) {
    Click(window.btnClose, [this] { Close(); });
    for (int i = 0; const auto& card : window.ItemViews) card->Set(i++);
    Click(window.btn_Notes, [this] { OpenRecord(); });
    Click(window.btn_Close_DonateHistory, [this] { HideParts(view->obj_DonateHistory); });
    Refresh();
  });
}

void GuildDonateMediator::Refresh() {
  const auto& donations = GuildDonateProxy::Instance();
  view->TxtNum->SetText(Format("{0}/{1}", donations.DonationsLeft(), GuildDonateProxy::MaxDonateNum()));
  for (int i = 0; const auto& card : view->ItemViews) card->SetBtnDonateGray(!donations.IsCanDonate(i++, false));
}

void GuildDonateMediator::PointChanged(int point) {
  if (std::ranges::count(GuildDonateProxy::kCurrencies, point) == 0) return;
  if (view) Refresh();
  RedPointMgr::UpdatePoint(RedPointType::GANG_DONATE);
}

void GuildDonateMediator::OpenRecord() {
  // Emptied before the panel is shown, so that lines from an earlier request do not stand there
  // until the new reply arrives.
  ListDonations({});
  view->obj_DonateHistory->SetActive(true);
  GuildDonateProxy::ReqC2SGuildDonateList();
}

// An older reply, which is not shown, comes under the same name.
void GuildDonateMediator::FillRecord(const Any& record) {
  if (record.Is<Ptr<msg::S2CGuildDonateList>>()) {
    ListDonations(record.As<Ptr<msg::S2CGuildDonateList>>()->guildDonateMsg);
  }
}

void GuildDonateMediator::ListDonations(const std::vector<msg::GuildDonateMsg>& donations) {
  constexpr int kPrototype = 1;
  const auto& row = view->obj_DonateHistory_Item;
  FillRows(
      row->Parent(), row, static_cast<int>(donations.size()),
      [&](SceneNode& line, int i) {
        const auto& donation = donations.at(i);
        NADUtils::SetText(RefTo(&line), "TxtTime",
                          ShowTimeUtil::GetDateTimeBySeconds(donation.donateTime).Text("yyyy-M-d H:m"));
        NADUtils::SetText(RefTo(&line), "TxtHistory", History(donation));
      },
      kPrototype);
}

std::string GuildDonateMediator::History(const msg::GuildDonateMsg& donation) {
  static constexpr int kCurrencyNames[] = {10700002, 10700004, 10700003};
  // Types count from one: type 2 takes the second name, 10700004, and its amount is Cost(1). A
  // type outside the table gives the fallback 0 and so an empty line, before Cost is asked for an
  // index that matches no donation.
  const int currency = At1(kCurrencyNames, donation.type, 0);
  if (currency == 0) return {};
  return Localized(19911062, donation.roleName,
                   Format("{0}{1}", GuildDonateProxy::Cost(donation.type - 1), Localized(currency)));
}

}  // namespace G
