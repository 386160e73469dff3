/*
 * Shows rage as four ranks of ten points and lets the player pay an item for the next step.
 * `ShowView` redraws the page from `AngerProxy`: tabs, totals and cost first, then it turns on the
 * tab of the current rank, whose listener calls `ShowRank` for points and buttons. A click on
 * activation or breakthrough sends a request; when the update arrives, `StepReached` compares the
 * old `curPoint` with the new point, plays the matching effects and ends in `ShowView`.
 * `ResetCostNum` tracks the price and the amount held, on which the buttons and pulses depend.
 */
#include "features/cultivation/rage/AngerMediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/AngerSystemPo.h"
#include "engine/canvas/PointerTrigger.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/cultivation/AngerProxy.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/look/Surface.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "world/effects/EffectController.h"

namespace G {

static constexpr char kAngerAtlas[] = "AngerIcon";

static void PlayAngerEffect(std::string_view name, const Ref<SceneNode>& root, EffectSpec spec) {
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, name, root, std::move(spec));
}

AngerMediator::AngerMediator() : WindowMediator("AngerMediator") {
  On(NotificationConstant::SHOW_ANGER_VIEW, &AngerMediator::Show);
  On(NotificationConstant::HIDE_ANGER_VIEW, &AngerMediator::Close);
  On(NotificationConstant::UPDATE_PARCEL_ITEM, &AngerMediator::ResetCostNum);
  On(NotificationConstant::UPDATE_ANGER_INFO_REDPOINT, &AngerMediator::ResetCostNum);
  // `StepReached` uses `view` without a test, hence `When::Live`. `ResetCostNum` tests it itself
  // and is needed without a page too.
  On(NotificationConstant::UPDATE_ANGER_INFO, &AngerMediator::StepReached, When::Live);
}

// An empty icon list means that there is no rage data to draw. `ShowView` then stops before the
// tabs, and `toggles` stays empty, which `StepReached` relies on.
bool AngerMediator::IsKnown() { return !AngerProxy::Instance().iconNameList.empty(); }

bool AngerMediator::IsAtTop() {
  const auto& anger = AngerProxy::Instance();
  return anger.Rank() == AngerView::kRanks && anger.Point() == AngerView::kPoints;
}

void AngerMediator::Show(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) Bind();
  if (view) ShowView();
}

void AngerMediator::Bind() {
  ShowPart(view->tog, false);
  Click(view->btnAddResources, [this] {
    if (!playing) OpenSources(costId);
  });
  Click(view->btnActivation, [this] { OnClickActivation(); });
  Click(view->btnBreakthrough, [this] { OnClickActivation(); });
  view->btnCheck->GetOrAdd<PointerTrigger>()->entries = {
      {PointerKind::Down, [this](PointerData&) { view->panelTips->SetActive(!playing); }},
      {PointerKind::Up, [this](PointerData&) { view->panelTips->SetActive(false); }}};
}

void AngerMediator::ShowView() {
  const auto& anger = AngerProxy::Instance();
  // Has to be cleared before the tab is turned on below, since the tab's listener ignores changes
  // while `playing` is set and the points would not be drawn.
  playing = false;
  HideParts(view->panelTips, view->effectRoot->Parent());
  const std::string bust = Format("role_bust_{0}", MyRole().clan);
  ShowSprite(view->roleBust, bust, bust);
  // With data the mask goes up here and comes down through `EffectStop`, which `ShowRank` calls at
  // its end.
  view->mask->SetActive(IsKnown());
  if (!IsKnown()) return HideParts(view->CostPanel, view->CostBG, view->tips);

  if (view->toggles.empty()) BuildTabs();
  ShowTabs();
  // `GetAttr` counts points from 1, `Point()` is the number reached: with 3 reached, this asks for
  // point 4. It is set before the tab is turned on because `ShowButtons` replaces the text when a
  // breakthrough is due.
  view->texAttr->SetText(anger.GetAttr(anger.Rank(), anger.Point() + 1, ""));
  ShowTotals();
  // Comes before the tab is turned on, as `ShowPoint` needs the current price and amount to decide
  // on a pulse.
  ResetCostNum();
  At1(view->toggles, anger.Rank())->toggle->SetOn(true);
}

void AngerMediator::BuildTabs() {
  const auto parent = RefTo(&view->toggleGroup->Node());
  SceneNodeUtility::removeAllChild(parent);
  for (const auto& icon : AngerProxy::Instance().iconNameList) {
    const auto tab = SceneNode::Copy(RefTo(&view->tog->Node()), parent)->Get<AngerTab>();
    view->toggles.push_back(tab);
    ShowPart(tab, true);
    ShowSprite(tab->check, kAngerAtlas, icon);
    // Taken after the push, so the first tab has rank 1.
    const int rank = static_cast<int>(view->toggles.size());
    // Any row of the rank will do for its name, but there must be one for each icon, as `step` is
    // used untested.
    const auto step = FirstWhere(All<AngerSystemPo>(), [rank](const auto& row) { return row->rank == rank; });
    Localize(tab->name, step->rankName);
    tab->toggle->check = tab->check;
    tab->toggle->SetGroup(view->toggleGroup);
    tab->toggle->changed.Add({view, [this, rank](bool on) {
                                if (on && !playing) ShowRank(rank);
                              }});
  }
}

