/*
 * Shows the lucky offer: its award cells, both prices and the time until it closes. ShowOffer
 * reads the item list out of the config record and hands one reward to each cell, while ShowTime
 * is called separately for the countdown. A cell remembers the quality of its last item, so that
 * filling it again with the same quality doesn't restart the effect.
 */
#include "features/games/luckychance/LuckyChanceView.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/LuckyChancePo.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/TextureImage.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/Span.h"

namespace G {

void LuckyChanceAwardItem::Fields(Binder& b) {
  b.Part(texNum, "Num");
  b.Part(texName, "Name");
  b.Part(itemCell, "ItemIconCell");
  b.Part(imgQuality, "");
  b.Part(effectRoot, "EffectRoot");
}

void LuckyChanceAwardItem::Show(const Reward& reward) {
  const auto item = Find<NewItemPo>(reward.itemId);
  // The cell gets 0 as its number because the amount is written to texNum. Its own quality images
  // are hidden below, since imgQuality already shows the quality as the ground.
  itemCell->UpdateItemById(item->id, 0);
  itemCell->imgItemQuality->SetShown(false);
  ShowPart(itemCell->overlays.qualityRawImage, false);
  texNum->SetText(std::to_string(reward.itemNum));
  texName->SetText(item->name());
  imgQuality->SetSprite(ItemQualityUtil::kFrameAtlas, Format("jhjy_icon_bg{0}", item->quality));
  // The exchange stores the new quality and compares the old one. Going from 4 to 4 returns here
  // and the effect plays on; going from 4 to 5 clears the root and starts the one for 5. Without
  // the clearing, both would play on top of each other.
  if (std::exchange(quality, item->quality) == item->quality) return;
  SceneNodeUtility::removeAllChild(effectRoot);
  UiEffect(effectRoot, Format("jhjy_item_0{0}", item->quality));
}

void LuckyChanceView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(texEndTimer, "Content/EndTimer");
  b.Part(texPrice, "Content/PriceBG/Price");
  b.Part(texOriginalPrice, "Content/PriceBG/OriginalPrice");
  b.Part(btnConsider, "Content/Consider");
  b.Part(btnBuy, "Content/Buy");
  b.Part(effectRoot1, "EffectRoot1");
  b.EachChild(awardItemCells, "Content/Awards", 4);
}

void LuckyChanceView::Started() { UiEffect(effectRoot1, "jhjy_huaban"); }

void LuckyChanceView::ShowTime(int seconds) const {
  const auto [hh, mm, ss] = ShowTimeUtil::GetDateTime(seconds);
  texEndTimer->SetText(
      seconds < span::kHour
          ? Format(KLocalization::GetLocalString("<color=#9EFF8E>{0}:{1}</color>后江湖机缘关闭"), mm, ss)
          : Format(KLocalization::GetLocalString("<color=#9EFF8E>{0}:{1}:{2}</color>后江湖机缘关闭"), hh, mm, ss));
}

void LuckyChanceView::ShowOffer(const LuckyChancePo& offer) const {
  texPrice->SetText(std::to_string(offer.price));
  texOriginalPrice->SetText(Format(KLocalization::GetLocalString("原价:{0}元"), offer.originalPrice));
  const auto items = ReadEntries<Reward>(offer.itemId);
  FillCells(awardItemCells, static_cast<int>(items.size()),
            [&](LuckyChanceAwardItem& cell, int i) { cell.Show(items.at(i)); });
}

}  // namespace G
