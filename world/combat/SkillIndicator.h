#pragma once

#include "world/actions/ActionConfig.h"
#include "world/combat/SkillKey.h"

namespace G {

class CharacterWrap;
class SkillItem;

// Shows on the ground how far a skill reaches while its button is held, and a marker that the thumb aims with.
class SkillIndicator : public Object {
 public:
  explicit SkillIndicator(const Ref<SceneNode>& parent);

  bool hasCancle = false;  // the player has called the cast off

  void Update(Vector3 heroPosition);
  void OpenRangeIndicator(const SkillItem& skill);            // the marker comes with the first drag
  void DragIndicator(const SkillItem& skill, Vector2 thumb);  // from the button's centre, in its units
  void CancleIndicator();
  // Closes it. With `getInputPos` the aim becomes the hero's target.
  void GetTarget(CharacterWrap& hero, bool getInputPos);
  void Close(CharacterWrap& hero, const SkillItem& skill);  // unless it is another skill's
  void hideIndicator();
  bool Serves(const SkillItem& skill) const;  // or nobody

 private:
  using Kind = SkilllIndicatorType;

  struct Shape {
    Ref<SceneNode> node;  // none while it loads
    Vector3 scale = Vector3::One;
  };

  static constexpr Kind kRangeCircle = Kind::none;  // stands in the place of the marker that there isn't
  static constexpr char kTint[] = "_TintColor";

  Shape& ShapeOf(Kind kind) { return shapes_.at(static_cast<std::size_t>(kind)); }
  Ref<SceneNode> CurIndicator();  // none for the kinds without a marker
  bool LoadOk() const;
  void Arrive(Kind kind, const Ref<SceneNode>& effect);
  static void Hide(const Ref<SceneNode>& go);
  void SetScale(Kind kind, Vector3 scale);
  void SetCancelled(bool cancelled);

  static Vector3 MarkerScale(const SkillItem& skill, std::optional<float> length = {});  // of a strip
  Vector3 AimPoint();

  std::array<Shape, 4> shapes_;  // by kind
  Ref<Material> backgroundCircleMat;
  Color backgroundCircleOrigColor;
  bool show = false;
  std::optional<SkillKey> skill_;  // whose button is held
  Kind _curIndicatorType = Kind::none;
  Vector3 _offset;  // of the marker from the hero
};

}  // namespace G
