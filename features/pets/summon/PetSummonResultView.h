#pragma once

#include "engine/motion/Tween.h"
#include "features/pets/PetSummon.h"
#include "ui/BaseUIView.h"

namespace engine {
class RenderTexture;
}

namespace G {

class ExtendImage;
class ItemCell;
class PetModelView;
struct Pet;

// The slot of one award.
class PetDrawItem : public Component {
 public:
  Ref<engine::FadeGroup> group;
  Ref<ItemCell> itemCell;
  Ref<Button> itemPet;
  Ref<ExtendImage> imgQuality, imgQualityHead, imgHead;
  Ref<Text> txtName;
  Ref<SceneNode> effectRoot;
  Ptr<Pet> pet;  // none for any other award

  void Abandon() { ++filling_; }
  void Conceal(int awardId, int count);
  // Once for each award: a flash, then it fades in. `next` runs when the next slot may begin.
  void Reveal(std::function<void()> next);
  void Finish();

 protected:
  void Fields(Binder& b) override;

 private:
  void FadeIn(std::function<void()> next);
  void SetLook(float alpha, float scale, bool takesTaps);
  void Later(std::string_view timer, float seconds, std::function<void()> act);

  int filling_ = 0;  // counts the awards, so that what an earlier one has left running comes to nothing
  bool revealed_ = false;
  engine::Tween tween1, tween2;
};

class PetSummonResultView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Pet/PetSummonResultView";

  Ref<SceneNode> GobjMask, panelItems, panelResult, panelPigStone, txtFree, glow;
  Ref<engine::FadeGroup> panelGetPet;
  std::vector<Ref<PetDrawItem>> petDrawItems;
  Ref<ExtendImage> imgPigStone, imgItem, imgQuality;
  Ref<Text> txtStoneNumber, txtOne, txtTen, txtItemCount, TxtTextBtnConfirm, txtName, txtDescribe;
  Ref<Button> btnAgain, btnCancel, btnConfirm, btnSkip;
  Ref<PetModelView> petModelView;

  void PlayCircle(PetSummonType type);
  void ShowSlots(bool shown);
  void PlayGlow();
  void Introduce(const Pet& pet);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Destroyed() override;

 private:
  // An effect starts over when its node is switched on.
  void Restart(const Ref<SceneNode>& effect);

  std::vector<Ref<SceneNode>> circleNodes_;
  Ref<TextureImage> RImgBg;
  Ref<engine::RenderTexture> _rtShowEffect;
  engine::Tween tweenGetPet;
};

}  // namespace G
