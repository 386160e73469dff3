#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace engine {
class GridLayout;
}  // namespace engine

namespace msg {
struct DonorRecordMsg;
}

namespace G {

class ExtendImage;

// A member's request for a fragment.
struct GuildHelpRequestItem : LoopItem {
  Ref<SceneNode> check, lock;
  Ref<ExtendImage> icon;
  Ref<Text> playName, itemName, has;
  std::vector<Ref<ExtendImage>> awardIcons;
  std::vector<Ref<Text>> awardNums;
  Ref<Button> btnGive;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
  void ShowAwards() const;
};

// One of the player's stone rooms.
struct GuildHelpStoneRoomItem : LoopItem {
  int stoneId = 0;
  Ref<Button> button;
  Ref<SceneNode> select, done;
  Ref<ExtendImage> icon;
  Ref<Image> bar;
  Ref<Text> label, num;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
  void Choose();
};

// The gifts of one day.
struct GuildHelpRecordItem : LoopItem {
  using Gifts = List<Ptr<msg::DonorRecordMsg>>;

  Ref<Text> timeDate, itemText;
  Ref<SceneNode> item;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
  static float Height(std::size_t gifts) { return 40 * static_cast<float>(gifts + 1); }

 private:
  static std::string Line(const msg::DonorRecordMsg& gift);
};

// A fragment in the picture of a stone room.
struct GuildHelpChip : Component {
  int fragId = 0;
  Ref<Toggle> toggle;
  Ref<SceneNode> numBG, done;
  Ref<Text> num;

  void Fields(Binder& b) override;
};

// The guild's open requests for fragments, and above them a panel to ask for one and a panel of past gifts.
struct GuildHelp : BaseUIView {
  static constexpr char kTemplate[] = "Template/Guild/GuildHelp";

  Ref<LoopList> helpList, stoneRoomList, recordList;
  Ref<Text> giveNum, requestNum;
  Ref<Button> btnClose, btnRequest, btnRecord, btnSend, btnCloseRequest, btnCloseRecord;
  Ref<SceneNode> requestPanel, recordPanel, requestRedPoint, sendRedPoint;
  Ref<Toggle> justMe;
  Ref<ExtendImage> picture;
  Ref<engine::GridLayout> chipGrid;
  Ref<ToggleGroup> chipGroup;
  std::vector<Ref<GuildHelpChip>> chips;
  std::vector<Ref<SceneNode>> horizontalLines, verticalLines;

  void Fields(Binder& b) override;
  void ShowGrid(int fragments) const;  // none for a number that makes no square
};

}  // namespace G
