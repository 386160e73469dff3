#pragma once

#include "features/games/small/SmallGameUnit.h"

namespace G {

class ItemCell;

// An ingredient. It sticks to the finger and jumps back when let go, unless the pool has taken it.
class MedicationGameItem : public Component {
 public:
  enum class State { Free, Taken };

  std::function<void()> onAnimFinish, onPointerDown;
  State state = State::Free;

  void playDisApearAnim();
  void setIcon(int itemId) const;

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  void OnPointerDown(Vector2 pointer);
  void reset();
  void move(Vector2 pointer) const;

  Ref<Image> page, img;  // its background and its icon
  Vector3 initPos;
};

// Five ingredients are dragged into a pool, which is then pounded. Starts by itself.
class MedicationGame : public SmallGameUnit {
 public:
  static constexpr char kTemplate[] = "UI/SmallGameView/MedicationGame";

  Ref<SceneNode> startPanel, endPanel;
  std::vector<Ref<MedicationGameItem>> listItem;
  Ref<SceneNode> pool, poolTop, poolHandle, poolBottom, poolMedicationHalf, poolMedicationFull;
  Ref<SceneNode> fingerTip, effectFinger, effectGreenParent, effectYellowParent;
  Ref<Button> btnClose, btnMask;
  Ref<Image> successTip;
  Ref<ItemCell> itemCellView;

  void showIcon(int itemId) const;  // in place of the medicine

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  static constexpr int kHalfFull = 2, kFull = 3, kIngredients = 5;

  bool checkItemCollidePool(const MedicationGameItem& item) const;
  void onItemAnimFinish();
  void playPoolAnim();
  void playPoolShakeAnim() const;
  void showIconPannel();
  void hideFinerEffect() const;

  int itemAnimFinishNum = 0;
};

}  // namespace G
