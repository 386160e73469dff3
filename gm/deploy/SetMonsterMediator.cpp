/*
 * Connects the monster placement window to SetMonsterProxy. A notification opens the view, whose
 * buttons add monsters from the typed fields, save the scene's file, read it or close the window.
 * Nothing is checked or kept here: the fields go on as raw text, and the proxy does the rest.
 */
#include "gm/deploy/SetMonsterMediator.h"

#include "engine/widgets/TextInput.h"
#include "gm/OwnNotes.h"
#include "gm/SetMonsterProxy.h"
#include "ui/Widgets.h"

namespace G {

// The base class binds its own parts first. The paths must match the node names in the view's
// template, so renaming a node there means changing its line here.
void SetMonsterView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Monsterid, "Bg/SetBase/Monsterid");
  b.Part(Priority, "Bg/SetBase/Priority");
  b.Part(DalayEnter, "Bg/SetBase/DalayEnter");
  b.Part(DirectTrigger, "Bg/SetBase/DirectTrigger");
  b.Part(Groupid, "Bg/SetBase/Groupid");
  b.Part(Interval, "Bg/SetBase/Interval");
  b.Part(Rotate, "Bg/SetBase/Rotate");
  b.Part(MonsterNum, "Bg/SetBase/MonsterNum");
  b.Part(MonsterRange, "Bg/SetBase/MonsterRange");
  b.Part(Tag, "Bg/SetBase/Tag");
  b.Part(ActiveRangeSize, "Bg/SetBase/ActiveRangeSize");
  b.Part(AiBehaviour, "Bg/SetBase/AiBehaviour");
  b.Part(Pathname, "Bg/SetBase/Pathname");
  b.Part(PathType, "Bg/SetBase/PathType");
  b.Part(AddMonsterBtn, "Bg/ButtonGroup/AddMonsterBtn");
  b.Part(ExportXMLBtn, "Bg/ButtonGroup/ExportXMLBtn");
  b.Part(ReadXMLBtn, "Bg/ButtonGroup/ReadXMLBtn");
  b.Part(closeBtn, "Bg/Button");
}

// Subscribes on construction, so the mediator must exist before the notification is sent.
SetMonsterMediator::SetMonsterMediator() : WindowMediator("SetMonsterMediator") {
  On(NotificationConstant::UI_SETMONSTERVIEWC_OPEN, &SetMonsterMediator::Show);
}

void SetMonsterMediator::Show() {
  // The buttons are wired inside the callback because the view's parts are reachable only once it
  // is handed over. Saving and reading go straight to static functions, as they work on the scene
  // and ignore the fields.
  view.Open({.path = SetMonsterView::kTemplate, .layer = CanvasLayerOption::System}, [this](SetMonsterView& v, bool) {
    Click(v.AddMonsterBtn, [this] { AddMonsterBtnOnClick(); });
    Click(v.ExportXMLBtn, SetMonsterProxy::SaveXML);
    Click(v.ReadXMLBtn, SetMonsterProxy::ReadXML);
    Click(v.closeBtn, [this] { view.Close(); });
  });
}

// The fields are read anew at each click and not emptied afterwards, so a second click adds the
// same monsters again.
void SetMonsterMediator::AddMonsterBtnOnClick() {
  SetMonsterProxy::AddMonster({.Monsterid = view->Monsterid->GetText(),
                               .Priority = view->Priority->GetText(),
                               .DalayEnter = view->DalayEnter->GetText(),
                               .DirectTrigger = view->DirectTrigger->GetText(),
                               .Groupid = view->Groupid->GetText(),
                               .Interval = view->Interval->GetText(),
                               .Rotate = view->Rotate->GetText(),
                               .MonsterNum = view->MonsterNum->GetText(),
                               .MonsterRange = view->MonsterRange->GetText(),
                               .Tag = view->Tag->GetText()});
}

}  // namespace G