void AngerMediator::ShowTabs() {
  const auto& anger = AngerProxy::Instance();
  for (int i = 0; i < std::ssize(view->toggles); ++i) {
    const AngerTab& tab = *view->toggles.at(i);
    const bool reached = i < anger.Rank();
    // Turned off without telling the listener, so that `SetOn(true)` at the end of `ShowView` is a
    // real change and draws the page, even for a tab that was already on.
    tab.toggle->SetQuietly(false);
    tab.toggle->interactable = reached;
    SetGrey(tab.Node().Get<Surface>(), !reached);
    SetDisabled(tab.name, !reached);
    ShowPart(tab.check, reached);
    ShowSprite(tab.background, kAngerAtlas, anger.iconNameList.at(i) + (reached ? "2" : "1"));
  }
}

void AngerMediator::ShowTotals() {
  constexpr float kLine = 25, kMargin = 50;
  const auto& totals = AngerProxy::Instance().dicAttributes;
  std::string text;
  for (const auto& [attribute, sum] : totals) {
    // Sums below 1 get no line of text.
    if (sum >= 1) text += AngerProxy::BonusText(attribute, sum) + "\n";
  }
  view->texMsg->SetText(text);
  // Four totals give a height of 25 * 4 + 50 = 150.
  view->panelTips->Rect()->SetHeight(kLine * static_cast<float>(totals.size()) + kMargin);
}

void AngerMediator::ShowRank(int rank) {
  for (int i = 0; i < AngerView::kRanks; ++i) view->pages.at(i)->SetActive(i + 1 == rank);
  for (int i = 0; i < AngerView::kPoints; ++i) ShowPoint(rank, i);
  ShowButtons(rank);
  view->EffectStop();
}

void AngerMediator::ShowPoint(int rank, int index) {
  const auto& anger = AngerProxy::Instance();
  const auto slot = At1(view->slots, rank).at(index);
  AngerItem& cell = *view->attrList.at(index);
  // The cell takes the place of the slot on the shown page; with its local position cleared it
  // sits exactly there. The old pulse is removed, since the same cell may now stand for a point of
  // another rank.
  cell.Node().SetParent(RefTo(&slot->Node()), false);
  cell.Node().Transform().SetLocalPosition({});
  SceneNodeUtility::removeAllChild(cell.effectRoot1);

  // With rank 2 and 3 points reached, page 2 has index 3 as next, 4 to 9 grey and the lines of 0
  // to 2 filled. On the page of another rank no point is next or grey.
  const bool current = rank == anger.Rank(), next = current && index == anger.Point();
  cell.gray->SetActive(current && index > anger.Point());
  cell.activation->SetActive(next);
  cell.attr->SetText(anger.GetAttr(rank, index + 1, "\n"));
  slot->line->SetFillAmount(current && index < anger.Point() ? 1 : 0);
  if (!next) return;
  // Kept for the effects of the coming step. With ten points reached there is no next one and the
  // old values stay, so users of `curPoint` also check `Point()` against `kLastPoint`.
  curPoint = index;
  curSlot = slot;
  if (CanPay()) PlayPulse(cell.effectRoot1);
}

void AngerMediator::ShowButtons(int rank) {
  const auto& anger = AngerProxy::Instance();
  // Rank 2 with 4 points offers activation, with 10 a breakthrough. Rank 4 with 10 points is the
  // top and shows the tips without a price. The page of another rank offers neither button.
  const bool top = IsAtTop(), open = !top && rank == anger.Rank(), full = anger.Point() == AngerView::kPoints;
  view->tips->SetActive(top);
  view->CostBG->SetActive(top || open);
  view->CostPanel->SetActive(open);
  ShowPart(view->btnActivation, open && !full);
  ShowPart(view->btnBreakthrough, open && full);
  if (open && full) view->texAttr->SetText(KLocalization::GetLocalString("伤害和减伤\n效果大幅提升"));
}

