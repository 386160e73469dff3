/*
 * Opens a small window that lists the rewards of a chest from a string sent with a note. Show
 * parses the string and hands each reward to a row, which looks up icon and name by item id. The
 * mask behind the list or one of two notes closes it.
 */
#include "features/items/tips/ChestTipMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"

namespace G {

void ChestTipRow::Fields(Binder& b) {
  b.Part(cell, "ItemIconCell");
  b.Part(txtName, "txtName");
  b.Part(txtCount, "txtCount");
}

void ChestTipRow::Show(const IdNumberVo& reward) {
  // The cell gets 0 because the number has its own text. This call comes first, as itemPo is read
  // from the cell afterwards.
  cell->UpdateItemById(reward.id, 0);
  const auto po = cell->itemPo;
  txtName->SetText(po ? ColorUtil::GetColorStringByQualityWhite(po->name().Text(), po->quality) : "");
  txtCount->SetText(std::to_string(reward.num));
}

void ChestTipView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnMask, "Mask");
  b.Parts(itemInfos, "Bg/Item{0}", 1, 5);
}

ChestTipMediator::ChestTipMediator() : WindowMediator("CHEST_TIP_MEDIATOR") {
  On(NotificationConstant::SHOW_CHEST_TIP_VIEW, &ChestTipMediator::Show);
  On(NotificationConstant::HIDE_CHEST_TIP_VIEW, &ChestTipMediator::Hide);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &ChestTipMediator::Hide);
}

void ChestTipMediator::Show(const Str& rewards) {
  if (rewards.Empty()) return;
  // Parsed before opening and captured by value, so the callback does not depend on the note's
  // string.
  const auto itemInfos = StringUtil::BuildIdNumberVoList(rewards);
  view.Open({.path = ChestTipView::kTemplate, .layer = CanvasLayerOption::System},
            [this, itemInfos](ChestTipView& v, bool fresh) {
              if (fresh) Click(v.btnMask, [this] { Hide(); });
              FillCells(v.itemInfos, static_cast<int>(itemInfos.size()),
                        [&](ChestTipRow& row, int i) { row.Show(*itemInfos.at(i)); });
            });
}

}  // namespace G
