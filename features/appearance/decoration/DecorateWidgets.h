#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
struct DecorateAttributes;

// "Name, now, next".
struct DecorateAttItemView : Component {
  // On the page of all decorations, and on that of one kind.
  static constexpr char kOverTemplate[] = "Template/Decorate/AttrItem";
  static constexpr char kKindTemplate[] = "Template/Decorate/AttrItem1";
  Ref<Text> TxtName, TxtValue, TxtNextValue;
  Ref<SceneNode> GobjNext;

  void Set(const Str& name, int value, std::optional<int> next);
  // A row of that template for each attribute. They are paired by place; `next` may have fewer.
  static void Fill(const Ref<SceneNode>& grid, std::string_view rowTemplate, const DecorateAttributes& now,
                   const DecorateAttributes& next);
  void Fields(Binder& b) override;
};

// The essence that the player has.
struct DecorateMoney : Component {
  Ref<ExtendImage> EImgMoney;
  Ref<Text> TxtMoney;

  void Show();
  static void ShowIcon(const Ref<ExtendImage>& image);
  void Fields(Binder& b) override;
};

// Makes the toggle one of the group, and off. `choose` runs whenever it goes on.
void BindChoice(const Ref<Toggle>& toggle, const Ref<ToggleGroup>& group, std::function<void()> choose);

// The controller of a page that its host loads and keeps. It has the page only while that is shown.
template <class V>
class DecoratePageMediator : public WindowMediator<V> {
 protected:
  using WindowMediator<V>::WindowMediator;

  bool Take(const Ref<SceneNode>& page) { return !this->view && this->view.Adopt(page); }
  void Hide() {
    this->view.Node()->SetActive(false);
    this->view.Adopt({});
  }
};

// For the panels that lie over the overview, when they come and when they go.
void AnnounceDecoratePanel(bool shown);

}  // namespace G
