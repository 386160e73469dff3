#pragma once

#include "engine/widgets/LoopList.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class NewGangBattleSceneDetailLoopItem : public LoopItem {
 public:
  Ref<Text> txtRank, txtClan, txtName, txtKill, txtScore;

  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;
};

class NewGangBattleSceneDetailView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleSceneDetailView";

  Ref<Text> txtBlueName, txtBlueScore, txtRedName, txtRedScore, tipTime;
  Ref<LoopList> blueRect, redRect;
  Ref<Button> btnClose;

  // After the battle it can't be closed, and counts down to the leaving of the map.
  void SetEnded(bool ended);

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  void ShowTimeLeft();

  float t = 0;  // seconds
};

// The scoreboard of both guilds.
class NewGangBattleDetailMediator : public WindowMediator<NewGangBattleSceneDetailView> {
 public:
  NewGangBattleDetailMediator();

 private:
  void ShowDuring() { Show(false); }
  void ShowAfter() { Show(true); }
  void Show(bool ended);
  void ShowScores();
  void ShowPlayers();
  void Close() { view.Close(); }
};

}  // namespace G
