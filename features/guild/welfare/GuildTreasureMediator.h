#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class ItemIconCell;
struct GuildBox;

// A member in the ranking.
struct GuildTreasureContributeItem : LoopItem {
  Ref<Text> txtName, txtCount;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

// A box: with the time that is left to claim it, or with what it gave.
struct GuildTreasureDonateItem : LoopItem {
  Ref<ItemIconCell> itemIconCell;
  Ref<Text> txtName, txtWhy, txtTime;
  Ref<SceneNode> isOpen, itemParent;
  Ref<ExtendImage> itemTemplate;
  Ptr<GuildBox> box;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
  void Frame() override;
  void UpdateTime() const;
  void ShowRewards() const;
};

struct GuildTreasure : BaseUIView {
  static constexpr char kTemplate[] = "Template/Guild/GuildTreasure";

  Ref<Text> txt_Box_Num_Value, txt_Rule_Content, txtContributeFirst, txtSelfTreasure;
  Ref<Button> btnClose, btn_All_Open, btn_IconRule, btn_Close_IconRule;
  Ref<SceneNode> obj_IconRule, goNoTreasure;
  Ref<LoopList> contributeScrollRect, treasureScrollRect;

  void Fields(Binder& b) override;
};

// The window in which a member claims the guild's boxes and sees who has brought them.
class GuildTreasureMediator : public WindowMediator<GuildTreasure> {
 public:
  GuildTreasureMediator();

 private:
  void Show();
  void Close() { view.Close(); }
  void Init();
  void AskForBoxes();
  void AskAnew();
  void Refresh();
  void RefreshBox();
  void RefreshRank();
  static void Refill(LoopList& list, const auto& rows);
};

}  // namespace G
