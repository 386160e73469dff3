#pragma once

#include "ui/BaseUIView.h"

namespace G {

class CheckInforEntryVO;
class CheckInforLoopItem;
class ScrollControl;
struct EquipItemView;

// One kind of the viewed role's things, side by side.
struct CheckInforList : Component {
  Ref<LoopList> list;
  Ref<Text> emptyHint;
  Ref<Button> btnAll;

  void Fields(Binder& b) override;
};

// An attribute of the viewed role; in the detail panel, beside the player's own.
struct CheckInforAttribute : Component {
  Ref<Text> txtName, txtValue, txtOwn;

  void Fields(Binder& b) override;
  void Show(int id, int value) const;
};

class CheckInforEntryView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/CheckInforEntry/CheckInforEntryView";

  Ref<Text> txtPower, txtRank, txtName, txtGuild, txtGuildTitle, txtStateLv, txtArena, txtState, txtTitle;
  Ref<TextureImage> imgModel;
  Ref<SceneNode> titleBlock, allPanel, allContent, detailPanel, detailContent;
  Ref<Image> imgTitle, imgArena;
  std::vector<Ref<EquipItemView>> listEquips;  // from position 1 on
  std::vector<Ref<CheckInforList>> lists;      // in the order of their kinds
  std::vector<Ref<CheckInforAttribute>> baseAttributes, detailBase;
  Ref<CheckInforLoopItem> entryTemplate;
  Ref<CheckInforAttribute> rowTemplate;
  Ref<ScrollControl> scrollControl;
  Ref<Button> btnClose, btnSuit, btnFatePlate, btnShenGong, btnMeridians, btnDetail, btnCloseDetail, btnCloseAll;

  void SetData(const Ptr<CheckInforEntryVO>& vo);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  void ShowTexts() const;
  void ShowHonours() const;
  void ShowThings() const;
  void ShowBase(const std::vector<Ref<CheckInforAttribute>>& rows) const;
  void OpenAllOnClick(int kind) const;
  void CloseAll();
  void SetDetail() const;

  Ptr<CheckInforEntryVO> data;
};

}  // namespace G
