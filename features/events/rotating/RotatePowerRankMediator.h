#pragma once

#include "features/events/rotating/RotatePowerRankView.h"
#include "ui/Window.h"

namespace G {

// The rotating panel's page of a power ranking, whichever is chosen.
class RotatePowerRankMediator : public WindowMediator<RotatePowerRankView> {
 public:
  RotatePowerRankMediator();

 private:
  void Show(const Ref<SceneNode>& page, const Str& type);  // the page, and the kind as its type
  void Hide() { view.Adopt({}); }                          // the page stays with its panel
  void Update();
  void GoUpgrade() const;

  int _type = 0;
};

}  // namespace G
