#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Something to be ticked, or to be pressed.
struct ChoiceRow : Component {
  Ref<Toggle> pick;
  Ref<Button> btnAct;
  Ref<Text> name, note, act;

  void ShowText(const std::string& title, const std::string& remark);
  void OfferPick(bool picked, std::function<void(bool)> onPick);
  void OfferAct(const std::string& label, std::function<void()> onPress);
  void Fields(Binder& b) override;
};

}  // namespace G
