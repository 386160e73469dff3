/*
 * Binds the widgets of the refunded-offer window and draws one offer into them. ShowOffer combines
 * the fixed terms from the config row, the player's progress from the server message and the
 * showpiece that advertises the offer. ShowTimeLeft stands apart, so that the countdown can be
 * redrawn without touching the rest.
 */
#include "features/recharge/gifts/FreeBuyView.h"

#include "config/helpers/StringUtil.h"
#include "config/records/FreeBuyPo.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "net/messages/Recharge.h"
#include "ui/Widgets.h"
#include "ui/previews/ShowModelView.h"
#include "ui/tabs/LabelledTab.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"

namespace G {

void FreeBuyView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(texJade, "IconJade/Value");
  b.Part(texPlusTime, "Panel/TxtTime/Value");
  b.Part(activityTypeContent, "Panel/Left/ActivityType/Viewport/Content");
  b.Part(activityTypeItem, "Panel/Left/Toggle");
  b.Part(showModelView, "Panel/Middle/ModelView/ShowModelView");
  b.Part(effectModel, "Panel/Middle/EffectModel");
  b.Part(wuxueIcon, "Panel/WuXueIcon");
  b.Part(imgPackIcon, "Panel/Right/PackNameIcon");
  b.Part(texFighting, "Panel/Right/FightingValue/Value");
  b.Parts(packRewards, "Panel/Right/PackTitle/Group/ItemIconCell{0}", 1, 4);
  b.Part(texTime, "Panel/Right/Return/Timer");
  b.Part(returnItemIconCell, "Panel/Right/Return/ItemIconCell");
  b.Part(btnBuy, "Panel/Right/Buy");
  b.Part(texPrice, "Panel/Right/Buy/Value");
  b.Part(imgCurrency, "Panel/Right/Buy/Image");
  b.Part(btnReceive, "Panel/Right/Receive");
  b.Part(texEndTime, "Panel/Right/Timer/Value");
}

void FreeBuyView::ShowOffer(const FreeBuyPo& po, const msg::FreeBuyInfoMsg& offer) const {
  ShowTerms(po);
  ShowState(po, offer);
  ShowModel(po);
}

void FreeBuyView::ShowTerms(const FreeBuyPo& po) const {
  texFighting->SetText(std::to_string(po.combat));
  // The price is split into currency and amount, in that order, so it needs at least two parts.
  const auto price = StringUtil::SplitOften1(po.price);
  imgCurrency->SetSprite("ResourceIcon", price.at(0));
  texPrice->SetText(price.at(1));
  ShowRewards(packRewards, ReadEntries<Reward>(po.reward));
  const auto refunds = ReadEntries<Reward>(po.freePrice);
  // The refund comes in instalments. The cell shows their sum while the text names the first one:
  // three entries of 100 give 300 on the cell and 100 in the text.
  int total = 0;
  for (const Reward& refund : refunds) total += refund.itemNum;
  // The cell takes its item from the first entry, so the instalments have to share one item, and
  // the list must not be empty.
  returnItemIconCell->UpdateItemById(refunds.at(0).itemId, total);
  Localize(texTime, 70002057, po.freeDay, refunds.at(0).itemNum);
}

void FreeBuyView::ShowState(const FreeBuyPo& po, const msg::FreeBuyInfoMsg& offer) const {
  constexpr int kNotBought = 0, kClaimable = 1, kClaimed = 2, kRefundPending = 1;
  // The parent is switched, so the caption goes away together with the value; an offer with a time
  // of 0 shows no countdown.
  texPlusTime->Node().Parent()->SetActive(po.time > 0);
  ShowPart(btnBuy, offer.rewardState == kNotBought);
  ShowPart(btnReceive, offer.rewardState == kClaimable);
  // The refund timer appears only once the pack has been claimed and its refund is still to come.
  // Both buttons are hidden by then, as they need states 0 and 1.
  texEndTime->Node().Parent()->SetActive(offer.rewardState == kClaimed && offer.backState == kRefundPending);
  Localize(texEndTime, 24300010, offer.sendBackPlusTime);
}

void FreeBuyView::ShowTimeLeft(int hours) const {
  constexpr int kDay = 24;
  // 50 hours read as 2 days and 2 hours, 24 as 1 day and 0 hours, and 23 as hours alone.
  const int days = hours / kDay;
  texPlusTime->SetText(days > 0 ? Localized(24300008, days, hours % kDay) : Localized(24300009, hours));
}

void FreeBuyView::ShowModel(const FreeBuyPo& po) const {
  struct Showpiece {
    int preview = 0;             // its kind, for `ShowModelView`
    const char* name = nullptr;  // the picture, unless it is the usual one
  };
  constexpr char kAtlas[] = "FreeBuyIcon";
  constexpr int kMartialArt = 0;
  // By `resourceIdType`, from 1.
  static constexpr Showpiece kShowpieces[] = {{ShowModelView::Horse, "0yuangou_wenzi3"},
                                              {ShowModelView::Fashion},
                                              {ShowModelView::Weapon},
                                              {ShowModelView::Dazzle, "0yuangou_wenzi2"},
                                              {ShowModelView::Pet}};
  // Type 1 takes the first entry. A type outside the table, such as 0 for a martial art, gets the
  // empty showpiece: no preview and the usual picture.
  const auto [preview, name] = At1(kShowpieces, po.resourceIdType, Showpiece());
  if (preview && !name) DebugUtil::log("暂时没有提供美术图片", DebugUtil::INFO);
  imgPackIcon->SetSprite(kAtlas, name ? name : "0yuangou_wenzi1");
  ShowPart(wuxueIcon, po.resourceIdType == kMartialArt);
  ShowPart(showModelView, po.resourceIdType != kMartialArt);
  if (po.resourceIdType == kMartialArt) wuxueIcon->SetSprite(kAtlas, std::to_string(po.resourceIdNum));
  // A martial art is shown by its icon, so the model view is loaded only for types that have a
  // preview kind.
  if (preview) showModelView->ShowModelType(preview, po.resourceIdNum, ShowModelType::Free_buy);
}

}  // namespace G
