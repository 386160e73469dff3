/*
 * Runs four toggles as one choice. Fields finds the toggles and labels, Bind gives them texts,
 * colours and a common group, and Choose sets one from code. Names, texts and widgets are matched
 * by index, which is also the Tab value, so their orders must agree.
 */
#include "features/bag/BagTabs.h"

#include "config/helpers/ColorUtil.h"
#include "engine/widgets/ToggleGroup.h"
#include "ui/Widgets.h"

namespace G {

void BagTabs::Fields(Binder& b, const std::string& path) {
  constexpr std::array kNames{"AllTab", "EquipmentTab", "ConsumeTab", "OtherTab"};
  b.Part(group_, path);
  for (int tab = 0; tab < kCount; ++tab) {
    b.Part(toggles.at(tab), Format("{0}/{1}", path, kNames.at(tab)));
    b.Part(labels_.at(tab), Format("{0}/{1}/{1}Text", path, kNames.at(tab)));
  }
}

void BagTabs::Bind(std::function<void(Tab)> chosen) const {
  constexpr std::array kTexts{19910019, 19910020, 19910021, 19910022};
  for (int tab = 0; tab < kCount; ++tab) {
    const auto paint = [label = labels_.at(tab)](bool on) {
      label->SetColor(ColorUtil::StringToColor(on ? "b6752f" : "cbc1de"));
    };
    Localize(labels_.at(tab), kTexts.at(tab));
    paint(false);
    toggles.at(tab)->SetGroup(group_);
    toggles.at(tab)->changed.Add([=](bool on) {
      paint(on);
      if (on) chosen(static_cast<Tab>(tab));
    });
  }
}

void BagTabs::Choose(int tab) const {
  // With all off first, SetOn is a real change, so the listeners also hear of a repeated choice.
  group_->SetAllOff();
  if (tab >= 0 && tab < kCount) toggles.at(tab)->SetOn(true);
}

}  // namespace G
