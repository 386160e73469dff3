#pragma once

#include "features/martial/study/UnderstandPanel.h"
#include "hud/unlock/Window_ID.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

// A window for understanding alone, with books of the player's choice. Without an art that has a star it points to
// where arts are placed.
struct UnderstandPage : BaseUIView {
  Ref<SceneNode> goGoto, effectRoot;
  Ref<Button> btnClose, btnGoto;
  Ref<Text> txtGoto;

  void Fields(Binder& b) override;
  void Enabled() override;
  virtual UnderstandPanel& Section() const = 0;
  void ShowArt();

  // The strip of arts from which the player picks one.
  virtual void BindStrip(std::function<void()> chosen) = 0;  // and picks the first
  virtual PlacedArt Chosen() const = 0;
  virtual void RefreshStrip() = 0;
  virtual void RefreshMeans() {}    // what the player has to pay with
  virtual void RefreshMasters() {}  // how far the ladders are climbed
};

class UnderstandPageMediator : public WindowMediator<UnderstandPage> {
 protected:
  struct Way {
    NoteName<Ref<SceneNode>> show;
    NoteName<> close;
    Window_ID assembly;  // where its arts are placed
    void (*refreshRedPoint)();
  };

  UnderstandPageMediator(std::string_view name, const Way& way);
  void RefreshArts();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void Close() { view.Close(); }
  void RefreshView();
  void SlotsChanged();
  void PointsChanged();
  void MaterialChanged();
  void RefreshCells() { view->Section().RefreshCells(); }

  const Way way_;
};

}  // namespace G
