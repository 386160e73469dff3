/*
 * Draws the parts of the VIP window from values that the caller passes in; the view remembers no
 * level or side itself. One method swaps the gift panel for the privilege panel, others fill the
 * privilege rows, the gift lists, the preview and the numbers. They don't call each other, so a
 * caller can refresh one part alone. A privilege row splits its line first and then sizes itself
 * to the text.
 */
#include "features/recharge/vip/VIPView.h"

#include "config/Entries.h"
#include "config/helpers/StringUtil.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Slider.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/recharge/vip/VipTaskMediator.h"
#include "hud/redpoints/RedPointItem.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/images/NumberAtlasUtility.h"
#include "ui/previews/ShowModelView.h"

namespace G {

void VIPFunItem::Fields(Binder& b) {
  b.Part(vipTxt, "VIPTxt");
  b.Part(vipNoTxt, "VipNoTxt");
}

void VIPFunItem::Show(int index, std::string_view line) {
  Node().SetName(std::to_string(index));
  const auto [number, rest] = SplitOffNumber(line);
  vipNoTxt->SetText(number);
  vipTxt->SetText(rest);
  // The width must be set before the height is asked for, because the height depends on where the
  // text wraps. The row then follows the text: a text 40 high makes a row 50 high.
  const auto rect = vipTxt->Node().Rect();
  rect->SetWidth(number.empty() ? kTextWidth : kTextWidthBesideNumber);
  rect->SetHeight(vipTxt->PreferredHeight());
  Node().Rect()->SetSize({kWidth, rect->Height() + extraY});
}

// A colour that the line opens with holds for both halves.
std::pair<std::string, std::string> VIPFunItem::SplitOffNumber(std::string_view line) {
  const std::size_t tagEnd = line.find('>');
  // A line without the word color gives npos, the largest value, so the last comparison fails and
  // the line counts as plain.
  const bool coloured = line.starts_with('<') && tagEnd != line.npos && line.find("color") < tagEnd;
  const std::string_view tag = line.substr(0, coloured ? tagEnd + 1 : 0);
  line.remove_prefix(tag.size());
  // In a line of digits only, the search gives npos and substr takes them all. The plain line "12
  // gifts" splits into "12" and " gifts", with the space left on the text.
  const std::string_view number = line.substr(0, line.find_first_not_of("0123456789"));
  line.remove_prefix(number.size());
  // Both halves get the opening tag, but only the number gets a closing one added, since the rest
  // of the line still carries its own.
  return {Format(coloured ? "{0}{1}</color>" : "{0}{1}", tag, number), Format("{0}{1}", tag, line)};
}

void VIPGiftItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(cell, "");
}

void VIPGiftItem::ScrollCellContent(const List<Any>& obj) {
  const auto gift = obj.at(1).As<Ptr<Reward>>();
  cell->UpdateItemById(gift->itemId, gift->itemNum);
}

