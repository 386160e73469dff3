/*
 * Leads the player through the making of a role, from picking a career to sending the wish to
 * create it. A toggle calls Choose, which checks the career and starts a chain of callbacks:
 * LoadStage, StageLoaded, ModelLoaded, then ShowOff after the weapon step. These steps read
 * _curCareerPo, so Choose refuses another career while IsLoadingAModelResouce is set. The blocker
 * and the loading indicator go up in LoadStage and are taken down further along the chain, also
 * when the model is missing.
 */
#include "login/roles/CreateRoleViewMediator.h"

#include "boot/BootNotes.h"
#include "boot/GameFsm.h"
#include "config/StaticGroup.h"
#include "config/records/CareerPo.h"
#include "config/records/SchoolPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/PointerTrigger.h"
#include "engine/device/Input.h"
#include "engine/motion/Animator.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/widgets/TextInput.h"
#include "login/AccountVO.h"
#include "login/LoginNotes.h"
#include "login/OwnNotes.h"
#include "login/UserPo.h"
#include "login/roles/Hero_Create.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/helpers/Util_NAD.h"
#include "ui/input/HotKey.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

CreateRoleViewMediator::CreateRoleViewMediator() : WindowMediator("CreateRoleViewMediator") {
  On(NotificationConstant::CREATEROLEVIEW_OPEN, &CreateRoleViewMediator::Open);
  On(NotificationConstant::ENTER_SELECT_OR_CREATE_ROLE_UI, &CreateRoleViewMediator::Close);
  On(NotificationConstant::USER_CREATE_OR_VERIFY_SUCCESS, &CreateRoleViewMediator::KeepAccount);
  On(NotificationConstant::USER_CREATE_CLEARSCENE, &CreateRoleViewMediator::ClearScene);
}

void CreateRoleViewMediator::Open() {
  view.Open({.path = CreateRoleView::kTemplate}, [this](CreateRoleView& v, bool fresh) {
    // Handlers are added to a new view only; on one that is reused they would otherwise pile up.
    if (fresh) Bind(v);
    // This and the flag are reset before the toggles move: Choose, called by the first toggle,
    // would otherwise return early for the same career or for a load that never ended.
    _curCareerPo = {};
    IsLoadingAModelResouce = false;  // a logout may have cut the last load short
    // All off first, so that switching the first one on counts as a change and reaches Choose.
    for (const auto& career : v.careers) career->toggle->SetOn(false);
    v.careers.front()->toggle->SetOn(true);
    GameFsm::SendEvent(RefTo(this), GameFsm::SHOW_CREATE_ROLE);
  });
}

void CreateRoleViewMediator::ClearScene() {
  DebugUtil::log("清理场景！！", DebugUtil::INFO);
  Destroy(stage.model);
  Destroy(UIManager::rootCanvas()->Node().Parent()->Find("Login_3D(Clone)"));
}

void CreateRoleViewMediator::Bind(CreateRoleView& v) {
  for (int id = 1; const auto& career : v.careers) {
    career->toggle->changed.Add([this, id = id++](bool on) {
      if (on) Choose(id);
    });
  }
  Click(v.btnBack, [this] { Back(); });
  Click(v.btnRandomName, [] {});  // only sounds: the server names the role
  Click(v.btnCreate, [this] { Create(); });
  HotKey::AddEnter(v.btnCreate);
  Click(v.schools.at(0), [this] { ShowSchool(0); });
  Click(v.schools.at(1), [this] { ShowSchool(1); });
  Click(v.schools.at(2), [] { Tip(21800823); });
  v.nameField->selected.Add([this] { view->SetTyping(true); });
  v.nameField->deselected.Add([this] { LeaveNameField(); });
  BindTaps(*v.tapArea);
}

void CreateRoleViewMediator::Choose(int careerId) {
  if (IsLoadingAModelResouce) return;
  // Marked before the checks, so the return from a closed career works: with 2 shown and 5 closed,
  // Choose(5) marks 5, FallBack switches toggle 2 on, and Choose(2) moves the mark back and stops
  // at the next line without loading again.
  view->Mark(careerId);
  if (_curCareerPo && _curCareerPo->id == careerId) return;
  const auto career = Find<CareerPo>(careerId);
  if (!career || career->isOpen == 0) {
    Tip(21800826);
    return FallBack();
  }
  _curCareerPo = career;
  LoadStage();
}

// To the career that was chosen before, or at the opening to the first that can be.
void CreateRoleViewMediator::FallBack() {
  for (int id = 1; id <= std::ssize(view->careers); ++id) {
    const auto career = Find<CareerPo>(id);
    const bool fits = _curCareerPo ? career == _curCareerPo : career && career->isOpen != 0;
    if (fits) return At1(view->careers, id)->toggle->SetOn(true);
  }
  // No career fits, so no load will follow that could take the indicator and the blocker away.
  ActivityIndicator::HideActivityIndicatorView();
  Unblock();
}

// In the order of the table. The buttons' texts and ShowSchool both index this list, so a button's
// text and its tips belong to the same school.
std::vector<Row<SchoolPo>> CreateRoleViewMediator::Schools() const {
  std::vector<Row<SchoolPo>> schools;
  for (const auto& school : All<SchoolPo>()) {
    if (_curCareerPo && school->career == _curCareerPo->id) schools.push_back(school);
  }
  return schools;
}

void CreateRoleViewMediator::ShowSchool(int place) {
  const auto schools = Schools();
  if (place >= std::ssize(schools)) return DebugUtil::log("没有这个职业的流派技能", DebugUtil::INFO);
  view->ShowSchool(*schools.at(place));
}

