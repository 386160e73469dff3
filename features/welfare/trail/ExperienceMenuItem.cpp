/*
 * Draws one chapter of the experience trail. setContextId stores the chapter number and fills in
 * the name and the reward; setState compares that number with ExperienceProxy to choose the look.
 * Started reads the number for the picture, so setContextId has to come first. Fade switches some
 * of the same parts as setState, but without regard to the player's progress.
 */
#include "features/welfare/trail/ExperienceMenuItem.h"

#include "config/records/ExperiencePo.h"
#include "engine/motion/Tween.h"
#include "features/items/widgets/ItemCell.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/trail/TrailLooks.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"

namespace G {

void ExperienceMenuItem::Fields(Binder& b) {
  b.Part(bg, "Bg");
  b.Part(imgRole, "Role");
  b.Part(effectRoot, "effectRoot");
  b.Part(btn, "Button");
  b.Part(btnImage, "Button");
  b.Part(txtName, "NameText");
  b.Part(imageName, "NameImage");
  b.Part(txtStage, "StageText");
  b.Part(txtEnd, "EndText");
  b.Part(rewardItem, "ItemCell");
}

void ExperienceMenuItem::Started() {
  constexpr int kPictures = 8;
  // Eight pictures take turns: chapter 8 gets number 8, and chapter 9 gets (9 - 1) % 8 + 1 = 1.
  imgRole->SetSprite("ExperienceBg", Format("lilian_bg_1_1_{0}", (_contextId - 1) % kPictures + 1), true);
}

void ExperienceMenuItem::setContextId(int contextId) {
  _contextId = contextId;
  ShowPart(imageName, true);
  ShowPart(txtName, false);
  TrailLooks::ShowChapterName(imageName, contextId, true);
  const auto stages = ExperienceProxy::Instance().getContextExperience(contextId);
  if (!stages.empty()) TrailLooks::ShowReward(rewardItem, {}, stages.back()->reward);
}

void ExperienceMenuItem::setState() const {
  const auto& trail = ExperienceProxy::Instance();
  const bool passed = _contextId < trail.contextId, current = _contextId == trail.contextId;
  // Once the trail has ended, the current chapter counts as done too, although its number is not
  // below trail.contextId.
  const bool running = current && !trail.isExperienceEnd(), done = passed || (current && !running);
  ShowPart(bg, done);
  ShowPart(txtEnd, done);
  ShowPart(txtStage, running);
  UiEffect(effectRoot, passed ? "Q_Experience_03" : running ? "Q_Experience_02" : "Q_Experience_01");
}

void ExperienceMenuItem::Fade(bool in) const {
  for (const auto& image : {bg, Ref<Image>(imgRole), btnImage}) Tween::Fade(image, in ? 1 : 0, 0.5f);
  // Fading in turns on txtStage and txtEnd together, so setState has to follow to leave the right
  // one.
  for (const auto& part : std::initializer_list<Ref<Component>>{imageName, txtStage, txtEnd, rewardItem})
    ShowPart(part, in);
  effectRoot->SetActive(in);
  if (!in) ShowPart(txtName, false);
}

}  // namespace G
