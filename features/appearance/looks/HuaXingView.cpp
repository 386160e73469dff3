/*
 * Binds the window of looks to its template and draws the rows of its list. A row takes its entry
 * from the list, finds the model of that look's kind, and sets its marks, lock and pictures. A
 * press changes nothing in the row itself: it sends a note under the kind's own message word, and
 * the marks change when the list is drawn again.
 */
#include "features/appearance/looks/HuaXingView.h"

#include "config/records/DressPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Slider.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/appearance/OwnNotes.h"
#include "features/appearance/widgets/ApperanceModelView.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "ui/Widgets.h"
#include "ui/widgets/Star.h"

namespace G {

void HuaXingLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(btn, "btnHuaXin");
  b.Part(frame, "btnHuaXin/Frame");
  b.Part(icon, "btnHuaXin/Icon");
  b.Part(onImg, "btnHuaXin/On");
  b.Part(txtName, "btnHuaXin/Name");
  b.Part(txtUnlockLevel, "btnHuaXin/UnlockLevel");
  b.Part(lockMark, "btnHuaXin/Lock");
  b.Part(goIsHuaXing, "btnHuaXin/IsHuaXing");
  b.Part(redPoint, "btnHuaXin/RedPoint");
}

// The entry is the second element of the content; without one the row stays as it was. Each mark
// is switched both on and off, so a row filled again with another look keeps none from the former.
void HuaXingLoopItem::ScrollCellContent(const List<Any>& content) {
  const auto entry = content.at(1).As<Ptr<DressSVO>>();
  if (!entry) return;
  const DressPo& look = *entry->dressPo;
  // Found from the look and not handed in, so one class of row serves every kind of look.
  const ApperanceProxy& model = ApperanceProxy::OfLook(look);
  Node().SetName(std::to_string(look.id));
  txtName->SetText(look.name());
  goIsHuaXing->SetActive(look.id == model.HuaXingId());
  onImg->SetActive(entry->isSelected);
  redPoint->SetActive(entry->isRedPoint);
  ShowLock(*entry);
  ShowSprite(icon, "FashionIcon", look.imageBig.Text());
  ShowSprite(frame, ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(look.quality));
  // The handler shares the entry and tests isSelected at the press. Pressing the selected look
  // sends nothing, which spares a needless redraw of the figure.
  Click(btn, [entry, word = model.kind.Message] {
    if (!entry->isSelected) NoteSender::SendNotification(NotificationConstant::UPDATE_SELECT_HUAXING, entry, word);
  });
}

// An unlocked look shows neither mark. A locked one shows the level it needs if it has a level
// condition, and otherwise the plain lock; the two never appear together.
void HuaXingLoopItem::ShowLock(const DressSVO& entry) {
  const auto level = ApperanceProxy::GetUnlockCondition(*entry.dressPo, UnLockCondition::kLevel);
  lockMark->SetActive(!entry.isActive && !level);
  ShowPart(txtUnlockLevel, !entry.isActive && level);
  if (!level) return;
  Localize(txtUnlockLevel, 19911127, Localized(ApperanceProxy::OfLook(*entry.dressPo).kind.nameId), level->param1);
}

// The paths are relative to the row, so they must hold for the template row and for each row that
// is filled from it.
void HuaXingStarRow::Fields(Binder& b) {
  b.Part(name, "Name");
  b.Part(now, "Now");
  b.Part(add, "Add");
  b.Part(arrow, "Arrow");
}

void HuaXingView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(modelView, "Model");
  b.Rows<HuaXingLoopItem>(loop, "List");
  b.Part(btnReturn, "BtnReturn");
  b.Part(title, "Title");
  b.Part(txtName, "TxtName");
  b.Part(txtPower, "Power/TxtPower");
  b.Part(txtAddPower, "Power/TxtAddPower");
  b.Part(btnHuaXing, "BtnHuaXing");
  b.Part(imgEquipped, "ImgEquipped");
  b.Part(marryNote, "MarryNote");
  b.Part(btnActive, "BtnActive");
  b.Part(TxtTextActive, "BtnActive/Text");
  b.Part(activePanel, "ActivePanel");
  b.Part(itemCell, "ActivePanel/ItemCell");
  b.Part(progress, "ActivePanel/Progress");
  b.Part(txtCount, "ActivePanel/TxtCount");
  b.Part(attributePanel, "AttributePanel");
  b.EachChild(objsAttribute, "AttributePanel", 4);
  b.Part(starPanel, "StarPanel");
  b.Part(stars, "StarPanel/Stars");
  b.Part(attrStarTemplate, "StarPanel/AttrTemplate");
  b.Part(attrStarRoot, "StarPanel/AttrRoot");
  b.Part(starCost, "StarPanel/Cost");
  b.Part(itemCell0, "StarPanel/Cost/ItemCell0");
  b.Part(itemCell1, "StarPanel/Cost/ItemCell1");
  b.Part(btnStar, "StarPanel/BtnStar");
  b.Part(TxtTextStar, "StarPanel/BtnStar/Text");
  b.Part(maxStar, "StarPanel/MaxStar");
  b.Part(noStars, "NoStars");
}

}  // namespace G
