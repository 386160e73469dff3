#pragma once

#include "features/martial/assembly/WaiGongAssembleView.h"
#include "ui/Window.h"

namespace G {

class SkillSlotUnitView;

// The page of the skill panel on which outer arts are put into the skill slots and taken out.
class WaiGongAssembleMediator : public WindowMediator<WaiGongAssembleView> {
 public:
  WaiGongAssembleMediator();

  void ShowView();
  void RefreshWuXueListView();

 private:
  static constexpr int kSourcesItem = 165011;  // stands for the books
  static constexpr float kScrollSeconds = 0.1f;

  void Show(const Ref<SceneNode>& page);
  void Bind();
  void Close();
  void Changed();
  void PickSlot(const Ref<SkillSlotUnitView>& slot);
  const RoleWuXueSlotVo& PickedSlot() const;
  std::vector<Ptr<WuXueVo>> ArtsOnOffer() const;
  static int MostOnOffer();
  void Draw(WaiGongAssembleCell& cell);
  void SelectArt(const Ptr<WuXueVo>& art);
  void Equip(const Ptr<WuXueVo>& art);
  void Unload(const Ptr<WuXueVo>& art);
  static bool RefuseWhileCooling(const Ptr<WuXueVo>& art);

  Ref<SkillSlotUnitView> _curSelectedSlot;
  Ptr<WuXueVo> _curSelectVo;
};

}  // namespace G
