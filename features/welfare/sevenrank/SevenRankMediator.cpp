/*
 * Runs the ranking window: a menu of days, the list of the chosen day, its first place, the
 * player's own place and the reward status. Choosing a day stores it in CurrentDay and requests
 * its ranking; the answer arrives in UpdateRankInfo, which fills the page and installs the status
 * function that the panel then calls repeatedly. Answers are taken to belong to CurrentDay, so
 * requests should name that day.
 */
#include "features/welfare/sevenrank/SevenRankMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/SevenDayTopPo.h"
#include "engine/widgets/TextureImage.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/RoleNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "net/ReconnectProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

SevenRankMediator::SevenRankMediator() : WindowMediator("SevenRankMediator") {
  On(NotificationConstant::OPEN_SEVENRANK, &SevenRankMediator::Open);
  On(NotificationConstant::CLOSE_SEVENRANK, &SevenRankMediator::ClosePanel);
  On(NotificationConstant::OnUpdate7RankInfo, &SevenRankMediator::UpdateRankInfo, When::Live);
  On(NotificationConstant::SERVER_DAY_UPDATE, &SevenRankMediator::RefreshMenu, When::Live);
  ReconnectProxy::Renew().Add(this, &SevenRankMediator::AskAnew);
}

// Others may have overtaken him meanwhile. Only the chosen day's: the page takes each answer for that.
void SevenRankMediator::AskAnew() {
  if (view) NewAreaProxy::Request7RankInfo(CurrentDay);
}

void SevenRankMediator::Open() {
  view.Open({.path = SevenRankPanel::kTemplate, .history = true, .animation = true}, [this](SevenRankPanel& v, bool) {
    v.m_MenuDl->InitRendererList(
        [this](DynamicInfinityItem& item) { SelectMenu(item.GetData<Ptr<SevenRankMenuData>>()->Day); });
    v.m_ContentDl->InitRendererList();
    Click(v.m_BtnClose, [this] { ClosePanel(); });
    Click(v.m_BtnReward, [this] {
      NewAreaProxy::Request7RankReward(CurrentDay);
      NewAreaProxy::Request7RankInfo(CurrentDay);  // tells whether it was given
    });
    // Old rankings go before InitInfo requests the first day's, so the clearing cannot wipe its
    // answer.
    NewAreaProxy::Instance()->ClearRankData();
    InitInfo();
  });
}

void SevenRankMediator::InitInfo() {
  std::map<int, Ptr<SevenRankMenuData>> byDay;
  // Several tiers can share a day. emplace keeps the first one and the map sorts by day, so tiers
  // of days 1, 1, 0 give the entries 0 and 1.
  for (const auto tier : All<SevenDayTopPo>()) byDay.emplace(tier->day, New<SevenRankMenuData>(tier->day, tier->type));
  days_ = ValuesOf(byDay);
  view->m_MenuDl->SetDataProvider(days_);
  if (!days_.empty()) SelectMenu(days_.front()->Day);
}

void SevenRankMediator::SelectMenu(int day) {
  // Exactly the entries of this day are marked, which also unmarks the former choice; the list
  // shows it after the refresh.
  for (const auto& entry : days_) entry->IsSelect = entry->Day == day;
  RefreshMenu();
  NewAreaProxy::Request7RankInfo(day);
  CurrentDay = day;
  isChosenAnew_ = true;
}

void SevenRankMediator::RefreshMenu() { view->m_MenuDl->RefreshDataProvider(); }

void SevenRankMediator::UpdateRankInfo(const NewAreaProxy::Ranking& ranking) {
  view->m_ContentDl->SetDataProvider(ranking);
  // The flag is cleared even by an empty ranking. Later answers for the same day, after a claim or
  // a reconnect, leave the scroll position alone.
  if (std::exchange(isChosenAnew_, false) && ranking.size() > 0) view->m_ContentDl->LocateRenderItemAtIndex(0, 0.5f);
  // Days count from 0, so day 0 is shown as 1.
  view->m_TxtDay->SetText(std::to_string(CurrentDay + 1));
  // Milliseconds left today, turned into seconds: at 18:00, (86,400,000 - 64,800,000) / 1000 =
  // 21,600.
  m_Record.SetDelay(static_cast<float>((DateTime::kDay - GameApp::getDateTime().OfDay()) / 1000));
  // The day is copied, so the status keeps to the ranking on display while the answer for a newly
  // chosen day is on its way.
  view->UpdaterFun = [this, day = CurrentDay] { ShowStatus(day); };
  ShowFirst();
  // Without the player in the ranking this finds nothing, and ShowOwnPlace shows the text for no
  // rank.
  ShowOwnPlace(FirstWhere(ranking, [](const auto& place) { return place->IsSelf; }));
}

void SevenRankMediator::ShowFirst() const {
  // A first place can be known without a model; then the name is shown and the body stays hidden.
  constexpr int kNoModel = -1;
  const auto area = NewAreaProxy::Instance();
  const auto first = area->GetRank1ByDay(CurrentDay);
  ShowPart(view->m_TxtPlayer1Name, bool(first));
  ShowPart(view->m_RawBody, first && area->Rank1ModelId != kNoModel);
  if (!first) return;
  view->m_TxtPlayer1Name->SetText(first->Name);
  if (area->Rank1ModelId == kNoModel) return;
  RenderTextureKit::GetInstance()->SetRoleRTWithDressAndWeapon(
      area->Rank1ModelId, area->Rank1DressId, area->Rank1WeaponId, first->Clan, 1, {400, 400}, {}, {}, view->m_RawBody);
}

void SevenRankMediator::ShowOwnPlace(const Ptr<Rank7SVO>& own) const {
  ShowPart(view->m_TxtMineFightValue, bool(own));
  if (own) view->m_TxtMineFightValue->SetText(own->ToValue());
  Localize(view->m_TxtMineRank, 22500155, own ? Localized(22500157, own->Rank) : Localized(22500156));
}

void SevenRankMediator::ShowStatus(int day) const {
  constexpr int kDownToMinutes = 7;
  // A day other than the server's present one has no countdown, just a fixed text and the reward
  // state.
  if (day != Message::ExpAddMessage::ServerDays) {
    Localize(view->m_TxtTime, 21800769);
    return SetRewardState(day);
  }
  // Past midnight the reward state appears even if ServerDays has not changed yet.
  if (m_Record.IsOutdated()) return SetRewardState(day);
  view->m_TxtTime->SetText(KitLite::GetTimeFormatDHMS(ToInt(m_Record.GetRemainSec()), kDownToMinutes));
  ShowPart(view->m_BtnReward, false);
  ShowPart(view->m_TxtRewareState, true);
  Localize(view->m_TxtRewareState, 21800768);
}

void SevenRankMediator::SetRewardState(int day) const {
  const int state = NewAreaProxy::Instance()->GetSelfRankRewardState(day);
  // A state outside this range leaves button and text as they are.
  if (state < Rank7SVO::kClaimable || state > Rank7SVO::kNoReward) return;
  const bool claimable = state == Rank7SVO::kClaimable;
  ShowPart(view->m_BtnReward, claimable);
  ShowPart(view->m_TxtRewareState, !claimable);
  if (!claimable) Localize(view->m_TxtRewareState, state == Rank7SVO::kClaimed ? 22500778 : 22500779);
}

}  // namespace G
