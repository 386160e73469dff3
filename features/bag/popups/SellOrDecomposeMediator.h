#pragma once

#include "config/define/CommonEnum.h"
#include "features/items/ItemVO.h"
#include "ui/Window.h"

namespace G {

struct SellOrDecomposeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/BagPack/SellOrDecomposeView";

  struct Column {
    Ref<Text> title, hint, switchName, buttonName;
    Ref<Button> button;
    Ref<SceneNode> switchParent, indicator;
    bool isAuto = false;  // as the switch shows
  };

  std::array<Column, 3> columns;  // by `SellOrDecomposeType`
  Ref<Button> CloseBtn;
  Ref<Text> Info, priceName, SellPrice;
  Ref<SceneNode> sliderSwitch;

  void Fields(Binder& b) override;
};

// Sells all white equipment of the bag, or breaks all green or blue, now or from now on.
class SellOrDecomposeMediator : public WindowMediator<SellOrDecomposeView> {
 public:
  SellOrDecomposeMediator();

 private:
  using Kind = CommonEnum::SellOrDecomposeType;
  static constexpr std::array kKinds{Kind::White, Kind::Green, Kind::Blue};

  void ShowView();
  void Init(Kind kind) const;
  void ShowSwitch(Kind kind) const;
  void OnBagChanged();
  void OnSwitched();
  static bool IsAuto(Kind kind);
  static void Clear(Kind kind);
  static int QualityOf(Kind kind) { return static_cast<int>(kind) + 1; }
  static std::vector<Ptr<ItemVO>> PiecesOf(Kind kind);
  static bool HasAny(Kind kind);
  static int getSellPrice();
};

}  // namespace G
