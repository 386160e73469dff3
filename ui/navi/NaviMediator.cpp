/*
 * Keeps a stack of window names and shows the currency bar for the last one. Notes add windows to
 * listens_; a timer then compares whether each is active with the last look, and Show or Hide
 * changes keys_. A second timer opens and fills the bar when isNeedShow is set, so several changes
 * between two ticks cost one filling. Fill takes the front key's row and records the labels in
 * amounts_, which the item notes refresh without a new filling.
 */
#include "ui/navi/NaviMediator.h"

#include "config/records/MoneyShowPo.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ItemVO.h"
#include "features/items/PointNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/OpenRecharge.h"
#include "features/shop/ShopNotes.h"
#include "hud/HudNotes.h"
#include "login/LoginNotes.h"
#include "ui/OwnNotes.h"
#include "ui/UiNotes.h"
#include "ui/helpers/CUtils.h"
#include "ui/input/PointerClickListener.h"
#include "ui/navi/NaviProxy.h"
#include "util/TimerMgr.h"

namespace G {

static constexpr char kNaviWatch[] = "NaviMediator.UpdateFrameTimer";
static constexpr char kNaviDisplay[] = "NaviMediator.UpdateThreeFrameTimer";
static constexpr float kNaviTop = -22, kNaviSlideSeconds = 0.3f;

// None for a window without the bar.
static const MoneyShowItem* NaviConfig(std::string_view window) {
  const auto proxy = Facade::Proxy<NaviProxy>();
  return proxy ? proxy->Find(window) : nullptr;
}

NaviMediator::NaviMediator() : WindowMediator(NAME) {
  using namespace NotificationConstant;
  On(UI_OPEN_FROM_UI_MANAGER, &NaviMediator::Opened);
  On(OPEN_NAVIGATION, &NaviMediator::OpenNavigation);
  On(HIDE_RESOURCE_POINT_NAVI_VIEW, &NaviMediator::Leave);
  On(HIDE_RESOURCE_POINT_NAVI_VIEW_CLEAN, &NaviMediator::HideAll);
  On(USER_CREATE_CLEARSCENE, &NaviMediator::HideAll);
  On(UPDATE_RESOURCE_POINT, &NaviMediator::PointChanged, When::Live);
  On(RESOURCEPOINT_ALL_UPDATA, &NaviMediator::ShowAmounts, When::Live);
  On(DELETE_PARCEL_ITEM_SUC, &NaviMediator::ItemRemoved, When::Live);
  On(GET_ITEM_NAD, &NaviMediator::ItemsAdded, When::Live);
}

void NaviMediator::Opened(const Ref<BaseUIView>& window) {
  if (NaviConfig(window->uiAssetName())) AddViewActionListen(window->uiAssetName(), window);
}

// A name with neither a window of its own nor a watched one in front is shown unwatched, so taking
// it down is left to Leave or HideAll.
void NaviMediator::OpenNavigation(const std::string& name) {
  if (const auto window = UIManager::GetUI(name)) return AddViewActionListen(name, window);
  // A page's own currencies come and go with the window around it.
  const auto host = std::ranges::find(listens_, keys_.empty() ? std::string() : keys_.back(), &ViewActionListen::name);
  if (host != listens_.end() && host->UIView) return AddViewActionListen(name, host->UIView);
  Show(name);
}

void NaviMediator::Leave(const std::string& name) {
  // Goes before Hide, since HideAll keeps the timers while listens_ has an entry.
  std::erase_if(listens_, [&](const auto& listen) { return listen.name == name; });
  Hide(name);
}

void NaviMediator::AddViewActionListen(const std::string& name, Ref<BaseUIView> window) {
  const auto known = std::ranges::find(listens_, name, &ViewActionListen::name);
  if (known == listens_.end()) {
    listens_.push_back({name, window});
  } else if (!(known->UIView == window)) {
    *known = {name, window};  // built again
  }
  // A new or replaced entry counts as inactive before, so an active window is shown at once,
  // without waiting for the timer.
  UpdateFrameTimer();
  // Even while others are watched: a logout ends all timers.
  TimerMgr::Instance()->CreateTimerByFrame(
      kNaviWatch, [this] { UpdateFrameTimer(); }, 5, 0);
}

void NaviMediator::UpdateFrameTimer() {
  // Show and Hide change keys_ but leave listens_ alone, which this loop relies on.
  for (auto& [name, window, wasActive] : listens_) {
    const bool active = window && window->Node().ActiveInScene();
    if (active && !wasActive) Show(name);
    // A lost window is hidden even if it was not active at the last look: its entry is erased
    // below, and its name could otherwise stay in keys_.
    if (!active && (wasActive || !window)) Hide(name);
    wasActive = active;
  }
  std::erase_if(listens_, [](const auto& listen) { return !listen.UIView; });
  // Hide cannot stop the timers while the lost window is still listed, so HideAll is called once
  // more after the erasing.
  if (listens_.empty() && keys_.empty()) HideAll();
}

void NaviMediator::Show(const std::string& key) {
  // Only the front is compared. With A, B in keys_, showing A gives A, B, A; hiding A then takes
  // out both and leaves B in front.
  if (!keys_.empty() && keys_.back() == key) return;
  keys_.push_back(key);
  isNeedShow = true;
  TimerMgr::Instance()->CreateTimerByFrame(
      kNaviDisplay, [this] { ShowBar(); }, 10, 0);
}

void NaviMediator::Hide(const std::string& key) {
  if (keys_.empty()) return;
  // Read before the erasing. With A, B, hiding B sets isNeedShow so that the next tick fills the
  // bar for A; hiding A leaves the flag as it is.
  const bool front = keys_.back() == key;
  std::erase(keys_, key);
  if (keys_.empty()) return HideAll();
  isNeedShow = isNeedShow || front;
}

// Closes the bar at once, not at the next tick. Watched windows keep their last state, so one that
// stays active does not bring the bar back by itself.
void NaviMediator::HideAll() {
  keys_.clear();
  isNeedShow = false;
  view.Close();
  if (!listens_.empty()) return;
  TimerMgr::Instance()->RemoveTimer(kNaviWatch);
  TimerMgr::Instance()->RemoveTimer(kNaviDisplay);
}

void NaviMediator::ShowBar() {
  if (!isNeedShow) return;
  isNeedShow = false;
  view.Open({.path = NaviView::kTemplate, .layer = CanvasLayerOption::Window}, [this](NaviView& bar, bool fresh) {
    if (fresh) Click(bar.BtnShop, OpenShop);
    Fill();
  });
}

// Centred, or at the top right.
void NaviMediator::SetStyle(NaviView& bar, int style) {
  if (style != 0 && style != 1) return;
  auto& box = *bar.Node().Rect();
  const Vector2 anchor = style == 1 ? Vector2{0.5f, 1} : Vector2{1, 1};
  box.SetAnchors(anchor, anchor);
  box.SetAnchored(Vector2{style == 1 ? 0.0f : -620.0f, kNaviTop});
  bar.LayoutGroupGrid->alignment = style == 1 ? engine::TextAnchor::MiddleCenter : engine::TextAnchor::MiddleRight;
  bar.LayoutGroupGrid->Changed();
}

void NaviMediator::doAnimation() {
  slide_.Kill();
  if (!view) return;
  // doFadeAnimation may have left the bar partly or wholly faded.
  view->canvasGroup()->alpha = 1;
  slide_ = engine::Tween::Anchored(RefTo(&view->Node()), engine::Axis::Y, kNaviTop, kNaviSlideSeconds);
}

void NaviMediator::doFadeAnimation() {
  // From kNaviTop the bar moves up to -22 + 37 = 15, and then fades: 0.3 seconds each, 0.6 in all.
  constexpr float kAway = 37;
  slide_.Kill();
  if (!view) return;
  const auto bar = RefTo(&view->Node());
  slide_ = engine::Sequence({.onComplete =
                                 [this, bar] {
                                   // If this bar is gone by now, closing would hit whatever has
                                   // been shown since.
                                   if (bar) HideAll();
                                 }})
               .Append(engine::Tween::Anchored(bar, engine::Axis::Y, kNaviTop + kAway, kNaviSlideSeconds))
               .Append(engine::Tween::Fade(view->canvasGroup(), 0, kNaviSlideSeconds));
}

void NaviMediator::Fill() {
  const auto* config = keys_.empty() ? nullptr : NaviConfig(keys_.back());
  const int style = config ? config->Po->style : 1;
  SetStyle(*view, style);
  auto moneyTypes = config ? config->MoneyTypes
                           : std::vector<int>{ResourcePointType::COPPER, ResourcePointType::GOLDINGOT,
                                              ResourcePointType::SILVERINGOT};
  const auto& slots = view->NaviResViews;
  // Also keeps the subtraction for first from wrapping below zero, as sizes are unsigned.
  if (moneyTypes.size() > slots.size()) moneyTypes.resize(slots.size());

  for (const auto& slot : slots) slot->Node().SetActive(false);
  amounts_.clear();
  // Style 0 fills the last slots: two currencies in four slots would take 2 and 3. Style 1 begins
  // at 0.
  const std::size_t first = style == 0 ? slots.size() - moneyTypes.size() : 0;
  for (std::size_t i = 0; i < moneyTypes.size(); ++i) {
    const int id = moneyTypes[i];
    const auto& slot = slots[style == 0 || style == 1 ? first + i : 0];
    amounts_.emplace_back(id, slot->TxtNum);
    CUtils::SetExtendImageIcon(slot->EImgIcon, id);
    Click(slot->BtnAdd, [id] { GetMore(id); });
    // The three that GetMore has an answer for; a new case there needs its id here.
    slot->BtnAdd->Node().SetActive(id == ResourcePointType::COPPER || id == ResourcePointType::SILVERINGOT ||
                                   id == ResourcePointType::GOLDINGOT);
    slot->Node().SetActive(true);
  }
  view->BtnShop->Node().SetActive(config && config->Po->pointShop == 1);
  ShowAmounts();
}

void NaviMediator::ShowAmounts() {
  for (const auto& [id, label] : amounts_) {
    label->SetText(std::to_string(ItemProxy::Instance()->GetParcelItemNumByID(id)));
  }
}

bool NaviMediator::Shows(int id) const {
  return std::ranges::any_of(amounts_, [id](const auto& amount) { return amount.first == id; });
}

void NaviMediator::PointChanged(int id) {
  if (Shows(id)) ShowAmounts();
}

void NaviMediator::ItemRemoved(const Ptr<ItemVO>& item) { PointChanged(item->itemId); }

// One item shown on the bar is enough, since ShowAmounts reads every amount anew.
void NaviMediator::ItemsAdded(const List<Ptr<ItemVO>>& items) {
  if (std::ranges::any_of(*items, [this](const auto& item) { return Shows(item->itemId); })) ShowAmounts();
}

void NaviMediator::GetMore(int id) {
  switch (id) {
    case ResourcePointType::COPPER:
      return SendNotification(NotificationConstant::SHOW_NEED_TIPS_VIEW);
    case ResourcePointType::SILVERINGOT:
      OpenRecharge();
      return SendNotification(NotificationConstant::ELFVIEW_CLOSE);
    case ResourcePointType::GOLDINGOT:
      return SendNotification(NotificationConstant::OPEN_AE_GOLD);
    default:
      return;
  }
}

void NaviMediator::OpenShop() {
  SendNotification(NotificationConstant::SHOPVIEW_OPEN, 1);
  SendNotification(NotificationConstant::ELFVIEW_CLOSE);
}

}  // namespace G
