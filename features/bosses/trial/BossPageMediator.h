#pragma once

#include "features/bosses/trial/BossPageView.h"
#include "ui/Window.h"

namespace G {

// Base of the controllers of the pages: lists the bosses of one type and shows the one that is picked.
class BossPageMediator : public WindowMediator<BossPageView> {
 protected:
  using Bosses = std::vector<Row<MartialArtBossPo>>;

  BossPageMediator(std::string_view name, const NoteName<Ref<SceneNode>>& showName, BossType type);

  virtual void BindButtons() {}  // of a new view, besides the list and the fight button
  virtual void ShowView() = 0;
  virtual void SetInfo(int index) = 0;  // the current boss stands at that place of the list
  virtual void OnClickFightBtn() = 0;

  // Fills the list and shows one of it: that for which the window was opened, else the hardest unlocked one. Not for an
  // empty list.
  void ShowBosses(const Bosses& bosses, bool asFloors = false);
  static Row<MartialArtBossPo> Choice(const Bosses& bosses);

  Row<MartialArtBossPo> Boss() const;  // none before a list was filled
  Ptr<MartialArtBossVo> BossState() const;

  const BossType type_;

 private:
  void Show(const Ref<SceneNode>& page);
  void Pick(const Row<MartialArtBossPo>& boss, int index);
};

// With the page as its own class.
template <class V, class Base = BossPageMediator>
class BossPageOf : public Base {
 protected:
  using Base::Base;
  V& Page() const { return dynamic_cast<V&>(*this->view); }
};

}  // namespace G
