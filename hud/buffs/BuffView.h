#pragma once

#include "util/Names.h"

namespace G {

struct BuffPo;
struct BufferVO;

// One icon of the row.
class BuffItemView : public Component {
 public:
  static constexpr char kTemplate[] = "UI/Buff/BuffItemTemplate";

  Ref<Image> icon;
  Ref<Button> button;

  // False, and logged, unless the row names its icon as "atlas/sprite".
  static bool ShowIcon(const Ref<Image>& image, const BuffPo& buff);
  void showBuffItem(const BufferVO& vo) const;

 protected:
  void Fields(Binder& b) override;
};

// The row of the player's buffs on the main screen.
class BuffView : public Component {
 public:
  std::function<void()> onBuffAddHandler;  // a click on any icon

  void showBuff(const List<Ptr<BufferVO>>& listBuff);

 protected:
  void Frame() override;
};

}  // namespace G
