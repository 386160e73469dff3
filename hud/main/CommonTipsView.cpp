/*
 * Binds the widgets of the gain window and fills one panel at a time from a record or a reward.
 * Clear brings the window back to a blank state of standard size, then one of the Show methods
 * fills its panel and switches it on through Flash, which also plays the burst behind it. Titles
 * and cultivation levels share ShowAttributes for their lists of bonuses. The widgets keep their
 * contents between two gains, so the order of Clear and then Show matters.
 */
#include "hud/main/CommonTipsView.h"

#include "config/helpers/StringUtil.h"
#include "config/records/DaZuoTaiPo.h"
#include "config/records/DressPo.h"
#include "config/records/MeridiansPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/TitelPo.h"
#include "config/records/WuXueLevelPo.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/TextureImage.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/TitleVo.h"
#include "hud/main/CommonTips.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/previews/HorseShowModelView.h"
#include "world/effects/EffectController.h"

namespace G {

void CommonTipsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BG, "BG");
  b.Part(m_CloseView, "CloseBtn");
  b.Part(effectRoot, "EffectRoot");

  b.Part(m_OPenMeridianPanel, "OPenMeridian");
  b.Part(m_OPenMeridianNameTxt, "OPenMeridian/TitleBG/NameTxt");
  b.Part(m_OPenMeridianIconImg, "OPenMeridian/Icon");

  b.Part(m_NewMountPanel, "NewMount");
  b.Part(m_NewMountNameTxt, "NewMount/NameTxt");
  b.Part(m_MountModel, "NewMount/RawImage");

  b.Part(titlePanel, "NewTitle");
  b.Part(topTitle, "NewTitle/TopBG/NameTxt");
  b.Part(titleName, "NewTitle/TitleBG/Text");
  b.Part(titleIcon, "NewTitle/TitleBG/Icon");
  // Names and values are bound over the same range, so that entry i of one list belongs to entry i
  // of the other.
  b.Parts(titleAttrNames, "NewTitle/AttrGroup/AttrName{0}", 1, 2);
  b.Parts(titleAttrValues, "NewTitle/AttrGroup/AttrName{0}/Value", 1, 2);

  BindCultivation(b);

  b.Part(rewardPanel, "Reward");
  b.Part(rewardList, "Reward/Content");
  b.Part(btnOk, "Reward/BtnOk");
  b.Part(imgResourceIcon, "Reward/ItemIcon");
  b.Part(txtResourceNum, "Reward/TxtMoney");
  b.Part(btnAgain, "Reward/BtnFind");
  b.Part(txtAgain, "Reward/BtnFind/Text");
}

void CommonTipsView::BindCultivation(Binder& b) {
  b.Part(xiuweiPanel, "XiuweiUp");
  b.Part(wuxueName1, "XiuweiUp/TopBG/NameTxt");
  b.Part(xiuweiLvBG, "XiuweiUp/TopBG/xiuweiBG");
  b.Part(wuxueName2, "XiuweiUp/TopBG/xiuweiBG/Text");
  b.Part(flagIcon, "XiuweiUp/qizhi");
  b.Part(skillIcon, "XiuweiUp/qizhi/SkillBG/Icon");
  b.Part(skillLv, "XiuweiUp/qizhi/SkillBG/Text");
  b.Parts(wuxueAttrs, "XiuweiUp/qizhi/AttrGroup/Attr{0}", 1, 3);
  b.Parts(wuxueAttrValues, "XiuweiUp/qizhi/AttrGroup/Attr{0}/Value", 1, 3);
  b.Part(txtNeiLi, "XiuweiUp/qizhi/AttrGroupEarn/Attr1/Value");
  b.Part(txtMoney, "XiuweiUp/qizhi/AttrGroupEarn/Attr2/Value");
}

// Has to run before each Show method, as those only switch their own panel on and would leave the
// former one visible. The close button is hidden as well, and whoever owns the view decides when
// it appears.
void CommonTipsView::Clear() {
  HideParts(m_OPenMeridianPanel, m_NewMountPanel, titlePanel, xiuweiPanel, rewardPanel, m_CloseView);
  SizeBackground({760, 327.5f}, -19);
}

// The close button takes the size and place of the background, so the two must change together.
void CommonTipsView::SizeBackground(Vector2 size, float y) const {
  for (const auto& part : {m_BG, RefTo(&m_CloseView->Node())}) {
    part->Rect()->SetSize(size);
    part->Rect()->SetAnchored({0, y});
  }
}

// The height y moves only the effect, not the panel. The layer is a parameter because the meridian
// panel asks for Game where the others keep Window.
void CommonTipsView::Flash(const Ref<SceneNode>& panel, float y, CanvasLayerOption effectLayer) const {
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, "fasan_01", effectRoot,
                                           {.pos = {0, y, 0}, .layerOption = effectLayer});
  panel->SetActive(true);
}

