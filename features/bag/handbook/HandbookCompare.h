#pragma once

#include "features/bag/handbook/HandbookMediator.h"

namespace G {

// A level of a handbook beside the next one.
struct HandbookCompareView : BaseUIView {
  struct Side {
    Ref<Text> txtLevel;  // not in every window
    Ref<Text> txtPower;
    HandbookBonusTexts bonuses;
  };

  Side cur, next;
  Ref<SceneNode> powerRoot;

  void Fields(Binder& b) override;
  void Compare(int type, int level) const;
};

struct HandbookLevelUpView : HandbookCompareView {
  static constexpr char kTemplate[] = "Template/Handbook/HandbookLevelUpView";

  Ref<Image> mask;

  void Fields(Binder& b) override;
};

struct HandbookPreviewView : HandbookCompareView {
  static constexpr char kTemplate[] = "Template/Handbook/HandbookPreviewView";

  Ref<Text> txtTips;
  Ref<Button> btnClose;

  void Fields(Binder& b) override;
};

// Shows what a new level has brought.
class HandbookLevelUpMediator : public WindowMediator<HandbookLevelUpView> {
 public:
  HandbookLevelUpMediator();

 private:
  void Show(const List<int>& typeAndLevel);
  void Close() { view.Close(); }
};

// Shows what the next level will bring.
class HandbookPreviewMediator : public WindowMediator<HandbookPreviewView> {
 public:
  HandbookPreviewMediator();

 private:
  void Show(const List<int>& typeAndLevel);
  void Close() { view.Close(); }
  static std::string Explanation(int type);
};

}  // namespace G