void VIPView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Title/CloseButton");
  b.Part(btnPageUp, "LeftBtn");
  b.Part(upRedPoint, "LeftBtn/redPoint");
  b.Part(btnPageDown, "RightBtn");
  b.Part(downRedPoint, "RightBtn/redPoint");
  b.Part(expBar, "VIPItems/VipSlider");
  b.Part(txtExp, "VIPItems/VipSlider/Text");
  b.Part(imgLevel, "VIPItems/VIPNum");
  b.Part(btnSwitch, "btnSwitch");
  b.Part(txtSwitch, "btnSwitch/Text");
  b.Part(otherSide, "btnSwitch/RedPoint");

  b.Part(panelGift, "PanelGift");
  b.Part(txtPackTitle, "PanelGift/LimitGift/VIPGiftPackage/GiftPackageTxt");
  b.Rows<VIPGiftItem>(packList, "PanelGift/LimitGift/VIPGiftImgs/Loop Vertical Scroll Rect");
  b.Part(btnBuy, "PanelGift/LimitGift/PurcaseBtn");
  b.Part(txtPrice, "PanelGift/LimitGift/PurcaseBtn/YuanBaoImg/YuanBaoTxt");
  b.Part(txtOldPrice, "PanelGift/LimitGift/PurcaseBtn/PriceTxt/PriceNumTxt");
  b.Part(hadBuy, "PanelGift/LimitGift/HadBuy");
  b.Part(btnRecharge, "PanelGift/LimitGift/RechargeBtn");
  b.Part(txtGiftTitle, "PanelGift/EveryDayAward/Caption/Text");
  b.Rows<VIPGiftItem>(giftList, "PanelGift/EveryDayAward/EveryDayAward/Loop Vertical Scroll Rect");
  b.Part(btnGet, "PanelGift/EveryDayAward/GetBtn");
  b.Part(hadGet, "PanelGift/EveryDayAward/HadGet");

  b.Part(panelInfo, "PanelInfo");
  b.Part(txtFunTitle, "PanelInfo/VIPItemList/txtVip");
  b.Part(funContent, "PanelInfo/VIPItemList/Scroll Rect/Viewport/Content");
  b.Part(funItemTemplate, "PanelInfo/VIPItemList/PackageListItem");
  b.Part(taskView, "PanelInfo/VipTaskView");

  b.Part(modelView, "ShowModelView");
  b.Part(imgModel, "imgModel");
  b.Part(modelLevel, "ImgBg1/txtModel");
  b.Part(txtModelName, "txtModel/Text");
}

void VIPView::ShowSide(bool gifts) const {
  // The button names the side it leads to, not the one on show: beside the gifts it offers
  // privileges and tasks.
  txtSwitch->SetText(gifts ? "特权和任务" : "礼包");
  panelGift->SetActive(gifts);
  panelInfo->SetActive(!gifts);
}

void VIPView::ShowPrivileges(int lv, const std::vector<std::string>& lines) const {
  txtFunTitle->SetText(Format("vip{0}特权", lv));
  FillRows(funContent, RefTo(&funItemTemplate->Node()), static_cast<int>(lines.size()),
           [&](SceneNode& row, int i) { row.Get<VIPFunItem>()->Show(i, lines.at(i)); });
  // Moves the content back to its start, as the lines shown before may have been left scrolled.
  funContent->Rect()->SetAnchored({0, 0});
}

void VIPView::ShowResource(std::string_view resource) const {
  // A leading 0 marks a picture; other resources go to the model view. Both parts are switched
  // every time, since the previous resource may have been of the other kind.
  const bool isPicture = resource.starts_with('0');
  ShowPart(modelView, !isPicture);
  ShowPart(imgModel, isPicture);
  // A picture resource needs at least two parts, because the second one is the sprite's name.
  if (isPicture) return imgModel->SetSprite("vipres", StringUtil::SplitOften1(resource).at(1));
  modelView->ShowModel(resource, ShowModelType::Vip);
}

void VIPView::ShowItems(LoopList& list, const std::vector<Reward>& items) {
  std::vector<Ptr<Reward>> rows;
  // VIPGiftItem reads a Ptr to a Reward, so each item is copied into a shared object that doesn't
  // depend on the caller's vector.
  for (const Reward& item : items) rows.push_back(New<Reward>(item));
  list.SetRows(rows);
  list.RefillCells();
}

void VIPView::SetNum(const Ref<SceneNode>& node, int num) {
  // A node with a text label takes plain digits, and the picture digits are built only for a node
  // without one.
  if (const auto label = node->Get<Text>()) return label->SetText(std::to_string(num));
  // The old digits go first, or each new number would be laid over the last.
  SceneNodeUtility::removeAllChild(node);
  const auto digits = NumberAtlasUtility::GetAssembledNumber("NewVipNum", {}, "vip_wenzi_", num, -10);
  digits->SetParent(node, false);
  digits->Transform().SetLocalPosition({});
}

}  // namespace G
