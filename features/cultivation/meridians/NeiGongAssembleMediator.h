#pragma once

#include "features/cultivation/meridians/NeiGongAssembleView.h"
#include "features/items/ItemVO.h"
#include "ui/Window.h"

namespace G {

enum class CommonTipsType;
struct JingMaiVo;
struct MeridiansLevelPo;

// The meridian page of the martial panel: meridians are opened, levelled, broken through and given inner arts.
class NeiGongAssembleMediator : public WindowMediator<NeiGongAssembleView> {
 public:
  NeiGongAssembleMediator();

 private:
  void InitView(const Ref<SceneNode>& page);
  void BindIcons();
  void BindInfo();
  void Close() { view.Close(); }

  void UpdateView();
  void UpdateMasters();
  void AskForUpdate();
  void OnItemsGained(const ItemList& items);
  void OnItemLost(const Ptr<ItemVO>& item);
  static bool IsOfMeridians(const Ptr<ItemVO>& item);
  static bool IsRed(const Ptr<JingMaiVo>& meridian);

  void OnIconClicked(int id);
  void selectJingMaiHandler(int id);
  Ptr<JingMaiVo> Selected() const;
  Row<MeridiansLevelPo> SelectedLevel() const;

  void openJingMaiHandler() const;
  void upgradeHandler() const;
  void Challenge() const;

  // The opening of a meridian: the button lights up, then the icon, then the gain tip follows. Other gain tips wait.
  void PlayOpening(int id);
  void LightIcon();
  void FinishOpening();
  void AbortOpening();
  static void ReserveGainTips(CommonTipsType kind);  // others wait, until `Normalize` frees them
  static void SendGainTip(CommonTipsType kind, const Any& body);

  int _selectId = 0;
  int meridianId = 0;          // of the opening that plays, else 0
  bool _isPlayTuomai = false;  // during its first half
};

}  // namespace G
