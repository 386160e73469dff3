#pragma once

#include "features/guild/welfare/GuildSkill.h"
#include "ui/Window.h"

namespace G {

// The window in which a member studies the guild's skills, as far as the guild's level allows.
class GuildSkillMediator : public WindowMediator<GuildSkill> {
 public:
  GuildSkillMediator();

 private:
  void Show();
  void Close() { view.Close(); }
  void Init();
  void Update();
  void GuildRose();
  void Select(const Ref<GuildSkillItemCell>& cell);
  void ClickSkill();
  void ShowLocked(int openingLevel);
  void ShowOpen();
  void ShowCost();
  void RefreshRedPoint();
  void ClickLearn(int repeat) const;
  void PointChanged(int point);

  Row<InternalForcePo> selected_;  // not its cell, which shows another skill when the list scrolls
};

}  // namespace G
