#pragma once

#include "features/dungeons/NineTowersProxy.h"
#include "ui/Window.h"

namespace G {

class ItemCell;

class NineTowersEndRankItem : public Component {
 public:
  Ref<Image> icon;
  Ref<Text> txtRank, txtName, txtTime;

  void SetData(int rank, const NineTowersProxy::Climber& entry);
  void SetSelf();  // the player, who isn't ranked

 protected:
  void Fields(Binder& b) override;
};

class NineTowersEndRankView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/NineTowers/NineTowersEndRankView";

  Ref<Button> mask, btnClose;
  std::vector<Ref<NineTowersEndRankItem>> bestRows;
  Ref<NineTowersEndRankItem> ownRow;
  std::vector<Ref<ItemCell>> itemCells;
  Ref<Text> txtAward;

 protected:
  void Fields(Binder& b) override;
};

// When the nine towers close: the three quickest, the player's own place, and his reward.
class NineTowersEndRankMediator : public WindowMediator<NineTowersEndRankView> {
 public:
  NineTowersEndRankMediator();

 private:
  void ShowView();
  void ShowRanking();
  void ShowRewards();
};

}  // namespace G
