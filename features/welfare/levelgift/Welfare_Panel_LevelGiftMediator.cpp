/*
 * Fills the page of level gifts, which it adopts from its caller instead of opening it. Show asks
 * the server for the gifts and at once draws those the proxy already holds; a refresh note draws
 * them again. A press on a row's button sends a note with the gift's id, which the mediator turns
 * into a request through the proxy.
 */
#include "features/welfare/levelgift/Welfare_Panel_LevelGiftMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/levelgift/Welfare_Panel_LevelGiftProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"

namespace G {

void Welfare_Panel_LevelGiftItem::Fields(Binder& b) {
  b.Part(LevelText, "LevelText");
  b.Part(iconFather, "iconFather");
  b.Part(weiDaDao, "weiDaDao");
  b.Part(lingQuBtn, "lingQuBtn");
}

void Welfare_Panel_LevelGiftItem::OnRenderer() {
  const auto gift = GetData<Ptr<LevelGiftVO>>();
  const auto rewards = ReadEntries<Reward>(gift->AwardString);
  // Without this, drawing the item again would add new cells beside the old ones.
  SceneNodeUtility::removeAllChild(iconFather);
  for (const Reward& reward : rewards) {
    const auto cell = ItemCell::Create();
    cell->Node().SetParent(iconFather, false);
    cell->UpdateItemCell2(reward.itemId, reward.itemNum);
    GreyOut(*cell, gift->state == Claim::Taken);
  }
  ShowPart(lingQuBtn, gift->state == Claim::Ready);
  ShowPart(weiDaDao, gift->state != Claim::Ready);
  // One label serves two states: it tells of a taken gift or of one not yet ready, and gives way
  // to the button when the gift is ready.
  Localize(weiDaDao, gift->state == Claim::Taken ? 21801398 : 21801397);
  Localize(LevelText, 21801873, KitLite::GetLevelString(gift->level, false));
  Click(lingQuBtn, [id = gift->id, cells = static_cast<int>(rewards.size())] {
    // The check gets the number of rewards and not their amounts: 500 pieces of one item count as
    // one. If it fails, no claim is sent.
    if (ItemProxy::Instance()->canPutinBackpack(cells, true))
      NoteSender::SendNotification(NotificationConstant::GETAWARDCLICK, id);
  });
}

void Welfare_Panel_LevelGift::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<Welfare_Panel_LevelGiftItem>(list, "listContainer/List");
  b.Part(icon, "icon");
  b.Part(equipText, "equipText");
}

Welfare_Panel_LevelGiftMediator::Welfare_Panel_LevelGiftMediator() : WindowMediator("Welfare_Panel_LevelGiftMediator") {
  namespace N = NotificationConstant;
  using Me = Welfare_Panel_LevelGiftMediator;
  On(N::SHOW_FULI_DENGJIJIANGLIVIEW, &Me::Show);
  On(N::REFRESH_FULI_DENGJIJIANGLIVIEW, &Me::Refresh, When::Live);
  On(N::GETAWARDCLICK, &Me::Take);
}

void Welfare_Panel_LevelGiftMediator::Show(const Ref<SceneNode>& page) {
  // The page is adopted once; later calls keep the view and only refresh its contents.
  if (!view) view.Adopt(page);
  // The list is initialised before Refresh gives it its data.
  view->list->InitRendererList();
  Welfare_Panel_LevelGiftProxy::Instance()->redPoint = false;
  Welfare_Panel_LevelGiftProxy::RequestLevelRward();
  Refresh();
}

void Welfare_Panel_LevelGiftMediator::Refresh() {
  view->list->SetDataProvider(Welfare_Panel_LevelGiftProxy::Instance()->LevelGiftDataList);
  ShowShowcase();
}

void Welfare_Panel_LevelGiftMediator::ShowShowcase() {
  constexpr int kLevel = 40, kReward = 4;
  const auto gifts = Where(Welfare_Panel_LevelGiftProxy::Instance()->LevelGiftDataList,
                           [](const auto& gift) { return gift->level == kLevel; });
  if (gifts.empty()) return;
  // When several gifts have level 40, the last of them is used.
  const auto rewards = ReadEntries<Reward>(gifts.back()->AwardString);
  // With fewer than four rewards the icon and its name stay as they were, and a line is logged.
  // The rows of the list are already set by then, so they aren't affected.
  if (rewards.size() < kReward) return DebugUtil::log("40级等级奖励又尼玛配错了", DebugUtil::INFO);
  const auto [itemId, count] = At1(rewards, kReward);
  view->icon->UpdateItemCell2(itemId, count);
  view->equipText->SetText(KitLite::GetItemName(Find<NewItemPo>(itemId)));
}

void Welfare_Panel_LevelGiftMediator::Take(int id) {
  Welfare_Panel_LevelGiftProxy::Instance()->RequestGetLevelRward(id);
}

}  // namespace G
