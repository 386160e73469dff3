/*
 * Runs the mount window, which shows a model, the battle power and four tabs, and a second window
 * that holds the handbook of the mounts. The pages under the tabs belong to other mediators:
 * TabHost loads their templates and announces them by the notes in kPages. What is selected lives
 * in HorseProxy, so the pages change it there and send a note, upon which SetHorseModel redraws
 * the model. Opening binds the events first, then resets the selection, and only then chooses a
 * tab; closing tells pages to close as well.
 */
#include "features/mounts/horse/HorseMediator.h"

#include "config/helpers/ColorUtil.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "features/bag/BagNotes.h"
#include "features/bag/HandbookProxy.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/horse/HorseControlMediator.h"
#include "features/mounts/horse/HorseGradeMediator.h"
#include "features/mounts/horse/HorseMasterMediator.h"
#include "features/mounts/horse/HorseSelectMediator.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/StrongerProxy.h"
#include "hud/HudNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/previews/HorseShowModelView.h"
#include "ui/previews/ShowModelView.h"
#include "util/RateGate.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"

namespace G {

void HorseView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // The order of the names has to match the page enum, the captions in SetBtnState and the
  // features in OpenSystem, since all of them are joined by index alone. A tab moved here must be
  // moved there, too.
  for (auto tab = tabs.begin(); const std::string name : {"BtnGrade", "BtnSelect", "BtnControl", "BtnMaster"}) {
    b.Part(tab->button, "TabParent/" + name);
    b.Part(tab->on, "TabParent/" + name + "/On");
    b.Part(tab->icon, "TabParent/" + name + "/Icon");
    b.Part(tab->caption, "TabParent/" + name + "/Txt");
    ++tab;
  }
  b.Part(btnClose, "btn_close");
  b.Part(txtbattlePower, "BattlePower/BattlePower");
  b.Part(horseModelView, "RawImage");
  b.Part(btnRotate, "Rotate");
  b.Part(btnHandbook, "btnHandbook");
  b.Part(parent, "Parent");
}

void HorseView::Created() {
  BaseUIView::Created();
  Click(btnRotate, [this] { Rotate(); });
}

void HorseView::Frame() {
  // Reads the power again on every fifteenth frame, so the answer to RequestPower gets on screen
  // without a note of its own.
  if (EveryNth(15)) ShowPower();
}

void HorseView::ShowPower() {
  txtbattlePower->SetText(std::to_string(StrongerProxy::Instance().GetPowerByType(PowerType::MOUNT_ALL)));
}

void HorseView::SetBtnState(int index) {
  static constexpr std::array kCaptions{15001001, 15001002, 15001003, 15001004};
  for (int i = 0; i < std::ssize(tabs); ++i) {
    const std::string caption = Localized(kCaptions.at(i));
    tabs.at(i).on->SetActive(i == index);
    tabs.at(i).icon->SetActive(i != index);
    tabs.at(i).caption->SetText(i == index ? ColorUtil::ColorText("E5B62A", caption) : caption);
  }
}

void HorseView::Rotate() {
  // The slide takes half a second, and a click within one second of the last accepted one is
  // dropped. So a turn is over before the next one starts from its end position.
  if (Clock::Time() - lastAnimTime <= 1) return;
  lastAnimTime = Clock::Time();
  Slide(!isLeft_);
}

void HorseView::Slide(bool left) {
  using engine::Tween;
  constexpr float kSeconds = 0.5f;
  const auto move = [](const Ref<SceneNode>& node, float x) {
    // A page that isn't loaded yet is not found below the parent and comes in as null.
    if (node) Tween::MoveLocal(node, engine::Axis::X, x, kSeconds);
  };
  isLeft_ = left;
  Tween::RotateLocal(RefTo(&btnRotate->Node()), {0, 0, left ? 180.0f : 0}, kSeconds);
  move(RefTo(&btnRotate->Node()), left ? 91.23f : 517.23f);
  move(RefTo(&horseModelView->Node()), left ? -164 : 0);
  // Only these two pages make way with the model. The 344 of the left position equals the x that
  // kPages gives them, so a page loaded after the slide to the left lands in the same place.
  for (const char* page : {"HorseControl", "HorseMaster"}) move(parent->Find(page), left ? 344 : 770);
}

