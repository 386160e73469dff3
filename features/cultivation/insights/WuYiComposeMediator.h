#pragma once

#include "features/cultivation/insights/WuYiComposeView.h"
#include "ui/Window.h"

namespace G {

struct IdNumberVo;

// The page that makes an insight out of an item and up to two others.
class WuYiComposeMediator : public WindowMediator<WuYiComposeView> {
 public:
  WuYiComposeMediator();
  void HideView() { view.Close(); }

 private:
  using Insight = WuYiProxy::Insight;

  void ShowView(const Ref<SceneNode>& page);
  void Bind();
  static WuYiProxy::Recipe TakeFirstRecipe();
  void OnSelectTab(const WuYiComposeTab& entry);
  void SetInfo(bool scroll);
  std::vector<Ptr<WuYiComposeTab>> Tabs() const;

  void ShowWuYiInfo();
  bool SetMaterialIcon(int slot);  // whether the player has enough of it
  int GetReturnItemNum() const;
  IdNumberVo MaterialOf(int slot) const;  // zeros where the recipe has none
  static WuYiProxy::Insights GetWuShuList(int itemId);
  WuYiProxy::Insights CandidatesFor(int slot) const;

  void OnClickMaterial(int slot);
  void Chosen(const Insight& insight);
  void OnClickCompos() const;
  void Composed(int itemId);

  WuYiProxy::Recipe recipe;  // its type is the open one
  bool isExpand = true;
  std::array<Insight, WuYiComposeView::kMaterials> choices;
  int materialIndex = 1;  // the slot for which the player chooses
};

}  // namespace G
