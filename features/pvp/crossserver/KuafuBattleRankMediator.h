#pragma once

#include "features/pvp/crossserver/KuafuBattleTabView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;

// What the rows of both kill rankings share.
class KuafuBattleKillRankItem : public DynamicInfinityItem {
 public:
  std::vector<Ref<SceneNode>> badges;  // of the first three places
  Ref<Text> txtRank, txtName, txtNum;
  std::vector<Ref<ItemCell>> rewards;

 protected:
  void Fields(Binder& b) override;
  // The settings with the rewards follow each other, from that of the first place on.
  void Show(int rank, const Str& name, int kills, int ranking);
};

struct KuafuBattleGangRankItem : KuafuBattleKillRankItem {
  void OnRenderer() override;
};

struct KuafuBattlePlayerRankItem : KuafuBattleKillRankItem {
  void OnRenderer() override;
};

struct KuafuBattleRankView : KuafuBattleTabView {
  static constexpr char kTemplate[] = "Template/KuafuBattle/KuafuBattleRankView";

  Ref<Button> btnGang, btnPlayer;  // each stands on the other's tab
  Ref<SceneNode> goGang, goPlayer;
  Ref<DynamicInfinityListRenderer> gangListRenderere, playerListRenderere;
  Ref<SceneNode> none;  // says that nobody is ranked

  void Fields(Binder& b) override;
};

// The guilds and the players with the most kills in the guild battle.
class KuafuBattleRankMediator : public WindowMediator<KuafuBattleRankView> {
 public:
  KuafuBattleRankMediator();

 private:
  void Show();
  void Bind();
  void SelectTab(bool guilds);
  void ShowGuilds();
  void ShowPlayers();
  void Close() { view.Close(); }
};

}  // namespace G
