#pragma once

#include "engine/scene/Component.h"
#include "features/martial/study/PlacedArt.h"

namespace G {

class RoleWuXueSlot;

// The eight meridians with their inner arts, of which the player picks one.
class WuXueLeftSkillView : public Component {
 public:
  std::vector<Ref<RoleWuXueSlot>> neiGongWuXueSkills;
  std::function<void(RoleWuXueSlot&)> SelectFunc;
  Ref<RoleWuXueSlot> selectSlot;  // none before it is shown

  void ShowView();  // on the first meridian
  void RefreshView();
  void SelectWuXue(RoleWuXueSlot& slot);
  PlacedArt Selected() const;
  void ShowRedPoints(const std::function<bool(const RoleWuXueSlot&)>& isRed) const;

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
