/*
 * Lists the role's attributes by name and value in a window of its own. Opening it binds the two
 * ways to close it and fills the rows, and notes about attributes or battle power fill them again
 * while it lives. The rows are matched to attributes by id alone, so the template, the bindings
 * and Fill have to agree on the numbering from 1.
 */
#include "features/role/panel/RoleDetailMediator.h"

#include "features/role/OwnNotes.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void RoleDetailView::Fields(Binder& b) {
  // The highest id listed also sets the number of rows. The template needs a node named after each
  // number from 1 up to it.
  constexpr int kLast = RoleAttributeType::ATTRIBUTE_TYPE_ZONGZHANDOULI;
  BaseUIView::Fields(b);
  b.Part(btnMask, "MaskBg");
  b.Part(btnClose, "Title/CloseButton");
  b.Parts(names, "ContentScrollView/Viewport/Content/Attributes/AttributesTitle/{0}", 1, kLast);
  b.Parts(values, "ContentScrollView/Viewport/Content/Attributes/AttributesTitle/{0}/Value", 1, kLast);
}

RoleDetailMediator::RoleDetailMediator() : WindowMediator("RoleDetailMediator") {
  namespace N = NotificationConstant;
  On(N::ROLE_ATTRIBUTE_DETAIL_SHOW, &RoleDetailMediator::Show);
  On(N::ROLE_ATTRIBUTE_UPDATE, &RoleDetailMediator::Fill, When::Live);
  On(N::BATTLE_POWER_CHANGE, &RoleDetailMediator::Fill, When::Live);
  On(N::TOTAL_BATTLE_POWER_CHANGE, &RoleDetailMediator::Fill, When::Live);
  On(N::ROLE_ATTRIBUTE_DETAIL_CLOSE, &RoleDetailMediator::Close);
  // RolePanelMediator sends the note above when the role window closes, so this window does not
  // outlive it.
  On(N::ELF_ClOSE_SECOND_VIEW, &RoleDetailMediator::Close);
}

void RoleDetailMediator::Show() {
  view.Open({.path = RoleDetailView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](RoleDetailView& list, bool) {
              for (const auto& button : {list.btnMask, list.btnClose}) Click(button, [this] { Close(); });
              Fill();
            });
}

void RoleDetailMediator::Fill() {
  for (int id = 1; id <= std::ssize(view->names); ++id) {
    // The two power rows take the role's total power; the other rows ask RoleInfoProxy for their
    // value.
    const bool isPower = id == RoleAttributeType::ATTRIBUTE_TYPE_ZHUJUEZHANDOULI ||
                         id == RoleAttributeType::ATTRIBUTE_TYPE_ZONGZHANDOULI;
    // At1 counts from 1, so the attribute id serves as the position without subtracting.
    At1(view->names, id)->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(id));
    At1(view->values, id)
        ->SetText(isPower ? std::to_string(MyRole().totalPower) : RoleInfoProxy::Instance()->GetAttriValueString(id));
  }
}

}  // namespace G
