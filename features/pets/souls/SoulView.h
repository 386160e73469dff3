#pragma once

#include "ui/BaseUIView.h"
#include "util/Cell.h"

namespace G {

class CommonProgressBar;
class ItemIconCell;
class RoleShowModelView;
struct ConsumptionVo;
struct PassiveSkillPo;
struct SoulAttrItem;
struct SoulPo;
struct SoulPropItem;
struct SoulSkillIcon;

struct SoulView : BaseUIView {
  static constexpr char kTemplate[] = "Template/SoulView/SoulView";

  // For a soul that the player doesn't own.
  struct Activation {
    Ref<SceneNode> panel, title, redPoint;
    Ref<Text> texActivationLv;
    std::vector<Ref<ItemIconCell>> cells;
    Ref<Button> button;
    Ref<Image> imgButton;

    void Fields(Binder& b, const std::string& path);
    void Show(Row<SoulPo> po) const;
    void ShowPrerequisite(Cell unLockSoul) const;
  };

  struct LevelUp {
    Ref<SceneNode> panel;
    Ref<Text> texExp, texLv, txtSelectedLevelUpMaterial;
    std::vector<Ref<SoulPropItem>> cellList;
    Ref<CommonProgressBar> progress;

    void Fields(Binder& b, const std::string& path);
    void Show(int level, int exp) const;
  };

  // While a skill waits to be unlocked.
  struct SkillGet {
    Ref<SceneNode> panel, redPoint;
    std::vector<Ref<ItemIconCell>> cells;
    Ref<Button> button;
    Ref<SoulSkillIcon> nextSkill;
    Ref<Text> skillDescribe;

    void Fields(Binder& b, const std::string& path);
    void Show(Row<SoulPo> po, int waiting) const;
  };

  struct SkillTips {
    Ref<SceneNode> panel;
    Ref<Button> btnClose;
    Ref<Image> icon;
    Ref<Text> name, description;

    void Fields(Binder& b, const std::string& path);
    void Show(Row<PassiveSkillPo> skill) const;
  };

  Ref<Button> btnClose;
  Ref<SceneNode> loop, soulItem, upEffectRoot, activationEffectRoot, modelEffect;
  Ref<Image> imgSoulName;
  Ref<Text> txtTotalPower;
  Ref<RoleShowModelView> roleShowModel;
  Ref<SoulAttrItem> soulPower;
  std::vector<Ref<SoulAttrItem>> attrList;
  std::vector<Ref<SoulSkillIcon>> skillIcons;
  Activation activation;
  LevelUp levelUp;
  SkillGet skillGet;
  SkillTips tips;

  void ShowAttributes(Cell now, Cell next) const;
  void ShowSkills(Row<SoulPo> po) const;

  void Fields(Binder& b) override;
  void Created() override;

 private:
  static constexpr int kCostCells = 3;

  static void ShowCosts(const std::vector<Ref<ItemIconCell>>& cells, const std::vector<ConsumptionVo>& costs);

  std::vector<Ref<SoulAttrItem>> attrPanel_;  // the power, then the attributes
};

}  // namespace G
