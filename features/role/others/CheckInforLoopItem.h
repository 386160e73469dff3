#pragma once

#include "features/martial/widgets/WuXueFrameMgr.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
struct CheckInforItem;

// A martial art, pet, mount or look of the viewed role.
class CheckInforLoopItem : public LoopItem {
 public:
  Ref<Image> background, icon;
  Ref<Text> txtState;
  std::vector<Ref<ExtendImage>> stars;

  void SetData(const CheckInforItem& item);
  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;

 private:
  static std::string_view StateOf(const CheckInforItem& item);
  void ShowPicture(const CheckInforItem& item) const;

  WuXueFrames listImgQuailty;
};

}  // namespace G
