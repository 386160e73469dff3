/*
 * Shows an item with the count in hand against the count needed, and answers presses on it. The
 * UpdateCell variants end in the one that takes a row, which stores the counts and the item, and
 * Pressed later decides by them. The item's frame and the button for adding are shown in turn,
 * never together.
 */
#include "ui/widgets/ConsumptionCell.h"

#include "config/records/NewItemPo.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "features/items/PropTip.h"
#include "ui/helpers/NADUtils.h"
#include "ui/images/ExtendImage.h"
#include "ui/input/PointerClickListener.h"
#include "ui/widgets/OpenSources.h"

namespace G {

void ConsumptionCell::Fields(Binder& b) {
  b.Part(btnCell, "imgQuality");
  b.Part(imgQuality, "imgQuality");
  b.Part(imgIcon, "imgIcon");
  b.Part(btnAdd, "imgMask");
  b.Part(txtNum, "txtNum");
}

void ConsumptionCell::Created() {
  // Otherwise the picture could take the touches meant for the buttons.
  imgIcon->catchesTouches = false;
  txtNum->SetWraps(false);
  Click(btnCell, [this] { Pressed(false); });
  Click(btnAdd, [this] { Pressed(true); });
}

void ConsumptionCell::UpdateCell(int itemId, int cur, int need) { UpdateCell(Find<NewItemPo>(itemId), cur, need); }

// An empty row hides the pictures but leaves itemPo as it was.
void ConsumptionCell::UpdateCell(Row<NewItemPo> po, int cur, int need) {
  ShowCount(cur, need);
  if (po) {
    itemPo = po;
    imgQuality->SetSprite("QualityIcon", po->GetQualityIconImgName());
    imgIcon->SetSprite(po->atlas.Text(), po->icon.Text());
  }
  ShowParts(bool(po), bool(po));
}

void ConsumptionCell::UpdateCell(int itemId, int selectId, int cur, int need) {
  const auto chosen = Find<NewItemPo>(selectId), needed = Find<NewItemPo>(itemId);
  UpdateCell(chosen, cur, need);
  if (chosen || !needed) return;
  // Nothing is chosen yet, so the needed item's icon is shown as a hint, together with the button
  // for adding.
  imgIcon->SetSprite(needed->atlas.Text(), needed->icon.Text());
  ShowParts(true, false);
}

void ConsumptionCell::ShowCount(int cur, int need) {
  curCount = cur;
  needCount = need;
  txtNum->SetText(NADUtils::NumToAdvancedChinese(cur) + "/" + NADUtils::NumToAdvancedChinese(need));
  // Having exactly as many as needed counts as enough.
  txtNum->SetColor(NADUtils::StringToColor(cur < need ? "#C61E2AFF" : "#076D0CFF"));
}

void ConsumptionCell::ShowParts(bool icon, bool chosen) {
  imgIcon->Node().SetActive(icon);
  imgQuality->Node().SetActive(chosen);
  btnAdd->Node().SetActive(!chosen);
}

void ConsumptionCell::Pressed(bool adds) const {
  // The handler is copied before the call, so it may replace or clear onCellClick while it runs.
  if (const auto act = onCellClick) return act();
  if (!itemPo) return;
  if (adds || curCount < needCount) {
    // With 3 in hand and 5 needed, the sources are asked for the missing 2.
    OpenSources(itemPo->id, needCount - curCount);
  } else {
    PropTip::Show(itemPo);
  }
}

}  // namespace G
