#include "features/mounts/HorseProxy.h"
#include "features/mounts/horse/HorseControlMediator.h"
#include "features/mounts/horse/HorseGradeMediator.h"
#include "features/mounts/horse/HorseMasterMediator.h"
#include "features/mounts/horse/HorseMediator.h"
#include "features/mounts/horse/HorseRows.h"
#include "features/mounts/horse/HorseSelectMediator.h"
#include "features/mounts/widgets/HorseShowModelView.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"

namespace G {

void RegisterMounts() {
  Provide<HorseControlMediator>();
  Provide<HorseGradeMediator>();
  Provide<HorseMasterAllMediator>();
  Provide<HorseMasterMediator>();
  Provide<HorseMediator>();
  Provide<HorsePanelMediator>();
  Provide<HorseProxy>();
  Provide<HorseSelectMediator>();

  Register<HorseControlView>("HorseControlView", {HorseControlView::kTemplate});
  Register<HorseGradeLoopItem>("HorseGradeLoopItem");
  Register<HorseGradeView>("HorseGradeView", {HorseGradeView::kTemplate});
  Register<HorseMasterAll>("HorseMasterAll", {HorseMasterAll::kTemplate});
  Register<HorseMasterItem>("HorseMasterItem");
  Register<HorseMasterLoopItem>("HorseMasterLoopItem");
  Register<HorseMasterView>("HorseMasterView", {HorseMasterView::kTemplate});
  Register<HorseModelView>("HorseModelView");
  Register<HorsePanelView>("HorsePanelView", {HorsePanelView::kTemplate});
  Register<HorseSelectLoopItem>("HorseSelectLoopItem");
  Register<HorseSelectView>("HorseSelectView", {HorseSelectView::kTemplate});
  Register<HorseShowModelView>("HorseShowModelView");
  Register<HorseStepRow>("HorseStepRow");
  Register<HorseView>("HorseView", {HorseView::kTemplate});

  RedPointChecker::Add(RedPointType::HORSE_SELECT, [] { return HorseProxy::Instance().CanHorseActive(); });
  RedPointChecker::Add(RedPointType::HORSE_SKILL, [] { return HorseProxy::Instance().CanHorseLvUp(); });
  RedPointChecker::Add(RedPointType::HORSE_MASTER, [] { return HorseProxy::Instance().CanHorseMaster(); });
  RedPointChecker::Add(RedPointType::HORSE_LEVELUP, [] { return HorseProxy::Instance().IsShowRedPointOfHorseGrade(); });
}

}  // namespace G
