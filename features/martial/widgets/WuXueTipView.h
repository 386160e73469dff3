#pragma once

#include "engine/scene/Component.h"
#include "features/martial/WuXueProxy.h"
#include "util/Cell.h"

namespace G {

class ExtendImage;
class WuXueIcon;

// One attribute of an art, with what the next study level adds.
struct WuXueTipAttribute : Component {
  Ref<Text> txtAttribute, txtCurNum, txtAddNum;

  void Fields(Binder& b) override;
  void ShowAttribute(int key, int value, int addValue);
  // A copy of this row, which hides itself, for each attribute.
  void FillInto(const Ref<SceneNode>& parent, const WuXueProxy::Attributes& now,
                const WuXueProxy::Attributes& gains = {});
};

// One or two labels that tell an art's type.
struct WuXueTypeLabel : Component {
  std::vector<Ref<ExtendImage>> imgTypes;
  std::vector<Ref<Text>> txtTypes;

  void Fields(Binder& b) override;
  void setType(Cell typeStr);  // "colour|type,colour|type"
};

// All that there is to say about an art: the floating tip, and a panel of several windows.
class WuXueTipView : public Component {
 public:
  static constexpr char kTemplate[] = "Template/Common/WuXueTipView";

  Ref<Button> btnBg, BtnBreakDown;
  Ref<WuXueIcon> item;
  Ref<Text> txtName, txtRepair, txtDes, txtSkillType, txtCdTime;
  Ref<SceneNode> goRepairAttribute, goRecommendCollocation, trsRecommendCollocation, goStarAttribute;
  Ref<WuXueTipAttribute> goAttribute;
  Ref<WuXueTypeLabel> wuXueType;
  Ref<Text> txtTitel, txtDegree;  // these three may be none
  Ref<Image> imgDegree;

  Ptr<WuXueVo> vo;  // the owned art that is shown, or else
  Row<NewItemPo> po;

  void UpdateWuXue(const Ptr<WuXueVo>& book);
  void UpdateWuXue(Row<NewItemPo> book, int wuXueStudyLv, int wuXueUnderstandLv);
  void UpdateWuXueByIllustrated(Row<NewItemPo> book) { UpdateWuXue(book, 0, 0); }
  void UpdateStarAttribute(int wuXueId, int understandLv);
  void HideView();

 protected:
  void Fields(Binder& b) override;

 private:
  void Describe(const Ptr<WuXueVo>& art);
  void UpdateItemCell(const Ptr<WuXueVo>& art);
  void UpdateMaetialEffect(const Ptr<WuXueVo>& art);
  void UpdateRecommendCollocation(Row<NewItemPo> book);
  void UpdateTypeLabels(int baseId);
};

}  // namespace G
