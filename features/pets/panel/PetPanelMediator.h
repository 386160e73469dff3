#pragma once

#include "ui/Window.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabFrameView.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct PetSkillShown;

struct PetPanelView : TabFrameView {
  static constexpr char kTemplate[] = "Template/Pet/PetPanelView";

  Ref<SceneNode> petTipParent;

  void Fields(Binder& b) override;
};

// The window of the pets: four tabs, each with a page of another controller, and a place for the tip of a skill.
class PetPanelMediator : public WindowMediator<PetPanelView> {
 public:
  PetPanelMediator();

 private:
  struct Tab {
    int textId;
    bool (*isOpen)();
    int redPoint;
  };
  static const std::array<Tab, 4> kTabs;
  static const std::array<TabPage, 4> kPages;

  void Show(const std::optional<GlobalPanelEnum::PetPanelIndex>& page, const Str& pet);
  static void PrepareAttributePage(std::string_view function);
  static int GetNotLockPlayerPet(int selectedId);
  void BuildTabs();
  void OfferTabs();
  void Select(int tab);
  void showRed();
  void ShowPetTipView(const PetSkillShown& skill);
  void Close() { view.Close(); }
  void Closed() override;

  TabHost pages_;
  Window<BaseUIView> tip_;
};

}  // namespace G
