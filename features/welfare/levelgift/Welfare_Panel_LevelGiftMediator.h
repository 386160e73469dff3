#pragma once

#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemCell;

struct Welfare_Panel_LevelGiftItem : DynamicInfinityItem {
  Ref<Text> LevelText, weiDaDao;
  Ref<SceneNode> iconFather;
  Ref<Button> lingQuBtn;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct Welfare_Panel_LevelGift : BaseUIView {
  static constexpr char kTemplate[] = "UI/Welfare/Welfare_Panel_LevelGift";

  Ref<DynamicInfinityListRenderer> list;
  Ref<ItemCell> icon;
  Ref<Text> equipText;

  void Fields(Binder& b) override;
};

// The page of the level gifts. As the track is switched off, the start doesn't make one.
class Welfare_Panel_LevelGiftMediator : public WindowMediator<Welfare_Panel_LevelGift> {
 public:
  Welfare_Panel_LevelGiftMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Refresh();
  void ShowShowcase();
  void Take(int id);
};

}  // namespace G
