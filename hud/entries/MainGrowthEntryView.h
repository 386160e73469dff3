#pragma once

#include "hud/entries/EntryButtons.h"
#include "ui/BaseUIView.h"

namespace G {

// The entries to what makes the role grow. They take turns with the skills in the lower right corner, where they
// slide into a grid in the order of the template.
class MainGrowthEntryView : public BaseUIView {
 public:
  Ref<Button> btnRole, btnWuxue, btnDazzle, btnGuild, btnForge, btnSkill;
  Ref<Button> btnEquipGroup, btnHorse, btnStudy, btnSoul, btnHunShi, btnWuYi, btnFood;
  Ref<Image> imgSkillRedPoint;

  std::function<void()> delegateAnimFinish;  // the grid has come to rest
  std::function<void()> OnUpdateFunction;    // each frame

  // Which buttons show.
  void SetEntryState();
  void setAllIconState(bool shown) const;
  void showOneIcon(const Ref<SceneNode>& button) const;
  void showStudyView(bool flag) const;  // once the data of the next stone room are there

  // Their moves.
  void moveRight() const;  // out of sight
  void playAnim();
  void stopAllSortAnim();
  static engine::Sequence playFly(const Ref<SceneNode>& button);

  // Red points.
  void OnSlotUpgradeRedTipVisibleChanged(bool flag) const;  // both of the martial arts
  void OnGenreSkillRedTipVisibleChanged(bool flag) const;

  void UpdateInternal() override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static Vector2 getPositionByActive(int n);
  void OnSorted() const;

  Ref<SceneNode> group;
  std::vector<engine::Sequence> listSortAnim;
  EntriesSeen seen_;
};

}  // namespace G
