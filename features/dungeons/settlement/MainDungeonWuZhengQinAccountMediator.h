#pragma once

#include "features/dungeons/settlement/MainDungeonWuZhengQinAccountView.h"
#include "ui/Window.h"
#include "util/IdNumberVo.h"

namespace G {

// The settlement of a won activity dungeon. It has no buttons, and stays until the dungeon is left.
class MainDungeonWuZhengQinAccountMediator : public WindowMediator<MainDungeonWuZhengQinAccountView> {
 public:
  MainDungeonWuZhengQinAccountMediator();

 private:
  using Awards = List<Ptr<IdNumberVo>>;

  void ShowView(const Ptr<DungeonAccountData>& result, const Str& type);
  void ShowTodaysCount(int dungeonType);
  void ShowFigures(const Awards& awards);
  void showTianGangDiSha(const Awards& awards, int dungeonType);
  void Close();
  void OnHeroCreated();
};

}  // namespace G