const std::array<TabPage, 4> HorseMediator::kPages{{
    {kGrade, HorseGradeView::kTemplate, NotificationConstant::SHOW_HORSE_GRADE},
    {kSelect, HorseSelectView::kTemplate, NotificationConstant::SHOW_HORSE_SELECT_VIEW},
    {kControl, HorseControlView::kTemplate, NotificationConstant::SHOW_HORSE_CONTROL_VIEW, {344, -5, 0}, {344, -5, 0}},
    {kMaster, HorseMasterView::kTemplate, NotificationConstant::SHOW_HORSE_MASTER_VEIW, {344, -5, 0}, {344, -5, 0}},
}};

HorseMediator::HorseMediator() : WindowMediator("HorseMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_HORSE_VIEW, &HorseMediator::Show);
  On(N::CLOSE_HORSE_VIEW, &HorseMediator::CloseView);
  On(N::ROLE_LOGIN_GAME_SERVER_SUCCESS, &HorseMediator::OnHeroCreated);
  On(N::HORSE_SELECT_UPDATE, &HorseMediator::SetHorseModel, When::Live);
  On(N::HORSE_GRADE_UPDATE, &HorseMediator::SetHorseModel, When::Live);
  On(N::TOTAL_BATTLE_POWER_CHANGE, &HorseMediator::SetBattlePower, When::Live);
  On(N::UPDATE_HANDBOOK_VIEW, &HorseMediator::OnHandbookChanged);
}

void HorseMediator::Show(int asked, const Str& horseId) {
  // Grade, select and control pass through as 0, 1 and 2. Everything else, be it 3, -1 or 7, ends
  // at the mastery page, so the index stays valid for the tabs.
  const int tab = asked >= kGrade && asked < kMaster ? asked : kMaster;
  HorseProxy::Instance().RequestSkillInfo();
  view.Open({.path = HorseView::kTemplate, .history = true}, [this, tab, horseId](HorseView& v, bool fresh) {
    if (fresh) BindEvent();
    HorseProxy::Instance().inHorseRoom = true;
    // The default has to be set before the tab is chosen: the collection page may select the mount
    // that was asked for, and a default set later would overwrite it.
    HorseProxy::Instance().SetDefaultSelect();
    // Forgets the page of the last visit. Otherwise SelectView would take the same tab for the
    // current one and keep the old wantedHorse_.
    pages_.Deselect();
    SelectView(tab, horseId);
    OpenSystem();
    v.ShowPower();
    SetBattlePower();
  });
}

void HorseMediator::BindEvent() {
  // The argument is asked for through a callback rather than fixed here, so a page gets the mount
  // wanted at that time. Only the collection uses it; the others get an empty string.
  pages_ = TabHost(view, view->parent, kPages, [this](int tab) { return tab == kSelect ? Str(wantedHorse_) : Str(); });
  for (int i = 0; i < std::ssize(view->tabs); ++i) {
    Click(view->tabs.at(i).button, [this, i] {
      SelectView(i);
      view->Slide(true);
    });
  }
  Click(view->btnClose, [this] { CloseView(); });
  Click(view->btnHandbook, [] { SendNotification(NotificationConstant::SHOW_HORSE_PANEL_VIEW); });
}

void HorseMediator::OpenSystem() {
  using F = OpenSystemType;
  for (int i = 0; const int feature : {F::OPEN_SYSTEM_HORSE_RANK_UP, F::OPEN_SYSTEM_HORSESELECT,
                                       F::OPEN_SYSTEM_HORSECONTROL, F::OPEN_SYSTEM_HORSEMASTER}) {
    ShowPart(view->tabs.at(i++).button, SystemOpenProxy::isSystemOpen(feature));
  }
  ShowPart(view->btnHandbook, SystemOpenProxy::isSystemOpen(F::OPEN_SYSTEM_HORSE_HANDBOOK));
}

