#pragma once

#include "ui/BaseUIView.h"

namespace msg {
struct JinbaoShenfuList;
struct ZhaocaiRecordMsg;
}  // namespace msg

namespace G {

class ExtendImage;
class ItemIconCell;
class PageView;
class RedPointItem;
struct JinbaoshenfuPo;
struct LuckDrawPo;

// One line of the winners' list.
struct LuckDrawRecordItem : Component {
  Ref<Text> texPlayerName, texMultiple;
  Ref<ExtendImage> icon;

  void Fields(Binder& b) override;
  void Show(const msg::ZhaocaiRecordMsg& record) const;
};

// One reward for paying during a fortune draw.
struct JinbaoshenfuItem : Component {
  Ref<Text> texNum;
  Ref<ItemIconCell> rewardItem;
  Ref<SceneNode> unfinished, finish;
  Ref<Button> btnReceive;

  void Fields(Binder& b) override;
  void Show(const JinbaoshenfuPo& po, int status, int charged) const;
};

// The fortune draw: either the wheel with its winners, or the pages of rewards.
struct LuckDrawView : BaseUIView {
  static constexpr char kTemplate[] = "Template/LuckDraw/LuckDrawView";
  static constexpr int kSlots = 8;

  Ref<SceneNode> mainPanel, recordContent, noRecords, plate, GoPointer;
  Ref<Button> btnMainClose, btnOpenShenfu, btnMainRecharge, btnLuckDraw;
  Ref<ExtendImage> shenfuIcon, imgJadeIcon, imgCostJade, imgCostGold;
  Ref<Text> txtBtnLuckDraw, texDay, texHour, texJadeNum, texCostJade, texCostGold;
  Ref<LuckDrawRecordItem> recordItem;
  Ref<ScrollView> recordList;
  Ref<RedPointItem> redPoint;
  std::vector<Ref<Text>> multiple;  // clockwise from the pointer

  Ref<SceneNode> shenfuPanel, page, shenfuContent;
  Ref<Button> btnShenfuClose, btnLeft, btnRight, btnShenfuRecharge;
  Ref<Text> texTimer, texRechargeNum;
  Ref<JinbaoshenfuItem> shenfuItem;
  Ref<PageView> pageView;

  void Fields(Binder& b) override;
  static void ShowJadeIcon(const Ref<ExtendImage>& image);
  void ShowPanel(bool rewards) const;
  void ShowTime(int seconds) const;
  void ShowPlate(const LuckDrawPo& tier) const;  // at rest
  void ShowCost(const LuckDrawPo& tier) const;
  void ShowStake(const LuckDrawPo& tier) const;  // what can't be paid is red
  void ShowCostRow(bool show) const;
  void ShowRecords(const std::vector<msg::ZhaocaiRecordMsg>& records) const;
  void ShowRewards(const std::vector<msg::JinbaoShenfuList>& rewards, int charged,
                   const std::function<void(int id)>& claim) const;
  void TurnPlate(int degrees) const;
};

}  // namespace G
