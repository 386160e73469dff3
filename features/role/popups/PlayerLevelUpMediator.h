#pragma once

#include "features/role/widgets/PlayerLevelUpUIView.h"
#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace G {

// An effect in each corner of the screen.
struct NewLevelUpView : BaseUIView {
  static constexpr char kTemplate[] = "UI/PlayerLevelUpUI/NewLevelUpView";

  std::array<Ref<SceneNode>, 4> corners;

  void Fields(Binder& b) override;
  void playEffect() const;
};

// Announces a new level in a pop-up that fades by itself.
class PlayerLevelUpMediator : public WindowMediator<PlayerLevelUpUIView>, public IDataModel {
 public:
  PlayerLevelUpMediator();
  void Reset() override { PlayerLevelUpUIView::S_ISACTIVE = false; }

  void showNewLevelUpView();

 private:
  void Announce(int level);
  void Close();

  Window<NewLevelUpView> newLevelUpView;
};

}  // namespace G
