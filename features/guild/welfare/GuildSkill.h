/*
 * Declares the guild skill window and its list cells, which draw what they are given and leave the
 * selection to the mediator. The mediator writes to the public widgets directly; the private
 * titles are set once on creation.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
struct InternalForcePo;

// A guild skill at the player's level of it.
struct GuildSkillItemCell : Component {
  // The skill drawn last. Cells are reused as the list scrolls, so take the row from here at the
  // moment of a click instead of remembering the cell.
  Row<InternalForcePo> po;
  Ref<ExtendImage> icon;
  Ref<Text> level, TxtName;
  Ref<Button> btn;
  Ref<SceneNode> check, unlock, redPoint;
  std::function<void(GuildSkillItemCell&)> OnClickAction;

  void Fields(Binder& b) override;
  void Created() override;
  void UpdateItemCell(Row<InternalForcePo> skill);
};

// Makes that cell a row of the list.
struct GuildSkillItem : LoopItem {
  Ref<GuildSkillItemCell> cell;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

class GuildSkill : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Guild/GuildSkill";

  Ref<LoopList> loop;
  Ref<Text> skillName, TxtDes, TxtMax, preArr, nextArr, costPanel, costContrib, costGold, costTips;
  Ref<Button> btnClose, btnRule, BtnCloseRule, BtnLearn, BtnCloseUpgrade;
  Ref<SceneNode> skillMax, rulePanel, learnRedPoint, upgradePanel;

  // Used twice: as the fixed label of the cost, and as the heading of the obstacle when the
  // guild's level holds back the next skill level.
  static constexpr int kCostText = 19911058;

  void ShowSkill(const InternalForcePo& skill) const;
  void ShowObstacle(int headingId, const std::string& obstacle) const;  // in place of the cost
  void SetBtnLearnGray(bool isGray) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  Ref<Text> upgradeTitle, curNanme;
};

}  // namespace G
