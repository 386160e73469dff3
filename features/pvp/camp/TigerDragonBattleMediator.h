#pragma once

#include "features/pvp/camp/TigerDragonBattleItem.h"
#include "framework/DataModelManager.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct TigerDragonInfoPanel : Component {
  Ref<Text> txtScore, txtScoreLimit;
  Ref<Button> btnGoto;
  TigerDragonBattleItem::Rows itemList;

  void Fields(Binder& b) override;
};

struct TigerDragonBattleView : BaseUIView {
  static constexpr char kTemplate[] = "Template/TigerDragon/TigerDragonBattle";

  Ref<Button> btnQuit, btnAward, btnHelp;
  Ref<Button> tipsPanel;  // closes at a touch
  Ref<Text> txtAward;
  Ref<TigerDragonInfoPanel> infoPanel;

  void Fields(Binder& b) override;
  void Created() override;
};

// The panel beside the tiger-dragon battle: score, tasks, the next chest, and the ways to the target and out.
class TigerDragonBattleMediator : public WindowMediator<TigerDragonBattleView>, public IDataModel {
 public:
  static constexpr char NAME[] = "TigerDragonBattleMeditor";

  TigerDragonBattleMediator();
  void Reset() override;

 private:
  static constexpr char kTimer[] = "ShowTigerDragonBattleCD";

  static void Quit();
  static void GoToTarget();
  static void TakeChest();

  void ShowSoon();
  void Show();
  void Close() { view.Close(); }
  void Bind();
  void ShowScore();
  void ShowTasks() { TigerDragonBattleItem::ShowTasks(view->infoPanel->itemList); }
};

}  // namespace G