// The panel moves away under the finger, so a press on its button would never become a click.
void CreateRoleViewMediator::LeaveNameField() {
  if (!view) return;
  // Must come before SetTyping(false), which moves the button away from where it was pressed.
  if (view->btnCreate->Node().Rect()->Contains(Input::Pointer(), UIManager::uiCamera().Get())) Create();
  view->SetTyping(false);
}

void CreateRoleViewMediator::Create() {
  constexpr int kUsualFace = 1111;
  if (!_curCareerPo) return Tip(21800826);
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  // The account comes from KeepAccount, so USER_CREATE_OR_VERIFY_SUCCESS has to arrive before
  // this. Career id and sex are sent as single bytes and must fit 0 to 255.
  SendNotification(NotificationConstant::CREATE_ROLE,
                   New<CreateRoleDataVO>(CreateRoleDataVO{.userId = _userPo->id,
                                                          .clan = static_cast<std::uint8_t>(_curCareerPo->id),
                                                          .gender = static_cast<std::uint8_t>(_curCareerPo->sex),
                                                          .faceId = kUsualFace}));
}

void CreateRoleViewMediator::Back() {
  _curCareerPo = {};
  ClearScene();
  view.Close();
  SendNotification(NotificationConstant::CREATEROLEVIEW_BACK);
}

void CreateRoleViewMediator::LoadStage() {
  // By career id, counted from 1: career 1 stands in scene 2105, career 3 in 2104 and career 6 in
  // 2101.
  static constexpr std::array kScenes = {"2105", "2106", "2104", "2103", "2102", "2101"};
  IsLoadingAModelResouce = true;
  view->blocker->SetActive(true);
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  stage.Load(At1(kScenes, _curCareerPo->id), WhenAlive(view, [this] { StageLoaded(); }));
}

void CreateRoleViewMediator::StageLoaded() {
  Surroundings::ambient = Surroundings::Ambient::Flat;
  Surroundings::ambientColor = {0.64149f, 0.683161f, 0.7720588f, 1};
  view->ShowCareer(*_curCareerPo, Schools());
  if (const auto& point = stage.StandPoint()) {
    point->SetActive(true);
    stage.CastShadow(point->Transform().Position());
  }
  stage.LoadModel(text::Int(_curCareerPo->createModel, 0), view, [this] { ModelLoaded(); });
}

// A career whose model or weapon can't be shown can still be chosen.
void CreateRoleViewMediator::ModelLoaded() {
  ActivityIndicator::HideActivityIndicatorView();
  IsLoadingAModelResouce = false;
  const auto model = stage.model;
  if (!model) return Unblock();
  if (!model->Get<Hero_Create>()) model->Add<Hero_Create>()->InitList(_curCareerPo->id);
  model->Transform().SetPosition({100, 0, 0});  // out of sight until it is armed
  const auto armed = WhenAlive(view, [this] { ShowOff(); });
  // The same callback serves both outcomes, so a weapon that fails to bind doesn't keep the window
  // blocked.
  Util_NAD::bindWeapon(model, _curCareerPo->defaultWeapon, armed, armed);
}

void CreateRoleViewMediator::ShowOff() {
  // Comes first, so that the early returns below leave a usable window.
  Unblock();
  if (const auto& point = stage.StandPoint()) {
    stage.model->Transform().SetPosition(point->Transform().Position());
    stage.model->Transform().SetRotation(point->Transform().Rotation());
  }
  const auto animator = stage.model->Get<Animator>();
  if (!animator) return DebugUtil::log("物体没有状态机！", DebugUtil::INFO);
  animator->alwaysAnimate = true;
  const std::string path = Format("Animator/CreateRole/CreateRole_{0}", _curCareerPo->id);
  const auto controller = ResourcesMgr::Load<AnimatorController>(path);
  if (!controller) return DebugUtil::log("Animator没有加载到！" + path, DebugUtil::INFO);
  animator->controller = controller;
  // PlayShow starts only from Idle, so this has to be played before it.
  animator->Play("Idle");
  view->StartRoutine(PlayShow(animator, 1));
}

void CreateRoleViewMediator::Unblock() {
  view->blocker->SetActive(false);
  SendNotification(NotificationConstant::CLOSE_LOADING_SCENE_VIEW);
}

// A trigger changes no state by itself, so the way to the show and back is played here.
Routine CreateRoleViewMediator::PlayShow(Ref<Animator> animator, float delay) {
  co_await Seconds(delay);
  // The model may have been destroyed during the delay. A state other than Idle, such as a running
  // show, is left alone, so repeated taps don't restart it.
  if (!animator || animator->State().name != "Idle") co_return;
  animator->SetTrigger("IsShow");
  animator->Play("IsShow");
  // Applies Play at once; without it the length read next could still be that of Idle.
  animator->Advance(0);
  co_await Seconds(animator->State().length);
  if (animator) animator->Play("Idle");
}

void CreateRoleViewMediator::BindTaps(SceneNode& area) {
  const auto press = [this](const PointerData& pointer) { _dragPos = pointer.position; };
  const auto release = [this](const PointerData& pointer) {
    const Vector2 moved = pointer.position - _dragPos;
    // Less than one unit on both axes is a tap: (0.4, -0.9) plays the show, (3, 0) does not.
    const bool tapped = std::abs(moved.x) < 1 && std::abs(moved.y) < 1;
    if (tapped && stage.model) view->StartRoutine(PlayShow(stage.model->Get<Animator>(), 0));
  };
  area.GetOrAdd<PointerTrigger>()->entries = {{PointerKind::Down, press}, {PointerKind::Up, release}};
}

}  // namespace G