void HorseMediator::SelectView(int index, const Str& horseId) {
  // Control and mastery leave the flag alone, so the model next to them stays the one of the last
  // grade or collection page.
  if (index == kGrade || index == kSelect) HorseProxy::Instance().IsLastPageGrade = index == kGrade;
  if (index != pages_.Current()) wantedHorse_ = horseId.Empty() ? "0" : horseId.Text();  // the page may still load
  view->SetBtnState(index);
  ShowPart(view->btnRotate, index == kControl || index == kMaster);  // the other pages stay where they are
  if (pages_.Select(index)) SetHorseModel();
}

void HorseMediator::SetHorseModel() {
  const auto& model = HorseProxy::Instance();
  const auto grade = model.GetSelectedGradedHorse();
  const auto horse = model.GetSelectedFashiondHorse();
  // The grade page and the collection each have their own selection in HorseProxy, and the flag
  // decides between them. With nothing selected there the id is 0.
  const int dressId = model.IsLastPageGrade ? (grade ? grade->dressId : 0) : (horse ? horse->horseId : 0);
  view->horseModelView->SetHorseView(dressId, static_cast<int>(ShowModelType::HorseDefault));
}

void HorseMediator::SetBattlePower() { StrongerProxy::Instance().RequestPower(PowerType::MOUNT_ALL); }

void HorseMediator::OnHandbookChanged() { RedPointMgr::UpdatePoint(RedPointType::HORSE_HANDBOOK); }

// Also where he was, once a lost line is back: there the player goes on.
void HorseMediator::OnHeroCreated() {
  // Without a window this closes as well, which still resets inHorseRoom and sends the closing
  // notes.
  if (!view || !SceneController::cameBack) CloseView();
}

void HorseMediator::CloseView() {
  namespace N = NotificationConstant;
  HorseProxy::Instance().inHorseRoom = false;
  view.Close(true, true);
  // These pages have views and mediators of their own, so closing this window's view is not enough
  // and each is told by its note.
  for (const NoteName<>& closing :
       {N::CLOSE_HORSE_SELECT_VIEW, N::CLOSE_HORSE_CONTROL_VIEW, N::CLOSE_HORSE_MASTER_VEIW}) {
    SendNotification(closing);
  }
}

void HorseMediator::Closed() {
  // Clears the textures under the same model type that SetHorseModel draws with; the two have to
  // change together.
  RenderTextureKit::GetInstance()->ClearAll(static_cast<int>(ShowModelType::HorseDefault));
}

void HorsePanelView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CommonTitle/btn_close");
  b.Part(tabParent, "TabParent");
}

HorsePanelMediator::HorsePanelMediator() : WindowMediator("HORSE_PANEL_MEDIATOR") {
  On(NotificationConstant::SHOW_HORSE_PANEL_VIEW, &HorsePanelMediator::Show);
  On(NotificationConstant::HIDE_HORSE_PANEL_VIEW, &HorsePanelMediator::HideView);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &HorsePanelMediator::HideView);
}

void HorsePanelMediator::Show() {
  static const std::array<TabPage, 1> kHandbook{
      {{.path = "Template/Handbook/HandbookView",
        .shown = {NotificationConstant::SHOW_HANDBOOK_VIEW, [](const auto& page) {
                    return HandbookPage{page, HandbookType::RIDE};
                  }}}}};
  // Does not open at all while the camouflage state holds or an operation box is running.
  if (NewTaskProxy::Instance()->IsCamouflageState(true) || GeneralOperationBox::IsRunning) return;
  view.Open({.path = HorsePanelView::kTemplate, .layer = CanvasLayerOption::Window, .history = true},
            [this](HorsePanelView& v, bool fresh) {
              if (fresh) pages_ = TabHost(view, v.tabParent, kHandbook);
              Click(v.btnClose, [this] { HideView(); });
              // Without this, page 0 would still count as selected from the last time and might
              // not be announced again.
              pages_.Deselect();
              pages_.Select(0);
            });
}

}  // namespace G
