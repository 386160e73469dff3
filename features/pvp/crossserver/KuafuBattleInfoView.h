#pragma once

#include "features/guildbattles/widgets/GuildBattleView.h"

namespace G {

class ItemCell;

// A capture point: which guild is taking it and how far it has come, and the way there.
class KuafuBattleInfoScoreItem : public Component {
 public:
  Ref<Text> txtName;
  Ref<Slider> slider;
  Ref<Button> btnGo;
  Ref<Image> guild1, guild2;  // the fill
  Ref<Image> blue, red;       // who holds it

  void SetData(int monsterTempId);
  void ShowProgress();

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  int monsterTempId_ = 0;
};

class KuafuBattleInfoView : public GuildBattleView {
 public:
  static constexpr char kTemplate[] = "Template/KuafuBattle/KuafuBattleInfoView";

  Ref<Text> txtTarget;
  Ref<KuafuBattleInfoScoreItem> scoreItem;
  std::vector<Ref<KuafuBattleInfoScoreItem>> listScoreItem;

  Ref<SceneNode> goResult;
  Ref<Text> txtResultBlueName, txtResultBlueScore, txtResultRedName, txtResultRedScore;
  Ref<Image> imgResultV, imgResultL;
  std::vector<Ref<ItemCell>> listItemCell;

  void AddPoint(int monsterTempId);
  void SlidePoints();  // out of the screen, or back
  void ShowCountDown(int seconds);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void UpdateInternal() override { RunCountDown(); }
  void UpdatePerSecond() override { ShowLeftTime(); }

 private:
  void ShowLeftTime();
};

}  // namespace G
