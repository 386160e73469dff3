/*
 * Holds what the recharge ranking pages share: a row of discounted goods, a row for a band of
 * ranks, and the page's own standing and buttons. Nothing here knows a particular event. The
 * derived rows and pages pass in the config cells, the numbers, the callbacks and the notification
 * to send, and Fields must have bound the parts before the other methods use them.
 */
#include "features/recharge/widgets/PayRankPage.h"

#include "config/helpers/StringUtil.h"
#include "features/items/Costs.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/recharge/OpenRecharge.h"
#include "framework/Note.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/UIUtils.h"

namespace G {

void PayRankOfferRow::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(itemCell, "ItemCell");
  b.Part(txtName, "TxtName");
  b.Part(imgMoney, "EImgMoney");
  b.Part(txtPrice, "TxtPrice");
  b.Part(imgMoneyNow, "EImgMoneyNow");
  b.Part(txtDiscountPrice, "TxtDiscountPrice");
  b.Part(txtDiscountNum, "TxtDiscountNum");
  b.Part(buyable, "State0");
  b.Part(btnBuy, "State0/BtnBuy");
  b.Part(txtLimitBuyNum, "State0/TxtLimitBuyNum");
  b.Part(soldOut, "State1");
}

void PayRankOfferRow::ShowGoods(Cell goods, Cell oldPrice, Cell price) const {
  // Both prices are read as an id with a count, and each icon follows its own id, so the old and
  // the new price may be in different currencies.
  const auto item = ReadEntry<IdNumberVo>(goods), before = ReadEntry<IdNumberVo>(oldPrice),
             now = ReadEntry<IdNumberVo>(price);
  UIUtils::SetItemCellByIdNumber(itemCell, item);
  txtName->SetText(CUtils::GetItemName(item.id, true));
  CUtils::SetExtendImageIcon(imgMoney, before.id);
  txtPrice->SetText(std::to_string(before.num));
  CUtils::SetExtendImageIcon(imgMoneyNow, now.id);
  ShowPrice(txtDiscountPrice, now.id, now.num);
}

void PayRankOfferRow::ShowDiscount(std::optional<int> tenths) const {
  // Without a discount the text is cleared, so that a row used again doesn't keep the last one.
  txtDiscountNum->SetText(tenths ? Localized(40400003, *tenths) : "");
}

void PayRankOfferRow::ShowStock(int left) const {
  buyable->SetActive(left > 0);
  soldOut->SetActive(left <= 0);
  Localize(txtLimitBuyNum, 40400004, left);
}

void PayRankOfferRow::Sell(std::function<bool()> mayBuy, std::function<void()> buy) {
  // The check runs at the press and not when the row is drawn, so it judges the state of that
  // moment. The handler owns both callbacks after the move.
  Click(btnBuy, [mayBuy = std::move(mayBuy), buy = std::move(buy)] {
    if (mayBuy()) buy();
  });
}

void PayRankBandRow::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txtName, "TxtName");
  b.Part(grid, "Grid");
}

void PayRankBandRow::ShowBand(Cell firstAndLast, int needNum, Cell reward) {
  constexpr int kWinnerQuality = 6;
  // "4|10" names the ranks 4 to 10 and "1|1" is shown as the single rank 1. With fewer than two
  // numbers the row is left as it was.
  const auto ranks = text::Ints(firstAndLast, '|', text::Bad::Skip);
  if (ranks.size() < 2) return;
  const int first = ranks.at(0), last = ranks.at(1);
  Localize(txtName, 40400002, first == last ? std::to_string(first) : Localized(40400001, first, last), needNum);
  UIUtils::SetItemsByListIdNumber(StringUtil::GetIdNumberVoList(reward), grid, 0.8f);
  // The frame hangs on the first reward cell, so the rewards are filled in before it. It is made
  // once and kept; if the row later shows ranks 4 to 10, it is hidden and not destroyed.
  if (first == 1 && !winnerFrame && grid->ChildCount() > 0) {
    winnerFrame = AddQualityFrame(grid->Child(0), kWinnerQuality, Vector3::One * 1.5f);
  }
  ShowPart(winnerFrame, first == 1);
}

void PayRankPage::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnRank, "BtnRank");
  b.Part(btnGoRecharge, "BtnGoRecharge");
  b.Part(imgMoney, "EImgMoney");
  b.Part(txtRechargeMoney, "TxtRechargeMoney");
  b.Part(txtRank, "TxtRank");
  b.Part(txtDontExistRank, "TxtDontExistRank");
}

void PayRankPage::Prepare(const NoteName<>& showRanking) const {
  Click(btnRank, [showRanking] { NoteSender::SendNotification(showRanking); });
  Click(btnGoRecharge, [] {
    OpenRecharge();
    NoteSender::SendNotification(NotificationConstant::ELFVIEW_CLOSE);
  });
  CUtils::SetExtendImageIcon(imgMoney, ResourcePointType::SILVERINGOT);
}

void PayRankPage::ShowStanding(int pay, int rank) const {
  txtRechargeMoney->SetText(std::to_string(pay));
  txtRank->SetText(std::to_string(rank));
  // An unranked player's number is still written, but its text is hidden and the other one takes
  // its place.
  ShowPart(txtRank, rank >= 1);
  ShowPart(txtDontExistRank, rank < 1);
}

}  // namespace G
