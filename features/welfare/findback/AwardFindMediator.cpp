/*
 * Shows the window of missed activities that can be bought back. AddSortData alone builds the
 * list: the opening calls it, and so do the notes about find-backs and about the currency they
 * cost. An item shows the price and rewards of its row, and on a click either sends the request or
 * opens the dialog that asks for a number.
 */
#include "features/welfare/findback/AwardFindMediator.h"

#include "config/StaticGroup.h"
#include "config/records/AwardRetrievePo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/AwardFindProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/findback/FindBackPrice.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Numbers.h"

namespace G {

void AwardFindItem::OnRenderer() {
  const auto po = GetData<Row<AwardRetrievePo>>();
  const FindBackPrice price(*po);
  texName->SetText(G::Find<GameSystemPo>(po->systemId)->name());
  Localize(texNum, 23230001, AwardFindProxy::Instance().GetReceiveNum(po->systemId));
  texCostNum->SetText(price.Label());
  ItemIcon(imgCostIcon, price.ItemId());
  auto rewards = ReadEntries<Reward>(po->itemRetrieveAward);
  std::ranges::transform(rewards, rewards.begin(), &AtOwnLevel);
  ShowRewards(awardList, rewards);
  ClickEnabled(btnFind, [po] { FindBack(*po); });
}

void AwardFindItem::Fields(Binder& b) {
  constexpr int kCells = 4;
  b.Part(texName, "Name");
  b.Part(texNum, "Num");
  b.Part(texCostNum, "CostNum");
  b.Part(imgCostIcon, "CostIcon");
  b.EachChild(awardList, "Awards", kCells);
  b.Part(btnFind, "BtnFind");
}

// Two kinds of reward grow with the level, and are paid out as plain points.
Reward AwardFindItem::AtOwnLevel(Reward reward) {
  // Pairs the id in the table with the id that is shown instead; any other reward passes through
  // unchanged.
  static constexpr std::pair<int, int> kPaidAs[] = {{100014, 100001}, {100015, 100011}};
  for (const auto& [byLevel, point] : kPaidAs) {
    if (reward.itemId != byLevel) continue;
    const auto level = G::Find<NewLvConfigPo>(MyRole().level);
    // An itemNum of 50 with an lvExpParam of 300 gives 150. The product is taken as a double,
    // which keeps a large amount from overflowing an int. Without a row for the level the id still
    // changes, but the amount stays.
    return {point, level ? ToInt(static_cast<double>(reward.itemNum) * level->lvExpParam / 100) : reward.itemNum};
  }
  return reward;
}

void AwardFindItem::FindBack(const AwardRetrievePo& po) {
  // Tests the price of a single find-back; without enough for one, the player gets a tip and
  // nothing is sent. With fewer than two left the request goes out at once, otherwise the dialog
  // asks for the number.
  if (!FindBackPrice(po).HeldOrTip()) return;
  if (AwardFindProxy::Instance().GetReceiveNum(po.systemId) < 2)
    return AwardFindProxy::SendAwardRetrieveFetch(po.systemId, 1);
  NoteSender::SendNotification(NotificationConstant::SHOW_AWARDFINDTIPS_VIEW, po.id);
}

void AwardFindView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<AwardFindItem>(listRenderere, "listContainer/List");
  b.Part(btnClose, "BtnClose");
  b.Part(texTips, "Text");
}

AwardFindMediator::AwardFindMediator() : WindowMediator("AwardFindMediator") {
  On(NotificationConstant::SHOW_AWARDFIND_VIEW, &AwardFindMediator::Show);
  On(NotificationConstant::UPDATE_AWARDFIND_INFO, &AwardFindMediator::AddSortData, When::Live);
  On(NotificationConstant::EXP_SHILIAN_CUR_INFO, &AwardFindMediator::AddSortData, When::Live);
  On(NotificationConstant::RESOURCEPOINT_UPDATA, &AwardFindMediator::PurseChanged, When::Live);
}

void AwardFindMediator::Show() {
  view.Open({.path = AwardFindView::kTemplate, .history = true, .animation = true}, [this](AwardFindView& v, bool) {
    InvitationProxy::Shield(v, v.listRenderere->Node());
    v.listRenderere->InitRendererList();
    Localize(v.texTips, 23230007, FindBackPrice(*Find<AwardRetrievePo>(1)).ItemName());
    Click(v.btnClose, [this] { view.Close(); });
    AddSortData();
  });
}

// All have their price in one currency.
void AwardFindMediator::PurseChanged(const Ptr<ResourcePointVO>& change) {
  // The price labels turn red by what the player holds, so a change of this currency has to redraw
  // the list; other points do not matter here.
  if (change->Id == FindBackPrice(*Find<AwardRetrievePo>(1)).ItemId()) AddSortData();
}

void AwardFindMediator::AddSortData() {
  const auto& missed = AwardFindProxy::Instance();
  std::vector<Row<AwardRetrievePo>> rows;
  for (const auto& [activityId, left] : missed.data) {
    const auto row = missed.GetAwardFindInfo(activityId);
    // Skips activities with none left and those without a row.
    if (left != 0 && row) rows.push_back(row);
  }
  // Has to leave here, as the list below is reached through the view just closed.
  if (rows.empty()) return view.Close();
  std::ranges::sort(rows, {}, [](auto row) { return row->id; });
  view->listRenderere->SetDataProvider(std::move(rows));
}

}  // namespace G
