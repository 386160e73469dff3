/*
 * Runs the page for single and tenfold draws: the pool of prizes, the prices, the countdown to a
 * free draw and a panel with what was found. Refresh redraws the page and starts or stops the
 * one-second timer. A click goes to Draw, which checks room and price, plays an effect and sends
 * the request when its time is up. The answer first ends the wait held in drawing_, then
 * ShowRewardView shows the finds, using lastDraws_ to offer the same draw again.
 */
#include "features/mounts/stones/HunShiSearchMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/NewStoneChouPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/items/widgets/RewardCells.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/SoulStoneFindRewardProxy.h"
#include "features/mounts/stones/HunShiItem.h"
#include "net/messages/Shared.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/OpenSources.h"
#include "util/TimerMgr.h"

namespace G {

constexpr char kFreeDrawTimer[] = "TIMER_NAME_EVERY_SECOND_REFRESH";

static std::int64_t SecondsToFreeDraw() { return SoulStoneFindRewardProxy::Instance().GetDistanceFreeFindRewardTime(); }

void HunShiDrawButton::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(TxtMoney, "TxtMoney");
  b.Part(TxtText, "Text");
  b.Part(ImgItemIcon, "ItemIcon");
}

// The text is owned/price: 3 owned at a price of 10 gives 3/10 in lackingColor, while 10/10 keeps
// the plain colour.
void HunShiDrawButton::ShowPrice(int draws, std::string_view lackingColor) {
  const auto [itemId, price] = SoulStoneFindRewardProxy::FindValues(draws);
  const auto owned = ItemProxy::Instance()->GetParcelItemNumByID(itemId);
  const auto text = Format("{0}/{1}", owned, price);
  ItemIcon(ImgItemIcon, itemId);
  TxtMoney->SetText(owned < price ? ColorUtil::buildColor(text, lackingColor) : text);
}

void HunShiDrawButton::SetGray(bool isGray) {
  SetGrey(button, isGray);
  SetGrey(ImgItemIcon, isGray);
  SetGrey(TxtMoney, isGray);
  SetGrey(TxtText, isGray);
}

void HunShiSearchRewardView::Fields(Binder& b) {
  b.Part(scroll, "Scroll View");
  b.Part(BtnOk, "BtnOk");
  b.Part(BtnFindOne, "BtnFindOne");
  b.Part(BtnFindTen, "BtnFindTen");
}

void SoulStoneFindRewardGetInfoView::Fields(Binder& b) {
  b.Part(Grid, "Grid");
  b.Part(none, "Empty");
  b.Part(Item, "Item");
}

void SoulStoneFindRewardGetInfoView::ShowTexts() {
  const auto& finds = SoulStoneFindRewardProxy::Instance().queueGetInfo;
  none->SetActive(finds.empty());
  if (finds.empty()) return;
  // Fills a fixed number of rows: with three finds, those from index 3 on get empty text.
  FillRows(Grid, Item, SoulStoneFindRewardProxy::MAX_SAVE_COUNT, [&](SceneNode& row, int i) {
    row.Find("Text")->Get<Text>()->SetText(i < std::ssize(finds) ? finds.at(i) : "");
  });
}

void HunShiSearchView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(scroll, "Scroll View");
  b.Part(BtnFindOne, "BtnFindOne");
  b.Part(BtnFindTen, "BtnFindTen");
  b.Part(TxtFreeFindOne, "BtnFindOne/TxtFree");
  b.Part(TxtFreeTimeFindOne, "BtnFindOne/TxtFreeTime");
  b.Part(RewardView, "RewardView");
  b.Part(GetInfoView, "GetInfo");
  b.Part(ImgArrows, "ImgArrows");
  b.Part(GobjEffectNodeChou, "EffectNodeChou");
  b.Part(GobjEffectNodeChou2, "EffectNodeChou2");
  b.Part(GobjEffectMask, "EffectMask");
}

void HunShiSearchView::Created() {
  UpdateArrows();
  scroll->moved.Add([this](Vector2) { UpdateArrows(); });
}

