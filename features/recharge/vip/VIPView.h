/*
 * Declares the VIP window's nodes and the methods that draw on them. The gift panel and the
 * privilege panel take turns under one switch, while the level bar and the preview belong to
 * neither and stay in view. Privilege rows are made from one template item, and gifts go through
 * two lists that share a row type.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class ItemIconCell;
class RedPointItem;
class ShowModelView;
struct Reward;
struct VipTaskView;

// One privilege. The number that it begins with stands in a column of its own.
class VIPFunItem : public Component {
 public:
  Ref<Text> vipTxt, vipNoTxt;

  // The index only names the node; what is shown comes from the line.
  void Show(int index, std::string_view line);

 protected:
  void Fields(Binder& b) override;

 private:
  // The text column is 16 narrower beside a number, and extraY is the room added below the text's
  // own height.
  static constexpr float kWidth = 275, kTextWidth = 256, kTextWidthBesideNumber = 240, extraY = 10;

  static std::pair<std::string, std::string> SplitOffNumber(std::string_view line);
};

struct VIPGiftItem : LoopItem {
  Ref<ItemIconCell> cell;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct VIPView : BaseUIView {
  static constexpr char kTemplate[] = "Template/VIP/NewVIPView";

  Ref<Button> btnClose, btnPageUp, btnPageDown, btnSwitch;
  Ref<SceneNode> upRedPoint, downRedPoint;
  Ref<RedPointItem> otherSide;  // whether something waits there
  Ref<Slider> expBar;
  Ref<Text> txtExp, txtSwitch;
  Ref<ExtendImage> imgLevel;

  Ref<SceneNode> panelGift;
  Ref<Text> txtPackTitle, txtPrice, txtOldPrice, txtGiftTitle;
  Ref<LoopList> packList, giftList;
  Ref<Button> btnBuy, btnRecharge, btnGet;
  Ref<SceneNode> hadBuy, hadGet;

  Ref<SceneNode> panelInfo, funContent;
  Ref<Text> txtFunTitle;
  Ref<VIPFunItem> funItemTemplate;
  Ref<VipTaskView> taskView;

  Ref<ShowModelView> modelView;
  Ref<ExtendImage> imgModel;
  Ref<SceneNode> modelLevel;
  Ref<Text> txtModelName;

  void Fields(Binder& b) override;
  void ShowSide(bool gifts) const;
  void ShowPrivileges(int lv, const std::vector<std::string>& lines) const;
  void ShowResource(std::string_view resource) const;
  static void ShowItems(LoopList& list, const std::vector<Reward>& items);
  // Fits both kinds of number node, those with a text label and those whose digits are pictures.
  static void SetNum(const Ref<SceneNode>& node, int num);
};

}  // namespace G
