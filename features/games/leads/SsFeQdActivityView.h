#pragma once

#include "features/games/SsFeQdActivityItem.h"
#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;

// A map with leads. Switched on, it is the chosen one.
class SsFeQdActivityItemMapView : public Component {
 public:
  Ref<ExtendImage> EImgMap;
  Ref<Text> TxtName;
  Ref<Toggle> ToggleSelf;
  Ptr<SsFeQdActivitySceneItem> curSceneItem;

  void Fields(Binder& b) override;
  void Show(const Ptr<SsFeQdActivitySceneItem>& scene);

 protected:
  void Created() override;

 private:
  void OnValueChangedToggleSelf(bool isOn);
};

// A monster of the chosen map.
class SsFeQdActivityItemBossView : public LoopItem {
 public:
  Ref<ExtendImage> EImgBossHead;
  Ref<Text> TxtType, TxtSuggest;
  Ref<SceneNode> GobjSuggest;
  Ref<Button> BtnGoto;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& args) override;  // the row is a monster's uid
};

struct SsFeQdActivityView : BaseUIView {
  static constexpr char kTemplate[] = "Template/SsFeQdActivity/SsFeQdActivityView";

  std::vector<Ref<Toggle>> ToggleItems;  // by page
  Ref<ToggleGroup> ToggleGroupItems, ToggleGroupMap;
  Ref<SsFeQdActivityItemMapView> GobjMapTemplate;
  Ref<LoopList> LoopVerticalScrollRectBoss;
  Ref<Button> BtnCloseClick, BtnRefreshClick, BtnHelpClick, BtnCloseDonateHistoryClick, BtnGoToActivity;
  Ref<SceneNode> GobjDonateHistory;  // the help
  Ref<Text> TxtContentDonateHistory, TxtNotHaveBoss, TxtProgress;

  void Fields(Binder& b) override;
};

}  // namespace G
