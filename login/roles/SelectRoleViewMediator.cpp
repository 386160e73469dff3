/*
 * Runs the choice of a role as a chain of callbacks. Show loads the scene, opens the window and
 * turns on the first toggle, which leads to Select. From there the way goes through Dress and
 * Animate to StandReady, or straight to StandReady when the model can't be loaded. SetLoading
 * locks the slots in Select, and StandReady unlocks them, so a path that loads a model has to end
 * there. CurRole is set in Select before the later steps read it. A deletion comes back through
 * Remove, which starts again at Show or goes on to the creation of a role.
 */
#include "login/roles/SelectRoleViewMediator.h"

#include "boot/BootNotes.h"
#include "boot/GameFsm.h"
#include "config/StaticGroup.h"
#include "config/records/CareerPo.h"
#include "engine/canvas/PointerTrigger.h"
#include "engine/motion/Animator.h"
#include "engine/space/Records.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/games/QuestionnaireProxy.h"
#include "features/role/NewClanType.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "login/LoginNotes.h"
#include "login/OwnNotes.h"
#include "login/UserProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/helpers/Util_NAD.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/input/ClickWithSound.h"
#include "ui/input/HotKey.h"
#include "ui/widgets/Slider_Nad.h"
#include "world/characters/CharacterMgr.h"
#include "world/effects/Shadows.h"

