#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
class Star;
struct PassiveSkillPo;
struct PetStar;

// The leader skill or the passive skill that a pet has at one star. With a button it opens the skill's tip.
class PetSkillItem : public Component {
 public:
  Ref<ExtendImage> icon;
  Ref<Text> txtName, txtTip, txtStar;  // each only in some templates, as are the next two
  Ref<Star> stars;
  Ref<Button> button;

  static Row<PassiveSkillPo> SkillOf(const PetStar& star, bool isLeader);
  // isNext: the skill of the next star, with what this star says of it.
  void SetSkill(const Ptr<PetStar>& star, bool isLeader, bool isNext = false);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void Describe(const Str& text);

  Ptr<PetStar> petStar;
  bool isLeader_ = false;
  int limitHeight = 55;  // of the description
  int fontSize_ = 0;     // that the template gives it
};

// Both skills of a star, below one node.
struct PetSkillPair {
  Ref<PetSkillItem> leader, passive;

  void Fields(Binder& b, const std::string& parent);
  void Show(const Ptr<PetStar>& star, bool isNext = false) const;
};

}  // namespace G
