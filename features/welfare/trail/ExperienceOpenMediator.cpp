/*
 * Opens a splash with the art of a chapter and the player's power. A notification brings a stage
 * id, ShowView looks up the chapter it belongs to, and ShowRole picks the pictures. Either button
 * closes the window and then sends a notification of its own, through which other mediators carry
 * on. The power label first shows the value already on record and is drawn again when a power
 * update arrives.
 */
#include "features/welfare/trail/ExperienceOpenMediator.h"

#include "config/StaticGroup.h"
#include "config/records/ExperiencePo.h"
#include "engine/device/Screen.h"
#include "features/role/RoleNotes.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/trail/TrailLooks.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"

namespace G {

void ExperienceOpen::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(imgBg, "Bg");
  b.Part(imgRole, "Role");
  b.PartIfAny(imageName, "NameImage");
  b.Part(txtPowerTotal, "PowerBg/PowerTotalText");
  b.Part(btnContinue, "ClickButton");
  b.Part(btnClose, "CloseButton");
}

void ExperienceOpen::ShowRole(int chapter) {
  constexpr int kBackgrounds = 8;
  constexpr Vector2 kArtSize{1136, 640};
  constexpr float kArtRatio = 1.775f;
  if (imageName) TrailLooks::ShowChapterName(imageName, chapter, true);
  const int art = (chapter - 1) % kBackgrounds + 1;
  imgBg->SetSprite(Format("ExperienceBg{0}", art), Format("lilian_bg_number{0}", art));
  imgRole->SetSprite("ExperienceBg", Format("lilian_bg_1_1_{0}", art), true);
  const Vector2 screen = engine::Screen::Size();
  const float ratio = screen.x / screen.y;
  // At a screen ratio of 1.42 the two factors are 0.8 and 1.25; the larger one wins and the art
  // becomes 1420 x 800.
  imgBg->Node().NeedRect().SetSizeDelta(kArtSize *
                                        std::max(ratio / kArtRatio, kArtRatio / ratio));  // covers any screen
}

ExperienceOpenMediator::ExperienceOpenMediator() : WindowMediator("EXPERIENCE_OPEN_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_EXPERIENCE_OPEN_VIEW, &ExperienceOpenMediator::ShowView);
  On(N::CLOSE_EXPERIENCE_OPEN_VIEW, &ExperienceOpenMediator::CloseView);
  On(N::ELF_ClOSE_SECOND_VIEW, &ExperienceOpenMediator::CloseView);
  // OnPower uses view without testing it, so it depends on When::Live.
  On(N::UPDATE_MODULE_POWER, &ExperienceOpenMediator::OnPower, When::Live);
}

// The stone rooms send ids of their own, for which there may be no art.
void ExperienceOpenMediator::ShowView(int experienceId) {
  view.Open({.path = ExperienceOpen::kTemplate, .layer = CanvasLayerOption::Window},
            [this, experienceId](ExperienceOpen& v, bool) {
              CloseBy(v.btnContinue, NotificationConstant::OPEN_EXPERIENCE_NEXT);
              CloseBy(v.btnClose, NotificationConstant::CLOSE_EXPERIENCE_VIEW);
              // An id without a record skips ShowRole and leaves the pictures alone; the buttons
              // and the power are set up all the same.
              if (const auto stage = Find<ExperiencePo>(experienceId)) v.ShowRole(stage->contextID);
              TrailLooks::RequestPower();
              TrailLooks::ShowPower(v.txtPowerTotal);
            });
}

void ExperienceOpenMediator::CloseBy(const Ref<Button>& button, const NoteName<>& notification) {
  // The handler runs long after this call, so it keeps its own copy of the notification.
  Click(button, [this, notification] {
    CloseView();
    SendNotification(notification);
  });
}

void ExperienceOpenMediator::OnPower(int powerType) {
  if (TrailLooks::ConcernsPower(powerType)) TrailLooks::ShowPower(view->txtPowerTotal);
}

}  // namespace G
