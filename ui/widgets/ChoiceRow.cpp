/*
 * Shows a text with a tick box or a button beside it. ShowText hides both, so it comes first, and
 * OfferPick or OfferAct then brings back what is wanted.
 */
#include "ui/widgets/ChoiceRow.h"

#include "engine/scene/Binder.h"
#include "engine/widgets/Toggle.h"
#include "ui/Widgets.h"

namespace G {

void ChoiceRow::Fields(Binder& b) {
  b.Part(pick, "Pick");
  b.Part(btnAct, "Act");
  b.Part(act, "Act/Text");
  b.Part(name, "Name");
  b.Part(note, "Note");
}

void ChoiceRow::ShowText(const std::string& title, const std::string& remark) {
  name->SetText(title);
  note->SetText(remark);
  HideParts(pick, btnAct);
}

void ChoiceRow::OfferPick(bool picked, std::function<void(bool)> onPick) {
  ShowPart(pick, true);
  // A row may be filled again, so the former handler goes first. The new one is added after the
  // tick is set, so that showing the state isn't taken for a pick.
  pick->changed.RemoveAll();
  pick->SetQuietly(picked);
  pick->changed.Add(std::move(onPick));
}

void ChoiceRow::OfferAct(const std::string& label, std::function<void()> onPress) {
  ShowPart(btnAct, true);
  act->SetText(label);
  Click(btnAct, std::move(onPress));
}

}  // namespace G