void CommonTipsView::ShowOPenMeridian(const MeridiansPo& meridian) {
  Flash(m_OPenMeridianPanel, 0, CanvasLayerOption::Game);
  m_OPenMeridianNameTxt->SetText(meridian.name());
  m_OPenMeridianIconImg->SetSprite("NeiGongIcon", Format("JinMaiIcon{0}", meridian.id));
}

void CommonTipsView::ShowNewMount(const DressPo& dress, int roleModel) {
  constexpr int kPreviewGroup = 3;
  Flash(m_NewMountPanel);
  RenderTextureKit::GetInstance()->SetHorseModelTexture(roleModel, 0, std::to_string(dress.resourceId), {700, 700},
                                                        HorseShowModelView::CameraOf(dress),
                                                        {.LocalEulerAngles = {0, 45, 0}}, m_MountModel, kPreviewGroup);
  m_NewMountNameTxt->SetText(dress.name());
}

// A type other than the two constants hides both the written and the pictured form, but the
// heading at the top still bears the name.
void CommonTipsView::ShowNewTitle(Row<TitelPo> title) {
  constexpr int kWritten = 1, kPicture = 2;
  Flash(titlePanel);
  ShowPart(titleName, title->type == kWritten);
  ShowPart(titleIcon, title->type == kPicture);
  if (title->type == kPicture) titleIcon->SetSprite("TitleIcon", title->resourceID.Text(), true);
  const std::string name = KitLite::GetQualityColorText2(title->quality, TitleVo::GetTitleName(title));
  topTitle->SetText(name);
  titleName->SetText(name);

  ShowAttributes(title->attribute, titleAttrNames, titleAttrValues);
}

// The column is parsed into pairs of id and number: the id finds the attribute's name, and a
// number of 120 is written as +120. The values list must be at least as long as the names list,
// since it is read with the same index.
void CommonTipsView::ShowAttributes(Cell column, const Texts& names, const Texts& values) {
  const auto attributes = StringUtil::BuildIdNumberVoList(column);
  FillCells(names, static_cast<int>(attributes->size()), [&](Text& name, int i) {
    name.SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(attributes->at(i)->id));
    values.at(i)->SetText(Format("+{0}", attributes->at(i)->num));
  });
}

void CommonTipsView::ShowXiuweiUp(const WuXueLevelPo& level) {
  // This panel is taller than the 327.5 that Clear sets, so the window grows to 442.7 here, after
  // Clear. The next Clear shrinks it again.
  SizeBackground({760, 442.7f}, -27);
  Flash(xiuweiPanel, 50);
  // Sprite names are put together from the row: a quality of 3 asks for xiuwei_qizhi_3.
  flagIcon->SetSprite("XiuWeiIcon", Format("xiuwei_qizhi_{0}", level.quality));
  skillIcon->SetSprite("XiuWeiRankIcon", level.wuXueIcon.Text());
  skillLv->SetText("Lv." + std::to_string(level.id));
  wuxueName1->SetText(level.rankName());
  wuxueName2->SetText(level.levelName());
  xiuweiLvBG->SetSprite("XiuWeiIcon", Format("nui_xiuwei_dengji{0}", level.level));

  ShowAttributes(level.attribute, wuxueAttrs, wuxueAttrValues);
  // The row's id serves as the level throughout: row 12 reads Lv.12 and shows the meditation
  // income of level 12.
  ShowMeditation(level.id);
}

void CommonTipsView::ShowMeditation(int level) {
  const auto income = DaZuoTaiIncome::AtLevel(level);
  txtNeiLi->SetText(std::to_string(income.neiLi));
  txtMoney->SetText(std::to_string(income.money));
}

void CommonTipsView::ShowReward(const GetRewardTips& tips) {
  Flash(rewardPanel);
  // With no record for the price's item the icon keeps its former picture, and the amount is
  // written all the same.
  if (const auto price = G::Find<NewItemPo>(tips.itemId)) {
    imgResourceIcon->SetSprite(price->atlas.Text(), price->icon.Text());
  }
  txtResourceNum->SetText(std::to_string(tips.itemNum));
  txtAgain->SetText(Format(tips.txtButtonStr, tips.num));
  // Cells of an earlier reward would otherwise stay in front of the new ones.
  SceneNodeUtility::removeAllChild(rewardList);
  for (const auto& reward : tips.rewardList) {
    const auto cell = ItemCell::Create();
    cell->Node().SetParent(rewardList, false);
    cell->UpdateItemCell2(reward->id, reward->num);
  }
}

}  // namespace G
