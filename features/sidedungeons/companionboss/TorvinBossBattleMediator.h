/*
 * Declares the battle panel as a view that binds and lays out its parts and a mediator that fills
 * them from the boss data. The view knows nothing of that data; it hands each frame to the
 * mediator through a callback.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class DynamicInfinityListRenderer;
class TopBossInfo;
class TorvinBossCDItem;
class TorvinBossDamageItem;

class TorvinBossBattleView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/TorvinBoss/TorvinBossBattleView";

  Ref<Button> btnQuit, zhankai, shousuo;
  Ref<SceneNode> cdPart, damagePart, cdContent;
  Ref<TorvinBossCDItem> bossCDItem;
  Ref<Text> txtNum, txtBossName;
  Ref<DynamicInfinityListRenderer> damageList;
  Ref<TorvinBossDamageItem> myDamageItem;
  Ref<TopBossInfo> topBossInfo;
  // Empty until the mediator sets it on opening, so Frame tests it before the call. It captures
  // the mediator, which must therefore outlive the open view.
  std::function<void()> eachFrame;

  void Expand(bool on) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;
};

// Inside a line: when its bosses come back, or the damage ranking of the one being fought.
class TorvinBossBattleMediator : public WindowMediator<TorvinBossBattleView> {
 public:
  TorvinBossBattleMediator();

 private:
  static void AskForCountdowns();
  static bool IsFightingRankedBoss();

  void Show();
  void OnFrame();
  void RefreshPanel();
  void RefreshCountdowns();
  void RefreshDamage();
  void ShowBossBar(int uid);
  void ShowQuit(bool shown);
  void Close() { view.Close(); }
};

}  // namespace G
