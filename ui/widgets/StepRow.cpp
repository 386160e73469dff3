/*
 * Fills a row that compares a value with its next step; without a next value the arrow is hidden.
 */
#include "ui/widgets/StepRow.h"

#include "engine/scene/Binder.h"
#include "ui/Widgets.h"

namespace G {

void StepRow::Fields(Binder& b) {
  b.Part(name, "Name");
  b.Part(now, "Now");
  b.Part(add, "Add");
  b.Part(arrow, "Arrow");
}

void StepRow::Show(const std::string& label, const std::string& value, const Str& next) {
  name->SetText(label);
  now->SetText(value);
  add->SetText(next);
  arrow->SetActive(!next.None());
}

// A lower next power counts as none: 500 and 480 show no arrow, 500 and 500 do.
void StepRow::ShowPower(int power, int nextPower) {
  Show("战力", std::to_string(power), nextPower >= power ? Str(std::to_string(nextPower)) : Str());
}

}  // namespace G
