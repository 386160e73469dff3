/*
 * Takes an item id or a fragment, reads the item's source ids from its record and either jumps
 * straight to one source or opens a window with a row for each source found. Both routes end in
 * Jump, which checks that the system is open and then opens the target by id. Open picks one of
 * two templates by the number of ids, fills it and reports whether it is still there, and only
 * then is the item's tip placed beside it. Hide takes down window and tip together.
 */
#include "features/items/sources/GetWayViewMediator.h"

#include "config/define/NoviceTrigger.h"
#include "config/records/GetwayOpenPo.h"
#include "config/records/NewItemPo.h"
#include "features/appearance/ApperanceFragmentVO.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/OwnNotes.h"
#include "features/items/PropTip.h"
#include "features/quests/QuestNotes.h"
#include "features/shop/QuickBuy.h"
#include "features/shop/ShopNotes.h"
#include "framework/FindMediator.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/previews/ShowModelView.h"
#include "util/Text.h"
#include "world/WorldNotes.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"

namespace G {

Ref<GetWayViewMediator> GetWayViewMediator::Instance() { return FindMediator<GetWayViewMediator>(); }

GetWayViewMediator::GetWayViewMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_GET_WAY_VIEW, &GetWayViewMediator::OnShow);
  On(NotificationConstant::SHOW_GET_WAY_VIEW_FRAGMENT, &GetWayViewMediator::ShowFragment);
  On(NotificationConstant::HIDE_GET_WAY_VIEW, &GetWayViewMediator::Hide);
  On(NotificationConstant::SHOPVIEW_GET_SHOP_BUY, &GetWayViewMediator::Hide, When::Active);
  On(NotificationConstant::OPEN_NPCDIALOGPANEL_STATE, &GetWayViewMediator::OnNpcDialog);
}

void GetWayViewMediator::OnShow(const List<int>& wanted, const Str& type) {
  // The list holds the item id, then the number to buy, so it needs two entries. An empty type
  // asks for no quick buy, "1" for an ordinary one and "2" for a forced one.
  if (wanted) Show(wanted.at(0), wanted.at(1), !type.Empty(), type.Text() == "2");
}

void GetWayViewMediator::Show(int itemId, int buyNum, bool isQuickBuy, bool isForceQuickBuy) {
  const auto po = Find<NewItemPo>(itemId);
  const auto getWays = GetGetWayData(po);
  if (getWays.empty()) return;
  // An ordinary quick buy skips the window only if the item has a single source; a forced one does
  // so with several. If none of them is a direct source, the window opens after all.
  const bool direct = isForceQuickBuy || (isQuickBuy && getWays.size() == 1);
  if (const auto source = direct ? DirectSource(getWays) : nullptr) {
    std::vector args{source->id, itemId};
    if (source->openId != 0) args.push_back(buyNum);
    return Jump(*source, args);
  }
  if (Open(po, getWays, buyNum, CanvasLayerOption::Overlay)) PropTip::Show(po, view->showPos());
}

void GetWayViewMediator::ShowFragment(const Ptr<ApperanceFragmentVO>& vo) {
  if (!vo) return;
  const auto getWays = GetGetWayData(vo->itemPo);
  if (getWays.empty() || !Open(vo->itemPo, getWays, 1, CanvasLayerOption::Game)) return;
  PropTip::Show(TipContent::ApperanceFragment, vo, view->showPos());
}

// An empty result stops both callers before they open anything. "3|101" gives 3 and 101.
std::vector<int> GetWayViewMediator::GetGetWayData(Row<NewItemPo> po) {
  if (SceneController::isArenaScene()) {
    Tip(22500300);
    return {};
  }
  if (!po || po->getWay.Empty()) return {};
  return text::Ints(po->getWay, '|', text::Bad::Zero);
}

Row<GetwayOpenPo> GetWayViewMediator::DirectSource(const std::vector<int>& getWays) {
  constexpr std::array kDirect{1, 2, 3, 4, 5, 6, 7, 8, 101};
  // The item's own order decides, not that of kDirect: 20, 101, 3 yields 101.
  const auto first = std::ranges::find_first_of(getWays, kDirect);
  return first == getWays.end() ? nullptr : Find<GetwayOpenPo>(*first);
}

