/*
 * Declares the window that presents a boss's entrance and the mediator that opens and closes it.
 * The view has two faces, one with parts that slide in and one with two skill places, and its
 * steps can be put off by a delay in milliseconds.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct NewMonsterPo;

// A boss's entrance: a banner with its name, or the card of its school.
class BossShowView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/Story/BossShowView";

  struct Skill {
    Ref<Image> icon;
    Ref<Text> name, des;
  };

  Ref<SceneNode> common, bossShowBg, stone, desNode, skillNode;
  Ref<Image> nameIcon, photo, clanName;
  Ref<Text> bossDesc, clanDes;
  std::array<Skill, 2> skills;

  void DoUIAnimation();

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static void SlideIn(const Ref<SceneNode>& node, Vector3 from, float toX);
  void AfterMilliseconds(int delay, std::function<void()> step);  // never, without a delay
  void PlayBanner();
  void DoDesAni() const;
  void DoNameAni() const;
  void PlayCard();
  void StoneUIDelay() const;
  void SetSkillDes() const;
  void CloseBossShow();

  // Kept by the view because the steps of the banner and the card take no boss as an argument.
  Row<NewMonsterPo> boss_;
};

class BossShowMediator : public WindowMediator<BossShowView> {
 public:
  BossShowMediator();

 private:
  void Show();
  void Close() { view.Close(); }
};

}  // namespace G
