/*
 * Fills the page of the state level from StateLvProxy and keeps it current through notifications.
 * Showing the page adopts it and fills it; later notes about experience, level or items refill
 * what they touch if there is a view, and pass on a red point note even without one. The mediator
 * sets only the ball's target, realValue. The view's Frame then moves displayValue towards it and
 * redraws, so the pool rises or falls over several frames while the texts change at once.
 */
#include "features/role/panel/StateLvMediator.h"

#include <cmath>

#include "config/records/NewItemPo.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleNotes.h"
#include "features/role/StateLvProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/widgets/OpenSources.h"
#include "util/Numbers.h"

namespace G {

void StateLvItem::Fields(Binder& b) {
  b.Part(imgQuality, "Quality");
  b.Part(imgIcon, "Icon");
  b.Part(txtCount, "Count");
  b.Part(txtName, "Name");
}

void StateLvItem::Show(int itemId) {
  const auto po = Find<NewItemPo>(itemId);
  ItemLook(imgIcon, imgQuality, po, true);
  txtCount->SetText(std::to_string(ItemProxy::Instance()->GetParcelItemNumByID(itemId)));
  txtName->SetText(po->name());
  // The stack and its count are looked up again at the touch, so the request carries what the bag
  // holds then, not what it held when the slot was filled. With no stack left, the touch opens the
  // item's sources instead.
  Click(RefTo(&Node()), [itemId] {
    const auto bag = ItemProxy::Instance();
    const auto stack = bag->GetParcelItemVOByID(itemId);
    stack ? ItemProxy::SendUseItem({itemId, bag->GetParcelItemNumByID(itemId), stack->index}) : OpenSources(itemId);
  });
}

void StateLvRow::Fields(Binder& b) {
  b.Part(name, "name");
  b.Part(value0, "value0");
  b.Part(value1, "value1");
  b.Part(arrow, "arrow");
}

void StateLvRow::Show(int now, int next) const {
  value0->SetText(std::to_string(now));
  value1->SetText(std::to_string(next));
  // A next value of 0 hides both the number and the arrow: Show(120, 0) leaves a lone 120.
  // ShowAttributes passes 0 for an attribute that the next level does not have.
  ShowPart(value1, next != 0);
  ShowPart(arrow, next != 0);
}

void StateLvView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(imgExpPool, "Ball/Pool");
  b.Part(Handle, "Ball/Pool/Handle");
  b.Part(effectRoot, "Ball/Effect");
  b.Part(txtPercent, "Ball/Percent");
  b.Part(txtExp, "Exp");
  b.Part(txtLevel, "Level");
  b.EachChild(itemExps, "Items", 2);
  b.Part(attributeParent, "Attributes");
  b.Part(powerItem, "Attributes/Power");
  b.Part(attributeItem, "Attributes/Attribute");
  b.Part(txtNext, "Next");
  b.Part(btnLevelUp, "BtnLevelUp");
  b.Part(tipMax, "TipMax");
}

void StateLvView::Enabled() {
  // The target falls back to what is drawn, so the ball rests until Fill sets a new one. At first
  // both are -1, which draws an empty ball.
  realValue = displayValue;
  DrawBall();
}

void StateLvView::Frame() {
  constexpr float kSpeed = 0.5f;
  if (realValue == displayValue) return;
  const float step = kSpeed * Clock::DeltaTime();
  // The ball moves by half its height a second at most and lands exactly on the target, which ends
  // the work at the test above. From 0.3 towards 0.8 with a step of 0.01 it goes to 0.31. A
  // negative displayValue means that nothing has been shown yet, so the first value is taken at
  // once.
  displayValue = displayValue < 0 ? realValue : std::clamp(realValue, displayValue - step, displayValue + step);
  DrawBall();
}

// The surface is as wide as the ball at that height.
void StateLvView::DrawBall() const {
  // The -1 from before the first Fill must count as 0, or the root below would be of a negative
  // number. fromMiddle runs from -1 at the bottom to 1 at the top: a fill of 0.5 gives 0 and a
  // full-width surface, 0.1 gives -0.8 and a width of 0.6, and 0 or 1 gives no width.
  const float fill = std::max(displayValue, 0.f), fromMiddle = 2 * fill - 1;
  imgExpPool->SetFillAmount(fill);
  Handle->NeedRect().SetAnchors({0.5f, fill}, {0.5f, fill});
  Handle->NeedRect().SetAnchored({});
  Handle->Transform().SetLocalScale({std::sqrt(1 - fromMiddle * fromMiddle), 1, 0});
  effectRoot->SetActive(fill >= 1);
  // The child count keeps a ball that is drawn full again from starting a second effect; after the
  // first time it is only shown and hidden.
  if (fill >= 1 && effectRoot->ChildCount() == 0) UiEffect(effectRoot, "jingjieqiu_texiao");
}

