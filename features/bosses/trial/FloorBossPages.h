#pragma once

#include "features/bosses/trial/BossPageMediator.h"

// The pages of JiangHu and cross-server bosses, which stand on numbered floors and are fought over by many.
namespace G {

class FloorBossView : public LiveBossView {
 public:
  Ref<Text> fightNum, cdTimeTxt, peopleNum;
  Ref<SceneNode> people;

  void ShowHPCd(const Ptr<MartialArtBossVo>& state) override;
  void RefreshFightTime() const;

 protected:
  using LiveBossView::LiveBossView;
  void Fields(Binder& b) override;
};

struct BossTrialJiangHuView : FloorBossView {
  static constexpr char kTemplate[] = "UI/BossTrial/BossTrialJiangHu";

  BossTrialJiangHuView() : FloorBossView(BossType::JiangHu) {}

  BossGroupToggles groups;

  void Fields(Binder& b) override;
};

struct BossTrialKuaFuView : FloorBossView {
  static constexpr char kTemplate[] = "UI/BossTrial/BossTrialKuaFu";

  BossTrialKuaFuView() : FloorBossView(BossType::KuaFu) {}

  Ref<Text> buyLabel;
  Ref<Toggle> toggleBuy;

  void Fields(Binder& b) override;
  void ShowBoss(const MartialArtBossPo& boss) override;  // leaves it to the toggle what is seen
};

class BossTrialJiangHuMediator : public BossPageOf<BossTrialJiangHuView> {
 public:
  BossTrialJiangHuMediator();

 private:
  void ShowView() override;
  void ShowBossByType(int tab);
  void SetInfo(int index) override;
  void OnClickFightBtn() override;
};

// A challenge enters at the first floor and is led up to the one that was picked, unless the player pays to skip.
class BossTrialKuaFuMediator : public BossPageOf<BossTrialKuaFuView> {
 public:
  BossTrialKuaFuMediator();

 private:
  void ShowView() override;
  void SetInfo(int index) override;
  void OnClickFightBtn() override;
};

}  // namespace G
