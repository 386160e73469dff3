#pragma once

#include "ui/CanvasLayerOption.h"
#include "util/Cell.h"
#include "util/Names.h"

namespace G {

class DazzleShowModelView;
struct FirstChargeRewardPo;
class RoleShowModelView;

// Shows off the main item of a first-recharge reward: as a picture, on the player's model, in a film or as a title.
// A group of parts that the window and the main screen's tip both have.
class RewardShowcase {
 public:
  static constexpr char kAtlas[] = "NewFirstRecharge";

  Ref<RoleShowModelView> role;
  Ref<DazzleShowModelView> dazzle;
  Ref<Image> picture;
  Ref<Text> pictureName;  // not in every template
  Ref<SceneNode> background, video;
  Ref<SceneNode> title, titleEffect;
  Ref<Text> titleText;
  Ref<Image> titleIcon;

  // The parts lie under `root`, which is empty or ends in "/"; `model` is a path from there.
  void Fields(Binder& b, const std::string& root, const char* model);
  void InitModels() const;
  void PlayBackground(CanvasLayerOption layer) const;
  // The model wears the hero's face, and the hero's clothes unless the reward has some.
  void Show(const FirstChargeRewardPo& po) const;

 private:
  enum class Kind { Picture, Model, Video, Title };
  struct Outfit {
    int bodyDress = 0, dazzleResource = 0;
  };

  static Outfit OutfitAmong(Cell rewards);
  void ShowPicture(const FirstChargeRewardPo& po, std::string_view sprite) const;
  void ShowModel(const FirstChargeRewardPo& po) const;
  void ShowTitle(Cell rewards) const;
};

}  // namespace G