void HunShiSearchView::ShowEffectChou2() {
  UiEffect(GobjEffectNodeChou2, "effect_newstone_chou2");
  GobjEffectNodeChou2->SetActive(true);
  GobjEffectMask->SetActive(true);
  // The callback holds the two nodes and not the view, so it does not depend on this. It has the
  // same delay as the request in Draw, so the mask stays up until the request is due.
  TimerMgr::Instance()->CreateTimerByTime(
      "TIMER_EFFECT_CHOU2_DELAY_KEY",
      [effect = GobjEffectNodeChou2, mask = GobjEffectMask] { HideParts(effect, mask); }, EFFECT_CHOU2_DELAY_TIME, 1);
}

void HunShiSearchView::UpdateArrows() { ImgArrows->SetActive(NADUtils::ScrollRectisCanMove(scroll)); }

HunShiSearchMediator::HunShiSearchMediator() : WindowMediator("HunShiSearchMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_HUNSHI_SEARCH, &HunShiSearchMediator::ShowView);
  On(N::UPDATE_HUNSHI_SEARCH, &HunShiSearchMediator::Refresh, When::Live);
  On(N::UPDATE_DRAGON_TOWER_VIEW, &HunShiSearchMediator::Refresh, When::Live);
  On(N::GET_ITEM_NAD, &HunShiSearchMediator::Refresh, When::Live);
  // Registered without When::Live, so an answer that comes after the window is closed still ends
  // the wait; otherwise Draw would go on refusing.
  On(N::SHOW_SOUL_FIND_REWARD_VIEW, &HunShiSearchMediator::OnAnswer);
  On(N::SHOW_SOUL_FIND_REWARD_VIEW, &HunShiSearchMediator::ShowRewardView, When::Live);
  On(N::ADD_SOUL_FIND_GETINFO_VIEW, &HunShiSearchMediator::UpdateGetInfo, When::Live);
}

bool HunShiSearchMediator::IsGrayFindReward(int draws) {
  const auto [id, price] = SoulStoneFindRewardProxy::FindValues(draws);
  return (draws == kTen || SecondsToFreeDraw() > 0) && ResourcePointProxy::Instance()->getPoint(id) < price;
}

void HunShiSearchMediator::ShowView(const Ref<SceneNode>& page) {
  // Adopt reports whether the page is new to this controller, so that the handlers are bound once
  // per page and not on each visit.
  if (view.Adopt(page)) BindEvent();
  if (!view) return;
  UiEffect(view->GobjEffectNodeChou, "effect_newstone_chou");
  Refresh();
  UpdateGetInfo();
}

void HunShiSearchMediator::BindEvent() {
  const auto reward = view->RewardView;
  for (const auto& one : {view->BtnFindOne, reward->BtnFindOne}) Click(one->button, [this] { Draw(kOne); });
  for (const auto& ten : {view->BtnFindTen, reward->BtnFindTen}) Click(ten->button, [this] { Draw(kTen); });
  Click(reward->BtnOk, [this] { HideRewardView(); });
}

void HunShiSearchMediator::Refresh() {
  std::vector<IdNumberVo> pool;
  for (const auto row : SoulStoneFindRewardProxy::ListNewStoneShou()) pool.push_back({row->itemId, row->itemNum});
  FillItemCells(view->scroll->content, pool, 0.8f);
  view->Later(0, [this] { view->UpdateArrows(); });  // the cells have no places yet
  view->BtnFindOne->ShowPrice(kOne, "FF0000FF");
  view->BtnFindTen->ShowPrice(kTen, "FF0000FF");

  const auto wait = SecondsToFreeDraw();
  // At zero the free label takes the place of the icon and price; above zero they return together
  // with the countdown.
  ShowPart(view->TxtFreeFindOne, wait == 0);
  ShowPart(view->BtnFindOne->ImgItemIcon, wait > 0);
  ShowPart(view->BtnFindOne->TxtMoney, wait > 0);
  ShowPart(view->TxtFreeTimeFindOne, wait > 0);
  ShowWait(wait);
  // A free draw needs no countdown. Otherwise the timer repeats until it is removed here or in
  // EverySecondRefresh.
  if (wait == 0) return TimerMgr::Instance()->RemoveTimer(kFreeDrawTimer);
  TimerMgr::Instance()->CreateTimerByTime(
      kFreeDrawTimer, [this] { EverySecondRefresh(); }, 1, -1);
}

