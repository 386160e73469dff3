#pragma once

#include "features/role/panel/TitleView.h"
#include "ui/Window.h"

namespace G {

// The page of titles: those owned or those of one category, and the one that is worn.
class TitleViewMediator : public WindowMediator<TitleView> {
 public:
  TitleViewMediator();

 private:
  static constexpr int kOwned = 0;  // in place of a category

  void Show(const Ref<SceneNode>& page);
  void Bind();
  void Select(int category);
  bool ListTitles();  // false when there are none
  void ShowWorn();
  void Refresh();
  void ShowOwnedButton(int chosen);

  int category_ = kOwned;
};

}  // namespace G
