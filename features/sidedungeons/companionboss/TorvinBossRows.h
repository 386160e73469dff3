#pragma once

#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class ExtendImage;
struct TorvinRewardPo;

// A boss that counts down to its return.
class TorvinBossCountdown : public ExScriptlet {
 public:
  Ref<Text> txtName, txtCD;

  virtual void Show(const Row<TorvinRewardPo>& po);
  void UpdatePerSecond() override { Refresh(); }

 protected:
  void Fields(Binder& b) override;
  virtual void Refresh();

  int SecondsLeft() const;

  Row<TorvinRewardPo> _po;
};

// On the map of a line.
class TorvinBossItem : public TorvinBossCountdown {
 public:
  Ref<Toggle> toggle;
  Ref<ExtendImage> icon;

  void Show(const Row<TorvinRewardPo>& po) override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

// In the battle panel.
class TorvinBossCDItem : public TorvinBossCountdown {
 public:
  Ref<Button> btnGo;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Refresh() override;
};

// A line of the damage ranking. Its data is its place in the model's list, from 0.
class TorvinBossDamageItem : public DynamicInfinityItem {
 public:
  Ref<Text> txtIndex, txtName, txtDamage;

  void OnRenderer() override { Show(GetData<int>()); }
  void Show(int index) const;

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
