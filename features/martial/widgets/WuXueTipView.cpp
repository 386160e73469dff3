/*
 * Fills the detail view of one martial art, with its attribute rows and type labels. Both
 * UpdateWuXue overloads note what was asked for, in vo or in po but never in both, and hand a
 * WuXueVo to Describe, which refreshes the sections one after another. A bare row is first turned
 * into a temporary WuXueVo, so the sections deal with one kind of input. HideView clears both
 * records and switches the node off.
 */
#include "features/martial/widgets/WuXueTipView.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/StringUtil.h"
#include "config/records/AttributePo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/WuXueSkillPo.h"
#include "features/martial/widgets/FillLines.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "net/messages/Martial.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "util/IdNumberVo.h"

namespace G {

void WuXueTipAttribute::Fields(Binder& b) {
  b.Part(txtAttribute, "txtDes");
  b.Part(txtCurNum, "txtDes/txtCurNum");
  b.Part(txtAddNum, "txtDes/txtAddNum");
}

// A value of 120 with a gain of 15 reads "120" and "(15)". A gain of 0 or less hides the bracketed
// part, so its text doesn't matter then.
void WuXueTipAttribute::ShowAttribute(int key, int value, int addValue) {
  txtAttribute->SetText(Find<AttributePo>(key)->name().Text() + ":");
  txtCurNum->SetText(std::to_string(value));
  txtAddNum->SetText(Format("({0})", addValue));
  ShowPart(txtAddNum, addValue > 0);
}

void WuXueTipAttribute::FillInto(const Ref<SceneNode>& parent, const WuXueProxy::Attributes& now,
                                 const WuXueProxy::Attributes& gains) {
  Node().SetActive(false);
  FillRows(parent, RefTo(&Node()), std::ssize(WuXueProxy::kAttributeIds), [&](SceneNode& row, int i) {
    const int id = WuXueProxy::kAttributeIds.at(i);
    // Empty gains stand for no increase at all, so each row gets 0 and shows no bracket.
    row.Get<WuXueTipAttribute>()->ShowAttribute(id, now.At(id), gains.empty() ? 0 : gains.At(id));
  });
}

void WuXueTypeLabel::Fields(Binder& b) {
  b.Parts(imgTypes, "TypeLabel{0}", 1, 2);
  b.Parts(txtTypes, "TypeLabel{0}/Text", 1, 2);
}

// In each pair the first number picks the label's background and the second is added to the base
// text id: "2|3" takes the sprite ending in 2 and text 40410007 + 3 = 40410010. There are two
// labels, so the cell may hold two pairs at most.
void WuXueTypeLabel::setType(Cell typeStr) {
  constexpr int kTypeTexts = 40410007;
  const auto types = StringUtil::BuildIdNumberVoList(typeStr);
  FillCells(imgTypes, std::ssize(types), [&](ExtendImage& label, int i) {
    label.SetSprite("WuXueIcon", Format("zhuangbei_shuxingdi{0}", types.at(i)->id));
    Localize(txtTypes.at(i), kTypeTexts + types.at(i)->num);
  });
}

void WuXueTipView::Fields(Binder& b) {
  const std::string des = "DesScroll/Viewport/Des/";
  b.Part(btnBg, "Button");
  b.Part(item, "Skill/WuXueIcon");
  b.Part(txtName, "Skill/txtSkillName");
  b.Part(txtRepair, "Skill/txtRepair");
  // These parts are optional in the layout; the methods that fill them test each one first.
  b.PartIfAny(imgDegree, "Skill/Degree/Image");
  b.PartIfAny(txtDegree, "Skill/txtDegree");
  b.PartIfAny(txtTitel, des + "MartialEffect/1/txtTitel");
  b.Part(txtDes, des + "MartialEffect/txtDes");
  b.Part(txtSkillType, des + "MartialEffect/txtSkillType");
  b.Part(txtCdTime, des + "MartialEffect/txtCdTime");
  b.Part(goRepairAttribute, des + "RepairAttribute");
  b.Part(goRecommendCollocation, des + "RecommendCollocation");
  b.Part(trsRecommendCollocation, des + "RecommendCollocation/RecommendCollocation");
  b.Part(goStarAttribute, des + "StarAttribute");
  b.Part(goAttribute, "Attribute");
  b.Part(BtnBreakDown, "BtnBreakDown");
  b.Part(wuXueType, "WuXueType");
}

void WuXueTipView::UpdateWuXue(const Ptr<WuXueVo>& book) {
  vo = book;
  po = {};
  Describe(book);
}

void WuXueTipView::UpdateWuXue(Row<NewItemPo> book, int wuXueStudyLv, int wuXueUnderstandLv) {
  vo = {};
  po = book;
  // The temporary art is not stored in vo, so an empty vo keeps telling that the art shown came
  // from a bare row.
  Describe(WuXueProxy::Instance().CreateWuXueVo(
      {.martialId = book->id, .level = wuXueStudyLv, .starLevelId = wuXueUnderstandLv}));
}

void WuXueTipView::UpdateStarAttribute(int wuXueId, int understandLv) {
  FillLines(goStarAttribute, txtDes, WuXueProxy::Instance().GetStarAttributeStr(wuXueId, understandLv));
  // The block appears from understanding level 2 on; at 0 or 1 its lines are filled but stay
  // hidden.
  goStarAttribute->SetActive(understandLv > 1);
}

void WuXueTipView::HideView() {
  vo = {};
  po = {};
  Node().SetActive(false);
}

void WuXueTipView::Describe(const Ptr<WuXueVo>& art) {
  Node().SetActive(true);
  UpdateItemCell(art);
  UpdateMaetialEffect(art);
  goAttribute->FillInto(goRepairAttribute, WuXueProxy::Instance().GetRepairAttribute(art));
  UpdateRecommendCollocation(art->po);
  UpdateStarAttribute(art->wuXueId, art->UnderstandLv);
  UpdateTypeLabels(art->baseWuXueId);
  // This runs at each update, so an owner that wants the button has to show it after UpdateWuXue.
  HideParts(BtnBreakDown);
}

void WuXueTipView::UpdateItemCell(const Ptr<WuXueVo>& art) {
  const auto stage = WuXueProxy::Instance().StudyStageOf(art);
  txtName->SetText(art->po->name());
  if (txtDegree) txtDegree->SetText(Format("{0}/{1}", stage.stepLv, stage.stepMaxLv));
  if (imgDegree) imgDegree->SetFillAmount(NADUtils::GetProgressBarValue(stage.stepLv, stage.stepMaxLv));
  txtRepair->SetText("");
  item->btnCell->interactable = false;
  // The empty handler is needed because an icon without one opens the tip of its book, and this
  // view already describes it.
  item->onClickAction = [](WuXueIcon&) {};
  item->UpdateWuXuePo(art->po, art->UnderstandLv, art->studyLv);
}

void WuXueTipView::UpdateMaetialEffect(const Ptr<WuXueVo>& art) {
  const bool outer = art->wuXueType == CommonEnum::PropSubType::WaiGongWuXue;
  if (txtTitel) Localize(txtTitel, outer ? 70002044 : 70002045);
  txtDes->SetText(WuXueProxy::GetMaetialEffectDes(art));
  Localize(txtSkillType, outer ? 19910108 : 19910109);
  ShowPart(txtCdTime, bool(art->skillPo));
  // Whole-number division drops the remainder, so a skillCd of 12500 is shown as 12. An art
  // without a skill row has no cooldown line.
  if (art->skillPo) Localize(txtCdTime, 19910110, art->skillPo->skillCd / 1000);
}

void WuXueTipView::UpdateRecommendCollocation(Row<NewItemPo> book) {
  std::vector<std::string> names;
  // Each recommended id must exist in the item table, since its name is read straight from the
  // row.
  for (const int id : book->RecommendCollocationList()) names.push_back(Find<NewItemPo>(id)->name().Text());
  FillLines(trsRecommendCollocation, txtDes, names);
  goRecommendCollocation->SetActive(!names.empty());
}

void WuXueTipView::UpdateTypeLabels(int baseId) {
  // The label belongs to the base art, so it is the same at all levels of study and understanding.
  const auto art = Find<WuXueSkillPo>(baseId);
  const bool labelled = art && !art->label.Empty();
  ShowPart(wuXueType, labelled);
  if (labelled) wuXueType->setType(art->label);
}

}  // namespace G
