#pragma once

#include "ui/Window.h"

namespace G {

class ItemIconCell;
struct WordCollectPo;

// A set of words and its reward.
struct WordCollectItem : Component {
  Ref<ItemIconCell> reward;
  Ref<Text> texCount;
  Ref<Button> btnExchange;
  Ref<SceneNode> effectRoot, usedUp;
  std::vector<Ref<ItemIconCell>> itemList;
  std::vector<Ref<Text>> costs;  // one under each icon
  Row<WordCollectPo> po;

  void Fields(Binder& b) override;
  void UpdateItem(Row<WordCollectPo> row, int exchanged);
  void ShowCosts() const;
  void PlayEffect() const;
};

struct WordCollectView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Collect/WordCollectView";

  Ref<Text> texEndTimer;
  Ref<SceneNode> itemGroup;
  Ref<WordCollectItem> item;

  void Fields(Binder& b) override;
};

// The collect hub's page of the word collection.
class WordCollectMediator : public WindowMediator<WordCollectView> {
 public:
  WordCollectMediator();

 private:
  void ShowView(const Ref<SceneNode>& panel);
  void HideView() { view.Close(); }
  void SetInfo();
  bool ShowTimeLeft();  // false when it is up
  static void OnExchange(const WordCollectPo& po);
};

}  // namespace G