// 3725 seconds give 1 hour, 2 minutes and 5 seconds.
void HunShiSearchMediator::ShowWait(std::int64_t seconds) {
  Localize(view->TxtFreeTimeFindOne, seconds == 0 ? 19911038 : 25881003, seconds / 3600 % 24, seconds / 60 % 60,
           seconds % 60);
}

void HunShiSearchMediator::EverySecondRefresh() {
  // The timer can outlive the window; the first tick without a view removes it before anything is
  // dereferenced.
  if (!view) return TimerMgr::Instance()->RemoveTimer(kFreeDrawTimer);
  const auto wait = SecondsToFreeDraw();
  // At zero Refresh swaps the countdown for the free label and removes the timer.
  wait > 0 ? ShowWait(wait) : Refresh();
}

bool HunShiSearchMediator::IsCanFindRewardOne() {
  const auto [itemId, price] = SoulStoneFindRewardProxy::FindValues(kOne);
  // Room is needed even for a free draw, so it is checked before the price.
  if (!RequireStoneRoom(kOne)) return false;
  if (SecondsToFreeDraw() == 0 || ItemProxy::Instance()->GetParcelItemNumByID(itemId) >= price) return true;
  OpenQuickBuy(itemId, 1);
  return false;
}

bool HunShiSearchMediator::IsCanFindRewardTen() {
  constexpr int kPriceBoughtInFull = 8;
  const auto [itemId, price] = SoulStoneFindRewardProxy::FindValues(kTen);
  const int missing = price - ItemProxy::Instance()->GetParcelItemNumByID(itemId);
  if (missing <= 0) return RequireStoneRoom(kTen);
  // With a price of 8 and 5 owned, the purchase opens for the 3 that are missing; at another price
  // it opens for 1.
  OpenQuickBuy(itemId, price == kPriceBoughtInFull ? missing : 1);
  return false;
}

void HunShiSearchMediator::Draw(int draws) {
  if (drawing_) return Tip(22500103);
  if (draws == kOne ? IsCanFindRewardOne() : IsCanFindRewardTen()) {
    const auto send = [this, draws] {
      // Set on sending, not on the click, because ShowRewardView reads it with the answer to
      // choose the button to show.
      lastDraws_ = draws;
      drawing_.Begin();
      HunShiProxy::SendSoulStoneDrop(draws);
    };
    TimerMgr::Instance()->CreateTimerByTime("TIMER_SEND_DELAY_TIME_KEY", send,
                                            HunShiSearchView::EFFECT_CHOU2_DELAY_TIME, 1);
    view->ShowEffectChou2();
  }
  // Outside the check, so the panel closes also when the draw is refused for lack of room or
  // items.
  HideRewardView();
}

void HunShiSearchMediator::ShowRewardView(const List<msg::KvIntInt>& list) {
  const auto reward = view->RewardView;
  ShowPart(reward, true);
  // The idle effect is off while the panel is open; HideRewardView turns it on again.
  view->GobjEffectNodeChou->SetActive(false);
  std::vector<IdNumberVo> found;
  for (const auto& find : list) found.push_back({find.key, find.value});
  FillItemCells(reward->scroll->content, found, 1.0f);
  ShowPart(reward->BtnFindOne, lastDraws_ == kOne);
  ShowPart(reward->BtnFindTen, lastDraws_ == kTen);
  (lastDraws_ == kOne ? reward->BtnFindOne : reward->BtnFindTen)->ShowPrice(lastDraws_, ColorUtil::COLOR_UI_RED);
}

void HunShiSearchMediator::HideRewardView() {
  ShowPart(view->RewardView, false);
  view->GobjEffectNodeChou->SetActive(true);
}

}  // namespace G
