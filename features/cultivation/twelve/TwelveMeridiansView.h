/*
 * Declares the widgets of the meridians page and the small components that repeat in it. The
 * mediator decides which panel is up and calls the painting methods here, which take ids and rows
 * and keep no state besides the widgets. MakePlaces must have run before a picture or a dot is
 * addressed by index.
 */
#pragma once

#include "features/cultivation/TwelveMeridiansProxy.h"
#include "features/pets/widgets/PassiveSkillTips.h"
#include "features/pets/widgets/SoulAttrItem.h"
#include "ui/BaseUIView.h"

namespace G {

class CommonProgressBar;
class ExtendImage;
class ItemIconCell;
class MeridiansScrollRect;

struct MerdiansImgItem : Component {
  Ref<ExtendImage> img;

  // Static and given the image, so it needs no item.
  static void ShowPicture(const Ref<ExtendImage>& image, int meridianId);
  void Fields(Binder& b) override;
};

// A meridian's passive skill. A tap asks for its tip.
struct MeridiansSkill : Component {
  // Shared with the page's tips, so the icon and its tip draw on the same atlas.
  static constexpr char kAtlas[] = "NewPetSkill";

  Ref<Button> button;
  Ref<Text> txtName, txtLv;
  Ref<SceneNode> lock;
  Ref<ExtendImage> icon;

  void SetSkill(Row<PassiveSkillPo> po, int level, bool activated) const;
  void Fields(Binder& b) override;
};

struct TwelveMeridiansView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Meridians/TwelveMeridiansView";

  Ref<Button> btnLeft, btnRight, btnActiveSkill;
  Ref<MeridiansScrollRect> scrollRect;
  Ref<MerdiansImgItem> imgItemTemplate;
  Ref<SceneNode> imgItemParent, circleBottonParent, circleBottonTemplate;
  Ref<SceneNode> panelSkill, panelNotActive, panelLevelUp, panelGetSkill;
  SoulAttrPanel attributes;
  std::vector<Ref<MeridiansSkill>> meridiansSkills;
  Ref<MeridiansSkill> skillGet;
  Ref<Text> txtLv, txtExp, txtSelected, hint, txtSkillDes;
  Ref<CommonProgressBar> sliderExp;
  // The first holds the items to feed, the second the costs of the waiting skill.
  std::vector<Ref<ItemIconCell>> itemsLvUp, itemsGetSkill;
  PassiveSkillTips tips{MeridiansSkill::kAtlas};

  void MakePlaces(int count) const;  // a picture and a dot for each meridian
  void ShowPicture(int idx, int meridianId) const;
  void LightDot(int idx) const;
  void ShowSkillToActivate(const TwelveMeridiansProxy::Skill& skill) const;

  void Fields(Binder& b) override;
};

}  // namespace G
