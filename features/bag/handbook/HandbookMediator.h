/*
 * Declares a page that lists illustrated entries along with a level, experience and three bonuses.
 * The view and the list item hold references that their Fields functions take from a Binder, while
 * the mediator keeps a type and a level as its own state. Its constants set four columns and a row
 * height of 278.
 */
#pragma once

#include "features/bag/HandbookProxy.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

// Forward declarations are enough because these types appear here just inside Ref members and as a
// reference parameter; code that touches their members must include the definitions.
class CircleImage;
class CommonProgressBar;
class DynamicInfinityListRenderer;
class ExtendImage;
class Star;
struct HandbookPage;

// The texts of the three bonuses that a handbook shows.
struct HandbookBonusTexts {
  Ref<Text> txtAtk, txtDef, txtHp;

  void Fields(Binder& b, std::string_view pattern);        // {0} is "Atk", "Def" or "Hp"
  void Show(Row<IllustratedHandbookLevelPo> level) const;  // 0 for none
};

// The card of one entry.
struct HandbookItem : DynamicInfinityItem {
  Ref<ExtendImage> bg, nameBg, iconBg, imgQuality;
  Ref<CircleImage> icon;
  Ref<Text> txtTips, txtExp, txtName;
  Ref<Button> btnUpdate;
  Ref<Star> stars;

  void Fields(Binder& b) override;
  void OnRenderer() override;
  void ShowIcon(const IllustratedHandbookPo& row) const;
  void ShowFrames(int quality) const;
};

struct HandbookView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Handbook/HandbookView";

  Ref<CommonProgressBar> sliderExp;
  Ref<Button> btnPreview;
  Ref<Text> txtTips, txtLevel, txtExp;
  HandbookBonusTexts bonuses;
  Ref<Image> imgUpdate;
  Ref<ScrollView> scrollRect;
  Ref<SceneNode> lineRoot, line, PowerRoot, none;
  Ref<DynamicInfinityListRenderer> list;

  void Fields(Binder& b) override;
};

// The handbook page of the pet, mount and appearance windows.
class HandbookMediator : public WindowMediator<HandbookView>, public IDataModel {
 public:
  HandbookMediator();
  // Puts both numbers back to the 0 they start with, so no type or level outlives a reset.
  void Reset() override { _type = _level = 0; }

 private:
  static constexpr int kColumns = 4;
  static constexpr float kRowHeight = 278;

  void Show(const HandbookPage& shown);
  void Bind();
  void UpdateView(HandbookGrowth growth);
  void ShowLevel(int exp) const;
  void ShowEntries() const;
  void ShowSeparators(int rows) const;
  void ScrollToRow(int row, int rows) const;
  void PlayExpEffect() const;
  std::string Hint() const;

  int _type = 0, _level = 0;
};

}  // namespace G