void AngerMediator::ResetCostNum() {
  const auto& anger = AngerProxy::Instance();
  auto& slots = RoleWuXueSlotProxy::Instance();
  const auto cost = anger.po ? StringUtil::GetIdNumberVoOften1(anger.po->cost) : nullptr;
  // Without a price there is nothing to pay for, so the red point goes out and the last known
  // numbers stay.
  if (!cost) return slots.SetRedPoint(RoleWuXueSlotProxy::AngerRedPoint, false);

  // Read before the numbers change, so that the pulse below starts only when the amount crosses
  // the price: 4 to 5 held at a price of 5 starts it, 5 to 6 does not. At first both are 0, which
  // counts as payable, and `ShowPoint` starts the pulse instead.
  const bool couldPay = CanPay();
  costId = cost->id;
  costNum = cost->num;
  hasNum = ItemProxy::Instance()->GetParcelItemNumByID(costId);
  slots.SetRedPoint(RoleWuXueSlotProxy::AngerRedPoint, !IsAtTop() && CanPay());
  if (!view) return;
  view->texNum->SetText(
      Format(KLocalization::GetLocalString(CanPay() ? "{0}/{1}" : "<color=#ff0000>{0}</color>/{1}"), hasNum, costNum));
  ItemIcon(view->imgIcon, costId);
  if (!couldPay && CanPay() && anger.Point() <= kLastPoint) PlayPulse(view->attrList.at(curPoint)->effectRoot);
}

// Serves both buttons. Nothing on the page changes here; that waits for the update that leads to
// `StepReached`.
void AngerMediator::OnClickActivation() {
  if (playing) return;
  if (!CanPay()) return PopTips::ShowPopTips(KLocalization::GetLocalString("道具不足!"));
  AngerProxy::ActiveAnger();
}

void AngerMediator::StepReached() {
  const auto& anger = AngerProxy::Instance();
  if (view->toggles.empty()) return ShowView();  // its first step: nothing has grown
  // Only `ShowView` clears this, so each way out of here must end there, directly or in the
  // callback of the last effect.
  playing = true;
  SceneNodeUtility::removeAllChild(view->attrList.at(curPoint)->effectRoot1);
  // `curPoint` still holds the index from before the step. Going from 3 to 4 points it is 3, and 3
  // < 4 plays the activation. The tenth point has no next one to travel to, so it falls through to
  // `ShowView`.
  if (curSlot && curPoint < anger.Point() && anger.Point() <= kLastPoint) return PlayActivation();
  if (anger.Rank() > 1 && anger.Point() == 0) return PlayBreakthrough();
  ShowView();
}

// A flash on the point, a light along its line, a flash on the next one.
void AngerMediator::PlayActivation() {
  // The steps are written last to first, as each is the callback of the one before: flash,
  // `travel`, `arrive`. The new point and the slot are captured by value, so they hold even if the
  // fields change meanwhile.
  const auto arrive = [this, point = AngerProxy::Instance().Point()] {
    PlayFlash(view->attrList.at(point)->effectRoot, point == kMiddlePoint || point == kLastPoint ? 1.8f : 1.5f);
    ShowView();
  };
  const auto travel = [slot = curSlot, arrive] {
    Tween::Fill(slot->line, 1, 1.5f);
    // The callback of this light, not the end of the line's fill, starts the arrival.
    PlayAngerEffect("NQ_guangdian", slot->effectRoot,
                    {.pos = {28, 28, 0},
                     .rotation = {318.7906f, 90, 270},
                     .scale = Vector3::One * 2,
                     .isClearEffect = true,
                     .callback = arrive});
  };
  const AngerItem& cell = *view->attrList.at(curPoint);
  cell.activation->SetActive(false);
  // Needs no case for the last point: an activation has `curPoint` below a new point of at most 9,
  // so it is 8 at most.
  PlayFlash(cell.effectRoot, curPoint == kMiddlePoint ? 1.8f : 1.5f, travel);
}

void AngerMediator::PlayBreakthrough() {
  // The rank is already the new one, so going from 1 to 2 flashes the second tab.
  const auto arrive = [this, rank = AngerProxy::Instance().Rank()] {
    PlayFlash(At1(view->toggles, rank)->effectRoot, 1);
    ShowView();
  };
  // `ShowView` hides this parent again on arrival.
  view->effectRoot->Parent()->SetActive(true);
  PlayAngerEffect("NQ_tupo", view->effectRoot, {.scale = Vector3::One * 8, .isClearEffect = true, .callback = arrive});
}

void AngerMediator::PlayPulse(const Ref<SceneNode>& root) const {
  // Index 9 gets 20, index 4 gets 18, the others 15.
  const float scale = curPoint == kLastPoint ? 20 : curPoint == kMiddlePoint ? 18 : 15;
  PlayAngerEffect("NQ_maichong", root, {.scale = Vector3::One * scale});
}

void AngerMediator::PlayFlash(const Ref<SceneNode>& root, float scale, std::function<void()> done) {
  PlayAngerEffect("NQ_shanguang", root,
                  {.scale = Vector3::One * scale, .isClearEffect = true, .callback = std::move(done)});
}

}  // namespace G
