/*
 * Declares the parts of the soul window, split into a shared area and three panels for the states
 * of a soul: not owned, ready to level, or waiting for a skill. The nested structs bind their own
 * parts below a given path and fill themselves through Show, while ShowSkills fills the row of
 * slots that is common to the states.
 */
#pragma once

#include "features/pets/souls/SoulCells.h"
#include "features/pets/widgets/PassiveSkillTips.h"
#include "features/pets/widgets/SoulAttrItem.h"
#include "ui/BaseUIView.h"
#include "util/Cell.h"

namespace G {

class CommonProgressBar;
class ItemIconCell;
class RoleShowModelView;
struct ConsumptionVo;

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

  // For an owned soul with no skill waiting, including one at the last level.
  struct LevelUp {
    Ref<SceneNode> panel;
    Ref<Text> texExp, texLv, txtSelectedLevelUpMaterial, hint;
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

  Ref<Button> btnClose;
  Ref<SceneNode> loop, soulItem, upEffectRoot, activationEffectRoot, modelEffect;
  Ref<Image> imgSoulName;
  Ref<Text> txtTotalPower;
  Ref<RoleShowModelView> roleShowModel;
  SoulAttrPanel attributes;
  std::vector<Ref<SoulSkillIcon>> skillIcons;
  Activation activation;
  LevelUp levelUp;
  SkillGet skillGet;
  // Given the atlas of the slots, so that the tip takes its icons from the same place.
  PassiveSkillTips tips{SoulSkillIcon::kAtlas};

  void ShowSkills(Row<SoulPo> po) const;

  void Fields(Binder& b) override;
  void Created() override;

 private:
  static constexpr int kCostCells = 3;

  // Static, so that the nested structs, which hold no pointer to the view, can call it.
  static void ShowCosts(const std::vector<Ref<ItemIconCell>>& cells, const std::vector<ConsumptionVo>& costs);
};

}  // namespace G