StateLvMediator::StateLvMediator() : WindowMediator("STATE_LV_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_STATE_LV_VIEW, &StateLvMediator::Show);
  On(N::UPDATE_STATE_EXP, &StateLvMediator::OnStateChanged);
  On(N::UPDATE_STATE_LV, &StateLvMediator::OnStateChanged);
  On(N::GET_ITEM_NAD, &StateLvMediator::OnItemsChanged);
  On(N::DELETE_PARCEL_ITEM_SUC, &StateLvMediator::OnItemRemoved);
}

void StateLvMediator::Show(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) ClickEnabled(view->btnLevelUp, StateLvProxy::SendC2SRoleLv2Up);
  if (view) Fill();
}

void StateLvMediator::Fill() {
  const auto& state = StateLvProxy::Instance();
  const float steps = state.GetPercent();
  const int cost = state.GetNextExp();
  // The text of the cost and the button need a level below the top and a cost above 0. Too little
  // experience does not hide them: it changes the text and disables the button.
  const bool atTop = state.isReachMaxLv(), rises = !atTop && cost > 0, affordable = StateLvProxy::expPool() >= cost;
  view->txtPercent->SetText(atTop ? Localized(19911166) : Format("{0}%", ToInt(steps * 100)));
  // The text above takes the share as it is, but the ball must stay within 0 and 1 for DrawBall. A
  // share of 1.5 reads 150% over a full ball.
  view->realValue = atTop ? 1 : std::clamp(steps, 0.f, 1.f);
  view->txtExp->SetText(std::to_string(StateLvProxy::expPool()));
  view->txtLevel->SetText(std::to_string(std::max(state.lv, 0)));
  view->txtNext->SetText(affordable ? Format("消耗境界经验<color=#50CD3FFF>{0}</color>升级", cost)
                                    : Localized(22200053, cost));
  ShowPart(view->txtNext, rises);
  ShowPart(view->btnLevelUp, rises);
  ShowPart(view->tipMax, atTop);
  view->btnLevelUp->interactable = affordable;
  ShowAttributes();
  ShowItems();
}

void StateLvMediator::ShowAttributes() {
  const int level = StateLvProxy::Instance().lv;
  const auto now = StateLvProxy::GetAttributeLv(level), next = StateLvProxy::GetAttributeLv(level + 1);
  view->powerItem->Show(ToInt(PowerProxy::getHandbookPower(now)), ToInt(PowerProxy::getHandbookPower(next)));
  std::vector<int> ids;
  for (const auto& [id, value] : now) ids.push_back(id);
  // Attributes that only the next level has come after the present ones. With 1 and 2 now and 2
  // and 3 next, the rows are 1, 2, 3: row 1 shows no next value, and row 3 starts from 0.
  for (const auto& [id, value] : next) {
    if (!now.Find(id)) ids.push_back(id);
  }
  const auto fill = [&](SceneNode& node, int i) {
    const int id = ids.at(i);
    const auto row = node.Get<StateLvRow>();
    row->name->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(id));
    row->Show(now.Find(id) ? now.At(id) : 0, next.Find(id) ? next.At(id) : 0);
  };
  FillRows(view->attributeParent, RefTo(&view->attributeItem->Node()), static_cast<int>(ids.size()), fill, 1);
}

void StateLvMediator::ShowItems() {
  const auto ids = StateLvProxy::GetItems();
  FillCells(view->itemExps, static_cast<int>(ids.size()), [&](StateLvItem& slot, int i) { slot.Show(ids.at(i)); });
}

void StateLvMediator::OnStateChanged() {
  if (view) Fill();
  SendNotification(NotificationConstant::UPDATE_STATE_RED_POINT);
}

void StateLvMediator::OnItemsChanged(const ItemList& items) {
  // Until the level is known, news of items is ignored.
  if (StateLvProxy::Instance().lv == StateLvProxy::kUnknown) return;
  const auto ids = StateLvProxy::GetItems();
  // Only items that the page offers matter, so other changes of the bag cause neither a note nor a
  // redraw. For those that do, just the slots are filled again, since experience and level have
  // notes of their own.
  if (std::ranges::none_of(*items, [&](const auto& item) { return std::ranges::count(ids, item->itemId) > 0; })) return;
  SendNotification(NotificationConstant::UPDATE_STATE_RED_POINT);
  if (view) ShowItems();
}

}  // namespace G
