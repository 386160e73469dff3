#pragma once

#include "framework/DataModelManager.h"
#include "hud/entries/MainActivityTipsView.h"
#include "ui/Window.h"

namespace G {

// Keeps a tip for each notice of the activity hall, in the order in which they came.
class MainActivityTipsMediator : public WindowMediator<MainActivityTipsView>, public IDataModel {
 public:
  MainActivityTipsMediator();
  void Reset() override;

 private:
  using Notice = Ptr<ActivityNotifyMessageVo>;

  void Show(const Ref<SceneNode>& area);
  void Update() { view->setEntryState(); }

  void Rebuild();  // removes none
  void ShowGangBattleTip(int id);
  void updateItemView(const Notice& vo);
  void createActivityItemView(const Notice& vo);
  void delItemView(int id);
  static void SetGuildRedPoint(int id, bool lit);

  void OnCornerToggled(bool showsSkills) { view->StartMove(showsSkills); }
  void OnSceneChange();
  void OnSceneShown();
  void OnDungeonEntered();

  std::map<int, Ref<MainActivityTipItem>> dicItemView;  // by activity
};

}  // namespace G