// A system that is not open yet gives its tip, and the window is hidden as after a real jump. A
// source with neither a closed system nor a target leaves the window as it is.
void GetWayViewMediator::Jump(const GetwayOpenPo& source, const std::vector<int>& args) {
  if (source.openId != 0 && !SystemOpenProxy::isSystemOpen(source.openId)) {
    SystemOpenProxy::showSystemNotOpenTip(source.openId);
  } else if (source.jumpInterface != 0) {
    ElfProxy::OpenUIByID(source.jumpInterface, args);
  } else {
    return;
  }
  SendNotification(NotificationConstant::HIDE_GET_WAY_VIEW);
}

bool GetWayViewMediator::Open(Row<NewItemPo> po, const std::vector<int>& getWays, int buyNum, CanvasLayerOption layer) {
  constexpr std::size_t kMostWithoutScrolling = 2;
  const bool scrolls = getWays.size() > kMostWithoutScrolling;
  // Two ids use the short template, three the scrolling one. When the kind changes, the old window
  // has to go first, since the two are separate templates; state already holds the new kind by
  // then.
  if (std::exchange(state, scrolls) != scrolls) Hide();
  const auto shown = UIManager::ShowUI({.path = scrolls ? GetWayView::kScrolling : GetWayView::kShort, .layer = layer});
  // The button is wired only when Adopt reports a newly taken view, not at each Open.
  if (view.Adopt(shown)) Click(view->btnClose, [this] { OnCloseOnClick(); });
  if (!view) return false;
  SetGetWay(po, getWays, buyNum);
  view->DisplayModel(*po);
  SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OPEN_BUU_WAY);
  if (!scrolls) SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::SPRITE_421);
  return bool(view);  // the guide may have closed it
}

void GetWayViewMediator::SetGetWay(Row<NewItemPo> po, const std::vector<int>& getWays, int buyNum) {
  // The window may be reused, so the rows of the item before are cleared first.
  SceneNodeUtility::removeAllChild(view->gridLayoutTrans);
  std::vector<Row<GetwayOpenPo>> sources;
  for (const int id : getWays) {
    if (const auto source = Find<GetwayOpenPo>(id)) sources.push_back(source);
  }
  // One quick buy row stands above the sources, however many of them have isBuy set.
  if (std::ranges::any_of(sources, [](const auto& source) { return source->isBuy != 0; })) {
    const auto quickBuy = view->AddRow("img_getway_quickbuy", 21800958, [po, buyNum] {
      getWaysIdByStr(po->id, buyNum, po->getWay);
      SendNotification(NotificationConstant::HIDE_GET_WAY_VIEW);
    });
    ShowPart(quickBuy->imgCornetMark, true);
  }
  for (const auto& source : sources) {
    // A press on a row passes source and item id but not the number, unlike the direct route in
    // Show.
    view->AddRow(source->pic.Text(), source->name, [source, po] { Jump(*source, {source->id, po->id}); });
  }
}

void GetWayViewMediator::OnNpcDialog(bool open) {
  if (open) Hide();
}

// The extra note tells that the window was closed by its button; Hide alone does not send it.
void GetWayViewMediator::OnCloseOnClick() {
  Hide();
  SendNotification(NotificationConstant::GET_WAY_VIEW_CLOSE);
}

void GetWayViewMediator::Hide() {
  // Hide is called from many places, often with no window open. Without this test each such call
  // would take down the tip and send the note below.
  if (!view) return;
  view.Close();
  PropTip::Hide();
  SendNotification(NotificationConstant::RESHOW_FIRST_RECHARGE_EFFECT);
}

// Releases the model under the same Get_Way key with which DisplayModel showed it.
void GetWayViewMediator::Closed() { ShowModelView::UnShowModel(ShowModelType::Get_Way); }

void GetWayViewMediator::GoToTorvinDao() {
  constexpr int kIslandGuide = 201011002;
  SendNotification(NotificationConstant::START_RUN2NPC_AND_DOING_ACITVITY, New<OpenNpcDialogVO>(kIslandGuide, 0));
  SendNotification(NotificationConstant::HIDE_SKILLS_UI);
  // This method is static and has no view at hand, so it closes the window by note.
  SendNotification(NotificationConstant::HIDE_GET_WAY_VIEW);
}

}  // namespace G
