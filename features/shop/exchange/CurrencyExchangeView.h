#pragma once

#include "features/shop/CurrencyExchangeProxy.h"
#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;
class RepeatPressEventTrigger;

// Active: the player came to exchange. Passive: a purchase is short of the currency.
enum class ExchangeMode { ActiveSilver, ActiveGold, PassiveSilver, PassiveGold };

class CurrencyExchangeView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/CurrencyExchangeView/CurrencyExchangeView";

  // An amount below the picture of its currency.
  struct Figure {
    Ref<ExtendImage> icon;
    Ref<Text> count;

    void Fields(Binder& b, const std::string& path);
    void Show(int pointId, const std::string& amount) const;
  };
  struct ActivePanel {
    Ref<Text> info, count;
    Ref<RepeatPressEventTrigger> minus, plus;
    Ref<Button> countField;
    Figure paid, received;

    void Fields(Binder& b, const std::string& root);
  };
  struct PassivePanel {
    Ref<Toggle> automatic;
    Ref<Text> automaticLabel, lackLabel, heldLabel, title, titleInfo;
    Figure lack, heldGold, needGold;

    void Fields(Binder& b, const std::string& root);
  };
  struct TextButton {
    Ref<Button> button;
    Ref<Text> text;

    void Show(int textId) const;  // 0 hides it
  };

  Ref<Button> btnClose;
  Ref<SceneNode> keyBoard;
  TextButton exchange, useGoldIngot, useGold;
  ActivePanel activeSilver, activeGold;
  PassivePanel passiveSilver, passiveGold;

  Ref<ToggleGroup> choiceGroup;
  std::array<Ref<Toggle>, 2> choices;  // of what pays for copper
  Ref<Slider> exchangeNumSlider;
  Ref<Text> sliderMax;
  Figure heldSilver, needSilver;  // of the passive silver panel

  void ShowMode(ExchangeMode mode);
  void ShowCopperOffer(ExchangeType type, int count, int held) const;
  void ShowGoldOffer(int count, int held) const;
  void ShowCopperLack(int lack, int silverNeeded, int goldNeeded) const;
  void ShowSilverLack(int lack, int needed, int held) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static std::string Priced(int count, int held, std::string_view enough = "17334b");

  std::array<Ref<SceneNode>, 4> panels_;  // by mode
  std::array<Ref<Text>, 2> choiceLabels_;
  Ref<SceneNode> remaining_;  // what pays for the first choice
  std::array<Figure, 2> remainingFigures_;
  std::array<Ref<Text>, 2> remainingLabels_;
  Ref<Text> boundInfo_, currentLabel_;
  Figure current_;
};

}  // namespace G