namespace G {

SelectRoleViewMediator::SelectRoleViewMediator() : WindowMediator("SelectRoleViewMediator") {
  On(NotificationConstant::ENTER_SELECT_OR_CREATE_ROLE_UI, &SelectRoleViewMediator::Show);
  On(NotificationConstant::CREATEROLEVIEW_BACK, &SelectRoleViewMediator::BackFromCreation);
  On(NotificationConstant::SELECTROLEVIEW_DELETE, &SelectRoleViewMediator::Remove);
  On(NotificationConstant::MAIN_UI_READY, &SelectRoleViewMediator::Hide);
}

// Returns a copy of the list, empty without an account. The roles in it are shared with the
// account, but erasing from the account's list doesn't disturb a caller that still holds its copy.
std::vector<Ptr<RoleBriefVO>> SelectRoleViewMediator::Roles() {
  const auto account = Facade::Proxy<UserProxy>()->userPo;
  return account ? account->listRoleBriefVo : std::vector<Ptr<RoleBriefVO>>();
}

void SelectRoleViewMediator::Show() {
  entering_ = false;
  stage.Load("2100", [this] {
    stage.ShowCamera(true);
    Surroundings::ambient = Surroundings::Ambient::Sky;
    view.Open({.path = SelectRoleView::kTemplate}, [this](SelectRoleView& v, bool fresh) {
      if (!SoundUtil::IsPlayLoginSound()) SoundUtil::playUISound(SoundUtil::ui_sound_login, -1);
      // A window that is opened again keeps its listeners. Binding it twice would run Select twice
      // for one tap.
      if (fresh) Bind(v);
      v.blocker->SetActive(false);
      v.bar->Node().SetActive(false);
      UserProxy::isSelectRole = false;
      // With the toggles off first, turning on the first one is a change even if it was on before,
      // and it is this change that calls Select(0). Bind has to come earlier for the same reason.
      for (const auto& slot : v.slots) slot->toggle->SetOn(false);
      v.slots.front()->toggle->SetOn(true);  // an account without roles goes on to make one
    });
  });
}

void SelectRoleViewMediator::BackFromCreation() {
  // Without a role, Show would lead straight back to the creation that the player has just left.
  if (Roles().empty()) return Facade::Proxy<UserProxy>()->UserLogout();
  Show();
}

// The role leaves the list even when the player has left the screen before the server's answer.
void SelectRoleViewMediator::Remove(std::int64_t roleId) {
  const auto remove = [this, roleId] {
    // The account is looked up when the delay is over, as it may be gone or replaced by then.
    const auto account = Facade::Proxy<UserProxy>()->userPo;
    if (account) std::erase_if(account->listRoleBriefVo, [&](const auto& role) { return role->roleId == roleId; });
    // Once Enter has begun, a reload of the scene would cut into the login, so the list changes
    // and the screen stays.
    if (!view || entering_) return;
    if (Roles().empty()) return GoToCreation();
    Show();
  };
  RenderTextureKit::GetInstance()->DoDelayAction(remove, 0.1f);
}

void SelectRoleViewMediator::Bind(SelectRoleView& v) {
  for (int i = 0; i < std::ssize(v.slots); ++i) {
    v.slots.at(i)->toggle->changed.Add([this, i](bool on) {
      // A toggle also reports when it goes off, which here means that another one has been chosen.
      if (on) Select(i);
    });
  }
  ClickWithSound(v.btnEnter, SoundUtil::ui_sound_enter, [this] { Enter(); });
  HotKey::AddEnter(v.btnEnter);
  v.bar->onEndDrag = [this](const PointerData&) { ReleaseBar(); };
  const auto turn = [this](const PointerData& pointer) {
    // At a rate of 1, a drag with a delta.x of 30 turns the model by -30 degrees about the upright
    // axis.
    if (stage.model) stage.model->Transform().Turn(Vector3::Up, -pointer.delta.x * view->RotationRate);
  };
  v.dragArea->GetOrAdd<PointerTrigger>()->entries = {{PointerKind::Drag, turn}};
}

void SelectRoleViewMediator::Select(int slot) {
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  const auto roles = Roles();
  // The roles fill the slots from the front. With two roles, slots 0 and 1 show them and slot 2
  // leads to creation.
  if (slot >= std::ssize(roles)) return GoToCreation();
  CurRole = roles.at(slot);
  view->SetLoading(true);
  // A role that can't be shown can still be played.
  stage.LoadModel(CharacterMgr::ParseAvatarAndDressId(CurRole->BodyID, CurRole->DressBodyID), view,
                  [this] { stage.model ? Dress() : StandReady(); });
}

void SelectRoleViewMediator::Dress() {
  const auto model = stage.model;
  Util_NAD::bindWeapon(model, CharacterMgr::ParseAvatarAndDressId(CurRole->WeaponID, CurRole->DressWeaponID));
  // The place has to be set before the shadow is cast, since CastShadow takes the model's
  // position.
  if (const auto& point = stage.StandPoint()) model->Transform().SetPosition(point->Transform().Position());
  // Hidden until Animate has given it its controller, so that it isn't seen without its stance.
  model->SetActive(false);
  if (const auto shadow = stage.CastShadow(model->Transform().Position())) {
    shadow->Transform().SetEuler({52, 70, 100});
    shadow->GetOrAdd<ShadowProjector>()->_target = model;
  }
  AssetProxy::LoadAssetAsyncById(NewClanType::GetClanAnimatorId(CurRole->clan),
                                 [this, model](const Ref<Object>& asset) {
                                   // The asset may arrive after the model or the window is gone,
                                   // and Animate uses both.
                                   if (model && view) Animate(asset);
                                 });
}

void SelectRoleViewMediator::Animate(const Ref<Object>& asset) {
  SceneNode& model = *stage.model;
  const Ref<AnimatorController> controller = dynamic_cast<AnimatorController*>(asset.Get());
  // Without an animator or a fitting controller the model is shown as it is. StandReady must still
  // follow, or the slots would stay locked.
  if (const auto animator = model.Get<Animator>(); animator && controller) {
    animator->controller = controller;
    model.Transform().SetEuler({});
  }
  for (const auto& bone : model.GetAll<SpringBone>()) bone->SetEnabled(true);
  model.SetActive(true);
  StandReady();
}

void SelectRoleViewMediator::StandReady() {
  for (SceneNode* part :
       {&view->slotGroup->Node(), view->dragArea.Get(), view->divider.Get(), &view->btnEnter->Node()}) {
    part->SetActive(true);
  }
  view->SetLoading(false);
  SendNotification(NotificationConstant::CLOSE_LOADING_SCENE_VIEW);
  const auto roles = Roles();
  for (int i = 0; i < std::ssize(view->slots); ++i) {
    const auto role = i < std::ssize(roles) ? roles.at(i) : nullptr;
    // The chosen slot is found by role id and not by index. A slot past the end of the list gets
    // none and shows itself as free.
    view->slots.at(i)->Show(role, role && role->roleId == CurRole->roleId);
  }
  ActivityIndicator::HideActivityIndicatorView();
  GameFsm::SendEvent(RefTo(this), GameFsm::MODEL_AVATAR_LOADED);
}

void SelectRoleViewMediator::GoToCreation() {
  CurRole = {};
  view.Close();
  stage.ShowCamera(false);
  SendNotification(NotificationConstant::CREATEROLEVIEW_OPEN);
}

void SelectRoleViewMediator::ReleaseBar() {
  const auto bar = view->bar;
  // A bar let go at 0.94 springs back without a question; from 0.95 on it snaps to its end and the
  // question comes.
  if (bar->Value() < SelectRoleView::kPulledThrough) return bar->SetValue(0);
  bar->SetValue(1);
  // The dialog can outlast the bar, so both answers are tied to the bar's life. Letting the time
  // run out counts as a cancel.
  const auto springBack = WhenAlive(bar, [bar] { bar->SetValue(0); });
  // The id is taken now, so that the role deleted is the one named in the message, whatever
  // CurRole is by the time of the answer.
  const auto confirm = WhenAlive(bar, [bar, roleId = CurRole->roleId] {
    bar->SetValue(0);
    SendNotification(NotificationConstant::DELETE_ROLE, roleId);
  });
  const auto career = Find<CareerPo>(CurRole->clan);
  MessageBox::Show({.title = "",
                    .msg = Format(KLocalization::GetLocalString(22500638), CurRole->roleName(),
                                  career ? career->name() : Str(""), KitLite::GetLevelString(CurRole->roleLv, false)),
                    .okAction = confirm,
                    .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                    .cancleAction = springBack,
                    .timeoutAction = springBack,
                    .remainTime = 10,
                    .okTitle = KLocalization::GetLocalString(21800005),
                    .cancleTitle = KLocalization::GetLocalString(21800006)});
}

void SelectRoleViewMediator::Enter() {
  // Kept by value, because CurRole may change before the delayed part runs.
  const std::int64_t roleId = CurRole->roleId;
  // From here on Remove no longer touches the screen; Show clears the flag again.
  entering_ = true;
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  QuestionnaireProxy::Instance().SetIsHaveWelfare(0);
  After(view, 2, [this, roleId] {
    ActivityIndicator::HideActivityIndicatorView();
    Destroy(stage.model);
    Surroundings::ambient = Surroundings::Ambient::Sky;
    SendNotification(NotificationConstant::USER_CREATE_CLEARSCENE);
    view->blocker->SetActive(true);
    UserProxy::RoleLogin(roleId);
    GameFsm::SendEvent(RefTo(this), GameFsm::LOGIN_EVENT);
  });
}

}  // namespace G
