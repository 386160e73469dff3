#pragma once

#include "engine/widgets/Image.h"
#include "ui/tabs/TabStrip.h"

namespace G {

// Makes the nodes of one strip. Windows find them by their names.
class TabStripBuilder {
 public:
  explicit TabStripBuilder(Ptr<TabStripData> data) : cwd_(std::move(data)), data_(*cwd_) {}
  Ref<SceneNode> Build();

  // Both kinds of strips and the buttons put their pictures together with these. A picture of size zero is as large
  // as its sprite.
  static Ref<ExtendImage> CreateCommonImageNew(Image::Type type, std::string_view atlas, std::string_view sprite,
                                               Vector2 size);
  static Ref<ExtendImage> CreateCommonImage(Image::Type type, std::string_view atlas, std::string_view sprite,
                                            Vector2 size, bool needEnable = true);

 private:
  Ref<ExtendImage> AddImage(std::string_view name, const Ref<SceneNode>& parent, std::string_view atlas,
                            std::string_view sprite, Vector2 size = {});
  void MakeGrid(const Ref<SceneNode>& root, const Ref<SceneNode>& gridNode, int count);
  void MakeScroll(const Ref<SceneNode>& root, const Ref<SceneNode>& gridNode);
  void MakeTab(const Ref<SceneNode>& gridNode, int i, int count);
  std::string TabName(int i) const;
  void MakeBackground(const Ref<SceneNode>& tab, int i);
  void MakeIcons(const Ref<SceneNode>& tab, int i);
  void MakeLabel(const Ref<SceneNode>& tab, int i);
  void MakeRedPoint(const Ref<SceneNode>& tab, int i, int count);
  void MakeDots(const Ref<SceneNode>& tab, bool last);

  const Ptr<TabStripData> cwd_;
  TabStripData& data_;
  Vector2 size_;  // of the last picture: the older strips make their cells as large
};

}  // namespace G
