#pragma once

#include "ui/Window.h"

namespace G {

class ExtendImage;
class ItemCell;
struct ExperiencePo;

// A stage as an acupoint, or as its reward. A click opens its details.
class ExperienceTaskItem : public Component {
 public:
  Ref<ExtendImage> icon;
  Ref<ItemCell> itemCell;
  Ref<Image> mask, lock;
  Ref<SceneNode> effectRoot;
  Ref<Button> button;

  void setData(Row<ExperiencePo> po);
  void setIndex(int index);  // of its picture, which is turned as on a clock's face
  void setRotation(bool flag) { _isRotation = flag; }

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  Row<ExperiencePo> _po;
  int _index = 0;
  bool _isRotation = true;
};

struct ExperienceInfo : BaseUIView {
  static constexpr char kTemplate[] = "Template/Experience/ExperienceInfo";

  Ref<Button> btnClose;
  Ref<Text> txtTitle, txtPower, txtItemName, txtTips, txtWord;
  Ref<ItemCell> itemCell;
  std::vector<Ref<Text>> attrNames, attrValues;
  Ref<ExperienceTaskItem> xueWeiItem;

  void Fields(Binder& b) override;
};

// The pop-up that describes one stage.
class ExperienceInfoMediator : public WindowMediator<ExperienceInfo> {
 public:
  ExperienceInfoMediator();

 private:
  void ShowView(const List<int>& stageAndIcon);
  void CloseView() { view.Close(); }
  void UpdateView(Row<ExperiencePo> stage, int index);
  void ShowAttributes(const ExperiencePo& stage);
};

}  // namespace G
